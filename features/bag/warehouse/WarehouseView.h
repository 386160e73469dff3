#pragma once

#include "features/bag/BagTabs.h"
#include "features/bag/SlotGrid.h"

namespace G {

// A cell beside or in the warehouse. One tap shows the item's tip, two quick ones move it to the other side.
class TwoTapCell : public SlotCell {
 protected:
  TwoTapCell(float wait, const NoteName<Ptr<ItemVO>>& show, const NoteName<int>& move)
      : wait_(wait), show_(show), move_(move) {}
  void ItemCellViewOnClick() override;
  void Frame() override;
  void Disabled() override { tapped_ = moving_ = {}; }

 private:
  const float wait_;  // for the second tap, in seconds
  const NoteName<Ptr<ItemVO>> show_;
  const NoteName<int> move_;

  Ptr<ItemVO> tapped_, moving_;
  float tappedAt_ = 0;
};

class parcelLoopItem : public TwoTapCell {
 public:
  parcelLoopItem();
  void ScrollCellContent(const List<Any>& entry) override;

 protected:
  bool IsLocked(int index) const override;
};

class warehouseLoopItem : public TwoTapCell {
 public:
  warehouseLoopItem();

 protected:
  bool IsLocked(int index) const override;
  void LockedCellOnClick() const override;
};

// The button that the item's tip gets.
struct WarehouseTipButton : Component {
  static constexpr char kTemplate[] = "Template/BagPack/BtnCenter";

  Ref<Button> button;
  Ref<Text> label;

  void Fields(Binder& b) override;
};

struct WarehouseView : SlotPage {
  static constexpr char kTemplate[] = "Template/BagPack/WarehouseView";

  BagTabs tabs;
  Ref<Button> ArrangementBtn, ArrangementBtn2;  // the first of each pair is the bag's
  Ref<LoopList> loopScrollrect, loopScrollrect2;
  Ref<Text> ParcelCount, title, info;
  Ref<SceneNode> PropTipPosPreset;

  void Fields(Binder& b) override;
};

}  // namespace G
