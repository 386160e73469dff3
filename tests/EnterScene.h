#pragma once

#include "config/define/RoleType.h"
#include "net/wire/ByteArray.h"

namespace G {
class Character;
class Hero;
}  // namespace G

// Both maps have level ground at height 0 from the origin to (200, 200) or beyond, and a house from 90 to 110 on both
// axes. The village places a few things of its own; the city is empty.
struct TestScene {
  static constexpr int kVillage = 201001, kCity = 201003;
  static constexpr int kFlashback = 201002;  // on the village's map, entered without a load
  static constexpr int kDungeon = 204001;
  static constexpr int kHeroUid = 500, kMapUid = 77;

  int id = kCity;
  engine::Vector3 at{50, 0, 50};
};

// A character as the server announces it: Appear({.id = 7, .kind = RoleType::NPC, .row = 201001201, .at = {52, 0,
// 50}}).
struct TestCharacter {
  static constexpr int kWolf = 201001101;

  int id = 1;
  int kind = G::RoleType::MONSTER;
  int row = kWolf;  // of the monster, companion, robot or pet; unused for players
  engine::Vector3 at{53, 0, 50};
  std::optional<engine::Vector3> goal;  // it is on its way there
  int direction = 0;
  float speed = 5;
  int hp = 1000, maxHp = 1000;
  int camp = 0, level = 1;
  bool selectable = true;
  int leader = 0;  // of a companion, mirror, robot or pet
  std::string name = "路人甲";
  // Players and their likes. The model and the weapon are those of the clan.
  std::int64_t roleId = 0;
  int gender = 1, clan = 1, mount = 0, pkMode = 1, guildId = 0, pet = 0;
  bool witness = false, hidden = false;
};

// All as the server sends it, in a `GameTest`.

// From any scene or from none, to where the hero stands with its model and the scene has had its post-load work.
// Logs a role in first when there is none; for a particular one, call `GiveRole` before.
engine::Ref<G::Hero> EnterScene(const TestScene& scene = {});
// To where he was, on a new line.
engine::Ref<G::Hero> ReturnToScene();
// Its steps.
void LogRoleIn();
void OrderTeleport(const TestScene& scene);
[[nodiscard]] bool AwaitMapReady();  // takes the client's report
engine::Ref<G::Hero> SpawnHero(engine::Vector3 at = TestScene().at);

// Waits for the model. None when the client made no character of it.
engine::Ref<G::Character> Appear(const TestCharacter& character);
void Announce(const std::vector<TestCharacter>& characters);  // in one command, and without the wait
void Disappear(const std::vector<int>& ids);

// For commands of one's own.
G::ByteArray AppearRecord(const TestCharacter& character);
G::ByteArray Hundredths(engine::Vector3 place);
