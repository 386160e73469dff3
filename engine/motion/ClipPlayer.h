#pragma once

#include "engine/core/Json.h"
#include "engine/scene/Component.h"

namespace engine {

// The older way to animate: one or a few clips by name, without states.
class ClipPlayer : public Component {
 public:
  struct Clip {
    std::string name;
    float length = 1;
    bool loop = false;
    void Fields(JsonFields& f) {
      f("name", name);
      f("length", length);
      f("loop", loop);
    }
  };

  float speed = 1;
  std::vector<Clip> clips;
  bool playOnStart = true;

  // No name: the first clip. False when there is none of that name.
  bool Play(std::string_view name = {});
  void Stop() { left_ = 0; }
  // No name: any clip.
  bool IsPlaying(std::string_view name = {}) const { return left_ > 0 && (name.empty() || playing_ == name); }

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Animate() override;

 private:
  std::string playing_;  // the clip last begun
  double left_ = 0;      // seconds of the clip, endless in a loop
};

}  // namespace engine
