#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
struct RechargePo;

// One product. A press buys it.
class Item_Recharge : public Component {
 public:
  Ref<Button> Btn_Main;
  Ref<ExtendImage> Image_Icon;
  Ref<Text> Text_TitleName, Text_Des, Text_GetNum, Text_Reward, Text_LeftDay;
  Ref<SceneNode> Image_GetMoneyType, Image_Recommond, ImageFreePlay, Image_RewardBG, firstRecharge;
  Ref<SceneNode> Image_Buy, btn_gift, GobjEffectNode;

  void UpdateUI(Row<RechargePo> po);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowBonus();
  void PlayEffect();
  void FitEffect() const;

  Row<RechargePo> mPo;
  bool isLoadEffect1 = false;
};

// A row of products.
struct Template_Recharge : Component {
  static constexpr int kCells = 3;

  Ref<SceneNode> Grid;
  std::vector<Ref<Item_Recharge>> List_Item;

  void Fields(Binder& b) override;
  void UpdateUI(std::span<const Row<RechargePo>> list);  // as many of them as it has cells
};

struct RechargeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Recharge/RechargeView";

  Ref<Button> Btn_Recharge;
  Ref<Template_Recharge> GO_Template;
  Ref<SceneNode> Grid;

  void Fields(Binder& b) override;
};

// The commerce window's page of paid products.
class RechargeMediator : public WindowMediator<RechargeView> {
 public:
  RechargeMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void UpdateUI();
};

}  // namespace G
