#pragma once

#include "features/shop/NewShopType.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemIconCell;

struct ShopLoopItem : LoopItem {
  Ref<Button> btn;
  Ref<ItemIconCell> itemCell;
  Ref<Text> txtName, txtDiscount, txtPrice;
  Ref<SceneNode> labelBlue, discount;  // the first says "sold out"
  Ref<ExtendImage> imgResource;

  void ScrollCellContent(const List<Any>& content) override;
  void Fields(Binder& b) override;
};

// One of the score shops.
struct ShopScoreLoopItem : LoopItem {
  Ref<Button> btn;
  Ref<SceneNode> select;
  Ref<Text> txtName;

  void ScrollCellContent(const List<Any>& content) override;
  void Fields(Binder& b) override;
};

struct NewShopView : BaseUIView {
  static constexpr char kTemplate[] = "Template/NewShop/NewShopView";

  std::vector<Ref<Toggle>> toggles;    // by `NewShopType`
  std::array<Ref<LoopList>, 5> lists;  // the same
  Ref<ToggleGroup> toggleGroup;
  Ref<SceneNode> score, empty;  // the second says that nothing is on sale
  Ref<LoopList> scrollRectScore;

  void Fields(Binder& b) override;
};

// The shop page of the commerce window: five tabs of goods.
class NewShopMediator : public WindowMediator<NewShopView> {
 public:
  NewShopMediator();

 private:
  static constexpr char SCORE_SHOP_NAVI_KAY[] = "Shop_Score";

  void showView(const Ref<SceneNode>& page);
  void addEvent();
  void switchTab(NewShopType tab);
  void switchScroeTab();
  void Fill(bool isClear);
  void Refill() { Fill(false); }
  void HideSelectedShop();

  NewShopType selectShopType = NewShopType::Discount;
};

}  // namespace G
