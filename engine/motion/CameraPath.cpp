/*
 * Moves a node along a route through its children's places and raises events on the way. Play
 * takes the places once, so children moved later don't bend the route.
 */
#include "engine/motion/CameraPath.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"

namespace engine {

void CameraPath::Fields(Binder& b) {
  b.Field(reached, "reached");
  b.Field(marks, "marks");
  b.Field(length, "length");
  b.Field(flown, "flown");
}

void CameraPath::Play() {
  std::vector<Vector3> places;
  for (const auto& child : Node().Children()) places.push_back(child->Transform().Position());
  route_ = Route(places, true);
  playing_ = IsLive();
  seconds_ = 0;
}

void CameraPath::Animate() {
  if (!playing_) return;
  // A frame covers from up to, but not including, to, so a mark on the border is raised once.
  const double from = seconds_, to = seconds_ += Clock::DeltaTime();
  if (!flown && Camera::Main()) flown = &Camera::Main()->Node();
  if (flown && route_.Length() > 0) {
    const float share = length > 0 ? static_cast<float>(std::min(to / length, 1.0)) : 1;
    const Vector3 at = route_.At(share * route_.Length()), ahead = route_.At((share + 0.01f) * route_.Length()) - at;
    flown->Transform().SetPosition(at);
    if (ahead != Vector3::Zero) flown->Transform().SetRotation(LookRotation(ahead));
  }
  for (std::size_t i = 0; i < marks.size() && playing_; ++i) {
    // A copy, and an index above: a listener may change marks or stop the flight.
    const Mark mark = marks[i];
    if (mark.time >= from && mark.time < to) reached.Raise(mark.text);
  }
  if (!playing_ || to < length) return;
  // Cleared first, so that a listener of the end can call Play again.
  playing_ = false;
  reached.Raise("finished");
}

}  // namespace engine
