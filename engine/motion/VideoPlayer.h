#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace engine {

class AudioSource;
class Film;
class Json;
class Texture;

// An MP4 file with H.264 and AAC.
class VideoClip : public Asset {
 public:
  static Ref<VideoClip> Of(const std::string& file);  // of the packed folder
  static Ref<Object> Read(const Json& record);

  const std::string& Path() const { return path_; }

 private:
  std::string path_;
};

enum class VideoEvent { FirstFrame, Finished, Error };
constexpr auto EnumTable(VideoEvent) {
  using enum VideoEvent;
  return std::to_array<EnumEntry<VideoEvent>>({{FirstFrame, "FirstFrame"}, {Finished, "Finished"}, {Error, "Error"}});
}

// Plays a film. Its time is that of its sound while one is heard, else the game's, whatever the time scale.
class VideoPlayer : public Component {
 public:
  Event<VideoEvent> happened;
  bool loop = false, mute = false, playOnStart = true;
  Ref<AudioSource> sound;  // where it is heard: by default a source of its own

  // How loud films are.
  static inline float (*ownLevel)() = [] { return 1.0f; };

  // A file of the packed folder, not started yet.
  void Open(const std::string& file) { SetClip(VideoClip::Of(file)); }
  void SetClip(const Ref<VideoClip>& clip);
  void Play();  // from the start, or from where it was paused
  void Pause();
  void Stop();
  void Rewind();  // to the start, playing on if it plays
  bool IsPlaying() const { return playing_; }
  const Ref<Texture>& Picture() const { return picture_; }  // none before the first frame

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;
  void Animate() override;

 private:
  void BeginSound();
  void PassTime();
  void End();

  Ref<VideoClip> clip_;
  std::shared_ptr<Film> film_;  // none: begins anew
  Ref<Texture> picture_;
  bool playing_ = false, begun_ = false;  // begun_: its first frame is there
  bool comesBack_ = false;                // was playing when its node was hidden
  double seconds_ = 0, heard_ = 0;
};

}  // namespace engine
