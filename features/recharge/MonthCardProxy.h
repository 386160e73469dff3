#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Only holds its name among the data models: `DaoZhuProxy` has taken over the cards.
class MonthCardProxy : public PlainProxy {
 public:
  MonthCardProxy() : PlainProxy("MonthCardProxy") {}
};

}  // namespace G
