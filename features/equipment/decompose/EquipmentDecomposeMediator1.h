#pragma once

#include "features/equipment/EquipmentDecomposeProxy1.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ItemCell;

// A material that a tier yields.
struct EquipmentDecomposeRewardItemView1 : Component {
  Ref<Text> TxtCantent;
  Ref<G::ItemCell> ItemCell;

  void Fields(Binder& b) override;
  void Set(const IdNumberVo& idNumberVo);
};

// The row of one quality.
struct EquipmentDecomposeItemView1 : Component {
  Ref<Text> TxtNum;
  Ref<Toggle> ToggleAuto;
  Ref<EquipmentDecomposeRewardItemView1> GobjRewardItem;
  Ref<SceneNode> GobjGridReward;
  Ref<Image> ImgBtnAllDecompose;
  Ref<Text> TxtBtnAllDecompose;

  void Fields(Binder& b) override;
  void Set(const EquipmentDecomposeProxy1::EquipDecompose& tier, bool isAuto);
  void UpdateToggleAuto();
};

struct EquipmentDecomposeView1 : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/EquipmentDecomposeView1";

  std::array<Ref<EquipmentDecomposeItemView1>, EquipmentDecomposeProxy1::QualityTypes.size()> ItemViews;
  Ref<Button> BtnCloseClick;

  void Fields(Binder& b) override;
};

// The window that breaks equipment a quality at a time, and switches the automatic break.
class EquipmentDecomposeMediator1 : public WindowMediator<EquipmentDecomposeView1> {
 public:
  EquipmentDecomposeMediator1();

 private:
  void Show();
  void Init();
  void Update();
  void Hide() { view.Close(false); }
};

}  // namespace G
