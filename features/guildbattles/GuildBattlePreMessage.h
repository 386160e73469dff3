#pragma once

namespace Message {

// What the server tells of the guild wars, preliminary and final.
class GuildBattlePreMessage {
 public:
  static void Bind();
};

}  // namespace Message
