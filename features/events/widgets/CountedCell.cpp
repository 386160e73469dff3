/*
 * Fills the cell first, then overwrites and shows its count, so the given number stands.
 */
#include "features/events/widgets/CountedCell.h"

#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"

namespace G {

void ShowCounted(ItemCell& cell, int itemId, int count) {
  cell.UpdateItemCell(itemId);
  cell.txtItemCount->SetText(std::to_string(count));
  ShowPart(cell.txtItemCount, true);
}

}  // namespace G
