/*
 * Keeps two copies of the rights masks by position, one as fetched and one with the leader's
 * edits. A reply fills both, edits touch the second, and saving sends the positions where the two
 * differ. The hero's own position and mask are set separately through SetHero and don't depend on
 * the fetched lists.
 */
#include "features/guild/GangPowerProxy.h"

#include "config/StaticGroup.h"
#include "config/records/GuildPowerPo.h"
#include "features/guild/GangVO.h"
#include "features/guild/OwnNotes.h"
#include "net/messages/Guild.h"
#include "ui/helpers/CUtils.h"

namespace G {

void GangPowerProxy::Init() {
  On(&GangPowerProxy::ResponsePowers);
  DataModelManager::RegisterDataModel(this);
}

void GangPowerProxy::SetHero(int position, int power) {
  heroPosition = position;
  heroPower = power;
}

bool GangPowerProxy::Leads() const {
  return heroPosition == GangPosition::GANG_LEADER || heroPosition == GangPosition::GANG_DEPUTY_LEADER;
}

// Rights count from 1 and bits from 0: mask 5 has bits 0 and 2, so it holds rights 1 and 3.
bool GangPowerProxy::Holds(int mask, int powerType) { return CUtils::GetPosStatus(mask, powerType - 1); }

// A position that hasn't been fetched has no rights.
bool GangPowerProxy::HavePowerByPosition(int position, int powerType) const {
  const int* mask = dicGangPowerChange.Find(position);
  return mask && Holds(*mask, powerType);
}

bool GangPowerProxy::CanPowerEdit(int position, int powerType) {
  const auto row = Find<GuildPowerPo>(position);
  return row && Holds(row->optionalPower, powerType);
}

void GangPowerProxy::RequestPowers() { Send(msg::C2SFindGuildType{}); }

void GangPowerProxy::ResponsePowers(const msg::S2CFindGuildType& list) {
  dicGangPower.clear();
  for (const auto& position : list.guildTypePowers) dicGangPower.Set(position.type, position.powers);
  // Both maps must start equal, or RequestSetPower would send positions that nobody edited.
  dicGangPowerChange = dicGangPower;
  SendNotification(NotificationConstant::SEARCH_POWER_RETURN);
}

// Never adds a position, so RequestSetPower finds a fetched mask for every edited one. Setting
// right 2 in mask 5 gives 7.
void GangPowerProxy::SetMemberPower(int position, int powerType, bool isTrue) {
  if (int* mask = dicGangPowerChange.Find(position)) *mask = CUtils::SetPosStatus(*mask, powerType - 1, isTrue);
}

// Leaves the fetched masks alone, so an edit still counts as a change until ResponsePowers
// replaces both maps.
void GangPowerProxy::RequestSetPower() const {
  for (const auto& [position, edited] : dicGangPowerChange) {
    if (edited != dicGangPower.At(position)) Send(msg::C2SGuildTypeEdit{.type = position, .powers = edited});
  }
}

void GangPowerProxy::ClearDic() {
  dicGangPower.clear();
  dicGangPowerChange.clear();
}

}  // namespace G
