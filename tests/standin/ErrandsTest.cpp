#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, AMasterAndTheNextMeridianHaveErrands) {
  constexpr int kFirstOfMeridian = 5595021;
  const auto quests = NewTaskProxy::Instance();
  const auto errands = [&] { return quests->GetITriggerTasksByTaskType(TaskType::Shi); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  EXPECT_TRUE(player.Await([&] { return bool(quests->GetTaskVO(kFirstOfMeridian)); }));
  EXPECT_TRUE(YULActivityProxy::Instance()->isActivityOpenFromServer(ActivityId::kSectQuests));
  NewTaskProxy::RequestShiMenTaskAcc();
  EXPECT_TRUE(player.Await([&] { return errands().size() == 1; }));
}

}  // namespace G::roadtest
