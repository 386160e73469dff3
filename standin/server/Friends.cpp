#include "standin/server/Friends.h"

#include "config/define/ChatType.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/GameServer.h"
#include "standin/server/People.h"
#include "standin/server/Quests.h"
#include "standin/server/Role.h"
#include "util/Lists.h"

namespace {

using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

constexpr std::int16_t kOne = 1;
constexpr Varint kNone{0};

void List(Session& session, int command, const auto& head, auto wanted, auto describe) {
  std::vector<G::ByteArray> people;
  for (const Person& person : kPeople) {
    if (wanted(person)) people.push_back(describe(person));
  }
  session.Answer(command, head, static_cast<std::int16_t>(people.size()), people);
}

bool IsStranger(const Person& person) { return person.relation == 0; }
G::ByteArray Friend(const Role& role, const Person& person) {
  return Bytes(person.id, person.name, Varint{person.level}, "", Varint{person.gender}, Varint{person.friendliness},
               Varint{Relation(role, person)}, Varint{person.onLine}, Varint{person.clan}, Varint{1});
}

G::ByteArray Found(const Person& person) {
  constexpr std::uint8_t kCamp = 1;
  return Bytes(person.id, person.name, static_cast<std::uint8_t>(person.gender), kCamp, Varint{person.level},
               Varint{person.clan}, person.Power());
}

void ListFriends(Session& session, Role& role, G::ByteArray&) {
  constexpr int kGroup = 11;
  List(
      session, ProtocolOut::CMD_FRIEND_INFO, G::ByteArray(),
      [&](const Person& person) { return Relation(role, person) != 0; },
      [&](const Person& person) { return Friend(role, person); });
  if (!role.veteran) return session.Answer(ProtocolOut::CMD_FRIEND_GROUP_INFO, std::int16_t{0});
  session.Answer(ProtocolOut::CMD_FRIEND_GROUP_INFO, kOne, Varint{kGroup}, "同门", "9002,9004");
}

// Nobody says no.
void AddFriend(Session& session, Role& role, G::ByteArray& command) {
  const Person* person = Known(command.ReadLong());
  if (!person) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  role.friends.insert(person->id);
  session.Answer(ProtocolOut::CMD_FRIEND_ATTR, Friend(role, *person));
  Advance(session, role);
}

void Recommend(Session& session, Role&, G::ByteArray&) {
  List(session, ProtocolOut::CMD_FRIEND_RECOMMEND, G::ByteArray(), IsStranger, Found);
}

void Search(Session& session, Role&, G::ByteArray& command) {
  const std::string name = command.ReadString();
  const auto person = std::ranges::find(kPeople, name, &Person::name);
  session.Answer(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH,
                 person == std::end(kPeople) ? Bytes(std::int64_t{0}) : Found(*person));
}

// For the list of those to whom the player has talked.
void Describe(Session& session, Role&, G::ByteArray& command) {
  constexpr std::uint8_t kCamp = 1;
  const Person* person = Known(command.ReadLong());
  if (!person) return session.Answer(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, std::int64_t{0});
  session.Answer(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, person->id, person->name,
                 static_cast<std::uint8_t>(person->gender), kCamp, Varint{person->level}, Varint{person->clan},
                 Varint{person->friendliness});
}

// For the menu of what can be done with a role.
void Introduce(Session& session, Role&, G::ByteArray& command) {
  constexpr Varint kExists{1}, kCamp{1};
  const std::int64_t id = command.ReadLong();
  const Person* person = Known(id);
  if (!person) return session.Answer(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, id, kNone);
  session.Answer(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, id, kExists, person->name, kCamp, Varint{person->clan},
                 Varint{person->level}, "", Varint{person->onLine}, Varint{person->gender}, std::int64_t{0},
                 Varint{person->friendliness}, kNone, kNone);
}

// Private chat.

G::ByteArray Speaker(std::int64_t id, const std::string& name, int level, int clan) {
  constexpr Varint kCamp{1};
  return Bytes(id, name, Varint{level}, Varint{clan}, kCamp, std::int64_t{0}, "");
}

void Say(Session& session, const Role& role, const Person& person, bool mine, const std::string& words) {
  const auto player = Speaker(role.id, role.name, role.level, role.clan);
  const auto other = Speaker(person.id, person.name, person.level, person.clan);
  session.Answer(ProtocolOut::CMD_SEND_PRIVATE_MSG, mine ? player : other, kNone, kNone, mine ? other : player, words,
                 kNone, kNone, Now(), kNone);
}

// Teachers and students.

void TellRelation(Session& session, Role& role, G::ByteArray&) {
  constexpr std::uint8_t kTeacher = 1, kTogether = 1, kPower = 2;
  constexpr std::int16_t kTasks = 2;
  constexpr int kDay = 86'400;
  if (!role.veteran) return session.Answer(ProtocolOut::CMD_MENTORSHIP, std::int16_t{0});
  session.Answer(ProtocolOut::CMD_MENTORSHIP, kOne, std::int64_t{kStudent}, kTeacher,
                 static_cast<int>(Now() / 1000) - kDay, kTasks, kTogether, Varint{1800}, kPower, Varint{1},
                 "愿随师父闯荡江湖");
}

void TellProfile(Session& session, Role& role, G::ByteArray& command) {
  constexpr int kTexts = 12;
  const std::int64_t id = command.ReadLong();
  const Person own{role.id, role.name.c_str(), role.clan, role.gender, role.level};
  const Person* person = id == role.id ? &own : Known(id);
  if (!person) return;
  session.Answer(ProtocolOut::CMD_FRIEND_ZONE_QUREY_ONE, id, Varint{person->level}, Varint{person->clan},
                 Varint{person->gender}, kNone, std::vector<std::string>(kTexts), Varint{person->friendliness / 10},
                 Varint{person->friendliness / 100}, kNone, kNone, person->name);
}

void TellCards(Session& session, Role&, G::ByteArray&) {
  constexpr std::uint8_t kGender = 1;
  constexpr Varint kGraduates{2}, kStudyPoints{3};
  session.Answer(ProtocolOut::CMD_MENTORCONFIG, kOne, kGender, "1", "", kOne, kGender, "1", "", kNone, kGraduates,
                 kNone, kNone, kStudyPoints);
}

void RecommendPartners(Session& session, Role&, G::ByteArray& command) {
  const auto kind = static_cast<std::uint8_t>(command.ReadInt());
  List(session, ProtocolOut::CMD_MENTOR_RECOMMEND, kind, IsStranger, [](const Person& person) {
    return Bytes(person.id, "寻一良伴，共习武艺", person.name, Varint{person.level}, Varint{person.clan},
                 std::uint8_t{person.onLine}, Varint{800});
  });
}

// To everybody.
void Call(Session& session, const Person& person, const char* words) {
  session.Answer(ProtocolOut::CMD_GM_MSG_CALLBACK, person.name, person.id, Varint{person.clan}, Varint{person.gender},
                 Varint{person.level}, kNone, Varint{G::ChatType::CHAT_TYPE_CHANNEL_WORLD}, words, kNone, kNone, kNone);
}

}  // namespace

int Relation(const Role& role, const Person& person) {
  return role.friends.contains(person.id) ? kFriend : role.veteran ? person.relation : 0;
}

void Greet(Session& session, const Role& role) {
  Say(session, role, kPeople[1], false, "今晚可有空同去练功？");
  Call(session, kPeople[2], "襄阳城外的桃花开了，可有人同去赏花？");
  Call(session, kPeople[5], "华山论剑还差一位，满六十级的侠士速来！");
}

bool Talk(Session& session, const Role& role, std::int64_t receiver, const std::string& words) {
  const Person* person = Known(receiver);
  if (!person || !person->onLine) return false;
  Say(session, role, *person, true, words);
  Say(session, role, *person, false, "好，一言为定！");
  return true;
}

void ServeFriends(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_FRIEND_ADDAPPLY, AddFriend},
                 {ProtocolIn::CMD_FRIEND_GET_MYFRIENDS, ListFriends},
                 {ProtocolIn::CMD_FRIEND_RECOMMEND, Recommend},
                 {ProtocolIn::CMD_FRIEND_ROLEID_SEARCH, Describe},
                 {ProtocolIn::CMD_FRIEND_ROLENAME_SEARCH, Search},
                 {ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE, TellProfile},
                 {ProtocolIn::CMD_MENTORCONFIG, TellCards},
                 {ProtocolIn::CMD_MENTORSHIP, TellRelation},
                 {ProtocolIn::CMD_MENTOR_RECOMMEND, RecommendPartners},
                 {ProtocolIn::CMD_ROLE_MINI_INFO_QUERY, Introduce}});
}
