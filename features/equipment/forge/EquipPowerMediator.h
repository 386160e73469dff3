#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemIconCell;
struct EquipAttrUpItem;
struct EquipPage;
struct EquipPowerVO;
struct EquipSlotGroup;
struct EquipTarget;

// A level at which the extra reward of a position grows.
struct EquipPowerLoopItem : LoopItem {
  Ref<Text> txtLv, txtAttr, txtValue, txtState;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct EquipPowerView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipPower";

  Ref<EquipSlotGroup> group;
  Ref<EquipTarget> target;
  std::vector<Ref<EquipAttrUpItem>> attrUpList;
  std::vector<Ref<ItemIconCell>> costItemList;
  Ref<Button> btnPower, btnAutoPower, btnTips, btnBack, btnSuit;
  Ref<Text> txtPower, txtAutoPower, txtTips, txtBack, texTips, txtTipsTittle;
  Ref<SceneNode> cost, arrow, maxTips, effectRoot;
  Ref<SceneNode> Tips;  // the panel of the stages
  Ref<LoopList> loop;

  void Fields(Binder& b) override;
  void Created() override;

  void ShowDetail(const EquipPowerVO& power) const;
  void ShowAttributes(const EquipPowerVO& power) const;
  void ShowCost(const EquipPowerVO& power) const;
  void ShowStageTitle(const EquipPowerVO& power) const;
  void ShowStages(int position) const;
  void PlayEffect() const;
};

// The page that enhances positions. The levels that the server sends reach the model through it: one at a time while it
// is shown, else at once.
class EquipPowerMediator : public WindowMediator<EquipPowerView> {
 public:
  EquipPowerMediator();

 private:
  void Show(const EquipPage& shown);
  void BindButtons();
  void Pick(int position);
  void EnhanceAll();
  void RefreshPieces();
  void RefreshCost();
  void Close();

  bool IsCurrentTab() const { return view && view->Node().Active(); }
  void StartPlayback() { PlayStep(1); }
  void PlayStep(int turn);
  void RaiseNext(int turn);
  void ApplyPending();

  Ptr<EquipPowerVO> curSelect;
};

}  // namespace G
