#pragma once

#include "ui/BaseUIView.h"

namespace G {

// A page of the new-server panel that counts down to the end of the server's first week.
struct OpenServerOfferView : BaseUIView {
  Ref<Text> txtTime;

  void Fields(Binder& b) override;
  void Frame() override;
};

}  // namespace G
