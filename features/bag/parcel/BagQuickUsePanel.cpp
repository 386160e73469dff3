/*
 * Shows a list of item stacks over the bag, each row with its own use button, plus one button that
 * uses them all. SetData supplies the stacks and keeps them in _list, which AllUseonClick later
 * walks through.
 */
#include "features/bag/parcel/BagQuickUsePanel.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "features/bag/ItemRoutes.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void BagQuickUseItem::Fields(Binder& b) {
  b.Part(itemCell, "Item/ItemCell");
  b.Part(txtName, "NameText");
  b.Part(btnUse, "UseButton");
}

void BagQuickUseItem::OnRenderer() {
  const auto stack = GetData<Ptr<ItemVO>>();
  const auto po = Find<NewItemPo>(stack->itemId);
  itemCell->UpdateItemCell(stack);
  txtName->SetText(ColorUtil::GetColorStringByQualityBlack(po->name().Text(), po->quality));
  // The row's stack is captured by value, but its count is read at the click, so the whole stack
  // is used as it stands then.
  Click(btnUse, [stack] { ItemRoutes::UseStack(stack, stack->num); });
}

void BagQuickUsePanel::Fields(Binder& b) {
  b.Part(maskQuickUse, "MaskBg");
  b.Part(btnQuickUseClose, "Content/btn_close");
  b.Part(btnAllUse, "Content/AllUseButton");
  b.Rows<BagQuickUseItem>(listRenderere, "Content/listContainer/List");
  b.Part(none, "Content/None");
}

void BagQuickUsePanel::Created() {
  Click(maskQuickUse, [this] { HidePanel(); });
  Click(btnQuickUseClose, [this] { HidePanel(); });
  Click(btnAllUse, [this] { AllUseonClick(); });
  listRenderere->InitRendererList();
}

void BagQuickUsePanel::SetData(const ItemList& list) {
  _list = list;
  listRenderere->SetDataProvider(list);
  none->SetActive(list->empty());
}

void BagQuickUsePanel::AllUseonClick() {
  // Before the first SetData there is no list, and the click leaves the panel open.
  if (!_list) return;
  for (const auto& stack : _list) ItemRoutes::UseStack(stack, stack->num);
  HidePanel();
}

}  // namespace G
