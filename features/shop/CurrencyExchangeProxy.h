#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

enum class ExchangeType { SilverToCopper = 1, GoldToCopper = 2, SilverToGold = 3 };

// The body of "SEND_EXCHANGE", as a `Ptr`.
struct SendExchangeVO {
  ExchangeType CurrencyType = ExchangeType::SilverToCopper;
  int CurrencyCount = 0;  // of what is paid
  // The purchase that waits for it. It travels with the request, so that no other exchange can set it off.
  std::function<void()> then;
};

// Turns one currency into another, through the server.
class CurrencyExchangeProxy : public ModelProxy {
 public:
  static Ref<CurrencyExchangeProxy> Instance() { return EmberFacade::Proxy<CurrencyExchangeProxy>(); }
  CurrencyExchangeProxy() : ModelProxy("CurrencyExchangeProxy") {}
  void Reset() override;

  bool AutoExchangeSilver = false, AutoExchangeGold = false;  // a shortfall is covered without asking

  static int Held(ExchangeType type);  // of what it pays with
  static int Rate(ExchangeType type);
  void sendCurrencyExchange(const SendExchangeVO& vo);
  static void ExchangeSUC(ByteArray&);

 private:
  std::function<void()> waiting_;
};

class CurrencyExchangeCommand : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G
