/*
 * Gives access to the targets a team can form for and keeps the choice made among them.
 * TeamTargetVO reads through to its config row, TeamTargetVOUnion gathers targets under one index,
 * and TeamTargetSelectVO holds a target ID with a level range. The names and levels of a target
 * need its row to be set.
 */
#include "features/teams/TeamTargetVO.h"

#include "config/StaticGroup.h"
#include "config/records/TeamPo.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace G {

int TeamTargetVO::GetID() const { return PO->id; }
std::string TeamTargetVO::GetCatalogName() const { return PO->targetName().Text(); }
std::string TeamTargetVO::GetTagName() const { return PO->tagName().Text(); }
std::string TeamTargetVO::GetTargetActiveName() const { return PO->targetActive().Text(); }
int TeamTargetVO::GetGroupID() const { return PO->targetGroup; }
int TeamTargetVO::GetShowMinLevel() const { return PO->showMinLv; }
int TeamTargetVO::GetShowMaxLevel() const { return PO->showMaxLv; }

bool TeamTargetVO::GetEnable() const {
  const int level = MyRole().level;
  // Both ends count: a target shown for 30 to 50 is enabled at 30 and at 50.
  return PO->showMinLv <= level && level <= PO->showMaxLv;
}

// Null when there are no children or none has that ID.
Ptr<TeamTargetVO> TeamTargetCatalogVO::GetChild(int id) const {
  const auto children = GetChildren<Ptr<TeamTargetVO>>();
  return children ? FirstWhere(children, [&](const auto& child) { return child->GetID() == id; }) : nullptr;
}

int TeamTargetVOUnion::GetTargetIndexByTargetID(int targetID) const {
  const auto found = std::ranges::find(m_ListUnion, targetID, &TeamTargetVO::GetID);
  // The -1 must not reach SelectIndex, as At would raise on it.
  return found == m_ListUnion.end() ? -1 : static_cast<int>(found - m_ListUnion.begin());
}

std::vector<std::string> TeamTargetVOUnion::GetSmallTargetName() const {
  std::vector<std::string> tags;
  // Keeps the order of `m_ListUnion`, so an index into the tags also fits the targets.
  for (const auto& target : m_ListUnion) tags.push_back(target->GetTagName());
  return tags;
}

const Ptr<TeamTargetVO>& TeamTargetVOUnion::At(int index) const {
  if (m_ListUnion.empty()) throw Fault("TeamTargetVOUnion Lenth 0!");
  // A wrong index raises too, through the range check of `at`.
  return m_ListUnion.at(index);
}

bool TeamTargetSelectVO::Update(int targetID, int minLv, int maxLv) {
  // Compares before the limit is applied. If the highest level is 80 and 100 is asked for, 80 is
  // kept, and asking for 100 again still returns true.
  const bool changed = targetID != TargetID || minLv != MinLv || maxLv != MaxLv;
  TargetID = targetID;
  MinLv = minLv;
  MaxLv = std::min(maxLv, RoleInfoProxy::MaxLevel());
  return changed;
}

Row<TeamPo> TeamTargetSelectVO::PO() const { return Find<TeamPo>(TargetID); }

std::string TeamTargetSelectVO::GetTargetName() const {
  const auto target = PO();
  return target ? target->targetActive().Text() + target->tagName().Text() : "";
}

std::string TeamTargetSelectVO::LevelRange(int minLv, int maxLv) {
  return Localized(22500148, KitLite::GetLevelString(minLv, true), KitLite::GetLevelString(maxLv, true));
}

}  // namespace G
