#pragma once

#include "util/Names.h"

namespace G {

struct PassiveSkillPo;

// A passive skill as the item tip shows it.
struct PassiveSkillVo {
  Row<PassiveSkillPo> po;
  int skillLv = 0;
  std::string functionName;
};

}  // namespace G
