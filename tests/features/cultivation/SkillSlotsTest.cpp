/*
 * Checks how the martial slots answer server messages: placing and removing books, raising
 * positions, studying and understanding arts, and lighting red points. A test feeds messages in
 * through the fixture, then reads the slot table, the requests sent and a count of refresh
 * notifications. The slots are also seen from the skill buttons, where a button's number is one
 * below its slot's position. Bag, resources and feature unlocks must be given before a red point
 * is read, since its value rests on them.
 */
#include "config/records/NewSkillPo.h"
#include "config/records/SkillSeatPo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Martial.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveItem.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "util/IdNumberVo.h"
#include "world/combat/GameCDMgr.h"

namespace G::skill_slots_test {

using enum RoleWuXueSlotState;

class SkillSlots : public CultivationTest {
 protected:
  static constexpr int kFirstSkill = 301011, kSecondSkill = 301012, kUnderstoodSkill = 301111;

  // Each slot's state and level, and its book or 0.
  using Contents = std::vector<std::tuple<RoleWuXueSlotState, int, std::int64_t>>;
  // Positions are left out, so an expected list relies on the table's order, 1 to 5.
  Contents Slots() const {
    Contents contents;
    for (const auto& [position, slot] : slots.DicWaiGongWuXueSlot) {
      contents.emplace_back(slot->State, slot->Level, slot->WuXueVo ? slot->WuXueVo->uId : 0);
    }
    return contents;
  }
  // The book is looked up in the bag, so it must have been given before.
  void Wear(int position, std::int64_t book) {
    slots.SendWaerWuXue(position, WuXueProxy::Instance().dicWuXueVo.At(book));
    Settle();
  }
  bool IsRed(int point) const { return slots.DicRedPoint().at(point); }

  // Listens from before the test body runs, so the slot list given at its start is counted too.
  Heard changed{NotificationConstant::REFRESH_WUXUE_SLOT_INFO};
};

TEST_F(SkillSlots, AGainedBookGoesIntoASlotAndStandsBehindItsButton) {
  EXPECT_EQ(SkillProxy::GetSkillIDByBehaviour(2), 0);
  GiveSlots({{1}, {2}, {3}});
  GiveBook({.id = 7, .item = TestBook::kOuter2});
  Wear(3, 7);
  const auto asked = Sent<msg::C2SAddSkillInPosition>();
  EXPECT_EQ(std::tuple(asked->positionId, asked->id), std::tuple(3, 7));
  // The book leaves the bag before the answer comes, and position 3 must get its art all the same.
  TakeBook(7);
  Receive(msg::S2CAddSkillInPosition{.positionId = 3, .id = 7});
  EXPECT_EQ(SkillProxy::GetSkillIDByBehaviour(2), kSecondSkill);

  Receive(msg::S2CDownSkillInPosition{.positionId = 3});
  EXPECT_EQ(std::pair(SkillProxy::GetSkillIDByBehaviour(2), changed.Times()), std::pair(0, 3));
}

TEST_F(SkillSlots, AnAnswerPlacesTheBookThatItNames) {
  GiveSlots({{1}, {2, TestBook{.id = 5, .stars = 1}}, {3}, {4}});
  GiveBooks({{.id = 7, .item = TestBook::kOuter2}, {.id = 8, .item = TestBook::kOuter3, .stars = 1}});
  Wear(3, 7);
  Wear(4, 8);
  // Two requests are open when the first answer comes, so each answer goes by the book it names.
  // The pair {1, 5} moves a book out of position 2, which ends up empty. Book 99 and position 6
  // are unknown and change nothing, so slot 4 keeps book 8.
  for (const auto& [position, book] : {std::pair(3, 7), {4, 8}, {1, 5}, {4, 99}, {6, 7}}) {
    Receive(msg::S2CAddSkillInPosition{.positionId = position, .id = book});
  }
  EXPECT_EQ(Slots(),
            (Contents{{EQUIPPED, 1, 5}, {ACTIVATION, 1, 0}, {NOSTUDY, 1, 7}, {EQUIPPED, 1, 8}, {INACTIVATED, 1, 0}}));
  // The slot list and the three good answers make four notifications. Books 5 and 8 have one star;
  // 7 has none and reads NOSTUDY.
  EXPECT_EQ(std::pair(changed.Times(), slots.GetWuXueNumByStar(1)), std::pair(4, 2));
}

TEST_F(SkillSlots, OpenAndRiseWhileUnknownPositionsAreDropped) {
  // No position is known yet, so this level is dropped without a notification.
  Receive(msg::S2CUpSkillPositionLv{.positionId = 1, .positionLevel = 9});
  GiveSlots({{4, {}, 9}});
  // This list replaces the first: position 4 isn't in it and falls back to INACTIVATED at level 1,
  // losing its 9. Position 6 lies past the last slot.
  GiveSlots({{1, TestBook{.id = 5}, 2}, {6}, {2, {}, 3}});
  EXPECT_EQ(changed.Times(), 2) << "a level that was gained opens one by the whole list";
  Receive(msg::S2COpenSkillPositionLv{New<msg::SkillPositionLvMsg>(3, 4)});
  Receive(msg::S2CUpSkillPositionLv{.positionId = 1, .positionLevel = 5});
  // Position 0 is no slot and is dropped, while position 2 in the same message still rises from 3
  // to 6.
  Receive(msg::S2CAutoUpSkillPositionLv{{{0, 8}, {2, 6}}});
  EXPECT_EQ(
      Slots(),
      (Contents{{EQUIPPED, 5, 5}, {ACTIVATION, 6, 0}, {ACTIVATION, 4, 0}, {INACTIVATED, 1, 0}, {INACTIVATED, 1, 0}}));
  EXPECT_EQ(changed.Times(), 3);
}

TEST_F(SkillSlots, PlacedArtsAreStudiedAndUnderstood) {
  GiveSlots({{2, TestBook{.id = 5}}, {3}});
  GiveMeridians({{2, TestBook{.id = 6, .item = TestBook::kInner}}});
  // The place picks the request's type, 1 for a slot and 2 for a meridian.
  RoleWuXueSlotProxy::StudyWuXue(RoleWuXueSlotProxy::ArtPlace::Slot, 2, 10);
  RoleWuXueSlotProxy::UnderstandWuXue(RoleWuXueSlotProxy::ArtPlace::Meridian, 4, {11, 12}, {13});
  Settle();
  const auto study = Sent<msg::C2SMartialUpLevel>();
  const auto stars = Sent<msg::C2SMartialUpStar>();
  EXPECT_EQ(std::tuple(study->type, study->pos, study->num), std::tuple(1, 2, 10));
  EXPECT_EQ(std::tuple(stars->type, stars->pos, stars->id1.at(1), stars->id2.at(0)), std::tuple(2, 4, 12, 13));

  // Levels and stars differ by type, 5 and 2 for the slot, 6 and 3 for the meridian, so an answer
  // that reached the wrong place would show.
  for (int type : {1, 2}) {
    Receive(msg::S2CMartialUpLevel{.type = type, .pos = 2, .level = 4 + type});
    Receive(msg::S2CMartialUpStar{.type = type, .pos = 2, .starLevelId = 1 + type});
    Receive(msg::S2CMartialUpStar{.type = type, .pos = 3, .starLevelId = 1});  // holds no art
  }
  const auto outer = slots.DicWaiGongWuXueSlot.At(2)->WuXueVo, inner = meridians.dictJingMai.At(2)->wuxueVo;
  EXPECT_EQ(std::tuple(outer->studyLv, outer->UnderstandLv, outer->skillPo->id), std::tuple(5, 2, kUnderstoodSkill));
  EXPECT_EQ(std::tuple(inner->studyLv, inner->UnderstandLv, inner->passiveSkillPos.size()), std::tuple(6, 3, 2));
  EXPECT_EQ(changed.Times(), 5);
}

TEST_F(SkillSlots, AreRedWhenAnArtFillsOneOrItsFirstCopyIsBetter) {
  // The first three are copies of one art and differ in study and stars; kOther is a different
  // art.
  constexpr TestBook kPlaced{.id = 1, .study = 3, .stars = 1}, kWorse{.id = 2}, kBetter{.id = 3, .stars = 2},
      kOther{.id = 4, .item = TestBook::kOuter2};
  GiveBooks({kBetter});
  GiveSlots({{2}});
  // A better book and an empty slot aren't enough while the features are locked.
  EXPECT_FALSE(IsRed(RoleWuXueSlotProxy::SkillTab1));
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_SKILL, OpenSystemType::OPEN_SYSTEM_WAIGAONG_ASSEMBLE});
  // Position 1 doesn't light the point even when empty. In the third case kWorse can fill slot 2
  // although slot 1 holds the same art; in the fourth that art sits in slot 2, so slot 3 can't
  // take it. The last two turn on the first copy in the bag: with kWorse in front, kBetter behind
  // it isn't considered.
  const std::tuple<std::vector<OpenSlot>, std::vector<TestBook>, bool> cases[] = {
      {{{1}}, {kBetter}, false},
      {{{2}}, {}, false},
      {{{1, kPlaced}, {2}}, {kWorse}, true},
      {{{2, kPlaced}, {3}}, {kWorse}, false},
      {{{2, kPlaced}}, {kOther, kBetter}, true},
      {{{2, kPlaced}}, {kWorse, kBetter}, false}};
  for (const auto& [open, books, red] : cases) {
    GiveBooks(books);
    GiveSlots(open);
    EXPECT_EQ(IsRed(RoleWuXueSlotProxy::SkillTab1), red) << open.size() << " " << books.size();
    EXPECT_EQ(RedPointMgr::IsRedPointActive(RedPointType::SKill), red);
  }
  EXPECT_THROW(slots.SetRedPoint(1, true), Fault);
}

// The step from level 2 costs 40 energy and 100 copper.
TEST_F(SkillSlots, AreRedWhenOneCanRise) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_WAIGAONG_SKILL);
  GiveRole({.level = 3});
  GiveSlots({{1, {}, 2}});
  GivePoint(ResourcePointType::ENERGY, 900);
  EXPECT_FALSE(IsRed(RoleWuXueSlotProxy::SkillTab2));
  // The gain of copper must refresh the point by itself, as the slots aren't given again.
  GivePoint(ResourcePointType::COPPER, 900);
  EXPECT_TRUE(IsRed(RoleWuXueSlotProxy::SkillTab2));
  GiveSlots({{1, {}, 3}});
  EXPECT_FALSE(IsRed(RoleWuXueSlotProxy::SkillTab2));
}

// Without a star, study ends at level 2; understanding then takes an untouched copy.
TEST_F(SkillSlots, AreRedWhenAChosenArtCanGrow) {
  constexpr int kStudyItem = 165012, kUnderstandItem = 165013;
  GiveItem(kStudyItem, 9);
  GiveItem(kUnderstandItem, 9);
  Receive(msg::S2CXiuWeiFrist{.levelId = 3});
  // Columns are position, study level, untouched copy and expected point. Level 0 can be studied
  // in slot 2 but doesn't count in slot 1. At level 2 study has ended, so the point needs the
  // copy.
  const std::tuple<int, int, bool, bool> cases[] = {
      {2, 0, false, true}, {1, 0, false, false}, {2, 2, false, false}, {2, 2, true, true}};
  for (const auto& [position, study, hasCopy, red] : cases) {
    if (hasCopy) GiveBooks({{.id = 9}});
    GiveSlots({{position, TestBook{.study = study}}});
    slots.RefreshWuXueStudyRedPoint();
    EXPECT_EQ(IsRed(RoleWuXueSlotProxy::WuXueStudyRedPoint), red) << position << " " << study;
    EXPECT_EQ(slots.GetWaiGongWuXueUnderstandRedPoint(), hasCopy);
  }
}

TEST_F(SkillSlots, EveryButtonKnowsItsSkillAndHearsOfItsCooldown) {
  GiveSlots({{1, TestBook{.id = 1}}, {5, TestBook{.id = 2, .item = TestBook::kOuter2}}});
  Heard cooling(NotificationConstant::MAINUI_UPDATE_SKILL_CD);
  // Buttons 0 and 4 read slots 1 and 5, while 11 and 12 have skills of their own. Time is counted
  // in whole seconds: 301026 cools for 3.5 and gives 3.
  const std::tuple<int, int, int> cases[] = {
      {0, kFirstSkill, 6}, {4, kSecondSkill, 6}, {11, 301026, 3}, {12, 301031, 30}};
  for (const auto& [behavior, skill, seconds] : cases) {
    EXPECT_EQ(SkillProxy::GetSkillIDByBehaviour(behavior), skill);
    SkillProxy::updateSkillCD(skill, SkillProxy::getSkillCD(skill));
    const auto told = cooling.Take<Ptr<IdValueVO<int, int>>>().at(0);
    EXPECT_EQ(std::tuple(told->id, told->value, GameCDMgr::Instance().getGameCD(skill)->cd),
              std::tuple(behavior, skill, seconds));
  }
  for (int behavior : {-1, 1, 5, 6}) EXPECT_EQ(SkillProxy::GetSkillIDByBehaviour(behavior), 0);
  EXPECT_TRUE(SkillProxy::CheckSkillIgnoreAbnormalState(301026));
  EXPECT_FALSE(SkillProxy::CheckSkillIgnoreAbnormalState(kFirstSkill));

  // The server sends milliseconds, and its 8000 replaces the 6 seconds from before.
  Receive(ProtocolOut::CMD_SKILLCD, Varint{kFirstSkill}, Varint{8000});
  EXPECT_EQ(SkillProxy::getSkillCD(kFirstSkill), 8);
  // Rows 1 and 2 share the same pair, and the later one wins. Row 3 has it reversed, so swapped
  // arguments would show.
  GiveTable<SkillSeatPo>("[1, 1, 2], [2, 1, 2], [3, 2, 1]");
  EXPECT_EQ(SkillProxy::GetSkillSeat(1, 2)->id, 2);
}

}  // namespace G::skill_slots_test
