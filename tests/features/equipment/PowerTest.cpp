/*
 * Checks how PowerProxy turns attributes, pieces and gems into combat power. The fixture replaces
 * the attribute table with small weights, so each expected sum can be worked out by hand. Worn
 * pieces, enhancement and inlaid gems are then added step by step, and the last test compares
 * pieces by the power that results.
 */
#include "config/records/AttributePo.h"
#include "config/records/RoleStepAtbPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/role/AdvancedViewProxy.h"
#include "tests/GiveTables.h"
#include "tests/features/equipment/EquipmentTest.h"

namespace G::equipment_test {

class CombatPower : public EquipmentTest {
 protected:
  CombatPower() {
    // The last field holds one weight per clan, parted by a bar: attribute 6 weighs 2 for clan 1
    // and 3 for clan 2. A clan without a weight, an empty field and an unknown attribute each
    // count as 0.
    GiveTable<AttributePo>(R"([6, 10300006, 0, 0, "2|3"], [7, 10300007, 0, 0, "1.5"], [9, 10300009, 0, 0, "0.25|1"],
                              [10, 10300010, 0, 0, ""], [11, 10300011, 0, 0, "4"])");
  }
};

TEST_F(CombatPower, AnAttributeCountsByItsWeightForTheClan) {
  // Attribute 7 weighs 1.5, so 3 of it make 4.5 and are told as 4, and -3 as -4.
  for (const auto& [attribute, value, clan, power] : {std::tuple(7, 3, 1, 4),
                                                      {7, -3, 1, -4},
                                                      {6, 5, 2, 15},
                                                      {6, 5, 0, 0},
                                                      {7, 5, 2, 0},
                                                      {10, 5, 1, 0},
                                                      {99, 5, 1, 0}}) {
    EXPECT_EQ(PowerProxy::getAttrPower({{attribute, value}}, clan), power) << attribute << " for " << clan;
  }
  // The handbook's power isn't rounded: 3 * 1.5 + 1 * 0.25 stays 4.75.
  EXPECT_EQ(PowerProxy::getHandbookPower({{7, 3}, {9, 1}}), 4.75f);
  Facade::Proxy<AdvancedViewProxy>()->PutStage({.mStage = 1,
                                                .mOldAttr = {Find<RoleStepAtbPo>(101), Find<RoleStepAtbPo>(102)},
                                                .mTempAttr = {Find<RoleStepAtbPo>(201)}});
  EXPECT_EQ(PowerProxy::AdvancePower(), 20 * 2 + 40 * 1.5f);
}

TEST_F(CombatPower, APieceCountsWithTheEnhancementAndGemsOfItsPosition) {
  const auto sword = Give({.id = kGreenSword, .slot = 1, .base = {{11, 17}}, .entries = {{0, 9}, {1, 6}}});
  EXPECT_EQ(PowerProxy::getEquipmentPower(sword), 17 * 4 + 6 * 2);
  EquipProxy::Instance().SetEquipPowerVO(kArms, 2);
  // The 80 are the piece itself. Level 2 adds 20 of attribute 9 at a quarter each and a reward of
  // 3 that weighs 4, so the sum is 97, although the sword lies in the bag and isn't worn.
  EXPECT_EQ(PowerProxy::getEquipmentPower(sword), 80 + 3 * 4 + 20 / 4);
  Inlay(kArms, {{1, kRuby3}, {2, kRuby3}}, 2);
  EXPECT_EQ(PowerProxy::getEquipmentPower(sword), 97 + 60 / 4) << "the second slot is closed";
  EXPECT_EQ(PowerProxy::getEquipmentPower(Give({kOre, 2})), 0);
}

TEST_F(CombatPower, GemsCountWhereAPieceIsWornAndHalvesGoToEven) {
  ClearFloors(99);
  Inlay(kArms, {{1, kRuby1}});
  EXPECT_EQ(PowerProxy::getTotalGemPower(), 0);
  Give({kGreenSword, 3001});
  // One ruby 1 gives 10 * 0.25 = 2.5, which goes to the even 2. Three give 7.5 and so 8; rounding
  // each gem by itself would give 6. The sum is therefore rounded once, at the end.
  EXPECT_EQ(PowerProxy::getTotalGemPower(), 2);
  Inlay(kArms, {{2, kRuby1}, {3, kRuby1}});
  EXPECT_EQ(PowerProxy::getTotalGemPower(), 8);
}

TEST_F(CombatPower, TheOtherMeasureCountsRefiningRecastingAndInscriptions) {
  Inlay(kArms, {{1, kRuby3}});
  const auto sword = Give({.id = kGreenSword, .slot = 1, .base = {{6, 7}}});
  // These values are set on the very object that is handed to getPlayerPower. The result is 755,
  // far from what the weights alone would give for 7 of attribute 6.
  sword->refineLv = 2;
  sword->enhance = 1;
  sword->equipmentRecastAttrList = {{2, 3}};
  sword->equipmentInscriptionAttrList = {{7, 2}};
  EXPECT_EQ(PowerProxy::getPlayerPower(sword), 3 + 21 * 12 + 485 + 15);
}

TEST_F(CombatPower, ABetterPieceIsStrongerAndFitsTheRole) {
  Give({.id = kGreenSword, .slot = 3001, .base = {{6, 10}}});
  // Equal power isn't better. The orange ring wins with 1 health because no ring is worn, while
  // the higher ring loses with 99 because the role can't wear it yet.
  for (const auto& [id, health, better] : {std::tuple(kGreenSword, 11, true),
                                           {kGreenSword, 10, false},
                                           {kOrangeRing, 1, true},
                                           {kHigherRing, 99, false},
                                           {kOre, 99, false}}) {
    EXPECT_EQ(PowerProxy::isEquipBetter(Give({.id = id, .slot = 1, .base = {{6, health}}})), better) << id;
  }
  const auto hasArrow = [](int health) {
    return ItemProxy::Instance()->PowerUp(Give({.id = kGreenSword, .slot = 1, .base = {{6, health}}}));
  };
  EXPECT_TRUE(hasArrow(11));
  EXPECT_FALSE(hasArrow(9));
  // The level is raised so that it can't be the reason for refusing the sword.
  GiveLevel(40);
  EXPECT_FALSE(PowerProxy::isEquipBetter(Give({.id = kRedSword, .slot = 1, .base = {{6, 99}}}))) << "of another clan";
}

}  // namespace G::equipment_test
