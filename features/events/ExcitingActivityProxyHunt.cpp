// The treasure hunt.

#include "config/helpers/StringUtil.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "hud/HudNotes.h"
#include "hud/main/CommonTips.h"
#include "net/messages/Events.h"
#include "ui/widgets/OpenSources.h"
#include "util/RunDown.h"

namespace G {

bool ExcitingActivityProxy::RequireHuntItems(int num) {
  // With 4 items in the parcel and a hunt for 10, which costs 9, 5 are missing: the quick buy
  // opens for 5 and the result is false. The hunt is not resumed from here after a purchase.
  const int missing = HuntCost(num) - ItemProxy::Instance()->GetParcelItemNumByID(kHuntItem);
  if (missing > 0) OpenQuickBuy(kHuntItem, missing);
  return missing <= 0;
}

void ExcitingActivityProxy::GoActivityWabao(int num) {
  if (RequireHuntItems(num)) ReqC2SActivityWabao(num);
}

// For a stage that needs 50 hunts, a count of 49 gives NotYet and 50 gives Ready. A rewardState of
// 1 gives Taken whatever the count. The result depends on wabaoCount, so that has to be up to date
// first.
Claim ExcitingActivityProxy::WabaoTargetState(const ExcitingWabaoBaseVo& stage, int rewardState) const {
  constexpr int kUntaken = 0, kTaken = 1;
  if (rewardState == kUntaken && wabaoCount >= stage.stageRewardNeed) return Claim::Ready;
  return rewardState == kTaken ? Claim::Taken : Claim::NotYet;
}

bool ExcitingActivityProxy::HuntTreasureRedPoint() const {
  const auto waits = [](const auto& stage) { return stage.second == Claim::Ready; };
  // The activity must be open for the free hunt to count, since wabaoFreeTime is also 0 when no
  // record has come.
  return (Activity(Type::HuntTreasure) && HasFreeHunt()) || std::ranges::any_of(wabaoTragetState, waits);
}

void ExcitingActivityProxy::ReqC2SActivityWabao(int num) { Send(msg::C2SActivityWabao{.type = num}); }

void ExcitingActivityProxy::ReqC2SActivityWabaoStageReward(int stageRewardNeed) {
  Send(msg::C2SActivityWabaoStageReward{.stageRewardNeed = stageRewardNeed});
}

void ExcitingActivityProxy::FillHunt(const msg::S2CActivityOpen& open) {
  // Filled before SetHunt runs, because SetHuntStage looks the stages up in this list and drops
  // those it can't find.
  wabaoBaseList.clear();
  for (const auto& treasure : open.activityWabaoBaseMsg) {
    wabaoBaseList.push_back({treasure.id, StringUtil::GetIdNumberVoOften1(treasure.reward), treasure.stageReward.Text(),
                             treasure.stageRewardNeed});
  }
  const auto hunt = open.activityWabaoMsg ? *open.activityWabaoMsg : msg::ActivityWabaoMsg();
  // A hunt that no answer told of: the window would go on showing the finds of the one before.
  if (wabaoCount > 0 && hunt.wabaoCount > wabaoCount) {
    SendNotification(NotificationConstant::HELD_COMMON_TIPS_VIEW);
    SendNotification(NotificationConstant::RESET_HUNT_TREASURE_REWARD);
  }
  SetHunt(hunt);
}

void ExcitingActivityProxy::SetHunt(const msg::ActivityWabaoMsg& hunt) {
  // Set before the stages are worked out, as they are compared with it. The stored claims don't
  // follow the count by themselves, so all of them are rebuilt here.
  wabaoCount = hunt.wabaoCount;
  wabaoTragetState.clear();
  for (const auto& state : hunt.activityWabaoRewardStateMsg) SetHuntStage(state);
  wabaoFreeTime = hunt.lastFreeTime;
  if (HasFreeHunt()) return;
  // Runs only while there is time left to wait. When it ends, the red point and the page learn of
  // the free hunt without a message from the server.
  RunDown("ExcitingWabaoEndTimerData", wabaoFreeTime, [] { Changed(Type::HuntTreasure); });
}

void ExcitingActivityProxy::SetHuntStage(const msg::ActivityWabaoRewardStateMsg& state) {
  // The server names a stage by the hunts it needs, while the map goes by the stage's id.
  const auto stage = std::ranges::find(wabaoBaseList, state.stageRewardNeed, &ExcitingWabaoBaseVo::stageRewardNeed);
  if (stage == wabaoBaseList.end()) return;
  wabaoTragetState[stage->id] = WabaoTargetState(*stage, state.rewardState);
}

void ExcitingActivityProxy::ActivityWabao(const msg::S2CActivityWabao& reply) {
  // Comes first so that the page redraws with the new count. It also keeps a later FillHunt from
  // taking this hunt for one without an answer.
  SetHunt(*reply.activityWabaoMsg);
  TellPage(Type::HuntTreasure);
  SendNotification(NotificationConstant::HELD_COMMON_TIPS_VIEW);
  std::vector<Ptr<IdNumberVo>> found;
  for (const auto& reward : reply.rewardMsg) found.push_back(New<IdNumberVo>(reward.itemId, reward.num));
  const int num = reply.type;
  // itemNum has to agree with HuntCost: for 10 hunts both give 9, for a single one both give 1.
  // The button for another round goes through GoActivityWabao, so the items are checked again.
  const auto tips = New<GetRewardTips>(
      GetRewardTips{.txtButtonStr = "探宝{0}次",
                    .num = num,
                    .itemId = kHuntItem,
                    .itemNum = num < 2 ? 1 : num - 1,
                    .rewardList = List<Ptr<IdNumberVo>>(std::move(found)),
                    .callAgain = [num] { GoActivityWabao(num); },
                    .callOK = [] { SendNotification(NotificationConstant::RESET_HUNT_TREASURE_REWARD); }});
  SendNotification(NotificationConstant::SHOW_COMMON_TIPS_VIEW, tips,
                   std::to_string(static_cast<int>(CommonTipsType::Reward)));
}

void ExcitingActivityProxy::ActivityWabaoStageReward(const msg::S2CActivityWabaoStageReward& reply) {
  // Only this stage changes; it is worked out from the count already stored, as the reply's state
  // brings no new one.
  SetHuntStage(*reply.activityWabaoRewardStateMsg);
  TellPage(Type::HuntTreasure);
}

}  // namespace G
