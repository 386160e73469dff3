#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace G {

// Mask, caption and a turning circle. Stays in front of its layer.
class ActivityIndicatorView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/ActivityIndicatorView";

  Ref<Image> imgMask, imgTxtTip, imgCircle;
  Ref<Text> txtInfo;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
};

}  // namespace G
