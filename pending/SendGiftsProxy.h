#pragma once

#include "framework/ModelProxy.h"

namespace G {

class SendGiftsProxy : public ModelProxy {
 public:
  SendGiftsProxy() : ModelProxy("SendGiftsProxy") {}
  void Reset() override {}
  void ReceiveFriendIsHisfriend(std::int64_t /*roleId*/, int /*result*/) {}
  void ReceiveFriendItemPlus(std::int64_t /*roldId*/, int /*itemid*/, int /*uselimit*/, int /*receiveLimit*/) {}
};

}  // namespace G
