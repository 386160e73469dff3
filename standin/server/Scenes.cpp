#include "standin/server/Scenes.h"

#include "config/define/RoleType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Items.h"
#include "net/messages/Session.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/GameServer.h"
#include "standin/server/Role.h"
#include "standin/server/Settings.h"
#include "standin/server/Veteran.h"

namespace {

using engine::Vector3;
using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::RoleType;
using G::Varint;

constexpr Varint kZero{0};
constexpr std::uint8_t kNo = 0, kYes = 1;
constexpr std::int16_t kNone = 0, kOne = 1;  // counts
constexpr int kFullHealth = 100, kBlow = 60;
constexpr Vector3 kElderPlace{45, 0, 62}, kWolfPlace{54, 0, 66}, kCityGate{30, 0, 160};
constexpr Vector3 kStrangerStart{60, 0, 50}, kStrangerGoal{60, 0, 56};

std::uint8_t Byte(int value) { return static_cast<std::uint8_t>(value); }

ByteArray Hundredths(Vector3 place) {
  const auto part = [](float value) { return Varint{static_cast<int>(std::lround(value * 100))}; };
  return Bytes(part(place.x), part(place.y), part(place.z));
}

Vector3 ReadPlace(ByteArray& command) {
  const auto part = [&] { return static_cast<float>(command.ReadInt()) / 100; };
  return {part(), part(), part()};
}

// The records by which characters appear.

ByteArray Standing(int id, int kind, Vector3 place, int health, int level) {
  constexpr Varint kSpeed{500};
  return Bytes(Varint{id}, Byte(kind), Hundredths(place), kSpeed, Varint{health}, Varint{kFullHealth}, kNo, kNo, kZero,
               kNone, static_cast<std::int16_t>(level), kYes);
}

ByteArray Creature(int id, int kind, int row, Vector3 place, int health = kFullHealth) {
  return Bytes(Standing(id, kind, place, health, 1), Varint{row}, kNo);
}

ByteArray Person(int id, const Role& role) {
  constexpr std::uint8_t kPeaceful = 1;
  const auto mountAndTitle = Bytes(kZero, kZero, kZero, "", kZero);
  const auto looks = Bytes(Varint{role.Model()}, Varint{role.Weapon()}, std::vector(7, kZero));
  const auto standing = Bytes(kNo, kPeaceful, kNo, kNo, kNone, kNo, kNo);
  const auto company = Bytes(kZero, kZero, kZero, "", kZero);
  return Bytes(Standing(id, RoleType::PLAYER, role.place, kFullHealth, role.level), Byte(role.gender), Byte(role.clan),
               mountAndTitle, role.name, looks, "", role.id, standing, company);
}

// What the client is told.

void SendCharacters(Session& session, const Role& role) {
  constexpr int kElderRow = 201001201, kWolfRow = 201001101;
  std::vector records{Person(errand::kHero, role)};
  if (role.scene == errand::kVillage) {
    const Role stranger{.id = 1, .name = "路人甲", .clan = 1, .gender = 1, .place = kStrangerStart};
    records.push_back(Person(errand::kStranger, stranger));
    records.push_back(Creature(errand::kElder, RoleType::NPC, kElderRow, kElderPlace));
    if (role.wolfHealth > 0) {
      records.push_back(Creature(errand::kWolf, RoleType::MONSTER, kWolfRow, kWolfPlace, role.wolfHealth));
    }
  }
  session.Answer(ProtocolOut::CMD_CREATURE_MINI, static_cast<std::int16_t>(records.size()), records);
}

void SendScene(Session& session, const Role& role) {
  constexpr Varint kLine{1};
  session.Answer(ProtocolOut::CMD_MAP_TELEPORT, Varint{role.scene}, Hundredths(role.place), kLine);
}

void SendQuests(Session& session, const Role& role) {
  constexpr Varint kRunning{1};
  if (role.quest == 0) return session.Answer(ProtocolOut::CMD_TASK_LIST, kNone);
  session.Answer(ProtocolOut::CMD_TASK_LIST, kOne, Varint{role.quest}, kZero, kZero, kRunning, kZero, kZero);
}

void SendBag(Session& session, const Role& role) {
  if (role.potions == 0) return;
  session.Answer(msg::S2CItemList{.item = {{.itemId = errand::kPotion, .idx = 1, .num = role.potions}}});
}

void FinishQuest(Session& session, Role& role, int next) {
  session.Answer(ProtocolOut::CMD_TASK_DEL, Varint{std::exchange(role.quest, next)});
  SendQuests(session, role);
}

// What the player does.

void MapReady(Session& session, Role& role, ByteArray&) {
  session.Answer(ProtocolOut::CMD_MAP_READY, Varint{errand::kHero});
  session.Answer(ProtocolOut::CMD_MAP_UID, Varint{role.scene});
  SendCharacters(session, role);
  SendQuests(session, role);
}

void Move(Session&, Role& role, ByteArray& command) { role.place = ReadPlace(command); }

void Teleport(Session& session, Role& role, ByteArray& command) {
  if (command.ReadInt() != errand::kCity) return;
  role.scene = errand::kCity;
  role.place = kCityGate;
  SendScene(session, role);
}

void Talk(Session& session, Role& role, ByteArray&) {
  constexpr float kEarshot = 5;
  if (Distance(role.place, kElderPlace) > kEarshot) return;
  if (role.quest == errand::kGreeting) return FinishQuest(session, role, errand::kHunt);
  if (role.quest == errand::kReport) FinishQuest(session, role, 0);
}

void Attack(Session& session, Role& role, ByteArray& command) {
  constexpr Varint kHero{errand::kHero}, kWolf{errand::kWolf}, kPlainHit{1};
  const int target = command.ReadInt(), skill = command.ReadInt();
  if (target != errand::kWolf || role.wolfHealth == 0) return;
  role.wolfHealth = std::max(role.wolfHealth - kBlow, 0);
  session.Answer(ProtocolOut::CMD_MAP_DAMAGE, kWolf, kHero, Varint{role.wolfHealth}, Varint{kFullHealth}, Varint{kBlow},
                 kPlainHit, Varint{skill});
  if (role.wolfHealth > 0) return;
  session.Answer(ProtocolOut::CMD_MAP_DIE, kWolf, kHero, "");
  ++role.potions;
  SendBag(session, role);
  session.Answer(ProtocolOut::CMD_PLAYER_LEVEL, kHero, Varint{++role.level});
  if (role.quest == errand::kHunt) FinishQuest(session, role, errand::kReport);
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
  const Role& role = *session.role;
  const auto where = Bytes(Varint{errand::kHero}, Hundredths(role.place), kZero, kZero);
  const auto noGuild = Bytes(std::int64_t{0}, "");
  session.Answer(ProtocolOut::CMD_PLAYER_INFO, role.id, Varint{session.userId}, role.name, Byte(role.gender),
                 Byte(role.clan), kNo, kZero, Varint{role.level}, kZero, Varint{kFullHealth}, std::int64_t{0}, where,
                 noGuild, Now());
  reply();
  // The chat bar, for its button that leads to the settings.
  const std::vector<int> features{G::OpenSystemType::OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM,
                                  G::OpenSystemType::OPEN_SYSTEM_SETTING_SYSTEM};
  session.Answer(ProtocolOut::CMD_OPENEDSYATEM_INFO, static_cast<int>(features.size()), features);
  if (role.veteran) SendCareer(session);
  SendBag(session, role);
  if (!Settings::Number("noScenes")) SendScene(session, role);
}

void ResumeGame(Session& session) {
  session.Answer(msg::S2CReconnection{.states = 1});
  SendCharacters(session, *session.role);
}

void ServeScenes(GameServer& server) {
  using Handler = void (*)(Session&, Role&, ByteArray&);
  const std::pair<int, Handler> handlers[] = {
      {ProtocolIn::CMD_MAP_ATK, Attack},
      {ProtocolIn::CMD_MAP_HEARTBEAT,
       [](Session& s, Role&, auto&) { s.Answer(ProtocolOut::CMD_MAP_HEARTBEAT, Now()); }},
      {ProtocolIn::CMD_MAP_MOVE_END1, Move},
      {ProtocolIn::CMD_MAP_MOVE_POS, Move},
      {ProtocolIn::CMD_MAP_READY, MapReady},
      {ProtocolIn::CMD_MAP_TELEPORT, Teleport},
      {ProtocolIn::CMD_MAP_TELEPORT1, [](Session& s, Role& role, auto&) { SendCharacters(s, role); }},
      {ProtocolIn::CMD_TASK_LIST, [](Session& s, Role& role, auto&) { SendQuests(s, role); }},
      {ProtocolIn::CMD_TASK_NOTIFY, Talk},
  };
  for (const auto& [id, handler] : handlers) {
    server.On(id, [handler](const SessionPtr& session, ByteArray& command) {
      if (session->role) handler(*session, *session->role, command);
    });
  }
  server.OnOrder("stroll", Stroll);
  server.OnQuestion("place", Place);
}
