/*
 * Checks the fourteen-day sign-in from the server's message to what the player sees. The fixture
 * opens the feature and delivers the state of the days before a test body runs. A test then opens
 * the view by a notification, presses leaves or drags the strip, and compares texts, widths,
 * offsets and requests. Frames have to run before anything is measured, because leaves and strip
 * move over time.
 */
#include "engine/canvas/Ui.h"
#include "engine/widgets/TextureImage.h"
#include "features/welfare/FourteenDayProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/fourteendays/FourteenDayView.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/EnterScene.h"
#include "tests/features/welfare/TracksTest.h"

namespace G::rewardstest {

class FourteenDays : public TracksTest {
 protected:
  FourteenDays() {
    OpenFeature(OpenSystemType::OPEN_SYSTEM_FOURTEEN_DAY);
    // Status 1 marks a reward to claim, 2 one already claimed and 3 tomorrow's. Day 4 isn't told
    // at all, and day 99 has a reward by its status, yet a request for it must not go out.
    Receive(msg::S2CSevenDaySignInfo{
        .isReward = true,
        .daySign = {
            {.day = 1, .status = 2}, {.day = 2, .status = 1}, {.day = 3, .status = 3}, {.day = 99, .status = 1}}});
  }

  static Ref<FourteenDayView> Open() {
    Notify(N::SHOW_FOURTEEN_DAY_VIEW);
    Run(1);
    return View<FourteenDayView>();
  }
  // The leaves that aren't narrow, once all has come to rest.
  static Lines OpenLeaves() {
    Run(1.5f);
    Lines open;
    for (const auto& leaf : View<FourteenDayView>()->listRewardItem) {
      const float width = leaf->Node().Rect()->Width();
      // Asking for both the flag and the width also catches a leaf that counts as closed but is
      // still wide.
      if (leaf->IsExpanded() || width != 110) open.push_back(Format("{0} {1}", leaf->txtDay->GetText(), width));
    }
    return open;
  }
  static float Offset() { return View<FourteenDayView>()->loop->content->Rect()->Anchored().x; }
};

TEST_F(FourteenDays, TheDayToClaimOpensAndAfterItTheNext) {
  EXPECT_TRUE(Lit(RedPointType::FOURTEENDAY));
  const auto view = Open();
  EXPECT_EQ(OpenLeaves(), Lines{"第2天 670"});
  // The same state told again must not fold the open leaf.
  Notify(N::UPDATE_FOURTEEN_DAY_INFO);
  EXPECT_EQ(OpenLeaves(), Lines{"第2天 670"});
  const auto second = RowOf<FourteenDayItemView>(view->loop, 1);
  EXPECT_TRUE(second->picture->IsLive());
  Press(second->btnTake);
  EXPECT_EQ(Sent<msg::C2SSignSevenDay>()->day, 2);

  Receive(msg::S2CSignSevenDay{.day = 2});
  EXPECT_EQ(OpenLeaves(), Lines{"第3天 670"});
  // Two narrow leaves at 114 each lie before day 3, so the strip stands at -228.
  EXPECT_EQ(Offset(), -2 * 114);
  EXPECT_EQ(second->txtState->GetText(), TextOf(19910034));
  EXPECT_FALSE(Lit(RedPointType::FOURTEENDAY));

  Press(view->listRewardItem.at(0)->button);
  EXPECT_EQ(OpenLeaves(), Lines{"第1天 670"});
  Press(view->listRewardItem.at(0)->button);
  EXPECT_EQ(OpenLeaves(), Lines{});
}

TEST_F(FourteenDays, AStripPulledBeyondAnEndGlidesBack) {
  const auto strip = Open()->loop;
  engine::Ui::Drag(RefTo(&strip->Node()), {400, 0});
  // Day 2 is open at first, which puts the strip at -114; the drag carries it to 286, beyond its
  // start, and only the following frames bring it back.
  EXPECT_EQ(Offset(), 400 - 114);
  Run(1);
  EXPECT_EQ(Offset(), 0);
  engine::Ui::Drag(RefTo(&strip->Node()), {-9000, 0});
  Run(1);
  // The content is wider than the strip, so this lowest offset is negative.
  EXPECT_EQ(Offset(), strip->Node().Rect()->Width() - strip->content->Rect()->Width()) << "the last days stay in view";
}

TEST_F(FourteenDays, TheMonthlyCardShowsItsMountAndTheSumsOfTheClockIn) {
  EnterScene();
  Receive(msg::S2CClockIn{.day = 7, .period = 3});
  const auto card = Open()->signTemplate;
  card->Node().SetActive(true);
  card->SetData(New<FourteenDayVO>());
  card->Expand();
  EXPECT_TRUE(Until([&] { return card->picture->IsLive(); }));
  EXPECT_EQ(Seen(card->txtName), TextOf(12512197));
  EXPECT_EQ(card->bar->FillAmount(), 0.25f);
  EXPECT_EQ(ItemsOf(card->listReward), "100003x10 100003x20 100003x30 100003x40 100004x50");
  EXPECT_EQ(Seen(card->rewardDays.at(4)), "5天");
}

TEST_F(FourteenDays, OtherDaysTellWhyTheyCannotBeClaimed) {
  const std::pair<int, const char*> cases[] = {
      {1, "奖励已领取"}, {3, "奖励明日才可领取"}, {4, "奖励还不能领取"}, {99, "有奖励可领取"}};
  for (const auto& [day, tip] : cases) {
    // The proxy is asked directly, so its own check has to refuse, whatever the buttons of the
    // view allow.
    FourteenDayProxy::Instance().RequestTakeReward(day);
    EXPECT_EQ(Tips(), tip);
  }
  EXPECT_FALSE(Sent<msg::C2SSignSevenDay>());
}

}  // namespace G::rewardstest
