/*
 * Supplies the player's own side of a kill banner and builds its text, with the killer's line on
 * top and sizes that depend on the kind of kill.
 */
#include "features/pvp/CampFightResultVO.h"

#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"

namespace G {

int CampFightResultVO::GetSelfCamp() { return MyRole().camp; }

int CampFightResultVO::GetSelfCareer() { return MyRole().clan; }

std::string CampFightResultVO::ToString() const {
  static constexpr char kLargeAbove[] = "<size=22>{0}\n</size><size=20>{1}</size>";
  static constexpr char kLargeBelow[] = "<size=20>{0}\n</size><size=22>{1}</size>";
  // Being killed puts the other role's name first and larger; the other two kinds enlarge the
  // second line.
  if (IsPlayerVictim()) return Format(kLargeAbove, m_Name, Localized(22500433));
  if (m_Type == kKilled) return Format(kLargeBelow, m_Name, Localized(19911305));
  return Format(kLargeBelow, Localized(22500434), m_Name);
}

bool CampFightResultVO::IsPlayerVictim() const {
  // Raised before any text is built, for a type outside 0 to 2.
  if (m_Type < kWasKilled || m_Type > kHelped) throw Fault(Fault::Kind::Range, Format("Type Error {0}", m_Type));
  return m_Type == kWasKilled;
}

}  // namespace G
