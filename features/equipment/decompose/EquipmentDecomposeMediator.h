#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemCell;
struct DecomposeEquipment;

struct DecomposeChoice {
  Ptr<DecomposeEquipment> piece;
  std::function<void()> changed;
};

// A piece that a click selects or spares.
struct EquipmentDecomposeLoopItem : LoopItem {
  Ref<ItemCell> cell;
  Ref<Image> imgSelect;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

// A material that the selected pieces yield.
struct DecomposeEarnLoopItem : LoopItem {
  Ref<ItemCell> cell;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct EquipmentDecomposeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/EquipmentDecomposeView";

  Ref<Button> btnClose, btnDecompose;
  std::array<Ref<Toggle>, 5> togglesQuality;  // by `SelectQuality`
  Ref<Text> txtTips;
  Ref<LoopList> scrollRectDecompose;
  Ref<SceneNode> earnPanel;
  Ref<Button> btnCloseEarn, btnConfirm;
  Ref<LoopList> scrollRectEarn;

  void Fields(Binder& b) override;
};

// The window that breaks single pieces of the player's choice. Nothing opens it.
class EquipmentDecomposeMediator : public WindowMediator<EquipmentDecomposeView> {
 public:
  static constexpr char NAME[] = "EQUIPMENT_DECOMPOSE_MEDIATOR";

  EquipmentDecomposeMediator();

  void showView();
  void hideView() { view.Close(false); }

 private:
  void updateDecomposeBtnTip();
  void addEvent();
  void initView();
  void Rebuild();
  void Filter(int quality);
  void ShowEarned();
  void refreshDecomposePanel();
};

}  // namespace G
