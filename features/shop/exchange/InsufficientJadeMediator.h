#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct InsufficientJadeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/CurrencyExchangeView/InsufficientJadeView";

  Ref<Button> CloseBtn, CancelBtn, OkBtn;

  void Fields(Binder& b) override;
};

// Says that silver ingots are short, and offers the recharge page.
class InsufficientJadeMediator : public WindowMediator<InsufficientJadeView> {
 public:
  InsufficientJadeMediator();

 private:
  void ShowView();
};

}  // namespace G
