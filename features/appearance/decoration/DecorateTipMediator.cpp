/*
 * Opens a small window about one decoration when a note names an item, and closes it on another
 * note or a tap on its mask. The item id is turned into a decoration row, which then supplies the
 * icon, the name and the item cell.
 */
#include "features/appearance/decoration/DecorateTipMediator.h"

#include "config/StaticGroup.h"
#include "config/records/DecoPo.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/appearance/DecorateResolveProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"

namespace G {

void DecorateTipView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(MaskBg, "MaskBg");
  b.Part(EImgIcon, "EImgIcon");
  b.Part(ItemCell, "ItemCell");
  b.Part(TxtName, "TxtName");
  b.Part(TxtDes1, "TxtDes1");
}

DecorateTipMediator::DecorateTipMediator() : WindowMediator("DecorateTipMediator") {
  On(NotificationConstant::SHOW_DECORATE_TIP_VIEW, &DecorateTipMediator::Show);
  On(NotificationConstant::HIDE_DECORATE_TIP_VIEW, &DecorateTipMediator::Hide);
}

void DecorateTipMediator::Show(int itemId) {
  const auto deco = DecorateResolveProxy::GetDecoPoByItemId(itemId);
  // An item that unlocks no decoration opens nothing. While a tip is open, a further request is
  // dropped, not shown in its place.
  if (view || !deco) return;
  view.Open({.path = DecorateTipView::kTemplate}, [this, deco](DecorateTipView& v, bool) {
    Click(v.MaskBg, [this] { Hide(); });
    v.ItemCell->UpdateItemCell(deco->itemId);
    Localize(v.TxtName, deco->name);
    DecorateOverProxy::SetDecoIcon(v.EImgIcon, deco->id, true);
    v.TxtDes1->SetText(Find<NewItemPo>(deco->itemId)->descrip());
  });
}

}  // namespace G
