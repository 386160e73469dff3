#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>

namespace engine {

bool Mixer::Send(const Order& order) {
  const std::size_t sent = sent_.load(std::memory_order_relaxed);
  if (sent - taken_.load(std::memory_order_acquire) == kOrders) return false;
  if (order.track) busy_.at(static_cast<std::size_t>(order.voice)).store(true, std::memory_order_relaxed);
  orders_.at(sent % kOrders) = order;
  sent_.store(sent + 1, std::memory_order_release);
  return true;
}

void Mixer::TakeOrders() {
  const std::size_t sent = sent_.load(std::memory_order_acquire);
  std::size_t taken = taken_.load(std::memory_order_relaxed);
  for (; taken != sent; ++taken) {
    const Order& order = orders_.at(taken % kOrders);
    voices_.at(static_cast<std::size_t>(order.voice)).Take(order);
  }
  taken_.store(taken, std::memory_order_release);
}

void Mixer::Voice::Take(const Order& order) {
  constexpr int kFade = 8, kMove = 24;  // blocks: a pause is quick, a change lasts until the next frame's
  constexpr double kSoon = 0.15;        // seconds: what is about to end rings out
  if (order.track) {
    *this = {};
    track = order.track;
    loops = order.loops;
  }
  if (!track) return;
  const auto left = static_cast<double>(track->End() - next);
  if (order.wish == Wish::End && wish == Wish::Play && heard && !loops && left < kSoon * track->Rate()) return;
  ramp = order.wish == Wish::Play && wish == Wish::Play ? kMove : kFade;
  wish = order.wish;
  speed = order.speed * track->Rate() / kSoundRate;
  target = wish == Wish::Play ? Pair{order.left, order.right} : Pair{};
}

// Whether the next block's frames are written.
bool Mixer::Voice::HasAhead() {
  constexpr std::int64_t kStart = 2048;
  const auto needed = heard ? static_cast<std::int64_t>(kBlock * speed) + 2 : kStart;
  if (track->Written() - next >= needed) return true;
  gain = {};  // it comes back softly
  ramp = 1;
  return false;
}

void Mixer::Voice::Advance() {
  std::shift_left(past.begin(), past.end(), 1);
  if (next >= track->End() && loops && !track->IsStreamed()) next = 0;
  if (next >= track->End()) {
    past.back() = {};
  } else {
    const std::int16_t* const frame = track->Frame(track->IsStreamed() ? next % track->Room() : next);
    past.back() = {static_cast<float>(frame[0]) / Track::kUnit, static_cast<float>(frame[1]) / Track::kUnit};
  }
  ++next;
}

// A curve through the four frames around the place.
Mixer::Pair Mixer::Voice::Now() const {
  if (part == 0) return past[1];
  const auto t = static_cast<float>(part);
  Pair now;
  for (std::size_t side = 0; side < now.size(); ++side) {
    const float a = past[0][side], b = past[1][side], c = past[2][side], d = past[3][side];
    now[side] = b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
  }
  return now;
}

bool Mixer::Voice::AddTo(Block& sum) {
  constexpr int kRest = 3;  // frames that are still to be given out of `past`
  const bool silent = gain == Pair{} && target == Pair{};
  if (wish != Wish::Play && (silent || !heard)) return wish == Wish::Hold;
  if (!HasAhead()) return true;
  if (!std::exchange(heard, true)) ramp = 1;
  Pair step{};
  if (ramp > 0) {
    for (std::size_t side = 0; side < step.size(); ++side) {
      step[side] = (target[side] - gain[side]) / static_cast<float>(ramp * kBlock);
    }
  }
  for (std::size_t i = 0; i < sum.size(); i += 2) {
    const Pair now = Now();
    sum[i] += now[0] * gain[0];
    sum[i + 1] += now[1] * gain[1];
    gain[0] += step[0];
    gain[1] += step[1];
    for (part += speed; part >= 1; --part) Advance();
  }
  if (ramp > 0 && --ramp == 0) gain = target;
  if (track->IsStreamed()) track->Release(next);
  return next - kRest < track->End() || (loops && !track->IsStreamed());
}

// The gain goes from border to border in a straight line. At each it is small enough for both blocks, so no sample
// between gets above the ceiling; afterwards it comes back slowly.
void Mixer::Limit(const Block& fresh, std::span<float> out) {
  constexpr float kBack = 0.004f;  // a block: a third of a second from nothing
  float peak = 0;
  for (const float sample : fresh) peak = std::max(peak, std::abs(sample));
  const float freshGain = peak > kCeiling ? kCeiling / peak : 1;
  const float next = std::min({heldGain_, freshGain, gain_ + kBack});
  const float step = (next - gain_) / kBlock;
  for (std::size_t i = 0; i < out.size(); i += 2) {
    out[i] = held_[i] * gain_;
    out[i + 1] = held_[i + 1] * gain_;
    gain_ += step;
  }
  gain_ = next;
  heldGain_ = freshGain;
  held_ = fresh;
}

void Mixer::Mix(std::span<float> out) {
  TakeOrders();
  for (; !out.empty(); out = out.subspan(2 * kBlock)) {
    Block sum{};
    for (std::size_t i = 0; i < voices_.size(); ++i) {
      Voice& voice = voices_[i];
      if (!voice.track || voice.AddTo(sum)) continue;
      voice.track = nullptr;
      busy_[i].store(false, std::memory_order_release);
    }
    Limit(sum, out.first(2 * kBlock));
  }
}

}  // namespace engine
