/*
 * Fills the cell of one position with the item worn there and opens the item's tip on a click.
 * data takes whatever is passed, even none or item 0, for which the cell is hidden but not
 * cleared.
 */
#include "features/equipment/widgets/EquipItemView.h"

#include "features/items/ItemVO.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"

namespace G {

void EquipItemView::Fields(Binder& b) {
  b.Part(txtLv, "Text");
  b.Part(btnClick, "");
  b.Part(itemCell, "ItemIconCell");
}

void EquipItemView::Created() { HideParts(txtLv); }

void EquipItemView::SetData(const Ptr<ItemVO>& item) {
  data = item;
  const bool worn = item && item->itemId != 0;
  if (worn) {
    itemCell->UpdateItemByVo(item);
    itemCell->onClickAction = [item](ItemIconCell&) { PropTip::Show(item); };
  }
  ShowPart(itemCell, worn);
}

}  // namespace G
