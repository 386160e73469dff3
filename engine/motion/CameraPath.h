#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Json.h"
#include "engine/motion/Route.h"
#include "engine/scene/Component.h"

namespace engine {

// Flies the main camera, or another node, through the places of its children. Tells the marks on the way by their
// texts, and "finished" at the end.
class CameraPath : public Component {
 public:
  struct Mark {
    float time = 0;
    std::string text;

    void Fields(JsonFields& f) {
      f("time", time);
      f("text", text);
    }
  };

  Event<const std::string&> reached;
  std::vector<Mark> marks;
  float length = 1;  // seconds of game time
  Ref<SceneNode> flown;

  void Play();
  void Stop() { playing_ = false; }
  bool IsPlaying() const { return playing_; }

 protected:
  void Fields(Binder& b) override;
  void Disabled() override { playing_ = false; }
  void Animate() override;

 private:
  Route route_;
  bool playing_ = false;
  double seconds_ = 0;
};

}  // namespace engine
