#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;

// The total power counting up or down, and then by how much it has changed.
class BattlePowerChangeView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/BattlePowerChange/BattlePowerChangeTemplate";

  Ref<engine::FadeGroup> item;
  Ref<SceneNode> power, oldRoot, signRoot;
  Ref<ExtendImage> sign;
  std::function<void()> onCheck;  // runs every fifteenth frame
  bool isCovered = false;         // it plays out of sight

  void Play(std::int64_t total, std::int64_t change);
  void PutBack();  // to its place

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static constexpr char kAtlas[] = "BattlePower";

  static Ref<SceneNode> ShowDigits(const Ref<SceneNode>& holder, const char* prefix, std::int64_t number, Vector2 size,
                                   float space);
  void FadeInAndOut(bool rising);
  Routine CountUp(std::int64_t total, std::int64_t change);
  Routine ShowSign(std::int64_t change, float x);

  engine::Tween body_, arrow_;
};

}  // namespace G
