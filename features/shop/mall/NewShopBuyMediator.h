/*
 * Declares the purchase window and its mediator, which ties one shop entry to a bounded count: the
 * entry supplies limits and price, and the count is checked against them through tryUpdateNum.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/keyboard/CountInput.h"

namespace G {

class ExtendImage;
class ItemIconCell;
class ShowModelView;
struct NewItemPo;
struct NewShopData;
struct GoodsWanted;

struct NewShopBuyView : BaseUIView {
  static constexpr char kTemplate[] = "Template/NewShop/NewShopBuyView";

  Ref<SceneNode> panelBuy, numInput;
  Ref<Button> btnClose, btnDecrease, btnIncrease, btnNumBuy, btnPurchase;
  Ref<ItemIconCell> itemCell;
  Ref<Text> txtName, txtDetail, txtNum, txtCost, txtLimit;
  Ref<ExtendImage> imgResource;
  Ref<Toggle> ToggleGoldAuto;
  Ref<ShowModelView> model;

  void Fields(Binder& b) override;
};

// Buys so many of one entry of the shop, or leads to the currency that is missing.
class NewShopBuyMediator : public WindowMediator<NewShopBuyView> {
 public:
  NewShopBuyMediator();

 private:
  void ShowByData(const Ptr<NewShopData>& goods) { Show(goods, 1); }
  void ShowByItem(const GoodsWanted& wanted);
  void Show(const Ptr<NewShopData>& goods, int count);
  void Bind();
  void initView();
  static std::string DetailOf(const NewItemPo& item);
  std::string LimitText() const;
  void DisplayModel(const NewItemPo& item);

  // Returns the count to use, not whether `num` was allowed; 0 comes back only while typing.
  int tryUpdateNum(int num, bool typing) const;
  void OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source);
  void updateBuyNum();
  void Purchase();
  void Close() { view.Close(); }
  void Closed() override;

  // Filled by Show before anything is drawn; the methods that read it do so without a null check.
  Ptr<NewShopData> data;
  // Holds a callback bound to this object, so the mediator must stay at its address.
  CountInput buyCount;
};

}  // namespace G
