/*
 * Calls ChangeHp on the hero, its companion, a team mate, a stranger, a beast and a boss, and
 * checks what the player gets to see: floating numbers, the boss bar and the notices about hit
 * points. The outcome depends on who is hurt and who did it, so two of the tests run through
 * tables of such pairs. The characters are set up once per test by the constructor, and Change
 * leaves the victim at 400 whatever the change was.
 */
#include "engine/widgets/Image.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/world/combat/YardFightTest.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"

namespace G {

class HitPoints : public YardFightTest {
 protected:
  enum Uid { kBoss = 1, kBeast, kMate, kStranger, kCompanion };

  HitPoints() {
    // The second member has role 8, which is the role of kMate; kStranger has role 9 and stays
    // outside the team.
    GiveTeam({.members = {{}, {.id = 8}}});
    // Keeps 400 below the maximum, since healing at full health shows no number.
    hero->characterVo->batHpMax = 1000;
    for (const TestCharacter& who :
         std::vector<TestCharacter>{{.id = kBoss, .row = kChief},
                                    {.id = kBeast},
                                    {.id = kMate, .kind = RoleType::PLAYER, .roleId = 8},
                                    {.id = kStranger, .kind = RoleType::PLAYER, .roleId = 9},
                                    {.id = kCompanion, .kind = RoleType::KNIGHT, .row = 1, .leader = kHero}}) {
      Appear(who);
    }
  }

  // The new value is fixed at 400, and changeValue is the signed difference that led to it,
  // negative for damage.
  static void Change(int victim, int by, int changeValue, int damageType = 0) {
    SceneController::Instance()->getCharacter(victim)->ChangeHp(400, changeValue, by, damageType);
  }
};

TEST_F(HitPoints, ANumberFloatsWhereThePlayerIsConcerned) {
  // Block and hit type lie in separate bits and can be combined: a blocked, piercing hit on the
  // hero shows the block mark, while the piercing mark appears on the beast.
  constexpr int kBlocked = 1 << 8, kCritical = 1 << 16, kPiercing = 2 << 16;
  const std::vector<std::tuple<int, int, int, int, std::string>> cases = {
      {kBeast, kHero, -7, 0, "minus7 "},
      {kBeast, kCompanion, -7, kPiercing, "wear minus7 "},
      {kBeast, kMate, -7, 0, ""},
      {kHero, kBeast, -7, 0, "minus_player7 "},
      {kHero, kBeast, -7, kCritical, "crit7 "},
      {kHero, kBeast, -7, kBlocked | kPiercing, "block minus_player7 "},
      {kHero, 404, -7, 0, ""},
      {kHero, kStranger, 7, kCritical, "plus7 "},
      {kMate, kStranger, 7, 0, "plus7 "},
      {kMate, kBeast, -7, 0, ""},
      {kStranger, kMate, 7, 0, ""},
      {kCompanion, kHero, 7, 0, ""},
      {kCompanion, kCompanion, 7, 0, "plus7 "},
  };
  const auto floating = [] {
    std::string names;
    for (const auto& image : CharacterInfoLayer::GetInfoLayer()->hurtNumberLayer->AllBelow<Image>()) {
      names += image->Node().Name() + " ";
    }
    // Waits until the numbers have faded, or they would be counted again in the next case.
    Run(1.2f);
    return names;
  };
  for (const auto& [victim, by, changeValue, damageType, shown] : cases) {
    Change(victim, by, changeValue, damageType);
    EXPECT_EQ(floating(), shown) << victim << " by " << by;
  }
  hero->ChangeHp(1000, 7, kHero, 0);
  EXPECT_EQ(floating(), "");  // at full health
}

TEST_F(HitPoints, ABossBarComesUpInFightsWithTheHerosTeam) {
  Heard shown(NotificationConstant::SHOW_BOSS_INFO_BAR), updated(NotificationConstant::UPDATE_BOSS_INFO_BAR);
  // The bar needs the boss on one side and the hero or a mate on the other; the companion doesn't
  // count, and neither does an attacker who isn't there.
  const std::vector<std::tuple<int, int, bool>> cases = {
      {kBoss, kHero, true},   {kBoss, kMate, true},   {kBoss, kStranger, false}, {kBoss, kCompanion, false},
      {kBoss, 404, false},    {kHero, kBoss, true},   {kMate, kBoss, true},      {kStranger, kBoss, false},
      {kHero, kBeast, false}, {kBeast, kHero, false},
  };
  for (const auto& [victim, by, comesUp] : cases) {
    SCOPED_TRACE(testing::Message() << victim << " by " << by);
    Change(victim, by, -30);
    EXPECT_EQ(shown.Take<int>(), comesUp ? std::vector<int>{kBoss} : std::vector<int>());
    const auto updates = updated.Take<List<int>>();
    // An update goes out whenever the boss is the victim, even if the bar doesn't come up. It
    // carries the hit points from before the hit: 400 + 30 = 430.
    ASSERT_EQ(updates.size(), victim == kBoss);
    for (const auto& update : updates) EXPECT_EQ(*update, (std::vector<int>{kBoss, 430}));
  }
}

TEST_F(HitPoints, TheHeroAndItsCompanionReportRealChanges) {
  Heard own(NotificationConstant::ROLE_HP_UPDATE), pet(NotificationConstant::PET_IN_BATTLE_HP_CHANGE);
  // A change of 0 still sets the hit points to 400 but is not reported, and a mate's loss concerns
  // neither notice.
  for (const int victim : {kHero, int{kCompanion}}) Change(victim, kBeast, 0);
  Change(kMate, kBeast, -5);
  EXPECT_EQ(hero->characterVo->batHp, 400);
  EXPECT_EQ(own.Times() + pet.Times(), 0);

  Change(kHero, kBeast, -5);
  Change(kCompanion, kBeast, -5);
  // The first report is a share of the maximum, 0.4; with a maximum of 0 the share must be 0
  // instead of a division by zero.
  SceneController::Instance()->getCharacter(kCompanion)->characterVo->batHpMax = 0;
  Change(kCompanion, kBeast, 5);
  EXPECT_EQ(own.Times(), 1);
  EXPECT_EQ(pet.Take<float>(), (std::vector{0.4f, 0.f}));
}

}  // namespace G
