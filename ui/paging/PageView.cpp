/*
 * Lays pages out in a row and moves a horizontal scroll view between them. Both ScrollToPage and
 * the end of a drag go through MoveTo, which sets the speed and page that Frame works from. A
 * speed of 0 means that no move is running, and the start of a drag sets it to stop one. Page
 * numbers become scroll positions through pages_, so reset has to run before pages can be reached.
 */
#include "ui/paging/PageView.h"

#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/ScrollView.h"
#include "util/BuildingConfig.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

void PageView::Fields(Binder& b) {
  b.Part(rect, "");
  b.Part(content, "Viewport/Content");
  b.Field(content, "content");
  b.Field(smooting, "smooting");
  b.Field(sensitivity, "sensitivity");
}

void PageView::Started() { reset(content->ChildCount()); }

void PageView::reset(int child) {
  pages_ = child;
  const Vector2 page = rect->Box().Size();
  content->Rect()->SetSize({static_cast<float>(child) * page.x, page.y});
  if (onStartFinished) onStartFinished();
}

float PageView::PositionOf(int page) const {
  // Of five pages, page 2 stands at 2 / 4 = 0.5. A single page would divide by zero.
  return pages_ > 1 ? static_cast<float>(page) / static_cast<float>(pages_ - 1) : 0;
}

void PageView::SetPageIndex(int index) {
  // Listeners hear only of a real change. This alone starts no move, though a running one turns to
  // the new page.
  if (std::exchange(currentPageIndex, index) != index && OnPageChanged) OnPageChanged(index);
}

void PageView::MoveTo(int page, float speed) {
  speed_ = speed;
  startTime = 0;
  rect->Stop();  // what a flick has left would carry the content on
  SetPageIndex(page);
}

void PageView::ScrollToPage(int index) {
  if (index >= 0 && index < pages_) MoveTo(index, kToPage);
}

void PageView::Frame() {
  if (BuildingConfig::isDebug && Input::KeyPressed('m')) reset(content->ChildCount());  // players type it, too
  if (speed_ == 0) return;
  startTime += Clock::DeltaTime();
  const float part = startTime * speed_;
  // The share grows with time and is applied to what is left, so the move ends after 1 / speed_
  // seconds: 0.25 at a speed of 4.
  rect->SetHorizontal(Lerp(rect->Position().x, PositionOf(currentPageIndex), part));
  if (part >= 1) speed_ = 0;
}

bool PageView::PointerEvent(PointerKind kind, PointerData&) {
  const float at = rect->Position().x;
  if (kind == PointerKind::BeginDrag) {
    speed_ = 0;
    startDragHorizontal = at;
    DebugUtil::log(Format("{0}|{1}|{2}", at, currentPageIndex, PositionOf(currentPageIndex)), DebugUtil::INFO);
    return true;
  }
  if (kind != PointerKind::EndDrag) return false;
  if (pages_ == 0) return true;
  // With five pages and a sensitivity of 0.5, a drag from 0.25 to 0.45 aims at 0.55, or 2.2 pages,
  // and ends on page 2.
  const float aim = std::clamp(at + (at - startDragHorizontal) * sensitivity, 0.0f, 1.0f);
  // The lower page wins a tie.
  MoveTo(static_cast<int>(std::ceil(aim * static_cast<float>(pages_ - 1) - 0.5f)), smooting);
  return true;
}

}  // namespace G
