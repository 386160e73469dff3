/*
 * Plays the server's side of a scene change: it builds commands as bytes and hands them to the
 * client through GameTest::Receive. A full entry runs in a fixed order: login if there is no scene
 * yet, teleport order, wait for the client's ready report, uids, then the hero's own record. Hero
 * and bystanders go through the same record builder, a common part followed by a tail that depends
 * on the kind. No state is kept here; what one step leaves for the next lives in the client's role
 * and scene controller.
 */
#include "tests/EnterScene.h"

#include "features/role/RoleInfoProxy.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Session.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::enterscene {

static std::uint8_t Byte(int value) { return static_cast<std::uint8_t>(value); }
// Clan 1 gives model 1001 and weapon 1101.
static Varint Model(const TestCharacter& one) { return {1000 + one.clan}; }
static Varint Weapon(const TestCharacter& one) { return {1100 + one.clan}; }

// The order and the C++ type of the arguments are the layout, so dropping a cast or a zero would
// shift whatever the client reads after it.
static ByteArray PlayerPart(const TestCharacter& one) {
  constexpr Varint no{0};
  const auto looks = GameTest::Bytes(Model(one), Weapon(one), no, no, no, no, no, no, no);
  const auto standing = GameTest::Bytes(Byte(0), Byte(one.pkMode), Byte(one.camp), Byte(0));
  return GameTest::Bytes(Byte(one.gender), Byte(one.clan), Varint{one.mount}, no, no, "", no, one.name, looks, "",
                         one.roleId, standing, std::int16_t{0}, Byte(one.witness), Byte(one.hidden), no,
                         Varint{one.pet}, Varint{one.guildId}, "", no);
}

// The tail of a record. A kind without a case gets an empty one, so its record ends with the
// common part.
static ByteArray KindPart(const TestCharacter& one) {
  const Varint row{one.row}, leader{one.leader};
  switch (one.kind) {
    case RoleType::PLAYER:
      return PlayerPart(one);
    case RoleType::MONSTER:
    case RoleType::NPC:
      return GameTest::Bytes(row, Byte(0));
    case RoleType::KNIGHT:
    case RoleType::PET:
      return GameTest::Bytes(row, one.name, leader);
    case RoleType::MIRROR:
      return GameTest::Bytes(one.name, Model(one), Weapon(one), leader, Byte(one.clan), Varint{0});
    case RoleType::ROBOT:
      return GameTest::Bytes(row, one.name, one.roleId, leader);
    case RoleType::TYPE_CHALLENGE:
      return GameTest::Bytes(one.name, Model(one), Weapon(one), Byte(one.clan));
    case RoleType::CHEST:
    case RoleType::COLLECTION:
    case RoleType::AIRWALL:
    case RoleType::AIRWALL_FAKE:
    case RoleType::BUFF_POINT:
      return GameTest::Bytes(row);
    default:
      return {};
  }
}

}  // namespace G::enterscene

// Coordinates travel as whole hundredths: {53, 0, 50} becomes 5300, 0, 5000. Rounding keeps a
// product that lands just below a whole number from losing a hundredth.
G::ByteArray Hundredths(engine::Vector3 place) {
  const auto part = [](float value) { return G::Varint{static_cast<int>(std::lround(value * 100))}; };
  return GameTest::Bytes(part(place.x), part(place.y), part(place.z));
}

// A flag in the middle tells whether there is a goal, but its coordinates come only after the
// selectable byte, just before the tail. Without a goal an empty array stands in their place. A
// speed of 5 is sent as 500.
G::ByteArray AppearRecord(const TestCharacter& one) {
  using G::Varint;
  using G::enterscene::Byte;
  constexpr std::int16_t kBuffs = 0;
  return GameTest::Bytes(Varint{one.id}, Byte(one.kind), Hundredths(one.at), Varint{static_cast<int>(one.speed * 100)},
                         Varint{one.hp}, Varint{one.maxHp}, Byte(one.goal.has_value()), Byte(one.camp),
                         Varint{one.direction}, kBuffs, static_cast<std::int16_t>(one.level), Byte(one.selectable),
                         one.goal ? Hundredths(*one.goal) : G::ByteArray(), G::enterscene::KindPart(one));
}

void Announce(const std::vector<TestCharacter>& characters) {
  std::vector<G::ByteArray> records;
  std::ranges::transform(characters, std::back_inserter(records), AppearRecord);
  GameTest::Receive(G::ProtocolOut::CMD_CREATURE_MINI, static_cast<std::int16_t>(records.size()), records);
}

engine::Ref<G::Character> Appear(const TestCharacter& character) {
  Announce({character});
  const auto made = G::SceneController::Instance()->getCharacter(character.id);
  // The reference is tested again on each pass, so the wait also ends if the character goes away
  // meanwhile. Running out of time is no failure: the character is returned without a model.
  if (made) std::ignore = GameTest::Until([&] { return !made || made->modelObj; }, 3);  // not everybody gets one
  return made;
}

void Disappear(const std::vector<int>& ids) {
  std::vector<G::Varint> list;
  for (const int id : ids) list.push_back({id});
  GameTest::Receive(G::ProtocolOut::CMD_CREATURE_REMOVE, static_cast<std::int16_t>(list.size()), list);
}

void LogRoleIn() {
  if (G::MyRole().roleid == 0) GiveRole();
  GameTest::Receive(G::ProtocolOut::CMD_LOGIN, std::uint8_t{1}, G::Varint{1});
}

void OrderTeleport(const TestScene& scene) {
  constexpr G::Varint kLine{1};
  GameTest::Receive(G::ProtocolOut::CMD_MAP_TELEPORT, G::Varint{scene.id}, Hundredths(scene.at), kLine);
}

bool AwaitMapReady() {
  return GameTest::Until([] { return bool(GameTest::SentCommand(G::ProtocolIn::CMD_MAP_READY)); });
}

// The uid goes out before the record, and both must be kHeroUid for the record to be the hero's.
// Fields not set here, such as hp and speed, keep the defaults of TestCharacter.
engine::Ref<G::Hero> SpawnHero(engine::Vector3 at) {
  GameTest::Receive(G::ProtocolOut::CMD_MAP_READY, G::Varint{TestScene::kHeroUid});
  GameTest::Receive(G::ProtocolOut::CMD_MAP_UID, G::Varint{TestScene::kMapUid});
  const auto& role = G::MyRole();
  Appear({.id = TestScene::kHeroUid,
          .kind = G::RoleType::PLAYER,
          .at = at,
          .level = role.level,
          .name = role.name(),
          .roleId = role.roleid,
          .gender = role.gender,
          .clan = role.clan});
  return G::SceneController::CurrentHero();
}

engine::Ref<G::Hero> EnterScene(const TestScene& scene) {
  // Taken before the teleport, to be compared with the hero found afterwards.
  const auto before = G::SceneController::CurrentHero();
  if (!G::SceneController::curScenePo) LogRoleIn();
  OrderTeleport(scene);
  if (!AwaitMapReady()) throw engine::Fault("the client doesn't load scene " + std::to_string(scene.id));
  const auto hero = SpawnHero(scene.at);
  if (!hero || !hero->modelObj) throw engine::Fault("the hero doesn't appear");
  // The same object as before means that the scene was entered without a load, as with kFlashback.
  if (hero == before) return hero;  // nothing was loaded

  GameTest::Settle();  // the main screen ends the load
  GameTest::Run(0.2f);
  return hero;
}

// No teleport is ordered and no ready report awaited. Unlike EnterScene it doesn't check the
// outcome, so the result may be none.
engine::Ref<G::Hero> ReturnToScene() {
  G::ReconnectProxy::Instance().RequestRebuildScene();
  GameTest::Receive(msg::S2CReconnection{.states = 1});
  const auto hero = SpawnHero();
  GameTest::Run(0.2f);
  return hero;
}
