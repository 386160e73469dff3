/*
 * Follows characters from their record through death to removal, and through hiding and model
 * changes. A record's hit points and direction are set before it is added, since the character
 * takes its first state from them. Dying either takes a character out of the scene's table or
 * leaves him lying there, depending on kind and row; where he is taken out, his node goes in its
 * own time.
 */
#include "config/define/AnimationType.h"
#include "engine/space/Renderer.h"
#include "tests/world/characters/CharacterTest.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

class CharacterLife : public CharacterTest {};

TEST_F(CharacterLife, NameWithAnUnderscoreIsNotShown) {
  CharacterVo vo;
  vo.SetName("Li Bai");
  EXPECT_EQ(vo.name(), "Li Bai");
  vo.SetName("s1_77");
  EXPECT_EQ(vo.name(), TextOf(22500147));
}

TEST_F(CharacterLife, RecordRemembersTheDressesBefore) {
  CharacterVo vo;
  vo.setCurrentDress(1, 2, 3, 4);
  // The second call shifts the first four values into the last fields before storing its own.
  vo.setCurrentDress(5, 6, 7, 8);
  EXPECT_EQ((std::array{vo.lastBodyDressId, vo.lastHorseDressId, vo.lastWingDressId, vo.lastWeaponDressId,
                        vo.bodyDressId, vo.horseDressId, vo.wingDressId, vo.weaponDressId}),
            (std::array{1, 2, 3, 4, 5, 6, 7, 8}));
}

TEST_F(CharacterLife, FighterWithoutHitPointsAppearsAsACorpse) {
  // One hit point is enough to stand, and the elder stands even with none, as he is no fighter.
  const struct {
    int type, row, hp;
    bool dead;
  } cases[] = {{RoleType::MONSTER, kWolf, 0, true},
               {RoleType::MONSTER, kWolf, 1, false},
               {RoleType::KNIGHT, 1, 0, true},
               {RoleType::NPC, kElder, 0, false}};
  for (const auto& [type, row, hp, dead] : cases) {
    SCOPED_TRACE(type);
    const auto vo = Record(type, row);
    vo->batHp = hp;
    vo->direct = 135;
    const auto character = Loaded(Add(vo));
    Settle();
    EXPECT_NEAR(character->Node().Transform().Euler().y, 135, 0.01f);
    EXPECT_EQ(character->currentStatus(), dead ? CharacterStatusType::DIE : CharacterStatusType::IDLE);
    EXPECT_EQ(vo->state == RoleType::STATE_DIE, dead);
  }
}

TEST_F(CharacterLife, APlayerWhoHasFallenBeforeLiesThere) {
  const auto vo = Record(RoleType::PLAYER);
  vo->batHp = 0;
  const auto fallen = Loaded(Add(vo));
  Run(1);
  EXPECT_EQ(fallen->animator->State().name, NameHash(AnimationType::Die));
}

TEST_F(CharacterLife, CorpseLeavesTheTableAtOnceAndTheSceneInItsOwnTime) {
  // Seconds from death until the node is gone; 0 means within the call to Die itself, with no
  // frame in between.
  const struct {
    int type, row;
    float seconds;
  } cases[] = {{RoleType::MONSTER, kWolf, 2}, {RoleType::MONSTER, kBandit, 3.5f}, {RoleType::MONSTER, kGolem, 5},
               {RoleType::MONSTER, kWisp, 0}, {RoleType::CHEST, kChest, 0},       {RoleType::KNIGHT, 1, 2},
               {RoleType::ROBOT, 2, 2}};
  for (const auto& [type, row, seconds] : cases) {
    SCOPED_TRACE(row);
    const auto vo = Record(type, row);
    const auto character = Loaded(Add(vo));
    character->Die();
    EXPECT_FALSE(SceneController::Instance()->getCharacter(vo->id));
    if (seconds > 0) {
      // Looks 0.2 seconds before and after the time, so a smaller change to these times goes
      // unnoticed.
      Run(seconds - 0.2f);
      ASSERT_TRUE(character);
      EXPECT_NEAR(character->Position().y, row == kGolem ? 0 : 2, 0.1f);
      Run(0.4f);
    }
    EXPECT_FALSE(character);
  }
}

TEST_F(CharacterLife, PlayersAndLastingRobotsStayWhereTheyFell) {
  for (const auto& character : {Add(RoleType::PLAYER), Add(RoleType::ROBOT, 1)}) {
    character->RunToPoint(At(15, 1));
    Run(0.5f);
    const Vector3 fell = character->Position();
    character->Die();
    // Longer than the 5 seconds of the slowest corpse above.
    Run(6);
    EXPECT_EQ(SceneController::Instance()->getCharacter(character->characterVo->id), character);
    EXPECT_EQ(character->currentStatus(), CharacterStatusType::DIE);
    EXPECT_TRUE(Near(character->Position(), fell));
  }
}

TEST_F(CharacterLife, CorpseThatIsSwitchedOffStillGoes) {
  const auto wolf = Loaded(Add(RoleType::MONSTER, kWolf));
  wolf->Die();
  // An inactive node must not hold up its removal, still due 2 seconds after death.
  wolf->Node().SetActive(false);
  Run(2.2f);
  EXPECT_FALSE(wolf);
}

TEST_F(CharacterLife, NewModelReplacesTheOldOneAndIsHiddenLikeIt) {
  const auto wolf = Loaded(Add(RoleType::MONSTER, kWolf));
  const auto first = wolf->modelObj;
  CharacterMgr::getInstance().setRolesVisibel(false);
  EXPECT_FALSE(first->Active());
  EXPECT_FALSE(wolf->m_collider->IsEnabled());

  SceneNodeFactory::loadModel(wolf->characterVo, wolf);
  // The old model stays until the new one is there, and the new one must take over the hidden
  // state rather than start visible.
  ASSERT_TRUE(Until([&] { return !first; }));
  EXPECT_EQ(wolf->modelObj->Parent().Get(), &wolf->Node());
  EXPECT_FALSE(wolf->modelObj->Active());

  wolf->SetVisibel(true);
  EXPECT_TRUE(wolf->modelObj->Active() && wolf->meshRendere->IsEnabled() && wolf->m_collider->IsEnabled());
}

TEST_F(CharacterLife, HiddenPlayerKeepsItsModelRunningButShowsNothing) {
  const auto player = Loaded(Add(RoleType::PLAYER))->As<Player>();
  Run(0.5f);
  player->goWeapon = SceneNode::Make("Sword");
  player->SetVisibel(false);
  // A player is hidden by his renderer, where the wolf above had its whole model switched off. The
  // weapon is a node of its own and is switched off separately.
  EXPECT_TRUE(player->modelObj->Active());
  EXPECT_FALSE(player->meshRendere->IsEnabled());
  EXPECT_FALSE(player->goWeapon->Active());
}

}  // namespace G
