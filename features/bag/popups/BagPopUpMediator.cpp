/*
 * Runs one window with six panels, for buying slot rows, resetting the stove and confirming a
 * discard, a decomposition or a merge. A notification leads to a show method, which goes through
 * Open; that shows a single panel, sets up what the panels share and then runs the caller's fill
 * for the rest. Purchases are checked against the player's copper before a request goes out.
 * parcelRows_ and warehouseRows_ count row requests until an update notification takes them off,
 * and block a new purchase meanwhile.
 */
#include "features/bag/popups/BagPopUpMediator.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/StovePo.h"
#include "config/records/SystemParamPo.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/ShopNotes.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"

namespace G {

void BagPopUpView::Fields(Binder& b) {
  // The order must match Mode, whose value is the index into both this array and panels.
  constexpr std::array kPanels{"UnlockParcelSellView", "UnlockWarehouseSellView", "ResetStoveView",
                               "DiscardView",          "DecomposeView",           "MergeView"};
  BaseUIView::Fields(b);
  b.Part(BtnClose, "Bg/CommonTitle/BtnClose/Close");
  for (int mode = UnlockParcel; mode <= Merge; ++mode) {
    const std::string path = kPanels.at(mode);
    Panel& panel = panels.at(mode);
    b.Part(panel.node, path);
    b.Part(panel.title, path + "/Text");
    b.Part(panel.btnCancel, path + "/BtnCancel");
    b.Part(panel.cancelText, path + "/BtnCancel/Text");
    b.Part(panel.btnConfirm, path + "/BtnConfirm");
    b.Part(panel.confirmText, path + "/BtnConfirm/Text");
    // The modes up to ResetStove cost something; the later panels have no price nodes bound, and
    // Open skips the price icon for them.
    if (mode > ResetStove) continue;
    b.Part(panel.priceInfo, path + "/Currencyadequate/Text");
    b.Part(panel.price, path + "/Currencyadequate/Price");
    b.Part(panel.priceIcon, path + "/Currencyadequate/Icon");
  }
  b.Part(btnDecrease, "UnlockParcelSellView/btnDecrease");
  b.Part(txtUnlockNum, "UnlockParcelSellView/NumBuy/Text");
  b.Part(btnAdd, "UnlockParcelSellView/btnAdd");
}

BagPopUpMediator::BagPopUpMediator() : WindowMediator("BagPopUpMediator") {
  namespace N = NotificationConstant;
  using Me = BagPopUpMediator;
  On(N::ITEM_CELL_UNLOCK, &Me::showUnlockParcelView);
  On(N::WAREHOURSE_ITEM_CELL_UNLOCK, &Me::showUnlockWarehouseView);
  On(N::RESET_STOVEMATERIAL_COUNT, &Me::showResetStoveMaterialCount);
  On(N::DISCARD_CONFIRM_VIEW, &Me::showDiscardView);
  On(N::DECOMPOSESCARD_CONFIRM_VIEW, &Me::showDecomposecardView);
  On(N::MERGE_CONFIRM_VIEW, &Me::showMergeView);
  On(N::CLOSE_BAGPOPUP, &Me::closeView);
  On(N::CLEARSTATCK, &Me::closeView);
  On(N::PARCEL_ITEM_CELL_UPDATE, &Me::OnParcelRow);
  On(N::WAREHOUSE_ITEM_CELL_UPDATE, &Me::OnWarehouseRow);
}

void BagPopUpMediator::Open(BagPopUpView::Mode mode, std::function<void(const Panel&)> fill) {
  view.Open({.path = BagPopUpView::kTemplate}, [this, mode, fill = std::move(fill)](BagPopUpView& box, bool) {
    const Panel& panel = box.panels.at(mode);
    for (const Panel& each : box.panels) each.node->SetActive(&each == &panel);
    for (const auto& button : {box.BtnClose, panel.btnCancel}) Click(button, [this] { closeView(); });
    Localize(panel.cancelText, 22500183);
    Localize(panel.confirmText, 22500184);
    if (panel.priceIcon) {
      const auto copper = Find<NewItemPo>(ResourcePointType::COPPER);
      ShowSprite(panel.priceIcon, copper->atlas.Text(), copper->icon.Text(), true);
    }
    // Runs last, so a caller may replace the shared texts set above.
    fill(panel);
  });
}

void BagPopUpMediator::showUnlockParcelView() {
  // While a row is still being opened, openCount lags behind, and the price worked out from it
  // would be that of a row already asked for.
  if (parcelRows_) return Tip(22500103);
  if (!ItemProxy::Instance()->getCanUnlockCell(false)) return;
  Open(BagPopUpView::UnlockParcel, [this](const Panel& panel) {
    Click(view->btnDecrease, [this] { showParcelPrice(_unlockNum - 1); });
    Click(view->btnAdd, [this] { showParcelPrice(_unlockNum + 1); });
    Click(panel.btnConfirm, [this] {
      BuyRows(NotificationConstant::SEND_ITEM_CELL_UNLOCK, _unlockNum, getUnlockParcelPrice(), parcelRows_);
    });
    Localize(panel.priceInfo, 22500186);
    // Starts over at one row, as _unlockNum still holds the choice of the last visit.
    showParcelPrice(1);
  });
}

void BagPopUpMediator::showParcelPrice(int rows) {
  constexpr Color kLacking{1, 0, 0, 1}, kEnough{86 / 255.0f, 86 / 255.0f, 86 / 255.0f, 1};
  const int rowsLeft = static_cast<int>(RowPrices().size()) - ItemProxy::Instance()->openCount;
  // Capped by the rows that have a price of their own, then raised to at least 1. With 8 prices
  // and 6 rows bought, asking for 3 gives 2; with 8 bought, rowsLeft is 0 and the choice stays at
  // 1.
  _unlockNum = std::max(std::min(rows, rowsLeft), 1);
  const Panel& panel = view->panels.at(BagPopUpView::UnlockParcel);
  const int price = getUnlockParcelPrice();
  view->txtUnlockNum->SetText(std::to_string(_unlockNum));
  Localize(panel.title, 22500185, _unlockNum);
  panel.price->SetText(std::to_string(price));
  panel.price->SetColor(Copper() < price ? kLacking : kEnough);
}

void BagPopUpMediator::showUnlockWarehouseView() {
  if (warehouseRows_) return Tip(22500103);
  Open(BagPopUpView::UnlockWarehouse, [this](const Panel& panel) {
    Click(panel.btnConfirm, [this] {
      BuyRows(NotificationConstant::SEND_WAREHOUSE_CELL_UNLOCK, 1, getUnlockWarehousePrice(), warehouseRows_);
    });
    Localize(panel.title, 22500187);
    Localize(panel.priceInfo, 22500186);
    panel.price->SetText(std::to_string(getUnlockWarehousePrice()));
  });
}

void BagPopUpMediator::BuyRows(const NoteName<>& request, int rows, int price, Asked<>& opening) {
  // The price covers all rows together, so no part of the order is sent when copper falls short.
  if (Copper() < price) return SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  closeView();
  // The request carries no count: three rows go out as three requests, and opening is raised once
  // for each.
  for (int row = 0; row < rows; ++row) {
    SendNotification(request);
    opening.Add();
  }
}

int BagPopUpMediator::getUnlockParcelPrice() const {
  int price = 0;
  // Sums from the first row not yet bought: with openCount 2 and _unlockNum 3 it adds the prices
  // of rows 2, 3 and 4, counted from 0.
  for (int row = 0; row < _unlockNum; ++row) price += PriceOfRow(ItemProxy::Instance()->openCount + row);
  return price;
}

int BagPopUpMediator::getUnlockWarehousePrice() { return PriceOfRow(ItemProxy::Instance()->wareHouseOpenCount); }

std::vector<int> BagPopUpMediator::RowPrices() { return StringUtil::SplitInt1(Param(SystemParamType::Bag_Open)); }

// The last price holds for all further rows.
int BagPopUpMediator::PriceOfRow(int rowsBought) {
  const auto prices = RowPrices();
  // With prices 10, 20 and 30, a rowsBought of 1 costs 20 and one of 5 costs 30. The list must not
  // be empty, as size() - 1 would wrap around and at() would throw.
  return prices.at(std::min<std::size_t>(rowsBought, prices.size() - 1));
}

void BagPopUpMediator::showResetStoveMaterialCount(Row<StovePo> stovePo) {
  Open(BagPopUpView::ResetStove, [this, cost = stovePo->resetCost](const Panel& panel) {
    Click(panel.btnConfirm, [this, cost] { BtnResetStoveOnClick(cost); });
    panel.title->SetText("是否重置炼炉次数？");
    Localize(panel.priceInfo, 22500186);
    panel.price->SetText(std::to_string(cost));
  });
}

void BagPopUpMediator::BtnResetStoveOnClick(int cost) {
  if (Copper() >= cost) return sendRestStove();
  const std::function<void()> afterExchange = [this] { sendRestStove(); };
  // With a cost of 500 and 300 copper the note asks for 200, and it carries the reset along as a
  // callback.
  SendNotification(NotificationConstant::OPEN_PE_SILVER, MoneyLack{cost - Copper(), afterExchange});
}

void BagPopUpMediator::sendRestStove() {
  closeView();
  SendNotification(NotificationConstant::SEND_RESET_OPEN_MATERIAL);
}

int BagPopUpMediator::getUnlockResetStovePrice() {
  int cost = 0;
  for (const auto stove : All<StovePo>()) {
    // The last row that fits the level wins, so the rows must come in rising order of lv. With lv
    // 1, 20 and 40, level 25 takes the cost of the second.
    if (stove->lv <= MyRole().level) cost = stove->resetCost;
  }
  // Zero means that no row fitted, or that the fitting one costs nothing; both fall back to row 1.
  return cost != 0 ? cost : Find<StovePo>(1)->resetCost;
}

void BagPopUpMediator::showDiscardView(int slot) {
  AskAbout(ItemProxy::Instance()->GetItemByIndex(slot), BagPopUpView::Discard, Localized(22500189),
           [](int index) { SendNotification(NotificationConstant::DELETE_ITEM, index); });
}

void BagPopUpMediator::showDecomposecardView(int slot) {
  AskAbout(ItemProxy::Instance()->GetItemByIndex(slot), BagPopUpView::Decompose, Localized(22500188),
           [](int index) { SendNotification(NotificationConstant::SEND_BREAK_ITEM, index); });
}

void BagPopUpMediator::showMergeView(const Ptr<ItemVO>& item) {
  AskAbout(item, BagPopUpView::Merge, Localized(22500190, Find<NewItemPo>(item->itemId)->name()),
           ItemProxy::SendMergeItem);
}

// The answer holds only for the very stack that was asked about: the bag may be sorted while the box is open, and a
// stack that has changed is asked about again.
void BagPopUpMediator::AskAbout(const Ptr<ItemVO>& item, BagPopUpView::Mode mode, std::string title,
                                void (*act)(int slot)) {
  Open(mode, [=, this](const Panel& panel) {
    panel.title->SetText(title);
    Click(panel.btnConfirm, [=, this] {
      const auto now = ItemProxy::Instance()->Unmoved(item);
      // Suppose 20 pieces were asked about and 15 are left: nothing is sent, and the box is filled
      // again for the stack as it is now, so the next press is compared with 15.
      if (now && now->num != item->num) {
        PopTips::ShowPopTips(Format("数量已由{0}变为{1}，请再次确认", item->num, now->num));
        return AskAbout(now, mode, title, act);
      }
      closeView();
      now ? act(now->index) : Tip(ItemRoutes::kGoneTip);
    });
  });
}

int BagPopUpMediator::Copper() { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::COPPER); }

}  // namespace G
