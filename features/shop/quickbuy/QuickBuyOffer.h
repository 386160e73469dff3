#pragma once

#include "features/shop/NewShopProxy.h"

namespace G {

// An item in the shop that one of its sources names.
class QuickBuyOffer {
 public:
  enum class Shop { None, Score, Commerce, Mall };
  static constexpr int kGoldMall = 8, kJadeMall = 48;

  QuickBuyOffer() = default;
  QuickBuyOffer(int itemId, int wayId);

  int wayId = 0;
  Shop shop = Shop::None;  // also when it doesn't sell the item
  ShopGoods goods;         // at today's price
  int needTotalValue = 0;  // of the currency, ever gained

  std::string Name() const;
  int Left() const;  // of its limit
  int Most() const { return std::max(std::min(Left(), goods.oneTimeMaxNum), 0); }
  std::int64_t Owned() const;
  bool LacksHistory() const;
  void TellShortage() const;
  void Buy(int count) const;

 private:
  struct Way {
    int id;
    Shop shop;
    int nameId;
    int lacksMoneyId = 0, lacksHistoryId = 0;  // no text: the prompt for copper
  };
  static const std::vector<Way> kWays;

  void FindScoreGoods(int itemId);
  NewShopType Type() const;

  Way way_{};
};

}  // namespace G
