/*
 * Shows packs whose contents the player puts together, and the panel in which an item is chosen
 * for a slot. Each row draws its pack from the player's own record in ExcitingActivityProxy. A
 * click on a slot sends a notification that this mediator receives itself: ShowChoices opens the
 * panel, Select marks an item, and Confirm sends the choice to the server. The rows change when
 * the update notification runs Refresh, not when the choice is confirmed. Slot positions count
 * from 1 outside the rows and from 0 within them.
 */
#include "features/recharge/gifts/OptionalGiftMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/RechargePo.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/martial/WuXueProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void OptionalGiftItemView::Fields(Binder& b) {
  b.Part(TxtTitle, "TitleText");
  b.Part(TxtLimit, "LimitBg/LimitText");
  b.Parts(itemCells, "GridReward/Item{0}/ItemCell", 1, kSlots);
  b.Parts(selectButtons, "GridReward/Item{0}/SelectButton", 1, kSlots);
  b.Part(buyable, "State0");
  b.Part(BtnBuy, "State0/BtnBuy");
  b.Part(GobjRedPoint, "State0/RedPoint");
  b.Part(soldOut, "State1");
}

// Ties the row to a pack and sets what doesn't change with the player's progress; Update draws the
// rest and needs this to have run.
void OptionalGiftItemView::Bind(const Ptr<ExcitingSelectGiftBaseVo>& gift) {
  _selectGiftVo = gift;
  // If the product isn't found, the title keeps its former text.
  if (const auto product = RechargeProxy::getRechargePoByKeyId(gift->rechargeId))
    TxtTitle->SetText(product->price.Text());
  Click(BtnBuy, [this] { Buy(); });
  for (int i = 0; i < kSlots; ++i) {
    // Pack and slot are captured by value, as the clicks come long after the loop. The slot is
    // sent as text, so index 0 becomes "1".
    const auto choose = [gift, slot = std::to_string(i + 1)] {
      NoteSender::SendNotification(NotificationConstant::SHOW_OPTIONAL_GIFT_SELECT_VIEW, gift, slot);
    };
    Click(selectButtons.at(i), choose);
    // A filled slot opens the same panel as an empty one, so a choice can be replaced.
    Click(itemCells.at(i), choose);
  }
}

void OptionalGiftItemView::Update() const {
  constexpr int kMostPurchases = ExcitingSelectGiftSingleVo::kMostPurchases;
  // Refresh visits all rows of the view, including any that have no pack because there are fewer
  // packs than rows.
  if (!_selectGiftVo) return;
  const auto own = Own();
  for (int i = 0; i < kSlots; ++i) {
    const std::string& choice = own.rewards.at(i);
    ShowPart(selectButtons.at(i), choice.empty());
    ShowPart(itemCells.at(i), !choice.empty());
    // An empty choice has nothing to parse; its slot shows the select button in place of the cell.
    if (choice.empty()) continue;
    const auto [itemId, count] = ReadEntry<Reward>(choice);
    itemCells.at(i)->UpdateItemCell2(itemId, count);
  }
  TxtLimit->SetText(std::to_string(kMostPurchases - own.buyLimitTime));
  buyable->SetActive(own.buyLimitTime < kMostPurchases);
  soldOut->SetActive(own.buyLimitTime >= kMostPurchases);
  GobjRedPoint->SetActive(own.IsComplete());
}

// The record is looked up afresh on each call, with ValueOr covering a pack that has no entry yet.
// Update reads kSlots rewards from the result, so it must hold that many.
ExcitingSelectGiftSingleVo OptionalGiftItemView::Own() const {
  return ValueOr(ExcitingActivityProxy::Instance().selectGiftSingleList, _selectGiftVo->id);
}

void OptionalGiftItemView::Buy() const {
  // Payment starts only for a complete pack. The purchase limit is kept by Update, which hides
  // State0 and the button in it once the limit is reached.
  if (!Own().IsComplete()) return Tip(19911332);
  RechargeProxy::buyProductByKeyId(_selectGiftVo->rechargeId);
}

void OptionalGiftView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtCountDown, "TxtCountDown");
  b.EachChild(OptionalGiftItems, "OptionalGiftItems", 3);
  b.Part(goSelectGift, "SelectRewardPanel");
  b.EachChild(listSelectGift, "SelectRewardPanel/Content", 8);
  b.Part(txtName, "SelectRewardPanel/txtName");
  b.Part(txtItemDes, "SelectRewardPanel/txtItemDes");
  b.Part(btnSelectClose, "SelectRewardPanel/Title/CloseButton");
  b.Part(btnSelect, "SelectRewardPanel/SelectButton");
}

OptionalGiftMediator::OptionalGiftMediator() : WindowMediator("OptionalGiftMeditor") {
  On(NotificationConstant::SHOW_OPTIONAL_GIFT_VIEW, &OptionalGiftMediator::Show);
  On(NotificationConstant::UPDATE_OPTIONAL_GIFT_VIEW, &OptionalGiftMediator::Refresh, When::Live);
  On(NotificationConstant::HIDE_OPTIONAL_GIFT_VIEW, &OptionalGiftMediator::Hide);
  On(NotificationConstant::SHOW_OPTIONAL_GIFT_SELECT_VIEW, &OptionalGiftMediator::ShowChoices, When::Live);
}

void OptionalGiftMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  // Init binds the packs first, because a row without one would be skipped by Refresh.
  Init();
  Refresh();
}

void OptionalGiftMediator::Init() {
  const auto& model = ExcitingActivityProxy::Instance();
  FillCells(view->OptionalGiftItems, static_cast<int>(model.selectGiftBaseList.size()),
            [&](OptionalGiftItemView& row, int i) { row.Bind(model.selectGiftBaseList.at(i)); });
  if (const auto activity = model.Activity(ExcitingActivityType::OptionalGift)) {
    view->TxtCountDown->SetText(activity->Period());
  }
  view->goSelectGift->SetActive(false);
  // Closing the panel sends nothing, so the slot keeps its earlier item.
  Click(view->btnSelectClose, [this] { view->goSelectGift->SetActive(false); });
  Click(view->btnSelect, [this] { Confirm(); });
}

void OptionalGiftMediator::Refresh() {
  for (const auto& row : view->OptionalGiftItems) row->Update();
  RedPointMgr::UpdatePoint(RedPointType::EXCITING_OPTIONAL_GIFT);
}

// The body is the pack, the type its slot.
void OptionalGiftMediator::ShowChoices(const Ptr<ExcitingSelectGiftBaseVo>& gift, const Str& position) {
  _selectType = gift->id;
  _selectRewardPos = text::Int(position);
  const auto& choices = At1(gift->rewards, _selectRewardPos);
  view->goSelectGift->SetActive(true);
  FillCells(view->listSelectGift, static_cast<int>(choices.size()), [&](ItemCell& cell, int i) {
    const IdNumberVo item = choices.at(i);
    cell.UpdateItemCell2(item.id, item.num);
    // Index and item are copied, since the click comes after the fill has returned.
    cell.onClickAction = [=, this](const Any&) { Select(i, item); };
  });
  // Drops the item picked for another slot, so that Confirm can't send it for this one when the
  // list of choices is empty.
  _selectItemVo.reset();
  for (const auto& label : {view->txtName, view->txtItemDes}) label->SetText("");
  // The first item is picked in advance, so Confirm works without a further click.
  if (!choices.empty()) Select(0, choices.front());
}

void OptionalGiftMediator::Select(int index, const IdNumberVo& item) {
  _selectItemVo = item;
  // Goes over all the cells, which also takes the mark off the one selected before.
  for (const auto& cell : view->listSelectGift) cell->UpdateSelect(cell == view->listSelectGift.at(index));
  ShowItemDes(item.id);
}

void OptionalGiftMediator::ShowItemDes(int itemId) {
  const auto po = Find<NewItemPo>(itemId);
  view->txtName->SetText(po->name());
  const std::string ofArt = WuXueProxy::Instance().GetMaetialEffectDes(po);
  // The martial art's effect text is preferred; an item without one shows its ordinary
  // description.
  view->txtItemDes->SetText(ofArt.empty() ? po->descrip().Text() : ofArt);
}

void OptionalGiftMediator::Confirm() {
  if (!_selectItemVo) return Tip(21800964);
  ExcitingActivityProxy::ReqC2SActivitySelectGift(_selectType, _selectRewardPos,
                                                  Format("{0}|{1}", _selectItemVo->id, _selectItemVo->num));
  view->goSelectGift->SetActive(false);
}

}  // namespace G
