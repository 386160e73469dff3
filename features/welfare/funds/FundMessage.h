#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// What the server tells of the level fund and the login reward.
class FundMessage {
 public:
  static void CMD_FOUND_INFO(G::ByteArray& command);
  static void CMD_FOUND_AWARD_GET(G::ByteArray& command);

 private:
  static void LogError(const char* text);
};

}  // namespace Message
