#include "features/recharge/NewServerRechargeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NewServerRechargePo.h"
#include "framework/NotificationConstant.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/messages/Recharge.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void NewServerRechargeProxy::Init() {
  On(&NewServerRechargeProxy::OnState);
  On(&NewServerRechargeProxy::OnTierClaimed);
  On(&NewServerRechargeProxy::OnBoxClaimed);
  DataModelManager::RegisterDataModel(this);
}

void NewServerRechargeProxy::LoadCompleted() {
  constexpr int kTier = 2, kBox = 3;
  dayList.clear();
  rechargeList.clear();
  giftList.clear();
  for (const auto po : All<NewServerRechargePo>()) {
    if (po->needDay > 1 && std::ranges::count(dayList, po->needDay) == 0) dayList.push_back(po->needDay);
    if (po->type == kTier) {
      rechargeList.push_back(po);
    } else if (po->type == kBox) {
      if (!giftList.Find(po->needTarget)) giftList.Add(po->needTarget, {});
      giftList.At(po->needTarget).push_back(po);
    } else {
      activityDay = po->needTarget;
    }
  }
}

void NewServerRechargeProxy::Reset() {
  isOpen = false;
  nowDay = -1;
  money = 0;
  everyday.clear();
  targetMsgs.clear();
}

Claim NewServerRechargeProxy::EveryDayIsReceive(const NewServerRechargePo& tier) const {
  if (everyday.contains(tier.needTarget)) return Claim::Taken;
  return money < tier.needTarget ? Claim::NotYet : Claim::Ready;
}

NewServerRechargeProxy::Rewards NewServerRechargeProxy::GetRechargePosByNeedTarget(int needTarget) const {
  const Rewards* boxes = giftList.Find(needTarget);
  return boxes ? *boxes : Rewards();
}

NewServerRechargeProxy::BoxProgress NewServerRechargeProxy::GetTargetMsgByNeedTarget(int day, int needTarget) const {
  return ValueOr(ValueOr(targetMsgs, day), needTarget);
}

bool NewServerRechargeProxy::RedPoint() const {
  const auto tierWaits = [this](const auto& tier) { return EveryDayIsReceive(*tier) == Claim::Ready; };
  const auto boxWaits = [this](const auto& box) {
    return GetTargetMsgByNeedTarget(box->needDay, box->needTarget).state == Claim::Ready;
  };
  return std::ranges::any_of(rechargeList, tierWaits) ||
         std::ranges::any_of(giftList, [&](const auto& tier) { return std::ranges::any_of(tier.second, boxWaits); });
}

void NewServerRechargeProxy::SendGetEveryday(int needTarget) { Send(msg::C2SGetEveryday{.needTarget = needTarget}); }

void NewServerRechargeProxy::SendGetTarget(int day, int needTarget) {
  Send(msg::C2SGetTarget{.day = day, .needTarget = needTarget});
}

Claim NewServerRechargeProxy::BoxState(int state) {
  constexpr int kClaimable = 1, kClaimed = 2;
  if (state == kClaimed) return Claim::Taken;
  return state == kClaimable ? Claim::Ready : Claim::NotYet;
}

// The end leaves the last day as it was.
void NewServerRechargeProxy::OnState(const msg::S2CServerRecharge& state) {
  isOpen = !state.isEnd;
  if (const auto today = state.serverRechargeMsg; today && isOpen) {
    nowDay = today->nowDay;
    money = today->money;
    const auto claimed = text::Ints(today->everyday, ',', text::Bad::Skip);
    everyday = {claimed.begin(), claimed.end()};
    targetMsgs.clear();
    for (const auto& days : today->targetMsgs) {
      auto& boxes = targetMsgs[days.day] = {};
      for (const auto& box : days.targetMsg) boxes.insert({box.needTarget, {box.progress, BoxState(box.state)}});
    }
  }
  Changed();
}

void NewServerRechargeProxy::OnTierClaimed(const msg::S2CGetEveryday& claim) {
  everyday.insert(claim.needTarget);
  Changed();
}

void NewServerRechargeProxy::OnBoxClaimed(const msg::S2CGetTarget& claim) {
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
