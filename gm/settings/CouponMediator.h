/*
 * Declares the gift code page: its input, which also takes long presses, its button, and the
 * mediator that shows it, redeems codes and tells the result.
 */
#pragma once

#include "ui/Window.h"

namespace G {

class LongPressEventTrigger;

struct CouponView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Coupon/CouponView";

  Ref<TextInput> input;
  Ref<LongPressEventTrigger> longPress;
  Ref<Button> btnGet;

  void Fields(Binder& b) override;
};

// The page on which gift codes are redeemed.
class CouponMediator : public WindowMediator<CouponView> {
 public:
  CouponMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void Paste();
  void Redeem();
  void PopupTips(int result);
};

}  // namespace G
