#include "engine/motion/VideoPlayer.h"

#include "engine/Engine.h"
#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "engine/motion/AudioSource.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"

namespace engine {

Ref<Object> VideoClip::Read(const Json& record) {
  const Ref<VideoClip> clip = new VideoClip;
  record.At("length").Read(clip->length);
  return clip;
}
Ref<Object> VideoClip::Invent() { return new VideoClip; }

void VideoPlayer::Fields(Binder& b) {
  b.Field(clip_, "clip");
  b.Field(loop, "loop");
  b.Field(mute, "mute");
  b.Field(playOnStart, "playOnStart");
  b.Field(sound, "sound");
}

void VideoPlayer::Enabled() {
  if (playOnStart && clip_) Play();
}

bool VideoPlayer::Open(const std::string& file) {
  SetClip({});
  const auto bytes = Files::Read(Files::Inside(Engine::Current().options().packed, file));
  if (!bytes) {
    happened.Raise(VideoEvent::Error);
    return false;
  }
  // A record tells the length; a real film can't be decoded here and passes quickly.
  const bool record = bytes->starts_with('{');
  SetClip(Ref<VideoClip>(
      static_cast<VideoClip*>((record ? VideoClip::Read(Json::Parse(*bytes, file)) : VideoClip::Invent()).Get())));
  return true;
}

void VideoPlayer::SetClip(const Ref<VideoClip>& clip) {
  Stop();
  clip_ = clip;
}
void VideoPlayer::Play() { playing_ = clip_ && IsLive(); }
void VideoPlayer::Stop() {
  playing_ = false;
  seconds_ = 0;
  picture_ = {};
}
void VideoPlayer::Seek(float seconds) { seconds_ = std::max(seconds, 0.0f); }

void VideoPlayer::Animate() {
  if (!playing_) return;
  if (!picture_) {
    picture_ = Texture::Make(16, 9, Color::Black);
    happened.Raise(VideoEvent::FirstFrame);
  }
  seconds_ += Clock::RealDelta();
  if (!playing_ || !clip_ || seconds_ < clip_->length) return;
  seconds_ = 0;
  playing_ = loop;
  happened.Raise(VideoEvent::Finished);
}

}  // namespace engine
