#pragma once

#include "framework/GameFacade.h"

namespace msg {
struct S2CPointMsg;
}

namespace G {

class ByteArray;

// Takes the change of one resource point, whose gain the player is shown.
class PointProxy : public GameProxy {
 public:
  void Init() override;

 private:
  void GetPoint(const msg::S2CPointMsg& point);
};

}  // namespace G

namespace Message {

// All resource points at once, without a word to the player.
struct ResourcePointMessage {
  static void AllResourcePoint(G::ByteArray& command);
};

}  // namespace Message
