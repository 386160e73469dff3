#pragma once

#include "features/items/ItemVO.h"
#include "net/Asked.h"
#include "ui/Window.h"

namespace G {

struct StovePo;

struct BagPopUpView : BaseUIView {
  static constexpr char kTemplate[] = "UI/BagPopUp/BagPopUpView";

  enum Mode { UnlockParcel, UnlockWarehouse, ResetStove, Discard, Decompose, Merge };
  struct Panel {
    Ref<SceneNode> node;
    Ref<Button> btnCancel, btnConfirm;
    Ref<Text> title, cancelText, confirmText;
    Ref<Text> priceInfo, price;  // these three only where something is paid
    Ref<Image> priceIcon;
  };

  std::array<Panel, Merge + 1> panels;  // by `Mode`
  Ref<Button> BtnClose, btnDecrease, btnAdd;
  Ref<Text> txtUnlockNum;

  void Fields(Binder& b) override;
};

// The one box in which bag and warehouse ask before copper is spent or an item is destroyed.
class BagPopUpMediator : public WindowMediator<BagPopUpView> {
 public:
  BagPopUpMediator();
  static int getUnlockResetStovePrice();  // at the role's level

 private:
  using Panel = BagPopUpView::Panel;

  void Open(BagPopUpView::Mode mode, std::function<void(const Panel&)> fill);
  void closeView() { view.Close(); }

  void showUnlockParcelView();
  void showParcelPrice(int rows);
  void showUnlockWarehouseView();
  void BuyRows(const NoteName<>& request, int rows, int price, Asked<>& opening);
  void OnParcelRow() { parcelRows_.Take(); }
  void OnWarehouseRow() { warehouseRows_.Take(); }
  int getUnlockParcelPrice() const;
  static int getUnlockWarehousePrice();
  static std::vector<int> RowPrices();
  static int PriceOfRow(int rowsBought);

  void showResetStoveMaterialCount(Row<StovePo> stovePo);
  void BtnResetStoveOnClick(int cost);
  void sendRestStove();

  void showDiscardView(int slot);
  void showDecomposecardView(int slot);
  void showMergeView(const Ptr<ItemVO>& item);
  void AskAbout(const Ptr<ItemVO>& item, BagPopUpView::Mode mode, std::string title, void (*act)(int slot));

  static int Copper();

  int _unlockNum = 1;
  Asked<> parcelRows_, warehouseRows_;  // being opened: the next one costs more
};

}  // namespace G
