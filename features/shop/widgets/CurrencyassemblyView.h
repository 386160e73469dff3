#pragma once

#include "engine/core/EnumNames.h"
#include "engine/scene/Component.h"
#include "framework/Mediator.h"

namespace G {

enum class Currencytype { goldCoin, silverCoin, goldBullion, bindgoldBullion };

constexpr auto EnumTable(Currencytype) {
  using enum Currencytype;
  return std::to_array<engine::EnumEntry<Currencytype>>({{goldCoin, "goldCoin"},
                                                         {silverCoin, "silverCoin"},
                                                         {goldBullion, "goldBullion"},
                                                         {bindgoldBullion, "bindgoldBullion"}});
}

// On a text: keeps it at the player's amount of a currency.
class CurrencyassemblyView : public Component {
 public:
  Currencytype currencyType = Currencytype::goldCoin;

 protected:
  void Fields(Binder& b) override;
  void Created() override { Frame(); }
  void Frame() override;

 private:
  Ref<Text> TextCurrency;
  std::optional<int> shown_;
};

// Notes the amounts for those labels.
class CurrencyassemblyMediator : public Mediator {
 public:
  CurrencyassemblyMediator();

 private:
  void Store(const Note& change);  // its name tells the currency
};

}  // namespace G
