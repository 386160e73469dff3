#pragma once

#include "ui/Window.h"

namespace G {

// Covers all windows, so that nothing can be touched.
struct MaskView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Mask/MaskView";
};

// For animations that nothing may interrupt.
class MaskMediator : public WindowMediator<MaskView> {
 public:
  MaskMediator();

 private:
  void Show();
  void Hide() { view.Close(); }
};

}  // namespace G
