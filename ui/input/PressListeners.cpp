/*
 * Listeners that turn presses into callbacks, sounds or a change of scale. Each one claims Down
 * along with Up, and those that measure a hold note the time at Down and compare it in Frame. They
 * use real time for this, unlike PressEventTrigger, which goes by Clock::Time.
 */
#include "ui/input/PressListeners.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "ui/helpers/SoundUtil.h"
#include "util/DebugUtil.h"

namespace G {

static void PlayIfAny(const std::string& sound) {
  if (!sound.empty()) SoundUtil::playUISound(sound);
}

bool PointerDownUpListener::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind != PointerKind::Down && kind != PointerKind::Up) return false;
  const bool down = kind == PointerKind::Down;
  // The sound belongs to the handler: without one for this direction, nothing is heard.
  if (const auto act = down ? onDown : onUp) {
    PlayIfAny(down ? soundDown : soundUp);
    act(RefTo(&Node()), data);
  }
  return true;
}

bool PointUpListener::PointerEvent(PointerKind kind, PointerData&) {
  // Only who takes the press gets the release.
  if (kind == PointerKind::Up && onUp) onUp(RefTo(&Node()));
  return kind == PointerKind::Up || kind == PointerKind::Down;
}

void PointerLongDownListener::SetCurTime() {
  pressed_ = Clock::RealTime();
  told_ = false;
}

void PointerLongDownListener::Frame() {
  if (!pressed_ || told_ || Clock::RealTime() - *pressed_ <= downTime) return;
  // Set before the call, so that a callback may use SetCurTime to start a new measurement without
  // having it undone here.
  told_ = true;
  if (CallBack) CallBack(RefTo(&Node()), true);
}

bool PointerLongDownListener::PointerEvent(PointerKind kind, PointerData&) {
  const Ref<SceneNode> go(&Node());
  switch (kind) {
    case PointerKind::Down:
      if (!CallBack) return true;
      SetCurTime();
      PlayIfAny(soundDown);
      return true;
    case PointerKind::Up:
      // Ends the measuring but leaves told_ alone, because Click still has to know whether the
      // long press was reported.
      pressed_.reset();
      if (CallBack1) CallBack1(go);
      return true;
    case PointerKind::Click:
      PlayIfAny(soundUp);
      // With a downTime of 0.5, a tap of 0.2 seconds gives false here. After 0.8 seconds Frame has
      // already given true, and the click adds only its sound.
      if (!std::exchange(told_, true) && CallBack) CallBack(go, false);
      return true;
    default:
      return false;
  }
}

void RepeatPressEventTrigger::Fields(Binder& b) {
  b.Field(interval, "interval");
  b.Field(needPointDown, "needPointDown");
}

void RepeatPressEventTrigger::Frame() {
  if (!pressed_ || Clock::RealTime() - last_ <= interval) return;
  // Counts on from now, so a slow frame leads to one call and not to several that catch up. With
  // an interval of 0.5, a press at 10.0 repeats in the first frame after 10.5.
  last_ = Clock::RealTime();
  if (m_OnLongpress) m_OnLongpress();
}

bool RepeatPressEventTrigger::PointerEvent(PointerKind kind, PointerData&) {
  if (kind == PointerKind::Down) {
    pressed_ = true;
    last_ = Clock::RealTime();
    if (needPointDown && m_OnLongpress) m_OnLongpress();
  } else if (kind == PointerKind::Up || kind == PointerKind::Exit) {
    pressed_ = false;
  }
  return kind == PointerKind::Down || kind == PointerKind::Up;
}

void ScaleButton::Fields(Binder& b) {
  b.Field(scale, "scale");
  b.Field(time, "time");
}

bool ScaleButton::PointerEvent(PointerKind kind, PointerData&) {
  if (kind != PointerKind::Down && kind != PointerKind::Up) return false;
  const bool down = kind == PointerKind::Down;
  DebugUtil::log(down ? "OnPointer Down" : "OnPointer Up", DebugUtil::INFO);
  const float to = down ? scale : 1;
  Tween::Scale(RefTo(&Node()), {to, to, to}, time);
  return true;
}

}  // namespace G
