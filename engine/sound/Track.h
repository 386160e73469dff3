#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <span>
#include <vector>

#include "engine/sound/Synth.h"

namespace engine {

// The samples of a sound, in 16 bit and two channels. One thread writes them ahead of the other, which plays them:
// either all, to be played again and again, or a stretch that moves on with the playing.
class Track {
 public:
  using Make = std::function<std::unique_ptr<Tone>()>;
  static constexpr float kUnit = 16384;  // of a sample: there is room above 1, as music is played softer than written

  static std::shared_ptr<Track> Of(std::span<const float> samples, int rate, int channels);
  // A tone that loops is kept from its second round on, in which the end of the first still rings.
  static std::shared_ptr<Track> Whole(Make tone, float seconds, bool loops);
  static std::shared_ptr<Track> Streamed(Make tone);

  // Writes the next piece. False when there is nothing to do, or nothing for now.
  bool Write();
  bool IsWritten() const { return !make_; }

  int Rate() const { return rate_; }
  bool IsStreamed() const { return streamed_; }
  std::size_t Bytes() const { return samples_.size() * sizeof(std::int16_t); }
  std::int64_t Room() const { return static_cast<std::int64_t>(samples_.size() / 2); }  // in frames

  // For who plays it.
  std::int64_t Written() const { return written_.load(std::memory_order_acquire); }
  std::int64_t End() const { return end_.load(std::memory_order_acquire); }  // the frame after the last
  const std::int16_t* Frame(std::int64_t at) const { return samples_.data() + 2 * at; }
  std::int64_t Released() const { return released_.load(std::memory_order_acquire); }
  void Release(std::int64_t frame) { released_.store(frame, std::memory_order_release); }  // all before it

 private:
  static constexpr std::int64_t kNever = std::numeric_limits<std::int64_t>::max();

  explicit Track(std::int64_t frames) : samples_(static_cast<std::size_t>(2 * frames)) {}
  void Finish(std::int64_t end);

  std::vector<std::int16_t> samples_;
  int rate_ = kSoundRate;
  bool streamed_ = false;
  std::int64_t skipped_ = 0;  // frames still to be left out
  Make make_;
  std::unique_ptr<Tone> tone_;
  std::atomic<std::int64_t> written_ = 0, released_ = 0, end_ = kNever;
};

}  // namespace engine
