/*
 * Checks where three floating notices come to rest: the tip, the announcement and the change of
 * power. The test measures them twice, first over a bare picture and then over parts that must
 * stay visible, and compares the two results. The measured areas keep one order throughout, so
 * index i means the same notice in both runs.
 */
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "features/chat/horn/HornMediator.h"
#include "features/role/popups/BattlePowerChangeView.h"
#include "tests/WindowTest.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Ink.h"
#include "ui/look/WindowFrame.h"
#include "ui/tabs/TabStrip.h"

namespace G {

class FloatsTest : public WindowTest {
 protected:
  // A bare image is something the notices may cover. What makes them avoid a part is the name
  // given here or a component that the test adds afterwards.
  static Ref<SceneNode> Part(const char* name, float height) {
    const auto part = SceneNode::Make(name, &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node());
    part->Add<engine::Image>();
    part->Rect()->SetSize({400, WindowFrame::kTitle});
    part->Rect()->SetAnchored({0, height});
    return part;
  }
  // The tip, the announcement and the power, once they have come to rest.
  std::vector<Rect> Float() {
    PopTips::ShowPopTips("铜钱不足");
    const auto power = UIManager::ShowUI<BattlePowerChangeView>(
        {.path = BattlePowerChangeView::kTemplate, .layer = CanvasLayerOption::UIEffect});
    const auto horn = UIManager::ShowUI<HornView>({.path = HornView::kTemplate, .layer = CanvasLayerOption::Overlay});
    power->Play(5000, 200);
    // One second brings the notices to rest. The three seconds after measuring let them run out,
    // so the next call starts with fresh ones.
    engine_.Run(1);
    const auto tips = UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node().AllBelow<Poptip>();
    std::vector<Rect> areas;
    for (const SceneNode* plate : {&tips.back()->Node(), &horn->Node(), &power->item->Node()}) {
      areas.push_back(OnCanvas(*plate, plate->Rect()->Area()));
    }
    engine_.Run(3);
    return areas;
  }
};

TEST_F(FloatsTest, EachLeavesItsPlaceOnlyForAButtonOrTheTitleOfAWindow) {
  const Rect screen = UIManager::rootCanvas()->Node().Rect()->Area();
  // Lies exactly where the tip rests, at height 180, yet the tip stays there because a picture
  // alone is no reason to move.
  const auto picture = Part("Picture", 180);
  const std::vector<Rect> homes = Float();
  EXPECT_NEAR(homes[0].Center().y, 180, 0.1f);
  EXPECT_NEAR(homes[1].y, screen.Max().y - 110, 0.1f);
  EXPECT_NEAR(homes[2].Center().y, -133, 0.1f);

  // Each part is laid on the home of one notice: the button on the tip, the window on the power
  // and the tabs on the announcement.
  const auto button = Part("Button", 180), window = Part(WindowFrame::kPanel, -133),
             tabs = Part("Tabs", homes[1].Center().y);
  button->Add<engine::Button>();
  tabs->Add<WidgetData>();
  const std::vector<Rect> aside = Float();
  for (std::size_t i = 0; i < aside.size(); ++i) {
    // A notice gives way by moving, never by shrinking.
    EXPECT_EQ(aside[i].Size(), homes[i].Size());
    for (const auto& part : {button, window, tabs}) {
      const Rect area = OnCanvas(*part, part->Rect()->Area());
      EXPECT_FALSE(aside[i].Overlaps(area)) << i << " " << part->Name();
    }
    // With three areas, the next index modulo 3 gives the pairs 0-1, 1-2 and 2-0, which are all
    // there are. Giving way to a part must not push one notice onto another.
    EXPECT_FALSE(aside[i].Overlaps(aside[(i + 1) % aside.size()])) << i;
  }
}

}  // namespace G
