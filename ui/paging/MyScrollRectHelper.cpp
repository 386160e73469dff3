/*
 * Settles a vertical scroll view on one of its pages. The end of a drag turns the position into a
 * page's normalized position, and Frame eases towards that target whenever no drag is under way.
 * The target starts at 0 and stays in force, so a position set from elsewhere is drawn back to it.
 */
#include "ui/paging/MyScrollRectHelper.h"

#include "engine/scene/Clock.h"
#include "engine/widgets/ScrollView.h"
#include "util/Numbers.h"

namespace G {

void MyScrollRectHelper::Fields(Binder& b) {
  b.Part(sRect, "");
  b.Part(Content, "Viewport/Content");
  b.Field(Content, "Content");
  b.Field(normalSpeed, "normalSpeed");
  b.Field(pageCount, "pageCount");
  b.Field(sensitivity, "sensitivity");
}

void MyScrollRectHelper::Frame() {
  if (!isDrag) sRect->SetVertical(Lerp(sRect->Position().y, m_targetPos, Clock::DeltaTime() * normalSpeed));
}

bool MyScrollRectHelper::PointerEvent(PointerKind kind, PointerData&) {
  const float at = sRect->Position().y;
  if (kind == PointerKind::BeginDrag) {
    isDrag = true;
    beginDragPos = at;
  } else if (kind == PointerKind::EndDrag) {
    isDrag = false;
    // With 12 children, 3 to a page, last is 3. A drag from 0.3 to 0.4 aims at 0.55, or 1.65
    // pages, which rounds to page 2 and a target of 2/3. A single page would divide by zero, so
    // its target is 0.
    const float aim = std::clamp(at > beginDragPos ? at + sensitivity : at - sensitivity, 0.0f, 1.0f);
    const auto last = static_cast<float>(Div(Content->ChildCount(), pageCount) - 1);
    // The lower page wins a tie.
    m_targetPos = last > 0 ? std::ceil(aim * last - 0.5f) / last : 0;
  }
  return kind == PointerKind::BeginDrag || kind == PointerKind::EndDrag;
}

}  // namespace G
