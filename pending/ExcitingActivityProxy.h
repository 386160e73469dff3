/*
 * Holds activity and gift-choice tables in one shared instance and sends the player's gift choice
 * to the server. The send is static and reads none of these tables, so the caller supplies
 * matching values itself.
 */
#pragma once

#include <map>

#include "framework/GameFacade.h"
#include "net/messages/Events.h"
#include "util/IdNumberVo.h"

namespace G {

struct ExcitingActivityVo {
  std::string StartTime() const { return {}; }
  std::string EndTime() const { return {}; }
};

struct ExcitingSelectGiftBaseVo {
  int id = 0;
  int rechargeId = 0;
  std::vector<IdNumberVo> reward1, reward2, reward3, reward4;
};

// Rewards are plain strings here, unlike the IdNumberVo lists in the base record, so the two
// cannot be copied across directly.
struct ExcitingSelectGiftSingleVo {
  int buyLimitTime = 0;
  std::string reward1, reward2, reward3, reward4;
};

class ExcitingActivityProxy {
 public:
  static ExcitingActivityProxy& Instance() {
    static ExcitingActivityProxy instance;
    return instance;
  }
  std::map<int, Ptr<ExcitingActivityVo>> dicActivity;
  std::vector<Ptr<ExcitingSelectGiftBaseVo>> selectGiftBaseList;
  std::map<int, ExcitingSelectGiftSingleVo> selectGiftSingleList;
  static void ReqC2SActivitySelectGift(int type, int rewardPos, const std::string& reward) {
    using Choice = msg::C2SActivitySelectGift;
    // The id comes from the message type itself, so id and body cannot drift apart.
    GameFacade::Send(Choice::MessageType, Choice{.type = type, .rewardPos = rewardPos, .reward = reward});
  }
};

}  // namespace G
