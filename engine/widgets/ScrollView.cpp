/*
 * Moves content within its parent's rectangle by drag, wheel, glide, scroll bar or call. The
 * movers work out a new anchored place, correct it by Overrun where bounds hold, and pass it to
 * MoveContent, which tells derived classes. Report then compares the position with the last one,
 * sets the bars and raises `moved`. A drag leaves a velocity behind, which LateFrame uses up once
 * the drag has ended.
 */
#include "engine/widgets/ScrollView.h"

#include "engine/canvas/Graphic.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/ScrollBar.h"

namespace engine {

void ScrollView::Fields(Binder& b) {
  b.PartIfAny(viewport, "Viewport");
  b.Part(content, "Viewport/Content");
  b.Field(content, "content");
  b.Field(viewport, "viewport");
  b.Field(horizontalBar, "horizontalBar");
  b.Field(verticalBar, "verticalBar");
  b.Field(horizontal, "horizontal");
  b.Field(vertical, "vertical");
  b.Field(movement, "movement");
  b.Field(inertia, "inertia");
  b.Field(elasticity, "elasticity");
  b.Field(deceleration, "deceleration");
  b.Field(moved, "moved");
  // Content that a file puts straight into the view is cut off there.
  if (viewport && content && !content->IsBelow(*viewport)) viewport = {};
}

// The view and the content in the view's space.
std::optional<std::array<Rect, 2>> ScrollView::Areas() const {
  const auto above = content ? content->Parent() : nullptr;
  if (!above || !above->Rect() || !content->Rect()) return std::nullopt;
  const Vector3 at = content->Transform().LocalPosition(), scale = content->Transform().LocalScale();
  const Rect area = content->Rect()->Area();
  return {{above->Rect()->Area(),
           Rect{at.x + area.x * scale.x, at.y + area.y * scale.y, area.width * scale.x, area.height * scale.y}}};
}

Vector2 ScrollView::ViewSize() const {
  const auto areas = Areas();
  return areas ? areas->at(0).Size() : Box().Size();
}

Vector2 ScrollView::Position() const {
  const auto areas = Areas();
  if (!areas) return {};
  const auto& [view, inner] = *areas;
  // Content that fits stands at the left and the top.
  const Vector2 room = inner.Size() - view.Size();
  // With a view 400 wide at x 0 and content 1000 wide at x -150, the room is 600 and the position
  // 0.25.
  return {room.x > 0.001f ? (view.x - inner.x) / room.x : 0, room.y > 0.001f ? (view.y - inner.y) / room.y : 1};
}

void ScrollView::SetPosition(Vector2 position) {
  const auto areas = Areas();
  if (!areas) return;
  const auto& [view, inner] = *areas;
  const Vector2 room = Most(inner.Size() - view.Size(), {0, 0});
  const Vector2 shift = view.Min() - Scale(room, position) - inner.Min();
  const Vector2 astray = Overrun({});  // content that fits has but one place, and needn't glide there
  MoveContent(content->Rect()->Anchored() +
              Vector2{room.x > 0 ? shift.x : -astray.x, room.y > 0 ? shift.y : -astray.y});
  Report();
}

void ScrollView::Reveal(const UiRect& part) {
  const auto areas = Areas();
  if (!areas) return;
  const auto& view = areas->at(0);
  Vector2 low{1e9f, 1e9f}, high = -low;
  for (const Vector3& corner : part.Corners()) {
    const Vector2 at = content->Parent()->Transform().ToLocal(corner);
    low = Least(low, at);
    high = Most(high, at);
  }
  // A part that starts before the near edge is moved up to it, one that ends beyond the far edge
  // is moved back: 350 to 450 in a view of 0 to 400 gives -50. A part in view gives 0.
  const auto shift = [](float from, float to, float first, float last) {
    return from < first ? first - from : std::min(last - to, 0.0f);
  };
  const Vector2 by{horizontal ? shift(low.x, high.x, view.x, view.Max().x) : 0,
                   vertical ? shift(low.y, high.y, view.y, view.Max().y) : 0};
  MoveContent(content->Rect()->Anchored() + by - Overrun(by));
  Report();
}

void ScrollView::MoveContent(Vector2 anchored) {
  if (Same(anchored, content->Rect()->Anchored())) return;
  content->Rect()->SetAnchored(anchored);
  ContentMoved();
}

void ScrollView::Report() {
  const Vector2 position = Position();
  if (position == last_) return;
  // The bars read last_, and a handler that scrolls again comes back in here, so it is stored
  // before both. The bars are set quietly, or they would call SetPosition in turn.
  last_ = position;
  ShowOnBars();
  moved.Raise(position);
}

void ScrollView::ShowOnBars() {
  if (horizontalBar) horizontalBar->SetQuietly(last_.x);
  if (verticalBar) verticalBar->SetQuietly(last_.y);
}

void ScrollView::Turned(bool on) {
  dragging_ = false;
  velocity = {};
  const auto follow = [&](const Ref<ScrollBar>& bar, void (ScrollView::*set)(float)) {
    if (!bar) return;
    // Taken off first, so that being turned on twice doesn't add it twice.
    bar->changed.Remove(this, set);
    if (on) bar->changed.Add(this, set);
  };
  follow(horizontalBar, &ScrollView::SetHorizontal);
  follow(verticalBar, &ScrollView::SetVertical);
  if (!on) return;
  last_ = Position();
  ShowOnBars();
}

// The signed distance by which the content, moved by shift, would stand off its bounds;
// subtracting it brings the content back. Content from -650 to 350 in a view of 0 to 400 gives -50
// across. Content from -20 to 280 fits and gives -20, which takes it back to the left edge.
Vector2 ScrollView::Overrun(Vector2 shift) const {
  const auto areas = Areas();
  if (!areas || movement == Movement::Unrestricted) return {};
  const auto& [view, inner] = *areas;
  const Vector2 low = inner.Min() + shift, high = inner.Max() + shift;
  Vector2 over;
  // Content that fits keeps to the left and the top.
  if (horizontal)
    over.x = low.x > view.x ? low.x - view.x : std::min(std::max(high.x - view.Max().x, low.x - view.x), 0.0f);
  if (vertical)
    over.y =
        high.y < view.Max().y ? high.y - view.Max().y : std::max(std::min(low.y - view.y, high.y - view.Max().y), 0.0f);
  return over;
}

void ScrollView::LateFrame() {
  if (!content || !content->Rect()) return;
  const float dt = Clock::RealDelta();
  const Vector2 at = content->Rect()->Anchored();
  if (dragging_) {
    // Blended over several frames, so that one jerk at the end doesn't set the whole glide: at dt
    // 0.02 a fifth of the new speed goes in.
    if (inertia && dt > 0) velocity = Lerp(velocity, (at - draggedFrom_) / dt, dt * 10);
    draggedFrom_ = at;
  } else if (dt > 0) {
    const Vector2 over = Overrun({});
    const auto move = [&](float from, float beyond, float& speed) {
      if (beyond != 0 && movement == Movement::Elastic) {
        // Springs back towards the bound and lands right on it once the speed is below 1, rather
        // than creeping up to it.
        const float to = SmoothDamp(from, from - beyond, speed, elasticity, dt);
        if (std::abs(speed) < 1) speed = 0;
        return speed == 0 ? from - beyond : to;
      }
      // What is left after a second, whatever the frame rate: at 0.135 a speed of 1000 falls to
      // 135 in that time.
      speed = inertia ? speed * std::pow(deceleration, dt) : 0;
      if (std::abs(speed) < 1) speed = 0;
      return from + speed * dt;
    };
    if (!Same(over, {}) || !Same(velocity, {})) {
      Vector2 to{move(at.x, over.x, velocity.x), move(at.y, over.y, velocity.y)};
      // Cuts the step at the bound, so that a glide can't carry the content past it.
      if (movement == Movement::Clamped) to -= Overrun(to - at);
      MoveContent(to);
    }
  }
  Report();
}

bool ScrollView::PointerEvent(PointerKind kind, PointerData& data) {
  const auto view = content ? content->Parent() : nullptr;
  const auto point = view && view->Rect() ? view->Rect()->ToLocal(data.position, data.camera.Get()) : std::nullopt;
  if (!point || !content->Rect()) return false;
  const Vector2 at = content->Rect()->Anchored();
  switch (kind) {
    case PointerKind::BeginDrag:
      dragging_ = true;
      velocity = {};
      // From the press on, or the content would lag behind the finger.
      grabbedAt_ = view->Rect()->ToLocal(data.pressPosition, data.camera.Get()).value_or(*point);
      grabbed_ = draggedFrom_ = at;
      return true;
    case PointerKind::Drag: {
      if (!dragging_) return true;
      const Vector2 pulled = *point - grabbedAt_;
      // Counted from the start of the drag rather than from the last event, so that the resistance
      // below isn't applied to its own result.
      Vector2 to = grabbed_ + Vector2{horizontal ? pulled.x : 0, vertical ? pulled.y : 0};
      const Vector2 over = Overrun(to - at);
      to -= over;
      if (movement == Movement::Elastic) {
        // The further it is pulled out, the less it follows.
        to += over.Join(ViewSize(), [](float beyond, float length) {
          // Grows ever more slowly and stays below the view's length: 100 beyond in a view of 400
          // gives about 48.
          return length > 0 ? std::copysign((1 - 1 / (std::abs(beyond) * 0.55f / length + 1)) * length, beyond) : 0;
        });
      }
      MoveContent(to);
      Report();
      return true;
    }
    case PointerKind::EndDrag:
      dragging_ = false;
      return true;
    case PointerKind::Scroll: {
      constexpr float kNotch = 40;  // units, by a turn of 1
      // Holds a value here: the parent and both rectangles were checked at the top.
      const auto areas = Areas();
      const Vector2 room = areas->at(1).Size() - areas->at(0).Size();
      const float turn = data.scroll.y * -wheelStep * kNotch;
      // Down leads on: to what lies below, or to the right where more does.
      const bool up = vertical && room.y > 0 && !(horizontal && room.x > room.y);
      if (!up && !(horizontal && room.x > 0)) return false;  // a list around it may scroll
      // A scroll of -1 at wheelStep 1 gives a turn of 40: the content goes up, or to the left, by
      // that much.
      const Vector2 to = at + (up ? Vector2{0, turn} : Vector2{-turn, 0});
      MoveContent(to - Overrun(to - at));
      Report();
      return true;
    }
    default:
      return false;
  }
}

}  // namespace engine
