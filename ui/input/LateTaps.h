#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A part of a window that others take turns with in one place: to who taps in haste it is a window of its own.
struct TakesTurns : Component {};

// A window that is tapped through line by line, or a button for one item after the other: the last tap often comes
// after it has gone. What also takes turns shields whatever it has opened until the player pauses.
struct TappedThrough : Component {};

// Who taps in haste means the window that was there. When another one has come to light under the finger, a shield
// takes the touches at that place for a moment. Taps within one window all count, but for those that `Haste` refuses.
class LateTaps : public Component {
 protected:
  void Frame() override;

 private:
  static constexpr float kMoment = 0.5f;

  void Note(Vector2 place, float now);
  static float UntilTheNext(float pause);
  Ref<SceneNode> HitAt(Vector2 place) const;  // none where the scene shows
  static Ref<SceneNode> WindowOf(Ref<SceneNode> part);
  static bool IsWayOut(const Ref<SceneNode>& part);
  static bool IsLayer(const SceneNode& node);
  void Shield(bool on);

  Vector2 place_;                     // of the last tap
  float moment_ = kMoment;            // for which its place is shielded once the window has changed
  float tapped_ = -10, changed_ = 0;  // when it was, and when the window there changed
  float read_ = -10;                  // when a talk was last there
  bool closes_ = false;               // it was on a cross
  bool needsPause_ = false;           // before what is there now takes a tap
  Ref<SceneNode> meant_, front_;      // its window, and the one that is there now
  Ref<SceneNode> shield_;
};

}  // namespace G
