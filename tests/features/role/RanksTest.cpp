/*
 * Checks the lookups that turn levels, attributes and clans into names, numbers and pictures. The
 * fixtures replace the tables and texts in their constructors, so the expected strings follow from
 * the few rows given there. The functions are called directly, without any packets, and the badge
 * alone needs time to pass before its result can be read.
 */
#include "config/records/AttributePo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/WuzheStatePo.h"
#include "engine/assets/Sprite.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "tests/GameTest.h"
#include "tests/GiveTables.h"
#include "ui/images/ExtendImage.h"

namespace G::ranks_test {

class Ranks : public EngineTest {
 protected:
  Ranks() {
    GiveTexts(R"([1, "Novice"], [2, "Adept"], [10, "Sage"], [24000302, "{0} no. {1}"], [22500605, "th"])");
    GiveTable<WuzheStatePo>("[1, 1], [2, 2], [10, 10]");
    // The columns used here are the level, the rank, the number within the rank and, last, the
    // experience that the level takes. Level 3 is left out on purpose.
    GiveTable<NewLvConfigPo>(R"([1, "0", "1", 0, 100], [2, "1", "3", 0, 250], [4, "2", "7", 0, 2000000000],
                                [5, "2", "8", 0, 2000000000], [6, "", "9"], [7, "2", "10"])");
  }
};

TEST_F(Ranks, NameEveryLevel) {
  struct Case {
    int level;
    const char *full, *brief, *stacked;
  };
  const Case cases[] = {
      {1, " no. 1", "1", "1"},
      {2, "Novice no. 3", "Novice3", "Novice\n3th"},
      {3, " no. 0", "0", "0"},  // no row
      {5, "Adept no. 8", "Adept8", "Adept\n8th"},
      {6, "Sage no. 80", "Sage80", "Sage\n80th"},  // the table ends at its first gap
      {7, "Sage no. 80", "Sage80", "Sage\n80th"},
  };
  for (const Case& c : cases) {
    EXPECT_EQ(RoleInfoProxy::GetRankLevelStrByLv(c.level), c.full);
    EXPECT_EQ(RoleInfoProxy::GetRankLevelStrByLv2(c.level), c.brief);
    EXPECT_EQ(RoleInfoProxy::GetRankLevelStrByLv3(c.level), c.stacked);
  }
  // Rank 12 has no row, so the highest one, 10, lends its name.
  EXPECT_EQ(RoleInfoProxy::GetRankNameByRank(12), "Sage");
}

TEST_F(Ranks, AGainCountsTheLevelsThatWerePassed) {
  EXPECT_EQ(RoleInfoProxy::calExpChangeByLvl(2, 2, 30, 80), 50);
  // Level 1 takes 100, so 10 were missing at 90, and the 5 on the new level make 15.
  EXPECT_EQ(RoleInfoProxy::calExpChangeByLvl(1, 2, 90, 5), 15);
  // 200 finish level 2, level 3 has no row and adds nothing, levels 4 and 5 take two billion each,
  // and 1 is left over. The sum doesn't fit a signed 32-bit integer.
  EXPECT_EQ(RoleInfoProxy::calExpChangeByLvl(2, 6, 50, 1), 4'000'000'201);
}

class Badges : public GameTest {};

TEST_F(Badges, ShowTheRankOrNothing) {
  const auto image = SceneNode::Make("badge")->Add<ExtendImage>();
  // The picture is read after half a second, and a disabled image counts as showing nothing.
  const auto shown = [&] {
    Run(0.5f);
    return image->IsEnabled() ? image->GetSprite()->name : "";
  };
  RoleInfoProxy::SetSpriteS(9, image, false);
  EXPECT_EQ(shown(), "wjzz_lv2_09");
  RoleInfoProxy::SetSpriteS(0, image, false);
  EXPECT_EQ(shown(), "");
  // Follows the hidden case, so it also proves that a later rank switches the image on again.
  RoleInfoProxy::SetSpriteL(10, image, true);
  EXPECT_EQ(shown(), "wjzz_lv_10");
}

class Attributes : public EngineTest {
 protected:
  Attributes() {
    GiveTexts(R"([1, "Attack"], [2, "Hits hard"])");
    // The last column holds one weight per clan, counted from clan 1. The third column decides how
    // a value reads: 1 makes it a percentage, while 0 and 2 leave it plain.
    GiveTable<AttributePo>(R"([0, 1], [7, 1, 0, 2, "9|1.5|x"], [8, 1, 2, 0, "9|0.25"], [20, 1, 1, 0, ""])");
  }
};

TEST_F(Attributes, WeighByClanAndCountNothingForWhatTheTableLacks) {
  struct Case {
    const char* attributes;
    int clan, power;
  };
  // For clan 2, 100 times 1.5 and 50 times 0.25 make 162.5, which is cut to 162, and -1.5 becomes
  // -1, so the cut goes towards zero. Clan 3 finds an unreadable weight in row 7 and none in row
  // 8. For clan 1 just the 8 counts, with 9.
  const Case cases[] = {{"7|100,8|50", 2, 162}, {"7|-1", 2, -1},         {"7|100,8|50", 3, 0},
                        {"7|100", 0, 0},        {"20|5,99|5,8|1", 1, 9}, {"", 1, 0}};
  for (const Case& c : cases) EXPECT_EQ(RoleAttributeType::GetBattlePower(c.attributes, c.clan), c.power) << &c - cases;
}

TEST_F(Attributes, ReadAsTheirRowsSay) {
  EXPECT_EQ(RoleAttributeType::GetRoleAttributeNameByTypeId(7), "Attack");
  EXPECT_EQ(RoleAttributeType::GetRoleAttributeDescripByTypeId(7), "Hits hard");
  for (const int id : {0, 99}) EXPECT_EQ(RoleAttributeType::GetRoleAttributeNameByTypeId(id), "");
  for (const int id : {7, 8, 99}) EXPECT_EQ(AttributeText(id, 1250), "1250");
  // The value is divided by 100 unless a divisor is passed, so 1250 reads 12.5% here and 125% with
  // 10.
  EXPECT_EQ(AttributeText(20, 1250), "12.5%");
  EXPECT_EQ(AttributeText(20, 1200, "0.0"), "12.0%");
  EXPECT_EQ(AttributeText(20, 1250, "0", 10), "125%");
}

TEST_F(Attributes, AnUnknownClanHasNoNameButCanJump) {
  GiveTexts(R"([17800033, "All"], [17800039, "Wudu"])");
  EXPECT_EQ(NewClanType::GetClanName(0).Text() + NewClanType::GetClanName(6).Text(), "AllWudu");
  EXPECT_TRUE(NewClanType::GetClanName(7).None());
  // An unknown clan falls back to the effect of the Shaolin.
  EXPECT_EQ(NewClanType::GetClanJumpEffect(7), NewClanType::GetClanJumpEffect(NewClanType::CLAN_TYPE_SHAOLIN));
  EXPECT_EQ(NewClanType::getJumpEffectListByClanId(2),
            (std::vector{151108, 151109, 151110, 151111, 151112, 151114, 151113}));
}

}  // namespace G::ranks_test
