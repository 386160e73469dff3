/*
 * Fills a gift card from an Offer prepared by its owner. Show sets each part anew, so one card can
 * go from offer to offer, and clicks go straight to the offer's own function.
 */
#include "features/welfare/widgets/ThemeGiftCard.h"

#include "config/records/RechargePo.h"
#include "features/recharge/RechargeProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/UIUtils.h"

namespace G {

void ThemeGiftCard::Fields(Binder& b) {
  b.Part(GridReward, "GridReward");
  b.Part(TxtPrice, "TxtPrice");
  b.Parts(gobjStates, "State{0}", 0, 1);
  b.Part(BtnBuy, "State0/BtnBuy");
  b.Part(txtBuy, "State0/BtnBuy/Text");
  b.Part(GobjRedPoint, "State0/RedPoint");
  b.Part(TxtNull, "State1/TxtNull");
}

void ThemeGiftCard::Show(const Offer& offer) {
  TxtPrice->SetText(PriceOf(offer));
  Localize(txtBuy, offer.free ? 19910033 : 19910115);
  UIUtils::SetItemsByListIdNumber(offer.rewards, GridReward, 1);
  CUtils::SetGobjStates(gobjStates, offer.state);
  SetGrey(BtnBuy, !offer.canBuy);
  GobjRedPoint->SetActive(offer.free);
  Click(BtnBuy, offer.buy);
}

std::string ThemeGiftCard::PriceOf(const Offer& offer) {
  // Without forMoney the price is an amount and is printed as it is.
  if (!offer.forMoney) return std::to_string(offer.price);
  const auto product = RechargeProxy::getRechargePoByKeyId(offer.price);
  // An unknown product key gives an empty label.
  return product ? std::string(product->price.Text()) : "";
}

}  // namespace G
