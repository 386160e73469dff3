/*
 * One shared instance holds rank data in public fields. The rank pointer starts empty, so readers
 * must test it.
 */
#pragma once

#include "util/Names.h"

namespace msg {
// Declared only, which is enough for the Ptr below; code that reads its fields must include the
// full definition.
struct EverydayPayRanks;
}

namespace G {

class RotateActivityProxy {
 public:
  static RotateActivityProxy& Instance() {
    static RotateActivityProxy instance;
    return instance;
  }
  Ptr<msg::EverydayPayRanks> rank;
  int rotateTodayRank = 0;
  int rotateTodayPay = 0;
};

}  // namespace G
