#pragma once

#include <random>

// Luck. Whoever draws has dice of their own: so they fall alike in each run of a test, whatever else the server plays.
class Dice {
 public:
  explicit Dice(unsigned seed) : random_(seed) {}

  int operator()(int least, int most) { return std::uniform_int_distribution(least, most)(random_); }
  // One of many.
  auto Of(const auto& many) { return many.at(random_() % many.size()); }
  // The place of one that comes up as often as its weight says.
  std::size_t ByWeight(const std::vector<int>& weights) {
    return std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random_);
  }
  void Shuffle(auto& all) { std::ranges::shuffle(all, random_); }

 private:
  std::mt19937 random_;
};
