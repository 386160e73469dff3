/*
 * Snaps a scroll view to the children of its content along either axis. The end of a drag calls
 * Settle, which picks a page by speed or by nearness and passes it to SwitchPageIndex, the one
 * place that starts the tween and records the page. Position gives both axes the same direction,
 * so the rest needs no separate page arithmetic.
 */
#include "ui/paging/ScrollViewStylePage.h"

#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"

namespace G {

void ScrollViewStylePage::Fields(Binder& b) {
  b.Part(_scrollRect, "");
  b.Field(EveryPageAnimationTime, "EveryPageAnimationTime");
}

int ScrollViewStylePage::Pages() const { return _scrollRect->content->ChildCount(); }

float ScrollViewStylePage::Position() const {
  const Vector2 at = _scrollRect->Position();
  // Vertical positions are 1 at the top, where the first page is, so they are turned round.
  return std::clamp(_scrollRect->horizontal ? at.x : 1 - at.y, 0.0f, 1.0f);
}

void ScrollViewStylePage::SwitchPageIndex(int pageIndex) {
  const int last = Pages() - 1;
  if (pageIndex < 0 || pageIndex > last) return;
  const bool sideways = _scrollRect->horizontal;
  const Vector2 place = _scrollRect->content->Child(pageIndex)->Rect()->Anchored();
  // The time depends on the distance: of five pages, position 0.6 is 2.4 pages along, so going to
  // page 2 is 0.4 pages and takes 0.16 seconds at the default setting.
  const float way = std::abs(static_cast<float>(pageIndex) - Position() * static_cast<float>(last));  // in pages
  // Leftover speed or an older tween would move the content against the new one.
  _scrollRect->Stop();
  _tweenerMove.Kill();
  _tweenerMove = Tween::Anchored(_scrollRect->content, sideways ? Axis::X : Axis::Y, sideways ? -place.x : -place.y,
                                 way * 2 * EveryPageAnimationTime);
  _curPageIndex = pageIndex;
}

void ScrollViewStylePage::Settle() {
  // The next page comes in as content moves left or up, so only the horizontal sign is flipped.
  const float speed = _scrollRect->horizontal ? -_scrollRect->velocity.x : _scrollRect->velocity.y;
  if (std::abs(speed) > DROP_FORCE) {
    SwitchPageIndex(_curPageIndex + (speed > 0 ? 1 : -1));
  } else {
    // The lower page wins a tie.
    SwitchPageIndex(static_cast<int>(std::ceil(Position() * static_cast<float>(Pages() - 1) - 0.5f)));
  }
}

bool ScrollViewStylePage::PointerEvent(PointerKind kind, PointerData&) {
  if (kind == PointerKind::BeginDrag) _tweenerMove.Kill();
  if (kind == PointerKind::EndDrag && (_scrollRect->horizontal || _scrollRect->vertical)) Settle();
  return kind == PointerKind::BeginDrag || kind == PointerKind::EndDrag;
}

}  // namespace G
