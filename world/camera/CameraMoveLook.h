#pragma once

#include "engine/motion/Ease.h"
#include "util/Names.h"

namespace G {

// Put on the main camera, moves and aims it for a while and then removes itself.
class CameraMoveLook : public Component {
 public:
  // Before its first frame. A position of zero only aims; an object counts before the point.
  void moveTo(Vector3 pos, Vector3 lookPos, const Ref<SceneNode>& lookObj, float time, Ease ease) {
    shot_ = {pos, lookPos, lookObj, time, ease};
  }
  void dispose() { Destroy(RefTo(this)); }

 protected:
  void Started() override;
  void Frame() override;

 private:
  struct {
    Vector3 pos, lookPos;
    Ref<SceneNode> lookObj;
    float time = 0;
    Ease ease = Ease::Linear;
  } shot_;
};

// Steps the main camera's field of view to an angle, a degree a frame, and then removes itself.
class CameraViewChange : public Component {
 public:
  void viewTo(int angle) { fieldOfView = static_cast<float>(angle); }

 protected:
  void Fields(Binder& b) override { b.Field(fieldOfView, "fieldOfView"); }
  void Started() override;
  void Frame() override;

 private:
  float fieldOfView = 0;
  float viewValue = 1;  // the step
};

}  // namespace G
