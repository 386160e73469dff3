/*
 * Passes the player's currency amounts from notes to labels by way of ResourcePointProxy. The
 * mediator writes the amount of a note into the proxy field paired with it in kCurrencyMirrors,
 * and on each frame a view compares its field with what it last showed. The two never call each
 * other, so a label also follows a change made to the field elsewhere.
 */
#include "features/shop/widgets/CurrencyassemblyView.h"

#include "engine/scene/Binder.h"
#include "engine/widgets/Text.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"

namespace G {

struct CurrencyMirror {
  NoteName<int> notification;
  int ResourcePointProxy::*amount;
};

// In the order of `Currencytype`.
constexpr std::array<CurrencyMirror, 4> kCurrencyMirrors{{
    {NotificationConstant::CURRENCY_GOLDCOIN_UPDATE, &ResourcePointProxy::goldCoin},
    {NotificationConstant::CURRENCY_SILVERCOIN_UPDATE, &ResourcePointProxy::silverCoin},
    {NotificationConstant::CURRENCY_GOLDBULLION_UPDATE, &ResourcePointProxy::goldBullion},
    {NotificationConstant::CURRENCY_BINDGOLDBULLION_UPDATE, &ResourcePointProxy::bindgoldBullion},
}};

void CurrencyassemblyView::Fields(Binder& b) {
  b.PartIfAny(TextCurrency, "");
  b.Field(currencyType, "currencyType");
}

void CurrencyassemblyView::Frame() {
  // The enum value is the index, so a new currency needs its row at the same place in the table.
  const int amount = *ResourcePointProxy::Instance().*kCurrencyMirrors.at(static_cast<int>(currencyType)).amount;
  // shown_ starts empty, so even an amount of 0 is written the first time.
  if (TextCurrency && std::exchange(shown_, amount) != amount) TextCurrency->SetText(std::to_string(amount));
}

CurrencyassemblyMediator::CurrencyassemblyMediator() : Mediator("CurrencyassemblyMediator") {
  for (const auto& mirror : kCurrencyMirrors) Listen(mirror.notification, &CurrencyassemblyMediator::Store);
}

void CurrencyassemblyMediator::Store(const Note& change) {
  for (const auto& [notification, amount] : kCurrencyMirrors) {
    if (change.name == notification) *ResourcePointProxy::Instance().*amount = change.body.As<int>();
  }
}

}  // namespace G
