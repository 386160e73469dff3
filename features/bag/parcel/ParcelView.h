/*
 * Declares the bag page, whose widgets are bound in Fields, and its cell, which overrides the
 * shared cell's filling, lock test and click.
 */
#pragma once

#include "features/bag/BagTabs.h"
#include "features/bag/SlotGrid.h"

namespace G {

// The names suffice here, since the page holds these two only through Ref.
class BagQuickUsePanel;
class ParcelDetails;

// A click selects the item.
class bagLoopItem : public SlotCell {
 public:
  void ScrollCellContent(const List<Any>& entry) override;

 protected:
  bool IsLocked(int index) const override;
  void ItemCellViewOnClick() override;
};

struct ParcelView : SlotPage {
  static constexpr char kTemplate[] = "Template/BagPack/ParcelView";

  BagTabs tabs;
  Ref<Button> ArrangementBtn, SellOrDecomposeBtn, ClearOutBtn, btnLeftTemplate;
  Ref<LoopList> loopScrollrect;
  Ref<Text> ParcelCount;
  Ref<ParcelDetails> Explain;
  Ref<BagQuickUsePanel> quickUsePanel;

  void Fields(Binder& b) override;
};

}  // namespace G
