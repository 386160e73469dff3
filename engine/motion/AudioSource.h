#pragma once

#include "engine/assets/AudioClip.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays a sound: nothing is heard, but it lasts as long as its clip, whatever the time scale.
class AudioSource : public Component {
 public:
  Ref<AudioClip> clip;
  bool loop = false, mute = false, playOnStart = true;
  // Only stored.
  float volume = 1, pitch = 1, minDistance = 1, maxDistance = 500;
  bool linearRolloff = false;

  void Play();  // from the start, or from where it was paused
  void Pause() { playing_ = false; }
  void Stop();
  bool IsPlaying() const { return playing_; }

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override { Stop(); }
  void Animate() override;

 private:
  bool playing_ = false;
  double seconds_ = 0;
};

}  // namespace engine
