/*
 * Checks the rage proxy without its page: the hero's current rage, the bonuses summed up to a
 * step, and the skill that goes with clan and step. Server messages set the state, and the tests
 * read it back from the shared proxy. Rage and step belong to the signed-in role, so logging out
 * between cases matters.
 */
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "net/messages/Cultivation.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"

namespace G::rage_test {

// Eleven steps to a rank. Even points give 50 of attribute 6 for each rank, odd ones 10 of 9 and 2.5 % of 32.
class Rage : public GameTest {
 protected:
  static std::string Name(int attribute) { return RoleAttributeType::GetRoleAttributeNameByTypeId(attribute); }

  AngerProxy& anger = AngerProxy::Instance();
};

TEST_F(Rage, FollowsTheHerosOwnValueAndNeverFallsBelowItsFloor) {
  EnterScene();
  // Attribute 65 is the maximum and 66 the floor.
  GiveAttributes({{65, 100}, {66, 10}});
  Heard updated(NotificationConstant::UPDATE_RAGEVALUE);
  // Each case builds on the one before. Another unit's 70 leaves the hero's 40 alone and notifies
  // nobody, 3 is lifted to the floor of 10, and 130 is kept although the maximum is 100. The last
  // column counts only what was heard since the previous case.
  const std::tuple<int, int, int, int> cases[] = {{TestScene::kHeroUid, 40, 40, 1},
                                                  {TestScene::kHeroUid + 1, 70, 40, 0},
                                                  {TestScene::kHeroUid, 3, 10, 1},
                                                  {TestScene::kHeroUid, 130, 130, 1}};
  for (const auto& [uid, sent, rage, times] : cases) {
    Receive(ProtocolOut::CMD_ANGER_INFO, Varint{uid}, Varint{sent});
    EXPECT_EQ(std::pair(anger.Rage(), updated.Times()), std::pair(rage, times)) << sent;
  }
  EXPECT_EQ(AngerProxy::RageMax(), 100);
  LogOut();
  // Logging out clears the value to 0, below the floor that held before.
  EXPECT_EQ(anger.Rage(), 0);
}

TEST_F(Rage, SumsTheBonusesUpToTheStepThatTheServerNames) {
  GiveRole();
  Heard updated(NotificationConstant::UPDATE_ANGER_INFO), dot(NotificationConstant::UPDATE_ANGER_INFO_REDPOINT);
  AngerProxy::ActiveAnger();
  Settle();
  EXPECT_TRUE(Sent<msg::C2SActiveAnger>());
  // Step 14 is the third of rank 2: 13 / 11 gives one full rank, and the remainder 2 is the point.
  Receive(msg::S2CAnger{.id = 14});
  EXPECT_EQ(std::pair(anger.Rank(), anger.Point()), std::pair(2, 2));
  Receive(msg::S2CAnger{.id = 3});
  // An unknown step is dropped whole: the id stays 3 and no third notification follows.
  Receive(msg::S2CAnger{.id = 999});
  EXPECT_EQ(std::tuple(anger.id, updated.Times(), dot.Times()), std::tuple(3, 2, 2));

  using Sums = std::vector<std::pair<int, int>>;
  // The sums are built anew for step 3, not added to those of step 14. Points 0 and 2 give 50 each
  // and point 1 gives 10.
  EXPECT_EQ(Sums(anger.dicAttributes.begin(), anger.dicAttributes.end()), (Sums{{6, 100}, {9, 10}}));
  EXPECT_EQ(anger.iconNameList, (std::vector<std::string>{"anger_rank1", "anger_rank2", "anger_rank3", "anger_rank4"}));
  EXPECT_EQ(anger.GetAttr(2, 0, "\n"), Name(6) + "\n+100\t" + Name(32) + "\n+5.0%\t" + Name(33) + "\n+3.0%");
  // There is no fifth rank, so the text is empty.
  EXPECT_EQ(anger.GetAttr(5, 1, ""), "");
}

TEST_F(Rage, SkillIsTheClansAtTheStepReached) {
  const std::tuple<int, int, int> cases[] = {
      {1, 301031, 301032}, {2, 0, 0}, {4, 304031, 304032}, {5, 305031, 305032}, {6, 306031, 306032}};
  for (const auto& [clan, first, later] : cases) {
    GiveRole({.clan = clan});
    EXPECT_EQ(anger.skillId(), first);
    // Step 23 is the first of rank 3, since 22 / 11 = 2 full ranks lie before it. Clan 2 has no
    // skill either way and stays at 0.
    Receive(msg::S2CAnger{.id = 23});
    EXPECT_EQ(anger.skillId(), later);
    EXPECT_EQ(anger.Rank(), 3) << clan;
    // A fresh sign-in takes the step away again, without which the next clan would start with its
    // later skill.
    LogOut();
    SignIn();
  }
}

}  // namespace G::rage_test
