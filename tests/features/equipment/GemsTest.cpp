/*
 * Checks GemProxy and the objects it hands out for slots and recipes. The tests set up inlaid gems
 * and bag items, then read slot states, red points, recipes and compose plans, or call a request
 * and look at the message or tip that follows. Many rows of a table share one test, which works
 * because an item given to a numbered bag slot replaces what lay there before.
 */
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemComposeVO.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "tests/Heard.h"
#include "tests/features/equipment/EquipmentTest.h"

namespace G::equipment_test {

class Gems : public EquipmentTest {
 protected:
  static GemProxy& Model() { return *GemProxy::Instance(); }
};

TEST_F(Gems, SlotsOpenWithTheDragonCave) {
  // Here 1 gives an open slot without a gem, and 0 one that reads both as unlock and as empty.
  // Entry 6 leaves no trace: five slots are printed, and the level after clearing is 2 + 1 = 3,
  // without the ruby 3.
  Inlay(kArms, {{1, kRuby2}, {2, kRuby1}, {3, 1}, {4, 0}, {6, kRuby3}});
  const auto states = [] {
    std::string text;
    for (const auto& [id, slot] : Model().GetGemFillVO(kArms)->slots) {
      // Each flag that holds adds its letter, so a slot that answers to two states at once shows
      // both.
      text += Format("{0}{1}{2}{3} ", slot->IsLock() ? "L" : "", slot->IsUnlock() ? "U" : "",
                     slot->IsEmpty() ? "E" : "", slot->IsFillIn() ? "G" : "");
    }
    return text;
  };
  EXPECT_EQ(states(), "G L L L L ");
  // The ruby 1 sits in a slot that is still locked, so it adds no level until the floors are
  // cleared.
  EXPECT_EQ(Model().allGemLevel(), 2);
  ClearFloors(12);
  EXPECT_EQ(states(), "G G E UE U ");
  EXPECT_EQ(Model().allGemLevel(), 3);
  // A ruby 2 is worth 25 and a ruby 1 is worth 10.
  EXPECT_EQ(Model().GetGemFillVO(kArms)->GetTotalValue(), 35);
  EXPECT_EQ(Model().getFillInGemByType(1).size(), 2u);
  LogOut();
  EXPECT_EQ(states(), "U L L L L ") << "the cave is forgotten too";
}

TEST_F(Gems, TheBagOffersEachFittingGemOnceTheBestFirst) {
  for (const int gem : {kSapphire1, kRuby1, kRuby3, kRuby1}) GiveItem(gem);
  std::vector<IdNumberVo> offered;
  // The number after the x is the id of the gem's record, not an amount: the two rubies of level 1
  // are listed once, as 103001x1.
  for (const auto& gem : GemProxy::GetGemInBag(kRing)) offered.push_back({gem->gemId, gem->id});
  EXPECT_EQ(Listed(offered), "103004x2 103001x1");
}

TEST_F(Gems, APositionIsLitForWhatCanBeDoneThere) {
  EXPECT_FALSE(IsRed(RedPointType::GEM_ARMS)) << "closed";
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ROLE_GEM);
  struct Case {
    const char* why;
    int inlaid, inBag, count;
    bool lit;
  };
  // Raising takes three rubies of level 2, and the inlaid one is the first of them. Six of level 1
  // make the other two, three for each, while five make just one and leave the position dark.
  for (const Case& each : {Case{"to unlock", 0, kOre, 1, true},
                           {"another colour", 1, kSapphire1, 1, false},
                           {"to inlay", 1, kRuby1, 1, true},
                           {"too few", kRuby2, kRuby1, 5, false},
                           {"to raise", kRuby2, kRuby1, 6, true},
                           {"as good", kRuby2, kRuby2, 1, false},
                           {"to replace", kRuby2, kRuby3, 1, true},
                           {"the highest", kRuby3, kRuby3, 9, false},
                           {"unknown", 999, kRuby3, 1, false}}) {
    Inlay(kArms, {{1, each.inlaid}});
    GiveItem(each.inBag, each.count, 1);
    EXPECT_EQ(IsRed(RedPointType::GEM_ARMS), each.lit) << each.why;
    EXPECT_EQ(Model().GetGemFillVO(kArms)->GetSlot(1)->IsSlotRedPointShow(), each.lit) << each.why;
  }
  // The bag still holds the ruby 3 of the last row.
  Inlay(kArms, {{1, kRuby1}});
  EXPECT_FALSE(Model().CanGemLvUp(kArms)) << "a better gem is no material";
}

TEST_F(Gems, ARecipeCountsWhatItCanMakeAndWhatItLacks) {
  const GemComposeVO recipe{2};
  // One round takes three gems and two ore, so 7 and 9 allow min(7/3, 9/2) = 2 rounds. The first
  // number of the shortage is its kind: 1 for none, 2 for gems, 3 for ore, 4 for both. With both
  // lacking the amount is that of the ore, so one gem and one ore give 4x1.
  for (const auto& [gems, ore, times, shortage] :
       {std::tuple(7, 9, 2, "1x0"), {9, 3, 1, "1x0"}, {9, 1, 0, "3x1"}, {1, 2, 0, "2x2"}, {1, 1, 0, "4x1"}}) {
    GiveItem(kRuby2, gems, 1);
    GiveItem(kOre, ore, 2);
    EXPECT_EQ(recipe.IsCostEnoughNumber(), times);
    EXPECT_EQ(IsRed(RedPointType::GEM_LV_UP), times > 0);
    EXPECT_EQ(Listed({recipe.GetWillCostList()}), shortage);
  }
}

TEST_F(Gems, APlanGoesDownTheLevelsUntilTheBagSuffices) {
  GiveItem(kRuby2, 1, 1);
  // Three rubies of level 2 are needed and one is there, so the other two take six of level 1; a
  // seventh stays unspent. The whole plan asks for four ore, so with three of them the outcome is
  // 3x1.
  for (const auto& [lowest, ore, outcome, spent] : {std::tuple(6, 9, "1x0", "103006x1 103001x6 102002x4"),
                                                    {7, 3, "3x1", "103006x1 103001x6 102002x3"},
                                                    {5, 9, "2x0", "103006x1 103001x5"}}) {
    GiveItem(kRuby1, lowest, 2);
    GiveItem(kOre, ore, 3);
    std::vector<IdNumberVo> plan;
    EXPECT_EQ(Listed({Model().OldComposeCheck(2, plan)}), outcome);
    EXPECT_EQ(Listed(plan), spent);
  }
}

TEST_F(Gems, RequestsNamePositionAndSlot) {
  GemProxy::RequestGemFill(6, 2, kRuby1);
  GemProxy::RequestGemUnFill(7, 3);
  GemProxy::RequestGemCompose(8, 4);
  GemProxy::SendGemUnlock(1, 5);
  Settle();
  const auto fill = Sent<msg::C2SGemToSlot>();
  const auto unload = Sent<msg::C2SGemUnload>();
  const auto raise = Sent<msg::C2SGemCompose>();
  EXPECT_EQ(std::tuple(fill->slotPos, fill->gemPos, fill->gemItemId), std::tuple(6, 2, kRuby1));
  EXPECT_EQ(std::tuple(unload->slotId, unload->gemPos), std::tuple(7, 3));
  // Raising a gem in its slot names no gem and sends 0. Composing in the bag uses the same message
  // with the gem's id filled in.
  EXPECT_EQ(std::tuple(raise->slotPos, raise->gemPos, raise->gemItemId), std::tuple(8, 4, 0));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GEM_IDX_UNLOCK, std::uint8_t{1}, std::uint8_t{5}));
}

TEST_F(Gems, ComposingNeedsARecipeAndItsGems) {
  GemProxy::SendComposeGem({99});
  EXPECT_EQ(Tips(), TextOf(21800207));
  GiveItem(kRuby1, 2);
  GemProxy::SendComposeGem({1});
  EXPECT_EQ(Tips(), TextOf(19911000));
  EXPECT_FALSE(Sent<msg::C2SGemCompose>());
  GiveItem(kRuby1);
  GemProxy::SendComposeGem({1});
  Settle();
  EXPECT_EQ(Sent<msg::C2SGemCompose>()->gemItemId, kRuby1);

  Heard changed(NotificationConstant::SLOT_STATE_CHANGE);
  // SLOT_STATE_CHANGE follows just one of the two results.
  for (const int result : {0, 1}) Receive(msg::S2CGemCompose{.result = result});
  EXPECT_EQ(Tips(), TextOf(19911001));
  EXPECT_EQ(changed.Times(), 1);
}

}  // namespace G::equipment_test
