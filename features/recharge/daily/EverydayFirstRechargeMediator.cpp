/*
 * Runs a window with two tabs, each a tier with a strip of rewards for days counted and a reward
 * for today. Opening resets the choice to the first tier, binds both tabs and calls Refresh; a tab
 * switch or an update notification leads to Refresh as well. The member type decides which tier,
 * prize and claim request are meant, while first_ remembers where the strip was last placed, so
 * that an update does not scroll it again. Claims are only sent from here, and their outcome shows
 * once the model has changed and Refresh runs.
 */
#include "features/recharge/daily/EverydayFirstRechargeMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/EverydayFirstRechargePo.h"
#include "engine/canvas/Layout.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/EverydayFirstRechargeProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/previews/HorseShowModelView.h"
#include "ui/previews/ShowModelView.h"
#include "util/Lists.h"

namespace G {

void EverydayFirstRechargeItem::Fields(Binder& b) {
  b.Part(line, "Line");
  b.Part(itemCell, "ItemCell");
  b.Part(nameText, "NameText");
  b.Part(dayText, "DayText");
  b.Part(claimed, "Get");
  b.Part(red, "Red");
}

void EverydayFirstRechargeItem::SetData(const EverydayFirstRechargePo& po, const EverydayFirstRechargeTier& tier) {
  constexpr Color kCounted{103 / 255.0f, 293 / 255.0f, 135 / 255.0f, 1}, kToCome{1, 0, 0, 1};
  if (const auto item = StringUtil::GetIdNumberVoOften1(po.reward)) {
    itemCell->UpdateItemCell2(item->id, item->num);
    nameText->SetText(
        ColorUtil::GetColorStringByQualityBlack(CUtils::GetItemName(item->id), CUtils::GetItemQuality(item->id)));
  }
  const auto record = tier.Day(po.day);
  // The type and day are copied, because the press comes long after this call has returned.
  // Assigning the action replaces the earlier one, so repeated refreshes do not send a claim
  // twice.
  itemCell->onClickAction = [type = tier.type, day = po.day](const Any&) {
    EverydayFirstRechargeProxy::SendC2SGetType2Reward(type, day);
  };
  // A day counts when its record is reached and the tier's sum covers it: with a sumDay of 4, a
  // reached reward for day 3 counts and one for day 6 does not. The record may be missing, hence
  // the check before claimed is read.
  const bool isCounted = tier.IsReached(record) && tier.sumDay >= po.day, isClaimed = record && record->claimed;
  Localize(dayText, 70002035, po.day);
  dayText->SetColor(isCounted ? kCounted : kToCome);
  line->SetActive(isCounted);
  claimed->SetActive(isClaimed);
  red->SetActive(tier.IsClaimable(record));
  GreyOut(*itemCell, !isClaimed && !tier.IsReached(record));
}

// The threshold is part of the node names: 6 binds Toggle6, Toggle6/Red, Reward6 and
// Recharge6DayText. Renaming a node in the template breaks this.
void EverydayFirstRechargeView::Tab::Fields(Binder& b, int threshold) {
  b.Part(toggle, Format("Toggle{0}", threshold));
  b.Part(red, Format("Toggle{0}/Red", threshold));
  b.Part(decoration, Format("Reward{0}", threshold));
  b.Part(days, Format("Recharge{0}DayText", threshold));
}

void EverydayFirstRechargeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  tab6.Fields(b, 6);
  tab30.Fields(b, 30);
  b.Part(btnClose, "btnClose");
  b.Part(btnGet, "BtnGet");
  b.Part(txtGet, "BtnGet/Text");
  b.Part(txtRecharge, "RechargeValueText");
  b.Part(itemCell, "ItemCell");
  b.Part(rewardItem, "RewardItem");
  b.Part(strip, "Scroll View/Viewport/Content");
  b.Part(power, "ZhanLi/Icon");
  b.Part(mountView, "RawImage");
}

EverydayFirstRechargeMediator::EverydayFirstRechargeMediator() : WindowMediator("EVERYDAY_FIRSTRECHARGE_MEDIATOR") {
  On(NotificationConstant::SHOW_EVERYDAY_FIRSTRECHARGE_VIEW, &EverydayFirstRechargeMediator::Show);
  On(NotificationConstant::HIDE_EVERYDAY_FIRSTRECHARGE_VIEW, &EverydayFirstRechargeMediator::Hide);
  On(NotificationConstant::UPDATE_EVERYDAY_FIRSTRECHARGE_VIEW, &EverydayFirstRechargeMediator::Refresh, When::Live);
}

void EverydayFirstRechargeMediator::Show() {
  view.Open({.path = EverydayFirstRechargeView::kTemplate}, [this](EverydayFirstRechargeView& v, bool) {
    Click(v.btnClose, [this] { Hide(); });
    Click(v.btnGet, [this] { EverydayFirstRechargeProxy::SendC2SGetType1Reward(type); });
    // Set before the tabs are bound, since BindTab compares its own number with type to decide
    // which toggle starts on.
    type = 1;
    first_ = kNowhere;
    BindTab(v.tab6, 1);
    BindTab(v.tab30, 2);
    Refresh();
  });
}

void EverydayFirstRechargeMediator::BindTab(const EverydayFirstRechargeView::Tab& tab, int tabType) {
  tab.toggle->SetQuietly(tabType == type);
  tab.decoration->SetActive(tabType == type);
  // Binding happens on each opening; without the removal, old listeners would pile up and refresh
  // several times per switch.
  tab.toggle->changed.RemoveAll();
  tab.toggle->changed.Add([=, this, decoration = tab.decoration](bool on) {
    decoration->SetActive(on);
    // A switch raises one event for the tab going off and one for the tab going on. Only the
    // latter may change type, or the choice would fall back to the tab just left.
    if (!on) return;
    type = tabType;
    first_ = kNowhere;
    Refresh();
  });
}

void EverydayFirstRechargeMediator::Refresh() {
  const auto& model = EverydayFirstRechargeProxy::Instance();
  const auto showTab = [](const EverydayFirstRechargeView::Tab& tab, const Tier& tier) {
    Localize(tab.days, 70002034, tier.sumDay);
    tab.red->SetActive(tier.IsRed());
  };
  showTab(view->tab6, model.tier6);
  showTab(view->tab30, model.tier30);
  const Tier& tier = type == model.tier6.type ? model.tier6 : model.tier30;
  ShowPrize();
  ShowStrip(tier);
  ShowToday(tier);
}

// The mount that the tier leads to.
void EverydayFirstRechargeMediator::ShowPrize() {
  struct Prize {
    int dress, power;
  };
  static constexpr Prize kPrizes[] = {{2418, 84000}, {2431, 126000}};
  // The types are 1 and 2, so the lookup counts from one: type 2 gives dress 2431 with power
  // 126000.
  const Prize& prize = At1(kPrizes, type);
  view->mountView->SetHorseView(prize.dress, static_cast<int>(ShowModelType::HorseDefault));
  SceneNodeUtil::CreateBattlePower(view->power, prize.power, -1);
}

// It opens at the first reward that waits, else at the last one reached.
void EverydayFirstRechargeMediator::ShowStrip(const Tier& tier) {
  constexpr float kSpacing = 120, kHeight = -77;
  const auto rewards = ValuesOf(tier.dayRewards);
  const int count = static_cast<int>(rewards.size());
  FillRows(view->strip, RefTo(&view->rewardItem->Node()), count,
           [&](SceneNode& cell, int i) { cell.Get<EverydayFirstRechargeItem>()->SetData(*rewards.at(i), tier); });
  // With day 1 claimed, day 2 waiting and day 3 not reached, first goes 0, then 1, and the loop
  // stops there. If nothing waits, it ends on the last reached reward, and if nothing is reached,
  // it stays 0.
  int first = 0;
  for (int i = 0; i < count; ++i) {
    const auto record = tier.Day(rewards.at(i)->day);
    if (tier.IsReached(record)) first = i;
    if (tier.IsClaimable(record)) break;
  }
  // The exchange stores the new place and compares the old one, so an unchanged place leaves the
  // player's own scrolling alone. Opening or switching tabs sets kNowhere, which no index equals,
  // and so forces a move.
  if (std::exchange(first_, first) == first) return;
  engine::Layout::Now(view->strip->Rect());  // else the list, still narrow, would spring back
  // Moving left by one spacing per skipped reward puts the chosen one in front: index 3 gives x =
  // -360.
  view->strip->Transform().SetLocalPosition({-kSpacing * static_cast<float>(first), kHeight, 0});
}

void EverydayFirstRechargeMediator::ShowToday(const Tier& tier) {
  const auto item = tier.dailyReward ? StringUtil::GetIdNumberVoOften1(tier.dailyReward->reward) : nullptr;
  if (item) view->itemCell->UpdateItemCell2(item->id, item->num);
  if (!tier.today) return;
  view->txtRecharge->SetText(std::to_string(tier.today->recharge) + Localized(19911176));
  // The button has three texts: not reached, reached and waiting, or already claimed. Only a
  // claimable reward leaves it coloured.
  const int reachedText = tier.today->claimed ? 19910034 : 19910033;
  Localize(view->txtGet, tier.IsReached(tier.today) ? reachedText : 21801397);
  SetGrey(view->btnGet, !tier.IsClaimable(tier.today));
}

}  // namespace G
