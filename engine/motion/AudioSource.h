#pragma once

#include "engine/assets/AudioClip.h"
#include "engine/scene/Component.h"
#include "engine/sound/Speaker.h"

namespace engine {

// Plays a sound, which lasts as long as its clip, whatever the time scale and the speaker.
class AudioSource : public Component {
 public:
  Ref<AudioClip> clip;
  bool loop = false, mute = false, playOnStart = true;
  bool once = false;  // by itself only the first time: a window that was covered comes back without its sound
  float volume = 1, pitch = 1;
  // From the listener. Up to the first it is heard in full: the camera keeps no more from whom it follows. Where both
  // are the same, and on a canvas, it is heard from everywhere.
  float minDistance = 20, maxDistance = 500;
  bool linearRolloff = false;

  // How loud those are that play by themselves when their node is shown: whoever else plays one sets its volume.
  static inline float (*ownLevel)() = [] { return 1.0f; };
  bool PlaysByItself() const { return byItself_; }

  void Play();  // from the start, or from where it was paused
  void Pause();
  void Stop();
  bool IsPlaying() const { return playing_; }
  double Played() const { return Speaker::Played(voice_); }  // seconds that were heard, of a streamed sound

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override { Stop(); }
  void Animate() override;

 private:
  Speaker::Level Heard() const;

  bool playing_ = false, byItself_ = false;
  bool begun_ = false;  // the speaker was asked
  Speaker::Voice voice_ = 0;
  double seconds_ = 0;
};

}  // namespace engine
