#pragma once

#include "framework/GameProxy.h"

namespace msg {
struct MsgParam;
struct S2CMsg;
}  // namespace msg

namespace G {

// Notices that the server sends as a format and its arguments, for the scrolling bar or the guild's channel.
class ChannelMsgProxy : public GameProxy {
 public:
  void Init() override;

 private:
  void ResponseS2CMsg(const msg::S2CMsg& s2CMsg);
  static std::string buildStr(const msg::MsgParam& msgParam);
  static std::string ItemsText(const Str& pairs);
};

}  // namespace G
