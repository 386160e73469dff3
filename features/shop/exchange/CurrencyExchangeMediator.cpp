/*
 * Runs the currency exchange window in four modes. The active modes let the player choose an
 * amount, while the passive ones start from a shortfall and may exchange at once without a window
 * if the automatic option is on and enough is held. Each opener first sets or clears the callback,
 * then either sends the exchange or opens the window with its own layout step. Accepted exchanges
 * all leave through Send, which passes the callback along.
 */
#include "features/shop/exchange/CurrencyExchangeMediator.h"

#include "engine/widgets/Slider.h"
#include "features/bag/BagNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/recharge/OpenRecharge.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopNotes.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/input/PressListeners.h"
#include "util/Numbers.h"

namespace G {

CurrencyExchangeMediator::CurrencyExchangeMediator()
    : WindowMediator("CurrencyExchangeMediator"),
      keyboard_(CountInput::KeySources::CurrencyExchange, std::bind_front(&CurrencyExchangeMediator::Limit, this)) {
  namespace N = NotificationConstant;
  using Me = CurrencyExchangeMediator;
  On(N::OPEN_AE_SILVER, &Me::Show_A_E_Silver);
  On(N::OPEN_AE_GOLD, &Me::Show_A_E_Gold);
  On(N::OPEN_PE_SILVER, &Me::Show_P_E_Silver);
  On(N::OPEN_PE_GOLD, &Me::Show_P_E_Gold);
  On(N::SMALL_KEYBOARD_VIEW_SEND, &Me::OnKey, When::Live);
  On(N::CLOSE_EXCHANGECURRENCY, &Me::CloseView);
  On(N::CLEARSTATCK, &Me::CloseView);
}

void CurrencyExchangeMediator::Show_A_E_Silver() {
  // Clears what an earlier shortfall may have left, so that it doesn't run after an exchange the
  // player started freely.
  callBack = {};
  Open(ExchangeMode::ActiveSilver, [this] {
    view->choices.at(1)->SetQuietly(false);
    view->choices.at(0)->SetQuietly(true);
    // Called directly because the toggle's handler ignores a type that is already current, and the
    // held amount and count must be refreshed on each opening.
    Choose(ExchangeType::SilverToCopper);
  });
}

void CurrencyExchangeMediator::Show_A_E_Gold() {
  callBack = {};
  Open(ExchangeMode::ActiveGold, [this] {
    // With nothing held the slider still gets the valid range 1 to 1.
    const int most = std::max(CurrencyExchangeProxy::Held(ExchangeType::SilverToGold), 1);
    view->sliderMax->SetText(std::to_string(most));
    view->exchangeNumSlider->SetRange(1, static_cast<float>(most));
    Choose(ExchangeType::SilverToGold);
  });
}

void CurrencyExchangeMediator::Show_P_E_Silver(const MoneyLack& lack) {
  using enum ExchangeType;
  TakeShortfall(lack);
  const auto model = CurrencyExchangeProxy::Instance();
  // Silver is tried before gold, and the first currency that covers the whole shortfall is sent
  // without a window.
  for (const ExchangeType type : {SilverToCopper, GoldToCopper}) {
    if (model->AutoExchangeSilver && model->Held(type) >= UnitsFor(type)) return Send(type, UnitsFor(type));
  }
  // The automatic option is switched off along with its toggle, so both agree when the window
  // appears.
  model->AutoExchangeSilver = false;
  Open(ExchangeMode::PassiveSilver, [this] {
    view->passiveSilver.automatic->SetQuietly(false);
    view->ShowCopperLack(LackCurrency, UnitsFor(SilverToCopper), UnitsFor(GoldToCopper));
  });
}

void CurrencyExchangeMediator::Show_P_E_Gold(const MoneyLack& lack) {
  using enum ExchangeType;
  TakeShortfall(lack);
  const auto model = CurrencyExchangeProxy::Instance();
  const int count = UnitsFor(SilverToCopper), gold = model->Held(GoldToCopper);
  if (model->AutoExchangeGold && gold >= count) return Send(SilverToGold, count);
  model->AutoExchangeGold = false;
  Open(ExchangeMode::PassiveGold, [=, this] {
    // Set here without Choose, which would reset the count to 1; the exchange button reads this
    // type and the preset count.
    CurrencyExchangeType = SilverToGold;
    keyboard_.Preset(count);
    view->passiveGold.automatic->SetQuietly(false);
    view->ShowSilverLack(LackCurrency, count, gold);
  });
}

void CurrencyExchangeMediator::TakeShortfall(const MoneyLack& lack) {
  // Kept in members because the layout step and the buttons work out their units from it after
  // this call has returned.
  LackCurrency = lack.missing;
  callBack = lack.whenExchanged;
}

int CurrencyExchangeMediator::UnitsFor(ExchangeType type) const {
  // Rounds up so that the exchange covers the whole shortfall: 250 missing at a rate of 100 per
  // unit takes 3 units, not 2. The cast keeps the fraction that the rounding needs.
  return ToInt(std::ceil(static_cast<double>(LackCurrency) / CurrencyExchangeProxy::Rate(type)));
}

void CurrencyExchangeMediator::Open(ExchangeMode mode, std::function<void()> layOut) {
  view.Open({.path = CurrencyExchangeView::kTemplate, .layer = CanvasLayerOption::System, .animation = true},
            [=, this](CurrencyExchangeView& v, bool fresh) {
              // Handlers are bound only to a fresh view, since adding them again to a reused one
              // would make each change run them twice.
              if (fresh) Bind();
              // The mode must be set before the layout step, because Choose redraws the offer
              // according to it.
              mode_ = mode;
              v.ShowMode(mode);
              layOut();
            });
}

void CurrencyExchangeMediator::Bind() {
  using enum ExchangeType;
  Click(view->btnClose, [this] { CloseView(); });
  Click(view->exchange.button, [this] { Exchange(CurrencyExchangeType, Count()); });
  Click(view->useGold.button, [this] { Exchange(SilverToCopper, UnitsFor(SilverToCopper)); });
  Click(view->useGoldIngot.button, [this] { Exchange(GoldToCopper, UnitsFor(GoldToCopper)); });
  for (int i = 0; const ExchangeType type : {SilverToCopper, GoldToCopper}) {
    view->choices.at(i++)->changed.Add([this, type](bool on) {
      // A toggle that goes off is ignored; the one that goes on makes the choice.
      if (on && type != CurrencyExchangeType) Choose(type);
    });
  }
  BindCount(view->activeSilver);
  BindCount(view->activeGold);
  view->exchangeNumSlider->changed.Add([this](float value) { SetCount(ToInt(value)); });
  view->passiveSilver.automatic->changed.Add(
      [](bool on) { CurrencyExchangeProxy::Instance()->AutoExchangeSilver = on; });
  view->passiveGold.automatic->changed.Add([](bool on) { CurrencyExchangeProxy::Instance()->AutoExchangeGold = on; });
}

void CurrencyExchangeMediator::BindCount(const CurrencyExchangeView::ActivePanel& panel) {
  panel.minus->m_OnLongpress = [this] {
    // Going down stops at 1, while going up stops at the held amount with a tip.
    if (Count() > 1) SetCount(Count() - 1);
  };
  panel.plus->m_OnLongpress = [this] { Count() < haveCurrency ? SetCount(Count() + 1) : Tip(22500210); };
  Click(panel.countField, [this] { keyboard_.OpenKeyboard(view->keyBoard); });
}

void CurrencyExchangeMediator::Choose(ExchangeType type) {
  CurrencyExchangeType = type;
  // Read before SetCount, whose redraw shows this amount.
  haveCurrency = CurrencyExchangeProxy::Held(type);
  SetCount(1);
}

int CurrencyExchangeMediator::Limit(int wanted, bool typing) const {
  const int most = std::min(haveCurrency, 9999);
  // Outside typing only the lower bound applies. While typing, the upper bound applies instead:
  // with 120 held, 500 gives a tip and becomes 120, and with 20000 held the cap is 9999.
  if (!typing) return std::max(wanted, 1);
  if (wanted > most) Tip(22500211);
  return std::min(wanted, most);
}

void CurrencyExchangeMediator::SetCount(int count) {
  keyboard_.Preset(count);
  updateAEUI();
}

void CurrencyExchangeMediator::OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source) {
  if (keyboard_.Press(key, source)) updateAEUI();
}

void CurrencyExchangeMediator::updateAEUI() {
  // The passive modes match neither test, as their panels are filled once by the layout step.
  if (mode_ == ExchangeMode::ActiveSilver) view->ShowCopperOffer(CurrencyExchangeType, Count(), haveCurrency);
  if (mode_ == ExchangeMode::ActiveGold) view->ShowGoldOffer(Count(), haveCurrency);
}

// Sends the exchange if enough is held. Otherwise missing silver for gold leads to the jade prompt
// and missing gold for copper to the recharge page, and the window closes in each of these cases.
void CurrencyExchangeMediator::Exchange(ExchangeType type, int count) {
  if (count <= CurrencyExchangeProxy::Held(type)) {
    Send(type, count);
  } else if (type == ExchangeType::SilverToGold) {
    SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
  } else if (type == ExchangeType::GoldToCopper) {
    if (mode_ == ExchangeMode::PassiveSilver) SendNotification(NotificationConstant::HIDE_SKILLS_UI);
    OpenRecharge();
  } else {
    // Returns before the window closes, so the player can still pick gold or a smaller amount.
    return Tip(22500212);
  }
  CloseView();
}

void CurrencyExchangeMediator::Send(ExchangeType type, int count) {
  // The callback is moved out and the member left empty, so a later exchange can't carry it a
  // second time.
  SendNotification(NotificationConstant::SEND_EXCHANGE, New<SendExchangeVO>(type, count, std::exchange(callBack, {})));
}

}  // namespace G
