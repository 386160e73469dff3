#pragma once

#include "framework/Notification.h"
#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"
#include "util/Cell.h"

namespace G {

class ExtendImage;
class ItemCell;

// Goods at a discount, of which the player may buy only a few.
struct PayRankOfferRow : LoopItem {
  Ref<ItemCell> itemCell;
  Ref<Text> txtName, txtPrice, txtDiscountPrice, txtDiscountNum, txtLimitBuyNum;
  Ref<ExtendImage> imgMoney, imgMoneyNow;
  Ref<Button> btnBuy;
  Ref<SceneNode> buyable, soldOut;

  void Fields(Binder& b) override;

 protected:
  void ShowGoods(Cell goods, Cell oldPrice, Cell price) const;  // each "id|count"
  void ShowDiscount(std::optional<int> tenths) const;
  void ShowStock(int left) const;
  void Sell(std::function<bool()> mayBuy, std::function<void()> buy);
};

// The rewards of a band of ranks.
struct PayRankBandRow : LoopItem {
  Ref<Text> txtName;
  Ref<SceneNode> grid;
  Ref<SceneNode> winnerFrame;  // from the first time that it shows the first rank

  void Fields(Binder& b) override;

 protected:
  void ShowBand(Cell firstAndLast, int needNum, Cell reward);
};

// What the pages of the events have in common that rank the players by today's recharge.
struct PayRankPage : BaseUIView {
  Ref<Text> txtRechargeMoney, txtRank;
  Ref<SceneNode> txtDontExistRank;
  Ref<Button> btnRank, btnGoRecharge;
  Ref<ExtendImage> imgMoney;

  void Fields(Binder& b) override;
  void Prepare(const NoteName<>& showRanking) const;  // the notification of its ranking button
  void ShowStanding(int pay, int rank) const;         // below 1: not ranked
};

}  // namespace G
