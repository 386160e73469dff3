/*
 * Tracks a recharge event that runs over several days, with daily tiers and boxes for targets. The
 * table gives the rewards and the length of the event, and the server gives the current day and
 * the progress. Claims are marked here from the server's answer, without waiting for a new state.
 */
#include "features/recharge/NewServerRechargeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NewServerRechargePo.h"
#include "features/recharge/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Recharge.h"

namespace G {

void NewServerRechargeProxy::Init() {
  On(&NewServerRechargeProxy::OnState);
  On(&NewServerRechargeProxy::OnTierClaimed);
  On(&NewServerRechargeProxy::OnBoxClaimed);
  DataModelManager::RegisterDataModel(this);
}

void NewServerRechargeProxy::LoadCompleted() {
  ClearRewards();
  for (const auto po : All<NewServerRechargePo>()) {
    const bool isReward = AddReward(
        {po->id, po->type, po->needTarget, po->needDay, std::string(po->icon.Text()), std::string(po->itemId.Text())});
    // The row that AddReward turns down isn't a reward: its target is the number of days.
    if (!isReward) activityDay = po->needTarget;
  }
}

void NewServerRechargeProxy::Reset() {
  isOpen = false;
  // No day is known until a running event has been told.
  nowDay = -1;
  money = 0;
  everyday.clear();
  targetMsgs.clear();
}

void NewServerRechargeProxy::SendGetEveryday(int needTarget) { Send(msg::C2SGetEveryday{.needTarget = needTarget}); }

void NewServerRechargeProxy::SendGetTarget(int day, int needTarget) {
  Send(msg::C2SGetTarget{.day = day, .needTarget = needTarget});
}

// The end leaves the last day as it was.
void NewServerRechargeProxy::OnState(const msg::S2CServerRecharge& state) {
  isOpen = !state.isEnd;
  if (const auto today = state.serverRechargeMsg; today && isOpen) {
    nowDay = today->nowDay;
    SetProgress(today->money, today->everyday, today->targetMsgs);
  }
  Changed();
}

void NewServerRechargeProxy::OnTierClaimed(const msg::S2CGetEveryday& claim) {
  everyday.insert(claim.needTarget);
  Changed();
}

void NewServerRechargeProxy::OnBoxClaimed(const msg::S2CGetTarget& claim) {
  // Has to be asked before the next line, which creates the day. If day 3 is known with the boxes
  // 10 and 20, a claim for 20 marks it, and one for 30 is ignored. If day 3 is unknown, the claim
  // for 30 adds that box as taken.
  const bool isNewDay = !targetMsgs.contains(claim.day);
  auto& boxes = targetMsgs[claim.day];
  if (isNewDay || boxes.contains(claim.needTarget)) boxes[claim.needTarget].state = Claim::Taken;
  Changed();
}

void NewServerRechargeProxy::Changed() {
  SendNotification(NotificationConstant::UPDATE_NEWSERVER_RECHARGE_INFO);
  RedPointMgr::UpdatePoint(RedPointType::NEW_SERVER_HAO_LI);
}

}  // namespace G
