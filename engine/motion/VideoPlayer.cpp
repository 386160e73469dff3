/*
 * Plays a film by taking at most one picture per Animate from a Film into a reused texture, while
 * a looping AudioSource sounds beside it. The position, seconds_, grows by the real frame delta
 * and jumps to the sound's own time whenever that has advanced. Play only sets a flag: the next
 * Animate opens the film, and the sound starts with the first picture. Rewind drops film and
 * position but leaves playing_ alone, so both Stop and a looping End can build on it.
 */
#include "engine/motion/VideoPlayer.h"

#include "engine/Engine.h"
#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "engine/core/Output.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/Film.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"
#include "engine/sound/Synth.h"

namespace engine {

Ref<VideoClip> VideoClip::Of(const std::string& file) {
  const Ref<VideoClip> clip = new VideoClip;
  clip->path_ = Files::Inside(Engine::Current().options().packed, file);
  return clip;
}
Ref<Object> VideoClip::Read(const Json& record) { return Of(record.At("file").Text()); }

void VideoPlayer::Fields(Binder& b) {
  b.Field(clip_, "clip");
  b.Field(loop, "loop");
  b.Field(mute, "mute");
  b.Field(playOnStart, "playOnStart");
  b.Field(sound, "sound");
}

// What a window covers begins anew when it comes back.
void VideoPlayer::Enabled() {
  if (playOnStart || std::exchange(comesBack_, false)) Play();
}
void VideoPlayer::Disabled() {
  // Must be read before Stop, which clears playing_.
  comesBack_ = playing_;
  Stop();
}

void VideoPlayer::SetClip(const Ref<VideoClip>& clip) {
  Stop();
  clip_ = clip;
}

void VideoPlayer::Play() {
  if (playing_) return;
  // Without a clip, or while the component isn't live, the request is dropped, not remembered.
  playing_ = clip_ && IsLive();
  if (playing_ && begun_ && sound) sound->Play();
}

void VideoPlayer::Pause() {
  playing_ = false;
  if (sound) sound->Pause();
}

void VideoPlayer::Rewind() {
  film_ = nullptr;
  begun_ = false;
  seconds_ = heard_ = 0;
  if (sound) sound->Stop();
}

void VideoPlayer::Stop() {
  playing_ = false;
  picture_ = {};
  Rewind();
}

void VideoPlayer::Animate() {
  if (!playing_) return;
  if (!film_) film_ = std::make_shared<Film>(clip_->Path());
  // A FirstFrame handler may stop or rewind and so clear film_. This reference keeps the film
  // alive until the method ends, and the comparison below then skips End.
  const auto film = film_;
  if (begun_) PassTime();
  if (auto frame = film->Take(seconds_)) {
    if (!begun_) BeginSound();
    const bool first = !picture_;
    if (first) picture_ = Texture::Make(1, 1);
    film->GiveBack(picture_->SetPixels(frame->width, frame->height, std::move(frame->pixels)));
    if (first) happened.Raise(VideoEvent::FirstFrame);
  }
  if (playing_ && film == film_ && film->IsOver(seconds_)) End();
}

void VideoPlayer::BeginSound() {
  begun_ = true;
  if (!sound) {
    sound = Node().Add<AudioSource>();
    sound->maxDistance = sound->minDistance;
  }
  sound->clip = AudioClip::Make(clip_->Path(), [path = clip_->Path()] { return Film::Sound(path); });
  sound->loop = true;  // it is ended with the film
  sound->playOnStart = false;
  sound->mute = mute;
  sound->volume = ownLevel();
  sound->Play();
}

// The sound's own time moves in steps, and not at all once nothing is heard.
void VideoPlayer::PassTime() {
  seconds_ += Clock::RealDelta();
  if (!sound) return;
  sound->mute = mute;
  sound->volume = ownLevel();
  const double heard = sound->Played();
  // With seconds_ at 1.05 and heard_ at 1.00, a sound at 1.02 sets both to 1.02. If it still says
  // 1.02 a frame later, the delta added above stands.
  if (heard > heard_) seconds_ = heard_ = heard;
}

void VideoPlayer::End() {
  const std::string broken = film_->Broken();
  Rewind();
  // Settled before the event is raised, so a handler that calls Play or Stop has the last word. A
  // broken film doesn't loop.
  playing_ = loop && broken.empty();
  if (broken.empty()) return happened.Raise(VideoEvent::Finished);
  Output::Write(OutputKind::Warning, broken, clip_->Path());
  happened.Raise(VideoEvent::Error);
}

}  // namespace engine
