/*
 * Writes chat lines as the server's commands, field by field in wire order. Both kinds of line end
 * in the same voice part, and a private line holds a talker record for each side.
 */
#include "tests/GiveChat.h"

#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"

using G::Varint;

// A written line has 0 seconds and ends there; the key follows only for a voice line.
static G::ByteArray GiveChatVoice(int seconds, const std::string& key) {
  G::ByteArray bytes = GameTest::Bytes(Varint{seconds});
  if (seconds != 0) bytes.WriteBytes(key);
  return bytes;
}

static G::ByteArray GiveChatTalker(const TestTalker& who) {
  return GameTest::Bytes(who.id, who.name, Varint{who.level}, Varint{who.clan}, Varint{who.faction}, who.guild,
                         who.signature);
}

void GiveChat(const TestChat& line) {
  GameTest::Receive(G::ProtocolOut::CMD_GM_MSG_CALLBACK, line.name, line.sender, Varint{line.clan}, Varint{line.gender},
                    Varint{line.level}, Varint{line.faction}, Varint{line.channel}, line.text, Varint{line.frame},
                    Varint{line.bubble}, GiveChatVoice(line.seconds, line.voiceKey));
}

// The sender's frame and bubble come right behind his record, but the receiver's only after the
// text.
void GivePrivateChat(const TestPrivateChat& line) {
  GameTest::Receive(G::ProtocolOut::CMD_SEND_PRIVATE_MSG, GiveChatTalker(line.from), Varint{line.from.frame},
                    Varint{line.from.bubble}, GiveChatTalker(line.to), line.text, Varint{line.to.frame},
                    Varint{line.to.bubble}, TestPrivateChat::kTime, GiveChatVoice(line.seconds, line.voiceKey));
}
