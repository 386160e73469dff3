/*
 * Declares the discount page: an item that draws one offer and sends its purchase, the view that
 * binds a single such item, and the mediator that lists all current offers with it.
 */
#pragma once

#include "features/events/mergeserver/MergeServerPage.h"

namespace G {

struct Reward;

struct MergeServerBuyItem : Component {
  Ref<Text> txtName, txtOldPrice, txtNowPrice, txtLeft;
  Ref<ExtendImage> iconOldPrice, iconNowPrice;
  Ref<Button> btnBuy;
  Ref<ItemCell> itemCell1;

  void Fields(Binder& b) override;
  // Sets every part of the item again, so it can be reused for another offer.
  void setData(const msg::HefuBuyMsg& offer);

 private:
  void ShowGoods(const Reward& goods) const;
  void OnAward(int id, const Reward& price);
};

struct MergeServerBuyView : MergeServerPageView {
  static constexpr char kTemplate[] = "Template/MergeServer/MergeServerBuyView";

  Ref<MergeServerBuyItem> buyItem;

  void Fields(Binder& b) override;
};

// Goods at a discount, each a few times.
class MergeServerBuyMediator : public MergeServerPageMediator<MergeServerBuyView> {
 public:
  MergeServerBuyMediator();

 private:
  // Runs over all the values of dictBuy, including offers that are sold out.
  void Fill() override { view->ShowList(view->buyItem, ValuesOf(Model().dictBuy)); }
};

}  // namespace G
