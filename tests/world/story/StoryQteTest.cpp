/*
 * Starts story events by message and checks their buttons, the slowed clock and the way each event
 * ends. Begin hands back the view that is up once things have settled, and IsOver holds when that
 * view is gone, the story's pause is lifted and the clock runs at full speed. The tests let the
 * time run out, tap, and feed in rows that do not fit together.
 */
#include "config/define/MsgType.h"
#include "config/records/QtePo.h"
#include "engine/assets/Sprite.h"
#include "tests/GiveTables.h"
#include "tests/world/story/StoryTest.h"
#include "world/story/UIStoryQTEMediator.h"

namespace G {

class StoryQte : public StoryTest {
 protected:
  static constexpr int kTwoInThreeSeconds = 1, kOneWithoutLimit = 2;

  // Null when the event has ended by the time things settle, so only use the result where a view
  // is expected.
  static Ref<UIStoryQTEView> Begin(int id) {
    MessagerMgr::getInstance().sendMessage({}, MsgType::STORY_QTE, std::vector<Any>{id});
    Settle();
    return View<UIStoryQTEView>();
  }
  static bool IsOver() { return !View<UIStoryQTEView>() && !StoryMgr::isPauseCG && Clock::TimeScale() == 1; }
};

TEST_F(StoryQte, WhenTheRealTimeIsUpTheButtonsResolveOneAfterAnother) {
  const auto view = Begin(kTwoInThreeSeconds);
  const auto buttons = view->m_Btns;
  ASSERT_EQ(buttons.size(), 2u);
  EXPECT_EQ(Clock::TimeScale(), 0.1f);
  // 1.4 of 3 s is 0.47, within 0.05 of the half ring. Counted at the slowed speed, only 0.14 s
  // would have gone.
  Run(1.4f);
  EXPECT_EQ(buttons.at(1)->Node().Transform().LocalPosition(), (Vector3{-200, 100, 0}));
  EXPECT_EQ(buttons.at(1)->image->GetSprite()->name, "strike");
  EXPECT_NEAR(buttons.at(1)->ring->FillAmount(), 0.5f, 0.05f);
  EXPECT_TRUE(view->m_Tip->IsLive());

  // 3.05 s in all, just past the limit: the first button is spent and the second still waits its
  // turn.
  Run(1.65f);
  EXPECT_TRUE(buttons.at(0)->IsSpent());
  EXPECT_FALSE(buttons.at(1)->IsSpent() || view->m_Tip->IsLive());
  EXPECT_TRUE(Until(IsOver, 1.5f));
}

TEST_F(StoryQte, ANewEventReplacesTheOldAndWithoutALimitWaitsForItsTap) {
  // One of two buttons is tapped, so the first event is still open when the next begins.
  Press(Begin(kTwoInThreeSeconds)->m_Btns.front());
  const auto view = Begin(kOneWithoutLimit);
  Run(5);
  ASSERT_EQ(view->m_Btns.size(), 1u);
  EXPECT_FALSE(view->m_Btns.front()->ring->IsLive());
  Press(view->m_Btns.front());
  EXPECT_TRUE(IsOver());
}

TEST_F(StoryQte, ABrokenEventNeverLeavesTheGameSlowed) {
  GiveTable<QtePo>(
      R"([3, "a", "b", "x|y", "", "", "", "", 0, 0, ""], [4, "a|b", "c|d", "1|2|0", "", "", "", "", 0, 0, ""])");
  // No row given here has this id.
  Begin(99);
  EXPECT_TRUE(IsOver());
  Begin(3);
  EXPECT_TRUE(IsOver());
  // Row 4 does get as far as a button, and a single tap on it must end the event.
  Press(Begin(4)->m_Btns.at(0));
  EXPECT_TRUE(IsOver());
  EXPECT_EQ(TakeCaught(), 2u);
}

}  // namespace G
