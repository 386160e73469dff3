#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// The old mail commands, taken without effect: `NewMailProxy` hears all about the mailbox.
struct MailFunctionMessage {
  static void LoadAllMail(G::ByteArray&) {}
  static void DeleteMail(G::ByteArray&) {}
};

}  // namespace Message
