/*
 * Checks scroll views, their bars, the mouse wheel and lists that reuse a few cells for many rows.
 * Make builds a view with content hung from its top edge; the tests then move it by code, drag,
 * wheel or bar and read back the position and the content's offset. For lists, RowCell records
 * which row a cell was given and how often cells are filled.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/device/Screen.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ScrollBar.h"
#include "tests/EngineTest.h"
#include "tests/Touchable.h"

namespace engine::scrolltest {

class Scrolls : public EngineTest {
 protected:
  template <class T>
  Ref<T> Make(float view, float content) {
    const auto node = SceneNode::Make("View");
    node->NeedRect().SetSizeDelta({100, view});
    const auto inner = SceneNode::Make("Content", node);
    // Anchors and pivot sit at the top middle, so an offset of 0 shows the top of the content and
    // a growing y moves it up.
    inner->Rect()->SetAnchors({0.5f, 1}, {0.5f, 1});
    inner->Rect()->SetPivot({0.5f, 1});
    inner->Rect()->SetSizeDelta({100, content});
    // The node is off while the component is added, so that the component is first enabled with
    // its content already set.
    node->SetActive(false);
    const auto made = node->Add<T>();
    made->content = inner;
    node->SetActive(true);
    return made;
  }
};

TEST_F(Scrolls, PositionsRunFromBottomToTop) {
  const auto view = Make<ScrollView>(100, 300);
  int moves = 0;
  view->moved.Add([&](Vector2) { ++moves; });
  EXPECT_EQ(view->Position().y, 1);
  view->SetVertical(0.25f);
  // Content of 300 in a view of 100 leaves 200 to scroll. Position 1 is the top, so 0.25 means
  // 0.75 * 200 = 150 upwards.
  EXPECT_EQ(view->content->Rect()->Anchored().y, 150);
  EXPECT_EQ(moves, 1);
  view->SetVertical(0.25f);
  EXPECT_EQ(moves, 1);
  view->content->Rect()->SetAnchored({0, 200});
  // Moving the content directly tells nobody at once; the view notices it during the frame, so the
  // step must come before the checks.
  engine_.Step();
  EXPECT_EQ(view->Position().y, 0);
  EXPECT_EQ(moves, 2) << "also when code moves the content";
  const auto small = Make<ScrollView>(100, 50);
  small->content->Rect()->SetAnchored({0, 30});
  small->SetVertical(0);
  // Content smaller than its view has nowhere to go: the position stays 1 and the stray offset of
  // 30 is taken back to 0.
  EXPECT_EQ(small->Position().y, 1);
  EXPECT_EQ(small->content->Rect()->Anchored().y, 0);
}

TEST_F(Scrolls, ADragPullsTheContentAndElasticsBringItBack) {
  const auto view = Make<ScrollView>(100, 300);
  Touchable(RefTo(&view->Node()));
  EXPECT_TRUE(Ui::Drag(&view->Node(), {0, 50}));
  EXPECT_EQ(view->content->Rect()->Anchored().y, 50);
  EXPECT_EQ(view->content->Rect()->Anchored().x, 0) << "content that fits stays";
  view->Stop();
  // The content stands at 50, so a free pull of -150 would bring it to -100. The elastic lets it
  // pass 0 but holds it short of that.
  Ui::Drag(&view->Node(), {0, -150});
  EXPECT_GT(view->Position().y, 1) << "beyond the end while pulled";
  EXPECT_GT(view->content->Rect()->Anchored().y, -100) << "but with more and more force";
  engine_.Run(2);
  EXPECT_EQ(view->Position().y, 1);
  view->movement = ScrollView::Movement::Clamped;
  Ui::Drag(&view->Node(), {0, -150});
  EXPECT_EQ(view->Position().y, 1);
  view->vertical = false;
  Ui::Drag(&view->Node(), {0, 50});
  EXPECT_EQ(view->Position().y, 1);
}

TEST_F(Scrolls, TheWheelTurnsWhatLiesUnderTheMouse) {
  const auto canvas = SceneNode::Make("Canvas");
  canvas->Add<Canvas>();
  canvas->Add<Raycaster>();
  const auto view = Make<ScrollView>(100, 300);
  view->Node().SetParent(canvas, false);
  view->Node().Add<Image>();
  engine_.Step();
  const Vector2 middle = Screen::Size() / 2;
  // The view is 100 wide and in the middle of the canvas, so 200 to the right the mouse is beside
  // it and the wheel must do nothing.
  Input::MoveMouse(middle.x + 200, middle.y);
  Input::Wheel(-1);
  engine_.Step();
  EXPECT_EQ(view->content->Rect()->Anchored().y, 0);
  Input::MoveMouse(middle.x, middle.y);
  Input::Wheel(-1);
  engine_.Step();
  EXPECT_EQ(view->content->Rect()->Anchored().y, 40);
}

TEST_F(Scrolls, ABarMovesTheContent) {
  const auto view = Make<ScrollView>(100, 300);
  // The view is switched off while it gets its bar and on again afterwards, so that it is enabled
  // with the bar in place. From then on each moves the other.
  view->Node().SetActive(false);
  const auto bar = view->verticalBar = SceneNode::Make("Bar")->Add<ScrollBar>();
  view->Node().SetActive(true);
  bar->SetValue(0);
  EXPECT_EQ(view->Position().y, 0);
  view->SetVertical(0.5f);
  EXPECT_EQ(bar->Value(), 0.5f);
}

// Both static members are shared by all cells, so a test must zero fills before it counts. A cell
// has to get its index before its content, because the content's first item is checked against
// that index.
struct RowCell : Component {
  static inline int fills = 0;
  static inline std::function<void()> filled;
  int index = -1;
  std::string text;
  void Fields(Binder& b) override {
    b.Op("ScrollCellIndex", &RowCell::ScrollCellIndex);
    b.Op("ScrollCellContent", &RowCell::ScrollCellContent);
  }
  void ScrollCellIndex(int i) { index = i; }
  void ScrollCellContent(List<Any> content) {
    ++fills;
    EXPECT_EQ(content.at(0).As<int>(), index);
    // The second item is the row's own data; a null row shows as "none".
    text = content.at(1) ? content.at(1).As<std::string>() : "none";
    // The callback is taken out before it runs. It refreshes the list, which fills cells again,
    // and would otherwise call itself without end.
    if (const auto act = std::exchange(filled, {})) act();
  }
};

struct ListWindow : Component {
  Ref<LoopList> list;
  void Fields(Binder& b) override { b.Rows<RowCell>(list, "List"); }
};

TEST_F(Scrolls, ALoopListLivesOnAFewCells) {
  Register<ListWindow>({"Template/Test/ScrollTest"}, "ScrollTestWindow");
  const auto list = SceneNode::Copy(Assets::Load<SceneNode>("Template/Test/ScrollTest"))->Get<ListWindow>()->list;
  const auto shown = [&] {
    std::string all;
    for (const auto& cell : list->Cells()) all += cell->Get<RowCell>()->text + " ";
    return all;
  };
  std::vector<Any> rows;
  for (int i = 0; i < 30; ++i) rows.push_back(std::to_string(i));
  rows[2] = nullptr;
  list->live = 4;
  list->SetRows(30, rows);
  list->RefreshCells();
  EXPECT_EQ(shown(), "0 1 none 3 ");
  EXPECT_EQ(list->content->ChildCount(), 4);

  RowCell::fills = 0;
  list->ScrollTo(2);
  EXPECT_EQ(shown(), "none 3 4 5 ");
  // The cells showed rows 0 to 3 and now show 2 to 5. Rows 2 and 3 keep their cells, so only 4 and
  // 5 are filled.
  EXPECT_EQ(RowCell::fills, 2) << "only what comes into view";
  EXPECT_EQ(list->content->ChildCount(), 4);
  list->RefreshCells();
  // A refresh fills all four cells in view, changed or not: 2 + 4 = 6.
  EXPECT_EQ(RowCell::fills, 6);
  // The second argument is the time of the journey in seconds: after 0.5 the first cell is between
  // rows 2 and 20, after 1.1 it has arrived.
  list->ScrollTo(20, 1);
  engine_.Run(0.5f);
  EXPECT_GT(list->Cells().at(0)->Get<RowCell>()->index, 2);
  EXPECT_LT(list->Cells().at(0)->Get<RowCell>()->index, 20);
  engine_.Run(0.6f);
  EXPECT_EQ(shown(), "20 21 22 23 ");
  list->RefillCells(29);
  // Starting at row 29 would leave three of the four cells without a row, so the list starts at 30
  // - 4 = 26.
  EXPECT_EQ(shown(), "26 27 28 29 ");

  list->SetRows(std::vector<std::string>{"a", "b"});
  list->RefreshCells();
  EXPECT_EQ(shown(), "a b ");
  EXPECT_EQ(list->Position().y, 0) << "a shorter list stays at its end";
  const auto copy = SceneNode::Copy(&list->Node())->Get<LoopList>();
  copy->RefreshCells();
  EXPECT_EQ(copy->content->AllBelow<RowCell>().size(), 2u) << "a copy goes on with its own cells";
  EXPECT_FALSE(copy->Cells().at(0) == list->Cells().at(0));
  // The first fill replaces the rows while the outer refresh is still at work. The list must come
  // out with the one new row and no cell left over from the old ones.
  RowCell::filled = [&] {
    list->SetRows(std::vector<std::string>{"c"});
    list->RefreshCells();
  };
  list->RefreshCells();
  EXPECT_EQ(shown(), "c ");
  EXPECT_EQ(list->content->AllBelow<RowCell>().size(), 1u) << "a row may change the list that it is filled from";
  list->ClearCells();
  EXPECT_EQ(shown(), "");
  EXPECT_FALSE(list->content->Below<RowCell>());
}

TEST_F(Scrolls, ALoopListRunsSidewaysAndInLanes) {
  const auto list = Make<LoopList>(100, 100);
  list->cell = SceneNode::Make("Cell", &list->Node());
  list->cell->Add<RowCell>();
  list->sideways = true;
  list->lanes = 2;
  list->live = 6;
  list->spacing = {10, 20};
  list->SetRows(20);
  list->RefillCells(4);
  ASSERT_EQ(list->Cells().size(), 6u);
  EXPECT_EQ(list->Cells().at(1)->Get<RowCell>()->index, 5);
  // Line 2, lane 1, from the corner to the middle of a cell of 100.
  EXPECT_EQ(list->Cells().at(1)->Rect()->Anchored(), (Vector2{2 * 110 + 50, -120 - 50}));
  EXPECT_EQ(list->content->Rect()->Anchored().x, -220);

  Touchable(RefTo(&list->Node()));
  engine_.Step();
  Input::MoveMouse(Screen::Size().x / 2, Screen::Size().y / 2);
  Input::Wheel(-1);
  engine_.Step();
  // One notch moves the content by 40, here along x because the list runs sideways: -220 - 40 =
  // -260.
  EXPECT_EQ(list->content->Rect()->Anchored(), (Vector2{-260, 0})) << "the wheel leads on";
}

TEST_F(Scrolls, ContentThatAFilePutsStraightIntoTheViewIsCutOffThere) {
  // The root names a direct child as its content and gets no viewport of its own. Framed names
  // none, so it is given a Viewport with a Content inside.
  WriteFile("content/resources/Template/Test/Scrolls.json",
            R"({"": {"ScrollView": {"content": "@Rows"}}, "Rows": {}, "Framed": {"ScrollView": {}}})");
  const auto view = SceneNode::Copy(Assets::Load<SceneNode>("Template/Test/Scrolls"));
  EXPECT_FALSE(view->Get<ScrollView>()->viewport);
  const auto framed = view->Find("Framed")->Get<ScrollView>();
  EXPECT_EQ(framed->content, view->Find("Framed/Viewport/Content"));
  EXPECT_EQ(framed->viewport, framed->content->Parent());
}

}  // namespace engine::scrolltest
