#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct LimitGiftInfoMsg;
}

namespace G {

class ExtendImage;
struct LimitGiftPo;

struct GetLimitGiftTips : BaseUIView {
  static constexpr char kTemplate[] = "Template/LimitGift/GetLimitGiftTips";

  Ref<Text> txtNum, txtCost, txtCurrency;
  Ref<ExtendImage> imgCurrency;
  Ref<Button> btnClose, btnReduce, btnAdd, btnCancel, btnBuy;

  void Fields(Binder& b) override;
};

// Asks how many of a limited gift the player wants, and buys them if money and bag allow it.
class GetLimitGiftTipsMediator : public WindowMediator<GetLimitGiftTips> {
 public:
  GetLimitGiftTipsMediator();

 private:
  static constexpr int kOkText = 21800089;

  struct Order {
    Row<LimitGiftPo> po;
    int num = 1;

    int Cost() const;
    bool IsAffordable() const;
  };

  void Show(const Ptr<msg::LimitGiftInfoMsg>& gift);
  void SetNum(int num);
  void PurseChanged();
  void Buy(Order wanted);
  void OfferCurrency(const Order& wanted);
  static void OfferBagSpace();

  Order order;
  int left = 0;  // purchases
};

}  // namespace G
