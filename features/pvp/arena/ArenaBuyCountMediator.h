#pragma once

#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct ArenaBuyCountView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Arena/ArenaBuyCountView";

  Ref<Button> btnClose, btnBuy;
  Ref<Text> txtNum, txtCount;
  Ref<Text> txtLabel1, txtLabel4;  // the price's line, and the one for when all are bought

  void Fields(Binder& b) override;
};

// Sells extra challenges of the arena.
class ArenaBuyCountMediator : public WindowMediator<ArenaBuyCountView> {
 public:
  ArenaBuyCountMediator();

 private:
  void showView();
  void InitView();
  void OnBuyClick();
  void OnCounts() { buying_.Take(); }
  void Close() { view.Close(); }

  Asked<> buying_;  // the next purchase costs more
};

}  // namespace G
