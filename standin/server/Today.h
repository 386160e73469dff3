#pragma once

#include "standin/server/GameServer.h"

constexpr int kFirstMonday = 4;

inline int GameWeek() { return (GameDay() - kFirstMonday) / 7; }  // from Monday on
inline int SecondsToNextWeek() {
  constexpr int kDaySeconds = 86'400;
  return SecondsToNextDay() + (6 - (GameDay() - kFirstMonday) % 7) * kDaySeconds;
}

// A value that begins anew each day or week: `Today<int> draws;`, then `++*draws`.
template <class T, int (*kNow)()>
class Lately {
 public:
  T& operator*() {
    if (std::exchange(day_, kNow()) != kNow()) value_ = {};
    return value_;
  }
  T* operator->() { return &**this; }
  T operator*() const { return day_ == kNow() ? value_ : T(); }

  void Fields(auto& f) { f("day", day_, "value", value_); }

 private:
  int day_ = 0;
  T value_{};
};

template <class T>
using Today = Lately<T, GameDay>;
template <class T>
using ThisWeek = Lately<T, GameWeek>;
