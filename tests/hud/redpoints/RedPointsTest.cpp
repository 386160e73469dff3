/*
 * Pins down the tree of red points: how a leaf's state climbs to the points above it, when the
 * registered checks run, and how widgets follow. A leaf changes in two ways: UpdatePoint lets its
 * check decide after a short delay, while SetUpdate sets the state at once. The fixture records
 * the id of each announced change in order, and Told hands the list out and empties it, so a step
 * sees only its own changes. A point whose feature is closed keeps its state whatever its check
 * says.
 */
#include "engine/canvas/LayoutHint.h"
#include "engine/widgets/Image.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/OpenFeature.h"

namespace G::redpointstest {

using enum RedPointType::Id;
using enum OpenSystemType::Id;

class RedPoints : public GameTest {
 protected:
  RedPoints() {
    RedPointMgr::Instance().redPointStateChange.Add([this](const RedPoint& point) { told_.push_back(point.id); });
  }

  // The leaf's check answers this from now on, and has run.
  static void Decide(int leaf, bool lit) {
    RedPointChecker::Add(leaf, [lit] { return lit; });
    RedPointMgr::UpdatePoint(leaf);
    // UpdatePoint only asks for the check. It runs after a delay that 0.6 seconds are enough to
    // cover, and without the wait the old state would still be there.
    Run(0.6f);
  }
  static bool Lit(int id) { return RedPointMgr::IsRedPointActive(id); }
  std::vector<int> Told() { return std::exchange(told_, {}); }

 private:
  std::vector<int> told_;
};

TEST_F(RedPoints, LightAndClearUpTheirTreeAsFarAsSomethingChanges) {
  // The change climbs from the leaf through GANG_WELFARE to GANG, and is told in that order.
  Decide(GANG_SKILL, true);
  EXPECT_EQ(Told(), (std::vector<int>{GANG_SKILL, GANG_WELFARE, GANG}));
  // GANG is lit already, so the climb ends below it and GANG is not told again. The repeat that
  // follows changes nothing and tells nobody.
  Decide(GANG_TASK, true);
  EXPECT_EQ(Told(), (std::vector<int>{GANG_TASK, GANG_ACTIVITY}));
  Decide(GANG_TASK, true);
  EXPECT_EQ(Told(), std::vector<int>());
  // GANG stays lit because GANG_TASK still holds it through GANG_ACTIVITY. It goes dark only with
  // its last lit leaf.
  Decide(GANG_SKILL, false);
  EXPECT_FALSE(Lit(GANG_WELFARE));
  EXPECT_TRUE(Lit(GANG));
  Decide(GANG_TASK, false);
  EXPECT_FALSE(Lit(GANG));
}

TEST_F(RedPoints, ABurstOfUpdatesChecksEachLeafOnceAfterTheLast) {
  std::map<int, int> checks;
  // The check counts its calls and answers true from the first one on.
  for (const int leaf : {VIPGIFT, VIPTASK}) RedPointChecker::Add(leaf, [&checks, leaf] { return ++checks[leaf] > 0; });
  // The requests come 0.3 seconds apart and each restarts the wait, so nothing has run after 0.9
  // seconds, although 0.6 would do for a single request. Asking for VIP reaches the two leaves
  // below it.
  for (int i = 0; i < 3; ++i) {
    RedPointMgr::CheckRefPoint(VIP);
    Run(0.3f);
  }
  EXPECT_TRUE(checks.empty());
  Run(2);
  EXPECT_EQ(checks, (std::map<int, int>{{VIPGIFT, 1}, {VIPTASK, 1}}));
  EXPECT_TRUE(Lit(VIP));
}

TEST_F(RedPoints, ShowWithinASecondWhatNobodyTells) {
  int checks = 0;
  bool waits = false;
  // The counter stands first, so a call is counted whatever the answer is.
  RedPointChecker::Add(GANG_TASK, [&] { return ++checks > 0 && waits; });
  Run(2);
  EXPECT_EQ(checks, 0) << "before there is a hero";
  EnterScene();
  for (const bool lit : {true, false}) {
    waits = lit;
    // Nobody calls UpdatePoint here. The poll of about once a second must notice the change by
    // itself, in the bright and in the dark direction.
    Run(1.6f);
    EXPECT_EQ(Lit(GANG), lit);
  }
  checks = 0;
  Run(10);
  EXPECT_NEAR(checks, 10, 1);
}

TEST_F(RedPoints, FollowTheirFeature) {
  // While the feature is closed, neither a check that says yes nor SetUpdate lights the point.
  Decide(FOOD, true);
  RedPointMgr::SetUpdate(FOOD, true);
  EXPECT_FALSE(Lit(FOOD));
  EXPECT_FALSE(RedPointMgr::CheckState(FOOD));
  OpenFeature(OPEN_SYSTEM_FOOD);
  // CheckState answers at once, whereas Lit reads the stored state, which catches up only after
  // the delay. The opening itself has asked for the check.
  EXPECT_TRUE(RedPointMgr::CheckState(FOOD));
  EXPECT_FALSE(Lit(FOOD));
  Run(0.6f);
  EXPECT_TRUE(Lit(FOOD));
  Receive(ProtocolOut::CMD_CLOSEDSYATEM_INFO, 1, OPEN_SYSTEM_FOOD);
  // The check now says no, but a closed feature's point is not updated, so the old light stays.
  Decide(FOOD, false);
  EXPECT_TRUE(Lit(FOOD)) << "not looked at while closed";
}

TEST_F(RedPoints, AnOpeningChecksTheLeavesBelowItsPoint) {
  RedPointChecker::Add(GEM_RING, [] { return true; });
  // No update is asked for by hand. Opening the features alone must run the ring's check and carry
  // its light up to EQUIP_ENTRY.
  OpenFeatures({OPEN_SYSTEM_FORGE, OPEN_SYSTEM_ROLE_GEM});
  Run(0.6f);
  EXPECT_TRUE(Lit(EQUIP_ENTRY));
}

TEST_F(RedPoints, ALeafWithoutACheckStaysAsItsOwnerHasSetIt) {
  RedPointMgr::SetUpdate(GANG_BOSS, true);
  // The leaf is told twice by SetUpdate: once as the start of the climb and once more at its end.
  EXPECT_EQ(Told(), (std::vector<int>{GANG_BOSS, GANG_ACTIVITY, GANG, GANG_BOSS}));
  EXPECT_TRUE(RedPointMgr::CheckState(GANG));
  // Without a check there is nobody to ask, so the update leaves the light as it is.
  RedPointMgr::UpdatePoint(GANG_BOSS);
  Run(0.6f);
  EXPECT_TRUE(Lit(GANG));
  RedPointMgr::SetUpdate(GANG_BOSS, false);
  EXPECT_FALSE(Lit(GANG));
}

TEST_F(RedPoints, EveryOtherLeafHasACheckThatIsDarkWithoutDataFromTheServer) {
  GiveRole({.level = 60});
  OpenAllFeatures();
  std::vector<int> unchecked;
  // What a role that has done nothing yet may do at once.
  std::set<int> offered{WUXUE, ACTIVITY_NORMAL, BOSS_TRIAL, PET_SUMMON, SOUL, EXPTRIAL};
  // Relies on the gem ids following one another from GEM_ARMS to GEM_NECKLACE.
  for (int gems = GEM_ARMS; gems <= GEM_NECKLACE; ++gems) offered.insert(gems);
  // Ids beyond ROTATE_ACTIVITY_ZUOQI are not looked at, so the bound has to move if the enum grows
  // past it. Leaves are gathered in rising order, and the expected list below must keep that
  // order.
  for (int id = 0; id <= ROTATE_ACTIVITY_ZUOQI; ++id) {
    const auto point = RedPointMgr::GetRedPointById(id);
    if (point && point->refPoints.empty() && !RedPointChecker::Has(id)) unchecked.push_back(id);
    EXPECT_NO_THROW(EXPECT_EQ(RedPointChecker::CheckPoint(id), offered.contains(id)) << id) << id;
  }
  EXPECT_EQ(unchecked, (std::vector<int>{FRIEND_MESSAGE, FRIEND_CHAT, TEAM_INVITE, ACTIVITY_BATTLEVIEW, SKill,
                                         LIMIT_GIFT, HUNSHI_DECOMPOSE, HUNSHI_EXCHANGE, HUNSHI_FINDREWARD,
                                         GANG_MEMBER_LEAVE, GANG_BONFIRE, GANG_BOSS, ARENA_CHALLENGE, ARENA_RANK}));
  for (const auto& [id, check] : RedPointChecker::All()) {
    // These two have a check but no point in the tree. Any other check without a point fails here.
    const bool shown = id != WUXUESTUDY && id != GANG_FIRST_JOIN;
    EXPECT_EQ(RedPointMgr::GetRedPointById(id) != nullptr, shown) << id << " has a check that nobody asks";
  }
}

TEST_F(RedPoints, UnknownIdsAndFailingChecksChangeNothing) {
  // None of these ids has a point, so each call must pass without effect and without an
  // announcement.
  for (const int id : {NONE, WUXUESTUDY, GANG_FIRST_JOIN}) {
    RedPointMgr::SetUpdate(id, true);
    RedPointMgr::CheckRefPoint(id);
    Decide(id, true);
    EXPECT_FALSE(Lit(id) || RedPointMgr::CheckState(id)) << id;
  }
  EXPECT_EQ(Told(), std::vector<int>());
  Decide(SOUL, true);
  // Replaces the check that lit the point. The fault is caught and counted, and the point keeps
  // its last state instead of going dark.
  RedPointChecker::Add(SOUL, []() -> bool { throw Fault("no model"); });
  RedPointMgr::UpdatePoint(SOUL);
  Run(0.6f);
  EXPECT_EQ(TakeCaught(), 1);
  EXPECT_TRUE(Lit(SOUL));
}

TEST_F(RedPoints, SiblingsKeepTheirTurnsAndARowNeedsAPlaceOfItsOwn) {
  const auto childrenOf = [](int id) { return RedPointMgr::GetRedPointById(id)->refPoints; };
  EXPECT_EQ(childrenOf(ARENA), (std::vector<int>{ARENA_AWARD, ARENA_CHALLENGE, ARENA_RANK}));
  EXPECT_EQ(childrenOf(NEW_SERVER), (std::vector<int>{NEW_SERVER_FUND, NEW_SERVER_HAO_LI, BOSS_FIRST_KILL, BOSSREWARD,
                                                      APPRAISAL, SPRINT_POWER, SPRINT_LEVEL}));
  // An id that is already taken is refused when the row is added, while the next row is accepted
  // and fails only when the tree is built.
  EXPECT_THROW(AddRedPoint({.id = VIP}), Fault);
  AddRedPoint({.id = 1, .parent = 2});
  EXPECT_THROW(RedPointConfig::InitRedPoint(), Fault);
}

TEST_F(RedPoints, ALogoutLeavesTheSameTreeDarkAndTheListenersListening) {
  RedPointMgr::SetUpdate(GANG_BOSS, true);
  LogOut();
  SignIn();
  int points = 0, roots = 0;
  for (int id = 0; id <= ROTATE_ACTIVITY_ZUOQI; ++id) {
    const auto point = RedPointMgr::GetRedPointById(id);
    if (!point) continue;
    ++points;
    roots += point->referencedPoint == NONE;
    EXPECT_FALSE(point->isActive) << id;
  }
  // These totals follow the configured rows and change whenever a point or a root is added.
  EXPECT_EQ(points, 187);
  EXPECT_EQ(roots, 49);
  // Drops what was told up to here. The listener from the constructor is still the only one, so
  // the next change shows that it survived the logout.
  Told();
  Decide(EVERY_DAY_RECHARGE, true);
  EXPECT_EQ(Told(), std::vector<int>{EVERY_DAY_RECHARGE});
}

TEST_F(RedPoints, AnItemDrawsItsImageWhileItsPointIsLit) {
  const auto node = SceneNode::Make("Dot");
  const auto image = node->Add<Image>();
  const auto item = node->Add<RedPointItem>();
  item->SetPointId(VIP);
  Settle();
  EXPECT_FALSE(image->IsEnabled());
  // SOUL does not lie below VIP, so the image must not react to it.
  RedPointMgr::SetUpdate(SOUL, true);
  EXPECT_FALSE(image->IsEnabled());
  RedPointMgr::SetUpdate(VIPGIFT, true);
  EXPECT_TRUE(image->IsEnabled());
  // Choosing another point does not redraw by itself. The image keeps VIP's light until
  // UpdateState reads the new point.
  item->SetPointId(COMPOSE);
  EXPECT_TRUE(image->IsEnabled());
  item->UpdateState();
  EXPECT_FALSE(image->IsEnabled());
  Destroy(node);
  // The item is gone by now, and a change of its point must not reach it. The check is simply that
  // nothing fails.
  RedPointMgr::SetUpdate(COMPOSE, true);
}

TEST_F(RedPoints, ANodeShowsItsChildrenAndTakesRoomOnlyWhileLit) {
  const auto node = SceneNode::Make("Dot");
  node->NeedRect();
  const auto dot = SceneNode::Make("Image", node);
  const auto widget = node->Add<RedPointSceneNode>();
  widget->SetPointId(SOUL);
  const auto expect = [&](bool lit) {
    EXPECT_EQ(dot->Active(), lit);
    // A dark node must also be ignored by the layout, or it would leave a gap.
    EXPECT_EQ(node->Get<LayoutHint>()->Ignore(), !lit);
  };
  Settle();
  expect(false);
  RedPointMgr::SetUpdate(SOUL, true);
  expect(true);
  // Darkens only this widget, while SOUL itself stays lit. That is why the copy made next lights
  // up when it starts.
  widget->SetRedPoint(false);
  expect(false);
  const auto copy = SceneNode::Copy(node, nullptr);
  Settle();
  EXPECT_TRUE(copy->Child(0)->Active()) << "begins with the state of its point";
}

}  // namespace G::redpointstest
