/*
 * Declares the quick-buy window and the state its handlers share: the request, the page in view,
 * the offer built for it, the count, and the purchase still waiting for an answer. offer_ belongs
 * to curPageIndex, so the page is changed only through Turn, which rebuilds the offer.
 */
#pragma once

#include "features/shop/quickbuy/QuickBuyOffer.h"
#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/keyboard/CountInput.h"

namespace G {

class ExtendImage;
struct QuickBuyVO;
class RepeatPressEventTrigger;

struct QuickBuyView : BaseUIView {
  static constexpr char kTemplate[] = "UI/QuickBuyView/QuickBuyView";

  Ref<Button> btnClose, btnLeft, btnRight, btnCount, btnMax, btnBuy;
  Ref<RepeatPressEventTrigger> btnDecrease, btnIncrease;
  Ref<Text> txtWay, txtName, txtLimit, txtNotEnough, txtOwned, txtPrice, txtCount, txtInfo;
  Ref<ExtendImage> imgFrame, imgIcon, imgNotEnough, imgOwned, imgPrice, imgInfo;
  Ref<SceneNode> keyboardPos, splitLine;

  void Fields(Binder& b) override;
};

// Buys a missing item on the spot, from one shop at a time.
class QuickBuyViewMediator : public WindowMediator<QuickBuyView> {
 public:
  QuickBuyViewMediator();

 private:
  void Show(const Ptr<QuickBuyVO>& wanted);
  void Bind();
  void Turn(int page);
  // Starts the page over with the count first asked for, whereas Refresh keeps the player's.
  void UpdateView() { Turn(curPageIndex); }
  void Refresh();
  void ShowOffer(int count);
  void ShowLimit();
  void ShowCurrency();
  void SetCount(int count);
  void Increase();
  int Limit(int wanted, bool typing) const;
  void OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source);
  void SetMoneyValue();
  void OnPurse();
  bool CanPay() const;
  void Buy();
  void Traded();
  void EndWait() { buying_.Take(); }
  void Hide() { view.Close(); }

  Ptr<QuickBuyVO> wanted_;
  int curPageIndex = 0;
  // Held when the answer to a purchase was lost; 0 for none.
  std::int64_t heldBefore_ = 0;
  // When the answer is lost, hands back the amount given to Begin, for OnPurse to compare.
  Asked<std::int64_t> buying_{[this](std::int64_t held) { heldBefore_ = held; }};
  QuickBuyOffer offer_;
  CountInput cuyBuyItemCount;
};

}  // namespace G
