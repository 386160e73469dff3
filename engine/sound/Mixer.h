#pragma once

#include <array>
#include <atomic>
#include <span>

#include "engine/sound/Track.h"

namespace engine {

// Adds up what plays. The frame sends orders, the device's thread takes them when it mixes: neither waits for the
// other.
class Mixer {
 public:
  static constexpr int kVoices = 48;
  static constexpr int kBlock = 64;         // frames
  static constexpr float kCeiling = 0.89f;  // of the sum: -1 dB

  enum class Wish { Play, Hold, End };
  struct Order {
    int voice = 0;
    Track* track = nullptr;  // begins; else a change of what plays
    bool loops = false;
    float left = 1, right = 1;
    double speed = 1;
    Wish wish = Wish::Play;
  };

  // The frame's side. An order isn't taken while the device is far behind.
  bool Send(const Order& order);
  // Whether the voice is over, so that its track may go.
  bool IsFree(int voice) const { return !busy_.at(static_cast<std::size_t>(voice)).load(std::memory_order_acquire); }

  // The device's side: whole blocks of left and right in turn.
  void Mix(std::span<float> out);

 private:
  using Pair = std::array<float, 2>;
  using Block = std::array<float, 2 * kBlock>;

  struct Voice {
    Track* track = nullptr;
    bool loops = false, heard = false;  // heard: has begun to sound
    Wish wish = Wish::Play;
    double speed = 1, part = 0;  // frames of the track for one given out; the way from past[1] to past[2]
    std::int64_t next = 0;       // frame to be read
    std::array<Pair, 4> past{};
    Pair gain{}, target{};
    int ramp = 0;  // blocks

    void Take(const Order& order);
    bool HasAhead();
    void Advance();
    Pair Now() const;
    bool AddTo(Block& sum);  // false: over
  };

  void TakeOrders();
  void Limit(const Block& fresh, std::span<float> out);

  static constexpr std::size_t kOrders = 512;
  std::array<Order, kOrders> orders_;
  std::atomic<std::size_t> sent_ = 0, taken_ = 0;
  std::array<std::atomic<bool>, kVoices> busy_{};
  std::array<Voice, kVoices> voices_;
  Block held_{};  // one block behind, so that the gain is down before the peak
  float heldGain_ = 1, gain_ = 1;
};

}  // namespace engine
