#pragma once

#include <functional>
#include <string>

#include "net/transport/GamePacket.h"

struct Role;

// While the setting "late" holds requests back, remembers which of them have changed what a role has, or what is left
// to it of a day.
class Ledger {
 public:
  static void Note(const Role& role, const G::GamePacket& request, const std::string& name,
                   const std::function<void()>& deal);
  // The requests that have done so twice since the last call, word for word alike, with what the second one has
  // changed: a line, "ok" for none.
  static std::string TakeTwice();
};
