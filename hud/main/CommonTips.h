#pragma once

#include "util/IdNumberVo.h"

namespace G {

// The kind of a gain tip. "SHOW_COMMON_TIPS_VIEW" bears its number as the type, and as the body:
enum class CommonTipsType {
  OPenMeridian,    // the meridian's id
  NewMount,        // the id of the mount's dress
  NewTitle,        // a `TitleVo`
  XiuweiUp,        // the level of cultivation
  Reward,          // a `GetRewardTips`
  Normalize = 99,  // the kind that is to be the next, while all others wait; `Normalize` itself takes that back
};

// Rewards that were drawn, with the offer to draw again.
struct GetRewardTips {
  Str txtButtonStr;  // filled with `num`
  int num = 0;
  int itemId = 0, itemNum = 0;  // the price
  List<Ptr<IdNumberVo>> rewardList;
  std::function<void()> callAgain, callOK;
};

}  // namespace G
