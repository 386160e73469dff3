#pragma once

#include "standin/server/GameServer.h"

inline int GameWeek() {  // from Monday on
  constexpr int kFirstMonday = 4;
  return (GameDay() - kFirstMonday) / 7;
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
