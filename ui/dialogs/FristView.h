#pragma once

#include "engine/widgets/Button.h"
#include "ui/BaseUIView.h"

namespace G {

// One button, which starts the first quest.
class FristView : public BaseUIView {
 public:
  Ref<Button> btnFrist;

 protected:
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    b.Part(btnFrist, "FristButton");
  }
};

}  // namespace G
