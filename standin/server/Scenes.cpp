#include "standin/server/Scenes.h"

#include "config/define/RoleType.h"
#include "config/records/DressPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/TransmitPo.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/messages/Session.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Bag.h"
#include "standin/server/Dungeons.h"
#include "standin/server/Fights.h"
#include "standin/server/Friends.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/Guilds.h"
#include "standin/server/Letters.h"
#include "standin/server/People.h"
#include "standin/server/Pets.h"
#include "standin/server/Quests.h"
#include "standin/server/Role.h"
#include "standin/server/Settings.h"
#include "standin/server/Tables.h"
#include "standin/server/Veteran.h"
#include "util/Lists.h"

namespace {

using engine::Vector3;
using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::RoleType;
using G::Varint;

constexpr Varint kZero{0};
constexpr std::uint8_t kNo = 0, kYes = 1;
constexpr std::int16_t kNone = 0;  // a count
constexpr Vector3 kStrangerStart{60, 0, 50}, kStrangerGoal{60, 0, 56};

std::uint8_t Byte(int value) { return static_cast<std::uint8_t>(value); }

Vector3 ReadPlace(ByteArray& command) {
  const auto part = [&] { return static_cast<float>(command.ReadInt()) / 100; };
  return {part(), part(), part()};
}

G::Row<G::NewMonsterPo> RowOf(const Creature& creature) { return G::Find<G::NewMonsterPo>(creature.row); }

// Tables fill in one column or the other.
int KindOf(const G::NewMonsterPo& row) { return row.npcType != 0 ? row.npcType : row.monsterType; }

// The records by which characters appear.

ByteArray Standing(int id, int kind, Vector3 place, float turn, int speed, int health, int most, int level) {
  return Bytes(Varint{id}, Byte(kind), Hundredths(place), Varint{speed}, Varint{health}, Varint{most}, kNo, kNo,
               Varint{static_cast<int>(turn)}, kNone, static_cast<std::int16_t>(level), kYes);
}

// People have no health to lose.
ByteArray Record(const Creature& creature) {
  const auto row = RowOf(creature);
  const int most = std::max(StrengthOf(creature, kLife), 1), health = std::max(creature.health, 1);
  return Bytes(Standing(creature.id, KindOf(*row), creature.place, creature.turn, row->speed, health, most, row->lv),
               Varint{row->id}, kNo);
}

ByteArray Person(int id, const Role& role) {
  constexpr std::uint8_t kPeaceful = 1;
  constexpr int kSpeed = 500;
  const auto mountAndTitle = Bytes(Varint{role.mount}, kZero, kZero, "", kZero);
  const auto looks = Bytes(Varint{role.Model()}, Varint{role.Weapon()}, std::vector(7, kZero));
  const auto standing = Bytes(kNo, kPeaceful, kNo, kNo, kNone, kNo, kNo);
  const auto leader = role.pets.find(role.leader);
  const Pet pet = leader == role.pets.end() ? Pet{.star = 0} : leader->second;
  const auto company = Bytes(kZero, Varint{role.leader}, kZero, pet.name, Varint{pet.star});
  return Bytes(Standing(id, RoleType::PLAYER, role.place, 0, kSpeed, role.health, Strength(role, kLife), role.level),
               Byte(role.gender), Byte(role.clan), mountAndTitle, role.name, looks, "", role.id, standing, company);
}

// What the client is told.

void SendAppearances(Session& session, const std::vector<ByteArray>& records) {
  session.Answer(ProtocolOut::CMD_CREATURE_MINI, static_cast<std::int16_t>(records.size()), records);
}

ByteArray Ally(const Creature& ally) {
  const ::Person& person = *Known(ally.row);
  Role role{.id = person.id, .name = person.name, .clan = person.clan, .gender = person.gender, .level = person.level};
  role.place = ally.place;
  role.health = Strength(role, kLife);
  return Person(ally.id, role);
}

void SendCharacters(Session& session, const Role& role) {
  std::vector records{Person(errand::kHero, role)};
  for (const Creature& ally : role.allies) records.push_back(Ally(ally));
  if (role.scene == errand::kVillage) {
    Role stranger{.id = 1, .name = "路人甲", .clan = 1, .gender = 1, .place = kStrangerStart};
    stranger.health = Strength(stranger, kLife);
    records.push_back(Person(errand::kStranger, stranger));
  }
  for (const Creature& creature : role.creatures) {
    if (creature.health > 0 || StrengthOf(creature, kLife) == 0) records.push_back(Record(creature));
  }
  SendAppearances(session, records);
}

// Plants and chests of a scene are the client's own.
void Populate(Role& role) {
  constexpr int kFirstId = 1000;
  role.creatures.clear();
  for (const Placed& one : PlacedIn(role.scene)) {
    const auto row = G::Find<G::NewMonsterPo>(one.row);
    const int kind = row ? KindOf(*row) : 0;
    if (kind != RoleType::MONSTER && kind != RoleType::NPC) continue;
    const int id = kFirstId + static_cast<int>(role.creatures.size());
    role.creatures.push_back({id, one.row, one.place, one.place, one.turn, one.interval});
    role.creatures.back().health = StrengthOf(role.creatures.back(), kLife);
  }
}

void SendScene(Session& session, Role& role) {
  constexpr Varint kLine{1};
  role.there = false;
  session.Answer(ProtocolOut::CMD_MAP_TELEPORT, Varint{role.scene}, Hundredths(role.place), kLine);
}

// What the player does.

void MapReady(Session& session, Role& role, ByteArray&) {
  role.there = true;
  session.Answer(ProtocolOut::CMD_MAP_READY, Varint{errand::kHero});
  session.Answer(ProtocolOut::CMD_MAP_UID, Varint{role.scene});
  SendCharacters(session, role);
  SendQuests(session, role);
  TellRun(session, role);
}

void Move(Session&, Role& role, ByteArray& command) { role.place = ReadPlace(command); }

// Through the transmit point that leads there.
void Teleport(Session& session, Role& role, ByteArray& command) {
  const int goal = command.ReadInt();
  for (const auto point : G::All<G::TransmitPo>()) {
    if (point->sceneId != role.scene || point->targetSceneId != goal || goal == role.scene) continue;
    return GoTo(session, role, goal, Vector3(point->targetPosX, 0, point->targetPosZ) / 100);
  }
  session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
}

// For whoever is stuck.
void GoHome(Session& session, Role& role, ByteArray&) { GoTo(session, role, errand::kVillage, Role().place); }

void Ride(Session& session, Role& role, ByteArray& command) {
  const auto mount = G::Find<G::DressPo>(command.ReadInt());
  role.mount = mount ? mount->resourceId : 0;
  session.Answer(ProtocolOut::CMD_MAP_MOUNT, Varint{errand::kHero}, Varint{role.mount}, kZero);
}

// Whom the role may strike.
void SetMode(Session& session, Role&, ByteArray& command) {
  session.Answer(ProtocolOut::CMD_ROLE_PKMODE, Varint{errand::kHero}, Byte(command.ReadInt()));
}

void Stroll(Session& session) {
  constexpr float kNorth = 0;
  session.Answer(ProtocolOut::CMD_MAP_MOVE_START1, Varint{errand::kStranger}, Hundredths(kStrangerStart), kNorth,
                 Hundredths(kStrangerGoal));
}

std::string Place(Session& session) {
  if (!session.role) return "nowhere";
  return std::to_string(session.role->place.x) + " " + std::to_string(session.role->place.z);
}

}  // namespace

void EnterGame(Session& session, const std::function<void()>& reply) {
  Role& role = *session.role;
  if (role.creatures.empty()) Populate(role);
  if (role.health == 0) role.health = Strength(role, kLife);
  const auto where = Bytes(Varint{errand::kHero}, Hundredths(role.place), kZero, kZero);
  const auto guild = Bytes(std::int64_t{role.guild.id}, role.guild.name);
  role.party = {};
  session.Answer(ProtocolOut::CMD_PLAYER_INFO, role.id, Varint{session.userId}, role.name, Byte(role.gender),
                 Byte(role.clan), kNo, kZero, Varint{role.level}, kZero, Varint{role.health},
                 std::int64_t{Held(role, G::ResourcePointType::EXPERIENCE)}, where, guild, Now());
  reply();
  SendFeatures(session, role);
  SendArts(session, role);
  SendCrafts(session, role);
  SendGuild(session, role);
  if (role.veteran) {
    SendCareer(session);
    Greet(session, role);
  }
  SendStrength(session, role);
  SendBelongings(session, role);
  SendPets(session, role);
  TellUnread(session, role);
  if (!Settings::Number("noScenes")) SendScene(session, role);
}

void ResumeGame(Session& session) {
  session.Answer(msg::S2CReconnection{.states = 1});
  SendCharacters(session, *session.role);
}

void GoTo(Session& session, Role& role, int scene, Vector3 place) {
  role.scene = scene;
  role.place = place;
  Populate(role);
  role.allies.clear();
  if (role.run.dungeon != 0) {
    for (const std::int64_t id : role.party.others) {
      const int number = static_cast<int>(role.allies.size());
      role.allies.push_back({.id = errand::kAlly + number, .row = static_cast<int>(id), .place = place});
    }
  }
  SendScene(session, role);
}

void SendCreature(Session& session, const Creature& creature) { SendAppearances(session, {Record(creature)}); }

// At its transmit point, but for the village, where all begin.
Vector3 Arrival(int scene) {
  const auto point =
      G::FirstWhere(G::All<G::TransmitPo>(), [=](const auto& row) { return row->targetSceneId == scene; });
  if (!point || scene == errand::kVillage) return Role().place;
  return Vector3(point->targetPosX, 0, point->targetPosZ) / 100;
}

Varint Hundredth(float part) { return {static_cast<int>(std::lround(part * 100))}; }

ByteArray Hundredths(Vector3 place) { return Bytes(Hundredth(place.x), Hundredth(place.y), Hundredth(place.z)); }

void ServeScenes(GameServer& server) {
  server.OnRole({
      {ProtocolIn::CMD_MAP_HEARTBEAT,
       [](Session& s, Role&, auto&) { s.Answer(ProtocolOut::CMD_MAP_HEARTBEAT, Now()); }},
      {ProtocolIn::CMD_MAP_JUMPDOWN, Move},
      {ProtocolIn::CMD_MAP_JUMPEND, Move},
      {ProtocolIn::CMD_MAP_JUMPPOS, Move},
      {ProtocolIn::CMD_MAP_MOUNT, Ride},
      {ProtocolIn::CMD_MAP_MOVE_END1, Move},
      {ProtocolIn::CMD_MAP_MOVE_POS, Move},
      {ProtocolIn::CMD_MAP_MOVE_START1, Move},
      {ProtocolIn::CMD_MAP_READY, MapReady},
      {ProtocolIn::CMD_MAP_TELEPORT, Teleport},
      {ProtocolIn::CMD_ROLE_BACK_BORN, GoHome},
      {ProtocolIn::CMD_ROLE_PKMODE, SetMode},
      {ProtocolIn::CMD_MAP_TELEPORT1, [](Session& s, Role& role, auto&) { SendCharacters(s, role); }},
  });
  server.On(ProtocolIn::CMD_MAP_HEARTBEAT_EX, [](const SessionPtr&, ByteArray&) {});  // of a client without a role
  server.OnOrder("stroll", Stroll);
  server.OnQuestion("place", Place);
}
