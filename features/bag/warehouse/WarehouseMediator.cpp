/*
 * Shows the bag and the warehouse as two grids and moves an item from one to the other through a
 * button added to its tip. The lists, cell counts and chosen tab live in ItemProxy; this class
 * keeps only the selected item. Bag changes are drawn by updateParcelItem and warehouse changes by
 * updateWarehouseItem. A move is merely requested here, and the grids follow when the notes about
 * the changed items arrive.
 */
#include "features/bag/warehouse/WarehouseMediator.h"

#include "config/define/NoviceTrigger.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/quests/QuestNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"

namespace G {

WarehouseMediator::WarehouseMediator() : WindowMediator("WarehouseMediator") {
  namespace N = NotificationConstant;
  using Me = WarehouseMediator;
  On(N::WAREHOUSE_OPEN, &Me::ShowView);
  On(N::UPDATE_WAREHOUSE_ITEM, &Me::OnWarehouseChanged, When::Active);
  On(N::UPDATE_PARCEL_ITEM, &Me::updateParcelItem, When::Active);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnBagItemRemoved);
  On(N::DELETE_WAREHOUSE_ITEM_SUC, &Me::updateWarehouseItem, When::Live);
  On(N::PARCEL_ITEM_CELL_UPDATE, &Me::OnBagCellsUnlocked, When::Active);
  On(N::SHOW_IN_WAREHOUSE, &Me::showInWarehouse, When::Live);
  On(N::SHOW_REMOVE_WAREHOUSE, &Me::showRemoveWarehouse, When::Live);
  On(N::WAREHOUSE_ITEM_CELL_UPDATE, &Me::OnWarehouseCellsUnlocked, When::Live);
}

void WarehouseMediator::ShowView(const Ref<SceneNode>& page) {
  // The page is handed in by the sender of the note. Handlers are bound only when Adopt reports
  // true, and everything below needs a view.
  if (view.Adopt(page)) bindEvent();
  if (!view) return;
  const auto store = ItemProxy::Instance();
  // Has to be filled before updateWarehouseItem, which draws from this list and counts it for the
  // title.
  store->WarehouseList = store->GetWarehoursitemList();
  updateWarehouseItem();
  view->tabs.Choose(0);
  if (SlotGrid::NeedsArrangement()) SendNotification(NotificationConstant::SEND_SORTPARCE);
  SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OPEN_BAG_AT_FISRTCELL);
}

void WarehouseMediator::bindEvent() {
  view->tabs.Bind([this](BagTabs::Tab tab) { OnTab(tab); });
  // The notes that items were updated are heard only while the page is active, so both grids are
  // redrawn when it is enabled again.
  view->OnEnableCallBack = [this] {
    updateParcelItem();
    updateWarehouseItem();
  };
  Click(view->ArrangementBtn, [] { SendNotification(NotificationConstant::SEND_SORTPARCE); });
  Click(view->ArrangementBtn2, [] { SendNotification(NotificationConstant::SEND_SORTWAREHOUSE); });
  Localize(view->info, 22500179);
}

void WarehouseMediator::OnTab(BagTabs::Tab tab) {
  // Stored first, because updateParcelItem reads the tab from the proxy to choose the items. The
  // grid then returns to its start, as the old position belonged to another list.
  ItemProxy::Instance()->WareHousetype = tab;
  updateParcelItem();
  view->loopScrollrect->ScrollTo(0);
}

void WarehouseMediator::updateParcelItem() {
  const auto store = ItemProxy::Instance();
  // The selected item may have moved or gone, so its present state is looked up before it is
  // marked in the new list.
  if (itemVo) itemVo = store->Follow(itemVo);
  store->ParcelitemList = SlotGrid::BagItems(store->WareHousetype);
  store->parcelTotalCount = SlotGrid::BagCellCount();
  SlotGrid::Select(*view->loopScrollrect, store->ParcelitemList, itemVo);
  SlotGrid::Show(*view->loopScrollrect, store->parcelTotalCount, store->ParcelitemList);
  view->ParcelCount->SetText(SlotGrid::BagCounter());
}

void WarehouseMediator::updateWarehouseItem() {
  const auto store = ItemProxy::Instance();
  store->warehouseTotalCount = SlotGrid::WarehouseCellCount();
  SlotGrid::Show(*view->loopScrollrect2, store->warehouseTotalCount, store->WarehouseList);
  view->title->SetText(Format("{0}({1}/{2})", Localized(22500182), store->WarehouseList.size(), store->storeBagNum));
}

// Listens without a condition, so the selection is dropped even when there is no view; only the
// redraw needs one.
void WarehouseMediator::OnBagItemRemoved() {
  itemVo = {};
  if (view) updateParcelItem();
}

void WarehouseMediator::OnBagCellsUnlocked() {
  // Read before the redraw overwrites it. Comparing the counter's text shows whether anything
  // visible changed, so an update without effect leaves the scroll position alone.
  const std::string before = view->ParcelCount->GetText();
  updateParcelItem();
  if (view->ParcelCount->GetText() != before) view->loopScrollrect->ScrollTo(0);
}

// Takes the mark off the warehouse grid before redrawing it; the selection kept for the bag is not
// touched.
void WarehouseMediator::OnWarehouseChanged() {
  SlotGrid::Select(*view->loopScrollrect2, ItemProxy::Instance()->WarehouseList, {});
  updateWarehouseItem();
}

// Works like its counterpart for the bag, with the title as the measure: going from (12/40) to
// (12/45) scrolls to the start, while an unchanged title does not.
void WarehouseMediator::OnWarehouseCellsUnlocked() {
  const std::string before = view->title->GetText();
  updateWarehouseItem();
  if (view->title->GetText() != before) view->loopScrollrect2->ScrollTo(0);
}

void WarehouseMediator::showInWarehouse(const Ptr<ItemVO>& item) {
  ShowTip(item, 22500180, NotificationConstant::SEND_IN_WAREHOUSE);
}

void WarehouseMediator::showRemoveWarehouse(const Ptr<ItemVO>& item) {
  ShowTip(item, 22500181, NotificationConstant::SEND_REMOVE_WAREHOUSE);
}

// Serves both directions, which differ only in the button's text and the request. Both grids are
// given the item, so a mark left in the other one by an earlier choice goes away.
void WarehouseMediator::ShowTip(const Ptr<ItemVO>& item, int textId, const NoteName<int>& request) {
  const auto store = ItemProxy::Instance();
  itemVo = item;
  SlotGrid::Select(*view->loopScrollrect, store->ParcelitemList, item);
  SlotGrid::Select(*view->loopScrollrect2, store->WarehouseList, item);

  const auto move = [=] {
    PropTip::Hide();
    // The bag may change while the tip is open. The request carries only an index, which could by
    // then belong to another item, so a moved item ends in a tip instead.
    if (!store->Unmoved(item)) return Tip(ItemRoutes::kGoneTip);
    SendNotification(request, item->index);
  };
  // Set before Show, so that the tip about to open gets the extra button.
  PropTip::extContentAction = [=](const Ref<SceneNode>& row) {
    const auto node = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(WarehouseTipButton::kTemplate), row);
    const auto extra = node->Get<WarehouseTipButton>();
    Localize(extra->label, textId);
    Click(extra->button, move);
  };
  PropTip::Show(item, view->PropTipPosPreset);
}

}  // namespace G
