#pragma once

#include "config/define/CommonEnum.h"
#include "features/bag/parcel/ParcelView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace G {

// The bag's page: its tabs, its grid and what can be done with the selected item.
class ParcelMediator : public WindowMediator<ParcelView> {
 public:
  static constexpr char NAME[] = "ParcelMediator";
  ParcelMediator();

  static void BtnSellOrDecomposeOnClick();

  // For the selected item; no button of the bag offers them.
  void BtnLock() const;
  void BtnUnLock() const;
  void BtnStallsale() const;

 private:
  using Tab = CommonEnum::ParcelType;
  using ItemAction = std::function<void(const Ptr<ItemVO>&)>;

  void showView(const Ref<SceneNode>& page);
  void bindEvent();
  void ChooseParcelTab(const Ptr<ItemVO>& item);
  void BtnTabOnClick(Tab tab);
  static void getParcelItemList();
  static void SortItem();
  void refreshCells() const;
  void ShowCells() const;
  void updateUserCount() const;
  void SetQuickUsePanel() const;
  bool parceViewAvailable() const { return view && view->Node().ActiveInScene(); }

  void selectPop();
  void Select(const Ptr<ItemVO>& item);
  void updatePopInfo();

  void OnBagChanged();
  void OnCellClicked(const Ptr<ItemVO>& item);
  void OnItemRemoved(const Ptr<ItemVO>& item);
  void OnCellsUnlocked();
  void OnInsightShown(const List<int>& itemAndSlot);

  // The buttons.
  void BindActions();
  void BuildActionRow();
  Ref<SceneNode> AddActionButton(std::string_view label) const;
  void BtnMore() const;
  void WithSelected(const ItemAction& act) const;
  void BtnArrangementOnClick() const;
  static void BtnEquipOnClick(const Ptr<ItemVO>& item);
  static void BtnDecompose(const Ptr<ItemVO>& item);
  static void BtnSale(const Ptr<ItemVO>& item);
  static void BtnChambersale(const Ptr<ItemVO>& item);

  std::string offered_;  // by the row of actions, which stays as it is while loot comes
  Ptr<ItemVO> itemVo;
  Ptr<ItemVO> TargetItemVo;  // to be selected at the next change of tab
  GaveWay gaveWay_;          // an item that is used up, to the first one
};

}  // namespace G
