#pragma once

#include "engine/motion/Route.h"
#include "engine/scene/Component.h"

namespace engine {

// Walks its node along the places of a scene node's children, from the first on, and looks where it goes.
class RouteWalker : public Component {
 public:
  float speed = 2;

  bool Follow(std::string_view route, bool loop);  // false when the scene has none of that name
  void Stop() { walking_ = false; }
  bool IsWalking() const { return walking_; }

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  Route approach_, route_;
  float walked_ = 0;  // counts the approach too
  bool walking_ = false, loop_ = false;
};

}  // namespace engine
