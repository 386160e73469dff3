#include "ui/widgets/UITransitionAnim.h"

#include "engine/motion/Tween.h"
#include "engine/scene/SceneNode.h"

namespace G {

void UITransitionAnim::Created() { startPos = Node().Transform().LocalPosition(); }

void UITransitionAnim::hide(UIMoveType type, float speed, float sec) {
  if (Node().ActiveInScene()) StartMove(type, speed, sec);
}

void UITransitionAnim::StartMove(UIMoveType type, float speed, float sec) {
  const bool upright = type == UIMoveType::UP || type == UIMoveType::DOWN;
  const float distance = type == UIMoveType::UP || type == UIMoveType::RIGHT ? speed * sec : -speed * sec;
  engine::Tween::MoveLocal(RefTo(&Node()), upright ? engine::Axis::Y : engine::Axis::X,
                           (upright ? startPos.y : startPos.x) + distance, sec);
}

void UITransitionAnim::reset() {
  if (startPos != Vector3::Zero) engine::Tween::MoveLocal(RefTo(&Node()), startPos, 0.5f);
}

}  // namespace G
