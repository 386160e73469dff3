/*
 * Runs the shop page: five goods lists behind toggles, the last with its own column of score tabs.
 * showView adopts the page and opens the tab held by NewShopProxy; switchTab hides the old list,
 * marks the new toggle and calls Fill, which loads the goods. Rows draw themselves from the data
 * they are given and report presses by notification. The chosen score tab lives in NewShopProxy,
 * where the rows and Fill both read it.
 */
#include "features/shop/mall/NewShopMediator.h"

#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/shop/NewShopProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopNotes.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"

namespace G {

static Color ShopTabColour(bool selected) { return NADUtils::StringToColor(selected ? "#B6752FFF" : "#4D5061FF"); }

void ShopLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  // The empty path binds the row's root, so the whole row acts as the button.
  b.Part(btn, "");
  b.Part(itemCell, "ItemCell");
  b.Part(txtName, "Name/Text");
  b.Part(labelBlue, "LabelBlue");
  b.Part(discount, "Discount");
  b.Part(txtDiscount, "Discount/Text");
  b.Part(txtPrice, "Price");
  b.Part(imgResource, "Resource");
}

void ShopLoopItem::ScrollCellContent(const List<Any>& content) {
  const auto data = content.at(1).As<Ptr<NewShopData>>();
  txtName->SetText(CUtils::GetItemName(data->goods.itemId, true));
  ShowPrice(txtPrice, data->goods.resourceType, data->goods.price);
  ItemIcon(imgResource, data->goods.resourceType);
  labelBlue->SetActive(data->isReachMax);
  // Values below 1 mean no reduction and hide the badge. A value of 8 reads "8折".
  discount->SetActive(data->discount >= 1);
  txtDiscount->SetText(Format("{0}折", data->discount));
  // Set before the item is updated, so that the cell is drawn with the effect already switched on
  // or off.
  itemCell->IsDisplayQEffect = !data->isReachMax;
  itemCell->UpdateItemById(data->goods.itemId, 0);
  SetDisabled(btn, data->isReachMax);  // last, as it reaches only what is shown

  const auto buy = [data] {
    // The limit is tested again at the press, since it may have been reached after the row was
    // drawn.
    if (!data->isReachMax) NoteSender::SendNotification(NotificationConstant::SHOW_NEW_SHOP_BUY_BY_SHOP_DATA, data);
  };
  Click(btn, buy);
  itemCell->onClickAction = [buy](ItemIconCell&) { buy(); };
}

void ShopScoreLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(btn, "");
  b.Part(select, "Select");
  b.Part(txtName, "Text");
}

void ShopScoreLoopItem::ScrollCellContent(const List<Any>& content) {
  const int tab = content.at(1).As<int>();
  const bool selected = tab == NewShopProxy::Instance().selectedScoreType;
  select->SetActive(selected);
  txtName->SetText(NewShopProxy::GetTypeName(tab));
  txtName->SetColor(ShopTabColour(selected));
  // The selected tab can't be pressed again, which spares a needless reload.
  btn->interactable = !selected;
  ClickEnabled(btn, [tab] {
    // The choice must be stored before the notification, because switchScroeTab redraws rows and
    // goods from it.
    NewShopProxy::Instance().selectedScoreType = tab;
    NoteSender::SendNotification(NotificationConstant::REFRESH_SELECTED_SCORE_SHOP);
  });
}

void NewShopView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(toggleGroup, "Toggles");
  b.EachChild(toggles, "Toggles", static_cast<int>(lists.size()));
  b.Part(score, "Score");
  b.Part(empty, "Empty");
  b.Rows<ShopScoreLoopItem>(scrollRectScore, "Score/ScoreList");
  // The paths must follow the order of NewShopType, as toggles, lists and kGoods in Fill share its
  // value as their index.
  for (auto list = lists.begin();
       const char* path : {"DiscountLoop", "YubiLoop", "YuanbaoLoop", "MoneyLoop", "Score/Loop Vertical Scroll Rect"}) {
    b.Rows<ShopLoopItem>(*list++, path);
  }
}

NewShopMediator::NewShopMediator() : WindowMediator("NEW_SHOP_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_NEW_SHOP_VIEW, &NewShopMediator::showView);
  On(N::REFRESH_SELECTED_SCORE_SHOP, &NewShopMediator::switchScroeTab, When::Live);
  On(N::HIDE_NEW_SHOP_VIEW, &NewShopMediator::HideSelectedShop, When::Live);
  On({N::GET_ITEM_NAD, N::RESOURCEPOINT_UPDATA, N::COMMERCETOTALVIEW_GET_BUY, N::SHOW_STORE, N::STORE_DEAL,
      N::SHOPVIEW_GET_SHOP_BUY, N::SHOPVIEW_GET_DATA},
     &NewShopMediator::Refill, When::Live);
}

void NewShopMediator::showView(const Ref<SceneNode>& page) {
  // Handlers are added only when Adopt reports a newly taken page, so showing the same page again
  // does not double them.
  if (view.Adopt(page)) addEvent();
  if (!view) return;
  NewShopProxy::RequestCounts();
  view->scrollRectScore->ClearCells();
  view->scrollRectScore->SetRows(NewShopProxy::GetScoreTypes());
  view->scrollRectScore->RefreshCells();
  switchTab(NewShopProxy::Instance().shopType);
}

void NewShopMediator::addEvent() {
  for (int i = 0; const auto& toggle : view->toggles) {
    toggle->SetGroup(view->toggleGroup);
    // Each handler captures its own tab; the counter moves on inside the capture, once per toggle.
    toggle->changed.Add([this, tab = NewShopType{i++}](bool on) {
      // Ignores the toggle that goes off and a press on the tab already shown.
      if (on && tab != selectShopType) switchTab(tab);
    });
  }
}

void NewShopMediator::switchTab(NewShopType tab) {
  // Must run while selectShopType still names the old tab, since it decides whether the score
  // navigation has to be hidden.
  HideSelectedShop();
  selectShopType = tab;
  for (int i = 0; const auto& toggle : view->toggles) {
    const bool selected = NewShopType{i++} == tab;
    // Set quietly, so that marking the toggles does not lead back into switchTab.
    toggle->SetQuietly(selected);
    toggle->Node().Find("Label")->Get<Text>()->SetColor(ShopTabColour(selected));
  }
  view->score->SetActive(tab == NewShopType::Score);
  ShowPart(view->lists.at(static_cast<int>(tab)), true);
  Fill(true);
  if (tab == NewShopType::Score) SendNotification(NotificationConstant::OPEN_NAVIGATION, SCORE_SHOP_NAVI_KAY);
}

void NewShopMediator::switchScroeTab() {
  view->scrollRectScore->RefreshCells();
  Fill(true);
}

void NewShopMediator::Fill(bool isClear) {
  // Loaders by NewShopType. The discount list is a fixed tab of the score shop, while the last
  // entry follows the score tab selected at the time of the call.
  static constexpr std::array<NewShopProxy::GoodsList (*)(), 5> kGoods{
      [] { return NewShopProxy::GetScoreShopData(NewShopProxy::kDiscountTab); },
      [] { return NewShopProxy::GetRmbShopList(ResourcePointType::SILVERINGOT); },
      [] { return NewShopProxy::GetRmbShopList(ResourcePointType::GOLDINGOT); },
      NewShopProxy::GetMoneyShopList,
      [] { return NewShopProxy::GetScoreShopData(NewShopProxy::Instance().selectedScoreType); },
  };
  const auto goods = kGoods.at(static_cast<int>(selectShopType))();
  const auto list = view->lists.at(static_cast<int>(selectShopType));
  // Cells are thrown away only if a clear is wanted and the number of rows differs: going from 12
  // goods to 7 clears, from 12 to 12 reuses the cells.
  if (isClear && list->Count() != std::ssize(goods)) list->ClearCells();
  view->empty->SetActive(goods.empty());
  list->SetRows(goods);
  list->RefreshCells();
}

void NewShopMediator::HideSelectedShop() {
  if (selectShopType == NewShopType::Score) {
    SendNotification(NotificationConstant::HIDE_RESOURCE_POINT_NAVI_VIEW, SCORE_SHOP_NAVI_KAY);
  }
  // Hides all lists, not just the selected one, so the result does not depend on which was shown
  // before.
  for (const auto& list : view->lists) ShowPart(list, false);
  view->score->SetActive(false);
}

}  // namespace G
