/*
 * Lets the player buy a missing item from one of several shops, with a page for each. Show keeps
 * the request, Turn picks the page, and ShowOffer builds a new offer_ and draws it; a change of
 * the count leads to SetMoneyValue, which shows the price and decides whether the buy button
 * works. Buy sends the request and notes the funds held in buying_, and the notes that answer it
 * close the window or redraw it. If the answer is lost, OnPurse can still tell from a drop in
 * funds that the purchase went through.
 */
#include "features/shop/quickbuy/QuickBuyViewMediator.h"

#include "config/StaticGroup.h"
#include "config/define/NoviceTrigger.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/PropTip.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/quests/QuestNotes.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/QuickBuy.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/ShopViewProxy.h"
#include "net/NetworkProxy.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/input/PressListeners.h"

namespace G {

void QuickBuyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BG/CommonTitle/BtnClose");
  b.Part(btnLeft, "BG/Left");
  b.Part(btnRight, "BG/Right");
  b.Part(txtWay, "BG/WayName");
  b.Part(imgFrame, "BG/Item");
  b.Part(imgIcon, "BG/Item/Icon");
  b.Part(txtName, "BG/ItemName");
  b.Part(txtLimit, "BG/Limit");
  b.Part(txtNotEnough, "BG/NotEnough");
  b.Part(imgNotEnough, "BG/NotEnough/Icon");
  b.Part(txtOwned, "BG/Owned");
  b.Part(imgOwned, "BG/Owned/Icon");
  b.Part(txtPrice, "BG/Price");
  b.Part(imgPrice, "BG/Price/Icon");
  b.Part(btnDecrease, "BG/Decrease");
  b.Part(btnCount, "BG/Count");
  b.Part(txtCount, "BG/Count/Text");
  b.Part(btnIncrease, "BG/Increase");
  b.Part(btnMax, "BG/Max");
  b.Part(keyboardPos, "BG/SmallKeyboardPos");
  b.Part(btnBuy, "BG/Buy");
  b.Part(splitLine, "BG/SplitLine");
  b.Part(txtInfo, "BG/Info");
  b.Part(imgInfo, "BG/Info/Icon");
}

QuickBuyViewMediator::QuickBuyViewMediator()
    : WindowMediator("QuickBuyViewMediator"),
      cuyBuyItemCount(CountInput::KeySources::QuickBuy, std::bind_front(&QuickBuyViewMediator::Limit, this)) {
  namespace N = NotificationConstant;
  On(N::SHOW_QUICK_BUY_VIEW, &QuickBuyViewMediator::Show);
  On(N::HIDE_QUICK_BUY_VIEW, &QuickBuyViewMediator::Hide, When::Active);
  On({N::SHOW_INSUFFICIENT_JADE, N::SHOW_NEED_TIPS_VIEW}, &QuickBuyViewMediator::Hide,
     When::Active);  // it would open beneath
  On(N::SHOPVIEW_GET_SHOP_BUY, &QuickBuyViewMediator::Hide, When::Active);
  On(N::COMMERCETOTALVIEW_GET_BUY, &QuickBuyViewMediator::Traded, When::Active);
  // EndWait comes after Traded, which must still find the purchase in buying_ to tell an answer
  // from a price list. It is bound without a When, so that a wait also ends after the window has
  // closed.
  On({N::SHOPVIEW_GET_SHOP_BUY, N::STORE_DEAL, N::COMMERCETOTALVIEW_GET_BUY}, &QuickBuyViewMediator::EndWait);
  // A mall deal leaves the window open, so the number left has to be drawn anew.
  On(N::STORE_DEAL, &QuickBuyViewMediator::ShowLimit, When::Live);
  On({N::SHOPVIEW_GET_DATA, N::SHOW_STORE}, &QuickBuyViewMediator::Refresh, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &QuickBuyViewMediator::OnPurse, When::Live);
  On(N::SMALL_KEYBOARD_VIEW_SEND, &QuickBuyViewMediator::OnKey, When::Live);
  On(N::EXCHANGESUC, &QuickBuyViewMediator::UpdateView, When::Live);
}

void QuickBuyViewMediator::Show(const Ptr<QuickBuyVO>& wanted) {
  // Turn(0) needs at least one way.
  if (wanted->getWaysId.empty()) return;
  view.Open({.path = QuickBuyView::kTemplate, .layer = CanvasLayerOption::Window},
            [=, this](QuickBuyView& v, bool fresh) {
              // These clicks don't depend on the item, so they are bound once for each new view;
              // the item's own tip is bound on each Show.
              if (fresh) Bind();
              wanted_ = wanted;
              // A wait left over from the item shown before must not close this window.
              buying_.Forget();
              const auto item = Find<NewItemPo>(wanted->buyItemId);
              v.txtName->SetText(ColorUtil::GetColorStringByQuality(KitLite::GetItemName(item), item->quality));
              ItemLook(v.imgIcon, v.imgFrame, item);
              Click(v.imgFrame, [item] { PropTip::Show(item); });
              Turn(0);
              SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OPEN_BUYPANEL);
            });
}

void QuickBuyViewMediator::Bind() {
  Click(view->btnClose, [this] { Hide(); });
  Click(view->btnLeft, [this] { Turn(curPageIndex - 1); });
  Click(view->btnRight, [this] { Turn(curPageIndex + 1); });
  view->btnDecrease->m_OnLongpress = [this] {
    if (cuyBuyItemCount.Count() > 1) SetCount(cuyBuyItemCount.Count() - 1);
  };
  view->btnIncrease->m_OnLongpress = [this] { Increase(); };
  Click(view->btnMax, [this] { SetCount(offer_.Most()); });
  Click(view->btnCount, [this] { cuyBuyItemCount.OpenKeyboard(view->keyboardPos); });
  Click(view->btnBuy, [this] { Buy(); });
  ShopViewProxy::Instance()->updateBuyNum();
}

void QuickBuyViewMediator::Turn(int page) {
  curPageIndex = page;
  heldBefore_ = 0;  // of another currency
  ShowPart(view->btnLeft, page > 0);
  // With 3 ways, page 2 is the last: 2 + 1 < 3 fails and the right arrow is hidden.
  ShowPart(view->btnRight, page + 1 < std::ssize(wanted_->getWaysId));
  ShowOffer(std::max(wanted_->buyNum, 1));  // some ask without a count
}

// The player's count stays, as far as it can.
void QuickBuyViewMediator::Refresh() { ShowOffer(std::max(cuyBuyItemCount.Count(), 1)); }

// offer_ has to be set first, since all that follows reads it. The count comes down to what may be
// bought: 10 wanted with a Most of 4 gives 4, and a sold-out item gives 0.
void QuickBuyViewMediator::ShowOffer(int count) {
  offer_ = QuickBuyOffer(wanted_->buyItemId, wanted_->getWaysId.at(curPageIndex));
  view->txtWay->SetText(offer_.Name());
  ShowLimit();
  ShowCurrency();
  SetCount(std::min(count, offer_.Most()));
}

void QuickBuyViewMediator::ShowLimit() {
  const int type = offer_.goods.limitType;
  // A missing earned total takes the place of the limit line. Limits other than daily and weekly
  // get no line.
  const bool limited = type == ShopGoods::kDaily || type == ShopGoods::kWeekly, locked = offer_.LacksHistory();
  ShowPart(view->txtLimit, limited && !locked);
  view->txtLimit->SetText(Localized(type == ShopGoods::kDaily ? 21801076 : 21801077) + std::to_string(offer_.Left()));
  ShowPart(view->txtNotEnough, locked);
  view->txtNotEnough->SetText(std::to_string(offer_.needTotalValue) + Localized(21801075));
}

void QuickBuyViewMediator::ShowCurrency() {
  const int point = offer_.goods.resourceType;
  for (const auto& image : {view->imgOwned, view->imgPrice, view->imgNotEnough}) {
    ShowPart(image, point != 0);
    if (point != 0) ItemIcon(image, point);
  }
  const bool gold = offer_.wayId == QuickBuyOffer::kGoldMall,
             informs = gold || offer_.wayId == QuickBuyOffer::kJadeMall;
  view->splitLine->SetActive(!informs);
  ShowPart(view->txtInfo, informs);
  ItemIcon(view->imgInfo, gold ? ResourcePointType::GOLDINGOT : ResourcePointType::SILVERINGOT);
}

void QuickBuyViewMediator::SetCount(int count) {
  cuyBuyItemCount.Preset(count);
  SetMoneyValue();
}

void QuickBuyViewMediator::Increase() {
  using enum QuickBuyOffer::Shop;
  const int count = cuyBuyItemCount.Count();
  if (count < offer_.Most()) return SetCount(count + 1);
  // At the top, the mall gives a tip, and the commerce shop does so only if the one-time maximum
  // stopped the count: 10 at once with 20 left gives the tip, 10 at once with 10 left doesn't.
  if (offer_.shop == Mall || (offer_.shop == Commerce && count < offer_.Left())) Tip(22500320);
}

// CountInput calls this to bound a count. While typing, 0 may stand; otherwise the least is 1.
// Both give way to Most: 12 wanted with a Most of 8 gives a tip and 8, and with nothing left the
// result is 0.
int QuickBuyViewMediator::Limit(int wanted, bool typing) const {
  const int count = typing ? wanted : std::max(wanted, 1);
  if (count > offer_.Most()) Tip(21801074);
  return std::min(count, offer_.Most());
}

void QuickBuyViewMediator::OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source) {
  if (cuyBuyItemCount.Press(key, source)) SetMoneyValue();
}

void QuickBuyViewMediator::SetMoneyValue() {
  const std::int64_t owned = offer_.Owned(), price = offer_.goods.Cost(cuyBuyItemCount.Count());
  view->txtCount->SetText(std::to_string(cuyBuyItemCount.Count()));
  view->txtOwned->SetText(std::to_string(owned));
  view->txtInfo->SetText(Localized(offer_.wayId == QuickBuyOffer::kGoldMall ? 21801078 : 21801079) +
                         std::to_string(owned));
  view->txtPrice->SetText(owned < price ? Format("<color=red>{0}</color>", price) : std::to_string(price));
  // CanPay doesn't test the count itself, so 0 has to be ruled out here.
  view->btnBuy->interactable = CanPay() && cuyBuyItemCount.Count() > 0;
}

bool QuickBuyViewMediator::CanPay() const {
  return offer_.Owned() >= offer_.goods.Cost(cuyBuyItemCount.Count()) && !offer_.LacksHistory();
}

void QuickBuyViewMediator::Buy() {
  if (offer_.shop == QuickBuyOffer::Shop::None) return;
  if (!CanPay()) return offer_.TellShortage();
  if (cuyBuyItemCount.Count() < 1) return Tip(21801074);
  // Comparing the counter before and after shows whether a request went out; without one, no
  // answer would come to end the wait.
  const int asked = NetworkProxy::talk().asked;
  offer_.Buy(cuyBuyItemCount.Count());
  if (NetworkProxy::talk().asked > asked) buying_.Begin(offer_.Owned());  // nothing is sent while the bag is full
}

// Whoever has paid and sees the window stay would pay again. That of the mall stays open in any case.
void QuickBuyViewMediator::OnPurse() {
  // heldBefore_ is set only after a lost answer. With 500 held then and 380 now, the purchase went
  // through; at its usual 0 the test fails.
  const bool hasPaid = offer_.shop != QuickBuyOffer::Shop::Mall && offer_.Owned() < heldBefore_;
  hasPaid ? Hide() : SetMoneyValue();
}

// The commerce shop says the same when it has only listed its prices.
void QuickBuyViewMediator::Traded() { buying_ ? Hide() : Refresh(); }

}  // namespace G
