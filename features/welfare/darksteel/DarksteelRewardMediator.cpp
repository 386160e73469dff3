/*
 * Fills the page that lists the pass's levels with their free and paid rewards. The show note
 * brings the page's node; Show adopts it, starts a countdown, binds the buttons and calls Update,
 * which redraws the header and the list from DarksteelRewardProxy. The rows then ask the same
 * proxy for their claim states. Update and Hide reach through the view unchecked, so they are
 * registered for a live view.
 */
#include "features/welfare/darksteel/DarksteelRewardMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/BlackIronRewardPo.h"
#include "config/records/RechargePo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/widgets/ItemCell.h"
#include "features/recharge/RechargeProxy.h"
#include "features/welfare/DarksteelRewardProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/darksteel/DarksteelMediator.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/widgets/CommonProgressBar.h"
#include "util/EachSecond.h"

namespace G {

void DarksteelRewardItemCellView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(itemCell, "ItemCell");
  b.Part(ready, "State0");
  b.Part(notYet, "State1");
  b.Part(taken, "State2");
}

// Sets all three marks on each call, so a cell that showed another state before keeps none of it.
void DarksteelRewardItemCellView::ShowReward(const Reward& reward, Claim state) const {
  itemCell->UpdateItemCell2(reward.itemId, reward.itemNum);
  ready->SetActive(state == Claim::Ready);
  notYet->SetActive(state == Claim::NotYet);
  taken->SetActive(state == Claim::Taken);
}

void DarksteelRewardItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(TxtLevel, "ImgBg1/TxtLevel");
  b.Part(FreeItemCell, "FreeItemCell");
  b.Parts(MoneyItemCells, "MoneyItemCell{0}", 0, 1);
  b.Part(ImgMask1, "ImgMask1");
  b.Part(ImgMask2, "ImgMask2");
}

void DarksteelRewardItemView::ScrollCellContent(const List<Any>& obj) {
  const auto po = obj.at(1).As<Row<BlackIronRewardPo>>();
  const auto& pass = DarksteelRewardProxy::Instance();
  // A track stores just the highest level claimed, so everything up to it counts as taken, and
  // that test comes first. With level 3 claimed and the pass at 5, an owned track has 3 as Taken,
  // 5 as Ready and 6 as NotYet.
  const auto stateOf = [&](int claimedLevel, bool owned) {
    if (claimedLevel >= po->ironLv) return Claim::Taken;
    return owned && pass.Level() >= po->ironLv ? Claim::Ready : Claim::NotYet;
  };
  TxtLevel->SetText(std::to_string(po->ironLv) + Localized(21800311));

  // The free track needs no purchase, hence the fixed true; the paid one below depends on
  // IsOpenMoney.
  const Claim free = stateOf(pass.ReceiveLevel(), true);
  FreeItemCell->ShowReward(ReadEntry<Reward>(po->reward1), free);
  ImgMask1->SetEnabled(free == Claim::NotYet);

  const Claim paid = stateOf(pass.ReceiveRechargeLevel(), pass.IsOpenMoney());
  const auto rewards = ReadEntries<Reward>(po->reward2);
  FillCells(MoneyItemCells, static_cast<int>(rewards.size()),
            [&](const DarksteelRewardItemCellView& cell, int i) { cell.ShowReward(rewards.at(i), paid); });
  // A level without paid rewards has nothing to cover, so its mask stays off.
  ImgMask2->SetEnabled(paid == Claim::NotYet && !rewards.empty());
}

void DarksteelRewardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<DarksteelRewardItemView>(list, "Scroll View");
  b.Part(TxtLevel, "TxtLevel");
  b.Part(progressBar, "SderProgress");
  b.Part(TxtTextSderProgress, "SderProgress/Text");
  b.Part(TxtCountDown, "TxtCountDown");
  b.Part(BtnGetExp, "BtnGetExp");
  b.Part(GobjAlreadyFull, "GobjAlreadyFull");
  b.Part(BtnAllOfGet, "BtnAllOfGet");
  b.Part(GobjMoneyLock, "ImgBg2/ImgLock");
  b.Part(BtnActiveMoneyReward, "MoneyReward/BtnActive");
  b.Part(TxtMoneyBtnActive, "MoneyReward/BtnActive/TxtMoney");
  b.Part(TxtAlreadyActive, "MoneyReward/TxtAlreadyActive");
  b.Part(EImgBg1, "MoneyReward/ImgBg2/EImgBg1");
}

DarksteelRewardMediator::DarksteelRewardMediator() : WindowMediator("DarksteelRewardMediator") {
  On(NotificationConstant::SHOW_DARKSTEEL_REWARD_VIEW, &DarksteelRewardMediator::Show);
  On(NotificationConstant::UPDATE_DARKSTEEL_REWARD_VIEW, &DarksteelRewardMediator::Update, When::Live);
  On(NotificationConstant::HIDE_DARKSTEEL_REWARD_VIEW, &DarksteelRewardMediator::Hide, When::Live);
}

void DarksteelRewardMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  // The callback answers false once Hide has emptied the view, and it checks the view first
  // because a tick can still come after that.
  EachSecond("DarksteelRewardMediator.UpdateEverySecond", [this] {
    if (view) view->TxtCountDown->SetText(CUtils::GetTimeDesBySecond(DarksteelRewardProxy::Instance().CurCountDown()));
    return bool(view);
  });
  Click(view->BtnActiveMoneyReward, [] { RechargeProxy::buyProductByRechargetId(DarksteelRewardProxy::rechargeId()); });
  Click(view->BtnGetExp, [] {
    SendNotification(NotificationConstant::JUMP_DARKSTEEL_CHILD_VIEW, DarksteelMediator::DarksteelPageEnum::TaskView);
  });
  Click(view->BtnAllOfGet, &DarksteelRewardProxy::ReqC2SGetBlackironRewardMsg);
  Update();
}

void DarksteelRewardMediator::Hide() {
  // The node must be switched off while the view still holds it; after Adopt({}) it can no longer
  // be reached from here.
  view.Node()->SetActive(false);
  view.Adopt({});
}

void DarksteelRewardMediator::Update() {
  const auto& pass = DarksteelRewardProxy::Instance();
  ShowLevel();
  ShowPaidTrack();
  SetGrey(view->BtnAllOfGet, !pass.IsRedPoint());
  view->list->SetRows(pass.ListBlackIronRewardPo());
  // Turns the claimed level into a row index: level 5 gives row 4, and level 0 is held at row 0.
  // The check against the new count skips the scroll for an empty list.
  const int lastClaimed = std::max(pass.ReceiveLevel() - 1, 0);
  if (lastClaimed < view->list->Count()) view->list->ScrollTo(lastClaimed);
  view->list->RefreshCells();
}

void DarksteelRewardMediator::ShowLevel() const {
  const auto& pass = DarksteelRewardProxy::Instance();
  const auto next = pass.nextBlackIronRewardPo();
  // Without a next level the goal is the experience itself, so 300 reads as 300/300 and the bar is
  // full. The test on goal below avoids a division by zero and shows a full bar for a goal of 0.
  const int goal = next ? next->needExp : pass.Exp();
  view->TxtLevel->SetText(std::to_string(pass.Level()));
  view->progressBar->SetChangeType(ValueChangeType::Lerp, 0.1f);
  view->progressBar->SetDest(pass.Level(), goal > 0 ? static_cast<float>(pass.Exp()) / static_cast<float>(goal) : 1);
  view->TxtTextSderProgress->SetText(Format("{0}/{1}", pass.Exp(), goal));
  ShowPart(view->GobjAlreadyFull, !next);
  ShowPart(view->BtnGetExp, bool(next));
}

void DarksteelRewardMediator::ShowPaidTrack() const {
  const bool bought = DarksteelRewardProxy::Instance().IsOpenMoney();
  ShowPart(view->GobjMoneyLock, !bought);
  ShowPart(view->BtnActiveMoneyReward, !bought);
  ShowPart(view->TxtAlreadyActive, bought);
  view->EImgBg1->SetSprite("DarksteelRewardLoad1", DarksteelRewardProxy::bgImage().Text());
  if (const auto product = Find<RechargePo>(DarksteelRewardProxy::rechargeId())) {
    view->TxtMoneyBtnActive->SetText(CUtils::FormatMoneyChat(product->currency, product->price));
  }
}

}  // namespace G
