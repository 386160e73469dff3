/*
 * Shows the tips strip, slides it aside and lets a tap on a tip run the action of its notice. The
 * view polls its fixed entries and calls setEntryState from the poll only when the scene state or
 * the day has changed. Both moves reckon from initX, so Created has to run before them. The poll
 * also sends the notes by which the mediator adds and removes the guild battle tips.
 */
#include "hud/entries/MainActivityTipsView.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/role/ExpAddMessage.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "hud/OwnNotes.h"
#include "hud/entries/EntryButtons.h"
#include "ui/Widgets.h"
#include "util/RateGate.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

void MainActivityTipItem::Fields(Binder& b) {
  b.Part(btn, "");
  b.Part(icon, "icon");
  b.Part(imgActivity, "text");
  b.Part(effectRoot, "EffectRoot");
}

void MainActivityTipItem::Created() {
  Click(btn, [this] { onItemClick(); });
}

void MainActivityTipItem::setData(const Ptr<ActivityNotifyMessageVo>& vo) {
  constexpr char kAtlas[] = "ActivityTips";
  // Kept before the type is looked at, so a tap uses the newest notice even when the pictures stay
  // as they are.
  data = vo;
  if (vo->notifyType != NotifyMessageType::Activity) return;
  if (const auto activity = Find<GameSystemPo>(vo->id)) {
    icon->SetSprite(kAtlas, activity->icon.Text(), true);
    // An icon named boss gives the pictures boss and bosstext.
    imgActivity->SetSprite(kAtlas, Format("{0}text", activity->icon), true);
  }
  ShowGlow(effectRoot);
}

void MainActivityTipItem::onItemClick() const {
  if (const auto notice = data; notice && notice->action) notice->action(notice->id);  // the action may replace it
}

void MainActivityTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(layout, "Layout");
  b.Part(activityTemplate, "Layout/BtnTip");
  b.Part(btnSsFeQdActivity, "Layout/BtnSsFeQdActivity");
  b.Part(btnSprint, "Layout/BtnSprint");
  b.Part(btnSprintIcon, "Layout/BtnSprint/icon");
  b.Part(btnSprintDes, "Layout/BtnSprint/des");
  b.Part(btnExcitingActivity, "Layout/BtnExcitingActivity");
  b.Part(btnRotateActivityPlan, "Layout/BtnRotateActivityPlan");
  b.Part(sprintEffectRoot, "Layout/BtnSprint/EffectRoot");
}

void MainActivityTipsView::Created() {
  BaseUIView::Created();
  // Taken once, before the strip has moved, so that repeated moves don't add up.
  initX = layout->Transform().LocalPosition().x;
}

void MainActivityTipsView::UpdateInternal() {
  if (!EveryNth(kEntryPollFrames)) return;
  // The sprint's picture changes with the day.
  if (seen_.Changed({SceneController::sceneState, EveryDayTaskFinishRewardProxy::Instance().OpenDay})) setEntryState();
  // Done on each poll, as an entry's own test can change without the scene or the day.
  ShowEntries(EntryStrip::Tips, Node());
  ShowEntrySigns(EntryStrip::Tips, Node());
  CheckGangBattleTip();
}

void MainActivityTipsView::setEntryState() {
  const bool shown = SceneController::sceneState == SceneState::OpenWorld;
  if (shown && !layout->Active()) ResetPos();
  layout->SetActive(shown);
  ShowEntries(EntryStrip::Tips, Node());
  // After ShowEntries, which may switch the sprint button; ShowSprint does nothing while that
  // button is inactive.
  ShowSprint();
}

void MainActivityTipsView::ShowSprint() const {
  constexpr char kAtlas[] = "SprintIcon";
  if (!btnSprint->Node().Active()) return;
  const auto [name, description] = OpenServerRankProxy::GetCurIcon();
  // An empty name leaves the old picture in place.
  if (!name.empty()) btnSprintIcon->SetSprite(kAtlas, name);
  if (!description.empty()) btnSprintDes->SetSprite(kAtlas, description);
}

void MainActivityTipsView::StartMove(bool toSkill) {
  constexpr float kAside = 55, kSeconds = 0.4f;
  isSkill = toSkill;
  // Two slides at once would pull the strip to different places. With initX at 200 it goes to 145
  // when the growth entries come, and back to 200 for the skills.
  moveTween.Kill();
  moveTween = Tween::MoveLocal(layout, engine::Axis::X, isSkill ? initX : initX - kAside, kSeconds);
}

void MainActivityTipsView::ResetPos() {
  constexpr float kAside = 120;
  // A slide still running would carry the strip off again.
  moveTween.Kill();
  Vector3 place = layout->Transform().LocalPosition();
  place.x = isSkill ? initX : initX - kAside;
  layout->Transform().SetLocalPosition(place);
}

// On the first day of the guild battle its tips follow the clock.
void MainActivityTipsView::CheckGangBattleTip() {
  namespace N = NotificationConstant;
  if (Message::ExpAddMessage::ServerDays != NewGangBattleProxy::DisplayLimitDay()) return;
  for (const int id : {ActivityId::kGangBattleSignUp, ActivityId::kGangBattle}) {
    const bool due = GangProxy::Instance()->gangVO && NewGangBattleProxy::IsInActivityTime(id);
    // Sent on each poll for both ids. The mediator bears the repeats: a tip that is there is
    // refreshed, and for one that is absent nothing is destroyed.
    NoteSender::SendNotification(due ? N::SHOW_GANG_BATTLE_TIP : N::ACTIVITY_NOTIFY_DEL, id);
  }
}

}  // namespace G
