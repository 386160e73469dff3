/*
 * Shows many rows with few cell nodes, which are used again as the content moves. Fit sizes the
 * content for all rows, its position tells the first line in view, and Fill keeps, reuses or
 * copies cells for the rows from there on. SetRows only stores: cells already in view get their
 * new rows through RefreshCells, which holds the place, or RefillCells, which goes to a given row.
 * Throughout, cells_[k] belongs to row first_ + k.
 */
#include "engine/widgets/LoopList.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameHooks.h"
#include "engine/widgets/ScrollBar.h"

namespace engine {

void LoopList::Fields(Binder& b) {
  ScrollView::Fields(b);
  b.RowField(cell);
  b.Field(cell, "cell");
  b.Field(live, "live");
  b.Field(sideways, "sideways");
  b.Field(lanes, "lanes");
  b.Field(spacing, "spacing");
  // A copy of a filled list goes on with its own cells.
  b.State(count_);
  b.State(rows_);
  b.State(first_);
  b.State(cells_);
  b.State(spare_);
}

void LoopList::SetRows(int count, std::vector<Any> rows) {
  // An empty list may look otherwise.
  if (const auto plate = Node().Get<Graphic>(); plate && (count > 0) != (count_ > 0)) plate->SetVerticesDirty();
  count_ = std::max(count, 0);
  rows_ = std::move(rows);
}

Vector2 LoopList::Step() const {
  const UiRect* rect = cell ? cell->Rect() : nullptr;
  // At least 1 each way, since Fill divides by it.
  return Most((rect ? rect->Size() : Vector2{100, 100}) + spacing, {1, 1});
}

// Rounded up, so that a last line in part counts: 10 rows in 3 lanes make 4 lines.
int LoopList::Lines() const { return (count_ + std::max(lanes, 1) - 1) / std::max(lanes, 1); }

void LoopList::Fit() {
  UiRect& rect = content->NeedRect();
  const Vector2 step = Step(), view = ViewSize();
  const float length = static_cast<float>(Lines()), width = static_cast<float>(std::max(lanes, 1));
  const Vector2 size = sideways ? Vector2{length * step.x, std::max(width * step.y, view.y)}
                                : Vector2{std::max(width * step.x, view.x), length * step.y};
  // With pivot and anchors in the upper left corner, the anchored position is the distance
  // scrolled, as PlaceOf and Fill take it.
  const Vector2 corner{0, 1};
  if (!Same(rect.Pivot(), corner)) rect.SetPivot(corner);
  if (!Same(rect.AnchorMin(), corner) || !Same(rect.AnchorMax(), corner)) {
    rect.SetAnchors(corner, corner);
    rect.SetAnchored({});
  }
  if (!Same(rect.Size(), size)) rect.SetSizeDelta(size);
}

Vector2 LoopList::PlaceOf(int i) const {
  const float line = static_cast<float>(std::clamp(i, 0, std::max(count_ - 1, 0)) / std::max(lanes, 1));
  // As far as the content can move. With 20 lines of 50 in a view of 300 that is 700, so row 18
  // stops there and not at 900.
  const Vector2 room = Most(content->Rect()->Size() - ViewSize(), {0, 0});
  if (sideways) return {-std::min(line * Step().x, room.x), 0};
  return {0, std::min(line * Step().y, room.y)};
}

void LoopList::RefreshCells() {
  if (!content || !cell) return;
  Fit();
  MoveContent(content->Rect()->Anchored() - (movement == Movement::Unrestricted ? Vector2() : Overrun({})));
  // Scrolling fills with false, which gives rows only to cells that come in; here those that stay
  // need theirs anew.
  Fill(true);
}

void LoopList::RefillCells(int from) {
  if (!content || !cell) return;
  Fit();
  Stop();
  // A glide still under way would carry the content off again in the next LateFrame.
  glideSeconds_ = 0;
  MoveContent(PlaceOf(from));
  Fill(true);
  Report();
}

void LoopList::ClearCells() {
  count_ = 0;
  rows_.clear();
  RefillCells();
}

void LoopList::ScrollTo(int i, float seconds) {
  if (!content || !cell) return;
  Fit();  // to rows that were just given
  Stop();
  glideTo_ = PlaceOf(i);
  if (seconds > 0) {
    glideFrom_ = content->Rect()->Anchored();
    glideStart_ = Clock::Time();
    glideSeconds_ = seconds;
  } else {
    glideSeconds_ = 0;
    MoveContent(glideTo_);
    Report();
  }
}

void LoopList::LateFrame() {
  if (glideSeconds_ > 0 && content) {
    const float part = (Clock::Time() - glideStart_) / glideSeconds_;
    MoveContent(Lerp(glideFrom_, glideTo_, part));
    if (part >= 1) glideSeconds_ = 0;
  }
  ScrollView::LateFrame();
}

void LoopList::ContentMoved() { Fill(false); }

void LoopList::Fill(bool again) {
  const Vector2 at = content->Rect()->Anchored(), step = Step();
  // In lines: a view of 250 at a step of 100 is 2.5, which makes four lines fitting, unless `live`
  // asks for more.
  const float view = sideways ? ViewSize().x / step.x : ViewSize().y / step.y;
  // Never fewer than are in view: two may be there in part.
  const int across = std::max(lanes, 1), fitting = std::max(live / across, static_cast<int>(std::ceil(view)) + 1);
  // The small addition keeps a line that rounding left at 2.9999 from counting as 2.
  const float passed = (sideways ? -at.x / step.x : at.y / step.y) + 0.001f;
  // Near the end the window stays full: of 20 lines with 6 fitting, it starts at 14 at the latest.
  const int line = std::clamp(static_cast<int>(passed), 0, std::max(Lines() - fitting, 0));
  const int from = line * across, to = std::min(from + fitting * across, count_);

  const auto before = std::exchange(cells_, {});
  const int old = std::exchange(first_, from), oldEnd = old + static_cast<int>(before.size());
  for (int i = old; i < oldEnd; ++i) {
    const auto& node = before[static_cast<std::size_t>(i - old)];
    if (node && (i < from || i >= to)) spare_.push_back(node);
  }
  std::vector<std::pair<Ref<SceneNode>, int>> fresh;
  for (int i = from; i < to; ++i) {
    // A row in both windows keeps its cell. From rows 0 to 5 on to 2 to 7, the cells of 0 and 1
    // become spare and serve 6 and 7.
    Ref<SceneNode> node = i >= old && i < oldEnd ? before[static_cast<std::size_t>(i - old)] : nullptr;
    const bool stays = bool(node);
    while (!node && !spare_.empty()) {
      node = spare_.back();
      spare_.pop_back();
    }
    if (!node) node = SceneNode::Copy(cell, content);
    cells_.push_back(node);
    if (again || !stays) fresh.emplace_back(node, i);
  }
  // What cells do when they go or are given a row may fill the list anew.
  for (std::size_t i = 0; i < spare_.size(); ++i) {
    // Goes by index and holds a Ref of its own, as a nested Fill may change spare_ during the
    // loop.
    if (const auto node = spare_[i]) node->SetActive(false);
  }
  for (const auto& [node, i] : fresh) {
    // A nested Fill may have given this cell another row or none, so it must still stand at its
    // place. For a row before first_ the index wraps, but is not used then.
    const auto at = static_cast<std::size_t>(i - first_);
    if (node && i >= first_ && at < cells_.size() && cells_[at] == node) Give(*node, i);
  }
}

void LoopList::Give(SceneNode& node, int i) {
  const int across = std::max(lanes, 1), line = i / across, lane = i % across;
  const Vector2 step = Step();
  UiRect& rect = node.NeedRect();
  rect.SetAnchors({0, 1}, {0, 1});
  const Vector2 corner{static_cast<float>(sideways ? line : lane) * step.x,
                       -static_cast<float>(sideways ? lane : line) * step.y};
  // The anchored position is that of the pivot: a cell of 100 by 40 with its pivot in the middle
  // goes 50 right and 20 down from its corner.
  rect.SetAnchored(corner + Scale(rect.Size(), rect.Pivot() - Vector2{0, 1}));
  node.SetActive(true);
  const auto row = static_cast<std::size_t>(i);
  const std::array index{Any(i)};
  // A count may exceed the rows given; cells beyond them get their index with an empty value.
  const std::array values{Any(ListOf(i, row < rows_.size() ? rows_[row] : Any()))};
  for (const auto& component : node.Components()) {
    FrameHooks::Run(*component, "ScrollCellIndex", [&] { component->Call("ScrollCellIndex", index); });
    FrameHooks::Run(*component, "ScrollCellContent", [&] { component->Call("ScrollCellContent", values); });
  }
}

}  // namespace engine
