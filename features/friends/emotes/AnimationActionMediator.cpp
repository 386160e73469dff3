/*
 * Shows a window of emotes and lets the hero perform one. Opening binds the buttons of a new
 * window and lists the actions; a touch on an entry, or a notification, leads to Play, which
 * checks the hero, ends what he is doing and hands over to Perform a moment later. Closing goes
 * from Leave through a notification to SlideOut, which closes the window when its movement ends.
 * In between, the disabled close button is the sign that the window is on its way out.
 */
#include "features/friends/emotes/AnimationActionMediator.h"

#include "config/StaticGroup.h"
#include "config/define/AnimationType.h"
#include "config/records/ActionPo.h"
#include "engine/motion/Animator.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/combat/TweenEffectController.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"
#include "world/states/CharacterStatus.h"

namespace G {

void AnimationActionView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "Mask");
  b.Part(btnClose, "ActionPanel/BtnClose");
  b.Part(btnSingle, "ActionPanel/BtnSingle");
  b.Part(btnDouble, "ActionPanel/BtnDouble");
  b.Part(entryTemplate, "ActionPanel/ActionItem");
  b.Part(templateName, "ActionPanel/ActionItem/TxtName");
  b.Part(templateIcon, "ActionPanel/ActionItem/ImgAction");
  b.Part(list, "ActionPanel/ActionListBox/Viewport/Content");
}

void AnimationActionView::Created() {
  BaseUIView::Created();
  // The template lies within the panel and would otherwise show as an entry of its own.
  HideParts(entryTemplate);
}

void AnimationActionView::ShowAction(SceneNode& entry, const ActionPo& action) {
  entry.SetName(std::to_string(action.id));
  entry.Find("TxtName")->Get<Text>()->SetText(action.name());
  std::vector<std::string> pictures;
  text::EachPiece(action.pic.Text(), '|', [&](std::string_view picture) { pictures.emplace_back(picture); });
  // The field holds pictures parted by '|', and the second is shown: "a|b" gives b. With fewer
  // than two, the entry keeps the picture it has.
  if (pictures.size() > 1) ShowSprite(entry.Find("ImgAction")->Get<Image>(), "TakePhotoIcon", pictures.at(1));
}

AnimationActionMediator::AnimationActionMediator() : WindowMediator("AnimationActionMediator") {
  On(NotificationConstant::UI_OPEN_ANIMATION_ACTION, &AnimationActionMediator::Open);
  On(NotificationConstant::UI_CLOSE_ANIMATION_ACTION, &AnimationActionMediator::SlideOut, When::Live);
  // Play doesn't touch the window, so an emote can be asked for while it is closed.
  On(NotificationConstant::PLAY_ANIMATION, &AnimationActionMediator::Play);
}

void AnimationActionMediator::Open() {
  // Leave has disabled the button. The window that slides away is closed at once, so that the new
  // call doesn't take it up again.
  if (view && !view->btnClose->interactable) view.Close();  // it is still sliding out
  view.Open({.path = AnimationActionView::kTemplate}, [this](auto&, bool fresh) {
    // The buttons keep their handlers as long as the window lives, while the list is filled at
    // each opening.
    if (fresh) Bind();
    ListActions();
  });
}

void AnimationActionMediator::Bind() {
  Click(view->mask, [this] { Leave(); });
  Click(view->btnClose, [this] { Leave(); });
  Click(view->btnSingle, [this] { ListActions(); });
  Click(view->btnDouble, [] { Tip(21800774); });
}

void AnimationActionMediator::ListActions() {
  constexpr int kSingle = 1;
  const auto actions = Where(All<ActionPo>(), [](const auto& action) { return action->type == kSingle; });
  FillRows(view->list, view->entryTemplate, static_cast<int>(actions.size()), [&](SceneNode& entry, int i) {
    AnimationActionView::ShowAction(entry, *actions.at(i));
    // Holds the id rather than i, which is gone when the click comes; Play looks the action up
    // again.
    Click(RefTo(&entry), [this, id = actions.at(i)->id] { Play(id); });
  });
}

void AnimationActionMediator::Leave() {
  // The exchange lets only the first call through, so a double touch on the button or the mask
  // can't start two slides.
  if (!std::exchange(view->btnClose->interactable, false)) return;  // it is on its way out
  view->mask->SetActive(false);
  // Sent rather than calling SlideOut directly, so that the window goes the same way whoever asks
  // for it.
  SendNotification(NotificationConstant::UI_CLOSE_ANIMATION_ACTION);
}

void AnimationActionMediator::SlideOut() {
  const auto window = view.Node();
  // Reckoned from where the window stands now: from y 0 it would slide to -244. It is closed only
  // at the end of that half second.
  const Vector3 below = window->Transform().LocalPosition() - Vector3{0, 244, 0};
  Tween::MoveLocal(window, below, 0.5f, {.onComplete = [this] { view.Close(); }});
}

void AnimationActionMediator::Play(int actionId) {
  using Status = CharacterStatusType;
  constexpr std::array kReady = {Status::IDLE, Status::MOVE, Status::PLAY_ANIMATION, Status::Battle};
  constexpr float kPause = 0.4f, kToLeavePose = 0.1f;
  // Comes before the other checks, so a refused try uses up the pause as well and quick touches
  // don't pile up tips.
  if (!playGate_.Pass(kPause)) return;
  const auto action = Find<ActionPo>(actionId);
  const auto hero = SceneController::CurrentHero();
  if (!action || !hero) return;
  if (SceneController::isInDungeon) return Tip(21800775);
  // PLAY_ANIMATION is among the ready states, so one emote may follow another without waiting for
  // its end.
  if (hero->jumpNum != 0 || std::ranges::count(kReady, hero->currentStatus()) == 0) return Tip(21800135);
  // Running, tasks, the mount and automatic fighting would each take the hero out of the pose, so
  // they are ended before it begins.
  SceneController::Instance()->heroRunStop();
  SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "emote");
  if (hero->animator) hero->animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, CharacterAnimationSubType::NULL_);
  hero->RequestDisMountMyHorse();
  SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
  // The pose waits 0.1 seconds for the hero to leave his former one. Only the action is held
  // meanwhile, not the hero.
  if (const auto delays = TweenEffectController::Instance())
    delays->DelayToInvokeDo([action] { Perform(action->animation); }, kToLeavePose);
}

void AnimationActionMediator::Perform(int animation) {
  // Fetched again, since the hero seen by Play may be gone after the delay.
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  // The own hero moves at once, without waiting for an answer; the request then tells the server.
  hero->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, true, animation);
  Message::SceneMessage::RequestAction(hero->characterVo->id, animation);
}

}  // namespace G
