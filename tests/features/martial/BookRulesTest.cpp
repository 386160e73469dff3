/*
 * Checks the rules behind martial arts without any window: what study and understanding cost,
 * which inner art fits a meridian, when red points light up, and which texts and attributes a book
 * gives. Books, items and cultivation are handed out first, and then the model is asked. A book is
 * written as id, item, study level and understanding level. The two levels depend on each other,
 * because a full stage of study is needed for the next understanding, which in turn opens the next
 * stage.
 */
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "tests/EditRow.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/features/martial/MartialTest.h"
#include "util/Format.h"

// In the content, study from level L costs L + 1 items and reaching it cultivation L / 2; 7 is the last. Understanding
// from level U costs U + 1 copies and twice as many items, at the study levels 2, 4 and 6; 3 is the last.
class MartialRules : public MartialTest {
 protected:
  // Turns the sums into plain pairs of attribute and value, which can be compared with a literal
  // list.
  static std::vector<std::pair<int, int>> Pairs(const G::WuXueProxy::Attributes& sums) {
    return {sums.begin(), sums.end()};
  }
};

TEST_F(MartialRules, StudyNeedsALevelLeftCultivationAndItems) {
  const struct {
    const char* what;
    int item, study, cultivation, items;
    // From level 3 the cost is 4 items, and reaching level 4 takes cultivation 2. From level 6
    // cultivation 3 is enough, as 7 / 2 is rounded down.
    bool can;
  } cases[] = {
      {"just enough", kOuter, 3, 2, 4, true},       {"an item short", kOuter, 3, 2, 3, false},
      {"cultivation low", kOuter, 3, 1, 99, false}, {"to the last level", kOuter, 6, 3, 99, true},
      {"the last level", kOuter, 7, 6, 99, false},  {"no art", kScrap, 0, 6, 99, false},
  };
  for (const auto& c : cases) {
    GiveBooks({{1, c.item, c.study}});
    Receive(msg::S2CXiuWeiFrist{.levelId = c.cultivation});
    GiveItem(kStudyItem, c.items, 1);
    EXPECT_EQ(Model().CheckCanStudy(Book(1)), c.can) << c.what;
  }
}

TEST_F(MartialRules, EachUnderstandingOpensAStageOfStudy) {
  const struct {
    int base, study, stars;
    // The steps done, the steps in the stage and whether study can go on. Understanding 2 covers
    // levels 4 to 6, so study 1 counts as 0 of 2 and not as less than nothing. Understanding 3 has
    // only the step from 6 to 7. Beyond the last understanding, or for an item that is no art, all
    // is zero and closed.
    std::tuple<int, int, bool> stage;
  } cases[] = {
      {kOuter, 1, 0, {1, 2, true}}, {kOuter, 2, 0, {2, 2, false}}, {kOuter, 6, 3, {0, 1, true}},
      {kOuter, 1, 2, {0, 2, true}}, {kOuter, 1, 4, {0, 0, false}}, {kScrap, 1, 0, {0, 0, false}},
  };
  for (const auto& c : cases) {
    const auto stage = Model().StudyStageOf(c.base, c.study, c.stars);
    EXPECT_EQ(std::tuple(stage.stepLv, stage.stepMaxLv, stage.isOpen), c.stage) << c.study << " " << c.stars;
  }
}

TEST_F(MartialRules, UnderstandingNeedsAFullStageItemsAndUntouchedCopies) {
  // Both count as copies of book 1, as 281011 is another item of the same art.
  const TestBook copy{2, kOuter}, otherItem{3, 281011};
  const struct {
    const char* what;
    std::vector<TestBook> books;
    int items;
    // From understanding 1 it takes 2 copies, 4 items and study 4. From 2 it takes 3 copies, 6
    // items, study 6 and also two books with understanding 1, which may be of other arts, such as
    // 5 and 6. A copy that has been studied doesn't count.
    bool can;
  } cases[] = {
      {"just enough", {{1, kOuter, 4, 1}, copy, otherItem}, 4, true},
      {"an item short", {{1, kOuter, 4, 1}, copy, otherItem}, 3, false},
      {"the stage is open", {{1, kOuter, 3, 1}, copy, otherItem}, 4, false},
      {"a studied copy", {{1, kOuter, 4, 1}, copy, {3, kOuter, 1, 0}}, 4, false},
      {"another art", {{1, kOuter, 4, 1}, copy, {3, kOuter2}}, 4, false},
      {"a one-star book short", {{1, kOuter, 6, 2}, copy, otherItem, {4, kOuter}, {5, kOuter2, 2, 1}}, 6, false},
      {"enough of them",
       {{1, kOuter, 6, 2}, copy, otherItem, {4, kOuter}, {5, kOuter2, 2, 1}, {6, kInner, 2, 1}},
       6,
       true},
      {"the last level", {{1, kOuter, 7, 3}, copy, otherItem}, 99, false},
  };
  for (const auto& c : cases) {
    GiveBooks(c.books);
    GiveItem(kUnderstandItem, c.items, 1);
    EXPECT_EQ(Model().CheckCanUnderstand(Book(1)), c.can) << c.what;
  }
}

TEST_F(MartialRules, ACopyLightsTheRedPointsOfAnArtInAMeridian) {
  // Study 2 fills the first stage, so only understanding can go on. It costs 2 items, which are
  // given below, and 1 copy, which is still lacking.
  GiveMeridian(1, TestBook{1, kInner, 2, 0});
  GiveItem(kStudyItem, 99);
  GiveItem(kUnderstandItem, 2);
  Receive(msg::S2CXiuWeiFrist{.levelId = 6});
  Model().RefreshWuXueStudyRedPoint();
  EXPECT_FALSE(Model().isShowRedWuXueStudy()) << "it could be paid for, but the stage is full";

  Heard refreshed(G::NotificationConstant::REFRESH_REDPOINT);
  // The copy alone must bring the refresh; the model isn't asked for it again.
  GiveBook({2, kInner});
  EXPECT_TRUE(Model().isShowRedWuXueUnderstand());
  EXPECT_GT(refreshed.Times(), 0);
  EXPECT_TRUE(G::RedPointChecker::CheckPoint(G::RedPointType::WUXUESTUDY));
}

TEST_F(MartialRules, AnInnerArtGoesIntoOneMeridianOnly) {
  GiveBooks({{1, kInner, 90, 1}, {2, kOuter}});
  EXPECT_FALSE(Model().NeiGongCanEquip()) << "all are closed";
  GiveMeridian(1, TestBook{9, kInner});
  GiveMeridian(2);
  // Meridian 2 is open and empty, but the only inner art in the bag is already in meridian 1.
  EXPECT_FALSE(Model().NeiGongCanEquip());
  GiveBook({3, kInner2, 5, 2});
  EXPECT_TRUE(Model().NeiGongCanEquip());
  EXPECT_FALSE(Model().NeiGongCanEquip(1)) << "taken";
  G::JingMaiProxy::Instance().selectJingmaiId = 2;
  // Book 1 is of the art in meridian 1, so it can't go into 2. For meridian 1 itself it may
  // replace the worn copy, and it comes after book 3 because understanding 2 beats 1 whatever the
  // study.
  EXPECT_EQ(IdsOf(Model().GetNeiGongWuXueList()), Ids{3});
  G::JingMaiProxy::Instance().selectJingmaiId = 1;
  EXPECT_EQ(IdsOf(Model().GetNeiGongWuXueList()), (Ids{3, 1}));
}

TEST_F(MartialRules, EffectsAreToldAtTheLevelsOfTheBookOrItem) {
  // The text starts from 40 and gains 8 with each study level, so study 3 gives 40 + 3 * 8 = 64.
  EditRow<G::NewSkillPo>(301011).descripParam = "ff0000|1|40|8";
  GiveBooks({{1, kOuter, 3, 0}, {2, kInner, 0, 2}, {3, kOuter, 0, 9}});
  EXPECT_EQ(Model().GetMaetialEffectDes(Book(1)), "造成攻击<color=#ff0000>64</color>%的伤害。");
  EXPECT_EQ(Model().GetMaetialEffectDes(Book(2)), TextOf(12020304));
  // Understanding 9 is past the last level, and the text is then empty.
  EXPECT_EQ(Model().GetMaetialEffectDes(Book(3)), "");
  const auto ofItem = [](int id) { return Model().GetMaetialEffectDes(G::Find<G::NewItemPo>(id)); };
  EXPECT_EQ(ofItem(281011), "造成攻击<color=#ff0000>250</color>%的伤害，每<color=#00ff00>6秒</color>可施展一次。");
  EXPECT_EQ(ofItem(kInner), TextOf(12020302));
  EXPECT_EQ(ofItem(kScrap), "");
}

// The book's page tells it at the level of the study, the tip of the skill bar at that of the role.
TEST_F(MartialRules, AnArtTellsTheShareThatItStrikesWithWhereverItIsDescribed) {
  for (const auto row : G::All<G::NewSkillPo>()) {
    if (row->hurtPercent == 0) continue;
    const auto told = G::SkillProxy::Describe(row, 1, G::SkillProxy::HealShare::Grows);
    // The bracket before the number and the closing tag after it make the whole number match, so
    // 50 isn't found within 150.
    EXPECT_NE(told.find(G::Format(">{0}</color>%", row->hurtPercent)), told.npos) << row->id << told;
    EXPECT_EQ(told, G::SkillProxy::Describe(row, 90, G::SkillProxy::HealShare::FixedIfWhole)) << row->id;
  }
}

TEST_F(MartialRules, AttributesAddUpItemStudyAndUnderstanding) {
  using Sums = std::vector<std::pair<int, int>>;
  GiveBooks({{1, kInner}, {2, kInner, 3, 2}});
  // Without study and understanding only the item's own attributes are left.
  EXPECT_EQ(Pairs(Model().GetRepairAttribute(Book(1))), (Sums{{6, 100}, {9, 10}, {10, 5}}));
  EXPECT_EQ(Pairs(Model().GetRepairAttribute(Book(2))), (Sums{{6, 2190}, {9, 419}, {10, 71}}));
  EXPECT_EQ(Pairs(Model().GetNextLevelRepairAttribute(3)), (Sums{{6, 70}, {9, 3}, {10, 2}}));
  EXPECT_TRUE(Model().GetNextLevelRepairAttribute(0).empty());
  // Level 7 is the last, so no gain follows it.
  EXPECT_TRUE(Model().GetNextLevelRepairAttribute(7).empty());
}

TEST_F(MartialRules, UnderstandingTextsAreReachedNextOrLater) {
  using enum G::WuXueStarAttribute::State;
  const auto states = [](int level) {
    const auto stars = Model().GetStarAttributes(281011, level);
    return std::pair(stars.at(1).state, stars.at(2).state);
  };
  // The second text belongs to understanding 2 and the third to 3, so at level 1 they are next and
  // later.
  EXPECT_EQ(states(1), std::pair(Next, Later));
  EXPECT_EQ(states(2), std::pair(Reached, Next));
  EXPECT_EQ(Model().GetStarAttributeStr(281011, 2), (std::vector{TextOf(12020103), TextOf(12020101)}));
  // The level given here is the one to be reached, so 3 gives the third text.
  EXPECT_EQ(Model().GetNextStarAttributeStrDes(281011, 3), TextOf(12020102));
  EXPECT_EQ(Model().UnderstandLevelToQuality(3), G::ColorUtil::GetQualityDescByItemQuality(2).Text() + "3");
}
