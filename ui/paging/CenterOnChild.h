#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace engine {
class GridLayout;
class ScrollView;
}  // namespace engine

namespace G {

// After a drag, glides the grid in the scroll view beside it until the child nearest to the middle stands there.
class CenterOnChild : public Component {
 public:
  float centerSpeed = 9;
  Event<const Ref<SceneNode>&> onCenter;  // the child

 protected:
  explicit CenterOnChild(bool sideways) : sideways_(sideways) {}
  void Fields(Binder& b) override { b.Field(centerSpeed, "centerSpeed"); }
  void Created() override;
  void Frame() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void Aim();

  const bool sideways_;
  Ref<ScrollView> _scrollView;
  Ref<GridLayout> grid_;
  float _targetPos = 0;
  bool _centering = false;
};

class CenterOnChildHorizonTal : public CenterOnChild {
 public:
  CenterOnChildHorizonTal() : CenterOnChild(true) {}
};

class CenterOnChildVertical : public CenterOnChild {
 public:
  CenterOnChildVertical() : CenterOnChild(false) {}
};

}  // namespace G
