#pragma once

#include "features/bag/FoodProxy.h"
#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemCell;

// A food on the wheel.
struct FoodItem : Component {
  Ref<Button> btn;
  Ref<ExtendImage> imgQuality, imgIcon;
  Ref<SceneNode> beSelectGo, imgRedPoint;
  Row<NewItemPo> po;
  bool isSelect = false;

  void Fields(Binder& b) override;
  void SetFood(Row<NewItemPo> food);
  void UpdateSelect(Row<NewItemPo> selectedPo);
  void UpdateSelectDirect(bool marked) const;  // the mark alone
  void UpdateRed() const;
  void onBtnSelectClick() const;
  bool CheckIsThisItem(int itemId) const;
};

// What one attribute has gained from a food, and gains from each portion.
struct FoodEffectLoopItem : LoopItem {
  struct Line {
    FoodProxy::FoodEffect effect;
    int eaten = 0;
  };

  Ref<Text> txtPopertyName, txtParam1, txtParam2;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& entry) override;
};

// The page of the foods, with the wheel on which one is drawn.
class FoodView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Food/FoodView";

  Ref<SceneNode> panelR, panelAll, effectTitle, foodItemParent, powerRoot;
  Ref<Text> txtFoodName, txtNowUseInfo, txtLevelUpUseInfo, txtReachLimit;
  Ref<Text> txtDraw, txtAll, txtEffectName, txtEffectValue;
  Ref<Button> btnEat, btnDraw, btnAll, btnBack, btnMedicine;
  Ref<LoopList> scrollRectEffect;
  Ref<ItemCell> itemCell;
  Ref<FoodItem> foodItem;
  Ref<ExtendImage> imgResultFood;
  std::vector<Ref<FoodItem>> wheel;  // clockwise from the top

  void BuildWheel(const std::vector<Row<NewItemPo>>& foods);
  void StartDrawAnima(int startIdx);

 protected:
  void Fields(Binder& b) override;
  void Disabled() override { EndDrawAnima(); }

 private:
  Routine Spin(int start);
  void EndDrawAnima();
  void ShowResult(const FoodItem& drawn);

  bool drawing_ = false;
  Tween sequence;
};

}  // namespace G
