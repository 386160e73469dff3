/*
 * Drives a window with tiers on tabs and a row of rewards for energy, both taken from one table
 * and told apart by the row's type. ShowView fills the energy rewards and then the tabs; the
 * chosen tab fills the middle part through CheckRechargeInfo. openIndex ties these together: Open
 * and each tab change write it, and ShowTabs reads it to find the way back after a refresh.
 * Presses on both kinds of reward end in OnRewardClick, which decides by the state in
 * EverydayRechargeProxy.
 */
#include "features/recharge/daily/NewEverydayRechargeMediator.h"

#include "config/StaticGroup.h"
#include "config/records/EverydayrechargePo.h"
#include "config/records/NewItemPo.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/EverydayRechargeProxy.h"
#include "features/recharge/OpenRecharge.h"
#include "features/recharge/RechargeNotes.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/tabs/LabelledTab.h"
#include "ui/widgets/CommonProgressBar.h"
#include "util/Lists.h"

namespace G {

void EnergyRewardItem::Fields(Binder& b) {
  b.Part(btnReceive, "");
  b.Part(texEnergy, "BG/Value");
  b.Part(itemCell, "RewardItem/ItemIconCell");
  b.Part(redPoint, "RewardItem/RedPoint");
  b.Part(progressBar, "Progress");
  b.Part(finish, "Finish");
}

// Icon and button share one handler, so a press on either does the same. Only the first entry of
// getNum is shown, and the row must have at least one.
void EnergyRewardItem::Show(const EverydayrechargePo& row, const std::function<void()>& click) {
  const auto& model = EverydayRechargeProxy::Instance();
  const Claim state = model.GetRewardStatus(row);
  const Reward reward = ReadEntries<Reward>(row.getNum).at(0);
  itemCell->UpdateItemById(reward.itemId, reward.itemNum);
  itemCell->onClickAction = [click](ItemIconCell&) { click(); };
  Click(btnReceive, click);
  GreyOut(*itemCell, state == Claim::Taken);
  ShowClaim(state, {.mark = finish, .dot = redPoint});
  progressBar->SetChangeType(ValueChangeType::Uniform, 0.5f);
  // The casts keep the fraction: energy 30 of 120 gives 0.25, where whole numbers would give 0.
  // The lower bound of 1 guards against dividing by a price of zero. Energy above the price gives
  // more than 1, which is passed on as it is.
  progressBar->SetDest(0, static_cast<float>(model.Energy()) / static_cast<float>(std::max(row.price, 1)));
  Localize(texEnergy, 24200002, model.Energy(), row.price);
}

void NewEverydayRechargeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btn_Close, "Bg/Close");
  b.EachChild(rechargeTogs, "Tabs", 3);
  b.EachChild(rewardItems, "Content/Rewards", 4);
  b.Part(texGetEnergy, "Content/GetEnergy/Value");
  b.Part(texRechargeTips, "Content/Tips");
  b.Part(btnGet, "Content/BtnGet");
  b.Part(btnRecharge, "Content/BtnRecharge");
  b.Part(finish, "Content/BtnFinish");
  b.Part(texEnergyNum, "Energy/EnergyNum/Value");
  b.EachChild(energyRewards, "Energy/Rewards", 4);
  b.EachChild(effectRoots, "EffectRoot", 3);
}

NewEverydayRechargeMediator::NewEverydayRechargeMediator() : WindowMediator("NewEverydayRechargeMediator") {
  On(NotificationConstant::SHOW_NEW_EVERYDAY_RECHARGE, &NewEverydayRechargeMediator::Open);
  On(NotificationConstant::REFRESH_EVERY_DAY_VIEW, &NewEverydayRechargeMediator::ShowView, When::Live);
}

// The order of the result matters, because the position of a tier in it is also its tab index.
std::vector<Row<EverydayrechargePo>> NewEverydayRechargeMediator::RowsOfType(int type) {
  return Where(All<EverydayrechargePo>(), [type](const auto& row) { return row->type == type; });
}

void NewEverydayRechargeMediator::Open(int tab) {
  // Must be set before the view opens, as the callback reaches ShowTabs, which picks the tab by
  // it.
  openIndex = tab;
  view.Open({.path = NewEverydayRechargeView::kTemplate, .history = true, .animation = true},
            [this](NewEverydayRechargeView& v, bool) {
              Click(v.btn_Close, [this] { view.Close(); });
              Click(v.btnRecharge, OpenRecharge);
              for (const auto& root : v.effectRoots) UiEffect(root, "Q_recharge_01");
              ShowView();
            });
}

void NewEverydayRechargeMediator::ShowView() {
  const auto rewards = RowsOfType(EverydayRechargeProxy::kEnergyReward);
  FillCells(view->energyRewards, static_cast<int>(rewards.size()), [&](EnergyRewardItem& cell, int i) {
    // The row is captured by value, because the list it comes from is gone by the time of a press.
    cell.Show(*rewards.at(i), [row = rewards.at(i)] { OnRewardClick(row); });
  });
  Localize(view->texEnergyNum, 24200003, EverydayRechargeProxy::Instance().Energy());
  ShowTabs();
}

void NewEverydayRechargeMediator::ShowTabs() {
  const auto tiers = RowsOfType(EverydayRechargeProxy::kTier);
  FillCells(view->rechargeTogs, static_cast<int>(tiers.size()), [&](LabelledTab& tab, int i) {
    const auto row = tiers.at(i);
    tab.Prepare(Localized(24200001, row->price), [=, this] { CheckRechargeInfo(i, row); });
    ShowPart(tab.redPoint, EverydayRechargeProxy::Instance().GetRewardStatus(*row) == Claim::Ready);
    // Comes after Prepare, so that the tab already has its callback when it is turned on. An index
    // beyond the tiers turns on no tab here.
    if (i == openIndex) tab.toggle->SetOn(true);
  });
}

void NewEverydayRechargeMediator::CheckRechargeInfo(int tab, Row<EverydayrechargePo> row) {
  const auto& model = EverydayRechargeProxy::Instance();
  const Claim state = model.GetRewardStatus(*row);
  openIndex = tab;
  ShowRewards(view->rewardItems, ReadEntries<Reward>(row->getNum));
  Localize(view->texGetEnergy, 24200004, row->energy);
  // Bound again for each tab, so that the one claim button always acts on the tier now shown.
  Click(view->btnGet, [row] { OnRewardClick(row); });
  ShowPart(view->btnRecharge, state == Claim::NotYet);
  ShowPart(view->btnGet, state == Claim::Ready);
  ShowPart(view->finish, state == Claim::Taken);
  // Tiers are measured by Progress, not by Energy: a price of 100 with a progress of 40 tells the
  // player that 60 are missing. Returning here keeps the line below from overwriting that text.
  if (state == Claim::NotYet) return Localize(view->texRechargeTips, 24200005, row->price - model.Progress());
  Localize(view->texRechargeTips, state == Claim::Ready ? 24200006 : 24200007);
}

// The state is read at the moment of the press, since it may have changed after the cell was
// drawn. Ready sends the claim, and the other two states only give a tip.
void NewEverydayRechargeMediator::OnRewardClick(Row<EverydayrechargePo> row) {
  const Claim state = EverydayRechargeProxy::Instance().GetRewardStatus(*row);
  if (state == Claim::Ready) return EverydayRechargeProxy::GetEverydayReward(row->type, row->id);
  if (state == Claim::Taken) return Tip(24200009);
  Tip(24200008);
  if (row->type != EverydayRechargeProxy::kEnergyReward) return;
  // The icon's own click was replaced by this handler, so an energy reward still out of reach
  // shows its item here. Tiers have left by now.
  PropTip::Show(Find<NewItemPo>(ReadEntries<Reward>(row->getNum).at(0).itemId));
}

}  // namespace G
