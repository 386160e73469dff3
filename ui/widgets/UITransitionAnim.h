#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

enum class UIMoveType { UP = 1, DOWN, LEFT, RIGHT };

// Slides its node away from where the window was built, and back.
class UITransitionAnim : public Component {
 public:
  // By speed times seconds. Only a node that is shown.
  void hide(UIMoveType type, float speed, float sec);
  void StartMove(UIMoveType type, float speed, float sec);
  // A node that was built at zero stays where it is.
  void reset();

 protected:
  void Created() override;

 private:
  void MoveTo(Vector2 place, float sec);

  Vector2 startPos;  // from its anchor, as the window isn't yet in its place then
  engine::Tween move_;
};

}  // namespace G
