#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The movement stick of the main screen. It knows nothing of the hero, and only tells where it is pushed.
class TouchAreaController : public Component {
 public:
  Event<> onMoveStart, onMoveEnd;
  Event<Vector2> onMove;            // of any length, however small
  std::function<bool()> isCovered;  // then the keys do nothing

  // The base ring, the thumb, and the areas in which a press moves the thumb at once.
  void init(const Ref<Camera>& uiCam, const Ref<SceneNode>& tranTouch, const Ref<SceneNode>& tranThumb,
            const Ref<SceneNode>& tranBG1, const Ref<SceneNode>& tranBG2);
  // Both once a frame: a finger that rests pushes on, and W, A, S, D and the arrows.
  void Hold();
  void keyBoardMove();

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;
  void Disabled() override;

 private:
  void Press(Vector2 at);
  void Drag(Vector2 to);
  void Release();
  void Rest();
  Vector2 Offset() const;  // of the thumb

  bool isInBG(Vector2 pressedPos) const;
  void moveTouch(Vector2 pos);
  void fixThumb();
  void keyBoardMove(Vector2 vec);
  void setAlpha() { Fade(0.3f); }
  void resetAlpha() { Fade(1); }
  void Fade(float alpha);

  float touchRadius = 178, thumbRadius = 66;  // their widths, in spite of the names
  float innerRadius = 0;                      // how far the thumb goes
  Ref<SceneNode> touch, thumb, bg1, bg2;
  Ref<Camera> uiCamera;
  Ref<Image> imgTouch, imgThumb;
  bool isPointerDown = false, isKeyDown = false;
};

}  // namespace G
