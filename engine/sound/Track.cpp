/*
 * Turns sound into 16-bit stereo frames, either at once from given samples or piece by piece from
 * a tone that the first Write makes. The writer fills samples_ and only then raises written_, so a
 * player that reads written_ first finds those frames finished. A streamed track uses samples_ as
 * a ring and goes on only as released_ moves. Finish ends both kinds by setting end_ and dropping
 * the tone and its maker.
 */
#include "engine/sound/Track.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/core/Output.h"

namespace engine {

// 1 becomes 16384 and 1.5 becomes 24576; 2.5 would be 40960, which 16 bits cannot hold, so it is
// held at 32767 before the cast.
static std::int16_t ToSample(float value) {
  constexpr float kMost = 32767;
  return static_cast<std::int16_t>(std::lrint(std::clamp(value * Track::kUnit, -kMost, kMost)));
}

std::shared_ptr<Track> Track::Of(std::span<const float> samples, int rate, int channels) {
  const auto each = static_cast<std::size_t>(channels);
  const std::size_t frames = samples.size() / each;
  const std::shared_ptr<Track> track(new Track(static_cast<std::int64_t>(frames)));
  for (std::size_t i = 0; i < frames; ++i) {
    track->samples_[2 * i] = ToSample(samples[i * each]);
    track->samples_[2 * i + 1] = ToSample(samples[i * each + (each > 1 ? 1 : 0)]);
  }
  track->rate_ = rate;
  track->Finish(track->Room());
  return track;
}

std::shared_ptr<Track> Track::Whole(Make tone, float seconds, bool loops) {
  const auto frames = std::max<std::int64_t>(std::lrint(seconds * kSoundRate), 1);
  const std::shared_ptr<Track> track(new Track(frames));
  track->make_ = std::move(tone);
  track->skipped_ = loops ? frames : 0;
  return track;
}

std::shared_ptr<Track> Track::Streamed(Make tone) {
  constexpr std::int64_t kAhead = 65536;  // a second and a half
  const std::shared_ptr<Track> track(new Track(kAhead));
  track->make_ = std::move(tone);
  track->streamed_ = true;
  return track;
}

void Track::Finish(std::int64_t end) {
  // end_ goes first: a player that sees kNever in written_ then also sees where the sound ends.
  end_.store(end, std::memory_order_release);
  written_.store(kNever, std::memory_order_release);
  make_ = nullptr;
  tone_ = nullptr;
}

bool Track::Write() {
  constexpr std::int64_t kPiece = 1024;
  std::array<float, 2 * kPiece> piece;
  if (!make_) return false;
  if (!tone_) {
    Guard("sound", [&] { tone_ = make_(); });
    if (!tone_) {
      Finish(0);
      return false;
    }
  }
  const std::int64_t written = written_.load(std::memory_order_relaxed);
  const std::int64_t room =
      skipped_ > 0 ? skipped_ : Room() - written + (streamed_ ? released_.load(std::memory_order_acquire) : 0);
  // Waiting for a whole piece means that a short read further down can only be the tone's end.
  if (streamed_ && room < kPiece) return false;
  const auto asked = static_cast<std::size_t>(std::min(room, kPiece));
  std::size_t got = 0;
  Guard("sound", [&] { got = tone_->Read(std::span(piece).first(2 * asked)); });
  if (skipped_ > 0) {
    skipped_ -= static_cast<std::int64_t>(got);
    if (got < asked) {  // it ends after all: from its beginning, then
      skipped_ = 0;
      tone_ = nullptr;
    }
    return true;
  }
  auto at = static_cast<std::size_t>(written % Room());
  for (std::size_t i = 0; i < got; ++i) {
    samples_[2 * at] = ToSample(piece[2 * i]);
    samples_[2 * at + 1] = ToSample(piece[2 * i + 1]);
    if (++at == static_cast<std::size_t>(Room())) at = 0;
  }
  const std::int64_t now = written + static_cast<std::int64_t>(got);
  written_.store(now, std::memory_order_release);
  // A whole track that ends early still counts its full room, as the rest is silence from the
  // start.
  if (got < asked || (!streamed_ && now == Room())) Finish(streamed_ ? now : Room());
  return make_ != nullptr;
}

}  // namespace engine
