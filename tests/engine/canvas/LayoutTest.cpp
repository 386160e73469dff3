/*
 * Checks how rows, columns, grids and size fitters place and size nodes in a panel that starts at
 * 300 × 100. Layout settles while a frame runs, so the helper that measures a child steps the
 * engine first and the tests compare plain rectangles. Fields written directly on a layout that
 * has already run are followed by a call that announces the change. Children report their wishes
 * through hints, texts or pictures, and the fitter turns the sum into the panel's own size.
 */
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "tests/EngineTest.h"

namespace engine::layouttest {

// Keeps one panel for each test and measures children from its upper left corner, whatever the
// pivots are.
class Layouts : public EngineTest {
 protected:
  Layouts() { Panel(300, 100); }
  void Panel(float width, float height) {
    panel_ = SceneNode::Make("Panel");
    // A node made without a parent has to be given its rectangle first; children of the panel
    // already have one.
    panel_->NeedRect().SetSizeDelta({width, height});
  }
  Ref<SceneNode> Child(float width, float height) {
    const auto node = SceneNode::Make("Child", panel_);
    node->Rect()->SetSizeDelta({width, height});
    return node;
  }
  // Left edge, top edge downwards, width and height in the panel, once the frame is over.
  Rect Area(const Ref<SceneNode>& node) {
    engine_.Step();
    const Rect own = node->Rect()->Area(), outer = panel_->Rect()->Area();
    // The position runs from pivot to pivot with y upwards, while the areas are relative to their
    // own pivots. With both pivots in the middle, a child of 50 × 30 at (-120, 15) gives -120 - 25
    // + 150 = 5 from the left and 50 - 15 - 15 = 20 from the top.
    const Vector3 at = node->Transform().LocalPosition();
    return {at.x + own.x - outer.x, outer.Max().y - at.y - own.Max().y, own.width, own.height};
  }
  Ref<SceneNode> panel_;
};

TEST_F(Layouts, ARowPlacesItsChildren) {
  const auto row = panel_->Add<RowLayout>();
  row->spacing = 10;
  row->padding = {.left = 5, .right = 15, .top = 20, .bottom = 0};
  row->expandWidth = row->expandHeight = false;
  const auto a = Child(50, 30), b = Child(70, 40);
  EXPECT_EQ(Area(a), (Rect{5, 20, 50, 30}));
  // The left padding 5, the first child's 50 and the spacing 10 make 65.
  EXPECT_EQ(Area(b), (Rect{65, 20, 70, 40}));
  // Room: 300 - 20 - (50 + 10 + 70) = 150 across, 100 - 20 - 30 or 40 down.
  row->alignment = TextAnchor::MiddleCenter;
  // Half of the room goes in front: a starts at 5 + 75 = 80 and b at 80 + 50 + 10 = 140. Down,
  // they start at 20 + 25 = 45 and 20 + 20 = 40, each centred by itself.
  row->Changed();
  EXPECT_EQ(Area(a), (Rect{80, 45, 50, 30}));
  EXPECT_EQ(Area(b), (Rect{140, 40, 70, 40}));
  a->SetActive(false);
  // Alone, b leaves 300 - 20 - 70 = 210 across, so it starts at 5 + 105 = 110. A child whose hint
  // says to ignore it counts just as little.
  EXPECT_EQ(Area(b), (Rect{110, 40, 70, 40})) << "inactive children take no room";
  a->SetActive(true);
  a->Add<LayoutHint>()->SetIgnore(true);
  EXPECT_EQ(Area(b), (Rect{110, 40, 70, 40}));
  a->Get<LayoutHint>()->SetIgnore(false);
  // The order of the siblings is the order in the row: b now starts at 80 and a follows at 80 + 70
  // + 10 = 160.
  b->ToFirst();
  EXPECT_EQ(Area(b), (Rect{80, 40, 70, 40}));
  EXPECT_EQ(Area(a), (Rect{160, 45, 50, 30}));
  Destroy(b);
  EXPECT_EQ(Area(a), (Rect{120, 45, 50, 30}));
}

TEST_F(Layouts, ARowSharesOutItsRoom) {
  const auto row = panel_->Add<RowLayout>();
  row->controlWidth = row->controlHeight = true;
  row->expandWidth = false;
  const auto a = Child(1, 1), b = Child(1, 1);
  a->Add<LayoutHint>()->SetPreferred({100, 10});
  b->Add<LayoutHint>()->SetPreferred({200, 10});
  b->Get<LayoutHint>()->SetMin({150, 0});
  // Both get the width they want, as 100 + 200 is exactly 300. The height is 100 and not the
  // preferred 10, because expanding downwards was left on.
  EXPECT_EQ(Area(a), (Rect{0, 0, 100, 100}));
  // 225 lie halfway between the least 150 and the wanted 300.
  panel_->Rect()->SetWidth(225);
  // Halfway from least to wanted, a gets 50 of 0 to 100 and b 175 of 150 to 200.
  EXPECT_EQ(Area(a), (Rect{0, 0, 50, 100}));
  EXPECT_EQ(Area(b), (Rect{50, 0, 175, 100}));
  panel_->Rect()->SetWidth(400);
  a->Get<LayoutHint>()->SetFlexible({1, 0});
  b->Get<LayoutHint>()->SetFlexible({3, 0});
  // Of 400, 100 are left after the wanted widths and are shared 1 to 3: a grows to 125 and b to
  // 275.
  EXPECT_EQ(Area(b), (Rect{125, 0, 275, 100}));
}

TEST_F(Layouts, AGridFillsItsLines) {
  const auto grid = panel_->Add<GridLayout>();
  grid->cellSize = {80, 30};
  grid->spacing = {10, 5};
  std::vector<Ref<SceneNode>> cells;
  for (int i = 0; i < 5; ++i) cells.push_back(Child(1, 1));
  // Three cells take 3 × 80 + 2 × 10 = 260, and a fourth would need 350. The next line starts at
  // 30 + 5 = 35.
  EXPECT_EQ(Area(cells[2]), (Rect{180, 0, 80, 30})) << "three fit into 300";
  EXPECT_EQ(Area(cells[3]), (Rect{0, 35, 80, 30}));
  grid->constraint = GridLayout::Constraint::Columns;
  grid->constraintCount = 2;
  grid->alignment = TextAnchor::LowerRight;
  grid->Changed();
  // Two columns of 170 in 300, three lines of 100 in 100.
  EXPECT_EQ(Area(cells[0]), (Rect{130, 0, 80, 30}));
  // The fifth cell opens the third line, 2 × 35 = 70 down; the block ends at the right edge, so it
  // starts at 300 - 170 = 130.
  EXPECT_EQ(Area(cells[4]), (Rect{130, 70, 80, 30}));
  panel_->Add<SizeFitter>()->SetFits(SizeFitter::Fit::Preferred, SizeFitter::Fit::Preferred);
  engine_.Step();
  // Fitted both ways, the panel shrinks to the two columns and three lines: 2 × 80 + 10 by 3 × 30
  // + 2 × 5.
  EXPECT_EQ(panel_->Rect()->Size(), (Vector2{170, 100}));
}

TEST_F(Layouts, AGridWithoutCellsOrRoomForThemStands) {
  const auto grid = panel_->Add<GridLayout>();
  // Cells without any width give no number that fits into a line, so the count can't come from a
  // plain division. The frame runs once without children and once with one.
  grid->cellSize = {0, 0};
  engine_.Step();
  EXPECT_EQ(Area(Child(1, 1)), (Rect{0, 0, 0, 0}));
}

TEST_F(Layouts, ABubbleGrowsWithItsText) {
  const auto bubble = panel_->Add<ColumnLayout>();
  bubble->padding = {.left = 10, .right = 10, .top = 5, .bottom = 5};
  bubble->controlWidth = bubble->controlHeight = true;
  panel_->Add<SizeFitter>()->SetFits(SizeFitter::Fit::Free, SizeFitter::Fit::Preferred);
  panel_->Rect()->SetWidth(120);
  const auto text = Child(1, 1)->Add<Text>();
  text->SetFontSize(20);
  text->SetText("天下武功出少林");  // 140 wide, 100 fit
  engine_.Step();
  // The padding leaves 100 of the 120. Seven characters of 20 need two lines of 23, so the text is
  // 46 high and the panel 46 + 10 = 56.
  EXPECT_EQ(text->Box().Size(), (Vector2{100, 46}));
  EXPECT_EQ(panel_->Rect()->Size(), (Vector2{120, 56}));
  text->SetText("武功");
  // No frame runs between the new text and the check; one line of 23 and the padding of 10 make
  // 33.
  Layout::Now(panel_->Rect());
  EXPECT_EQ(panel_->Rect()->Height(), 33) << "at once when asked for";
}

TEST_F(Layouts, PicturesWantTheirOwnSize) {
  const auto image = Child(10, 10)->Add<Image>();
  image->NativeSize();
  EXPECT_EQ(image->Box().Size(), (Vector2{10, 10})) << "without a picture nothing changes";
  image->SetSprite(Sprite::Make(Texture::Make(64, 48)));
  EXPECT_EQ(image->PreferredWidth(), 64);
  const auto row = panel_->Add<RowLayout>();
  row->controlWidth = true;
  row->expandWidth = false;
  // The row controls only the width, so it replaces the 10 by the picture's 64. The height waits
  // for the call of NativeSize below.
  EXPECT_EQ(Area(&image->Node()).width, 64);
  image->NativeSize();
  EXPECT_EQ(image->Box().Size(), (Vector2{64, 48}));
  image->SetFillAmount(1.5f);
  EXPECT_EQ(image->FillAmount(), 1);
}

}  // namespace engine::layouttest
