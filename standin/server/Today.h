#pragma once

#include <optional>

#include "standin/server/People.h"

constexpr int kFirstMonday = 4;

inline int GameWeek() { return (GameDay() - kFirstMonday) / 7; }  // from Monday on
inline int SecondsToNextWeek() {
  constexpr int kDaySeconds = 86'400;
  return SecondsToNextDay() + (6 - (GameDay() - kFirstMonday) % 7) * kDaySeconds;
}

// A value that begins anew each day or week: `Today<int> draws;`, then `++*draws`. See also `ThisOpening`.
template <class T, int (*kNow)()>
class Lately {
 public:
  T& operator*() {
    if (std::exchange(day_, kNow()) != kNow()) value_ = {};
    return value_;
  }
  T* operator->() { return &**this; }
  T operator*() const { return day_ == kNow() ? value_ : T(); }

  // What it has come to, once its time is over. It begins anew.
  std::optional<T> TakeLast() {
    const int day = std::exchange(day_, kNow());
    return day == 0 || day == day_ ? std::nullopt : std::optional(std::exchange(value_, {}));
  }

  void Fields(auto& f) { f("day", day_, "value", value_); }

 private:
  int day_ = 0;
  T value_{};
};

template <class T>
using Today = Lately<T, GameDay>;
template <class T>
using ThisDate = Lately<T, CalendarDay>;
template <class T>
using ThisWeek = Lately<T, GameWeek>;

// Before such a value begins anew, `settle` gets what it has come to, for each player's role, whether it plays or not:
// prizes that are left are posted.
template <class Record, class T, int (*kNow)()>
void OnTurn(GameServer& server, Lately<T, kNow> Record::*value, void (*settle)(Role& role, const T& last)) {
  server.OnTurn(kNow, [=] {
    for (const auto& role : People()) {
      if (role->common) continue;
      if (const auto last = (role->Of<Record>().*value).TakeLast()) settle(*role, *last);
    }
  });
}
