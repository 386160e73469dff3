/*
 * Puts small widgets into windows made from templates, drives them by calls, clicks and time, and
 * reads back nodes, slider values, sprite names or callbacks. Host shows any template, and Put is
 * the short way to a single component without settings. Most widgets move over time, so tests run
 * the engine for a little longer than a movement takes and then compare the place where it ended.
 * Several tests repeat a call on the same widget, to show what state it keeps between calls.
 */
#include "config/records/NewItemPo.h"
#include "engine/assets/Sprite.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "features/items/ItemNotes.h"
#include "framework/Facade.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/WindowTest.h"
#include "ui/effects/Curves.h"
#include "ui/images/ExtendImage.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/ConsumptionCell.h"
#include "ui/widgets/SlideSwitch.h"
#include "ui/widgets/Star.h"
#include "ui/widgets/ToggleContainer.h"
#include "ui/widgets/UITransitionAnim.h"

namespace widgets_test {
namespace {

using engine::Ref;
using engine::SceneNode;

class WidgetsTest : public WindowTest {
 protected:
  WidgetsTest() : WindowTest({.invent = true}) {}

  // A window with one part, described as in a template file.
  static Ref<SceneNode> Host(std::string_view parts) {
    // The text has to be one or more members of a JSON object, without outer braces. The same file
    // is written anew for each window.
    WriteFile("content/resources/Template/Host.json", "{\"\": {\"DarkView\": {}}, " + std::string(parts) + "}");
    return RefTo(&G::UIManager::ShowUI({.path = "Template/Host"})->Node());
  }
  template <class T>
  static Ref<T> Put() {
    // The registered class name serves as the key in the template, so T has to be registered under
    // the name that templates use.
    return Host("\"Part\": {\"" + std::string(engine::ClassOf<T>().name) + "\": {}}")->Find("Part")->template Get<T>();
  }
};

TEST_F(WidgetsTest, CostCellLeadsToWhatIsMissing) {
  Heard sources{G::NotificationConstant::SHOW_GET_WAY_VIEW};
  GiveTable<G::NewItemPo>(R"([10, 1, 0, 3])");
  // The mask is moved up by 100, away from the other parts, so a click can be aimed at it.
  const auto cell = Host(R"("Part": {"ConsumptionCell": {}}, "Part/imgMask": {"pos": [0, 100]})")
                        ->Find("Part")
                        ->Get<G::ConsumptionCell>();
  // Item 99 is not in the table. The count is still written, but a click must not lead anywhere.
  cell->UpdateCell(99, 0, 1);
  EXPECT_EQ(TextAt("Host", "Part/txtNum"), "0/1");
  EXPECT_TRUE(Click("Host", "Part/imgMask"));
  EXPECT_EQ(sources.Times(), 0) << "no item was shown yet";

  // 3 of 5 are there, so the note carries the item and what is missing: 10 and 5 - 3 = 2.
  cell->UpdateCell(10, 3, 5);
  cell->Node().Find("imgQuality")->Get<engine::Image>()->SetEnabled(true);  // as when its sprite has come
  EXPECT_TRUE(Click("Host", "Part/imgQuality"));
  EXPECT_EQ(*sources.Take<engine::List<int>>().at(0), (std::vector{10, 2}));
  cell->UpdateCell(10, 5, 5);
  Click("Host", "Part/imgQuality");
  // Take has emptied what was heard before, so 0 means that the click at 5 of 5 sent no note.
  EXPECT_EQ(sources.Times(), 0) << "enough: the item itself is shown";

  bool own = false;
  cell->onCellClick = [&] { own = true; };
  // With 1 as the fourth argument the icon is shown and imgQuality hidden. The click on the mask
  // now has to reach onCellClick.
  cell->UpdateCell(10, 99, 0, 1);
  EXPECT_TRUE(cell->Node().Find("imgIcon")->Active() && !cell->Node().Find("imgQuality")->Active());
  EXPECT_TRUE(Click("Host", "Part/imgMask"));
  EXPECT_TRUE(own && sources.Times() == 0);
}

TEST_F(WidgetsTest, BarFillsUpForEachLevel) {
  const auto bar = Put<G::CommonProgressBar>();
  const auto slider = bar->Node().Get<engine::Slider>();
  bar->SetChangeType(G::ValueChangeType::Uniform, 1);
  bar->SetDest(3, 0.2f);
  EXPECT_FLOAT_EQ(slider->Value(), 0.2f) << "the first value at once";
  engine_.Step();
  // From level 3 at 0.2 to level 5 at 0.5 the bar covers 0.8 + 1 + 0.5 = 2.3. At a rate of 1 per
  // second it is not there after 2.2 seconds, but it is after 2.4.
  bar->SetDest(5, 0.5f);
  int wraps = 0;
  float last = slider->Value();
  // The condition returns false each time, so the run lasts the full 2.2 seconds. It serves to
  // look at the slider in between: a value below the last one means that the bar was full and
  // began again.
  engine_.RunUntil(
      [&] {
        wraps += slider->Value() < last;
        last = slider->Value();
        return false;
      },
      2.2f);
  EXPECT_EQ(wraps, 2);
  EXPECT_LT(slider->Value(), 0.5f);
  engine_.Run(0.2f);
  EXPECT_FLOAT_EQ(slider->Value(), 0.5f);
  // After a reset the next value counts as a first one and is shown at once, even though its level
  // is lower.
  bar->ResetValue();
  bar->SetDest(1, 0.9f);
  EXPECT_FLOAT_EQ(slider->Value(), 0.9f);
}

TEST_F(WidgetsTest, StarsMakeTiers) {
  const auto star = Put<G::Star>();
  const auto look = [&] {
    // Time for the sprites to arrive: their names are read without a check for null.
    engine_.Run(0.2f);
    std::string all;
    for (const auto& child : star->Node().Children()) {
      all += child->Active() ? child->Get<engine::Image>()->GetSprite()->name + " " : "- ";
    }
    return all;
  };
  // The first number in a sprite name is the tier, the second whether the star is filled. 7 is one
  // full tier of five and 2 stars of the second. 5 still shows a full first tier, not an empty
  // second one. With hides set, the unfilled stars are switched off.
  const struct {
    int stars;
    bool hides;
    const char* sprites;
  } cases[] = {{7, false, "star_2_1 star_2_1 star_2_0 star_2_0 star_2_0 "},
               {5, false, "star_1_1 star_1_1 star_1_1 star_1_1 star_1_1 "},
               {0, false, "star_1_0 star_1_0 star_1_0 star_1_0 star_1_0 "},
               {6, true, "star_2_1 - - - - "}};
  for (const auto& [stars, hides, sprites] : cases) {
    star->SetStar(stars, false, hides);
    EXPECT_EQ(look(), sprites) << stars;
  }
  // Up to five, Star4 marks the filled ones and Star0 the rest. In the two cases above five, the
  // number of Star4 is stars - 6: none at 6, two at 8, with Star0_1 for the others.
  const struct {
    int stars;
    const char* sprites;
  } items[] = {{3, "Star4 Star4 Star4 Star0 Star0 "},
               {6, "Star0_1 Star0_1 Star0_1 Star0_1 Star0_1 "},
               {8, "Star4 Star4 Star0_1 Star0_1 Star0_1 "}};
  for (const auto& [stars, sprites] : items) {
    star->SetItemStar(stars, 4);
    EXPECT_EQ(look(), sprites) << stars;
  }
}

TEST_F(WidgetsTest, SwitchSlides) {
  std::string heard;
  const auto made =
      G::SlideSwitch::AddSlideSwitch(Host(R"("Part": {})"), false, [&](bool on) { heard += on ? "on " : "off "; });
  const auto knob = [&] { return made->Find("BarImg")->Transform().LocalPosition().x; };
  EXPECT_FLOAT_EQ(knob(), -17);
  EXPECT_TRUE(engine::Ui::Click(made));
  // A click during the movement is ignored: the switch stays on its way to open, and three clicks
  // give just two words in the log.
  engine::Ui::Click(made);  // while it moves
  EXPECT_TRUE(made->Find("OpenBg")->Active() && !made->Find("CloseBg")->Active());
  engine_.Run(0.2f);
  EXPECT_FLOAT_EQ(knob(), 19);
  engine::Ui::Click(made);
  engine_.Run(0.2f);
  EXPECT_EQ(heard, "on off ");
}

TEST_F(WidgetsTest, TogglesShowTheSelectedOne) {
  std::string parts = R"("Tabs": {"ToggleContainer": {"m_Toggles": ["@Tabs/0", "@Tabs/1", "@Tabs/2"]}})";
  for (const std::string tab : {"0", "1", "2"}) {
    const std::string path = "Tabs/" + tab;
    // The name is joined with "e2" to a number with an exponent: tab "1" gets x = 1e2 = 100. The
    // three tabs stand at 0, 100 and 200, so a click hits one of them.
    parts += ", \"" + path + R"(": {"pos": [)" + tab + R"(e2, 0], "ToggleNode": {"m_ImageBackground": "@)" + path +
             R"(/Off", "m_ImageHighlight": "@)" + path + "/On\"}}, \"" + path + R"(/Off": {"Image": {}}, ")" + path +
             R"(/On": {"Image": {}})";
  }
  const auto tabs = Host(parts)->Find("Tabs");
  const auto container = tabs->Get<G::ToggleContainer>();
  std::string heard;
  container->OnSelect.Add([&](int index) { heard += std::to_string(index); });
  // Names the tabs that show their highlight, and checks that each tab shows either "On" or "Off",
  // not both.
  const auto on = [&] {
    std::string all;
    for (const auto& tab : tabs->Children()) {
      EXPECT_NE(tab->Find("On")->Active(), tab->Find("Off")->Active());
      if (tab->Find("On")->Active()) all += tab->Name();
    }
    return all;
  };
  EXPECT_TRUE(engine::Ui::Click(tabs->Child(1)));
  EXPECT_EQ(on(), "1");
  // Selecting the same index again is announced again, which gives the second "1". Index 5 has no
  // toggle: it clears the highlight and is kept as the selected index, but is not announced.
  container->SetSelectIndex(1);
  container->SetSelectIndex(5);
  EXPECT_EQ(on(), "");
  EXPECT_EQ(heard, "11");
  EXPECT_EQ(container->GetSelectIndex(), 5);
}

TEST_F(WidgetsTest, SlidesAwayAndBack) {
  const auto node = Host(R"("Part": {"pos": [0, -300], "UITransitionAnim": {}})")->Find("Part");
  const auto slide = node->Get<G::UITransitionAnim>();
  const auto after = [&](float seconds) {
    engine_.Run(seconds);
    return node->Transform().LocalPosition();
  };
  // The distance is speed times time: 1000 * 0.5 = 500, from -300 down to -800. The second call
  // ends there too, where counting from the current place would give -1300.
  slide->hide(G::UIMoveType::DOWN, 1000, 0.5f);
  EXPECT_FLOAT_EQ(after(0.6f).y, -800);
  slide->hide(G::UIMoveType::DOWN, 1000, 0.5f);
  EXPECT_FLOAT_EQ(after(0.6f).y, -800) << "counted from where it was built";
  slide->reset();
  EXPECT_FLOAT_EQ(after(0.6f).y, -300);
}

TEST_F(WidgetsTest, FliesAlongACurve) {
  const auto host = Host(R"("Flight": {"MoveCurveScript": {"m_Start": "@A", "m_End": "@B", "m_Target": "@C"}},
                            "A": {"pos": [-100, 0]}, "B": {"pos": [100, 0]}, "C": {})");
  // One step is enough for the script to hide its target, which stays hidden until Begin.
  engine_.Step();
  EXPECT_FALSE(host->Find("C")->Active());
  const auto flight = host->Find("Flight")->Get<G::MoveCurveScript>();
  int ends = 0;
  flight->OnMoveEnd = [&] { ++ends; };
  flight->Begin();
  engine_.Run(0.3f);
  EXPECT_TRUE(host->Find("C")->Active());
  // Start and end lie at x -100 and 100, so after 0.3 seconds the target should be about halfway,
  // near 0. The further 0.5 seconds are more than the rest of the flight needs.
  EXPECT_LT(std::abs(host->Find("C")->Transform().LocalPosition().x), 20);
  engine_.Run(0.5f);
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(host->Find("C")->Active());
}

TEST_F(WidgetsTest, DrawsACurve) {
  const auto curve = SceneNode::Make("Curve", Host(R"("Part": {})"))->Add<G::Curve_Nad>();
  EXPECT_TRUE(curve->Mesh().vertices.empty());
  curve->m_Curve = engine::Curve{{0, 0}, {1, 1}};
  // At four corners to a piece, a step of 2 gives 50 pieces and a step of 0 gives 100, as a step
  // of 1 would over the same width. A step of 0 must therefore not stop the drawing or let it run
  // on without end.
  for (const auto& [step, corners] : {std::pair(2, 200), std::pair(0, 400)}) {
    curve->Acc = step;
    // Acc is a plain field, so the mesh has to be marked dirty before the new step shows.
    curve->SetVerticesDirty();
    EXPECT_EQ(curve->Mesh().vertices.size(), corners);
  }
}

}  // namespace
}  // namespace widgets_test
