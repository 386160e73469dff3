/*
 * Checks the meridian rules without a page: which one opens next, what counts as red, and which
 * notes follow from the server's messages. The tests feed the proxy by messages, items and points,
 * then compare its answers with a table of cases. The proxy keeps its state between cases, so a
 * case sets again whatever it depends on. Heard records the notes sent from its creation on, which
 * is why it stands before the messages it is to catch.
 */
#include "config/records/NewItemPo.h"
#include "config/records/WuXueLevelPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/martial/MartialNotes.h"
#include "hud/HudNotes.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"

namespace G::meridians_test {

// Meridian n opens for n pills. There are two grades of three levels.
class Meridians : public CultivationTest {
 protected:
  static constexpr int kOpeningPill = 120001, kBreakPill = 120002;

  static std::vector<int> Ids(const auto& rows) {
    std::vector<int> ids;
    for (const auto row : rows) ids.push_back(row->id);
    return ids;
  }
};

TEST_F(Meridians, FollowTheServerAndCloseAtALogout) {
  Heard item(NotificationConstant::UPDATE_JINGMAI_ITEM), view(NotificationConstant::UPDATE_NEIGONGASSEMBLE_VIEW);
  // There are eight meridians, so 9 is ignored and the size stays 8. The next to open is the
  // lowest closed one: with 1 and 3 open that is 2, and once 2 is open it is 4.
  GiveMeridians({{1}, {9}, {3}});
  EXPECT_EQ(std::pair(meridians.CurJingMaiId, meridians.dictJingMai.size()), std::pair(2, std::size_t{8}));
  Receive(Wire({2, TestBook{.id = 7, .item = TestBook::kInner, .stars = 2}, JingMaiStep::Submit, 2, 3}));
  const auto second = meridians.dictJingMai.At(2);
  EXPECT_EQ(std::tuple(second->grade, second->level, second->step, second->wuxueVo->uId, meridians.CurJingMaiId),
            std::tuple(2, 3, JingMaiStep::Submit, 7, 4));
  EXPECT_EQ(std::pair(meridians.GetWuXueNumByStar(2), meridians.GetWuXueNumByStar(3)), std::pair(1, 0));

  Receive(msg::S2CAddSkillInMeridian{.meridianId = 1, .id = 8});
  // Meridian 0 doesn't exist and must do no harm. Taking the art from 2 empties it but leaves it
  // open.
  for (int id : {0, 2}) Receive(msg::S2CDownSkillInMeridian{.meridianId = id});
  EXPECT_FALSE(second->wuxueVo);
  EXPECT_TRUE(second->IsOpen());
  // Five messages have come since the start and the view was told five times, while the item note
  // was sent once, for the removal from 2.
  EXPECT_EQ(std::pair(item.Take<int>(), view.Times()), std::pair(std::vector{2}, 5));
  GiveMeridians({{4}, {5}, {6}, {7}, {8}});
  // With all eight open there is no ninth to move on to, so the number stays at 8.
  EXPECT_EQ(meridians.CurJingMaiId, 8);
  LogOut();
  EXPECT_FALSE(meridians.dictJingMai.At(2)->IsOpen());
}

TEST_F(Meridians, RequestsAndTheirAnswersNameTheMeridian) {
  meridians.selectJingmaiId = 3;
  // The meridian isn't passed in: it is the selected one, 3. The id is larger than 32 bits can
  // hold, so it would be cut if it were narrowed on the way.
  meridians.C2SAddSkillInMeridian(9'000'000'001);
  JingMaiProxy::C2SMeridianBreak(2, JingMaiProxy::BreakAction::Finish);
  // These calls don't go through a button press, so the requests need a moment before they can be
  // read.
  Settle();
  const auto placed = Sent<msg::C2SAddSkillInMeridian>();
  const auto broken = Sent<msg::C2SMeridianBreak>();
  EXPECT_EQ(std::tuple(placed->meridianId, placed->id, broken->id, broken->step), std::tuple(3, 9'000'000'001, 2, 4));

  Heard opened(NotificationConstant::PLAY_WUXUETUOMAI_VIEW), levelled(NotificationConstant::SUCCESS_UPGRADE_BREAK),
      through(NotificationConstant::SUCCESS_JINGMAI_BREAK), tips(NotificationConstant::SHOW_COMMON_TIPS_VIEW);
  Receive(msg::S2COPenMeridian{.meridianId = 4});
  Receive(msg::S2CMeridianUplevel{.id = 5});
  Receive(msg::S2CMeridianBreak{.id = 6, .step = 1});
  EXPECT_EQ(std::tuple(opened.Take<int>(), levelled.Take<int>(), through.Take<int>()),
            std::tuple(std::vector{4}, std::vector{5}, std::vector{6}));
  EXPECT_EQ(tips.Take<int>(), std::vector{4}) << "at once: without the window, nobody would free the gain tips";
}

TEST_F(Meridians, TheNextOneIsRedWhenItsWholeCostIsOwned) {
  // The stack's number is kept, so that the later call changes this stack and doesn't start
  // another one.
  const int stack = GiveItem(kOpeningPill, 2);
  EXPECT_EQ(meridians.curOpenJingMaiValue(), 0);
  GiveMeridians({{1}, {2}});
  // Meridian 3 is next and takes three pills: two of three give 66 percent, rounded down, which
  // isn't enough for red. Eight pills later give 100, not 266.
  EXPECT_EQ(
      std::tuple(meridians.curOpenJingMaiValue(), meridians.isCanLearnJingMai(), meridians.IsShowJingMaiRedPoint()),
      std::tuple(66, true, false));
  GiveItem(kOpeningPill, 8, stack);
  EXPECT_EQ(std::pair(meridians.curOpenJingMaiValue(), meridians.IsShowJingMaiRedPoint()), std::pair(100, true));
  GiveMeridians({{3}, {4}, {5}, {6}, {7}, {8}});
  EXPECT_FALSE(meridians.IsShowJingMaiRedPoint()) << "nothing is left to open";
}

TEST_F(Meridians, ABreakThroughIsRedWhenItIsDueOrCanBeFinished) {
  using enum JingMaiStep;
  const int stack = GiveItem(kBreakPill);
  // At grade 1, level 3 a break through is due and is red even with no copper. Levels 2 and 4
  // aren't due, and grade 2 has nothing above it. During the challenge there is nothing to do
  // here. At FinishBreak both 500 copper and 2 pills are needed, so 499 or a single pill isn't
  // enough.
  const std::tuple<JingMaiStep, int, int, int, int, bool> cases[] = {
      {Upgrade, 1, 3, 0, 1, true},        {Upgrade, 2, 3, 500, 2, false},     {Upgrade, 1, 2, 500, 2, false},
      {Upgrade, 1, 4, 500, 2, false},     {Challenge, 1, 3, 500, 2, false},   {FinishBreak, 1, 3, 500, 2, true},
      {FinishBreak, 1, 3, 499, 2, false}, {FinishBreak, 1, 3, 500, 1, false}, {FinishBreak, 2, 3, 500, 2, false}};
  for (const auto& [step, grade, level, copper, pills, red] : cases) {
    GiveMeridians({{5, {}, step, grade, level}});
    GivePoint(ResourcePointType::COPPER, copper);
    // Naming the stack sets its count and doesn't add to it, otherwise the case with one pill
    // would still have those of the cases before.
    GiveItem(kBreakPill, pills, stack);
    EXPECT_EQ(meridians.isShowRedJingMai(), red) << int(step) << " " << grade << " " << level << " " << copper;
  }
}

TEST_F(Meridians, AnInnerArtIsRedWhenItFillsAMeridianOrBeatsItsCopy) {
  constexpr TestBook kPlaced{.id = 1, .item = TestBook::kInner, .study = 3, .stars = 1};
  // The placed copy has study 3 and one star. An equal copy isn't red even with an empty open
  // meridian, since the art is already in use. More study or more stars beat it, and stars win
  // even with study 0. Another art needs an open, empty meridian, however good it is.
  const std::tuple<TestBook, JingMaiStep, bool> cases[] = {{{2, TestBook::kInner, 3, 1}, JingMaiStep::Upgrade, false},
                                                           {{2, TestBook::kInner, 4, 1}, JingMaiStep::NoOpen, true},
                                                           {{2, TestBook::kInner, 0, 2}, JingMaiStep::NoOpen, true},
                                                           {{2, TestBook::kInner2, 5, 2}, JingMaiStep::NoOpen, false},
                                                           {{2, TestBook::kInner2}, JingMaiStep::Upgrade, true}};
  for (const auto& [owned, emptyOne, red] : cases) {
    GiveMeridians({{2, kPlaced}, {4, {}, emptyOne}});
    GiveBooks({owned});
    EXPECT_EQ(meridians.isShowRedNeiGongAssembleBag(), red) << owned.item << " " << owned.study;
  }
  // Naming meridian 2 leaves it out of the search, and the art is in no other. Without a number it
  // is found there.
  EXPECT_FALSE(meridians.GetIsAssembleSameTypeWuxue(TestBook::kInner, 2));
  EXPECT_TRUE(meridians.GetIsAssembleSameTypeWuxue(TestBook::kInner));
}

// Level n caps inner power at 1000 n. Level 4 asks 600 points, and 6 is the last.
TEST_F(Meridians, CultivationCelebratesOnlyARise) {
  // The hero has to be in the scene, because the level is also checked on his own data.
  const auto hero = EnterScene();
  Heard risen(NotificationConstant::SHOW_XIU_WEI_UPDATE_SUCCESS), updated(NotificationConstant::UPDATE_XIUWEI_LEVEL);
  // The first message isn't celebrated although the level goes from 0 to 3, nor is the fall from 6
  // to 0. Only the step from 3 to 6 counts. One point below 600 isn't red, and at the last level
  // no number of points is.
  const std::tuple<int, int, int, bool> cases[] = {
      {3, 599, 0, false}, {3, 600, 0, true}, {6, 90000, 1, false}, {0, 0, 0, true}};
  for (const auto& [level, points, rises, red] : cases) {
    Receive(msg::S2CXiuWeiFrist{.levelId = level, .nowPoint = points});
    // Times counts from the last time it was asked, so the numbers belong to this message alone.
    EXPECT_EQ(std::tuple(risen.Times(), updated.Times(), meridians.isShowRedXiuWei()), std::tuple(rises, 1, red));
    EXPECT_EQ(std::pair(meridians.CurMaxNeiLiBonus(), hero->characterVo->zjLv), std::pair(1000 * level, level));
  }
  EXPECT_EQ(Ids(JingMaiProxy::GetWuxueRanks()), (std::vector{1, 4}));
}

TEST_F(Meridians, RareMedicinesAreOfferedOnceForEachStack) {
  constexpr int kCommon = 120003, kRare = 120004;
  for (int item : {kRare, kCommon, kRare}) GiveItem(item);
  // The two rare ones lie in separate stacks and so appear twice. The common one comes first
  // although it was given second.
  EXPECT_EQ(Ids(meridians.GetNeiLiItemList()), (std::vector{kCommon, kRare, kRare}));
}

}  // namespace G::meridians_test
