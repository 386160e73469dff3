#include "features/bag/parcel/ParcelMediator.h"

#include "config/helpers/ColorUtil.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/bag/parcel/SlotGrid.h"
#include "features/items/ItemProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void ParcelView::Fields(Binder& b) {
  constexpr std::array kTabs{"AllTab", "EquipmentTab", "ConsumeTab", "OtherTab"};
  BaseUIView::Fields(b);
  b.Part(parcelToggleGroup, "TitleGroup");
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    b.Part(tabs.at(i).toggle, Format("TitleGroup/{0}", kTabs.at(i)));
    b.Part(tabs.at(i).label, Format("TitleGroup/{0}/{0}Text", kTabs.at(i)));
  }
  b.Part(ArrangementBtn, "ArrangementBtn");
  b.Part(SellOrDecomposeBtn, "SellOrDecomposeBtn");
  b.Rows<bagLoopItem>(loopScrollrect, "BagItemScroll View");
  b.Part(ParcelCount, "ParcelCapacity");
  b.Part(Explain, "Explain");
  b.Part(btnLeftTemplate, "BtnLeft");
  b.Part(quickUsePanel, "QuickUsePanel");
}

Routine ParcelView::CallBackLater() {
  co_await EndOfFrame();
  if (OnEnableCallBack) OnEnableCallBack();
}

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

void ParcelMediator::showView(const Any& page) {
  if (view.Adopt(page)) bindEvent();
  if (!view) return;
  LocalizationTextView();
  createLattice();
  updateUserCount();
  ChooseParcelTab({});
  if (std::exchange(needArrangement, false)) SendNotification(NotificationConstant::SEND_SORTPARCE);
}

void ParcelMediator::bindEvent() {
  for (const Tab tab : {Tab::All, Tab::Equipment, Tab::Consume, Tab::Other}) {
    const auto toggle = view->tabs.at(static_cast<int>(tab)).toggle;
    toggle->SetGroup(view->parcelToggleGroup);
    toggle->changed.Add([this, tab](bool on) {
      if (on) BtnTabOnClick(tab);
    });
  }
  view->OnEnableCallBack = [this] { refreshCells(); };
  BindActions();
}

void ParcelMediator::LocalizationTextView() const {
  constexpr std::array kTabTexts{19910019, 19910020, 19910021, 19910022};
  for (std::size_t i = 0; i < kTabTexts.size(); ++i) Localize(view->tabs.at(i).label, kTabTexts.at(i));
  Localize(view->Explain->Btn_UserText, 19910027);
  Localize(view->Explain->Btn_EquipText, 19910020);
  Localize(view->Explain->Price, 22500158);
}

void ParcelMediator::ChooseParcelTab(const Any& item) {
  view->parcelToggleGroup->SetAllOff();
  ItemProxy::Instance()->Bagtype = Tab::None;
  TargetItemVo = item.Try<Ptr<ItemVO>>().value_or(nullptr);
  const std::size_t tab = TargetItemVo ? TargetItemVo->packTab : 0;
  if (tab < view->tabs.size()) view->tabs.at(tab).toggle->SetOn(true);
}

void ParcelMediator::BtnTabOnClick(Tab tab) {
  if (std::exchange(ItemProxy::Instance()->Bagtype, tab) == tab) return;
  for (const auto& [toggle, label] : view->tabs) {
    label->SetColor(ColorUtil::StringToColor(toggle->IsOn() ? "b6752f" : "cbc1de"));
  }
  getParcelItemList();
  selectPop();
  ShowCells();
}

// The server is asked to close the gaps between the slots.
void ParcelMediator::getParcelItemList() {
  const auto store = ItemProxy::Instance();
  const ItemList& items = store->BagitemList = SlotGrid::BagItems(store->Bagtype);
  if (items == store->GetParcelItemList())
    needArrangement = items->empty() || items->back()->index != std::ssize(*items);
}

void ParcelMediator::createLattice() const { ItemProxy::Instance()->BagTotalCount = SlotGrid::BagCellCount(); }

void ParcelMediator::refreshCells() const {
  SlotGrid::SortItem(ItemProxy::Instance()->BagitemList);
  ShowCells();
}

void ParcelMediator::ShowCells() const {
  const auto store = ItemProxy::Instance();
  SlotGrid::Show(*view->loopScrollrect, store->BagTotalCount, store->BagitemList);
}

void ParcelMediator::updateUserCount() const { view->ParcelCount->SetText(SlotGrid::BagCounter()); }

void ParcelMediator::SetQuickUsePanel() const {
  if (!view->quickUsePanel->Node().ActiveInScene()) return;
  view->quickUsePanel->SetData(Where(*SlotGrid::BagItems(Tab::Consume), [](const Ptr<ItemVO>& item) {
    return item->subType == CommonEnum::PropSubType::Resources;
  }));
}

void ParcelMediator::selectPop() {
  const ItemList& items = ItemProxy::Instance()->BagitemList;
  SlotGrid::SortItem(items);
  Select(items->empty() ? nullptr : TargetItemVo ? TargetItemVo : items->front());
}

void ParcelMediator::Select(const Ptr<ItemVO>& item) {
  itemVo = item;
  TargetItemVo = {};
  if (itemVo) {
    for (const auto& each : ItemProxy::Instance()->BagitemList) each->select = each->index == itemVo->index;
    SlotGrid::ShowSelection(*view->loopScrollrect);
  }
  updatePopInfo();
}

void ParcelMediator::updatePopInfo() {
  if (view->Explain->updatePopInfo(itemVo)) BuildActionRow();
}

// While its slot is filled the selection stays, and no cell changes its place.
void ParcelMediator::OnBagChanged() {
  getParcelItemList();
  if (!parceViewAvailable()) return;
  const auto inSlot = itemVo ? ItemProxy::Instance()->GetItemByIndex(itemVo->index) : nullptr;
  inSlot ? Select(inSlot) : selectPop();
  ShowCells();
  updateUserCount();
}

void ParcelMediator::OnCellClicked(const Any& item) { Select(item.Try<Ptr<ItemVO>>().value_or(nullptr)); }

void ParcelMediator::OnItemRemoved(const Ptr<ItemVO>& item) {
  if (itemVo && itemVo->index == item->index) itemVo = {};
  if (!parceViewAvailable()) return;
  SlotGrid::EmptySlot(*view->loopScrollrect, item->index);
  updateUserCount();
  updatePopInfo();
  SetQuickUsePanel();
}

void ParcelMediator::OnCellsUnlocked() {
  createLattice();
  updateUserCount();
  refreshCells();
  view->loopScrollrect->ScrollTo(0);
}

// The scene that showed the insight has hidden the windows.
void ParcelMediator::OnInsightShown(const List<int>& itemAndSlot) {
  UIManager::uiCamera()->cullingMask = engine::LayerMask({"UI", "UI_Effect"});
  const int itemId = itemAndSlot.at(0), slot = itemAndSlot.at(1);
  ItemRoutes::UseStack(New<ItemVO>(ItemVO{.index = slot, .itemId = itemId}), 1);
}

}  // namespace G
