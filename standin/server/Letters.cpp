/*
 * Answers chat and keeps a role's mailbox. A letter's number is its place in role.letters plus
 * one, so burning blanks a letter instead of erasing it, and an empty title marks the blank.
 * Opening, taking gifts and burning each end by telling the client whether anything is still
 * unread.
 */
#include "standin/server/Letters.h"

#include "net/ErrorCode.h"
#include "net/messages/Chat.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Bag.h"
#include "standin/server/Friends.h"
#include "standin/server/GameServer.h"
#include "standin/server/Role.h"

namespace {

using engine::New;
using G::Varint;
using namespace msg;

void Say(Session& session, Role& role, G::ByteArray& command) {
  constexpr Varint kNone{0};
  const int channel = command.ReadInt();
  const std::int64_t receiver = command.ReadLong();
  const std::string words = command.ReadString();
  // Receiver 0 means a channel: the words go back to the speaker alone. Any other receiver gets
  // them through Talk.
  if (receiver != 0) {
    if (!Talk(session, role, receiver, words)) session.Refuse(G::ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
    return;
  }
  session.Answer(G::ProtocolOut::CMD_GM_MSG_CALLBACK, role.name, role.id, Varint{role.clan}, Varint{role.gender},
                 Varint{role.level}, kNone, Varint{channel}, words, kNone, kNone, kNone);
}

// Letters are numbered from 1. None, and a refusal, for one that isn't there.
Letter* Numbered(Session& session, Role& role, int number) {
  if (number >= 1 && number <= std::ssize(role.letters) && !role.letters.at(number - 1).title.empty()) {
    return &role.letters.at(number - 1);
  }
  session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  return nullptr;
}

void ListAll(Session& session, Role& role, const C2SMailList&) {
  S2CMailList list;
  int number = 0;
  for (const Letter& letter : role.letters) {
    // Counts blanks too, so that the numbers sent are those Numbered accepts: with letter 2 burnt,
    // the list shows 1 and 3.
    ++number;
    if (!letter.title.empty()) {
      list.mailPart.push_back({number, letter.title, letter.fetched, letter.read, letter.written});
    }
  }
  session.Answer(list);
}

void Open(Session& session, Role& role, const C2SMailMsg& asked) {
  Letter* letter = Numbered(session, role, asked.idx);
  if (!letter) return;
  // Set before the answer is built, which carries the flag, and before TellUnread looks at it.
  letter->read = true;
  session.Answer(S2CMailMsg{New<MailMsg>(MailMsg{asked.idx, letter->title, letter->content, letter->gifts,
                                                 letter->fetched, letter->read, letter->written})});
  TellUnread(session, role);
}

// Number 0 means all of them, here and below.
void TakeGifts(Session& session, Role& role, const C2SFetchMail& asked) {
  S2CFetchMail taken;
  for (int number = 1; number <= std::ssize(role.letters); ++number) {
    Letter& letter = role.letters.at(number - 1);
    if ((asked.idx != 0 && asked.idx != number) || letter.fetched || letter.gifts.empty()) continue;
    // The letters before this one have been dealt with, and the answer below still names them.
    if (!HasRoom(session, role)) break;
    // Taking gifts counts as reading, so the letter stops being unread and a later burning of all
    // includes it.
    letter.fetched = letter.read = true;
    Give(session, role, G::Cell(letter.gifts));
    taken.fetchMail.push_back({number, letter.fetched, letter.read});
  }
  session.Answer(taken);
  TellUnread(session, role);
}

void Burn(Session& session, Role& role, const C2SDelMail& asked) {
  S2CDelMail burnt;
  for (int number = 1; number <= std::ssize(role.letters); ++number) {
    Letter& letter = role.letters.at(number - 1);
    // Asked.idx 0 burns only what is done with: read, and without gifts to fetch. A number burns
    // that letter whatever its state, gifts included.
    const bool done = letter.read && (letter.fetched || letter.gifts.empty());
    if (letter.title.empty() || (asked.idx == 0 ? !done : asked.idx != number)) continue;
    // The slot stays, with an empty title, so that later letters keep their numbers.
    letter = {.fetched = true};
    burnt.idx.push_back(number);
  }
  session.Answer(burnt);
  TellUnread(session, role);
}

}  // namespace

void TellUnread(Session& session, const Role& role) {
  session.Answer(S2CMailTips{
      std::ranges::any_of(role.letters, [](const Letter& letter) { return !letter.title.empty() && !letter.read; })});
}

void ServeLetters(GameServer& server) {
  server.OnRole({{G::ProtocolIn::CMD_GM_MSG, Say}});
  server.OnRole(Burn);
  server.OnRole(ListAll);
  server.OnRole(Open);
  server.OnRole(TakeGifts);
}
