/*
 * Shows the frame around a playing story and passes on the wish to skip it. Notifications drive
 * the mediator: the start opens the view and slides the curtains in, a talk note puts a line on
 * the lower curtain for its time, and the end closes the view. Sound effects of actions are
 * stopped while the view is open and resumed when it closes. The view itself keeps the resting
 * places of the curtains and the timer of the current line.
 */
#include "world/story/StoryViewMediator.h"

#include "config/define/MsgType.h"
#include "engine/device/Screen.h"
#include "framework/MessagerMgr.h"
#include "ui/Widgets.h"
#include "util/Text.h"
#include "util/TimerController.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/story/StoryController.h"

namespace G {

void StoryView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnSkip, "BtnSkip");
  b.Part(blackCurtainUp, "BlackCurtainUp");
  b.Part(blackCurtainDown, "BlackCurtainDown");
  b.Part(txtTalk, "BlackCurtainDown/TxtTalk");
  b.Op("BtnOnClick", &StoryView::BtnOnClick);
}

void StoryView::Created() {
  BaseUIView::Created();
  // Read before startEffect first moves the curtains; read later, a place halfway through a slide
  // could be taken for the resting one.
  upY_ = blackCurtainUp->Box().Anchored().y;
  downY_ = blackCurtainDown->Box().Anchored().y;
}

void StoryView::startEffect() {
  constexpr float kTallestSliding = 1699, kWay = 100;
  // On a screen 1080 high the upper curtain starts 100 above its rest and the lower one 100 below.
  // Above 1699 the way is 0, so both stand at rest from the start.
  const float way = Screen::Size().y > kTallestSliding ? 0 : kWay;
  SlideIn(blackCurtainUp->Node(), upY_, way);
  SlideIn(blackCurtainDown->Node(), downY_, -way);
}

void StoryView::SlideIn(SceneNode& curtain, float restY, float from) {
  constexpr float kSeconds = 1;
  // A slide still running would pull against the new one. The curtain is also switched on again,
  // as HideCurtains may have hidden it.
  Tween::KillAll(&curtain);
  curtain.SetActive(true);
  curtain.Rect()->SetAnchored({curtain.Rect()->Anchored().x, restY + from});
  Tween::Anchored(&curtain, Axis::Y, restY, kSeconds);
}

void StoryView::showStoryTalk(const std::string& content, float time) {
  // Deletes the timer of the previous line, which would otherwise wipe the new text too early.
  ClearTalk();
  txtTalk->SetText(content);
  timer = TimerController::getInstance().createTimer(time, 1);
  timer->addTimerCompleteEventListener(WhenAlive(this, [this](Timer&) { ClearTalk(); }));
  timer->start();
}

void StoryView::ClearTalk() {
  // The timer is taken out of the field before it is deleted, so a further call, from a tap, the
  // timer or closing, finds none.
  if (const auto running = std::exchange(timer, {})) TimerController::getInstance().deleteTimer(running);
  if (txtTalk) txtTalk->SetText("");
}

StoryViewMediator::StoryViewMediator() : WindowMediator("StoryViewMediator") {
  On(NotificationConstant::STORY_PLAY_START, &StoryViewMediator::showView);
  On(NotificationConstant::STORY_PLAY_FINISHED, &StoryViewMediator::hideView, When::Live);
  On(NotificationConstant::CLOSE_STORY_VIEW, &StoryViewMediator::hideView, When::Live);
  On(NotificationConstant::HIDE_STORY_BLACKCURTAIN, &StoryViewMediator::HideCurtains, When::Live);
  On(NotificationConstant::STORY_PLAY_TALK, &StoryViewMediator::ShowTalk, When::Live);
}

// At once: the first step may have a line for it.
void StoryViewMediator::showView() {
  view.Adopt(UIManager::ShowUI({.path = StoryView::kPath, .layer = CanvasLayerOption::Overlay}));
  if (!view) return;
  Click(view->btnSkip, [this] { Skip(); });
  const auto player = StoryController::instance;
  // Only a trigger with `notSkip` of 1 takes the button away; without a player it is shown.
  ShowPart(view->btnSkip, !player || player->currStoryTriggerPo.notSkip != 1);
  view->startEffect();
  ActBatSysUtils::stopActEffectSound();
}

void StoryViewMediator::hideView() {
  ActBatSysUtils::resumeActEffectSound();
  view.Close();
}

void StoryViewMediator::Skip() {
  hideView();
  MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::STORY_SKIP);
}

void StoryViewMediator::HideCurtains() { HideParts(view->blackCurtainUp, view->blackCurtainDown); }

void StoryViewMediator::ShowTalk(const List<std::string>& talk) {
  // The duration comes as text in milliseconds: "2500" keeps the line for 2.5 seconds.
  view->showStoryTalk(talk.at(0), static_cast<float>(text::Int(talk.at(1))) / 1000);
}

}  // namespace G
