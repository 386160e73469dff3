/*
 * Follows the one race that the server has named and answers for its row, its end and its rewards.
 * Both server messages go through SetCurRankInfo, which turns a kind into a table row; the fuller
 * one then adds rank, end and claim states. Everything hangs on _curRank, which is empty until the
 * first message and again after a Reset, so the queries test it first.
 */
#include "features/welfare/OpenServerRankProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SprintServerPo.h"
#include "features/pvp/NewRankProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/StrongerProxy.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Welfare.h"
#include "util/Lists.h"

namespace G {

Row<SprintServerPo> OpenServerRankVO::GetPo() const { return Find<SprintServerPo>(id); }

// A gear other than 1 or 2 reads the third set of columns, so the caller has to keep to 1 to 3.
OpenServerRankVO::Gear OpenServerRankVO::GetGear(int gear) const {
  const auto read = [](Cell ranks, Cell rankAward, int goal, Cell award) {
    const auto [best, worst] = ReadEntry<IdNumberVo>(ranks);
    return Gear{best, worst, ReadEntries<Reward>(rankAward), goal, ReadEntries<Reward>(award)};
  };
  const auto po = GetPo();
  if (gear == 1) return read(po->rank1, po->rankAward1, po->condition1, po->award1);
  if (gear == 2) return read(po->rank2, po->rankAward2, po->condition2, po->award2);
  return read(po->rank3, po->rankAward3, po->condition3, po->award3);
}

std::int64_t OpenServerRankVO::GetPower() const { return OpenServerRankProxy::GetPowerTypeByRankType(GetPo()->type); }

void OpenServerRankProxy::Init() {
  On(&OpenServerRankProxy::ResponseS2CSprintServerList);
  On(&OpenServerRankProxy::ResponseS2CGetOneSprintServerType);
  DataModelManager::RegisterDataModel(this);
}

Row<SprintServerPo> OpenServerRankProxy::Race() const { return _curRank ? _curRank->GetPo() : Row<SprintServerPo>(); }

int OpenServerRankProxy::ServerEndTimer() const {
  // leftTime is a moment, not a duration, so the rest is worked out anew at each call. An end that
  // has passed gives 0 instead of a negative number.
  return _curRank ? static_cast<int>(std::max<std::int64_t>(GameApp::SecondsUntil(_curRank->leftTime), 0)) : 0;
}

bool OpenServerRankProxy::HaveRewardsUntake() const {
  return _curRank && std::ranges::count(_curRank->rewardsState, Claim::Ready) > 0;
}

OpenServerRankProxy::Icon OpenServerRankProxy::GetCurIcon() {
  const int day = EveryDayTaskFinishRewardProxy::Instance().OpenDay;
  // Both ends belong to the race: a row with openTime 2 and lastTime 3 fits days 2 and 3. Where
  // rows overlap, the first in the table wins.
  const auto race = FirstWhere(All<SprintServerPo>(),
                               [day](const auto& row) { return row->openTime <= day && day <= row->lastTime; });
  if (!race) return {};
  const auto sprites = StringUtil::SplitOften1(race->iconId);
  return {At1(sprites, 1, ""), At1(sprites, 2, "")};
}

std::int64_t OpenServerRankProxy::GetPowerTypeByRankType(int type) {
  // Total has to be caught here, as ModuleOf has no pair for it and would return -1.
  if (static_cast<OpenServerRankType>(type) == OpenServerRankType::Total) return MyRole().totalPower;
  return StrongerProxy::Instance().GetPowerByType(ModuleOf(type));
}

int OpenServerRankProxy::ModuleOf(int type) {
  using enum OpenServerRankType;
  static constexpr std::pair<OpenServerRankType, int> kModules[] = {
      {WuXue, 2},     {JingMai, 1}, {Equip, 500}, {Pet, 1300},    {Horse, 700},
      {Fashion, 601}, {WuShi, 602}, {Gem, 501},   {Waiguan, 600}, {Hunshi, 2100}};
  for (const auto& [kind, module] : kModules) {
    if (kind == static_cast<OpenServerRankType>(type)) return module;
  }
  return -1;
}

void OpenServerRankProxy::RequestRankInfo() const {
  // Sends nothing until a race is named, or when the table has no row of its kind.
  if (const auto race = Race()) Send(msg::C2SGetOneSprintServerType{.type = race->type});
}

void OpenServerRankProxy::RequestTakeReward(int type, int gear) {
  Send(msg::C2SGetOneSprintServerReward{.type = type, .index = gear});
}

void OpenServerRankProxy::ResponseS2CSprintServerList(const msg::S2CSprintServerList& race) {
  // This message brings only the kind; rank and end stay as they were until the fuller one
  // arrives.
  SetCurRankInfo(race.type);
  SendNotification(NotificationConstant::OPEN_SERVER_RANK_UPDATE);
}

void OpenServerRankProxy::ResponseS2CGetOneSprintServerType(const msg::S2CGetOneSprintServerType& race) {
  // Must come first: it creates the record that the next lines write to, and it clears the claim
  // states when the race changes, which would wipe the new ones if done later.
  SetCurRankInfo(race.type);
  _curRank->leftTime = race.endSec;
  _curRank->rank = race.rank;
  for (const auto& gear : race.info) {
    // Keys count from 1, so 1 to 3 fit the array and others are skipped. A gear that the message
    // leaves out keeps its state.
    if (gear.key < 1 || gear.key > OpenServerRankVO::kGears) continue;
    At1(_curRank->rewardsState, gear.key) = static_cast<Claim>(gear.value);
  }
  ++SystemOpenProxy::Instance()->StateChangeTime;
  SendNotification(NotificationConstant::OPEN_SERVER_RANK_UPDATE);
  // Comes after the states are written, because this point is lit by HaveRewardsUntake, which
  // reads them.
  RedPointMgr::UpdatePoint(RedPointType::SPRINT_OPEN_SERVER);
}

// Of several rows of a kind the last counts.
void OpenServerRankProxy::SetCurRankInfo(int type) {
  if (!_curRank) _curRank = New<OpenServerRankVO>();
  const auto rows = Where(All<SprintServerPo>(), [type](const auto& row) { return row->type == type; });
  const int id = rows.empty() ? 0 : rows.back()->id;
  // exchange stores the new id and hands back the old one: going from row 4 to row 5 clears the
  // states, a repeat of row 4 keeps them.
  if (std::exchange(_curRank->id, id) != id) _curRank->rewardsState = {};  // another race has other goals
}

}  // namespace G
