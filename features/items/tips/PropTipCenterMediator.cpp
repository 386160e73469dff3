/*
 * Compares an item with the one worn in its place, using a window that serves just as an anchor
 * for the tip. The mediator finds the worn item by subType, opens the window, shows the tip and
 * closes the window again.
 */
#include "features/items/tips/PropTipCenterMediator.h"

#include "config/records/NewItemPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "ui/UiNotes.h"

namespace G {

void PropTipCenterView::showCompareTips(const Ptr<ItemVO>& compare, const Ptr<ItemVO>& equip) const {
  PropTip::Show(compare, RefTo(&Node()), equip);
}

PropTipCenterMediator::PropTipCenterMediator() : WindowMediator("PropTipCenterMediator") {
  On(NotificationConstant::EQUIPMENT_TIPS_COMPARE, &PropTipCenterMediator::Compare);
}

void PropTipCenterMediator::Compare(const Ptr<ItemVO>& item) {
  const auto po = item ? Find<NewItemPo>(item->itemId) : nullptr;
  // Without an item or its record there is no subType to look up.
  if (!po) return;
  const auto worn = ItemProxy::Instance()->getRoleEquipByType(po->subType);
  view.Open({.path = PropTipCenterView::kTemplate}, [this, item, worn](PropTipCenterView& v, bool) {
    v.showCompareTips(item, worn);
    view.Close();  // the tip has its place: an open window would keep all offers waiting
  });
}

}  // namespace G
