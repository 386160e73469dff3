/*
 * Binds the sworn group commands, of which only the title quality answer has a visible effect.
 */
#include "features/friends/SwornMessage.h"

#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

void SwornMessage::Bind() {
  using G::ProtocolOut;
  // These nine get a handler that reads nothing and changes nothing, so the data in SwornProxy
  // does not come from here.
  for (const int unused : std::initializer_list<int>{
           ProtocolOut::CMD_SWORNSHIP, ProtocolOut::CMD_SWORN_CREATE, ProtocolOut::CMD_SWORN_UP,
           ProtocolOut::CMD_SWORNSHIP1, ProtocolOut::CMD_SWORN_UI, ProtocolOut::CMD_SWORN_VOTE,
           ProtocolOut::CMD_SWORN_IMG, ProtocolOut::CMD_SWORNSHIP_SEARCH, ProtocolOut::CMD_FRIENDLY_SEARCH}) {
    G::CommandManager::Bind(unused, [](G::ByteArray&) {});
  }
  G::CommandManager::Bind(ProtocolOut::CMD_SWORN_TITLE_QUALITY, &CMD_SWORN_TITLE_QUALITY);
}

void SwornMessage::CMD_SWORN_TITLE_QUALITY(G::ByteArray& command) {
  // An empty body is tested first, so no byte is read past the end; an empty body or a 0 shows no
  // tip, a 1 does.
  if (command.Position() < command.Length() && command.ReadByte() >= 1) G::Tip(21800243);
}

}  // namespace Message
