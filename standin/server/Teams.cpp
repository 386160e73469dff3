#include "standin/server/Teams.h"

#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/GameServer.h"
#include "standin/server/People.h"
#include "standin/server/Role.h"

namespace {

using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

constexpr Varint kNone{0};
constexpr std::uint8_t kNo = 0;
constexpr std::size_t kPlaces = 5;

// Those who look for others, by the team that they have set up.
struct Offered {
  int team;
  std::vector<std::int64_t> members;  // the captain first
};
const Offered kOffered[] = {{errand::kTeam + 1, {9006, 9007}}, {errand::kTeam + 2, {9008}}};

ByteArray Member(std::int64_t id, const std::string& name, int level, int gender, int clan, bool withScene) {
  constexpr std::uint8_t kHealth = 100;
  const auto scene = withScene ? Bytes(Varint{errand::kCity}) : ByteArray();
  return Bytes(id, Varint{level}, Varint{gender}, Varint{clan}, Varint{1}, name, "", kNo, kNone, scene, kHealth, kNo);
}

ByteArray Member(std::int64_t id, bool withScene) {
  const Person& person = *Known(id);
  return Member(id, person.name, person.level, person.gender, person.clan, withScene);
}

ByteArray Describe(int id, const Party& party, const std::vector<ByteArray>& members) {
  constexpr Varint kDegree{1};
  return Bytes(Varint{id}, Varint{party.target}, Varint{party.lowest}, Varint{party.highest}, kDegree,
               Varint{errand::kCity}, party.captain, kNone, static_cast<std::int16_t>(members.size()), members);
}

void SendTeam(Session& session, const Role& role, int command) {
  const bool withScene = command == ProtocolOut::CMD_ORGANIZE_INFO;
  std::vector members{Member(role.id, role.name, role.level, role.gender, role.clan, withScene)};
  for (const auto id : role.party.others) members.push_back(Member(id, withScene));
  session.Answer(command, Describe(role.party.id, role.party, members));
}

void Set(Party& party, ByteArray& command) {
  party.target = command.ReadInt();
  party.lowest = command.ReadInt();
  party.highest = command.ReadInt();
}

void Form(Session& session, Role& role, ByteArray& command) {
  role.party = {.id = errand::kTeam, .captain = role.id};
  Set(role.party, command);
  SendTeam(session, role, ProtocolOut::CMD_ORGANIZE_CREATE);
}

void ChangeTarget(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  Set(role.party, command);
  SendTeam(session, role, ProtocolOut::CMD_ORGANIZE_INFO);
}

void Leave(Session& session, Role& role, ByteArray&) {
  role.party = {};
  session.Answer(ProtocolOut::CMD_ORGANIZE_LEAVE);
}

void Join(Session& session, Role& role, const Offered& offered) {
  role.party = {.id = offered.team, .captain = offered.members.front(), .others = offered.members};
  SendTeam(session, role, ProtocolOut::CMD_ORGANIZE_INFO);
}

void Apply(Session& session, Role& role, ByteArray& command) {
  const auto offered = std::ranges::find(kOffered, command.ReadInt(), &Offered::team);
  if (offered == std::end(kOffered)) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  Join(session, role, *offered);
}

void Match(Session& session, Role& role, ByteArray& command) {
  const bool begins = command.ReadInt() != 0;
  if (begins && role.party.id == 0) Join(session, role, kOffered[0]);
}

void Admit(Role& role, std::int64_t id) {
  auto& others = role.party.others;
  if (others.size() + 1 < kPlaces && std::ranges::count(others, id) == 0) others.push_back(id);
}

void Invite(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  const Person* person = Known(command.ReadLong());
  if (!person || !person->onLine) return session.Refuse(G::ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  Admit(role, person->id);
  SendTeam(session, role, ProtocolOut::CMD_ORGANIZE_INFO);
}

// Strangers fill the team, whether it looks for players or calls for robots.
void FillUp(Session& session, Role& role, ByteArray&) {
  for (const Person& person : kPeople) {
    if (person.relation == 0) Admit(role, person.id);
  }
  SendTeam(session, role, ProtocolOut::CMD_ORGANIZE_INFO);
}

void ListAll(Session& session, Role&, ByteArray& command) {
  constexpr std::uint8_t kNearby = 0, kOthers = 1;
  std::vector<ByteArray> teams;
  for (const auto& [id, ids] : kOffered) {
    std::vector<ByteArray> members;
    for (const auto member : ids) members.push_back(Member(member, false));
    teams.push_back(Describe(id, {.captain = ids.front()}, members));
  }
  session.Answer(ProtocolOut::CMD_ORGANIZE_LIST, command.ReadInt() == 0 ? kNearby : kOthers,
                 static_cast<std::int16_t>(teams.size()), teams);
}

void ListApplicants(Session& session, Role& role, ByteArray&) {
  constexpr std::uint8_t kApplications = 1;
  session.Answer(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, kApplications, Varint{role.party.id}, std::int16_t{0});
}

void DescribeLooks(Session& session, Role& role, ByteArray& command) {
  constexpr int kModels = 1000, kWeapons = 1100;  // by clan
  const std::int64_t id = command.ReadLong();
  const Person* person = Known(id);
  const int clan = person ? person->clan : role.clan;
  session.Answer(ProtocolOut::CMD_ORGANIZE_QUERY_MODEL, id, Varint{kModels + clan}, Varint{kWeapons + clan}, kNone,
                 kNone);
}

void ListPeople(Session& session, const Role& role, int command, const auto& head, bool strangers) {
  std::vector<ByteArray> people;
  for (const Person& person : kPeople) {
    if ((Relation(role, person) == 0) != strangers) continue;
    people.push_back(Bytes(person.id, Varint{person.level}, Varint{person.gender}, Varint{person.clan}, Varint{1},
                           person.name, "", Varint{errand::kCity}));
  }
  session.Answer(command, head, static_cast<std::int16_t>(people.size()), people);
}

void ListNearby(Session& session, Role& role, ByteArray&) {
  ListPeople(session, role, ProtocolOut::CMD_ORGANIZE_ROLE_LIST, ByteArray(), true);
}

void ListFriends(Session& session, Role& role, ByteArray& command) {
  const auto kind = static_cast<std::uint8_t>(command.ReadInt());
  ListPeople(session, role, ProtocolOut::CMD_ORGANIZE_GETROLELIST, kind, false);
}

}  // namespace

void ServeTeams(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_ORGANIZE_APPLY, Apply},
                 {ProtocolIn::CMD_ORGANIZE_APPLY_LIST, ListApplicants},
                 {ProtocolIn::CMD_ORGANIZE_AUTO, FillUp},
                 {ProtocolIn::CMD_ORGANIZE_CREATE, Form},
                 {ProtocolIn::CMD_ORGANIZE_GETROLELIST, ListFriends},
                 {ProtocolIn::CMD_ORGANIZE_HELP_AUTO, Match},
                 {ProtocolIn::CMD_ORGANIZE_INVITE, Invite},
                 {ProtocolIn::CMD_ORGANIZE_LEAVE, Leave},
                 {ProtocolIn::CMD_ORGANIZE_LIST, ListAll},
                 {ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE, ListNearby},
                 {ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, DescribeLooks},
                 {ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE, FillUp},
                 {ProtocolIn::CMD_ORGANIZE_ROLE_LEAVE, [](Session&, Role&, ByteArray&) {}},
                 {ProtocolIn::CMD_ORGANIZE_SET, ChangeTarget}});
}
