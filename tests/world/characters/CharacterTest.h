/*
 * Puts the hero on an isolated yard and builds floors, walls and characters for the tests that
 * derive from it. Record fills in a character's data, Add brings it into the scene through the
 * manager, and Loaded waits for a model that may come later. Places are given through At, relative
 * to the yard's centre.
 */
#pragma once

#include "engine/motion/Animator.h"
#include "engine/space/Collider.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "world/Ground.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// The hero in a scene, on a yard of the test's own far from the map: 40 by 40, at a height of 2.
class CharacterTest : public GameTest {
 protected:
  static constexpr int kWolf = 201001101, kBandit = 201001102, kGolem = 201001103, kWisp = 201001104;
  static constexpr int kChief = 201001105, kElder = 201001201, kChest = 201001501, kHerb = 201001601;

  CharacterTest() {
    EnterScene();
    Floor(At(0, 0), {40, 40})->Add<NavArea>()->size = {40, 40};
    hero = SceneController::CurrentHero();
    hero->SetPosition(At(0, 0));
    hero->SetSpeed(5);
  }

  // The result is absolute: At(3, -2) is {503, 2, 498}. Add plain offsets to it, not a second At,
  // which would shift by 500 again.
  static Vector3 At(float x, float z) { return {500 + x, 2, 500 + z}; }

  static Ref<SceneNode> Floor(Vector3 at, Vector2 size, int layer = SceneLayer::Ground) {
    constexpr float kThick = 0.2f;
    const auto floor = SceneNode::Make("Floor");
    floor->SetLayer(layer);
    floor->Transform().SetPosition(at);
    const auto box = floor->Add<BoxCollider>();
    box->size = {size.x, kThick, size.y};
    // Lowered by half the thickness, so the top face lies exactly at the given height.
    box->center = {0, -kThick / 2, 0};
    return floor;
  }

  static void Wall(Vector3 at, Vector2 size) {
    const auto wall = SceneNode::Make("Wall");
    // Inactive until size and blocking are set, so the area goes live complete. A wall gets no
    // collider; it exists for navigation alone.
    wall->SetActive(false);
    wall->Transform().SetPosition(at);
    const auto area = wall->Add<NavArea>();
    area->size = size;
    area->blocked = true;
    wall->SetActive(true);
  }

  // A living character of a kind; `row` is its id in the table of that kind.
  Ptr<CharacterVo> Record(int type, int row = 0, Vector3 pos = At(1, 1)) {
    const auto vo = New<CharacterVo>();
    // Counted up from 5001 in each test, so the records of one test don't clash.
    vo->id = ++lastId_;
    vo->type = type;
    vo->pos = pos;
    vo->moveSpeed = 4;
    vo->batHp = vo->batHpMax = 100;
    vo->clanId = 1;
    vo->modelAvatar = 1001;
    vo->leaderId = type == RoleType::KNIGHT || type == RoleType::PET ? SceneController::curUid : 0;
    (type == RoleType::KNIGHT  ? vo->heroId
     : type == RoleType::PET   ? vo->petId
     : type == RoleType::ROBOT ? vo->robotId
                               : vo->monsterTemplateId) = row;
    return vo;
  }

  static Ref<Character> Add(const Ptr<CharacterVo>& vo) {
    CharacterMgr::getInstance().addInScene(vo);
    return SceneController::Instance()->getCharacter(vo->id);
  }
  Ref<Character> Add(int type, int row = 0, Vector3 pos = At(1, 1)) { return Add(Record(type, row, pos)); }

  static Ref<Character> Loaded(const Ref<Character>& character) {
    // A timeout fails the test but still returns the character, whose model is then empty.
    EXPECT_TRUE(Until([&] { return static_cast<bool>(character->modelObj); }));
    return character;
  }

  static testing::AssertionResult Near(Vector3 is, Vector3 wanted, float within = 0.001f) {
    // The bound is inclusive, so a tolerance of 0 asks for an exact hit.
    if (Distance(is, wanted) <= within) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "at " << is.x << ", " << is.y << ", " << is.z;
  }

  Ref<Hero> hero;

 private:
  int lastId_ = 5000;
};

}  // namespace G
