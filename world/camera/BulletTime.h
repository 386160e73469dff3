#pragma once

#include "util/Names.h"

namespace G {

class Timer;

// Slows the game down for a while and pulls the camera in.
class BulletTime : public Component {
 public:
  bool isPlaying = false;

  // Ignored while it plays. The duration is game time.
  void play(float duration, float timeScale, float zoomSpeed);
  void stop();
  void clear() { stop(); }

 protected:
  void Frame() override;

 private:
  static constexpr float kNearest = 5, oldDistance = 10;

  float zoomStep = 0;  // a frame
  Ptr<Timer> timer;
};

}  // namespace G
