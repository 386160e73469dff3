/*
 * Keeps a child of a grid in the middle of a scroll view. The end of a drag makes Aim choose the
 * child and a target, and Frame then moves the grid there a little at a time. A new drag clears
 * _centering, so the glide never pulls against the finger. Without a grid, pointer events are
 * refused and Aim never runs, which is why Frame can use the grid unchecked.
 */
#include "ui/paging/CenterOnChild.h"

#include "engine/canvas/GridLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/ScrollView.h"
#include "util/DebugUtil.h"

namespace G {

void CenterOnChild::Created() {
  _scrollView = Node().Get<ScrollView>();
  if (!_scrollView) return DebugUtil::log("CenterOnChild: No ScrollRect", DebugUtil::ERROR);
  grid_ = _scrollView->content->Get<GridLayout>();
  if (!grid_) {
    return DebugUtil::log("CenterOnChild: No GridLayoutGroup on the ScrollRect's content", DebugUtil::ERROR);
  }
  // The first and last child can only reach the middle if the content may leave its usual bounds.
  _scrollView->movement = ScrollView::Movement::Unrestricted;
}

// With cells of 100, a spacing of 20 and a box 500 wide, the step is 120 and first.x is 200. A
// grid at x = -70 has passed 2.25 steps, so child 2 is chosen and the target is 200 - 240 = -40.
// Vertical grids use the opposite sign, because y grows as the content moves up.
void CenterOnChild::Aim() {
  const Vector2 at = grid_->Node().Transform().LocalPosition(), cell = grid_->cellSize, step = cell + grid_->spacing;
  const Vector2 first = (_scrollView->Box().Size() - cell) / 2;  // where the first child stands in the middle
  const int last = std::max(grid_->Node().ChildCount() - 1, 0);
  const float passed = sideways_ ? (first.x - at.x) / step.x : (at.y + first.y) / step.y;
  // The earlier child wins a tie.
  const int child = static_cast<int>(std::clamp(std::ceil(passed - 0.5f), 0.0f, static_cast<float>(last)));
  _targetPos = sideways_ ? first.x - static_cast<float>(child) * step.x : static_cast<float>(child) * step.y - first.y;
  _centering = true;
  // Listeners hear of the child when the glide begins, not when it arrives.
  if (grid_->Node().ChildCount() > 0) onCenter.Raise(grid_->Node().Child(child));
}

void CenterOnChild::Frame() {
  if (!_centering) return;
  Transform& place = grid_->Node().Transform();
  Vector3 at = place.LocalPosition();
  float& along = sideways_ ? at.x : at.y;
  along = Lerp(along, _targetPos, centerSpeed * Clock::DeltaTime());
  place.SetLocalPosition(at);
  // Each step covers only a share of what is left, so a small remainder has to count as arrival.
  _centering = std::abs(along - _targetPos) >= 0.01f;
}

bool CenterOnChild::PointerEvent(PointerKind kind, PointerData&) {
  if (!grid_) return false;
  if (kind == PointerKind::Drag) _centering = false;
  if (kind == PointerKind::EndDrag) Aim();
  return kind == PointerKind::Drag || kind == PointerKind::EndDrag;
}

}  // namespace G
