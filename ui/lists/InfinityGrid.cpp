/*
 * Shows a list of any length on a fixed set of copied rows. `InitRendererList` measures the view
 * and makes the rows; a new or refreshed list resizes the content and clears the rows' places.
 * Each frame then works out which indices are in view, releases the rows that have left it and
 * fills those that come in. The index kept in a row's `DRect` is what ties these steps together.
 */
#include "ui/lists/InfinityGrid.h"

#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"
#include "ui/BaseUIView.h"
#include "ui/look/Surface.h"

namespace G {

// Made by code, with the grid as its content.
struct GridView : ScrollView {
  void Fields(Binder& b) override {
    b.Field(content, "content");
    b.Field(horizontal, "horizontal");
    b.Field(vertical, "vertical");
  }
};

// A template needs no scroll view around a grid: one that lacks it gets it here.
static void ScrollInParent(SceneNode& grid, bool sideways) {
  const auto parent = grid.Parent();
  // Only a scroll view that moves this very grid counts; one further up with other content does
  // not.
  if (const auto view = parent->Above<ScrollView>(); view && view->content == RefTo(&grid)) return;
  const auto view = parent->Add<GridView>();
  view->content = RefTo(&grid);
  (sideways ? view->vertical : view->horizontal) = false;
}

// Places count from the top left corner, whatever the template says.
static void HangGridAtCorner(UiRect& rect, Vector2 pivot) {
  // The size is read before the anchors change and set again after them, as new anchors would
  // alter it.
  const Vector2 corner{0, 1}, size = rect.Size();
  if (Same(rect.Pivot(), pivot) && Same(rect.AnchorMin(), corner) && Same(rect.AnchorMax(), corner)) return;
  rect.SetPivot(pivot);
  rect.SetAnchors(corner, corner);
  rect.SetSize(size);
  rect.SetAnchored({});
}

void InfinityGrid::Fields(Binder& b) {
  b.RowField(RenderGO);
  b.Field(RenderGO, "RenderGO");
  b.Field(CellSize, "CellSize");
  b.Field(SpacingSize, "SpacingSize");
  b.Field(lanes, lanesField_);
}

// At least 1 each way, since the number of lines is found by dividing by it.
Vector2 InfinityGrid::Step() const { return Most(CellSize + SpacingSize, {1, 1}); }

void InfinityGrid::InitRendererList(Handler OnSelect, Handler OnUpdate) {
  if (mHasInited) return;
  lanes = std::max(lanes, 1);
  mMaskSize = Node().Parent()->NeedRect().Size();
  HangGridAtCorner(Content(), {0, 1});
  ScrollInParent(Node(), sideways_);
  const float lines = sideways_ ? mMaskSize.x / Step().x : mMaskSize.y / Step().y;
  // A view 100 high with steps of 30 shows 3.3 lines, rounded up to 4; with the spare one and 2
  // lanes that makes 10 rows.
  const int rows = lanes * (static_cast<int>(std::ceil(lines)) + 1);
  for (int i = 0; i < rows; ++i) {
    const auto row = SceneNode::Copy(RenderGO, RefTo(&Node()));
    const auto item = row->Get<DynamicInfinityItem>();
    if (!item) throw Fault("Render must extend DynamicInfinityItem");
    row->Transform().SetLocalRotation({});
    row->Transform().SetLocalScale(Vector3::One);
    row->SetLayer(Node().Layer());
    HangGridAtCorner(*row->Rect(), {0, 0});
    item->OnSelectHandler = OnSelect;
    item->OnUpdateDataHandler = OnUpdate;
    item->SetDRect({});
    mList_items.push_back(item);
  }
  Fit(rows);
  mHasInited = true;
}

void InfinityGrid::Fit(int count) {
  // An empty list looks otherwise.
  for (auto list = RefTo(&Node()); list && !list->Get<BaseUIView>(); list = list->Parent()) {
    if (const auto plate = list->Get<Surface>()) plate->SetVerticesDirty();
    if (list->Get<ScrollView>()) break;
  }
  // Rounds up, so a line begun counts whole: 7 elements in 3 lanes take 3 lines.
  const auto lines = static_cast<float>((count + lanes - 1) / std::max(lanes, 1));
  if (!sideways_) return Content().SetHeight(lines * Step().y);
  Content().SetWidth(lines * Step().x);
  if (const auto scroll = Node().Parent()->Above<ScrollView>()) scroll->horizontal = mMaskSize.x < Content().Width();
}

void InfinityGrid::RefreshDataProvider() {
  // An empty list is fine here; only a grid that was never given one raises.
  if (!data_.count) throw Fault(Fault::Kind::None, "dataProviders 为空！请先使用SetDataProvider ");
  Reset();
}

void InfinityGrid::Reset() {
  Fit(Count());
  for (const auto& item : mList_items) item->SetDRect({});
}

DynamicRect InfinityGrid::PlaceOf(int i) const {
  const int line = i / lanes, lane = i % lanes;
  const Vector2 step = Step();
  const float x = static_cast<float>(sideways_ ? line : lane) * step.x;
  const float y = static_cast<float>(sideways_ ? lane : line) * step.y;
  return {{x, -CellSize.y - y, CellSize.x, CellSize.y}, i};
}

void InfinityGrid::Frame() {
  if (!mHasInited) return;
  // Scrolling on moves the content up or to the left, so the sideways offset is negated.
  const float passed = sideways_ ? -Content().Anchored().x : Content().Anchored().y;
  const float view = sideways_ ? mMaskSize.x : mMaskSize.y, cell = sideways_ ? CellSize.x : CellSize.y;
  const float step = sideways_ ? Step().x : Step().y;
  // Lines that only touch the edge of the view are out of it.
  const int first = std::max(static_cast<int>(std::floor((passed - cell) / step)) + 1, 0);
  const int last = static_cast<int>(std::ceil((passed + view) / step));
  const int from = first * lanes, to = std::min(last * lanes, Count());

  const int rows = static_cast<int>(mList_items.size());
  for (const auto& item : mList_items) {
    const int i = item->DRect().Index;
    if (i >= 0 && (i < from || i >= to)) item->SetDRect({});
  }
  // No more elements are in view than there are rows, so each has a row of its own.
  for (int i = from; i < to; ++i) {
    // With 10 rows element 13 takes row 3, which the loop above has released from element 3.
    const auto item = mList_items[static_cast<std::size_t>(i % rows)];
    // A row that shows this element already is left alone, so `SetData` runs only when a row takes
    // an element up, or after `Reset`.
    if (item->DRect().Index == i) continue;
    const DynamicRect place = PlaceOf(i);
    item->SetDRect(place);
    item->Node().Rect()->SetAnchored3D(Vector2{place.mRect.x, place.mRect.y});
    item->SetData(At(i));
  }
}

}  // namespace G
