/*
 * Checks the static helpers that turn numbers, times and colours into text and that fill, grey out
 * or scroll parts of a window. The helpers for text are run through tables of input and expected
 * output, with a column for each variant, so a row shows where the variants differ. Those that
 * touch parts work on small trees of nodes built in the test. Texts and records come from tables
 * given at the start of a test, because the units and patterns are looked up by id.
 */
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/RandomNamePo.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "features/items/ItemNotes.h"
#include "framework/Facade.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/WindowTest.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/helpers/UIUtils.h"
#include "ui/images/ExtendImage.h"
#include "ui/look/Surface.h"

namespace helpers_test {
namespace {

using engine::Ref;
using engine::SceneNode;
using G::CUtils;
using G::NADUtils;
using G::UIUtils;

// Static helpers that windows call while they fill their parts.
class HelpersTest : public WindowTest {
 protected:
  HelpersTest() : WindowTest({.invent = true}) {}
};

// Up to 9999 a number is written out, from 10000 on in units of 10^4 (w) and from 10^8 on in the
// larger unit (y). One decimal is kept, rounded, and a zero is dropped: 19999 is 1.9999 and
// becomes 2w, 12345 becomes 1.2w. The second variant also shortens thousands, so 9999 rounds up to
// 10千. Negative numbers are left as they are.
TEST_F(HelpersTest, WritesNumbersWithUnits) {
  GiveTexts(R"([19910031, "w"], [19910028, "y"])");
  const struct {
    std::int64_t number;
    const char *chinese, *chinese2, *threeDigits;
  } cases[] = {
      {999, "999", "999", "999"},
      {9999, "9999", "10千", "9999"},
      {1500, "1500", "1.5千", "1500"},
      {-50000, "-50000", "-50000", "-50000"},
      {10000, "1w", "1w", "1w"},
      {12345, "1.2w", "1.2w", "1.23w"},
      {19999, "2w", "2w", "2w"},
      {1250000, "125w", "125w", "125w"},
      {12345678, "1234.6w", "1234.6w", "1234w"},
      {150000000, "1.5y", "1.5y", "1.5y"},
  };
  for (const auto& [number, chinese, chinese2, threeDigits] : cases) {
    EXPECT_EQ(NADUtils::NumToAdvancedChinese(number), chinese);
    EXPECT_EQ(NADUtils::NumToAdvancedChinese2(number), chinese2);
    EXPECT_EQ(NADUtils::NumToAdvancedWordWithBit(number, 3), threeDigits);
  }
  const struct {
    std::int64_t value, most;
    const char* percent;
  } shares[] = {{3, 2, "100%"}, {-1, 5, "0%"}, {999, 1000, "99%"}, {5, 0, "0%"}};
  for (const auto& [value, most, percent] : shares) EXPECT_EQ(NADUtils::GetProgressValueToStr(value, most), percent);
}

// Four ways to write the same duration. 90061 is 86400 + 3600 + 60 + 1, one of each unit. The
// words leave out leading units that are zero, the clock counts hours beyond 24, the third form
// names all four units, and the last gives up the seconds once there is a full day.
TEST_F(HelpersTest, WritesDurations) {
  GiveTexts(R"([22500470, "d"], [22500471, "h"], [22500472, "m"], [22500382, "s"],
               [22200078, "{0}d {1}h {2}m"], [24800006, "{0}h {1}m {2}s"])");
  const struct {
    int seconds;
    const char *words, *clock, *all, *rough;
  } cases[] = {
      {59, "59s", "00:00:59", "0d0h0m59s", "0h 0m 59s"},
      {3725, "1h2m5s", "01:02:05", "0d01h02m05s", "1h 2m 5s"},
      {90061, "1d1h1m1s", "25:01:01", "01d01h01m01s", "1d 1h 1m"},
      {400 * 86400, "400d0h0m0s", "9600:00:00", "400d00h00m00s", "400d 0h 0m"},
  };
  for (const auto& [seconds, words, clock, all, rough] : cases) {
    EXPECT_EQ(NADUtils::TimeToWordString(seconds), words);
    EXPECT_EQ(G::ShowTimeUtil::GetTime(seconds), clock);
    EXPECT_EQ(NADUtils::TimeSpanToString(seconds), all);
    EXPECT_EQ(CUtils::GetTimeDesBySecond(seconds), rough);
  }
}

TEST_F(HelpersTest, ReadsAndWritesColours) {
  const struct {
    const char *text, *hex;
  } cases[] = {{"#C61E2AFF", "C61E2AFF"}, {"#076d0c", "076D0CFF"}, {"#f008", "FF000088"},  {"blue", "0000FFFF"},
               {"C61E2A", "FFFFFFFF"},    {"#12345", "FFFFFFFF"},  {"#GG0000", "FFFFFFFF"}};
  for (const auto& [text, hex] : cases) EXPECT_EQ(CUtils::ToHtmlStringRGBA(NADUtils::StringToColor(text)), hex) << text;
  // The first number is coloured by whether it reaches the second: 3 of 5 falls short and is red,
  // while 5 of 5 is enough.
  EXPECT_EQ(CUtils::GetStringColorNumGreenRed(3, 5), "<color=#CD3D35FF>3</color>");
  EXPECT_EQ(CUtils::GetStringColorNumYellowRed(5, 5, false), "<color=#FFCE00FF>5</color>");
}

// Neither a role nor resources have been set up, and the helpers answer with an empty name and
// false instead of failing.
TEST_F(HelpersTest, SkipsModelsThatAreAbsent) {
  EXPECT_EQ(CUtils::GetRoleName(), "");
  EXPECT_FALSE(CUtils::IsHaveResourcePointCount(100001, 1));
}

// Positions count bits from 0: 5 is 101 in binary, so setting bit 1 gives 111, which is 7, and
// clearing bit 0 gives 100, which is 4. Setting a bit twice changes nothing.
TEST_F(HelpersTest, SetsFlags) {
  EXPECT_EQ(CUtils::SetPosStatus(5, 1, true), 7);
  EXPECT_EQ(CUtils::SetPosStatus(5, 0, false), 4);
  EXPECT_EQ(CUtils::SetPosStatus(5, 0, true), 5);
  // Positions wrap at 32, so 32 means bit 0 again. Bit 31, the sign bit of an int, must work as
  // well.
  EXPECT_TRUE(CUtils::GetPosStatus(1, 32));
  EXPECT_TRUE(CUtils::GetPosStatus(CUtils::SetPosStatus(0, 31, true), 31));
}

TEST_F(HelpersTest, DrawsAtRandom) {
  const std::vector<int> numbers{1, 2, 3, 4, 5};
  for (int i = 0; i < 50; ++i) {
    const auto some = CUtils::NextTArray(numbers, 3);
    // A set drops duplicates, so a size of 3 means three different numbers were drawn.
    EXPECT_EQ(std::set<int>(some.begin(), some.end()).size(), 3);
    auto all = numbers;
    CUtils::NextTArray(all);
    // The shuffle in place leaves no element where it was, which is stricter than a random order.
    // This check works because the numbers are all different.
    for (std::size_t at = 0; at < all.size(); ++at) EXPECT_NE(all[at], numbers[at]);
    std::ranges::sort(all);
    EXPECT_EQ(all, numbers);
  }
  // Asking for more than there are gives all of them, without repeats.
  EXPECT_EQ(CUtils::NextTArray(numbers, 9).size(), 5);

  GiveTexts(R"([1, "Li,Wu"], [2, "ab"], [3, "cd"], [4, "e"], [5, "f"])");
  GiveTable<G::RandomNamePo>("[1, 0, 1], [2, 0, 2], [3, 0, 3], [4, 0, 4], [5, 0, 5]");
  std::set<std::string> men;
  // The four names are two surnames, split at the comma of text 1, times two given names. If all
  // are equally likely, the chance that 100 draws miss one is about one in 10^12.
  for (int i = 0; i < 100; ++i) men.insert(CUtils::GetRamdomName(1));
  EXPECT_EQ(men, (std::set<std::string>{"Liab", "Lie", "Wuab", "Wue"}));
}

TEST_F(HelpersTest, LeadsFromAnIconToItsSources) {
  Heard sources{G::NotificationConstant::SHOW_GET_WAY_VIEW};
  const auto image = SceneNode::Make("Icon", RefTo(&G::UIManager::rootCanvas()->Node()))->Add<G::ExtendImage>();
  CUtils::SetExtendImageIcon(image, 10);
  image->SetEnabled(true);  // as when its sprite has come
  EXPECT_TRUE(engine::Ui::Click(image));
  // The notice carries the id of the item followed by a 1.
  EXPECT_EQ(*sources.Take<engine::List<int>>().at(0), (std::vector{10, 1}));
  CUtils::SetExtendImageIcon(image, 10, false, false);
  engine::Ui::Click(image);
  EXPECT_EQ(sources.Times(), 0);
}

// Greying gives the button and the parts below it a material and stops them from catching touches;
// undoing it takes back both. A child that is itself inactive is skipped.
TEST_F(HelpersTest, GreysOut) {
  const auto button = SceneNode::Make("Button")->Add<engine::Button>();
  const auto node = RefTo(&button->Node());
  const auto image = node->Add<engine::Image>();
  const auto text = SceneNode::Make("Text", node)->Add<engine::Text>();
  const auto hidden = SceneNode::Make("Hidden", node)->Add<engine::Image>();
  hidden->Node().SetActive(false);
  NADUtils::SetButtonGray(button, true);
  EXPECT_TRUE(image->GetMaterial() && text->GetMaterial() && !hidden->GetMaterial());
  EXPECT_FALSE(image->catchesTouches || text->catchesTouches);
  NADUtils::SetButtonGray(button, false);
  EXPECT_FALSE(image->GetMaterial() || text->GetMaterial());
  EXPECT_TRUE(image->catchesTouches && text->catchesTouches);

  // The whole button is inactive now, yet its text is still greyed. What counts is whether a part
  // is switched off below the button, not whether it can be seen at the moment.
  node->SetActive(false);  // behind another window
  NADUtils::SetButtonGray(button, true);
  EXPECT_TRUE(image->GetMaterial() && text->GetMaterial() && !hidden->GetMaterial());
  G::SetGrey(node, false);
  EXPECT_FALSE(image->GetMaterial() || text->GetMaterial());
}

TEST_F(HelpersTest, GreysOutAPlateThatTheThemeDraws) {
  const auto button = SceneNode::Make("Button");
  const auto plate = button->Add<G::Surface>();
  UIUtils::SetSpriteGray(button, true);
  // This helper changes the look alone, so unlike the button above the plate goes on catching
  // touches.
  EXPECT_TRUE(plate->GetMaterial() && plate->catchesTouches);
  UIUtils::SetSpriteGray(button, false);
  EXPECT_FALSE(plate->GetMaterial());
}

// Ten rows of 100 make a content of 1000 in a view of 200, so it can move by 800 at most. Row 3
// lies at 300, while row 9 would need 900 and stops at 800. Indexes outside the list end at the
// nearer edge.
TEST_F(HelpersTest, JumpsToARow) {
  const auto view = SceneNode::Make("View", RefTo(&G::UIManager::rootCanvas()->Node()))->Add<engine::ScrollView>();
  view->horizontal = false;
  view->Box().SetSize({100, 200});
  view->content = SceneNode::Make("Content", RefTo(&view->Node()));
  view->content->Add<engine::ColumnLayout>()->expandHeight = false;
  auto& box = *view->content->Rect();
  // Hung from the top edge, so the anchored y is the distance scrolled from the start of the list.
  box.SetAnchors({0.5f, 1}, {0.5f, 1});
  box.SetPivot({0.5f, 1});
  box.SetSize({100, 1000});
  for (int i = 0; i < 10; ++i) SceneNode::Make("Row", view->content)->NeedRect().SetSize({100, 100});
  const auto jump = [&](int index) {
    NADUtils::ScroolRectJumpToIndex(view, index);
    return box.Anchored().y;
  };
  EXPECT_FLOAT_EQ(jump(3), 300);
  EXPECT_FLOAT_EQ(jump(9), 800) << "the end of the list at the end of the view";
  EXPECT_FLOAT_EQ(view->Position().y, 0);
  EXPECT_FLOAT_EQ(jump(10), 800);
  EXPECT_FLOAT_EQ(jump(-1), 0);
  EXPECT_FLOAT_EQ(jump(0), 0);
}

TEST_F(HelpersTest, DrawsNumbersWithPictures) {
  const auto names = [](const Ref<SceneNode>& row) {
    std::string all = row->Name() + ":";
    for (const auto& child : row->Children()) all += " " + child->Name();
    return all;
  };
  const auto row = G::NumberAtlasUtility::GetAssembledNumberNew("Number", {"a", "b"}, "power", 12, -18);
  EXPECT_EQ(row->Get<engine::RowLayout>()->spacing, 0);
  // The pictures come first, then one picture for each digit, and the name of the row is made up
  // of the same parts.
  EXPECT_EQ(names(row), "a_b_12: a b 1 2");
  EXPECT_EQ(names(NADUtils::GetNumberWithProgress("vip", 5, 10, {0, 0.5f})), "5/10: 5 / 1 0");
  // Sprites arrive some time after the row is built, so this waits up to two seconds for the last
  // one. Child 3 is the digit 2, and its sprite is the prefix followed by the digit.
  engine_.RunUntil([&] { return bool(row->Child(3)->Get<engine::Image>()->GetSprite()); }, 2);
  EXPECT_EQ(row->Child(3)->Get<engine::Image>()->GetSprite()->name, "power2");
}

TEST_F(HelpersTest, FillsAGridWithItems) {
  const auto grid = SceneNode::Make("Grid");
  // Counts the cells that are active and not the children, because cells left over are switched
  // off and kept for the next filling.
  const auto fill = [&](int count) {
    std::vector<engine::Ptr<G::IdNumberVo>> pairs;
    for (int i = 0; i < count; ++i) pairs.push_back(engine::New<G::IdNumberVo>());
    UIUtils::SetItemsByListIdNumber(pairs, grid, 0.5f);
    return std::ranges::count_if(grid->Children(), [](const auto& cell) { return cell->Active(); });
  };
  EXPECT_EQ(fill(3), 3);
  EXPECT_EQ(fill(2), 2);
  // The third cell from the first filling is still there, hidden.
  EXPECT_EQ(grid->ChildCount(), 3);
  EXPECT_EQ(grid->Child(0)->Transform().LocalScale(), (engine::Vector3{0.5f, 0.5f, 0.5f}));
  UIUtils::SetItemsByListIdNumber(nullptr, grid, 1);  // what an empty column of rewards reads as
  EXPECT_FALSE(grid->Child(0)->Active());
}

// The same object with the same method counts as the same listener, so adding it three times still
// gives one call.
TEST_F(HelpersTest, AddsAListenerOnce) {
  struct Counter : engine::Object {
    void Count() { ++count; }
    int count = 0;
  } counter;
  engine::Event<> event;
  for (int i = 0; i < 3; ++i) UIUtils::AddListenerForOnce(event, {&counter, &Counter::Count});
  event.Raise();
  EXPECT_EQ(counter.count, 1);
}

}  // namespace
}  // namespace helpers_test
