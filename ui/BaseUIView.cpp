/*
 * Shows and hides a window with a slide and a fade, and runs delayed work that stops when the
 * window leaves. Show and Hide first pause all four tweens, then either start a pair of them or go
 * straight to the end state; the end of a fade completes the change. Leave may run twice, from
 * Hide and from Destroyed.
 */
#include "ui/BaseUIView.h"

#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "ui/UIManager.h"
#include "util/Worker.h"

namespace G {

void BaseUIView::Fields(Binder& b) { b.Field(TriggerList, "TriggerList"); }

void BaseUIView::Created() { initY_ = Node().Transform().LocalPosition().y; }

void BaseUIView::Destroyed() { Leave(); }

void BaseUIView::Leave() {
  StopLasting();
  // Emptied before it is raised, so a second Leave tells no one again.
  std::exchange(gone, {}).Raise(*this);
}

const std::string& BaseUIView::uiAssetName() {
  if (_UIAssetName.empty()) {
    const std::string& name = Node().Name();
    // "Bag(Clone)" gives "Bag"; without the suffix, find returns npos and the whole name stays.
    _UIAssetName = name.substr(0, name.find("(Clone)"));
  }
  return _UIAssetName;
}

Ref<FadeGroup> BaseUIView::canvasGroup() { return Node().GetOrAdd<FadeGroup>(); }

void BaseUIView::DestoryUI() { UIManager::HideUI(uiAssetName(), true, true); }

// A slide, over or cut short, has left the window lower.
static void PutBack(engine::Transform& window) {
  const Vector3 place = window.Position();
  window.SetPosition({place.x, 0, place.z});
}

void BaseUIView::Show(bool playAni) {
  PauseTweens();
  hiding_ = false;
  canvasGroup()->interactable = true;
  Node().SetActive(true);
  if (showMove_ || hideMove_) PutBack(Node().Transform());
  if (playAni) {
    PlayUIShowAni();
  } else {
    canvasGroup()->alpha = 1;
    resetView();
  }
  dispatchNoviceTrigger();
}

void BaseUIView::Hide(bool playAni, bool destroyed) {
  hiding_ = true;
  // Read in OnUIHideAniEnd, which may come only when the fade is over.
  destroyedWhenHide_ = destroyed;
  PauseTweens();
  if (playAni) {
    canvasGroup()->interactable = false;
    PlayUIHideAni();
  } else {
    OnUIHideAniEnd();
  }
  // Delayed work stops at once, even while the window is still fading out.
  if (destroyed) Leave();
}

RoutineHandle BaseUIView::Later(float seconds, std::function<void()> act) {
  return StartLasting(RunLater(seconds, std::move(act)));
}

RoutineHandle BaseUIView::StartLasting(Routine routine) {
  // Finished runs are dropped here, so the list does not grow with each call.
  std::erase_if(lasting_, [](const RoutineHandle& run) { return !run.Running(); });
  const auto host = Worker::Instance();
  // Without a Worker the routine is not started and the handle is empty.
  return host ? lasting_.emplace_back(host->StartRoutine(std::move(routine))) : RoutineHandle();
}

void BaseUIView::StopLasting() {
  for (const auto& run : std::exchange(lasting_, {})) StopRoutine(run);
}

// Taken by value, so the coroutine keeps act alive while it waits.
Routine BaseUIView::RunLater(float seconds, std::function<void()> act) {
  co_await engine::Seconds(seconds);
  act();
}

// A hide left running would switch the window off after a new Show.
void BaseUIView::PauseTweens() {
  for (const auto* tween : {&showFade_, &showMove_, &hideFade_, &hideMove_}) tween->Pause();
}

void BaseUIView::PlayUIShowAni() {
  auto& place = Node().Transform();
  // Starts 25 below the height noted in Created.
  place.SetLocalPosition({place.LocalPosition().x, initY_ - 25, place.LocalPosition().z});
  canvasGroup()->alpha = 0;
  Move(showMove_, 0);
  Fade(showFade_, 1, &BaseUIView::OnUIShowAniEnd);
}

void BaseUIView::OnUIShowAniEnd() {
  Node().SetActive(true);
  canvasGroup()->alpha = 1;
}

void BaseUIView::PlayUIHideAni() {
  Move(hideMove_, -20);
  Fade(hideFade_, 0, &BaseUIView::OnUIHideAniEnd);
}

void BaseUIView::OnUIHideAniEnd() {
  Node().SetActive(false);
  if (destroyedWhenHide_) Destroy(RefTo(&Node()));
}

void BaseUIView::Move(engine::Tween& tween, float height) {
  // A kept tween is restarted as it was made, so the height counts only in the first call.
  if (tween) return tween.Restart();
  tween = Tween::Move(RefTo(&Node()), engine::Axis::Y, height, 0.3f, {.kept = true});
}

// In real time, so that a window also comes and goes while the game stands still.
void BaseUIView::Fade(engine::Tween& tween, float alpha, void (BaseUIView::*end)()) {
  if (tween) return tween.Restart();
  const auto group = canvasGroup();
  tween = Tween::Value(
      [g = group.Get()] { return g->alpha; }, [g = group.Get()](float value) { g->alpha = value; }, alpha, 0.3f,
      {.realTime = true, .kept = true, .target = group, .onComplete = [this, end] { (this->*end)(); }});
}

void BaseUIView::setParent(const Ref<SceneNode>& child, const Ref<SceneNode>& parent) {
  child->SetParent(parent);
  // Local values are relative to the parent, so they are reset after it is set.
  child->NeedRect().SetAnchored3D({});
  child->Transform().SetLocalRotation({});
  child->Transform().SetLocalScale({1, 1, 1});
}

void BaseUIView::dispatchNoviceTrigger() {
  for (const auto& trigger : TriggerList) SendNoviceTrigger(trigger);
}

}  // namespace G
