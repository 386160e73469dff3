/*
 * Checks how scroll views come to rest on a page or a child after a drag. Make builds a view with
 * five pages and the pager under test, Drag moves a finger across it and lets time pass, and Page
 * reads from the place of the content which page has been reached. The view is kept in a member
 * that all of them share, so a test has to set it before it drags or reads.
 */
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/LoopList.h"
#include "tests/Touchable.h"
#include "tests/WindowTest.h"
#include "ui/paging/CenterOnChild.h"
#include "ui/paging/MyScrollRectHelper.h"
#include "ui/paging/PageIndicator.h"
#include "ui/paging/PageView.h"
#include "ui/paging/ScrollViewStylePage.h"

namespace G::paging_test {

// A view of 100 × 100 with five pages of its size, side by side or one above the other.
class PagingTest : public WindowTest {
 protected:
  // The node stays inactive until the content, the pages and the pager's fields are in place, so
  // that the pager does not start on a view without content. Pivots and anchors are at the upper
  // left: page 3 stands at x 300 sideways or at y -300 downwards. One step after activation lets
  // the pager start.
  template <class T>
  Ref<T> Make(bool sideways = true) {
    const auto node = SceneNode::Make("View", RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node()));
    node->SetActive(false);
    view = node->Add<ScrollView>();
    view->horizontal = sideways;
    view->vertical = !sideways;
    view->content = SceneNode::Make("Content", node);
    UiRect& content = *view->content->Rect();
    content.SetPivot({0, 1});
    content.SetAnchors({0, 1}, {0, 1});
    content.SetSize(sideways ? Vector2{500, 100} : Vector2{100, 500});
    for (int i = 0; i < 5; ++i) {
      UiRect& page = *SceneNode::Make("Page" + std::to_string(i), view->content)->Rect();
      page.SetPivot({0, 1});
      page.SetAnchors({0, 1}, {0, 1});
      page.SetAnchored(sideways ? Vector2{100.0f * i, 0} : Vector2{0, -100.0f * i});
    }
    const auto pager = node->Add<T>();
    // The pagers spell this field differently, and some have none; the line whose field exists is
    // the one compiled.
    if constexpr (requires { pager->content; }) pager->content = view->content;
    if constexpr (requires { pager->Content; }) pager->Content = view->content;
    node->SetActive(true);
    engine_.Step();
    return pager;
  }
  // Of the page in view.
  float Page() const {
    // Paging on moves the content left or up, hence the two signs. The place is rounded to a tenth
    // of a unit and divided by the 100 of a page: -300 gives 3, while a stop at -305 gives 3.05
    // and fails the comparison with a whole page.
    const Vector2 at = view->content->Rect()->Anchored();
    return std::round((view->horizontal ? -at.x : at.y) * 10) / 1000;
  }
  void Drag(Vector2 by) {
    EXPECT_TRUE(Ui::Drag(Touchable(RefTo(&view->Node())), by));
    // Three seconds leave the pager time to settle, so that Page reads a place at rest.
    engine_.Run(3);
  }

  Ref<ScrollView> view;
};

// A drag of 40 is 0.4 of a page and falls back to 0, one of 140 goes to 1. With a sensitivity of 1
// the length counts once more: from page 1, 1.1 and again 1.1 lead to 3.2, so page 3. Falling back
// to 0 and asking for page 5, which does not exist, leave no entry in told.
TEST_F(PagingTest, PageViewSettlesOnTheNearestPage) {
  const auto pages = Make<PageView>();
  std::vector<int> told;
  pages->OnPageChanged = [&](int page) { told.push_back(page); };
  Drag({-40, 0});
  EXPECT_EQ(Page(), 0);
  Drag({-140, 0});
  EXPECT_EQ(Page(), 1);
  pages->sensitivity = 1;
  Drag({-110, 0});
  EXPECT_EQ(Page(), 3) << "carried on by its own length";
  pages->ScrollToPage(5);
  pages->ScrollToPage(0);
  engine_.Run(6);
  EXPECT_EQ(Page(), 0);
  EXPECT_EQ(told, (std::vector{1, 3, 0}));
}

TEST_F(PagingTest, StylePageTurnsOnePageAtAFlick) {
  for (const bool sideways : {true, false}) {
    const auto pages = Make<ScrollViewStylePage>(sideways);
    const Vector2 on = sideways ? Vector2{-1, 0} : Vector2{0, 1};
    Drag(on * 120);
    EXPECT_EQ(Page(), 1);
    Drag(on * 40);
    EXPECT_EQ(Page(), 1);
    // The handler sets the speed during the drag, so the pager finds 600 at the release whatever
    // the finger's own pace. A drag of 20 alone would fall back, as the 40 before it did.
    const auto flick = [&](PointerData&) { view->velocity = on * 600; };
    view->Node().Add<engine::PointerTrigger>()->entries = {{PointerKind::Drag, flick}};
    Drag(on * 20);
    EXPECT_EQ(Page(), 2);
    // Page 5 is past the last one, and asking for it must not hinder the call that follows.
    pages->SwitchPageIndex(5);
    pages->SwitchPageIndex(4);
    engine_.Run(2);
    EXPECT_EQ(Page(), 4);
    EXPECT_EQ(pages->CurPageIndex(), 4);
  }
}

// A cell and its gap take 70, so the content comes to rest at 20 - 70 = -50, though the drag alone
// would leave it at -80. The name must appear once: a second call of onCenter for the same child
// would lengthen the text.
TEST_F(PagingTest, CentresTheNearestChildAndTellsWhich) {
  const auto node = SceneNode::Make("View", RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node()));
  node->SetActive(false);
  view = node->Add<ScrollView>();
  view->content = SceneNode::Make("Content", node);
  view->content->Rect()->SetSize({350, 60});
  const auto grid = view->content->Add<engine::GridLayout>();
  grid->cellSize = {60, 60};
  grid->spacing = {10, 10};
  for (int i = 0; i < 5; ++i) SceneNode::Make("Page" + std::to_string(i), view->content);
  const auto centre = node->Add<CenterOnChildHorizonTal>();
  std::string centred;
  centre->onCenter.Add([&](const Ref<SceneNode>& child) { centred += child->Name() + " "; });
  node->SetActive(true);
  view->content->Transform().SetLocalPosition({20, 0, 0});
  Drag({-100, 0});
  EXPECT_EQ(centred, "Page1 ");
  EXPECT_NEAR(view->content->Transform().LocalPosition().x, 20 - 70, 0.01f);
}

// The view starts at page 4, its lower end. Pulling down by 60 leads to 3.4, and it goes on to
// page 3 instead of returning.
TEST_F(PagingTest, HelperGoesOnInTheDirectionOfTheDrag) {
  const auto helper = Make<MyScrollRectHelper>(false);
  engine_.Run(3);
  EXPECT_EQ(Page(), 4) << "begins at the bottom";
  Drag({0, -60});
  EXPECT_EQ(Page(), 3);
}

TEST_F(PagingTest, DotsFollowTheView) {
  Make<PageView>();
  const auto row = SceneNode::Make("Dots", RefTo(&view->Node()));
  row->SetActive(false);
  const auto dots = row->Add<ScrrIndicatorHView>();
  dots->scrr = view;
  row->SetActive(true);
  engine_.Step();
  engine_.Step();
  // The dots are collected anew at each call and read as text, a star for a lit one. The position
  // runs from 0 to 1 over four steps, so 0.5 lights the dot at index 2, with no frame needed in
  // between.
  const auto lit = [&] {
    std::string text;
    for (const auto& dot : row->AllBelow<ScrrIndicatorItemView>()) text += dot->point->Active() ? '*' : '.';
    return text;
  };
  EXPECT_EQ(lit(), "*....");
  view->SetHorizontal(0.5f);
  EXPECT_EQ(lit(), "..*..");
  view->SetHorizontal(1);
  EXPECT_EQ(lit(), "....*");
}

}  // namespace G::paging_test
