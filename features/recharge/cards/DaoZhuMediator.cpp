/*
 * Draws three cards with their rewards, prices and claim states, and offers buying or claiming for
 * several at once. Show adopts the page, wires the buttons, writes the fixed content and then
 * calls Refresh, which alone handles later updates. The state is read from DaoZhuProxy's dict on
 * each draw, so the mediator keeps no copy of it. Presses only start a purchase or send a request;
 * the page follows when UPDATE_DAOZHU_VIEW arrives.
 */
#include "features/recharge/cards/DaoZhuMediator.h"

#include "config/define/RechargeKeyType.h"
#include "config/helpers/GameApp.h"
#include "config/records/RechargePo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/DaoZhuProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "features/welfare/WelfareProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/widgets/Claim.h"

namespace G {

void DaoZhuCard::Fields(Binder& b) {
  b.Part(btnPurcase, "btnPurcase");
  b.Part(txtPrice, "btnPurcase/txtPrice");
  b.Part(txtMoney, "Money");
  b.Part(txtGold, "Gold");
  b.Part(tip, "tip");
  b.Part(btnReceive, "btnReceive");
  b.EachChild(items, "items", 3);
}

// Runs on Show but not on Refresh. The card's keyId must lead to a recharge row, since the product
// is used unchecked. The gold text is parameter 652 for the month card and 653 for the quarter
// card; for the forever card it is left untouched.
void DaoZhuCard::SetContent(const DaoZhuVo& card) const {
  txtPrice->SetText(std::to_string(card.price));
  ShowRewards(items, card.dayCashe);
  for (const auto& item : items) ShowPart(item->Node().Find("Vip"), false);
  const auto product = RechargeProxy::getRechargePoByKeyId(card.keyId);
  txtMoney->SetText(std::to_string(ReadEntry<Reward>(product->getMoneyNum).itemNum));
  if (card.type != DaoZhuVo::kForever) txtGold->SetText(Param(card.type == DaoZhuVo::kMonth ? 652 : 653));
}

// isGet means that a reward is waiting, not that it was taken. An open card therefore shows either
// the claim button or the time left.
void DaoZhuCard::SetState(const DaoZhuVo& card) const {
  ShowPart(btnPurcase, !card.isOpen);
  ShowPart(btnReceive, card.isGet);
  ShowPart(tip, card.isOpen && !card.isGet);
  tip->SetText(TimeLeft(card));
}

std::string DaoZhuCard::TimeLeft(const DaoZhuVo& card) {
  if (card.endTime <= 0) return Localized(20900001);
  // Whole days only, rounded down: two and a half days left give 2, the last hours give 0. The
  // lower bound keeps a card that has run out from showing a negative number.
  return Localized(19911158, std::max<std::int64_t>((card.endTime - GameApp::getServerTime()) / DateTime::kDay, 0));
}

void DaoZhuView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(monthCard, "Month");
  b.Part(quarterCard, "Quarter");
  b.Part(foreverCard, "Forever");
  b.Part(effectRoot, "EffectRoot");
  b.Part(btn2Buy, "Buy2Button");
  b.Part(btn3Buy, "Buy3Button");
  b.Part(txt2Buy, "Buy2Button/Text");
  b.Part(txt3Buy, "Buy3Button/Text");
  b.Part(btn3Receive, "Receive3Button");
  b.Part(txt3Receive, "Receive3Button/Text");
  b.Part(red3Receive, "Receive3Button/Red");
  b.Part(txtInfo, "InfoText");
}

// The member pointer names the cell within the view, so one loop can serve all three cards. A new
// card needs a row here and a larger array size in the header.
const DaoZhuMediator::Card DaoZhuMediator::kCards[] = {
    {&DaoZhuView::monthCard, DaoZhuVo::kMonth, RechargeKeyType::MONTH_CARD},
    {&DaoZhuView::quarterCard, DaoZhuVo::kQuarter, RechargeKeyType::QUARTER_CARD},
    {&DaoZhuView::foreverCard, DaoZhuVo::kForever, RechargeKeyType::FOREVER_CARD},
};

DaoZhuMediator::DaoZhuMediator() : WindowMediator("DAOZHU_MEDIATOR") {
  On(NotificationConstant::SHOW_DAOZHU_VIEW, &DaoZhuMediator::Show);
  On(NotificationConstant::UPDATE_DAOZHU_VIEW, &DaoZhuMediator::Refresh, When::Live);
}

void DaoZhuMediator::Show(const Ref<SceneNode>& page) {
  constexpr int kFrameQuality = 5;
  view.Adopt(page);
  BindButtons();
  for (const Card& card : kCards) ((*view).*card.cell)->SetContent(DaoZhuProxy::Instance().dict.At(card.type));
  Refresh();
  // The page can be shown more than once; without this check each Show would add another frame.
  if (view->effectRoot->ChildCount() == 0) AddQualityFrame(view->effectRoot, kFrameQuality, {4.5f, 1.3f, 1});
}

void DaoZhuMediator::BindButtons() {
  for (const Card& card : kCards) {
    const auto cell = (*view).*card.cell;
    Click(cell->btnPurcase, [card] { RechargeProxy::buyProductByKeyId(card.key); });
    Click(cell->btnReceive, [card] { DaoZhuProxy::SendC2SMonthCardReward(card.type); });
  }
  // The words are the key for the localized text, whose {0} takes the price from the recharge row
  // of the bundle.
  const auto showPrice = [](const Ref<Text>& label, const char* words, int key) {
    label->SetText(Format(KLocalization::GetLocalString(words), RechargeProxy::getRechargePoByKeyId(key)->price));
  };
  showPrice(view->txt2Buy, "{0}元 双卡同购", RechargeKeyType::MONTH_QUARTER_CARD);
  showPrice(view->txt3Buy, "{0}元 三卡同购", RechargeKeyType::ALL_CARD);
  Click(view->btn2Buy, [] { RechargeProxy::buyProductByKeyId(RechargeKeyType::MONTH_QUARTER_CARD); });
  ClickEnabled(view->btn3Buy, [] { RechargeProxy::buyProductByKeyId(RechargeKeyType::ALL_CARD); });
  Click(view->btn3Receive, [] {
    for (const Card& card : kCards) DaoZhuProxy::SendC2SMonthCardReward(card.type);
  });
}

void DaoZhuMediator::Refresh() {
  const auto& model = DaoZhuProxy::Instance();
  for (const Card& card : kCards) ((*view).*card.cell)->SetState(model.dict.At(card.type));
  ShowOffersForAll();
}

// Cards that are missing are offered together; when none is, their rewards can be claimed together.
void DaoZhuMediator::ShowOffersForAll() {
  const auto& cards = DaoZhuProxy::Instance().dict;
  const auto countOf = [&](bool DaoZhuVo::*flag) {
    return std::ranges::count_if(kCards, [&](const Card& card) { return cards.At(card.type).*flag; });
  };
  const bool hasForever = cards.At(DaoZhuVo::kForever).isOpen;
  const bool hasAll = countOf(&DaoZhuVo::isOpen) == std::ssize(kCards);
  const bool allWait = countOf(&DaoZhuVo::isGet) == std::ssize(kCards);
  // Either all three rewards wait or none does. With one or two waiting, the joint claim is hidden
  // and each card's own button has to be used.
  const bool claimsTogether = hasAll && (allWait || countOf(&DaoZhuVo::isGet) == 0);

  ShowPart(view->txtInfo, !hasAll);
  ShowPart(view->effectRoot, !hasAll || allWait);
  ShowPart(view->btn2Buy, hasForever && !hasAll);
  // Without the forever card this button is on offer. With all cards open and only some rewards
  // waiting, it fills the place of the joint claim but is disabled. With the forever card and
  // another one missing, btn2Buy stands in for it.
  ShowPart(view->btn3Buy, !hasForever || (hasAll && !claimsTogether));
  EnableButton(view->btn3Buy, !hasForever);
  ShowPart(view->btn3Receive, claimsTogether);
  ShowPart(view->red3Receive, allWait);
  Localize(view->txt3Receive, allWait ? 19911341 : 19911340);
  SetGrey(view->btn3Receive, !allWait);
}

}  // namespace G
