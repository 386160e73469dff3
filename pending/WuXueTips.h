#pragma once

#include "util/Names.h"

namespace G {

struct NewItemPo;
struct WuXueVo;

class WuXueTips {
 public:
  static void Show(const Ptr<WuXueVo>& /*vo*/) {}
  static void Show(const Row<NewItemPo>& /*po*/, int /*wuXueStudyLv*/, int /*wuXueUnderstandLv*/) {}
};

}  // namespace G
