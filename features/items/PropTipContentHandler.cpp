/*
 * Turns what the tip was opened with into a config row and writes the plain item content into the
 * main pane. An owned item goes first and is looked up by its `itemId`; otherwise the data itself
 * may hold the row.
 */
#include "features/items/PropTipContentHandler.h"

#include "config/records/NewItemPo.h"
#include "engine/canvas/LineLayout.h"
#include "features/items/ItemVO.h"
#include "ui/Widgets.h"

namespace G {

Ptr<ItemVO> PropTipContentHandler::OwnedItem() const { return data.Try<Ptr<ItemVO>>().value_or(nullptr); }

Row<NewItemPo> PropTipContentHandler::ItemRow() const {
  const auto owned = OwnedItem();
  return owned ? Find<NewItemPo>(owned->itemId) : data.Try<Row<NewItemPo>>().value_or(nullptr);
}

// Needs data that resolves to a row, since `po` is dereferenced at once.
void ItemTipContentHandler::ContentHandler() {
  const auto po = ItemRow();
  PropTipPane& pane = *propTipView.right;
  pane.ShowBackground(po->quality, false);
  pane.ShowItem(po);
  pane.txtPropDescLine02->SetText(Format("<color=8b98a1>{0}</color>", po->GetItemSubTypeInfo()));
  propTipView.left->propDescVerLayout->spacing = 8;
  // Without this the blocks of the last content would stay above the new ones.
  pane.Clear();
  pane.AddDivider(KLocalization::GetLocalString("物品描述"));
  pane.AddText(Description(po));
}

std::string ItemTipContentHandler::Description(Row<NewItemPo> po) const { return po->descrip().Text(); }

}  // namespace G
