#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "features/chat/horn/HornMediator.h"
#include "features/role/popups/BattlePowerChangeView.h"
#include "tests/WindowTest.h"
#include "ui/dialogs/Floats.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Ink.h"

namespace G {

class FloatsTest : public WindowTest {
 protected:
  // What floats, seen for as long as a tip lasts: the tip, the announcement, the power.
  std::vector<Rect> Float() {
    PopTips::ShowPopTips("铜钱不足");
    const auto power = UIManager::ShowUI<BattlePowerChangeView>(
        {.path = BattlePowerChangeView::kTemplate, .layer = CanvasLayerOption::UIEffect});
    const auto horn = UIManager::ShowUI<HornView>({.path = HornView::kTemplate, .layer = CanvasLayerOption::Overlay});
    power->Play(5000, 200);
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

TEST_F(FloatsTest, NothingHidesTheWindowThatThePlayerUsesNorEachOther) {
  const Rect screen = UIManager::rootCanvas()->Node().Rect()->Area();
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"a large window", [] { UIManager::ShowUI({.path = "Template/Mail/MailView", .history = true}); }},
      {"a question", [] { MessageBox::Show({.title = "", .msg = "?"}); }},
  };
  for (const auto& [what, open] : cases) {
    open();
    engine_.Run(0.5f);
    std::vector<Rect> areas = Float();
    for (const auto layer : {CanvasLayerOption::Game, CanvasLayerOption::Overlay}) {
      for (const auto& part : UIManager::GetCanvasLayer(layer)->Node().AllBelow<Component>()) {
        if (part->Node().Name() != "WindowPanel" || !part->Node().ActiveInScene()) continue;
        const Rect panel = OnCanvas(part->Node(), part->Node().Rect()->Area());
        for (const Rect& area : areas) EXPECT_FALSE(area.Overlaps(panel)) << what << " " << area.x << " " << area.y;
      }
    }
    for (std::size_t i = 0; i < areas.size(); ++i) {
      EXPECT_FALSE(areas[i].Overlaps(areas[(i + 1) % areas.size()])) << what << " " << i;
      EXPECT_EQ(Common(areas[i], screen).height, areas[i].height) << what << " " << i;
    }
  }
}

TEST_F(FloatsTest, ALineStaysWhereItIsReadAndTheNextOneIsAtTheTopAgain) {
  const auto horn = UIManager::ShowUI<HornView>({.path = HornView::kTemplate, .layer = CanvasLayerOption::Overlay});
  const auto height = [&] {
    engine_.Run(0.5f);
    return OnCanvas(horn->Node(), horn->Node().Rect()->Area()).y;
  };
  const float top = height();
  const auto mail = UIManager::ShowUI({.path = "Template/Mail/MailView"});
  const float aside = height();
  EXPECT_NE(aside, top);
  engine::Destroy(RefTo(&mail->Node()));
  EXPECT_EQ(height(), aside);
  horn->Play("甲", "乙");
  EXPECT_EQ(height(), top);
}

}  // namespace G
