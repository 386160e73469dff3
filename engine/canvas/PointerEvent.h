#pragma once

#include "engine/core/EnumNames.h"
#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace engine {

class Camera;
class SceneNode;

enum class PointerKind {
  Click,
  Down,
  Up,
  Enter,
  Exit,
  BeginDrag,
  Drag,
  EndDrag,
  Drop,
  Scroll,
  Select,
  UpdateSelected,
  Deselect,
  Move
};

// What the components of a node learn about a pointer event. Places are pixels of the screen.
struct PointerData {
  int finger = 0;
  Vector2 position, pressPosition;
  Vector2 delta;           // since the last event of this finger
  Vector2 scroll;          // of the wheel
  Vector2 move;            // direction of a Move event
  Ref<SceneNode> hit;      // the front node under the pointer
  Ref<SceneNode> pressed;  // took the press, and will get the release
  Ref<SceneNode> dragged;  // took the drag
  Ref<Camera> camera;      // that shows the canvas; none when it lies on the screen itself
};

}  // namespace engine
