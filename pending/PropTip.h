#pragma once

#include "util/Names.h"

namespace G {

struct NewItemPo;

class PropTip {
 public:
  static void Show(Row<NewItemPo> /*item*/) {}
};

}  // namespace G
