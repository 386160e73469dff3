#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// The server's record of the player whom the action menu is for.
struct RoleOperationMessage {
  static void LoadAllFriendData(G::ByteArray& command);
};

}  // namespace Message
