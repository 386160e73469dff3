#pragma once

#include "standin/server/GameServer.h"

// A value that begins anew each day: `Today<int> draws;`, then `++*draws`.
template <class T>
class Today {
 public:
  T& operator*() {
    if (std::exchange(day_, GameDay()) != GameDay()) value_ = {};
    return value_;
  }
  T* operator->() { return &**this; }
  T operator*() const { return day_ == GameDay() ? value_ : T(); }

  void Fields(auto& f) { f("day", day_, "value", value_); }

 private:
  int day_ = 0;
  T value_{};
};
