/*
 * Moves a node by the distance it has walked, first straight to the first child's place, then
 * along the route. Follow copies the places, so children that move later don't bend the route.
 */
#include "engine/motion/RouteWalker.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"

namespace engine {

void RouteWalker::Fields(Binder& b) { b.Field(speed, "speed"); }

bool RouteWalker::Follow(std::string_view route, bool loop) {
  const auto node = World::Find(route);
  walking_ = node && node->ChildCount() > 0;
  if (!walking_) return false;
  std::vector<Vector3> places;
  for (const auto& child : node->Children()) places.push_back(child->Transform().Position());
  approach_ = Route({Node().Transform().Position(), places.front()});
  route_ = Route(places, false, loop);
  loop_ = loop;
  walked_ = 0;
  return true;
}

void RouteWalker::Frame() {
  if (!walking_) return;
  walked_ += speed * Clock::DeltaTime();
  float along = walked_ - approach_.Length();
  if (loop_ && along > route_.Length() && route_.Length() > 0) {
    along = std::fmod(along, route_.Length());
    // Keeps the approach in the sum, so that a new lap doesn't walk it again: with approach 3 and
    // route 10, 14 becomes 4.
    walked_ = approach_.Length() + along;
  }
  Transform& place = Node().Transform();
  const Vector3 at = along < 0 ? approach_.At(walked_) : route_.At(along), way = at - place.Position();
  place.SetPosition(at);
  if (way.x != 0 || way.z != 0) place.SetRotation(LookRotation({way.x, 0, way.z}));
  if (!loop_ && along >= route_.Length()) walking_ = false;
}

}  // namespace engine
