#pragma once

#include "config/define/CommonEnum.h"
#include "features/items/ItemVO.h"
#include "ui/Window.h"

namespace G {

class BagQuickUsePanel;
class ParcelDetails;

struct ParcelView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/ParcelView";

  struct Tab {
    Ref<Toggle> toggle;
    Ref<Text> label;
  };

  std::array<Tab, 4> tabs;  // by `ParcelType`
  Ref<ToggleGroup> parcelToggleGroup;
  Ref<Button> ArrangementBtn, SellOrDecomposeBtn, btnLeftTemplate;
  Ref<LoopList> loopScrollrect;
  Ref<Text> ParcelCount;
  Ref<ParcelDetails> Explain;
  Ref<BagQuickUsePanel> quickUsePanel;
  std::function<void()> OnEnableCallBack;  // at the end of the frame

  void Fields(Binder& b) override;
  void Enabled() override { StartRoutine(CallBackLater()); }
  Routine CallBackLater();
};

// The bag's page: its tabs, its grid and what can be done with the selected item.
class ParcelMediator : public WindowMediator<ParcelView> {
 public:
  static constexpr char NAME[] = "ParcelMediator";
  ParcelMediator();

  // For the selected item. The page itself has no buttons for them.
  void BtnSale() const;
  void BtnLock() const;
  void BtnUnLock() const;
  void BtnStallsale() const;

 private:
  using Tab = CommonEnum::ParcelType;
  using ItemAction = std::function<void(const Ptr<ItemVO>&)>;

  void showView(const Any& page);
  void bindEvent();
  void LocalizationTextView() const;
  void ChooseParcelTab(const Any& item);
  void BtnTabOnClick(Tab tab);
  void getParcelItemList();
  void createLattice() const;
  void refreshCells() const;
  void ShowCells() const;
  void updateUserCount() const;
  void SetQuickUsePanel() const;
  bool parceViewAvailable() const { return view && view->Node().ActiveInScene(); }

  void selectPop();
  void Select(const Ptr<ItemVO>& item);
  void updatePopInfo();

  void OnBagChanged();
  void OnCellClicked(const Any& item);
  void OnItemRemoved(const Ptr<ItemVO>& item);
  void OnCellsUnlocked();
  void OnInsightShown(const List<int>& itemAndSlot);

  // The buttons.
  void BindActions();
  void BuildActionRow();
  Ref<SceneNode> AddActionButton(int textId) const;
  void BtnMore() const;
  void WithSelected(const ItemAction& act) const;
  void SendSlot(std::string_view request) const;
  void BtnArrangementOnClick() const;
  static void BtnSellOrDecomposeOnClick();
  static void BtnEquipOnClick(const Ptr<ItemVO>& item);
  static void BtnDecompose(const Ptr<ItemVO>& item);

  Ptr<ItemVO> itemVo;
  Ptr<ItemVO> TargetItemVo;  // to be selected at the next change of tab
  bool needArrangement = false;
};

}  // namespace G
