/*
 * Keeps the bag's grid, counter, detail pane and selection in step with the item store. A change
 * of tab stores the tab in ItemProxy, fetches its items, sorts them, selects one and draws the
 * cells; a change in the bag fetches again but tries to keep the selection. The list lives in
 * ItemProxy and is shared, whereas itemVo, TargetItemVo and offered_ belong to this mediator. Each
 * selection passes through Select, which marks the cell and refreshes the pane.
 */
#include "features/bag/parcel/ParcelMediator.h"

#include "boot/GameReadyProxy.h"
#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/SlotGrid.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/shop/CommerceViewProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

ParcelMediator::ParcelMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = ParcelMediator;
  On(N::PARCEL_OPEN, &Me::showView);
  On(N::UPDATE_PARCEL_ITEM, &Me::OnBagChanged);
  On(N::UPDATE_BAGPROPINFO, &Me::OnCellClicked, When::Active);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnItemRemoved);
  On(N::PARCEL_ITEM_CELL_UPDATE, &Me::OnCellsUnlocked, When::Active);
  On(N::CHOOSE_PARCEL_TAB, &Me::ChooseParcelTab, When::Live);
  On(N::KNIGHTISLAND_CANWU_FINISHCAMEARPATH, &Me::OnInsightShown);
}

void ParcelMediator::showView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) bindEvent();
  if (!view) return;
  ShowPart(view->quickUsePanel, false);
  const bool needArrangement = SlotGrid::NeedsArrangement();  // before the list is sorted for display
  updateUserCount();
  CommerceViewProxy::CMD_COMMERCE_SHOP_PRE();  // what the chamber pays
  ChooseParcelTab({});
  if (needArrangement) SendNotification(NotificationConstant::SEND_SORTPARCE);
}

void ParcelMediator::bindEvent() {
  view->tabs.Bind([this](Tab tab) { BtnTabOnClick(tab); });
  view->OnEnableCallBack = [this] {
    SortItem();
    OnBagChanged();
  };
  Localize(view->Explain->Btn_UserText, 19910027);
  Localize(view->Explain->Btn_EquipText, 19910020);
  BindActions();
}

// The target must be set before the tab is chosen, because the tab's handler reaches selectPop,
// which reads it. Without an item the first tab is chosen and its first item selected.
void ParcelMediator::ChooseParcelTab(const Ptr<ItemVO>& item) {
  ItemProxy::Instance()->Bagtype = Tab::None;
  TargetItemVo = item;
  view->tabs.Choose(TargetItemVo ? TargetItemVo->packTab : 0);
}

void ParcelMediator::BtnTabOnClick(Tab tab) {
  gaveWay_ = {};
  ItemProxy::Instance()->Bagtype = tab;
  getParcelItemList();
  selectPop();
  ShowCells();
  const ItemList& items = ItemProxy::Instance()->BagitemList;
  const auto chosen = std::ranges::find(items, itemVo);
  // Brings the selected item into view: at position 12 the list scrolls to 12, and with nothing
  // found it goes to the top.
  view->loopScrollrect->ScrollTo(chosen == items.end() ? 0 : static_cast<int>(chosen - items.begin()));
}

void ParcelMediator::getParcelItemList() {
  const auto store = ItemProxy::Instance();
  store->BagitemList = SlotGrid::BagItems(store->Bagtype);
}

void ParcelMediator::SortItem() {
  // Sorts the shared list in place, highest first, by itemIndex, then id, count and binding. Two
  // stacks of one item holding 5 and 20 come out as 20, 5; full ties keep their order.
  std::ranges::stable_sort(*ItemProxy::Instance()->BagitemList, std::greater(), [](const Ptr<ItemVO>& item) {
    return std::tuple(Find<NewItemPo>(item->itemId)->itemIndex, item->itemId, item->num, item->bind);
  });
}

void ParcelMediator::refreshCells() const {
  SortItem();
  ShowCells();
}

void ParcelMediator::ShowCells() const {
  const auto store = ItemProxy::Instance();
  // The number of cells comes from SlotGrid and not from the length of the list, so it is worked
  // out anew at each drawing.
  store->BagTotalCount = SlotGrid::BagCellCount();
  SlotGrid::Show(*view->loopScrollrect, store->BagTotalCount, store->BagitemList);
}

void ParcelMediator::updateUserCount() const { view->ParcelCount->SetText(SlotGrid::BagCounter()); }

void ParcelMediator::SetQuickUsePanel() const {
  // A hidden panel is not filled, so whoever shows it must activate it before calling this.
  if (!view->quickUsePanel->Node().ActiveInScene()) return;
  // Reads the Consume tab whatever tab is open, and so leaves BagitemList alone.
  view->quickUsePanel->SetData(Where(*SlotGrid::BagItems(Tab::Consume), [](const Ptr<ItemVO>& item) {
    return item->subType == CommonEnum::PropSubType::Resources;
  }));
}

void ParcelMediator::selectPop() {
  const ItemList& items = ItemProxy::Instance()->BagitemList;
  SortItem();
  // Forgetting the offered labels makes BuildActionRow build the row afresh, and thus folded.
  offered_.clear();
  Select(items->empty() ? nullptr : TargetItemVo ? TargetItemVo : items->front());
}

void ParcelMediator::Select(const Ptr<ItemVO>& item) {
  itemVo = item;
  // A target counts once; if it stayed, the next change of tab would select it again.
  TargetItemVo = {};
  SlotGrid::Select(*view->loopScrollrect, ItemProxy::Instance()->BagitemList, item);
  updatePopInfo();
}

void ParcelMediator::updatePopInfo() {
  if (view->Explain->updatePopInfo(itemVo)) BuildActionRow();
}

// The selection stays, wherever a sorting has put it, and no cell changes its place.
void ParcelMediator::OnBagChanged() {
  // The store's list is renewed even while the page is hidden; just the widgets wait until it can
  // be seen.
  getParcelItemList();
  if (GameReadyProxy::IsRenewing()) SortItem();  // the server has told all of it again, in its own order
  if (!parceViewAvailable()) return;
  const auto kept = itemVo ? ItemProxy::Instance()->Follow(itemVo) : nullptr;
  // Select leaves offered_ alone, so an unfolded row stays open while the same item is followed.
  // If the item is gone, selectPop sorts the list and falls back to the first one.
  kept ? Select(kept) : selectPop();
  ShowCells();
  updateUserCount();
  SetQuickUsePanel();
}

void ParcelMediator::OnCellClicked(const Ptr<ItemVO>& item) {
  gaveWay_ = {};  // the player has chosen himself
  offered_.clear();
  Select(item);
}

void ParcelMediator::OnItemRemoved(const Ptr<ItemVO>& item) {
  // Compared by slot and not by pointer, since the notification may carry another object for the
  // same slot.
  if (itemVo && itemVo->index == item->index) {
    itemVo = {};
    // Noted so that a click on the use button meant for the vanished item can be refused by
    // gaveWay_ instead of hitting its successor.
    gaveWay_.Note();
  }
  if (!parceViewAvailable()) return;
  SlotGrid::EmptySlot(*view->loopScrollrect, item->index);
  updateUserCount();
  updatePopInfo();
  SetQuickUsePanel();
}

void ParcelMediator::OnCellsUnlocked() {
  if (view->ParcelCount->GetText() == SlotGrid::BagCounter()) return;  // told again
  updateUserCount();
  refreshCells();
  view->loopScrollrect->ScrollTo(0);
}

// The scene that showed the insight has hidden the windows.
void ParcelMediator::OnInsightShown(const List<int>& itemAndSlot) {
  UIManager::uiCamera()->cullingMask = engine::LayerMask({"UI", "UI_Effect"});
  const int itemId = itemAndSlot.at(0), slot = itemAndSlot.at(1);
  // The notification brings just an id and a slot, so a new ItemVO with its other fields at their
  // defaults stands for the stack, and the count is given as 1.
  ItemRoutes::UseStack(New<ItemVO>(ItemVO{.index = slot, .itemId = itemId}), 1);
}

}  // namespace G
