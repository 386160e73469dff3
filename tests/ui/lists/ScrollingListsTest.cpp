/*
 * Checks lists that show long or uneven data with few rows. The first fixture scrolls a two-lane
 * list by hand and reads back which rows show which entries and where. The second builds rows of
 * different heights from a pool of cached entries, which has to be filled before the list asks for
 * rows and emptied after each test. A step of the engine usually lies between a change and its
 * check, because the lists lay themselves out there.
 */
#include "engine/canvas/UiRect.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ScrollView.h"
#include "tests/EngineTest.h"
#include "ui/lists/BaseTreeNodeData.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/lists/LoopItem.h"
#include "ui/lists/MultiSizeVerticalListRender.h"

namespace G::scrollinglists_test {

struct Number : DynamicInfinityItem {
  // Shared by all rows, so a test sets it to zero before it counts.
  static inline int drawn = 0;
  void OnRenderer() override { ++drawn; }
};

class VirtualListTest : public EngineTest {
 protected:
  // Cells and gaps together make a grid of 110 by 55. A view 300 high then touches six lines of
  // two.
  VirtualListTest() {
    const auto view = SceneNode::Make("View");
    view->NeedRect().SetSize({220, 300});
    const auto content = SceneNode::Make("Content", view);
    const auto row = SceneNode::Make("Row", view);
    // The pattern for the rows must not show up as a row itself.
    row->SetActive(false);
    row->Add<Number>();
    list = content->Add<DynamicInfinityListRenderer>();
    list->CellSize = {100, 50};
    list->SpacingSize = {10, 5};
    list->lanes = 2;
    list->RenderGO = row;
  }
  void Scroll(float y) {
    list->Node().Rect()->SetAnchored({0, y});
    engine_.Step();
  }
  // "index:number@x,y" of the rows that show something.
  std::string Shown(int most = 100) {
    // Sorted by index, because reused rows don't lie in the order of the data.
    std::map<int, std::string> shown;
    for (const auto& item : list->Node().AllBelow<Number>()) {
      const Vector2 at = item->Node().Rect()->Anchored();
      shown[item->DRect().Index] = std::to_string(item->GetData<int>()) + "@" + std::to_string(int(at.x)) + "," +
                                   std::to_string(int(at.y)) + " ";
    }
    std::string text;
    for (const auto& [index, row] : shown) {
      if (most-- > 0) text += std::to_string(index) + ":" + row;
    }
    return text;
  }

  Ref<DynamicInfinityListRenderer> list;
};

TEST_F(VirtualListTest, LivesOnTheRowsInViewHoweverLongItIs) {
  int picked = 0;
  list->InitRendererList([&](DynamicInfinityItem& item) { picked = item.GetData<int>(); });
  // A second call must neither add rows nor drop the handler set by the first. The 14 rows are the
  // six lines in view and one spare line.
  list->InitRendererList();
  EXPECT_EQ(list->Node().ChildCount(), 14);

  List<int> numbers{std::vector<int>(1000)};
  // Shifted by 500, so that an index can't be mistaken for a number.
  for (int i = 0; i < 1000; ++i) numbers.at(i) = i + 500;
  list->SetDataProvider(numbers);
  engine_.Step();
  EXPECT_EQ(list->Node().AllBelow<Number>().size(), 12) << "six lines of two";
  // The second lane starts at 100 + 10, the second line at -50 - 55.
  EXPECT_EQ(Shown(3), "0:500@0,-50 1:501@110,-50 2:502@0,-105 ");
  // A thousand entries in two lanes make 500 lines, and the height covers them all though few rows
  // exist.
  EXPECT_EQ(list->Node().Rect()->Height(), 500 * 55);

  Number::drawn = 0;
  // The first line ends at 55 and leaves the view, so its two rows are drawn anew for the seventh
  // line and the other ten stay untouched.
  Scroll(60);
  EXPECT_EQ(Number::drawn, 2) << "only what came into view";
  EXPECT_EQ(Shown(1), "2:502@0,-105 ");
  // This is 27200, the full height of 27500 less the view's 300, so the very end of the list.
  Scroll(499 * 55 - 245.0f);
  EXPECT_EQ(list->Node().AllBelow<Number>().size(), 12);
  EXPECT_EQ(list->Node().ChildCount(), 14);

  // Shortened in place: the renderer holds this same list and only has to be told to look again.
  numbers->resize(3);
  list->RefreshDataProvider();
  Scroll(0);
  EXPECT_EQ(Shown(), "0:500@0,-50 1:501@110,-50 2:502@0,-105 ");
  EXPECT_TRUE(list->GetDataProvider<int>() == numbers);
  const auto row = list->Node().Below<Number>();
  row->OnSelectHandler(*row);
  EXPECT_EQ(picked, 500);
}

TEST_F(VirtualListTest, ScrollsUnderTheFingerWithoutAViewOfItsOwn) {
  list->InitRendererList();
  list->SetDataProvider(std::vector<int>(40));
  // Nobody added a scroll view here, so the list has to bring one for its parent.
  const auto view = list->Node().Parent()->Get<ScrollView>();
  ASSERT_TRUE(view && view->vertical && !view->horizontal);
  // Position 0 is the bottom. Twenty lines are 1100 high, which leaves 800 above the view.
  view->SetPosition({0, 0});
  engine_.Step();
  EXPECT_EQ(list->Node().Rect()->Anchored().y, 20 * 55 - 300);
  EXPECT_TRUE(Shown().ends_with("39:0@110,-1095 "));
}

TEST_F(VirtualListTest, ScrollsToAnElement) {
  // There is nothing to draw again before the first data have come.
  EXPECT_THROW(list->RefreshDataProvider(), Fault);
  list->InitRendererList();
  list->SetDataProvider(std::vector<int>{});
  // Must do nothing on an empty list.
  list->MoveToTop();
  std::vector<int> numbers(20);
  for (int i = 0; i < 20; ++i) numbers[i] = i;
  list->SetDataProvider(numbers);
  // Twenty elements end at index 19, and no element is 77. Both must fault instead of moving
  // somewhere near.
  EXPECT_THROW(list->LocateRenderItemAtIndex(20, 0), Fault);
  EXPECT_THROW(list->LocateRenderItemAtTarget(77, 0), Fault);

  // The position counted in lines of 55.
  const auto top = [&] { return list->Node().Rect()->Anchored().y / 55; };
  list->LocateRenderItemAtIndex(3, 0);
  EXPECT_EQ(top(), 1);
  list->LocateRenderItemAtTarget(15, 0);
  EXPECT_EQ(top(), 4) << "the last lines stay at the bottom";
  list->MoveToTop();
  // The list glides up, so it is still on its way after 0.2 seconds and has arrived after half a
  // second.
  engine_.Run(0.2f);
  EXPECT_GT(top(), 1);
  EXPECT_LT(top(), 3);
  engine_.Run(0.3f);
  EXPECT_EQ(top(), 0);
  // A missing list is refused, unlike an empty one, and the twenty elements from before must stay.
  EXPECT_THROW(list->SetDataProvider(List<int>()), Fault);
  engine_.Step();
  EXPECT_EQ(list->GetDataProvider<int>().size(), 20);
}

struct Entry : IMultiSizeData {
  Entry(CacheVars kind, float height) : kind(kind), height(height) {}
  CacheVars GetRenderCacheVars() const override { return kind; }
  CacheVars kind;
  float height;
};
struct EntryItem : MultiSizeItem {
  // The height comes from the entry, and the list places the next row by it.
  void OnRender() override { Node().Rect()->SetHeight(GetData<Entry>()->height); }
  // Counts the rows that come back from the cache rather than new ones.
  void ResetFromCache() override { ++resets; }
  static inline int resets = 0;
};

class MultiSizeListTest : public EngineTest {
 protected:
  MultiSizeListTest() {
    const auto window = SceneNode::Make("Window");
    for (const auto kind : {CacheVars::Ticket, CacheVars::NumSelectItem}) AddCache(window, kind);
    view = SceneNode::Make("View", window)->Add<ScrollView>();
    view->Box().SetSize({100, 100});
    view->content = SceneNode::Make("Content", RefTo(&view->Node()));
    list = view->content->Add<MultiSizeVerticalListRender>();
    list->InitRendererList();
  }
  void TearDown() override {
    // The pool is reached through static calls, so its entries would otherwise carry over into the
    // next test.
    ObjectPoolCacheable::Reset();
    EngineTest::TearDown();
  }
  static Ref<SceneNode> AddCache(const Ref<SceneNode>& window, CacheVars kind) {
    const auto holder = SceneNode::Make("Cache", window);
    // Stays inactive until kind, count and target are set, so that the cache can't come alive with
    // only some of them.
    holder->SetActive(false);
    const auto cache = holder->Add<ObjectPoolCacheable>();
    cache->m_Var = kind;
    cache->m_Count = 2;
    cache->m_Target = SceneNode::Make(std::string(EnumName(kind)), holder);
    cache->m_Target->NeedRect();
    cache->m_Target->Add<EntryItem>();
    holder->SetActive(true);
    return holder;
  }
  std::string Rows() {
    std::string text;
    for (const auto& row : view->content->Children()) {
      text += row->Name() + std::to_string(int(row->Rect()->Anchored().y)) + " ";
    }
    return text;
  }

  Ref<ScrollView> view;
  Ref<MultiSizeVerticalListRender> list;
};

TEST_F(MultiSizeListTest, LaysOutEntriesOfDifferentKindsAndReusesThem) {
  const auto a = New<Entry>(CacheVars::Ticket, 60.0f), b = New<Entry>(CacheVars::NumSelectItem, 30.0f),
             c = New<Entry>(CacheVars::Ticket, 50.0f);
  // The heights 60, 30 and 50 put the rows at 0, 60 and 90. Together they are 140 high in a view
  // of 100, so the list can scroll.
  list->SetDataProvider({a, b, c});
  engine_.Step();
  EXPECT_EQ(Rows(), "Ticket(Clone)0 NumSelectItem(Clone)-60 Ticket(Clone)-90 ");
  EXPECT_TRUE(view->vertical);
  list->MoveToData(c);
  EXPECT_EQ(view->content->Rect()->Anchored().y, 90);

  const auto first = view->content->Child(0);
  EntryItem::resets = 0;
  // One row of 30 fits, so scrolling is switched off and the old position of 90 has to go back to
  // 0.
  list->SetDataProvider({b});
  engine_.Step();
  EXPECT_EQ(Rows(), "NumSelectItem(Clone)0 ");
  EXPECT_FALSE(view->vertical);
  EXPECT_EQ(view->content->Rect()->Anchored().y, 0) << "shorter than before";
  // Both Ticket rows are waiting in the cache, and the one put back first is used first.
  list->SetDataProvider({b, New<Entry>(CacheVars::Ticket, 10.0f)});
  EXPECT_TRUE(view->content->Child(1) == first) << "the one that has waited longest";
  EXPECT_EQ(EntryItem::resets, 1);
  list->SetDataProvider({b});
  // Rows must go back and be taken again even while the view is hidden.
  view->Node().SetActive(false);
  list->SetDataProvider({b, New<Entry>(CacheVars::Ticket, 10.0f)});
  EXPECT_EQ(EntryItem::resets, 2) << "also behind a window";
}

TEST_F(MultiSizeListTest, NoEntryStaysOutOfReach) {
  view->content->Rect()->SetPivot({0.5f, 1});
  view->content->Rect()->SetAnchors({0.5f, 1}, {0.5f, 1});
  list->SetDataProvider({New<Entry>(CacheVars::Ticket, 90.0f), New<Entry>(CacheVars::Ticket, 90.0f)});
  engine_.Step();
  // 0 is the bottom: two rows of 90 less the view's 100 leave 80.
  view->SetVertical(0);
  EXPECT_EQ(view->content->Rect()->Anchored().y, 80);
  // Left over from a fling. The new rows are only 80 high together, so this speed must not carry
  // them out of the view.
  view->velocity = {0, 900};
  list->SetDataProvider({New<Entry>(CacheVars::Ticket, 40.0f), New<Entry>(CacheVars::Ticket, 40.0f)});
  engine_.Step();
  EXPECT_EQ(view->content->Rect()->Anchored().y, 0) << "as many, but lower: nothing to scroll any more";
  engine_.Step();
  EXPECT_EQ(view->content->Rect()->Anchored().y, 0) << "glides on";
}

TEST_F(MultiSizeListTest, KeepsAFewSpareEntriesOfEachKind) {
  const auto parent = SceneNode::Make("Parent");
  const auto take = [&] { return ObjectPoolCacheable::Get(CacheVars::Ticket, parent); };
  // The cache keeps two, yet a third can be had.
  const auto a = take(), b = take(), c = take();
  // Putting back the third pushes out the one that has waited longest. That destroys "a" and
  // leaves "b" next in line.
  for (const auto& entry : {a, b, c}) ObjectPoolCacheable::Put(CacheVars::Ticket, entry);
  EXPECT_FALSE(a) << "two are kept";
  EXPECT_TRUE(take() == b);
  // No cache was set up for this kind, and a destroyed entry can't be put back either.
  EXPECT_THROW(ObjectPoolCacheable::Get(CacheVars::MultiNewTaskRushItem, parent), Fault);
  EXPECT_THROW(ObjectPoolCacheable::Put(CacheVars::Ticket, a), Fault);

  // A window that is built again brings its caches again.
  Destroy(World::Find("Window"));
  EXPECT_THROW(take(), Fault);
  AddCache(SceneNode::Make("Window"), CacheVars::Ticket);
  EXPECT_TRUE(take());
}

struct Cell : LoopItem {
  // Packs both arguments into one number: index 1 with row 8 gives 108.
  void ScrollCellContent(const List<Any>& obj) override { shown = obj.at(0).As<int>() * 100 + obj.at(1).As<int>(); }
  int shown = 0;
};

TEST_F(MultiSizeListTest, CellsOfLoopingListsGetIndexAndRow) {
  const auto loop = SceneNode::Make("Loop")->Add<engine::LoopList>();
  loop->content = SceneNode::Make("Content", RefTo(&loop->Node()));
  loop->cell = SceneNode::Make("Cell", RefTo(&loop->Node()));
  loop->cell->Add<Cell>();
  loop->SetRows(std::vector{7, 8});
  loop->RefillCells();
  EXPECT_EQ(loop->Cells().at(1)->Get<Cell>()->shown, 108);

  BaseTreeNodeData node;
  node.SetChildren(List<int>{1, 2});
  EXPECT_EQ(node.GetChildren<int>().size(), 2);
  // Asked for another type than the stored one, it gives an empty reference and no fault.
  EXPECT_FALSE(node.GetChildren<std::string>());
}

}  // namespace G::scrollinglists_test
