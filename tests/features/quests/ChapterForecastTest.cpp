/*
 * Checks the chapter notice that covers the screen after a quest: it hides the other layers, plays
 * its animation, then brings them back and lets the quest go on. The tests end it in different
 * ways, and ExpectEnded demands the same outcome from each. The last test runs the title animation
 * on its own.
 */
#include "engine/canvas/Canvas.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/chapters/ChapterForecastView.h"
#include "features/quests/chapters/ChapterWords.h"
#include "framework/FindMediator.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/story/StoryMgr.h"

namespace G {
namespace chapter_forecast_test {

class ChapterForecast : public QuestTest {
 protected:
  static constexpr int kQuest = 5500070, kNotice = 1;

  // Overlay is left out, the layer the last test uses for the title.
  static int HiddenLayers() {
    using enum CanvasLayerOption;
    return std::ranges::count_if(std::array{Dynamic, Main, Game, Window, System},
                                 [](auto layer) { return !UIManager::GetCanvasLayer(layer)->Node().Active(); });
  }
  // Take empties what was heard, so this can be called twice in one test. Exactly one true and one
  // false are expected, as a second false would mean that the end ran twice.
  void ExpectEnded() {
    EXPECT_EQ(HiddenLayers(), 0);
    EXPECT_EQ(covered.Take<bool>(), (std::vector{true, false}));
    EXPECT_EQ(goesOn.Take<int>(), Ids{kQuest});
    EXPECT_FALSE(View<ChapterForecastView>());
  }

  Heard goesOn{NotificationConstant::CLOSE_CHAPTER_PANEL_FROMTASKEND};
  Heard covered{NotificationConstant::OPEN_NPCDIALOGPANEL_STATE};
};

TEST_F(ChapterForecast, CoversTheScreenUntilItsAnimationHasPlayed) {
  FindMediator<ChapterForecastMediator>()->Show(kNotice, kQuest);
  Run(3.5f);
  EXPECT_EQ(HiddenLayers(), 5);
  EXPECT_EQ(goesOn.Times(), 0);
  Run(1.5f);
  ExpectEnded();
}

TEST_F(ChapterForecast, EndsWithoutANoticeAndWhenItsWindowIsDestroyed) {
  // Without a notice there is nothing to play, yet the quest still waits for the word to go on.
  FindMediator<ChapterForecastMediator>()->Show(77, kQuest);
  Run(1);
  ExpectEnded();
  FindMediator<ChapterForecastMediator>()->Show(kNotice, kQuest);
  Run(1);
  Destroy(RefTo(&View<ChapterForecastView>()->Node()));
  Settle();
  ExpectEnded();
}

TEST_F(ChapterForecast, LeavesTheLayersToAStoryThatHasBegunMeanwhile) {
  FindMediator<ChapterForecastMediator>()->Show(kNotice, kQuest);
  Run(1);
  StoryMgr::cgLock(true, true);
  // Five seconds in all are enough for the animation to end. The layers stay hidden because the
  // story now holds them, and they return when it lets go.
  Run(4);
  EXPECT_EQ(HiddenLayers(), 5);
  StoryMgr::cgLock(false, true);
  ExpectEnded();
}

TEST_F(ChapterForecast, WordsComeAndGoBetweenTheFadesOfTheMask) {
  const auto node = SceneNode::Make("Title");
  // Kept inactive until the children are in place, so that the title starts with its words and its
  // mask.
  node->SetActive(false);
  SceneNode::Make("Words", node)->Add<ChapterForecastView_3>();
  SceneNode::Make("Mask", node)->Add<Image>();
  const auto title = node->Add<ChapterForecastView_2>();
  UIManager::ShowUI(title, CanvasLayerOption::Overlay);
  const auto words = title->child;
  // The checks fall at 1.9, 5.8, 6.6, 9 and 12 seconds after the start.
  Run(1.9f);
  EXPECT_FALSE(words->Effect_Appear);
  Run(3.9f);  // each effect lasts a second
  EXPECT_TRUE(words->Effect_Appear->Active() && !words->Effect_Disappear->Active());
  Run(0.8f);
  EXPECT_TRUE(!words->Effect_Appear->Active() && words->Effect_Disappear->Active());
  Run(2.4f);
  EXPECT_GT(title->Sprite_Mask->GetColor().a, 0.9f);
  Run(3);
  EXPECT_FALSE(title);
}

}  // namespace chapter_forecast_test
}  // namespace G
