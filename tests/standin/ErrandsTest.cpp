#include "config/records/DragonCavePo.h"
#include "config/records/NewTaskPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ItemProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/RumorProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, AMasterAndTheNextMeridianHaveErrands) {
  constexpr int kFirstOfMeridian = 5595021;
  const auto quests = NewTaskProxy::Instance();
  const auto errands = [&] { return quests->GetITriggerTasksByTaskType(TaskType::Shi); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  EXPECT_TRUE(player.Wait([&] { return bool(quests->GetTaskVO(kFirstOfMeridian)); }));
  EXPECT_TRUE(YULActivityProxy::Instance()->isActivityOpenFromServer(ActivityId::kSectQuests));
  NewTaskProxy::RequestShiMenTaskAcc();
  EXPECT_TRUE(player.Wait([&] { return errands().size() == 1; }));
}

TEST_F(WholeRoad, HearsayThatIsPaidForIsAmongTheFreshNewsAsWell) {
  const auto rumors = RumorProxy::Instance();
  const auto first = [&] { return rumors->GetV2SvoByIndex(1); };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([&] { return bool(first()); }));
  RumorProxy::RequestHearsayQuery(first()->Id);
  ASSERT_TRUE(player.Wait([&] { return first()->State == RumorV2Svo::kActive; }));
  const auto before = first();
  const int unheard = rumors->GetV2SvoByIndex(2)->Id;
  RumorProxy::RequestHearsayFresh();
  ASSERT_TRUE(player.Wait([&] { return first() != before; }));
  EXPECT_EQ(first()->State, RumorV2Svo::kActive);
  EXPECT_NE(rumors->GetV2SvoByIndex(2)->Id, unheard);

  constexpr int kPotion = 101001, kListens = 1;
  const auto held = [] { return ItemProxy::Instance()->GetParcelItemNumByID(kPotion); };
  const auto potions = held();
  const int news = first()->Id;
  RumorProxy::RequestHearsayChoose(news, kListens);
  EXPECT_TRUE(player.Wait([&] { return rumors->GetRumor(news) && held() > potions; }));
}

TEST_F(WholeRoad, WhoGoesAlongWithTheWatchmanHasEscortedHim) {
  constexpr int kEscort = 5510050;
  constexpr Vector3 kEndOfHisWay{47, 0, 73};
  const auto quests = NewTaskProxy::Instance();
  const auto errand = [&] {
    const auto held = quests->GetITriggerTasksByTaskType(TaskType::Shi);
    return held.empty() ? 0 : held.front()->GetID();
  };
  const auto ask = [&] {
    NewTaskProxy::RequestShiMenTaskAcc();
    return player.Wait([&] { return errand() != 0; });
  };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && ask());
  for (int other = errand(); other != kEscort; other = errand()) {
    quests->RequstTaskDel(other);
    ASSERT_TRUE(player.Wait([&] { return errand() == 0; }) && ask());
    ASSERT_NE(errand(), other) << "what was given up comes again at once";
  }
  NewTaskProxy::StartTriggerTaskItemImpl(quests->GetTaskVO(kEscort));
  ASSERT_TRUE(player.Wait([] { return !TestPlayer::Message().empty(); }));
  TestPlayer::ClearWay();
  ASSERT_TRUE(player.WalkTo(kEndOfHisWay, 2));
  EXPECT_TRUE(player.Wait([&] { return errand() != kEscort; }));
}

TEST_F(WholeRoad, ARoundThatEndsInTheTowerTakesNobodyOutOfTheFight) {
  const auto& tower = DragonTowerProxy::Instance();
  const auto round = [] {
    const auto held = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::WuZhengRing);
    return held.empty() ? 0 : held.front()->GetID();
  };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  NewTaskProxy::RequestAcceptWuZheng();
  ASSERT_TRUE(player.Wait([&] { return NewTaskFinishCondi::IsNewTaskCondiActive(round()); }));  // he sets out
  const int first = round(), cleared = tower.NowFinishTower();
  const auto hunt = Find<NewTaskPo>(first);
  MainDungeonProxy::RequestEnter(tower.NowFloorPo()->dungeonId);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  standIn.Set("beast", std::to_string(hunt->para1));
  for (int i = 0; i < hunt->taskCondtionNum; ++i) standIn.Order("beast");
  standIn.Order("rout");
  ASSERT_TRUE(player.Wait([&] { return tower.NowFinishTower() > cleared; }));
  EXPECT_NE(round(), first);
  EXPECT_FALSE(player.Wait([] { return !TestPlayer::Message().empty(); }, 2)) << TestPlayer::Message();
}

}  // namespace G::roadtest
