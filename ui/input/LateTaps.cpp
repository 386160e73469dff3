/*
 * Watches the spot of the last tap and covers it with an invisible shield when another window
 * shows up there. `Note` records at each new touch which window was meant and how long a change
 * would be shielded. `Frame` then compares that with what lies there now, for two seconds after
 * the last tap or talk. A tap that hits the shield leaves the meant window as it is.
 */
#include "ui/input/LateTaps.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Image.h"
#include "ui/UIManager.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/PopTips.h"
#include "ui/input/DoubleTap.h"
#include "ui/look/Looks.h"

namespace G {

void LateTaps::Frame() {
  constexpr float kHaste = 2;          // in which a player taps on without looking
  constexpr float kNextCross = 0.35f;  // after the last one; the second half of a double tap comes sooner
  const float now = Clock::RealTime();
  for (const TouchPoint& touch : Input::Touches()) {
    if (touch.phase == TouchPhase::Began) Note(touch.position, now);
  }
  if (front_ && front_->Get<TappedThrough>()) read_ = now;  // it goes on by itself, too, just before the next tap
  if (now - std::max(tapped_, read_) > kHaste) return Shield(false);
  const auto hit = HitAt(place_);
  if (const auto window = WindowOf(hit); window != front_) {
    front_ = window;
    changed_ = now;
    // After a tap on a cross, the next cross is free 0.35 s after that tap: if it shows up at 0.1
    // s, the shield lasts 0.25 s more. Anything else gets at least `kMoment`.
    moment_ = closes_ && IsWayOut(hit) ? tapped_ + kNextCross - now : std::max(moment_, kMoment);
    const auto view = window ? window->Get<BaseUIView>() : nullptr;
    const WindowKind kind = view ? WindowKind::Of(view->uiAssetName()) : WindowKind();
    if (kind.asks || kind.pays) {
      needsPause_ = true;
      moment_ = std::max(moment_, kToLook);
    }
  }
  // When the meant window is in front again, the shield goes at once, whatever time is left.
  Shield(front_ != meant_ && now - changed_ < moment_);
}

void LateTaps::Note(Vector2 place, float now) {
  // Tested before `place_` moves, because the shield still lies at the spot of the tap before.
  const bool late = shield_ && shield_->Active() && shield_->Rect()->Contains(place, UIManager::uiCamera().Get());
  const float last = std::exchange(tapped_, now), pause = now - last;
  if (late) {
    // Without `needsPause_` the shield swallows the tap and simply runs out; tapping on doesn't
    // prolong it.
    if (!needsPause_) return;
    // True when the window had already changed before the previous tap, so this is at least the
    // second tap on the shield.
    const bool goesOn = changed_ <= last;  // no double tap any more
    // Whoever pauses or aims at another spot has looked.
    needsPause_ = pause < kToLook && Distance(place, place_) < 20 * UIManager::canvasScaler()->Factor();
    // Starts the wait anew at each hasty tap, so the shield stays up until the player pauses or
    // aims elsewhere.
    if (needsPause_) changed_ = now;
    return goesOn || pause > kDoubleTap ? Tip(22500103) : void();
  }
  place_ = place;
  const auto hit = HitAt(place), window = WindowOf(hit);
  closes_ = IsWayOut(hit);
  const bool tappedThrough = window && window->Get<TappedThrough>();
  needsPause_ = tappedThrough && window->Get<TakesTurns>();
  // Only a repeated tap in the same window has a rhythm to measure; a first one passes 0 and gets
  // the usual time.
  moment_ = needsPause_ ? kToLook : tappedThrough ? UntilTheNext(window == meant_ ? pause : 0) : kMoment;
  meant_ = front_ = window;
}

// As long as the player's own rhythm, if there is one yet.
float LateTaps::UntilTheNext(float pause) {
  constexpr float kUsual = 1, kLongest = 1.5f;
  // A pause of 0.8 s gives 1 s. One of 0.3 s would give 0.375 s and is raised to 0.5 s. With none,
  // or from 1.5 s on, it is 1 s.
  return pause > 0 && pause < kLongest ? std::max(pause * 1.25f, kMoment) : kUsual;
}

Ref<SceneNode> LateTaps::HitAt(Vector2 place) const {
  engine::PointerData finger;
  finger.position = finger.pressPosition = place;
  const auto bars = UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic);  // above the heads, at home in the scene
  for (const auto& hit : engine::EventSystem::HitList(finger)) {
    // The shield is looked through, else it would itself pass for the window that has come to
    // light.
    if (hit != shield_ && !(bars && hit->IsBelow(bars->Node()))) return hit;
  }
  return {};
}

// Stops at the child of a layer, or sooner at a part that takes turns, so two such parts of one
// window count as different windows.
Ref<SceneNode> LateTaps::WindowOf(Ref<SceneNode> part) {
  while (part && part->Parent() && !IsLayer(*part->Parent()) && !part->Get<TakesTurns>()) part = part->Parent();
  return part;
}

bool LateTaps::IsWayOut(const Ref<SceneNode>& part) { return part && Looks::Is(*part, "Close"); }

bool LateTaps::IsLayer(const SceneNode& node) {
  const auto root = UIManager::rootCanvas();
  return root && node.Parent() == &root->Node();
}

// The shield is made at first need and then only moved and switched. It hangs in the `Quit` layer;
// without that layer nothing is shielded.
void LateTaps::Shield(bool on) {
  constexpr float kFinger = 90;
  const auto layer = UIManager::GetCanvasLayer(CanvasLayerOption::Quit);
  if (!on || !layer) return shield_ ? shield_->SetActive(false) : void();
  if (!shield_) {
    shield_ = SceneNode::Make("LateTaps", &layer->Node());
    // Fully transparent, but as an image it can still be hit.
    shield_->Add<Image>()->SetColor({1, 1, 1, 0});
    shield_->Rect()->SetSizeDelta({kFinger, kFinger});
  }
  if (const auto at = layer->Node().Rect()->ToLocal(place_, UIManager::uiCamera().Get())) {
    shield_->Rect()->SetAnchored(*at);
  }
  // Windows may have been added to the layer since, so it goes to the end again to lie above them.
  shield_->ToLast();
  shield_->SetActive(true);
}

}  // namespace G
