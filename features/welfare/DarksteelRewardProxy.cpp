/*
 * Keeps the season pass as the server last described it and answers questions about its levels,
 * rewards and remaining time. A full state message goes through Take, which replaces levels, end
 * time and period together, while the reply to a claim replaces only the levels. The period in
 * turn selects the reward rows that the lookup by level searches.
 */
#include "features/welfare/DarksteelRewardProxy.h"

#include "config/StaticGroup.h"
#include "config/records/BlackIronPeriodPo.h"
#include "config/records/BlackIronRewardPo.h"
#include "config/records/RechargePo.h"
#include "features/recharge/RechargeProxy.h"
#include "features/welfare/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"

namespace G {

void DarksteelRewardProxy::Init() {
  On(&DarksteelRewardProxy::RecvS2CBlackironMsg);
  On(&DarksteelRewardProxy::RecvS2CGetBlackironRewardMsg);
  DataModelManager::RegisterDataModel(this);
}

void DarksteelRewardProxy::Reset() { Take({}); }

bool DarksteelRewardProxy::IsOpen() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_DARKSTEEL) && CurCountDown() > 0;
}

bool DarksteelRewardProxy::IsRedPoint() const {
  // The paid track counts only once it is unlocked. At level 5, with level 5 claimed on the free
  // track and level 3 on the paid one, the point shows only if IsOpenMoney() holds.
  return ReceiveLevel() < Level() || (IsOpenMoney() && ReceiveRechargeLevel() < Level());
}

Row<BlackIronRewardPo> DarksteelRewardProxy::GetListBlackIronRewardPoByLevel(int level) const {
  return FirstWhere(rewards_, [level](const auto& row) { return row->ironLv == level; });
}

Row<BlackIronPeriodPo> DarksteelRewardProxy::GetBlackIronPeriodPo() { return Find<BlackIronPeriodPo>(1); }

Cell DarksteelRewardProxy::bgImage() { return GetBlackIronPeriodPo()->bgImage; }

int DarksteelRewardProxy::rechargeId() {
  const auto product = RechargeProxy::getRechargePoByKeyId(GetBlackIronPeriodPo()->rechargeId);
  return product ? product->id : 0;
}

void DarksteelRewardProxy::Take(const msg::S2CBlackironMsg& state) {
  // Without an end time or a body no pass runs, and levels, countdown and period all fall back to
  // their empty values. Reset relies on this by passing an empty message.
  const bool runs = state.endTime > 0 && state.blackironMsg;
  pass_ = runs ? *state.blackironMsg->blackironRewardMsg : msg::BlackironRewardMsg();
  end_.SetDelay(runs ? static_cast<float>(state.endTime) : 0);
  SetPeriod(runs ? state.blackironMsg->period : 0);
}

void DarksteelRewardProxy::RecvS2CBlackironMsg(const msg::S2CBlackironMsg& state) {
  Take(state);
  // Comes after Take, because IsOpen depends on the end time that is set there.
  ++SystemOpenProxy::Instance()->StateChangeTime;
  RedPointMgr::UpdatePoint(RedPointType::DARKSTEEL);
  SendNotification(NotificationConstant::UPDATE_DARKSTEEL_REWARD_VIEW);
}

void DarksteelRewardProxy::RecvS2CGetBlackironRewardMsg(const msg::S2CGetBlackironRewardMsg& reply) {
  pass_ = *reply.blackironRewardMsg;
  RedPointMgr::UpdatePoint(RedPointType::DARKSTEEL);
  SendNotification(NotificationConstant::UPDATE_DARKSTEEL_REWARD_VIEW);
}

void DarksteelRewardProxy::SetPeriod(int period) {
  // The exchange stores the new period and yields the old one, so the table is filtered again only
  // when the period changes.
  if (std::exchange(_period, period) == period) return;
  rewards_ = Where(All<BlackIronRewardPo>(), [period](const auto& row) { return row->period == period; });
}

}  // namespace G
