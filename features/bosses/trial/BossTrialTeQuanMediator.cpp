/*
 * Shows the VIP bosses one tier at a time, with the fights left for that tier. ShowView builds a
 * toggle for each tier and switches the first on, which leads to ShowBossByType and its list;
 * SetInfo then draws a chosen boss and the fight button. curVip ties these together: it picks the
 * allowance, the button's face and the VIP level tested on a click.
 */
#include "features/bosses/trial/BossTrialTeQuanMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/recharge/VipProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "world/InField.h"

namespace G {

void BossTrialTeQuanView::Fields(Binder& b) {
  BossPageView::Fields(b);
  tiers.Bind(b);
  b.Part(fightNum, "fightBtn/num");
  b.Part(fightBtn, "fightBtn/btn");
  b.Part(noLvClick, "fightBtn/btn/noLvClick");
  b.Part(noVipClick, "fightBtn/btn/noVipClick");
  b.Part(noVipText, "fightBtn/btn/noVipClick/Text");
  b.Part(noTimesClick, "fightBtn/btn/noTimesClick");
  b.Part(costClick, "fightBtn/btn/costClick");
  b.Part(costNum, "fightBtn/btn/costClick/num");
  b.Part(canClick, "fightBtn/btn/canClick");
}

BossTrialTeQuanMediator::BossTrialTeQuanMediator()
    : BossPageOf("BossTrialTeQuanMediator", NotificationConstant::OPEN_BOSS_TEQUAN, BossType::TeQuan) {}

void BossTrialTeQuanMediator::ShowView() {
  static constexpr std::array kTierNames{19600005, 19600006, 19600007};
  const auto& trial = BossTrialPoxy::Instance();
  const auto tiers = trial.GroupsOf(type_, &MartialArtBossPo::vipLv);
  curVip = 0;
  Page().tiers.InitVipToggle(tiers, [this](int tier) { ShowBossByType(tier); });
  const auto& toggles = Page().tiers.vipToggles;
  // Stops at the shorter of the two lists, so neither more tiers than names nor fewer can run past
  // an end.
  for (std::size_t i = 0; i < std::min(tiers.size(), kTierNames.size()); ++i) {
    toggles.at(i)->SetLabel(Localized(kTierNames.at(i)));
  }
  const auto red = trial.RedTiers();
  for (std::size_t i = 0; i < tiers.size(); ++i) toggles.at(i)->red->SetActive(red.contains(tiers.at(i)));
  // Comes last, when the labels and red marks are in place. The toggles start off, so this is the
  // change that picks the opening tier.
  if (!toggles.empty()) toggles.front()->toggle->SetOn(true);
}

void BossTrialTeQuanMediator::ShowBossByType(int tier) {
  const auto& all = BossTrialPoxy::Instance().GetMartialArtBossPo(type_);
  const auto ofTier = Where(all, [tier](const auto& boss) { return boss->vipLv == tier; });
  // Set before the list is shown, because RefreshFightTime reads it for the chosen boss.
  curVip = tier;
  ShowBosses(BossTrialPoxy::UnlockedFirst(ofTier));
}

void BossTrialTeQuanMediator::SetInfo(int) {
  view->ShowBoss(*Boss());
  RefreshFightTime();
}

void BossTrialTeQuanMediator::RefreshFightTime() const {
  const auto& page = Page();
  const auto allowances = BossTrialPoxy::TierAllowances();
  const int allowed = ValueOr(allowances, curVip);
  // With 3 allowed and 1 used, 2 are left. A tier without an allowance counts as 0, where
  // subtracting its used fights could go below zero.
  const int left = allowances.contains(curVip) ? allowed - ValueOr(BossTrialPoxy::Instance().vipTimeDic, curVip) : 0;
  BossPageView::ShowCount(page.fightNum, left, allowed);
  // All faces go off first, so at most one is on afterwards; without VIP data none is.
  for (const auto& face : page.fightBtn->Children()) face->SetActive(false);
  const auto vip = VipProxy::Instance();
  if (!vip->m_CurrentVip) return;
  // The first obstacle decides the face: level, then VIP, then fights left. A VIP 3 player on tier
  // 4 sees the VIP face even if no fights are left.
  if (!BossTrialPoxy::CanBattle(Boss())) {
    page.noLvClick->SetActive(true);
  } else if (vip->Level() < curVip) {
    page.noVipClick->SetActive(true);
    Localize(page.noVipText, 19910043, curVip);
  } else if (left < 1) {
    page.noTimesClick->SetActive(true);
  } else if (Boss()->needCost.Empty()) {
    page.canClick->SetActive(true);
  } else {
    page.costClick->SetActive(true);
    if (const auto cost = StringUtil::SplitOften1(Boss()->needCost); cost.size() >= 2)
      page.costNum->SetText(cost.at(1));
  }
}

// Tests level before VIP, in the order of the faces, so the tip agrees with the face shown.
void BossTrialTeQuanMediator::OnClickFightBtn() {
  if (!BossTrialPoxy::CanBattle(Boss())) return Tip(21800150);
  if (!VipProxy::Instance()->HasReached(curVip)) return Tip(21801918);
  if (InField()) BossTrialPoxy::Instance().Challenge(Boss());
}

}  // namespace G
