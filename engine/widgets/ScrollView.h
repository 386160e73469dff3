#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class ScrollBar;

// A window onto content that may be larger. Positions run from 0 (left, bottom) to 1 (right, top), beyond while pulled.
class ScrollView : public Widget {
 public:
  enum class Movement { Unrestricted, Elastic, Clamped };

  Event<Vector2> moved;  // at every change of the position
  Ref<SceneNode> content;
  Ref<SceneNode> viewport;  // none: the view itself
  Ref<ScrollBar> horizontalBar, verticalBar;
  bool horizontal = true, vertical = true;
  Movement movement = Movement::Elastic;
  bool inertia = true;
  float elasticity = 0.1f, deceleration = 0.135f, wheelStep = 1;
  Vector2 velocity;  // units a second

  Vector2 Position() const;
  void SetPosition(Vector2 position);
  void SetHorizontal(float position) { SetPosition({position, Position().y}); }
  void SetVertical(float position) { SetPosition({Position().x, position}); }
  void Reveal(const UiRect& part);  // moves the content just so far that this part of it is in view
  void Stop() { velocity = {}; }
  Vector2 ViewSize() const;
  bool IsDragged() const { return dragging_; }

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  void LateFrame() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;
  // The content's place on its way; lists bring new cells in here.
  virtual void ContentMoved() {}
  void MoveContent(Vector2 anchored);
  void Report();                         // raises `moved` if it did
  Vector2 Overrun(Vector2 shift) const;  // how far the content would leave its bounds

 private:
  std::optional<std::array<Rect, 2>> Areas() const;
  void ShowOnBars();

  Vector2 last_;  // position last reported
  Vector2 grabbed_, grabbedAt_, draggedFrom_;
  bool dragging_ = false;
};

constexpr auto EnumTable(ScrollView::Movement) {
  using enum ScrollView::Movement;
  return std::to_array<EnumEntry<ScrollView::Movement>>(
      {{Unrestricted, "Unrestricted"}, {Elastic, "Elastic"}, {Clamped, "Clamped"}});
}

}  // namespace engine
