/*
 * Starts and ends the hero's fight and listens whether the scene's sound root is playing. The drum
 * depends on both the fight and the scene state, so the state is switched by hand for the last
 * case.
 */
#include "engine/motion/AudioSource.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneItemRootController.h"
#include "world/scene/SceneState.h"

namespace G {

class FightDrumTest : public GameTest {
 protected:
  static bool HeardAfter(float seconds) {
    Run(seconds);
    return SceneItemRootController::getRootByType(SceneItemRootType::Sound)->Get<AudioSource>()->IsPlaying();
  }
};

TEST_F(FightDrumTest, BeatsBelowTheMusicOfAFightInTheOpen) {
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(HeardAfter(1));
  BattleProxy::LeaderEnterBattle(true);
  EXPECT_TRUE(HeardAfter(1));
  BattleProxy::LeaderEnterBattle(false);
  // Still heard 2 s after the fight, silent after 5 s.
  EXPECT_TRUE(HeardAfter(2)) << "it fades";
  EXPECT_FALSE(HeardAfter(3));
  SceneController::sceneState = SceneState::Dungeon;
  BattleProxy::LeaderEnterBattle(true);
  EXPECT_FALSE(HeardAfter(1));
}

}  // namespace G
