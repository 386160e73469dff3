/*
 * Moves a node to an offset from its built position and back, one tween at a time.
 */
#include "ui/widgets/UITransitionAnim.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/SceneNode.h"

namespace G {

void UITransitionAnim::Created() { startPos = Node().NeedRect().Anchored(); }

void UITransitionAnim::hide(UIMoveType type, float speed, float sec) {
  if (Node().ActiveInScene()) StartMove(type, speed, sec);
}

void UITransitionAnim::StartMove(UIMoveType type, float speed, float sec) {
  using enum UIMoveType;
  // Left and down are negative: LEFT at 800 for 0.5 seconds ends 400 left of startPos, wherever
  // the node is now.
  const float distance = type == UP || type == RIGHT ? speed * sec : -speed * sec;
  MoveTo(startPos + (type == UP || type == DOWN ? Vector2{0, distance} : Vector2{distance, 0}), sec);
}

void UITransitionAnim::reset() {
  if (startPos != Vector2()) MoveTo(startPos, 0.5f);
}

void UITransitionAnim::MoveTo(Vector2 place, float sec) {
  // Otherwise the old tween would pull against the new one.
  move_.Kill();
  move_ = engine::Tween::Anchored(RefTo(&Node()), place, sec);
}

}  // namespace G
