/*
 * Lets the player pick a quantity of one limited gift and carries the purchase through. Show
 * stores the gift's row and the purchases left, SetNum keeps the quantity in range and redraws the
 * cost, and Buy checks money first, bag space second, and then sends the request. A failed check
 * leads to a dialog that may take the player to more currency or a bigger bag. With gold, the same
 * order is handed over to be tried again.
 */
#include "features/recharge/gifts/GetLimitGiftTipsMediator.h"

#include "config/StaticGroup.h"
#include "config/records/LimitGiftPo.h"
#include "features/bag/BagNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/recharge/LimitGiftProxy.h"
#include "features/recharge/OpenRecharge.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/gifts/LimitGiftBox.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "net/messages/Recharge.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void GetLimitGiftTips::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtNum, "Content/InputBtn/InputValue");
  b.Part(txtCost, "Content/CurrMoney/CurrMoneyCount");
  b.Part(txtCurrency, "Content/CurrMoney/CurrHaveLbl");
  b.Part(imgCurrency, "Content/CurrMoney/CurrMoneyIcon");
  b.Part(btnReduce, "Content/ReduceBtn");
  b.Part(btnAdd, "Content/AddBtn");
  b.Part(btnClose, "BtnClose");
  b.Part(btnCancel, "BtnCancel");
  b.Part(btnBuy, "BtnBuy");
}

int GetLimitGiftTipsMediator::Order::Cost() const { return num * po->price; }

bool GetLimitGiftTipsMediator::Order::IsAffordable() const {
  return CUtils::IsHaveResourcePointCount(po->currencyType, Cost());
}

GetLimitGiftTipsMediator::GetLimitGiftTipsMediator() : WindowMediator("GetLimitGiftTipsMediator") {
  On(NotificationConstant::GET_LIMITGIFT_TIPS, &GetLimitGiftTipsMediator::Show);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &GetLimitGiftTipsMediator::PurseChanged, When::Live);
}

void GetLimitGiftTipsMediator::Show(const Ptr<msg::LimitGiftInfoMsg>& gift) {
  const auto po = Find<LimitGiftPo>(gift->id);
  // Both left and order.po have to be set before the window is filled, since SetNum reads them.
  left = po->count - gift->times;
  order.po = po;
  view.Open({.path = GetLimitGiftTips::kTemplate, .animation = true}, [this](GetLimitGiftTips& v, bool) {
    for (const auto& button : {v.btnClose, v.btnCancel}) Click(button, [this] { view.Close(); });
    Click(v.btnReduce, [this] { SetNum(order.num - 1); });
    Click(v.btnAdd, [this] { SetNum(order.num + 1); });
    Click(v.btnBuy, [this] { Buy(order); });
    // Clears the quantity remaining from an earlier gift and draws the number and the cost for the
    // first time.
    SetNum(1);
    ItemIcon(v.imgCurrency, order.po->currencyType);
    Localize(v.txtCurrency, 23230006, CUtils::GetItemName(order.po->currencyType));
  });
}

// The quantity is unchanged; setting it again recolours the cost for the new balance.
void GetLimitGiftTipsMediator::PurseChanged() { SetNum(order.num); }

void GetLimitGiftTipsMediator::SetNum(int num) {
  // With 3 left, asking for 5 gives 3 and asking for 0 gives 1. The lower bound is applied last,
  // so the quantity is at least 1 whatever left holds.
  order.num = std::max(std::min(num, left), 1);
  view->txtNum->SetText(std::to_string(order.num));
  view->txtCost->SetText(Format(order.IsAffordable() ? "{0}" : "<color=red>{0}</color>", order.Cost()));
}

// The order is taken by value because dialogs and retries outlive this call, while the member
// changes as soon as another gift is shown.
void GetLimitGiftTipsMediator::Buy(Order wanted) {
  view.Close();
  if (!wanted.IsAffordable()) return OfferCurrency(wanted);
  if (!ItemProxy::Instance()->canPutinBackpack(true)) return OfferBagSpace();
  LimitGiftProxy::SendBuyLimitGift(wanted.po->id, wanted.num);
}

void GetLimitGiftTipsMediator::OfferCurrency(const Order& wanted) {
  const int currency = wanted.po->currencyType;
  const std::string question =
      Format(KLocalization::GetLocalString("亲爱的玩家，您的{0}不足，是否前往获取？"), CUtils::GetItemName(currency));
  // The capture copies the order itself, not the reference. Silver leads to the recharge window,
  // gold passes on the cost with a callback that runs Buy and all its checks again, and other
  // currencies just close the box.
  ShowLimitGiftBox(question, kOkText, [=, this] {
    if (currency == ResourcePointType::SILVERINGOT) OpenRecharge();
    if (currency != ResourcePointType::GOLDINGOT) return;
    SendNotification(NotificationConstant::HANDLER_GOLD_NOT_HAVE,
                     New<GoldNotHaveMessage>(wanted.Cost(), [=, this] { Buy(wanted); }));
  });
}

void GetLimitGiftTipsMediator::OfferBagSpace() {
  // When no further cell can be unlocked, the box only informs, as there is nothing to go and
  // expand.
  if (!ItemProxy::Instance()->getCanUnlockCell(false)) return ShowLimitGiftBox(Localized(21800422), kOkText);
  ShowLimitGiftBox(KLocalization::GetLocalString("亲爱的玩家，您的背包空间不足，是否前往扩充？"), kOkText,
                   [] { SendNotification(NotificationConstant::BAGPACK_OPEN); });
}

}  // namespace G
