/*
 * Checks two ways in which rewards reach the screen. SceneLoot passes loot text, entries of
 * template and amount separated by commas, to dropTreasure and inspects the pieces that appear in
 * the scene's dictionary. RandomBox lets the server ask a question, presses one of its buttons and
 * plays the reward that comes back.
 */
#include "features/items/widgets/ItemCell.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "ui/Widgets.h"
#include "world/characters/Character.h"
#include "world/scene/RondomBoxMediator.h"
#include "world/scene/SceneController.h"

namespace G {

class SceneLoot : public GameTest {
 protected:
  // Pieces get uids from here on, so uid 91005 is piece number 5.
  static constexpr int kFirstPiece = 91000;

  // The records of the pieces that a monster at (53.5, 50.5) leaves, by their number in the drop.
  static std::map<int, Ptr<CharacterVo>> Drop(const std::string& loot) {
    const auto scene = SceneController::Instance();
    const auto wolf = Appear({.id = 7, .at = {53.5f, 0, 50.5f}});
    scene->dropTreasure(wolf, loot);
    // The pieces are gathered first and removed in a second loop, because removing them changes
    // the dictionary being walked. Removal also keeps one drop from being counted in the next.
    std::map<int, Ptr<CharacterVo>> pieces;
    for (const auto& [id, one] : scene->objDic) {
      if (one->characterVo->type == RoleType::TREASURE) pieces[id - kFirstPiece] = one->characterVo;
    }
    for (const auto& [index, vo] : pieces) scene->delCharacter(vo->id);
    return pieces;
  }
};

TEST_F(SceneLoot, PiecesLieInADiamondAroundTheDead) {
  EnterScene();
  // The first entry becomes five piles, and 23 / 5 gives the 4 in the name of the first one. The
  // second entry adds a single piece, which makes six, with the potion as number 5.
  const auto pieces = Drop("100002|23,101001|1");

  ASSERT_EQ(pieces.size(), 6);
  EXPECT_EQ(pieces.at(0)->name(), "4" + TextOf(10700002));
  // The wolf lies in the cell (53, 50). Piece 0 lands two cells to its left and piece 5 one cell
  // below it, both at a height of 1.5.
  EXPECT_EQ(pieces.at(0)->targetPos, (Vector3{51, 1.5f, 50}));
  const CharacterVo& potion = *pieces.at(5);
  EXPECT_EQ(potion.name(), TextOf(10701001));
  EXPECT_EQ(potion.targetPos, (Vector3{53, 1.5f, 49}));
  EXPECT_EQ(std::tuple(potion.modelAvatar, potion.treasureIndex, potion.treasureCount, potion.treasureQuality),
            std::tuple(70032, 5, 6, 1));
}

TEST_F(SceneLoot, TheNextKillsLootLiesBesideTheLast) {
  EnterScene();
  const auto scene = SceneController::Instance();
  const auto wolf = Appear({.at = {53.5f, 0, 50.5f}});
  // Counted after the wolf has appeared, so only pieces are added: 2 + 3 = 5. If the second drop
  // reused uids of the first, the total would be smaller.
  const auto before = scene->objDic.size();
  for (const char* loot : {"101001|2", "101001|3"}) scene->dropTreasure(wolf, loot);
  EXPECT_EQ(scene->objDic.size(), before + 5);
}

TEST_F(SceneLoot, DropsAreCappedAndBadEntriesSkipped) {
  std::string twenty = "101001|1";
  for (int i = 1; i < 20; ++i) twenty += ",101001|1";
  EnterScene();
  // One entry gives at most 10 pieces and a whole drop at most 15. An amount of 3 still makes five
  // piles. In the last row only the final entry is well formed, and its 2 pieces show that a bad
  // entry is skipped without ending the drop.
  for (const auto& [loot, count] :
       std::vector<std::pair<std::string, std::size_t>>{{"", 0},
                                                        {"101001|25", 10},
                                                        {twenty, 15},
                                                        {"100002|3", 5},
                                                        {"102001|2,101001|1", 1},  // the stone has no model
                                                        {"101001,9|2,x|1,101001|x,101001|-4,101001|2", 2}}) {
    EXPECT_EQ(Drop(loot).size(), count) << loot;
  }
}

class RandomBox : public GameTest {
 protected:
  static constexpr int kEvent = 7;

  // The view opens on the server's message, not on anything the player does.
  static Ref<RandomBoxUI> Ask() {
    Receive(ProtocolOut::CMD_RANDOM_MOSTER, Varint{kEvent});
    return View<RandomBoxUI>();
  }
  static void Reward(int answer) { Receive(ProtocolOut::CMD_RANDOM_MOSTERAWARD, Varint{kEvent}, Varint{answer}); }
};

TEST_F(RandomBox, TheSecondAnswerShowsItsRewardsInARow) {
  const auto view = Ask();
  EXPECT_EQ(view->txt_panel_prompt->GetText(), TextOf(10200021));
  EXPECT_EQ(view->txt_twoBtn->GetText(), TextOf(10200023));
  Press(view->btn_twoBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_RANDOM_MOSTERAWARD, kEvent, 2));
  // Pressing the button only sends the answer. The question stays until the reward arrives.
  EXPECT_TRUE(view->gb_panel->Active());

  Reward(2);
  EXPECT_FALSE(view->gb_panel->Active());
  EXPECT_EQ(view->txt_reward_prompt->GetText(), TextOf(10200025));
  std::vector<Vector3> shown;
  for (const auto& slot : view->itemCellViewList) {
    // Hidden cells are left out. The three visible ones stand 100 apart around the middle.
    if (slot->Node().ActiveInScene()) shown.push_back(slot->Node().Transform().LocalPosition());
  }
  EXPECT_EQ(shown, (std::vector<Vector3>{{-100, 40, 0}, {0, 40, 0}, {100, 40, 0}}));

  Press(view->btn_okBtn);
  // A reward that comes after the view was closed must not open it again.
  Reward(2);
  EXPECT_FALSE(View<RandomBoxUI>());
}

TEST_F(RandomBox, AnAnswerMayBringNothing) {
  const auto view = Ask();
  Press(view->btn_oneBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_RANDOM_MOSTERAWARD, kEvent, 1));
  Reward(1);
  EXPECT_FALSE(view->gb_have->Active());
  EXPECT_TRUE(view->gb_noHave->ActiveInScene());
  EXPECT_EQ(view->txt_notHaveReward_prompt->GetText(), TextOf(10200024));
}

}  // namespace G
