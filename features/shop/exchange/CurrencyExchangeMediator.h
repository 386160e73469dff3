#pragma once

#include "features/shop/exchange/CurrencyExchangeView.h"
#include "ui/Window.h"
#include "ui/keyboard/CountInput.h"

namespace G {

struct MoneyLack;

// Decides what is exchanged and for how much, and where the player goes who can't pay for it.
class CurrencyExchangeMediator : public WindowMediator<CurrencyExchangeView> {
 public:
  CurrencyExchangeMediator();

 private:
  void Show_A_E_Silver();
  void Show_A_E_Gold();
  void Show_P_E_Silver(const MoneyLack& lack);
  void Show_P_E_Gold(const MoneyLack& lack);
  void TakeShortfall(const MoneyLack& lack);
  int UnitsFor(ExchangeType type) const;
  void Open(ExchangeMode mode, std::function<void()> layOut);
  void Bind();
  void BindCount(const CurrencyExchangeView::ActivePanel& panel);

  void Choose(ExchangeType type);
  int Limit(int wanted, bool typing) const;
  // At least 1 of what is held, also while the player types.
  int Count() const { return std::max(keyboard_.Count(), std::min(haveCurrency, 1)); }
  void SetCount(int count);
  void OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source);
  void updateAEUI();

  void Exchange(ExchangeType type, int count);
  void Send(ExchangeType type, int count);
  void CloseView() { view.Close(true, true); }

  ExchangeMode mode_ = ExchangeMode::ActiveSilver;
  ExchangeType CurrencyExchangeType = ExchangeType::SilverToCopper;
  int haveCurrency = 0;  // when the paying currency was chosen
  int LackCurrency = 0;
  std::function<void()> callBack;
  CountInput keyboard_;
};

}  // namespace G
