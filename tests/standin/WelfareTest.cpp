#include "config/records/ExperienceRewardPo.h"
#include "features/welfare/EveryDayAwardProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, ADayIsSignedOnceAndTheTrailGoesOnAfterALogin) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  auto& clockIn = EveryDayAwardProxy::Instance();
  EveryDayAwardProxy::SendC2SSignClcokIn(1);
  ASSERT_TRUE(player.Await([&] { return clockIn.day == 1; }));
  EveryDayAwardProxy::SendC2SSignClcokIn(2);

  standIn.Order("promote");
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_EQ(SevenDayTargetProxy::Instance().NowDay(), 2);
  auto& trail = ExperienceProxy::Instance();
  ASSERT_EQ(trail.state, ExperienceProxy::kToOpen);
  ExperienceProxy::C2SLilianOpen();
  ExperienceProxy::C2SLilianExperienceAward();
  ASSERT_TRUE(player.Await([&] { return trail.experienceId == 3 && ExperienceProxy::CurRecAwardId() == 1; }));

  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_EQ(trail.experienceId, 3);
  EXPECT_EQ(trail.state, ExperienceProxy::kUnderWay);
  EXPECT_EQ(ExperienceProxy::GetNextVo().po->id, 2);
}

}  // namespace G::roadtest
