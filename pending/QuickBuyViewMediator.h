#pragma once

#include "util/Cell.h"

namespace G {

class QuickBuyViewMediator {
 public:
  static void getWaysIdByStr(int /*buyItemId*/, int /*buyNum*/, Cell /*getWaysIdStr*/) {}
};

}  // namespace G
