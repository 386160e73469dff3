/*
 * Holds the player's ventures in DictRumor, by id, and the hearsay of the slots in ListRumorV2,
 * and answers look-ups on both. TaskMessage decodes the server's commands and calls the OnResponse
 * methods, which change the state first and notify afterwards, so that listeners read the new
 * state. The Request methods only send; nothing here changes until the server answers.
 */
#include "features/quests/RumorProxy.h"

#include "config/StaticGroup.h"
#include "config/records/HearsayPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "features/quests/OwnNotes.h"
#include "framework/EmberFacade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"

namespace G {

// Members are initialised in the order of their declaration, and Monster is looked up through Po.
// Po must therefore stay declared before Monster.
IRumor::IRumor(int id) : Id(id), Po(Find<HearsayPo>(id)), Monster(Find<NewMonsterPo>(Po->cwNpcId)) {}

RumorSVO::RumorSVO(int id, int start) : IRumor(id), Ts(start) {
  constexpr int kMinutesParam = 465;
  // The parameter counts minutes: a start of 1000 and a value of 30 give 2800. The 64-bit factor
  // keeps present-day seconds plus a long duration from overflowing an int.
  Record = ServerMoment(start + std::int64_t{60} * ParamInt(kMinutesParam));
}

Ref<RumorProxy> RumorProxy::Instance() { return EmberFacade::Proxy<RumorProxy>(); }

// Sends no notification, unlike the OnResponse methods.
void RumorProxy::Reset() {
  DictRumor = {};
  ListRumorV2.clear();
}

std::vector<Ptr<RumorSVO>> RumorProxy::GetSortedRumSvos(bool needSort) const {
  // Outdated ventures are only filtered from the result. They stay in DictRumor, so GetRumor still
  // finds them.
  auto lasting = Where(ValuesOf(DictRumor), [](const auto& venture) { return !venture->Record.IsOutdated(); });
  // Starts of 100, 300, 300 come out as 300, 300, 100. Being stable, the sort keeps equal starts
  // in the order of DictRumor.
  if (needSort) std::ranges::stable_sort(lasting, std::greater(), [](const auto& venture) { return venture->Ts; });
  return lasting;
}

Ptr<RumorSVO> RumorProxy::GetRumor(int id) const {
  const auto found = DictRumor.Find(id);
  return found ? *found : nullptr;
}

Ptr<RumorSVO> RumorProxy::GetRumorByNpcId(int npcId) const {
  for (const Row<HearsayPo> row : All<HearsayPo>()) {
    if (row->cwNpcId != npcId) continue;
    // Several rows may name the same NPC, so the search goes on past those that the player doesn't
    // hold.
    if (const auto venture = GetRumor(row->id)) return venture;
  }
  return {};
}

Ptr<RumorV2Svo> RumorProxy::GetRumorV2ByNpcId(int npcId) const {
  return FirstWhere(ListRumorV2, [&](const auto& entry) { return entry->Po->cwNpcId == npcId; });
}

Ptr<RumorV2Svo> RumorProxy::GetV2SvoByIndex(int idx) const {
  return FirstWhere(ListRumorV2, [&](const auto& entry) { return entry->Index == idx; });
}

bool RumorProxy::HasActiveV2Svo() const {
  return std::ranges::any_of(ListRumorV2, [](const auto& entry) { return entry->State == RumorV2Svo::kActive; });
}

void RumorProxy::RequestChose(int vId, int chose) { Request(ProtocolIn::CMD_VENTURE_CHOSE, vId, chose); }

void RumorProxy::RequestHearsayList() { Request(ProtocolIn::CMD_HEARSAY_LIST); }

void RumorProxy::RequestHearsayQuery(int id) { Request(ProtocolIn::CMD_HEARSAY_QUERY, id); }

void RumorProxy::RequestHearsayFresh() { Request(ProtocolIn::CMD_HEARSAY_REFRESH); }

void RumorProxy::RequestHearsayChoose(int id, int type) { Request(ProtocolIn::CMD_HEARSAY_CHOOSE, id, type); }

void RumorProxy::OnResponseVentureInfo(Ventures ventures) {
  // The whole collection is replaced, so a venture that the server no longer lists is gone.
  DictRumor = std::move(ventures);
  SendNotification(NotificationConstant::UPDATE_RUMORVENTUREINFO);
}

void RumorProxy::OnResponseHearsayList(std::vector<Ptr<RumorV2Svo>> list) {
  ListRumorV2 = std::move(list);
  SendNotification(NotificationConstant::UPDATE_RUMORV2INFO);
}

void RumorProxy::OnResponseHearsayQuery(int id, int state) {
  for (const auto& entry : Where(ListRumorV2, [&](const auto& held) { return held->Id == id; })) {
    // The matches are the same objects that ListRumorV2 holds, so this changes the held entry.
    entry->State = state;
    // Listeners get the slot's number, not the id.
    if (state == RumorV2Svo::kActive) SendNotification(NotificationConstant::UPDATE_ONERUMOR_ACTIVE, entry->Index);
  }
  SendNotification(NotificationConstant::UPDATE_RUMORV2INFO);
}

void RumorProxy::OnResponseHearsayChoose(int id) {
  // The remaining entries keep their Index: after slot 2 of 1, 2, 3 is removed, 1 and 3 remain.
  // Slots must be found by Index, not by position in the list.
  std::erase_if(ListRumorV2, [&](const auto& entry) { return entry->Id == id; });
  SendNotification(NotificationConstant::UPDATE_RUMORV2INFO);
}

}  // namespace G
