/*
 * Fills one live-point entry with its points, its progress and the one state it is in: go there,
 * take the reward, or completed. setData runs the shared fill first, then setActivityState, then
 * ShowPeculiarities, which reads whether the go button came out active and so has to be last. A
 * waiting reward needs no tap: the state step starts it, and onTakeRewardClick plays an effect and
 * sends the request after a short delay. Frame keeps the gift effect clipped while the take button
 * is shown.
 */
#include "features/activities/hall/ActiveDegreeItemView.h"

#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/martial/widgets/WuXueFrameMgr.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/CUtils.h"
#include "util/RateGate.h"
#include "util/TimerMgr.h"
#include "world/effects/EffectController.h"

namespace G {

void ActiveDegreeItemView::Fields(Binder& b) {
  ActivityEntry::Fields(b);
  b.Part(txtActivePoint, "TxtActivePoint");
  b.Part(effect, "Effect");
  b.Part(GobjEffectGetRewardNode, "EffectGetRewardNode");
  b.Part(GobjEffectFinishRewardNode, "EffectFinishRewardNode");
  b.Part(redPoint, "BtnGoTo/RedPoint");
}

void ActiveDegreeItemView::Created() {
  constexpr int kFrameQuality = 2;
  ActivityEntry::Created();
  ShowEffect(false);
  const auto frame = WuXueFrameMgr::GetImgQuailty(kFrameQuality);
  // A node that already has a child keeps it, so the frame is copied in at most once; without a
  // frame to copy the highlight stays empty.
  if (!frame || effect->ChildCount() > 0) return;
  const auto copy = SceneNode::Copy(frame, effect);
  copy->Transform().SetLocalScale({10, 5, 1});
  copy->Transform().SetLocalPosition({});
  copy->SetActive(true);
}

void ActiveDegreeItemView::Frame() {
  if (btnTakeReward->Node().Active() && EveryNth(15)) ClipGift();
}

void ActiveDegreeItemView::setData(const Ptr<ActivityVO>& vo) {
  ActivityEntry::setData(vo);
  txtActivePoint->SetText(Localized(21801876) + std::to_string(vo->gameSystemPo->livePoint));
  txtProgress->SetText(Format("{0}/{1}", vo->num, vo->MaxNum1()));
  setActivityState();
  ShowPeculiarities();
}

void ActiveDegreeItemView::ShowEffect(bool isShow) const { effect->SetActive(isShow); }

bool ActiveDegreeItemView::Waits(const ActivityVO& activity) {
  // The target has been met, but the box state is still 0. A met target with another box state
  // counts as done in setActivityState.
  return activity.recommendTimesMeet1() && activity.boxState == 0;
}

void ActiveDegreeItemView::setActivityState() {
  const bool met = data->recommendTimesMeet1(), waiting = Waits(*data), done = met && !waiting;
  const bool repeatable = data->id == ActivityId::kExpTrial;
  // A repeatable activity keeps its go button after it is done, and then the completed text stays
  // hidden so that the two do not show together.
  ShowPart(btnGoTo, !met || (done && repeatable));
  ShowPart(btnTakeReward, waiting);
  ShowPart(txtCompleted, done && !repeatable);
  setUIGray(done);
  ShowPart(GobjEffectGetRewardNode, waiting);
  if (!waiting) return;
  TakeWaitingReward();
  // The callback may come after the entry has gone, so it goes through a reference that it tests
  // first.
  UiEffect(GobjEffectGetRewardNode, EFFECT_GET_REWARD_NAME, [entry = RefTo(this)] {
    if (entry) entry->ClipGift();
  });
}

void ActiveDegreeItemView::ShowPeculiarities() {
  const bool canGo = btnGoTo->Node().Active();
  // This overrides the activity's visibility on each fill; ShowEntries in the mediator leaves this
  // id out so as not to undo it.
  if (data->id == ActivityId::kTrainingPath) Node().SetActive(StoneRoomTaskProxy::Instance().nowStoneId() > 1);
  if (data->id == ActivityId::kSectQuests && canGo) OfferToGuide(NewGuideId::GoToShiMen);
  if (data->id == ActivityId::kExpTrial && canGo) {
    OfferToGuide(NewGuideId::OpenExp);
    ShowPart(redPoint, true);
    redPoint->SetPointId(RedPointType::EXPTRIAL);
    redPoint->UpdateState();
  }
}

void ActiveDegreeItemView::OfferToGuide(int guideId) const { NewGuideTrigger::Mark(btnGoTo->Node(), guideId); }

// All entries share the timer, so rewards go one by one: each request refreshes the list, which starts the next.
void ActiveDegreeItemView::onTakeRewardClick() {
  UiEffect(GobjEffectFinishRewardNode, EFFECT_FINISH_REWARD_NAME);
  // The activity is captured instead of the entry, so the delayed request does not need the view
  // to be still there.
  const auto take = [activity = data] {  // a new day may have begun meanwhile
    if (Waits(*activity)) YULActivityLivePointBoxProxy::Instance()->takeActiveDegreeReward(activity->id);
  };
  TimerMgr::Instance()->CreateTimerByTime(TIMER_TAKE_REWARD_DELAY_KEY, take, TIMER_TAKE_REWARD_DELAY_TIME, 1);
}

void ActiveDegreeItemView::ClipGift() const {
  // Entries hang under the list's content node, so two levels up is the viewport, whose bounds the
  // particles must not leave.
  EffectController::Instance()->setParticleMask(GobjEffectGetRewardNode, Node().Parent()->Parent());
}

}  // namespace G
