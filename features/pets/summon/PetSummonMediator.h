#pragma once

#include "features/items/ItemVO.h"
#include "features/pets/PetSummon.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;

struct PetSummonView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetSummonView";

  // What one draw or ten cost, in draw items and in the currency that buys those.
  struct DrawButton {
    int draws;
    Ref<Button> button;
    Ref<ExtendImage> imgItem, costIcon;
    Ref<Text> txtItem, costNum;
  };
  struct PetSummonPanel {
    std::array<DrawButton, 2> buttons{{{1}, {10}}};
    Ref<SceneNode> noFreeDraw1, freeDraw1, txtNoFreeChance, effectRoot;
    Ref<Button> btnFree, btnTip;
    Ref<Text> txtFreeTime, txtRestFreeChance, txtFirstTenGet, txtHighDraw, txtLeftNum;
  };
  std::array<PetSummonPanel, 2> panels;
  Ref<Button> btnExchange, btnDecompose;

  PetSummonPanel& PanelOf(PetSummonType type) { return panels.at(static_cast<int>(type)); }
  void Fields(Binder& b) override;
};

// The third page of the pet panel: both kinds of summons side by side.
class PetSummonMediator : public WindowMediator<PetSummonView> {
 public:
  PetSummonMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Prepare(const Ptr<PetSummon>& kind);
  void updateDrawBtnState(PetSummonType type);
  static void ShowCost(const PetSummonView::DrawButton& parts, const PetSummon& kind);
  void ShowFreeDraw(const PetSummon& kind);
  void ShowDrawsLeft();
  void RefreshNormal() { updateDrawBtnState(PetSummonType::Normal); }
  void RefreshAdvanced() { updateDrawBtnState(PetSummonType::Advanced); }
  void RefreshBoth() { RefreshNormal(), RefreshAdvanced(); }
  void OnItemsChanged(const ItemList& items);
  void OnItemChanged(const Ptr<ItemVO>& item);
};

}  // namespace G
