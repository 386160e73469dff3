#pragma once

#include "framework/GameProxy.h"

namespace msg {
struct S2CKuafuChatMsg;
}

namespace G {

// The channel that all servers share. Its lines pass no filter.
class KuafuChatProxy : public GameProxy {
 public:
  void Init() override;
  static void ActiveKuafuChat(std::string content);

 private:
  void GetKuafuChatMsg(const msg::S2CKuafuChatMsg& data);
};

}  // namespace G
