#pragma once

#include "ui/BaseUIView.h"
#include "ui/helpers/FixedLabels.h"

namespace G {

// A page or panel of the guild window, which writes its own labels.
class GangPart : public BaseUIView {
 protected:
  explicit GangPart(std::span<const FixedLabels::Label> labels) : labels_(labels) {}
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    labels_.Fields(b);
  }
  void Created() override {
    BaseUIView::Created();
    labels_.Show();
  }

 private:
  FixedLabels labels_;
};

}  // namespace G
