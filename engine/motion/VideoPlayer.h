#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace engine {

class AudioSource;
class Json;
class Texture;

class VideoClip : public Asset {
 public:
  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();

  float length = 1;  // seconds
};

enum class VideoEvent { FirstFrame, Finished, Error };
constexpr auto EnumTable(VideoEvent) {
  using enum VideoEvent;
  return std::to_array<EnumEntry<VideoEvent>>({{FirstFrame, "FirstFrame"}, {Finished, "Finished"}, {Error, "Error"}});
}

// Plays a film: its picture stays black, but it lasts as long as it would.
class VideoPlayer : public Component {
 public:
  Event<VideoEvent> happened;
  bool loop = false, mute = false, playOnStart = true;
  Ref<AudioSource> sound;

  // A file of the packed folder, not started yet. False and an error event when it can't be read.
  bool Open(const std::string& file);
  void SetClip(const Ref<VideoClip>& clip);
  void Play();
  void Pause() { playing_ = false; }
  void Stop();
  void Seek(float seconds);
  bool IsPlaying() const { return playing_; }
  const Ref<Texture>& Picture() const { return picture_; }  // none before the first frame

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override { playing_ = false; }
  void Animate() override;

 private:
  Ref<VideoClip> clip_;
  Ref<Texture> picture_;
  bool playing_ = false;
  double seconds_ = 0;
};

}  // namespace engine
