/*
 * Declares the shop in three layers: a row, the panel with its rows, and the mediator that drives
 * both. The views merely hold parts bound by path in Fields, while the selection and the amount
 * live in the mediator.
 */
#pragma once

#include "features/appearance/decoration/DecorateWidgets.h"

namespace G {

class ItemCell;
struct DecoPo;

struct DecorateExchangeItemView : Component {
  Ref<Toggle> toggle;
  // Written with G:: because the member has the same name as its type.
  Ref<G::ItemCell> ItemCell;
  Ref<Text> TxtName, TxtNum;
  Ref<ExtendImage> EImgMoney;
  Ref<SceneNode> GobjFalse, GobjTrue;

  void Show(const DecoPo& deco);
  void Fields(Binder& b) override;
};

struct DecorateExchangeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Decorate/DecorateExchangeView";
  Ref<Button> BtnClose, BtnBuy, BtnAdd, BtnSub;
  Ref<engine::ScrollView> ScrollView;
  Ref<ToggleGroup> ToggleGroupContent;
  Ref<DecorateExchangeItemView> GobjItem;
  Ref<Text> TxtName, TxtIntroduce, TxtPrice, TxtBuyNum;
  Ref<ExtendImage> EImgMoneyPrice;
  Ref<DecorateMoney> Money;

  Ref<DecorateExchangeItemView> Entry(int index) const;
  void Fields(Binder& b) override;
};

// The shop of decorations, a panel over the overview.
class DecorateExchangeMediator : public DecoratePageMediator<DecorateExchangeView> {
 public:
  DecorateExchangeMediator();

 private:
  void Show(const Ref<SceneNode>& body);
  void ShowGoods();
  void UpdateMoney();
  void Select(int index);
  void SetBuyNum(int count);
  void Buy();

  // Empty until a row has been chosen; SetBuyNum and Buy test for that.
  Row<DecoPo> selected_;
  // SetBuyNum keeps it at 1 or more.
  int curBuyNum = 1;
};

}  // namespace G
