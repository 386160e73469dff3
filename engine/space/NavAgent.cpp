/*
 * SetDestination stores a path, and each Frame spends speed times the frame's time along its
 * corners, going round several of them if the step is long enough. The path is cleared at its end.
 */
#include "engine/space/NavAgent.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"

namespace engine {

void NavAgent::Fields(Binder& b) {
  b.Field(speed, "speed");
  b.Field(stoppingDistance, "stoppingDistance");
  b.Field(radius, "radius");
  b.Field(height, "height");
  b.Field(angularSpeed, "angularSpeed");
  b.Field(acceleration, "acceleration");
  b.Field(autoBraking, "autoBraking");
  b.Field(avoidance, "avoidance");
}

bool NavAgent::SetDestination(const Vector3& point) {
  // Corner 0 is the start itself, so walking begins towards corner 1.
  next_ = 1;
  return Nav::Path(Node().Transform().Position(), point, path_);
}

void NavAgent::Frame() {
  if (!HasPath()) return;
  Transform& place = Node().Transform();
  Vector3 at = place.Position();
  for (float left = speed * Clock::DeltaTime(); left > 0 && next_ < path_.corners.size();) {
    const Vector3 way = path_.corners[next_] - at;
    const bool last = next_ + 1 == path_.corners.size();
    // On the last stretch, 5 long with a stopping distance of 2, at most 3 are walked. Already
    // nearer than that, the result is negative and the agent stays.
    const float length = Length(way), walked = std::min(left, length - (last ? stoppingDistance : 0));
    if (walked > 0) {
      at += way * (walked / length);
      left -= walked;
      if (way.x != 0 || way.z != 0) place.SetRotation(LookRotation({way.x, 0, way.z}));
    }
    // The step ran out between two corners, so the same corner stays ahead for the next frame.
    if (walked > 0 && walked < length && left <= 0) break;
    ++next_;
  }
  place.SetPosition(at);
  if (next_ >= path_.corners.size()) ClearPath();
}

}  // namespace engine
