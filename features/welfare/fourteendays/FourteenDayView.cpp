/*
 * Builds a strip of leaves and drives it in two ways. A tap runs a coroutine that narrows the
 * leaves and widens the chosen one, while Frame moves the strip by itself, through a timed snap or
 * a glide after a drag. Both work on the same content rect, so the leaf widths and the strip's
 * position change side by side.
 */
#include "features/welfare/fourteendays/FourteenDayView.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/widgets/ScrollView.h"
#include "ui/Widgets.h"

namespace G {

void FourteenDayView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(loop, "Scroll View");
  b.Part(itemTemplate, "FourteenDayItem");
  b.Part(signTemplate, "FourteenDaySign");
  b.Part(btnClose, "BtnClose");
}

void FourteenDayView::Created() {
  BaseUIView::Created();
  loop->SetEnabled(false);  // the window takes the drags and moves the strip itself
}

void FourteenDayView::SetData(const std::vector<Ptr<FourteenDayVO>>& days) {
  if (listRewardItem.empty()) {
    FillRows(loop->content, RefTo(&itemTemplate->Node()), static_cast<int>(days.size()),
             [this](SceneNode& node, int i) {
               listRewardItem.push_back(node.Get<IFourteenDay>());
               Click(listRewardItem.back()->button, [this, i] { Tap(i); });
             });
  }
  if (listRewardItem.size() != days.size()) return;
  for (std::size_t i = 0; i < days.size(); ++i) listRewardItem.at(i)->SetData(days.at(i));
}

void FourteenDayView::MoveToDay(int day) {
  // A tap on an open leaf would close it, so an open one is passed over. A day outside the list
  // does nothing: 15 with 14 leaves is ignored.
  if (day >= 1 && day <= std::ssize(listRewardItem) && !IsOpen(*listRewardItem.at(day - 1))) Tap(day - 1);
}

bool FourteenDayView::IsOpen(const IFourteenDay& leaf) { return leaf.Node().Rect()->Width() > kNarrow; }

void FourteenDayView::Tap(int index) {
  // Two animations at once would fight over the widths. A leaf that is stopped halfway is still
  // wider than 110, so it counts as open and the next run closes it.
  StopRoutines();
  StartRoutine(PlayAnim(index));
}

// Closes what is open, a step each frame, and then opens that leaf unless it was the one.
Routine FourteenDayView::PlayAnim(int index) {
  constexpr float kCloseStep = 40, kOpenStep = 80;
  const auto tapped = listRewardItem.at(index);
  // Must be read before the loop, which narrows all leaves; afterwards a tapped open leaf would
  // look closed and be opened again.
  const bool wasOpen = IsOpen(*tapped);
  for (const auto& leaf : listRewardItem) {
    leaf->Collapse();
    while (IsOpen(*leaf)) {
      Widen(*leaf, -kCloseStep);
      co_await engine::EndOfFrame();
    }
    // The loop may end below the narrow width: 130 goes to 90 in one step of 40. This sets it to
    // 110 exactly.
    leaf->Node().Rect()->SetWidth(kNarrow);
  }
  engine::Layout::Now(&Strip());
  if (wasOpen) co_return;

  // The slide runs in Frame while this routine widens the leaf. From 110, seven steps of 80 reach
  // 670.
  StartMoveItem(index);
  while (tapped->Node().Rect()->Width() < kWide) {
    Widen(*tapped, kOpenStep);
    co_await engine::EndOfFrame();
  }
  tapped->Expand();
  SetWidth(*tapped, kWide);
}

void FourteenDayView::Widen(const IFourteenDay& leaf, float by) const {
  UiRect& child = *leaf.child->Rect();
  child.SetWidth(std::clamp(child.Width() + by, 0.0f, kWideChild));
  SetWidth(leaf, leaf.Node().Rect()->Width() + by);
}

void FourteenDayView::SetWidth(const IFourteenDay& leaf, float width) const {
  leaf.Node().Rect()->SetWidth(width);
  engine::Layout::Now(&Strip());
}

UiRect& FourteenDayView::Strip() const { return *loop->content->Rect(); }

void FourteenDayView::Shift(float by) const { Strip().SetAnchored(Strip().Anchored() + Vector2{by, 0}); }

void FourteenDayView::StartMoveItem(int index) {
  const float step = itemTemplate->Node().Rect()->Width() + loop->content->Get<engine::RowLayout>()->spacing;
  // Holds only while the leaves before this one are narrow, which PlayAnim has seen to. With a
  // step of 120, index 3 gives -360.
  SnapTo(-static_cast<float>(index) * step);
}

void FourteenDayView::SnapTo(float offset) { snap_ = Snap{Strip().Anchored(), {offset, 0}}; }

bool FourteenDayView::PointerEvent(PointerKind kind, PointerData& data) {
  constexpr float kThrowSpeed = 100, kNotch = 40;
  switch (kind) {
    case PointerKind::BeginDrag:
      isDrag = true;
      return true;
    case PointerKind::Drag:
      Shift(data.delta.x);
      // A zero delta keeps the last direction, since copysign would turn it into a move to the
      // right. The speed is the same for slow and fast drags.
      if (data.delta.x != 0) dir = std::copysign(1.0f, data.delta.x);
      dragSpeed = kThrowSpeed;
      return true;
    case PointerKind::EndDrag:
      isDrag = stopMove = false;
      return true;
    case PointerKind::Scroll:
      Shift(data.scroll.y * kNotch);
      dir = std::copysign(1.0f, data.scroll.y);
      dragSpeed = kThrowSpeed;
      stopMove = false;
      return true;
    default:
      return false;
  }
}

void FourteenDayView::Frame() {
  if (snap_) StepSnap();
  if (!isDrag && !stopMove) StepGlide();
}

void FourteenDayView::StepSnap() {
  constexpr float kFlyTime = 0.1f;
  snap_->time += Clock::DeltaTime();
  const float share = std::min(snap_->time / kFlyTime, 1.0f);
  // Places the strip between two fixed points instead of adding to where it is, so the capped
  // share lands it exactly on the target.
  Strip().SetAnchored(snap_->from + (snap_->to - snap_->from) * share);
  if (share >= 1) snap_.reset();
}

// A strip that comes to rest beyond an end snaps back to it.
void FourteenDayView::StepGlide() {
  constexpr float kSmoothing = 4, kBraking = 100;
  const float step = Clock::DeltaTime() * kSmoothing;
  // The speed falls by 400 a second, so a throw of 100 lasts a quarter of a second. With frames of
  // 0.025 s the step is 0.1: the speed drops to 90 and the strip moves 9, then 8, and so on.
  dragSpeed -= step * kBraking;
  Shift(dir * step * dragSpeed);
  if (dragSpeed > 0) return;
  stopMove = true;
  const float offset = Strip().Anchored().x;
  if (offset > 0) SnapTo(0);
  // The offset at which the right ends meet, or 0 for a strip narrower than its window. A window
  // of 1000 and a strip of 1600 give -600, so a rest at -650 goes back to -600.
  const float end = std::min(loop->Node().Rect()->Width() - Strip().Width(), 0.0f);
  if (offset < end) SnapTo(end);
}

}  // namespace G
