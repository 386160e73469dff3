/*
 * Keeps the arts and crafts of each role in its Arts and Crafts records and answers the commands
 * that change them. Handlers reach the arts through ArtsOf, which first fills any slot that the
 * level has opened since, so nothing else has to watch for new slots. A change writes the record,
 * confirms the slot and then sends the whole shelf again, worked out from what is left over. Entry
 * sends the full state, a new level sends the slots again, and promotion replaces both records
 * with the set in Teach.
 */
#include "net/messages/Cultivation.h"

#include "config/records/LifeSkillsPo.h"
#include "config/records/SkillSeatPo.h"
#include "config/records/WuXueSkillPo.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/messages/Martial.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "util/Lists.h"

// The arts that a role wears, its meridians, and the crafts that it has learnt.

namespace {

using engine::New;
using G::Find;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

// A slot missing from worn is still closed, while one with 0 is open and empty. Any other value
// there must be a key of books, since SendArts looks it up with at(), which throws when it is
// missing.
struct Arts {
  std::map<std::int64_t, MartialSkillMsg> books;
  std::map<int, std::int64_t> worn;  // by slot; 0: taken off
  std::vector<S2CMeridianInfo> meridians;

  void Fields(auto& f) { f("books", books, "worn", worn, "meridians", meridians); }
};

// Ids of rows in the table of crafts. Several may share one tab, which is the kind that the
// commands name.
struct Crafts {
  std::set<int> learnt;

  void Fields(auto& f) { f("learnt", learnt); }
};

// What everybody begins with, then the clan's own.
std::vector<int> FirstArts(int clan) {
  // The order matters: ArtsOf deals these out by slot number, so the common art takes the first
  // slot and the clan's own follow.
  std::vector arts{281900};
  for (const auto art : G::All<G::WuXueSkillPo>()) {
    if (art->career == clan) arts.push_back(art->id);
  }
  return arts;
}

// They lie in the slots that the role's level has opened.
Arts& ArtsOf(Role& role) {
  Arts& arts = role.Of<Arts>();
  const auto first = FirstArts(role.clan);
  for (const auto seat : G::All<G::SkillSeatPo>()) {
    // The last test keeps a slot that was emptied by the player from being filled again: its 0
    // still counts as an entry.
    if (seat->career != role.clan || seat->needLv > role.level || arts.worn.contains(seat->seat)) continue;
    // When there are more slots than first arts, the rest open with 0.
    const int art = G::At1(first, seat->seat, 0);
    arts.worn[seat->seat] = art;
    // A first art uses the number of its row as its own id as well, so there is one copy of it at
    // most.
    if (art != 0) arts.books[art] = {art, art};
  }
  return arts;
}

// What lies neither in a slot nor in a meridian.
template <class List>
void SendShelf(Session& session, Role& role) {
  // The type of the message is a parameter because entry and later changes use different ones with
  // the same list inside. Of the thirteen books from Teach, 1 to 3 are worn and 4 and 5 lie in
  // meridians, which leaves 11 to 18 for the shelf.
  const Arts& arts = ArtsOf(role);
  List shelf;
  for (const auto& [id, book] : arts.books) {
    const bool worn = std::ranges::any_of(arts.worn, [&](const auto& slot) { return slot.second == id; });
    const bool flows = std::ranges::any_of(arts.meridians, [&](const S2CMeridianInfo& meridian) {
      // A meridian may be empty, so its pointer is tested before the id is read.
      return meridian.martialSkillMsg && meridian.martialSkillMsg->id == id;
    });
    if (!worn && !flows) shelf.martialSkillMsg.push_back(book);
  }
  session.Answer(shelf);
}

void SendArts(Session& session, Role& role) {
  Arts& arts = ArtsOf(role);
  S2CMartialPosition slots;
  for (const auto& [slot, id] : arts.worn) {
    // Empty slots are sent too, to show that they are open. Each carries the role's level, which
    // is one reason to send them again after a level-up.
    slots.martialSkillPositionMsg.push_back({slot, role.level});
    if (id != 0) slots.martialSkillPositionMsg.back().martialSkillMsg = New<MartialSkillMsg>(arts.books.at(id));
  }
  session.Answer(slots);
}

void TakeOffArt(Session& session, Role& role, const C2SDownSkillInPosition& asked) {
  Arts& arts = ArtsOf(role);
  const auto slot = arts.worn.find(asked.positionId);
  if (slot == arts.worn.end()) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // Set to 0 and not erased, or ArtsOf would take the slot for a new one and put the first art
  // back.
  slot->second = 0;
  session.Answer(S2CDownSkillInPosition{.positionId = asked.positionId});
  SendShelf<S2CMartialBag>(session, role);
}

void PutOnArt(Session& session, Role& role, const C2SAddSkillInPosition& asked) {
  Arts& arts = ArtsOf(role);
  const auto slot = arts.worn.find(asked.positionId);
  if (slot == arts.worn.end() || !arts.books.contains(asked.id)) {
    return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  }
  // The art that lay here before needs no step of its own: no longer worn, it turns up on the
  // shelf that is sent below.
  slot->second = asked.id;
  session.Answer(S2CAddSkillInPosition{.positionId = asked.positionId, .id = asked.id});
  SendShelf<S2CMartialBag>(session, role);
}

void SendCrafts(Session& session, Role& role) {
  constexpr Varint kZero{0}, kLevel{1};
  constexpr std::int16_t kOne = 1;  // a count
  std::vector<G::ByteArray> crafts;
  for (const int id : role.Of<Crafts>().learnt) {
    // Each craft is an entry by itself, even when two share a tab, so the count before its id is
    // one. The row is read without a test, so learnt may hold only ids that the table has.
    crafts.push_back(Bytes(Varint{Find<G::LifeSkillsPo>(id)->tab}, kLevel, kZero, kZero, kOne, Varint{id}));
  }
  session.Answer(ProtocolOut::CMD_LIFESKILL_PRE, static_cast<std::int16_t>(crafts.size()), crafts);
}

void LearnCraft(Session& session, Role& role, G::ByteArray& command) {
  constexpr std::uint8_t kLearned = 1;
  auto& learnt = role.Of<Crafts>().learnt;
  const int kind = command.ReadByte();
  // Takes the first row of this kind that is not learnt yet, so asking again for the same kind
  // teaches the next one. A kind with nothing left, or with no rows, is refused.
  const auto craft = G::FirstWhere(G::All<G::LifeSkillsPo>(),
                                   [&](const auto& row) { return row->tab == kind && !learnt.contains(row->id); });
  if (!craft) return session.Refuse(G::ErrorCode::ERR_HAVESKILL);
  learnt.insert(craft->id);
  session.Answer(ProtocolOut::CMD_LIFESKILL_NEW, kLearned);
  SendCrafts(session, role);
}

void UseCraft(Session& session, Role& role, G::ByteArray& command) {
  const auto& learnt = role.Of<Crafts>().learnt;
  // An int here, though LearnCraft reads the kind as a byte: the two commands are laid out
  // differently.
  const int kind = command.ReadInt();
  // With several rows of the kind learnt, the first in the table is the one that is used.
  const auto craft = G::FirstWhere(G::All<G::LifeSkillsPo>(),
                                   [&](const auto& row) { return row->tab == kind && learnt.contains(row->id); });
  if (!craft) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // Asked before anything is given, so a full bag ends the command without an item or an answer of
  // success.
  if (!HasRoom(session, role)) return;
  Give(session, role, craft->itemId, 1);
  session.Answer(ProtocolOut::CMD_LIFESKILL_USE, Varint{craft->itemId});
}

void TellMeditation(Session& session, Role& role, const C2SMartialDaZuoTai&) {
  session.Answer(
      S2CMartialDaZuoTai{.dazuotaiId = 1, .neili = Held(role, G::ResourcePointType::NEILI), .lastTime = Now()});
}

void TellShengong(Session& session, Role&, const C2SShengong&) {
  constexpr int kFirst = G::ShenGongProxy::FRIST_SHENGONG_TYPE;
  session.Answer(S2CShengong{{{kFirst, 1}, {kFirst + 1, 0}}});
}

void SendProgress(Session& session, Role& role) {
  constexpr Varint kZero{0}, kOne{1};
  constexpr std::int16_t kOnce = 1;  // a count
  // For other roles nothing of this is sent. Below, the meridians come from the role's record, and
  // the rest is the same for every veteran.
  if (!role.veteran) return;
  session.Answer(S2CMeridianInfos{ArtsOf(role).meridians});
  session.Answer(S2CXiuWeiFrist{.levelId = 2, .nowPoint = 180});
  session.Answer(S2CAnger{.id = 6});
  session.Answer(ProtocolOut::CMD_SCHOOL_PRE, kOnce, Varint{1101}, Varint{2}, kZero, kZero, Varint{100}, Varint{11},
                 Varint{7}, Varint{8}, std::int16_t{0});
  session.Answer(ProtocolOut::CMD_TRAIN_PRE, Varint{9}, Varint{70}, Varint{4}, Varint{6}, kOnce, kOne, Varint{2},
                 std::int16_t{0});
  session.Answer(
      S2CWushuMsgs{{{1, 129014, 1, 2}, {2, 129024, 2, 1}, {3, 129104, 7, 1}, {4, 129013, 0, 1}, {5, 129034, 0, 3}}});
}

// The last two slots and one meridian are left for the player to fill.
void Teach(Role& role) {
  // Slots 4 and 5 are entered with 0 on purpose: left out, they would be filled by ArtsOf with
  // first arts.
  Arts arts{.worn = {{1, 1}, {2, 2}, {3, 3}, {4, 0}, {5, 0}}};
  // Some arts occur more than once, such as 281001 in books 2 and 11, which is why books are kept
  // by their own id and not by the art.
  for (const MartialSkillMsg& book : std::initializer_list<MartialSkillMsg>{{1, 281003, 1, 1},
                                                                            {2, 281001, 3, 2},
                                                                            {3, 281002, 2, 1},
                                                                            {4, 282001, 2, 1},
                                                                            {5, 282002, 1, 1},
                                                                            {11, 281001, 0, 0},
                                                                            {12, 281002, 0, 0},
                                                                            {13, 281003, 2, 1},
                                                                            {14, 281011, 0, 0},
                                                                            {15, 281101, 3, 2},
                                                                            {16, 282001, 0, 0},
                                                                            {17, 282002, 1, 1},
                                                                            {18, 282001, 4, 2}}) {
    arts.books[book.id] = book;
  }
  // Copies a book for a meridian. It needs the loop above to have run, as at() throws for an id
  // that isn't there.
  const auto book = [&](std::int64_t id) { return New<MartialSkillMsg>(arts.books.at(id)); };
  arts.meridians = {{1, 1, 2, 0, book(4)}, {2, 1, 1, 1, book(5)}, {3, 1, 1, 0}};
  // Replaces the record as a whole: slots, books and meridians from before the promotion are gone,
  // and so are the crafts with the next line.
  role.Of<Arts>() = arts;
  role.Of<Crafts>().learnt = {51};
}

}  // namespace

void ServeCultivation(GameServer& server) {
  using G::ProtocolIn;
  server.OnRole({{ProtocolIn::CMD_LIFESKILL_NEW, LearnCraft}, {ProtocolIn::CMD_LIFESKILL_USE, UseCraft}});
  server.OnRole(PutOnArt);
  server.OnRole(TakeOffArt);
  server.OnRole(TellMeditation);
  server.OnRole(TellShengong);
  server.Hear({ProtocolIn::CMD_LIFESKILL_AWARD, C2SMartialDaZuoTaiTick::MessageType});
  server.OnEntry(SendShelf<S2CMartialBagFrist>);
  server.OnEntry(SendArts);
  server.OnEntry(SendCrafts);
  server.OnEntry(SendProgress);
  // A new level may open slots, and SendArts both fills and shows them.
  OnLevelUp(SendArts);
  server.OnPromotion(Teach);
}
