/*
 * Checks how windows described in JSON are laid out when their files give few places or sizes. A
 * test writes a template file through Window, loads it as a prototype and compares the rectangles
 * of its named parts, either by their corners or by the size and anchored place of the part
 * itself. What a layout depends on from outside, such as the frame of a page or the name of a
 * window, is given before the template is loaded. Numbers written in a file are expected back
 * unchanged; the others must follow from the list, button or window around the part.
 */
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Text.h"
#include "tests/EngineTest.h"
#include "ui/BaseUIView.h"
#include "ui/look/Arrangement.h"
#include "ui/look/Parts.h"

namespace G {

struct ArrangedView : BaseUIView {};

class WindowLayout : public EngineTest {
 protected:
  // The files of the tests name ArrangedView as the component of their root, so the type has to be
  // registered under that very name before a template is loaded.
  WindowLayout() {
    engine::Register<ArrangedView>("ArrangedView");
    Arrangement::Install();
  }

  // The name serves both as file name and as template path. Two windows in one test therefore need
  // two names, or the second file would overwrite the first.
  static Ref<SceneNode> Window(const std::string& name, std::string_view file) {
    WriteFile("content/resources/Template/" + name + ".json", file);
    return engine::TemplateFile::Prototype("Template/" + name);
  }
  // Corners 0 and 2 are taken as the lowest and the highest, which holds for parts that are
  // neither turned nor mirrored. Y grows upwards, so the y of the result is the lower edge and
  // Max() the upper right corner.
  static Rect AreaOf(const SceneNode& part) {
    const auto corners = part.Rect()->Corners();
    const Vector2 low = corners[0], high = corners[2];
    return {low.x, low.y, high.x - low.x, high.y - low.y};
  }
  // What a player reads or presses, each by its name.
  static void Seen(const SceneNode& part, std::map<std::string, Rect>& seen) {
    // The order of PartKind matters here: kinds up to Mark are passed over, as are inactive parts
    // with all they hold. Groups and title bars are not noted themselves but searched for what
    // they hold. The map is keyed by the bare name, so a second part of the same name replaces the
    // first; the files below give their visible parts different names.
    for (const auto& child : part.Children()) {
      const PartKind kind = KindOf(*child);
      if (kind <= PartKind::Mark || !child->Active()) continue;
      if (kind == PartKind::Group || kind == PartKind::TitleBar) {
        Seen(*child, seen);
      } else {
        seen[child->Name()] = AreaOf(*child);
      }
    }
  }
};

// The label has no place or size in the file, so it must take both from the button around it: 160
// wide, with the same lower edge.
TEST_F(WindowLayout, WhatTheFilePlacesArrangesWhatItHolds) {
  const auto window = Window("Placed", R"({"": {"ArrangedView": {}}, "Card": {"pos": [100, 50], "size": [300, 200]},
    "Card/Go": {"pos": [0, -60], "size": [160, 44], "Button": {}}, "Card/Go/Label": {"Text": {"text": "走"}}})");
  const auto button = window->Find("Card/Go");
  EXPECT_EQ(AreaOf(*button->Find("Label")).width, 160);
  EXPECT_EQ(AreaOf(*button->Find("Label")).y, AreaOf(*button).y);
}

// The row lies under an inactive node and serves as the cell of a list, yet its button's label
// must already have the button's 90 by 44.
TEST_F(WindowLayout, SoDoRows) {
  const auto window = Window("PlacedRow", R"({"": {"ArrangedView": {}}, "Prototypes": {"active": false},
    "Prototypes/Row": {"size": [300, 80]}, "Prototypes/Row/Go": {"pos": [60, 0], "size": [90, 44], "Button": {}},
    "Prototypes/Row/Go/Label": {"Text": {"text": "走"}}, "List": {"LoopList": {"cell": "@Prototypes/Row"}}})");
  EXPECT_EQ(window->Find("Prototypes/Row/Go/Label")->Rect()->Size(), (Vector2{90, 44}));
}

TEST_F(WindowLayout, PartsStandInsideAndNotOnEachOther) {
  const std::pair<const char*, const char*> windows[] = {
      {"Question", R"({"": {"ArrangedView": {}}, "Title/BtnClose": {"Button": {}}, "Msg": {"Text": {}},
        "BtnOK/Text": {"Text": {"text": "确定"}}, "BtnOK": {"Button": {}}, "BtnCancel": {"Button": {}}})"},
      {"Choice", R"({"": {"ArrangedView": {}}, "Bg/BtnClose": {"Button": {}}, "Bg/List": {"LoopList": {}},
        "Bg/Detail/Name": {"Text": {}}, "Bg/Detail/Power": {"Text": {}}, "Bg/Detail/Bar": {"Slider": {}},
        "Cost/Num": {"Text": {}}, "Cost/Icon": {"Image": {}}, "BtnUp": {"Button": {}}, "BtnAll": {"Button": {}}})"},
      {"Page", R"({"": {"ArrangedView": {}}, "Facts/Attack": {"Text": {}}, "Facts/Attack/Value": {"Text": {}},
        "Facts/Defence": {"Text": {}}, "Model": {"TextureImage": {}}, "Input": {"TextInput": {}},
        "Search": {"Button": {}}, "First/Day": {"Text": {}}, "Second/Hour": {"Text": {}}})"},
  };
  for (const auto& [name, file] : windows) {
    const auto window = Window(name, file);
    const Rect whole = AreaOf(*window);
    std::map<std::string, Rect> seen;
    Seen(*window, seen);
    // With few or no parts the checks below would pass without having compared much.
    ASSERT_GT(seen.size(), 3u) << name;
    for (const auto& [part, area] : seen) {
      EXPECT_GT(area.width * area.height, 0) << name << ": " << part;
      // The far corner is drawn in by a hundredth, so that a part ending exactly on the window's
      // edge still counts as inside.
      EXPECT_TRUE(whole.Contains(area.Min()) && whole.Contains(area.Max() - Vector2{0.01f, 0.01f}))
          << name << ": " << part;
      for (const auto& [other, place] : seen) {
        EXPECT_TRUE(part == other || !area.Overlaps(place)) << name << ": " << part << " on " << other;
      }
    }
  }
}

// One file is loaded under two names, and only Inner has been noted as a page. It takes the noted
// 800 by 400 and goes without shade and title, while Outer gets both.
TEST_F(WindowLayout, APageStandsInTheFrameOfItsWindow) {
  const std::string_view file = R"({"": {"ArrangedView": {}}, "Title/BtnClose": {"Button": {}},
    "Tabs": {"ToggleGroup": {}}, "List": {"LoopList": {}}, "Name": {"Text": {}}})";
  Arrangement::NotePage("Template/Inner", {800, 400});
  const auto page = Window("Inner", file), window = Window("Outer", file);
  EXPECT_EQ(page->Rect()->Size(), (Vector2{800, 400}));
  EXPECT_FALSE(page->Find("WindowShade") || page->Find("Title")->Active());
  EXPECT_TRUE(window->Find("WindowShade") && window->Find("Title")->Active());
}

// Both the window and its popup have a CommonTitle, so the name must be put on the right one by
// its path and not by the first match of a word.
TEST_F(WindowLayout, ItsNameStandsOnTheWindowNotOnItsPopup) {
  WriteFile("content/resources/Look/WindowNames.json", R"({"Template/Named": "分解"})");
  const auto window = Window("Named", R"({"": {"ArrangedView": {}}, "CommonTitle/BtnClose": {"Button": {}},
    "Note": {"Text": {}}, "Gains": {"active": false}, "Gains/CommonTitle/BtnClose": {"Button": {}},
    "Gains/Note": {"Text": {}}})");
  EXPECT_TRUE(window->Find("CommonTitle/Name"));
  EXPECT_FALSE(window->Find("Gains/CommonTitle/Name"));
}

// Attack comes first in the file and must stand higher, hence the greater y. Now and Next each
// form a column: the same x in both lines, with Next ending where its line ends.
TEST_F(WindowLayout, FactsStandInLinesThatEndAtTheRight) {
  const auto window = Window("Facts", R"({"": {"ArrangedView": {}}, "BtnClose": {"Button": {}},
    "Facts/Attack/Label": {"Text": {"text": "攻击"}}, "Facts/Attack/Now": {"Text": {}}, "Facts/Attack/Next": {"Text": {}},
    "Facts/Life/Label": {"Text": {"text": "气血"}}, "Facts/Life/Now": {"Text": {}}, "Facts/Life/Next": {"Text": {}}})");
  const auto attack = window->Find("Facts/Attack"), life = window->Find("Facts/Life");
  EXPECT_GT(AreaOf(*attack).y, AreaOf(*life).y);
  for (const char* value : {"Now", "Next"}) {
    EXPECT_EQ(AreaOf(*attack->Find(value)).x, AreaOf(*life->Find(value)).x);
    EXPECT_EQ(attack->Find(value)->Get<engine::Text>()->Alignment(), engine::TextAnchor::MiddleRight);
  }
  EXPECT_NEAR(AreaOf(*attack->Find("Next")).Max().x, AreaOf(*attack).Max().x, 0.01f);
}

// Each part gives only some of its numbers: Sign a place, Note a size, the window its own size.
// Those must survive while the rest is arranged.
TEST_F(WindowLayout, WhatTheFileSaysHolds) {
  const auto window = Window("Told", R"({"": {"ArrangedView": {}, "size": [500, 300]}, "BtnClose": {"Button": {}},
    "Sign": {"pos": [-100, 40], "Text": {}}, "Note": {"size": [77, 33], "Text": {}}, "Name": {"Text": {}}})");
  EXPECT_EQ(window->Rect()->Size(), (Vector2{500, 300}));
  EXPECT_EQ(window->Find("Sign")->Rect()->Anchored(), (Vector2{-100, 40}));
  EXPECT_EQ(window->Find("Note")->Rect()->Size(), (Vector2{77, 33}));
  // Also where another template takes it over.
  const auto other = Window("Other", R"({"": {"ArrangedView": {}}, "Inner": {"use": "Template/Told"}})");
  EXPECT_EQ(other->Find("Inner/Sign")->Rect()->Anchored(), (Vector2{-100, 40}));
}

// The row has no size of its own. Its width comes from the list that uses it as a cell, its height
// from its parts: at least the button's, but under 100, so it does not swell to fill the space.
TEST_F(WindowLayout, ARowIsAsWideAsItsListAndAsHighAsItsParts) {
  const auto window = Window("Rows", R"({"": {"ArrangedView": {}}, "Prototypes": {"active": false},
    "Prototypes/Row/Icon": {"Image": {}}, "Prototypes/Row/Name": {"Text": {}}, "Prototypes/Row/Go": {"Button": {}},
    "List": {"LoopList": {"cell": "@Prototypes/Row"}}})");
  const Vector2 row = window->Find("Prototypes/Row")->Rect()->Size();
  EXPECT_EQ(row.x, window->Find("List")->Rect()->Width());
  EXPECT_GE(row.y, window->Find("Prototypes/Row/Go")->Rect()->Height());
  EXPECT_LT(row.y, 100);
}

}  // namespace G
