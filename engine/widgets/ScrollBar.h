#pragma once

#include "engine/widgets/Control.h"
#include "engine/widgets/SlideWay.h"

namespace engine {

// Shows and sets which part of something is in view.
class ScrollBar : public Control {
 public:
  Event<float> changed;
  Ref<SceneNode> handle;
  SlideWay way = SlideWay::BottomToTop;

  float Value() const { return value_; }  // 0 to 1
  void SetValue(float value);
  void SetQuietly(float value);
  float Size() const { return size_; }  // the part in view, 0 to 1
  void SetSize(float size);

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void Show();

  float value_ = 0, size_ = 0.2f;
};

}  // namespace engine
