/*
 * Sends an exchange to the server and holds the purchase that depends on it until success is
 * reported. One purchase can wait at a time: the next exchange replaces it, even if it brings
 * none, and Reset drops it.
 */
#include "features/shop/CurrencyExchangeProxy.h"

#include "features/items/ResourcePointProxy.h"
#include "features/shop/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Numbers.h"

namespace G {

void CurrencyExchangeProxy::Reset() {
  AutoExchangeSilver = AutoExchangeGold = false;
  waiting_ = {};
}

int CurrencyExchangeProxy::Held(ExchangeType type) {
  const auto& points = ResourcePointProxy::Instance()->allResourcePointVo;
  // Jade counts as silver here. The sum is taken as a double, so that it can't overflow before
  // ToInt.
  if (type == ExchangeType::SilverToCopper) return ToInt(static_cast<double>(points.Silveringot) + points.Jade);
  return type == ExchangeType::GoldToCopper ? points.Goldingot : points.Silveringot;
}

int CurrencyExchangeProxy::Rate(ExchangeType type) {
  // What one unit paid brings: 3 gold make 30,000 copper, while silver turns into gold one for
  // one.
  return type == ExchangeType::SilverToCopper ? 100 : type == ExchangeType::GoldToCopper ? 10'000 : 1;
}

void CurrencyExchangeProxy::sendCurrencyExchange(const SendExchangeVO& vo) {
  waiting_ = vo.then;
  Request(ProtocolIn::CMD_ROLE_CURRENCY_TRANSFORM, static_cast<int>(vo.CurrencyType), vo.CurrencyCount);
}

void CurrencyExchangeProxy::ExchangeSUC(ByteArray&) {
  // The slot is emptied before the call, so that a purchase which starts another exchange doesn't
  // lose the callback it has just stored.
  if (const auto purchase = std::exchange(Instance()->waiting_, {})) purchase();
  SendNotification(NotificationConstant::EXCHANGESUC);
}

void CurrencyExchangeCommand::Execute(const Note& note) {
  CurrencyExchangeProxy::Instance()->sendCurrencyExchange(*note.body.As<Ptr<SendExchangeVO>>());
}

}  // namespace G
