#pragma once

#include "util/Names.h"

namespace G {

struct NewItemPo;

class WuXueTips {
 public:
  static void Show(const Row<NewItemPo>& /*po*/, int /*wuXueStudyLv*/, int /*wuXueUnderstandLv*/) {}
};

}  // namespace G
