#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace engine {
class ScrollView;
}

namespace G {

// Pages of several children each, one above the other, in the scroll view beside it. A drag goes on in its direction.
class MyScrollRectHelper : public Component {
 public:
  float normalSpeed = 3;
  int pageCount = 1;  // children on a page
  Ref<SceneNode> Content;
  float sensitivity = 0.15f;  // how far a drag goes on

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  Ref<ScrollView> sRect;
  bool isDrag = false;
  float beginDragPos = 0, m_targetPos = 0;
};

}  // namespace G
