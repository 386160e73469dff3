/*
 * Checks how EquipProxy lets worn pieces and plates grow: enhancing, refining, washing, stars and
 * tiers, forging, and sets of plate parts. The tests put the role into a state through items,
 * points and server messages, then compare red points, tips and outgoing requests. IsRed is read
 * straight after a change, while RedPointMgr::IsRedPointActive is read only after time has run, as
 * it follows the messages with a delay. New levels come into force through the server's answer, so
 * the tests send that answer themselves.
 */
#include "config/records/EquipBuildPo.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipRefineVO.h"
#include "features/equipment/EquipUpVO.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/role/CheckInforProxy.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveVip.h"
#include "tests/Heard.h"
#include "tests/features/equipment/EquipmentTest.h"
#include "ui/UiNotes.h"
#include "util/Lists.h"

namespace G::equipment_test {

class EquipGrowth : public EquipmentTest {
 protected:
  static EquipProxy& Model() { return EquipProxy::Instance(); }

  // Parts are numbered from 1 in the order of the levels. A short list names just its first parts,
  // and the others can still be used: after {3} part 2 counts as not raised and may be upgraded.
  static void GivePlate(int group, const std::vector<int>& levels) {
    msg::MingPanMsgGroup plate{.type = group};
    for (int part = 1; const int level : levels) plate.mingPanMsg.push_back({.pos = part++, .level = level});
    Receive(msg::S2CMingPan{.mingPanMsgGroup = {plate}});
  }
};

TEST_F(EquipGrowth, EnhancingIsRefusedUntilAllIsThere) {
  Heard lackOfCopper(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  // Every refusal is checked in three ways: the red point is dark, no request leaves, and the tip
  // tells the reason.
  const auto refusal = [] {
    EXPECT_FALSE(IsRed(RedPointType::EQUIP_POWER_CLOTHES));
    Model().RequestPower(kClothes);
    Settle();
    EXPECT_FALSE(Sent<msg::C2SEquipSlotEnhance>());
    return Tips();
  };
  EXPECT_EQ(refusal(), TextOf(19911002));
  Give({kWhiteClothes, 3002});
  // The level must end at 0, because the steps below build on it: there the missing stone is the
  // reason for refusal, and with a stone and copper the request goes out.
  for (const auto& [level, tip] : {std::pair(30, 19911331), {3, 19911330}, {0, 19911003}}) {
    Model().SetEquipPowerVO(kClothes, level);
    EXPECT_EQ(refusal(), TextOf(tip));
  }
  GiveItem(kStone);
  // Lack of copper is told by a notification, not by the tip for the stone. The count of one also
  // proves that none of the earlier refusals raised it, so copper is looked at last.
  EXPECT_NE(refusal(), TextOf(19911003));
  EXPECT_EQ(lackOfCopper.Times(), 1);

  GivePoint(kCopper, 100);
  EXPECT_TRUE(IsRed(RedPointType::EQUIP_POWER_CLOTHES));
  Model().RequestPower(kClothes);
  Settle();
  const auto sent = Sent<msg::C2SEquipSlotEnhance>();
  // Type 0 enhances once; the request for all at once uses the same message with type 1.
  EXPECT_EQ(std::pair(sent->type, sent->pos), std::pair(0, kClothes));
}

TEST_F(EquipGrowth, EnhancingAllAtOnceIsAPrivilegeWithAPause) {
  // Nothing sent reads as a pair of zeros, which can't be mistaken for a real request, since that
  // carries type 1.
  const auto sentAfter = [](float seconds) {
    Run(seconds);
    Model().RequestAutoPower(kRing);
    Settle();
    const auto sent = Sent<msg::C2SEquipSlotEnhance>();
    return sent ? std::pair(sent->type, sent->pos) : std::pair(0, 0);
  };
  GiveVip(0);
  EXPECT_EQ(sentAfter(3.1f), std::pair(0, 0));
  EXPECT_EQ(Tips(), Format(TextOf(22500661), 1));
  GiveVip(1);
  EXPECT_EQ(sentAfter(0), std::pair(1, kRing));
  // Two seconds after the request is too soon, and 1.1 seconds later, 3.1 in all, is enough. Had
  // the refusal restarted the pause, only 1.1 seconds would have counted.
  EXPECT_EQ(sentAfter(2), std::pair(0, 0));
  EXPECT_EQ(Tips(), TextOf(21800119));
  EXPECT_EQ(sentAfter(1.1f), std::pair(1, kRing)) << "a refusal starts no new pause";
}

TEST_F(EquipGrowth, TheForgesPointFollowsTheItemMessages) {
  EnterScene();
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_FORGE, OpenSystemType::OPEN_SYSTEM_POWER});
  Give({kWhiteClothes, 3002});
  GiveItem(kStone, 1, 1);
  // The point is refreshed some time after a change, so reading it at once could still show the
  // state before the message.
  const auto lit = [] {
    Run(0.6f);
    return RedPointMgr::IsRedPointActive(RedPointType::EQUIP_ENTRY);
  };
  EXPECT_FALSE(lit());
  GivePoint(kCopper, 100);
  EXPECT_TRUE(lit());
  TakeItem(1);
  EXPECT_FALSE(lit());
  // The stone goes back to the slot it was taken from, so a single stone is there when the level
  // rises to 2.
  GiveItem(kStone, 1, 1);
  Receive(ProtocolOut::CMD_ITEM_GET, Varint{1}, Varint{1});
  EXPECT_TRUE(lit());
  Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = kClothes, .lv = 2}}});
  EXPECT_FALSE(lit()) << "the next level takes two stones";
}

TEST_F(EquipGrowth, LevelsWaitInTheOrderOfTheirPlayback) {
  Notify(NotificationConstant::SHOW_EQUIP_VIEW, 0);
  Receive(msg::S2CEquipSlot{
      .equipSlot = {{.pos = 1, .lv = 2}, {.pos = 9, .lv = 1}, {.pos = 4, .lv = 3}, {.pos = 7, .lv = 2}}});
  std::vector<std::pair<int, int>> waiting;
  for (const auto& level : Model().tempEquipPower) waiting.push_back(level.power);
  // The result follows neither the order of the message, 1, 9, 4, 7, nor that of the positions.
  // Position 9 came with level 1 and doesn't wait at all.
  EXPECT_EQ(waiting, (std::vector<std::pair<int, int>>{{4, 3}, {7, 2}, {1, 2}}));
}

TEST_F(EquipGrowth, ALevelTellsItsAttributesAndTheStagesOfItsReward) {
  const auto told = [](EquipPowerVO vo) {
    return std::array{vo.GetAttrType(), vo.GetAttrValue(), vo.GetAttrNext(), vo.GetExtraType(), vo.GetTotalAttrValue()};
  };
  EXPECT_EQ(told({kArms, 0}), (std::array{9, 0, 10, 0, 0}));
  // Level 3 is the last one for this position, so the next value is 0. Its reward is of the same
  // attribute as the level itself and joins the total: 30 + 8 = 38.
  EXPECT_EQ(told({kArms, 3}), (std::array{9, 30, 0, 9, 38}));
  EXPECT_EQ(told({kClothes, 2}), (std::array{6, 100, 150, 0, 100}));

  std::vector<EquipPowerVO> stages;
  EquipProxy::SetStageList(kArms, stages);
  ASSERT_EQ(stages.size(), 2u);
  EXPECT_EQ(std::pair(stages[0].lv, stages[1].lv), std::pair(1, 3));
  // The list still holds the two stages of the weapon. SetStageList must empty it first, or a
  // position without stages would show those of another.
  EquipProxy::SetStageList(kClothes, stages);
  EXPECT_TRUE(stages.empty());
}

TEST_F(EquipGrowth, RefiningStopsAtTheCapOfTheTierAndPausesBetweenRequests) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ROLE_REFINE);
  Model().CurRefineType = kRing;
  // At 500 the entry is at the cap of this tier, so refining is refused before materials matter.
  // The ring of the higher tier still has room at 520 and gets a different tip, for what is
  // lacking.
  Give({.id = kOrangeRing, .slot = 3006, .entries = {{0, 0}, {1, 500}}});
  Model().RequestRefine();
  EXPECT_EQ(Tips(), TextOf(19911005));

  Give({.id = kHigherRing, .slot = 3006, .entries = {{0, 0}, {1, 520}}});
  // Putting another piece into the slot keeps the entry values of the one before, so the old 500
  // can be shown beside the new 520. An entry without a former value gives 0.
  EXPECT_EQ(Model().GetOldEntryValue(3006, 1), 500);
  EXPECT_EQ(Model().GetOldEntryValue(3006, 2), 0);
  Model().RequestRefine();
  EXPECT_EQ(Tips(), TextOf(19911006));
  EXPECT_FALSE(IsRed(RedPointType::EQUIP_REFINE_RING));

  GiveItem(kStone, 3);
  GivePoint(kCopper, 500);
  EXPECT_TRUE(IsRed(RedPointType::EQUIP_REFINE_RING));
  const auto asks = [] {
    Model().RequestRefine();
    const auto sent = Sent<msg::C2SEquipUp>();
    if (sent) EXPECT_EQ(std::tuple(sent->idx, sent->upType, sent->entryIdx), std::tuple(3006, 5, 0));
    return bool(sent);
  };
  EXPECT_TRUE(asks());
  // Time alone doesn't free the next request. After 0.25 seconds it is still refused for want of
  // an answer, and once that arrives it passes at the same moment, so the pause itself is no
  // longer than that.
  Run(0.25f);
  EXPECT_FALSE(asks()) << "it may be at its cap by now";
  Receive(msg::S2CEquipUp{.upType = 5});
  EXPECT_TRUE(asks());
  Receive(msg::S2CEquipUp{.upType = 5});
  // The answer is there this time, but no time has passed since the last request, so the pause
  // alone refuses it.
  EXPECT_FALSE(asks()) << "too soon";
}

TEST_F(EquipGrowth, OnlyFinePiecesWithALesserEntryAreWashed) {
  GiveItem(kOre, 2);
  Give({.id = kGreenSword, .slot = 3001, .entries = {{1, 5}}});
  const auto ring = Give({.id = kOrangeRing,
                          .slot = 3006,
                          .entries = {{1, 5}, {2, 5}, {1, 5}, {3, 5}},
                          .washed = {{3, 1}, {2, 1}, {2, 1}}});
  EXPECT_FALSE(IsRed(RedPointType::EQUIP_WASH_RING)) << "closed";
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ROLE_REFINE);
  // The refining point shines with ore alone, without stone or copper, so a piece that can be
  // washed is enough to light it.
  EXPECT_TRUE(IsRed(RedPointType::EQUIP_WASH_RING) && IsRed(RedPointType::EQUIP_REFINE_RING));
  EXPECT_FALSE(IsRed(RedPointType::EQUIP_WASH_ARMS));
  EXPECT_FALSE(Model().CanEntryWash(kRing, {3, 5})) << "of the highest quality";
  // The verdict goes by the quality of the entry, not by its value: entry 1 turning into 3 is a
  // gain although the value falls from 5 to 1. The fourth entry has no washed counterpart and gets
  // -1, the same as a loss.
  for (int idx = 0; const int verdict : {1, 0, -1, -1}) {
    EXPECT_EQ(EquipProxy::IsUpForTempEntryQuality({idx, ring}, idx), verdict) << idx;
    ++idx;
  }
}

TEST_F(EquipGrowth, AStepPreviewsThePieceThatItMakes) {
  struct Case {
    int type, star, newId, newStar, newEntries, cost;
    ItemVO::Attributes attributes;
  };
  // A step of quality adds a star until there are three; the next one turns the ring red, takes
  // the stars back to 0 and brings one more entry. A step of level keeps the three stars and
  // changes the tier. The entries already there are carried over in each case.
  for (const Case& step : {Case{EquipUpVO::kQuality, 1, kOrangeRing, 2, 0, 2, {{9, 112}, {6, 62}}},
                           Case{EquipUpVO::kQuality, 3, kRedRing, 0, 1, 5, {{9, 150}, {6, 80}}},
                           Case{EquipUpVO::kLevel, 3, kHigherRing, 3, 0, 10, {{9, 1350}, {6, 1800}}}}) {
    const auto worn = Give({.id = kOrangeRing, .slot = 3006, .star = step.star, .entries = {{1, 7}}});
    const auto preview = EquipUpVO{step.type, kRing, worn}.NewItemVo();
    EXPECT_EQ(std::tuple(preview->itemId, preview->star, preview->equipEntryCopyCount),
              std::tuple(step.newId, step.newStar, step.newEntries));
    EXPECT_EQ(preview->equipmentAttrList, step.attributes);
    EXPECT_EQ(preview->equipEntryList, worn->equipEntryList);
    const auto cost =
        step.type == EquipUpVO::kLevel ? EquipProxy::GetLevelUpCostItem(worn) : EquipProxy::GetQualityUpCostItem(worn);
    EXPECT_EQ(cost.at(0)->num, step.cost);
  }
}

TEST_F(EquipGrowth, StarsNeedAStepLeftAndATierNeedsTheRolesLevel) {
  GiveItem(kCrystal, 4);
  GiveItem(kOre, 10);
  // The orange ring with three stars stays dark because its next step costs 5 and there are four
  // crystals. The row with two stars must stay last: that ring remains worn and is the one whose
  // tier is checked against the role's level.
  for (const auto& [id, star, lit] : {std::tuple(kRedRing, 0, true),
                                      {kRedRing, 1, false},
                                      {kHigherRing, 3, false},
                                      {kOrangeRing, 3, false},
                                      {kOrangeRing, 2, true}}) {
    Give({id, 3006, star});
    EXPECT_EQ(IsRed(RedPointType::EQUIP_QUALITYUP_RING), lit) << id << " " << star;
  }
  GiveLevel(80);
  EXPECT_FALSE(IsRed(RedPointType::EQUIP_LEVELUP_RING));
  GiveLevel(81);
  EXPECT_TRUE(IsRed(RedPointType::EQUIP_LEVELUP_RING));
}

TEST_F(EquipGrowth, RecipesAreThoseOfTheClanAndEndWithAFinePiece) {
  GiveRecipes();
  std::vector<int> ids;
  for (const auto& recipe : EquipProxy::GetBuildPos()) ids.push_back(recipe->id);
  EXPECT_EQ(ids, (std::vector{4, 2, 1}));
  GiveItem(kCrystal, 5, 1);
  EXPECT_FALSE(IsRed(RedPointType::EQUIP_MADE));
  // The six crystals replace the five in bag slot 1. Added to them, they would make eleven and no
  // longer show where the limit lies.
  GiveItem(kCrystal, 6, 1);
  EXPECT_TRUE(IsRed(RedPointType::EQUIP_MADE));
  Give({kOrangeRing, 3006});
  EXPECT_FALSE(IsRed(RedPointType::EQUIP_MADE));
}

TEST_F(EquipGrowth, TheForgesPointsFollowWhatIsGainedAndWorn) {
  const auto lit = [] { return RedPointMgr::IsRedPointActive(RedPointType::EQUIP_MADE); };
  OpenFeature(OpenSystemType::OPEN_SYSTEM_FORGE_MAIN);
  GiveRecipes();
  GiveItem(kCrystal, 6);
  // Until gives the point up to two seconds to follow, so the test depends on no exact moment of
  // the refresh.
  EXPECT_TRUE(Until(lit, 2));
  Give({kOrangeRing, 3006});
  EXPECT_TRUE(Until([&] { return !lit(); }, 2));
}

TEST_F(EquipGrowth, PartsOfOneLevelFormASet) {
  // Parts 1 and 3 are on level 3, parts 2, 4, 5 and 8 on level 1. A set needs parts of exactly the
  // same level: higher ones don't help a lower set, and part 7, alone on level 2, forms none.
  GivePlate(EquipGroupType::Di, {3, 1, 3, 1, 1, 0, 2, 1});
  const auto plate = Model().GetEquipGroupByType(EquipGroupType::Di);
  std::string sets;
  for (const auto& set : plate->GetActiveAttr()) {
    sets += Format("lv{0} {1} of {2} +{3}; ", set.lv, set.GetAttrTypeName(), set.listPart.size(), set.attr.at(0)->num);
  }
  EXPECT_EQ(sets, "lv3 两门 of 2 +120; lv1 四门 of 4 +80; ");
  EXPECT_EQ(std::tuple(plate->GetActiveAttrCount(2), plate->GetActiveAttrCount(6), plate->GetActiveAttrCount(7)),
            std::tuple(4, 0, 0));
  EXPECT_TRUE(plate->IsPartActiveInSameGroup(1, 3) && plate->IsAttrTypeActiveByPart(4, 8));
  EXPECT_FALSE(plate->IsPartActiveInSameGroup(1, 2) || plate->IsAttrTypeActiveByPart(4, 1));

  auto tiers = EquipGroupVO::GetConfigAttr(*plate->GetPart(6));
  // Reversing the tiers first makes sure that SortAttr, not the order of the tables, puts the set
  // of four in front, the one that is active on this plate.
  std::ranges::reverse(tiers);
  StableSort(tiers, [&](const auto& a, const auto& b) { return plate->SortAttr(a, b); });
  EXPECT_EQ(std::tuple(tiers.at(0).type, tiers.at(2).type, tiers.at(2).attr.at(0)->num), std::tuple(4, 8, 160));
  EXPECT_TRUE(Model().GetEquipGroupByType(EquipGroupType::Ren)->GetActiveAttr().empty());

  LogOut();
  EXPECT_TRUE(Model().GetEquipGroupByType(EquipGroupType::Di)->GetActiveAttr().empty());
}

TEST_F(EquipGrowth, APartIsRaisedAndDetachedByTheServersWord) {
  Heard raised("EQUIP_GROUP_UPGRADE"), detached(NotificationConstant::EQUIP_PART_DETACH);
  GiveItem(kOre, 3);
  GivePlate(3, {3});
  Model().RequestUpgradePart(3, 1);
  EXPECT_EQ(Tips(), TextOf(19911166));
  Model().RequestUpgradePart(3, 5);
  EXPECT_EQ(Tips(), TextOf(21801237));
  Model().RequestDetachPart(3, 9);
  EXPECT_EQ(Tips(), TextOf(21801399));

  Model().RequestUpgradePart(3, 2);
  Model().RequestDetachPart(3, 1);
  Settle();
  const auto up = Sent<msg::C2SMingPanUpLevel>();
  const auto down = Sent<msg::C2SMingPanResolve>();
  EXPECT_EQ(std::tuple(up->type, up->pos, down->type, down->pos), std::tuple(3, 2, 3, 1));
  // Only these two answers change the plate. Each must reach its own listener once, so a mix-up of
  // raising and detaching would show in the counts.
  Receive(msg::S2CMingPanUpLevel{.type = 3, .pos = 2, .level = 1});
  Receive(msg::S2CMingPanResolve{.type = 3, .pos = 1, .level = 0});
  EXPECT_EQ(Model().GetEquipGroupByType(3)->GroupPartByLv(1), std::vector{2});
  EXPECT_EQ(Model().GetEquipGroupByType(3)->GetPart(1)->lv, 0);
  EXPECT_EQ(std::pair(raised.Times(), detached.Times()), std::pair(1, 1));
}

TEST_F(EquipGrowth, APlateIsLitOnlyForStepsTowardsASet) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_EQUIPGROUP);
  GiveItem(kOre, 2);
  // With one part on level 1, a second one completes a pair, so the plate is lit. With four parts
  // the next set takes all eight, and two ore don't bring it within reach.
  const std::pair<std::vector<int>, bool> cases[] = {
      {{0, 0, 0, 0, 0, 0, 0, 0}, true},  {{2, 2, 2, 2, 2, 2, 2, 2}, false}, {{3, 3, 3, 3, 3, 3, 3, 3}, false},
      {{1, 1, 1, 1, 0, 0, 0, 0}, false}, {{1, 0, 0, 0, 0, 0, 0, 0}, true},  {{2, 0, 0, 0, 0, 0, 0, 0}, false}};
  for (const auto& [levels, lit] : cases) {
    GivePlate(EquipGroupType::Ren, levels);
    Run(0.6f);
    EXPECT_EQ(RedPointMgr::IsRedPointActive(RedPointType::EQUIP_GROUP_REN), lit) << testing::PrintToString(levels);
  }
  // The plate goes back to a state in which part 1 can be raised. The role being looked at is then
  // the sole difference behind the second answer.
  GivePlate(EquipGroupType::Ren, cases[0].first);
  EXPECT_TRUE(Model().CanGroupPart(1));
  CheckInforProxy::Instance().CheckInforEntryVO =
      New<CheckInforEntryVO>(New<msg::S2CFindRoleData>(msg::S2CFindRoleData{.career = 1}));
  CheckInforProxy::Instance().OpenFlag = 1;
  EXPECT_FALSE(Model().CanGroupPart(1)) << "another player's";
}

TEST_F(EquipGrowth, LegacyResultsArePassedOn) {
  Heard made(NotificationConstant::WASHEQUIPVIEW_GET_EQUIP_REMAKE),
      saved(NotificationConstant::WASHEQUIPVIEW_GET_EQUIP_REMAKE_SAVE);
  // Two commands share each notification. The payload tests its reading: 255 must come out of the
  // byte unsigned, and 300 needs more than one byte as a varint.
  for (const auto& [command, heard] : {std::pair(7018, &made), {7019, &saved}, {7021, &made}, {7022, &saved}}) {
    Receive(command, std::uint8_t{255}, Varint{300});
    EXPECT_EQ(*heard->Take<List<int>>().at(0), (std::vector{255, 300}));
  }
}

}  // namespace G::equipment_test
