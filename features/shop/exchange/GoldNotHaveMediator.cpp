/*
 * Handles a purchase that lacks gold ingots by exchanging silver ones, with or without asking
 * first. Show keeps the request in curMessage and either opens the window or goes straight to Buy.
 * Buy sends the exchange, and OnExchanged resumes the purchase if that request is still the
 * current one.
 */
#include "features/shop/exchange/GoldNotHaveMediator.h"

#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/CurrencyExchangeProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void GoldNotHaveView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtNeedNum, "TxtNeedNum");
  b.Part(TxtCurNum, "TxtCurNum");
  b.Part(BtnYes, "BtnYes");
  b.Part(BtnGoRecharge, "BtnGoRecharge");
  b.Part(BtnClose, "BtnClose");
}

GoldNotHaveMediator::GoldNotHaveMediator() : WindowMediator("GoldNotHaveMediator") {
  On(NotificationConstant::HANDLER_GOLD_NOT_HAVE, &GoldNotHaveMediator::Show);
  On(NotificationConstant::UPDATE_RESOURCE_POINT, &GoldNotHaveMediator::OnPointChanged, When::Live);
}

void GoldNotHaveMediator::Show(const Ptr<GoldNotHaveMessage>& message) {
  const bool asks = message->IsShow;
  // A silent request during a running exchange is dropped before curMessage changes, so the
  // pending purchase can still be resumed.
  if (!asks && exchanging_) return;
  curMessage = message;
  if (!asks) return Buy();
  view.Open({.path = GoldNotHaveView::kTemplate, .layer = CanvasLayerOption::Window}, [this](GoldNotHaveView& v, bool) {
    Click(v.BtnYes, [this] { Buy(); });
    Click(v.BtnGoRecharge, [this] { OnClickBtnGoRecharge(); });
    Click(v.BtnClose, [this] { Hide(); });
    Update();
  });
}

void GoldNotHaveMediator::Update() {
  const int held = CurrencyExchangeProxy::Held(ExchangeType::SilverToGold), need = curMessage->GoldNeedNum;
  view->TxtNeedNum->SetText(CUtils::GetStringColorNumYellowRed(held, need, false));
  view->TxtCurNum->SetText(std::to_string(held));
  // Exactly one of the two buttons shows. Holding just enough counts as enough: 50 held for 50
  // needed offers BtnYes.
  ShowPart(view->BtnYes, held >= need);
  ShowPart(view->BtnGoRecharge, held < need);
}

void GoldNotHaveMediator::OnPointChanged(int id) {
  if (id == ResourcePointType::SILVERINGOT) Update();
}

void GoldNotHaveMediator::Buy() {
  const int need = curMessage->GoldNeedNum;
  if (CurrencyExchangeProxy::Held(ExchangeType::SilverToGold) < need) return OnClickBtnGoRecharge();
  if (!exchanging_.Begin()) return;  // a second touch would pay again
  SendNotification(
      NotificationConstant::SEND_EXCHANGE,
      New<SendExchangeVO>(ExchangeType::SilverToGold, need, [this, sent = curMessage] { OnExchanged(sent); }));
}

void GoldNotHaveMediator::OnClickBtnGoRecharge() {
  // Hide clears curMessage, so the request is kept here for its callback.
  const auto message = curMessage;
  Hide();
  if (message->ActionNotHave) message->ActionNotHave();
  ElfProxy::OpenUIByID(Window_ID::COMMERCE_CHONGZHI);
}

void GoldNotHaveMediator::OnExchanged(const Ptr<GoldNotHaveMessage>& message) {
  // Ends the pending state before the check, so an outdated reply also makes room for the next
  // exchange.
  exchanging_.Take();
  if (message != curMessage) return;  // closed or replaced meanwhile
  // Hiding comes first, because ActionBuy may raise a new request that a later Hide would wipe
  // out.
  Hide();
  if (message->ActionBuy) message->ActionBuy();
}

void GoldNotHaveMediator::Hide() {
  curMessage = {};
  view.Close();
}

}  // namespace G
