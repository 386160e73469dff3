#pragma once

#include "engine/widgets/Control.h"
#include "engine/widgets/SlideWay.h"

namespace engine {

// A value between two ends, set by its handle.
class Slider : public Control {
 public:
  Event<float> changed;
  Ref<SceneNode> handle, fill;
  SlideWay way = SlideWay::LeftToRight;

  float Value() const { return value_; }
  // Held within the range; raises `changed` when it does.
  virtual void SetValue(float value);
  void SetQuietly(float value);
  float Normalized() const;  // 0 to 1
  void SetNormalized(float part);

  float Min() const { return min_; }
  float Max() const { return max_; }
  void SetRange(float min, float max);
  void SetWholeNumbers(bool whole);

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  float Held(float value) const;
  void Show();

  float value_ = 0, min_ = 0, max_ = 1;
  bool whole_ = false;
};

}  // namespace engine
