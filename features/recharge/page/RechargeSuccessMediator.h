/*
 * Declares a window of one icon, one text and one button that reports a finished purchase.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
struct RechargePo;
struct ProductDelivered;

struct RechargeSuccessView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RechargeSuccess/RechargeSuccessView";

  Ref<Button> BtnOkey;
  Ref<Text> TxtDes;
  Ref<ExtendImage> EImgIcon;

  void Fields(Binder& b) override;
};

// Tells how much money a delivered pack has brought.
class RechargeSuccessMediator : public WindowMediator<RechargeSuccessView> {
 public:
  RechargeSuccessMediator();

 private:
  void Show(const ProductDelivered& delivery);
  // Needs no window, as the text follows from the record and the flag, which picks the bonus
  // column.
  static std::string Describe(const RechargePo& product, bool isFirstRecharge);
};

}  // namespace G
