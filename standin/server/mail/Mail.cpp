/*
 * Keeps each role's letters and answers the requests to list, open, empty and burn them. A
 * letter's number is its place in the vector plus one, so letters are appended and never removed;
 * burning one blanks it, and an empty title marks it as gone. Post adds letters for any role,
 * online or not, and whatever changes the read state ends by telling the client whether unread
 * ones remain.
 */
#include "standin/server/mail/Mail.h"

#include "net/messages/Chat.h"
#include "standin/server/Belongings.h"

namespace {

using engine::New;
using namespace msg;

struct Letter {
  std::string title, content, gifts;  // "item|count,item|count"
  bool fetched = false, read = false;
  int written = 0;  // in seconds

  void Fields(auto& f) {
    f("title", title, "content", content, "gifts", gifts, "fetched", fetched, "read", read, "written", written);
  }
};

struct Mailbox {
  std::vector<Letter> letters;  // a burnt one leaves its place empty

  void Fields(auto& f) { f("letters", letters); }
};

void TellUnread(Session& session, Role& role) {
  session.Answer(S2CMailTips{std::ranges::any_of(
      role.Of<Mailbox>().letters, [](const Letter& letter) { return !letter.title.empty() && !letter.read; })});
}

// Letters are numbered from 1. None, and a refusal, for one that isn't there.
Letter* Numbered(Session& session, Role& role, int number) {
  auto& letters = role.Of<Mailbox>().letters;
  if (number >= 1 && number <= std::ssize(letters) && !letters.at(number - 1).title.empty()) {
    return &letters.at(number - 1);
  }
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return nullptr;
}

MailPart Head(int number, const Letter& letter) {
  return {number, letter.title, letter.fetched, letter.read, letter.written};
}

void ListAll(Session& session, Role& role, const C2SMailList&) {
  S2CMailList list;
  int number = 0;
  for (const Letter& letter : role.Of<Mailbox>().letters) {
    ++number;
    if (!letter.title.empty()) list.mailPart.push_back(Head(number, letter));
  }
  session.Answer(list);
}

void Open(Session& session, Role& role, const C2SMailMsg& asked) {
  Letter* letter = Numbered(session, role, asked.idx);
  if (!letter) return;
  letter->read = true;
  session.Answer(S2CMailMsg{New<MailMsg>(MailMsg{asked.idx, letter->title, letter->content, letter->gifts,
                                                 letter->fetched, letter->read, letter->written})});
  TellUnread(session, role);
}

// Number 0 means all of them, here and below. What finds no room waits.
void TakeGifts(Session& session, Role& role, const C2SFetchMail& asked) {
  S2CFetchMail taken;
  bool fits = true;
  auto& letters = role.Of<Mailbox>().letters;
  for (int number = 1; number <= std::ssize(letters); ++number) {
    Letter& letter = letters.at(number - 1);
    if ((asked.idx != 0 && asked.idx != number) || letter.fetched || letter.gifts.empty()) continue;
    // Tested letter by letter, as gifts just given use up room. One that doesn't fit is passed
    // over, and a smaller one after it may still be taken.
    if (!Fits(role, G::Cell(letter.gifts))) {
      fits = false;
      continue;
    }
    // Taking the gifts counts as reading, so Burn with number 0 will include this letter.
    letter.fetched = letter.read = true;
    Give(session, role, G::Cell(letter.gifts));
    taken.fetchMail.push_back({number, letter.fetched, letter.read});
  }
  if (!fits) session.Refuse(ErrorCode::ERR_BAGFULL);
  session.Answer(taken);
  TellUnread(session, role);
}

void Burn(Session& session, Role& role, const C2SDelMail& asked) {
  S2CDelMail burnt;
  auto& letters = role.Of<Mailbox>().letters;
  for (int number = 1; number <= std::ssize(letters); ++number) {
    Letter& letter = letters.at(number - 1);
    // With number 0, only letters that are read and have no gifts waiting go. One named by its
    // number goes even if unread or still holding gifts.
    const bool done = letter.read && (letter.fetched || letter.gifts.empty());
    if (letter.title.empty() || (asked.idx == 0 ? !done : asked.idx != number)) continue;
    // Blanked rather than erased, which would shift the numbers the client knows for later
    // letters.
    letter = {.fetched = true};
    burnt.idx.push_back(number);
  }
  session.Answer(burnt);
  TellUnread(session, role);
}

}  // namespace

void Post(Role& receiver, const std::string& title, const std::string& content, const std::string& gifts) {
  auto& letters = receiver.Of<Mailbox>().letters;
  // Without gifts, a letter counts as fetched from the start. The title must not be empty, or the
  // letter would pass for a burnt one.
  letters.push_back({title, content, gifts, gifts.empty(), false, NowInSeconds()});
  const SessionPtr session = Online(receiver.id);
  if (!session) return;
  // The new letter is the last, so the size is its number.
  session->Answer(S2CAddMail{New<MailPart>(Head(static_cast<int>(std::ssize(letters)), letters.back()))});
  TellUnread(*session, receiver);
}

void ServeMail(GameServer& server) {
  server.OnRole(Burn);
  server.OnRole(ListAll);
  server.OnRole(Open);
  server.OnRole(TakeGifts);
  server.OnEntry(TellUnread);
}
