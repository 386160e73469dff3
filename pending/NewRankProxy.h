/*
 * Wraps the given rank type in a C2SFindRankList message and passes it to the inherited Send.
 */
#pragma once

#include "framework/GameProxy.h"
#include "net/messages/Pvp.h"

namespace G {

class NewRankProxy : public GameProxy {
 public:
  static void SendFindRankList(int rankType) { Send(msg::C2SFindRankList{.rankType = rankType}); }
};

}  // namespace G
