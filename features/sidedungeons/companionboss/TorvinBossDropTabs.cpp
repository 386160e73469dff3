/*
 * Drives the two tabs of dropped equipment, which share one mediator base and differ in their
 * traits, their source of items and their buttons. Show adopts the page, prepares the list and
 * calls Rebuild, which also runs on each update note. Rebuild fetches the drops, selects the first
 * and pads the grid with empty slots. A click on a cell travels through the list's selection
 * callback and a notification to OnCellSelected. Both paths end in Select, which keeps the marked
 * item, the details and the log text in step.
 */
#include "features/sidedungeons/companionboss/TorvinBossDropTabs.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemDetails.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void TorvinBossDropItem::Fields(Binder& b) {
  b.Part(emptyBg, "Bg");
  b.Part(cell, "ItemCell");
}

// An itemId of 0 marks a padding slot: it shows the background alone, and returning early leaves
// it without a cell update or a new click action.
void TorvinBossDropItem::OnRenderer() {
  const auto item = GetData<Ptr<ItemVO>>();
  emptyBg->SetActive(item->itemId == 0);
  ShowPart(cell, item->itemId != 0);
  if (item->itemId == 0) return;
  cell->UpdateItemCell(item);
  cell->onClickAction = [this](const Any&) { Select(); };
}

void TorvinBossDropView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<TorvinBossDropItem>(listRenderere, "Scroll View/List");
  b.Part(txtCount, "CountText");
  b.Part(txtLog, "LogText");
  b.Part(btnLog, "LogButton");
  b.Part(none, "None");
}

void TorvinBossWaitRedeemView::Fields(Binder& b) {
  TorvinBossDropView::Fields(b);
  b.Part(Explain, "Explain");
  b.Part(btnCancel, "CancelButton");
  b.Part(btnRedeem, "RedeemButton");
}

void TorvinBossWaitRedeemView::updatePopInfo(const Ptr<ItemVO>& item) { Explain->ShowDetails(item); }

void TorvinBossWaitGetView::Fields(Binder& b) {
  TorvinBossDropView::Fields(b);
  b.Part(Explain, "Explain");
}

// Called with none when the list is empty; that, or an item without a config row, hides the
// details altogether.
void TorvinBossWaitGetView::updatePopInfo(const Ptr<ItemVO>& item) {
  const auto po = item ? G::Find<NewItemPo>(item->itemId) : Row<NewItemPo>();
  ShowPart(Explain, bool(po));
  if (!po) return;
  Explain->ShowHeader(item, po);
  Explain->ItemCellView->onClickAction = [po](ItemIconCell&) { PropTip::Show(po); };  // only the row has attributes
}

TorvinBossDropMediator::TorvinBossDropMediator(const Traits& traits) : WindowMediator(traits.name), traits_(traits) {
  On(traits.show, &TorvinBossDropMediator::Show);
  On(traits.update, &TorvinBossDropMediator::Rebuild, When::Live);
  On(traits.selected, &TorvinBossDropMediator::OnCellSelected, When::Live);
  On(traits.hide, &TorvinBossDropMediator::Close);
}

void TorvinBossDropMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  // The list must be initialised before Rebuild hands it data. The callback reports the cell
  // through this tab's own note, so the other tab doesn't react.
  view->listRenderere->InitRendererList([this](DynamicInfinityItem& row) {
    SendNotification(traits_.selected, row.Node().Get<TorvinBossDropItem>()->cell);
  });
  Click(view->btnLog, [this] { SendNotification(NotificationConstant::SHOW_TORVINBOSS_EQUIPLOG_VIEW, traits_.tab); });
  BindButtons();
  Rebuild();
}

void TorvinBossDropMediator::Rebuild() {
  constexpr std::size_t kLeastSlots = 20, kColumns = 5;
  auto slots = Drops();
  // Taken before the padding, so the text counts real drops: seven of them read 7/50 in the redeem
  // tab. The capacity is for display and limits nothing here.
  view->txtCount->SetText(Format("{0}/{1}", slots.size(), traits_.capacity));
  // Drops may return objects that were marked earlier, so the marks are cleared before one is set
  // again.
  for (const auto& item : slots) item->select = false;
  const auto first = slots.empty() ? Ptr<ItemVO>() : slots.front();
  // The selection is about to move without a click. Noting it lets Redeem refuse a press that was
  // meant for the previous piece.
  if (itemVo && itemVo != first) gaveWay_.Note();
  Select(first);
  // Fills up to whole rows of five and at least 20 slots: 7 drops give 20, and 23 give (23 + 4) /
  // 5 * 5 = 25. All the added slots share one blank item. This comes after the selection, so
  // Rebuild can't select a blank.
  slots.resize(std::max(kLeastSlots, (slots.size() + kColumns - 1) / kColumns * kColumns), New<ItemVO>());
  view->listRenderere->SetDataProvider(std::move(slots));
}

void TorvinBossDropMediator::OnCellSelected(const Ref<ItemCell>& cell) {
  gaveWay_ = {};  // the player has chosen himself
  Select(cell->itemVo);
  // Select changes the marks on the items; the visible rows show them after this redraw.
  view->listRenderere->RefreshDataProvider();
}

// The old item is unmarked before itemVo is replaced, as its mark could not be reached through
// itemVo afterwards.
void TorvinBossDropMediator::Select(const Ptr<ItemVO>& item) {
  if (itemVo) itemVo->select = false;
  itemVo = item;
  if (itemVo) itemVo->select = true;
  view->updatePopInfo(item);
  view->none->SetActive(!item);
  view->txtLog->SetText(LogLine());
}

// The sentence needs both a name from the log and a price from the config; without either, the
// text is empty.
std::string TorvinBossDropMediator::LogLine() const {
  if (!itemVo) return "";
  const auto entry = TorvinBossProxy::Instance().GetEquipLog(traits_.logType, itemVo->itemId);
  const auto cost = TorvinBossProxy::RedemptionCost(itemVo->itemId);
  return entry && cost ? Localized(traits_.logText, entry->roleName, *cost) : "";
}

TorvinBossWaitRedeemMediator::TorvinBossWaitRedeemMediator()
    : TorvinBossDropMediator({.name = "TORVINBOSS_WAITREDEEM_MEDIATOR",
                              .show = NotificationConstant::SHOW_TORVINBOSS_WAITREDEEM_VIEW,
                              .update = NotificationConstant::UPDATE_TORVINBOSS_WAITREDEEM_VIEW,
                              .hide = NotificationConstant::HIDE_TORVINBOSS_WAITREDEEM_VIEW,
                              .selected = NotificationConstant::SHOW_TORVINBOSS_WAITREDEEM_ITEM,
                              .capacity = 50,
                              .logType = TorvinBossLogType::RedeemWait,
                              .logText = 70002017,
                              .tab = 1}) {}

// Returns a copy, so the padding in Rebuild doesn't reach the list that ItemProxy holds.
std::vector<Ptr<ItemVO>> TorvinBossWaitRedeemMediator::Drops() const {
  const auto& items = ItemProxy::Instance()->GetWaitRedeemitemList();
  return {items.begin(), items.end()};
}

void TorvinBossWaitRedeemMediator::BindButtons() {
  // The base knows the page as a TorvinBossDropView. This tab must be shown with a redeem page,
  // since the reference cast throws std::bad_cast for another type.
  const auto& page = dynamic_cast<TorvinBossWaitRedeemView&>(*view);
  Click(page.btnRedeem, [this] { Redeem(); });
  Click(page.btnCancel, [this] { GiveUp(); });
}

void TorvinBossWaitRedeemMediator::Redeem() {
  // No selection and no price both leave cost empty, so itemVo is known to be set by the time its
  // index is sent.
  const auto cost = itemVo ? TorvinBossProxy::RedemptionCost(itemVo->itemId) : std::nullopt;
  if (!cost || gaveWay_.Refuses()) return;
  // Having exactly the price is enough: at a price of 100, 99 gives the tip and 100 sends the
  // request.
  if (ResourcePointProxy::Instance()->getPoint(ResourcePointType::SILVERINGOT) < *cost) return Tip(22500212);
  TorvinBossProxy::SendC2SRedeemEquip(itemVo->index, true);
}

// A change of the list, such as the last answer brings, moves the selection, and another piece must not be lost for it.
void TorvinBossWaitRedeemMediator::GiveUp() const {
  const auto act = [this, asked = itemVo] {
    // The dialog may be answered after a rebuild. Index and item are compared instead of pointers,
    // so a new object for the same piece passes, while a selection moved from index 3 to 0 sends
    // nothing.
    if (!asked || !itemVo || itemVo->index != asked->index || itemVo->itemId != asked->itemId) return;
    TorvinBossProxy::SendC2SRedeemEquip(asked->index, false);
  };
  Confirm(Localized(21800280), Localized(70002016), act);
}

TorvinBossWaitGetMediator::TorvinBossWaitGetMediator()
    : TorvinBossDropMediator({.name = "TORVINBOSS_WAITGET_MEDIATOR",
                              .show = NotificationConstant::SHOW_TORVINBOSS_WAITGET_VIEW,
                              .update = NotificationConstant::UPDATE_TORVINBOSS_WAITGET_VIEW,
                              .hide = NotificationConstant::HIDE_TORVINBOSS_WAITGET_VIEW,
                              .selected = NotificationConstant::SHOW_TORVINBOSS_WAITGET_ITEM,
                              .capacity = 100,
                              .logType = TorvinBossLogType::Get,
                              .logText = 70002026,
                              .tab = 2}) {}

std::vector<Ptr<ItemVO>> TorvinBossWaitGetMediator::Drops() const {
  std::vector<Ptr<ItemVO>> items;
  for (const auto& drop : TorvinBossProxy::Instance().listWaitRedeemMsg) {
    // The index is the position in the list, read before the append, so the first drop gets 0.
    // Each call makes new objects, and a selection from before a rebuild is therefore a different
    // object.
    items.push_back(
        New<ItemVO>(ItemVO{.index = static_cast<int>(items.size()), .itemId = drop.itemId, .num = 1, .bind = 1}));
  }
  return items;
}

}  // namespace G
