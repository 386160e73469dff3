#pragma once

#include <vector>

#include "engine/motion/ClipEvent.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays tracks of clips side by side. A clip that starts calls its operation on the components of this node.
class Timeline : public Component {
 public:
  struct Track {
    std::string name;
    bool audio = false, muted = false;  // the clips of a muted one don't start
    std::vector<ClipEvent> clips;

    void Fields(JsonFields& f) {
      f("name", name);
      f("audio", audio);
      f("muted", muted);
      f("clips", clips);
    }
  };

  std::vector<Track> tracks;
  float length = 1;  // seconds of game time
  bool playOnStart = true;

  void Play();  // from the start, unless it plays already
  void Stop() { playing_ = false; }
  bool IsPlaying() const { return playing_; }

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override { playing_ = false; }
  void Animate() override;

 private:
  bool playing_ = false;
  double seconds_ = 0;
};

}  // namespace engine
