#pragma once

#include "features/equipment/EquipUpVO.h"
#include "features/equipment/forge/EquipPageParts.h"
#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct EquipPage;

struct EquipUpView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipUp";

  Ref<EquipSlotGroup> group;
  Ref<EquipTarget> target, preview;
  Ref<SceneNode> arrow, attrGroup, cost, effectRoot;
  Ref<Text> txtDes, txtUp, maxTips;
  std::vector<Ref<EquipAttrUpItem>> attrRows;
  std::vector<Ref<ItemIconCell>> costCells;
  Ref<Button> btnUp, btnHelp;
  Ref<Image> imgUp;
  bool isRaisingTier = false;  // the request waits for the end of the effect

  void Fields(Binder& b) override;
  void SetInfo(const EquipUpVO& step) const;
  void SetCostItem(const EquipUpVO& step) const;

 private:
  using Lines = std::vector<EquipAttrUpItem::Texts>;

  void SetTopTip(const EquipUpVO& step) const;
  void SetAttrItem(const EquipUpVO& step) const;
  static Lines TierLines(const EquipUpVO& step);
  static Lines QualityLines(const EquipUpVO& step);
};

// The page of two tabs: one raises stars and quality of a worn piece, the other its tier.
class EquipUpMediator : public WindowMediator<EquipUpView> {
 public:
  EquipUpMediator();

 private:
  void ShowView(const EquipPage& shown);
  void HideView();
  int& Position() const;  // each tab has its own
  void EquipOnClick(int position);
  void Fill();
  void Refresh();
  void SetCostItem() { view->SetCostItem(curEquipUpVo); }
  void OnEquipUpClick();
  void RaiseTier();
  void Request(const ItemVO& piece, int upType);
  void OnAnswer();

  EquipUpVO curEquipUpVo;
  Asked<int> raising_;  // the kind of the step; the next one costs more
};

}  // namespace G
