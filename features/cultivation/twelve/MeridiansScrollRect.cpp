/*
 * Places a row of equally wide pictures by index and reports how the player moves it. Wheel and
 * drag raise SelectIdEvent but don't settle the content; the listener does that with UpdateIdx,
 * after checking that the index lies within its list.
 */
#include "features/cultivation/twelve/MeridiansScrollRect.h"

#include "engine/widgets/ScrollView.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"

namespace G {

void MeridiansScrollRect::Fields(Binder& b) {
  b.Part(scrollRect, "");
  b.Part(parent, "Viewport/Content");
  b.Part(item, "Viewport/Content/Item");
}

void MeridiansScrollRect::Created() {
  scrollRect->wheelStep = 0;  // it would stop between two pictures
  scrollRect->moved.Add(WhenAlive(RefTo(this), [this](Vector2) { HandlerOnValueChanged(); }));
}

void MeridiansScrollRect::InitIdx(int idx) {
  Vector3 place = parent->Transform().LocalPosition();
  place.x = TakeIdx(idx);
  parent->Transform().SetLocalPosition(place);
}

void MeridiansScrollRect::UpdateIdx(int idx) {
  const float x = TakeIdx(idx);
  moveTween = Tween::MoveLocal(parent, Axis::X, x, 0.2f);
}

int MeridiansScrollRect::GetMainIdx() const {
  return ToInt(Round(-parent->Transform().LocalPosition().x / item->Rect()->Width()));
}

bool MeridiansScrollRect::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind == PointerKind::Scroll && data.scroll.y != 0) SelectIdEvent.Raise(curIdx + (data.scroll.y < 0 ? 1 : -1));
  if (kind == PointerKind::BeginDrag) moveTween.Kill();
  if (kind == PointerKind::EndDrag) SelectIdEvent.Raise(GetMainIdx());
  return kind == PointerKind::BeginDrag || kind == PointerKind::EndDrag;
}

float MeridiansScrollRect::TakeIdx(int idx) {
  moveTween.Kill();
  lastIdx = std::exchange(curIdx, idx);
  // The content moves left as the index grows: at a width of 300, index 2 belongs at -600.
  // GetMainIdx turns this round, so -640 gives 2.
  return static_cast<float>(-idx) * item->Rect()->Width();
}

void MeridiansScrollRect::HandlerOnValueChanged() {
  const int idx = GetMainIdx();
  // Many small moves share one index, so the event is raised only when it changes.
  if (std::exchange(lastIdx, idx) != idx) PassIdEvent.Raise(idx);
}

}  // namespace G
