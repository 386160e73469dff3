/*
 * Shows one gift at a time and lets the player buy it. A tab that goes on sends its id as a
 * notification, which reaches SelectItem; that looks up the purchase state and the config record
 * and fills the whole page. The chosen id stays in _selectId, which both the refresh and the buy
 * button use. Tab ids must therefore match the gift ids, counted from 1.
 */
#include "features/welfare/offers/OpenServerGiftMediator.h"

#include "config/StaticGroup.h"
#include "config/records/OpenServerGiftPo.h"
#include "features/items/Costs.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/OpenServerGiftProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"

namespace G {

void OpenServerGiftItem::Fields(Binder& b) {
  b.Part(toggle, "Toggle");
  b.Part(offLabel, "Label1");
  b.Part(onLabel, "Label2");
}

void OpenServerGiftItem::Created() {
  // The callback below covers later changes only, so the labels are first set from the toggle's
  // present state.
  ShowLabel(toggle->IsOn());
  toggle->changed.Add([this](bool on) {
    ShowLabel(on);
    // Switching tabs changes two toggles; only the one going on reports, so the page is filled for
    // the new gift and not for the one left.
    if (on) NoteSender::SendNotification(NotificationConstant::SELECT_OPENSERVERGIFT_ITEM, _id);
  });
}

void OpenServerGiftItem::ShowLabel(bool on) const {
  offLabel->SetActive(!on);
  onLabel->SetActive(on);
}

void OpenServerGiftView::Fields(Binder& b) {
  OpenServerOfferView::Fields(b);
  b.Parts(listItem, "GiftItem{0}", 1, 5);
  b.Part(btnBuy, "BuyButton");
  b.Part(txtBuy, "BuyButton/Text");
  b.Part(imgText, "GiftText");
  b.Part(imgIcon, "GiftIcon");
  b.Part(txtPrice, "Price");
  b.Part(txtPower, "Power/Value");
  b.Parts(listReward, "Reward/ItemCell{0}", 1, 5);
}

void OpenServerGiftView::Created() {
  OpenServerOfferView::Created();
  // Tabs get the ids 1 to 5 in the order of their parts.
  for (int id = 0; const auto& tab : listItem) tab->SetId(++id);
}

OpenServerGiftMediator::OpenServerGiftMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_OPENSERVERGIFT_VIEW, &OpenServerGiftMediator::ShowView);
  On(NotificationConstant::HIDE_OPENSERVERGIFT_VIEW, &OpenServerGiftMediator::HideView);
  On(NotificationConstant::UPDATE_OPENSERVERGIFT_VIEW, &OpenServerGiftMediator::UpdateView, When::Live);
  On(NotificationConstant::SELECT_OPENSERVERGIFT_ITEM, &OpenServerGiftMediator::SelectItem, When::Live);
}

void OpenServerGiftMediator::ShowView(const Ref<SceneNode>& page) {
  view.Adopt(page);
  Click(view->btnBuy, [this] { OnBuyClick(); });
  view->listItem.front()->toggle->SetOn(true);  // a page that comes back still has its last tab on
  // Called directly, so the page is filled even if the toggle was on already and reports no
  // change.
  SelectItem(1);
}

void OpenServerGiftMediator::SelectItem(int id) {
  constexpr char kAtlas[] = "OpenServerGift";
  // Stored before the lookups can fail, so a later UpdateView tries this same gift again.
  _selectId = id;
  const auto bought = OpenServerGiftProxy::Instance().IsBought(id);
  const auto po = Find<OpenServerGiftPo>(id);
  // bought is optional: no value means the state is not known, which differs from a known false.
  // The page then keeps its contents.
  if (!bought || !po) return;
  ShowRewards(view->listReward, ReadEntries<Reward>(po->reward));
  view->imgText->SetSprite(kAtlas, Format("Tex{0}", id), true);
  view->imgIcon->SetSprite(kAtlas, Format("Icon{0}", id), true);
  ShowPrice(view->txtPrice, ResourcePointType::SILVERINGOT, po->price);
  SetDisabled(view->btnBuy, *bought);
  Localize(view->txtBuy, *bought ? 19910114 : 19910115);
  view->txtPower->SetText(std::to_string(po->fightingCapacity));
}

void OpenServerGiftMediator::OnBuyClick() const {
  // Looked up anew at the click, since the state may have changed after the page was drawn.
  const auto bought = OpenServerGiftProxy::Instance().IsBought(_selectId);
  const auto po = Find<OpenServerGiftPo>(_selectId);
  if (!bought || !po) return;
  if (*bought) return Tip(19910114);
  if (CUtils::IsHaveResourcePointCount(ResourcePointType::SILVERINGOT, po->price)) {
    return OpenServerGiftProxy::SendC2SBuyOpenServerGift(_selectId);
  }
  Tip(22500212);
  SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
}

}  // namespace G
