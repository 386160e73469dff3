/*
 * Character subtype whose jump-trail switch ignores its flag.
 */
#pragma once

#include "pending/Character.h"

namespace G {

class Hero : public Character {
 public:
  void showOrHideJumpTrailEffect(bool bol) {}
};

}  // namespace G
