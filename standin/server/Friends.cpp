/*
 * Keeps what roles are to one another, friend, blacklisted or merely how close, and answers the
 * client's questions about other people. Each role holds its own `Contacts`, so a relation has two
 * sides that may differ: a friendship is written on both, a blacklisting on one. Requests come
 * through the table in ServeFriends, look the other role up by id or name, and build their answers
 * from a few shared records. Relate and GrowCloser store a change first and tell it afterwards,
 * since the record they send is read back from the store.
 */
#include "standin/server/Friends.h"

#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Circle.h"
#include "standin/server/Growth.h"
#include "standin/server/Guild.h"
#include "standin/server/Quests.h"

namespace {

using G::ErrorCode;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

constexpr std::int16_t kOne = 1;
constexpr Varint kNone{0};
constexpr std::uint8_t kCamp = 1;

// One side's view of another role. GrowCloser may make an entry whose relation is still `None`, so
// being in the map doesn't mean being acquainted.
struct Contact {
  Relation relation = Relation::None;
  int friendliness = 0;

  void Fields(auto& f) { f("relation", relation, "friendliness", friendliness); }
};

struct Contacts {
  std::map<std::int64_t, Contact> known;

  void Fields(auto& f) { f("known", known); }
};

// Sends `head`, a 16-bit count and a record from `describe` for whoever `wanted` accepts among the
// others. With nobody left it still answers, with a count of 0.
void List(Session& session, const Role& role, int command, const auto& head, auto wanted, auto describe) {
  std::vector<G::ByteArray> people;
  for (const Role* other : Others(role)) {
    if (wanted(*other)) people.push_back(describe(*other));
  }
  session.Answer(command, head, static_cast<std::int16_t>(people.size()), people);
}

std::uint8_t Byte(int value) { return static_cast<std::uint8_t>(value); }

// Friendliness and relation are those of `role` towards `other`, so swapping the arguments changes
// the record.
G::ByteArray Standing(const Role& role, const Role& other) {
  return Bytes(other.name, Varint{other.level}, GuildOf(other).name, Varint{other.gender},
               Varint{Friendliness(role, other)}, Varint{static_cast<int>(RelationTo(role, other))},
               Varint{IsOnline(other)});
}

G::ByteArray Acquaintance(const Role& role, const Role& other) {
  return Bytes(other.id, Standing(role, other), Varint{other.clan}, Varint{kCamp});
}

G::ByteArray Look(const Role& other) {
  return Bytes(other.name, Byte(other.gender), kCamp, Varint{other.level}, Varint{other.clan});
}

G::ByteArray Found(const Role& other) { return Bytes(other.id, Look(other), std::int64_t{PowerOf(other)}); }

// Blacklisted people are listed too, as the filter drops only `None`; the relation in the record
// tells them apart. The groups follow as a second answer, sent even when there are none.
void ListFriends(Session& session, Role& role, G::ByteArray&) {
  constexpr int kGroup = 11;
  List(
      session, role, ProtocolOut::CMD_FRIEND_INFO, G::ByteArray(),
      [&](const Role& other) { return RelationTo(role, other) != Relation::None; },
      [&](const Role& other) { return Acquaintance(role, other); });
  if (!role.veteran) return session.Answer(ProtocolOut::CMD_FRIEND_GROUP_INFO, std::int16_t{0});
  // The members are ids in a text, two of the friends whom promotion gives in ServeFriends: change
  // both together.
  session.Answer(ProtocolOut::CMD_FRIEND_GROUP_INFO, kOne, Varint{kGroup}, "同门", "9002,9004");
}

void Relate(Role& role, const Role& other, Relation relation) {
  // Only the relation is assigned, so friendliness earned before is kept; an id not yet known gets
  // an entry with friendliness 0.
  role.Of<Contacts>().known[other.id].relation = relation;
  // A role that isn't online has been changed all the same. It just isn't told.
  const SessionPtr session = Online(role.id);
  if (!session) return;
  session->Answer(ProtocolOut::CMD_FRIEND_ATTR, Acquaintance(role, other));
  Advance(*session, role);
}

void Befriend(Role& role, Role& other) {
  Relate(role, other, Relation::Friend);
  Relate(other, role, Relation::Friend);
}

// Whoever was asked first says yes by asking back.
void AddFriend(Session& session, Role& role, G::ByteArray& command) {
  // An unknown id and the player's own are refused alike, before anything is asked or stored.
  Role* other = Known(command.ReadLong());
  if (!other || other == &role) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Tried before asking: when it succeeds, the matter is settled and no new request goes out.
  if (Agree(role, other->id, Befriend)) return;
  // Made from the receiver's side, since it is the receiver who reads it.
  const auto request = Packet(ProtocolOut::CMD_FRIEND_APPLY_NOTIFY, Byte(role.clan), role.id, Standing(*other, role),
                              std::int64_t{PowerOf(role)});
  Ask(role, *other, request, Befriend);
}

// The other role isn't told and keeps its own entry, even one as a friend.
void Blacklist(Session& session, Role& role, G::ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  if (!other || other == &role) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Relate(role, *other, Relation::Black);
}

// Ends a blacklisting as well as a friendship, and the friendliness goes with it. Erasing and
// answering come before the lookup, so this also works for an id that belongs to nobody any more.
void Part(Session& session, Role& role, G::ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  role.Of<Contacts>().known.erase(id);
  session.Answer(ProtocolOut::CMD_FRIEND_DEL, id);
  Role* other = Known(id);
  // The other side is erased only if it is a friendship. When A parts from B, who has blacklisted
  // A, B's entry stays and B hears nothing.
  if (!other || RelationTo(*other, role) != Relation::Friend) return;
  other->Of<Contacts>().known.erase(role.id);
  Tell(id, ProtocolOut::CMD_FRIEND_DEL, role.id);
}

bool IsStranger(const Role& role, const Role& other) { return RelationTo(role, other) == Relation::None; }

// Judged from the player's side: somebody who has blacklisted the player can still be recommended.
void Recommend(Session& session, Role& role, G::ByteArray&) {
  List(
      session, role, ProtocolOut::CMD_FRIEND_RECOMMEND, G::ByteArray(),
      [&](const Role& other) { return IsOnline(other) && IsStranger(role, other); }, Found);
}

void Search(Session& session, Role&, G::ByteArray& command) {
  const Role* other = KnownByName(command.ReadString());
  // Without a match the answer is an id of 0 and no further fields.
  session.Answer(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, other ? Found(*other) : Bytes(std::int64_t{0}));
}

// For the list of those to whom the player has talked.
void Describe(Session& session, Role& role, G::ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  if (!other) return session.Answer(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, std::int64_t{0});
  session.Answer(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, other->id, Look(*other), Varint{Friendliness(role, *other)});
}

// For the menu of what can be done with a role.
void Introduce(Session& session, Role& role, G::ByteArray& command) {
  constexpr Varint kExists{1};
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  if (!other) return session.Answer(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, id, kNone);
  session.Answer(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, id, kExists, other->name, Varint{kCamp}, Varint{other->clan},
                 Varint{other->level}, GuildOf(*other).name, Varint{IsOnline(*other)}, Varint{other->gender},
                 std::int64_t{GuildOf(*other).id}, Varint{Friendliness(role, *other)}, kNone, kNone);
}

// To all friends who play.
template <bool kOnline>
void TellFriends(Session&, Role& role) {
  // Asks who holds the player as a friend, not whom the player holds. The flag is a template
  // parameter because OnEntry and OnDeparture take plain function pointers, which can't carry a
  // value.
  for (const Role* other : Others(role)) {
    if (RelationTo(*other, role) == Relation::Friend) {
      Tell(other->id, ProtocolOut::CMD_FRIEND_ONLINE_STATE_UPDATE, role.id, Byte(kOnline));
    }
  }
}

// Teachers and students.

void TellRelation(Session& session, Role& role, G::ByteArray&) {
  constexpr std::uint8_t kTeacher = 1, kTogether = 1, kPower = 2;
  // Counts the pairs that end up behind it in the answer, `kTogether` with 1800 and `kPower` with
  // 1; keep them in step.
  constexpr std::int16_t kTasks = 2;
  constexpr int kDay = 86'400;
  if (!role.veteran) return session.Answer(ProtocolOut::CMD_MENTORSHIP, std::int16_t{0});
  session.Answer(ProtocolOut::CMD_MENTORSHIP, kOne, std::int64_t{kStudent}, kTeacher, NowInSeconds() - kDay, kTasks,
                 kTogether, Varint{1800}, kPower, Varint{1}, "愿随师父闯荡江湖");
}

void TellProfile(Session& session, Role&, G::ByteArray& command) {
  constexpr int kTexts = 12;
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  // Unlike in Introduce, an unknown id gets no answer at all.
  if (!other) return;
  const Varint popularity{PopularityOf(id)};
  session.Answer(ProtocolOut::CMD_FRIEND_ZONE_QUREY_ONE, id, Varint{other->level}, Varint{other->clan},
                 Varint{other->gender}, kNone, std::vector<std::string>(kTexts), popularity, popularity, kNone, kNone,
                 other->name);
}

void TellCards(Session& session, Role&, G::ByteArray&) {
  constexpr std::uint8_t kGender = 1;
  constexpr Varint kGraduates{2}, kStudyPoints{3};
  session.Answer(ProtocolOut::CMD_MENTORCONFIG, kOne, kGender, "1", "", kOne, kGender, "1", "", kNone, kGraduates,
                 kNone, kNone, kStudyPoints);
}

void RecommendPartners(Session& session, Role& role, G::ByteArray& command) {
  // Goes back to the client as the head of the list, and has no say in who is listed.
  const std::uint8_t kind = Byte(command.ReadInt());
  List(
      session, role, ProtocolOut::CMD_MENTOR_RECOMMEND, kind,
      [&](const Role& other) { return IsOnline(other) && IsStranger(role, other); },
      [](const Role& other) {
        return Bytes(other.id, "寻一良伴，共习武艺", other.name, Varint{other.level}, Varint{other.clan},
                     Byte(IsOnline(other)), Varint{800});
      });
}

}  // namespace

// Uses `find` and not `[]`, so that asking about somebody adds no entry.
Relation RelationTo(const Role& role, const Role& other) {
  const auto& known = role.Of<Contacts>().known;
  const auto found = known.find(other.id);
  return found == known.end() ? Relation::None : found->second.relation;
}

int CountFriends(const Role& role) {
  return static_cast<int>(std::ranges::count_if(
      role.Of<Contacts>().known, [](const auto& entry) { return entry.second.relation == Relation::Friend; }));
}

int Friendliness(const Role& role, const Role& other) {
  const auto& known = role.Of<Contacts>().known;
  const auto found = known.find(other.id);
  return found == known.end() ? 0 : found->second.friendliness;
}

// Adds on both sides separately, so sides that differ stay apart: with `by` 10, 300 and 0 become
// 310 and 10. A missing entry is created, and its relation stays `None`.
void GrowCloser(Role& role, Role& other, int by) {
  for (const auto& [one, two] : {std::pair(&role, &other), {&other, &role}}) {
    one->Of<Contacts>().known[two->id].friendliness += by;
    Tell(one->id, ProtocolOut::CMD_FRIEND_ATTR, Acquaintance(*one, *two));
  }
}

void ServeFriends(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_FRIEND_ADDAPPLY, AddFriend},
                 {ProtocolIn::CMD_FRIEND_ADDBLACKLIST, Blacklist},
                 {ProtocolIn::CMD_FRIEND_DEL, Part},
                 {ProtocolIn::CMD_FRIEND_GET_MYFRIENDS, ListFriends},
                 {ProtocolIn::CMD_FRIEND_RECOMMEND, Recommend},
                 {ProtocolIn::CMD_FRIEND_ROLEID_SEARCH, Describe},
                 {ProtocolIn::CMD_FRIEND_ROLENAME_SEARCH, Search},
                 {ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE, TellProfile},
                 {ProtocolIn::CMD_MENTORCONFIG, TellCards},
                 {ProtocolIn::CMD_MENTORSHIP, TellRelation},
                 {ProtocolIn::CMD_MENTOR_RECOMMEND, RecommendPartners},
                 {ProtocolIn::CMD_ROLE_MINI_INFO_QUERY, Introduce}});
  // Entry also happens when a lost line is back, so friends may hear twice that somebody is
  // online.
  server.OnEntry(TellFriends<true>);
  server.OnDeparture(TellFriends<false>);
  // Entries are kept by id, so others would go on listing a deleted role.
  server.OnRemoval([](Role& role) {
    for (Role* other : Others(role)) other->Of<Contacts>().known.erase(role.id);
  });
  server.OnPromotion([](Role& role) {
    // Whole entries are assigned, replacing whatever the role had with these ids. Only the
    // veteran's own side is written.
    auto& known = role.Of<Contacts>().known;
    known[kStudent] = {Relation::Friend, 5200};
    known[9002] = {Relation::Friend, 12'000};
    known[9003] = {Relation::Friend, 1500};
    known[9004] = {Relation::Friend, 300};
    known[9005] = {Relation::Black};
  });
}
