#include "config/define/ChatType.h"
#include "config/records/ExperienceRewardPo.h"
#include "features/chat/ChatProxy.h"
#include "features/items/ItemProxy.h"
#include "features/welfare/DarksteelRewardProxy.h"
#include "features/welfare/EveryDayAwardProxy.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/NewWelfareProxy.h"
#include "features/welfare/OnlineAwardProxy.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, ADayIsSignedOnceAndTheTrailGoesOnAfterALogin) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  auto& clockIn = EveryDayAwardProxy::Instance();
  EveryDayAwardProxy::SendC2SSignClcokIn(1);
  ASSERT_TRUE(player.Wait([&] { return clockIn.day == 1; }));
  EveryDayAwardProxy::SendC2SSignClcokIn(2);

  standIn.Order("promote");
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_EQ(SevenDayTargetProxy::Instance().NowDay(), 2);
  auto& trail = ExperienceProxy::Instance();
  ASSERT_EQ(trail.state, ExperienceProxy::kToOpen);
  standIn.Set("item", "104002");  // each takes a cell
  const auto hasRoom = [] { return ItemProxy::Instance()->canPutinBackpack(false); };
  while (hasRoom()) {
    standIn.Order("give");
    // The echo is waited for before hasRoom looks again, so that the bag has taken in the last
    // gift and the loop ends when it is full.
    ASSERT_TRUE(player.HearEcho());
  }
  ExperienceProxy::C2SLilianOpen();
  ExperienceProxy::C2SLilianExperienceAward();
  ASSERT_TRUE(player.Wait([&] { return trail.experienceId == 3 && ExperienceProxy::CurRecAwardId() == 1; }))
      << "copper needs no room in the bag";

  // A new login has to bring back the step that was reached and not start the trail afresh.
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_EQ(trail.experienceId, 3);
  EXPECT_EQ(trail.state, ExperienceProxy::kUnderWay);
  EXPECT_EQ(ExperienceProxy::GetNextVo().po->id, 2);
}

TEST_F(WholeRoad, TimeOnlineCountsOnceThoughTheLineIsLostAndPaysFourTimes) {
  constexpr int kSteps = 4;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  const auto& online = OnlineAwardProxy::Instance();
  const auto count = [&](OnlineAwardState state) { return std::ranges::count(online.onlineAwardState, state); };
  const auto passMinutes = [&](int minutes) {
    while (minutes-- > 0) standIn.Order("skip");
  };
  standIn.Set("activity", "0");
  // Six minutes open one step. The line is cut before the states are read, so the time has to
  // survive the break without opening a second one.
  passMinutes(6);
  ASSERT_TRUE(village.CutLine());
  ASSERT_TRUE(player.Wait([&] { return count(OnlineAwardState::CanReceived) > 0; }));
  EXPECT_EQ(count(OnlineAwardState::CanReceived), 1);

  // With the six from before, 54 make an hour, by which all four steps are open.
  passMinutes(54);
  OnlineAwardProxy::RequestData();
  ASSERT_TRUE(player.Wait([&] { return count(OnlineAwardState::CanReceived) == kSteps; }));
  for (int step = 0; step < kSteps; ++step) OnlineAwardProxy::RequestOnLineAward(step);
  EXPECT_TRUE(player.Wait([&] { return count(OnlineAwardState::Received) == kSteps; }));
}

TEST_F(WholeRoad, ASeasonEndsAfterFourWeeksAndTheNextBeginsFromNothing) {
  constexpr int kWeeks = 5;  // it may have just begun
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const auto& pass = Module<DarksteelRewardProxy>();
  ASSERT_TRUE(player.Wait([&] { return pass.Level() > 0; }));
  // All levels are received first, so that the zeros further down show a real fall of both numbers
  // and not a pass that was left untouched.
  DarksteelRewardProxy::ReqC2SGetBlackironRewardMsg();
  ASSERT_TRUE(player.Wait([&] { return pass.ReceiveLevel() == pass.Level(); }));
  // Five weekly steps pass the end of a four-week season wherever in it the test has begun.
  for (int week = 0; week < kWeeks; ++week) standIn.SkipTo(5144);  // each Thursday
  EXPECT_TRUE(player.Wait([&] { return pass.Level() == 0 && pass.ReceiveLevel() == 0 && pass.Exp() == 0; }));
  EXPECT_TRUE(pass.IsOpen());
}

TEST_F(WholeRoad, AThemeDayEndsAtMidnight) {
  constexpr int kMinutesLeft = 5 * 60;
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const auto& theme = Module<EveryDayTaskFinishRewardProxy>();
  ASSERT_TRUE(player.Wait([&] { return theme.OpenDay > 0; }));
  const int day = theme.OpenDay;
  standIn.SkipTo(5121);  // at seven in the evening
  standIn.Set("activity", "0");
  // Goes minute by minute, 300 from seven in the evening to midnight, so that the day turns while
  // the player stays in the game.
  for (int minute = 0; minute < kMinutesLeft; ++minute) standIn.Order("skip");
  EXPECT_TRUE(player.Wait([&] { return theme.OpenDay != day; }));
}

TEST_F(WholeRoad, ALuckyShakeIsShoutedOutAtAnyLevel) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  const auto& welfare = NewWelfareProxy::Instance();
  ASSERT_TRUE(player.Wait([&] { return welfare.isFree; }));
  welfare.SendUseMoneyTree(1);
  // The free shake is spent once isFree falls, and the shout is sent after that.
  ASSERT_TRUE(player.Wait([&] { return !welfare.isFree; }));
  ChatProxy::Instance()->sendChat("三倍", ChatType::CHAT_TYPE_CHANNEL_HORN, false, 0, false);
  EXPECT_TRUE(player.Wait([] {
    const auto lines = ChatProxy::Instance()->GetChatVoListByChannel(ChatType::CHAT_TYPE_CHANNEL_HORN);
    // The channel may have no list yet, so that is checked before its last line is read.
    return lines && lines->back()->message == "三倍";
  }));
}

}  // namespace G::roadtest
