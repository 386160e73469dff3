/*
 * Drives two boss pages whose views share a cooldown text, a count of challenges and a count of
 * players. ShowView selects the bosses and passes them to ShowBosses, and SetInfo then fills the
 * page from the picked Boss() and its live BossState(). The first page splits its bosses over
 * tabs, the second lists them as floors and can offer a paid entry. The fight button ends in the
 * proxy's Challenge, or in SendChallenge when the player pays.
 */
#include "features/bosses/trial/FloorBossPages.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/InField.h"

namespace G {

void FloorBossView::Fields(Binder& b) {
  LiveBossView::Fields(b);
  b.Part(fightNum, "fightBtn/num");
  b.Part(cdTimeTxt, "inCd/time");
  b.Part(people, "fightInfo");
  b.Part(peopleNum, "fightInfo/num");
}

// ShowLife runs before the null check because it also has to draw the case without a state. Then
// the line about players is hidden and the texts keep their old words, unseen or not.
void FloorBossView::ShowHPCd(const Ptr<MartialArtBossVo>& state) {
  const float left = ShowLife(state, &MartialArtBossVo::killer, &MartialArtBossVo::owner);
  people->SetActive(bool(state));
  if (!state) return;
  // The formatter takes milliseconds, so 90 seconds go in as 90000; the LL suffix keeps the
  // product in 64 bits.
  cdTimeTxt->SetText(ShowTimeUtil::TimeCDHMS(ToInt(left) * 1000LL));
  peopleNum->SetText(std::to_string(state->playerNum));
}

void FloorBossView::RefreshFightTime() const {
  // A type without a limit shows 0 as its maximum.
  ShowCount(fightNum, BossTrialPoxy::Instance().TimesLeft(type_), BossTrialPoxy::TimesAllowed(type_).value_or(0));
}

void BossTrialJiangHuView::Fields(Binder& b) {
  FloorBossView::Fields(b);
  groups.Bind(b);
}

void BossTrialKuaFuView::Fields(Binder& b) {
  FloorBossView::Fields(b);
  b.Part(toggleBuy, "fightBtn/toggleBuy");
  b.Part(buyLabel, "fightBtn/toggleBuy/Label");
}

void BossTrialKuaFuView::ShowBoss(const MartialArtBossPo& boss) { ShowDropsAndModel(boss, boss.specItemAwardShow); }

BossTrialJiangHuMediator::BossTrialJiangHuMediator()
    : BossPageOf("BossTrialJiangHuMediator", NotificationConstant::OPEN_BOSS_JIANGHU, BossType::JiangHu) {}

void BossTrialJiangHuMediator::ShowView() {
  const auto& trial = BossTrialPoxy::Instance();
  auto& groups = Page().groups;
  const auto tabs = trial.GroupsOf(type_, &MartialArtBossPo::tabs);
  // The callback has to receive a tab's value, not its position, because ShowBossByType compares
  // it with the bosses' own tabs field.
  groups.InitVipToggle(tabs, [this](int tab) { ShowBossByType(tab); });
  if (tabs.empty()) return;
  // Read only after the check for empty tabs, since the chosen boss is dereferenced at once.
  const int shown = Choice(trial.GetMartialArtBossPo(type_))->tabs;
  for (std::size_t i = 0; i < tabs.size(); ++i) groups.vipToggles.at(i)->SetLabel(Localized(tabs.at(i)));
  const auto group = std::ranges::find(tabs, shown);
  // Turning the toggle on is what brings up the bosses, as nothing else here calls ShowBossByType.
  // With tabs 3, 5 and 8, a chosen boss on tab 5 lights the second toggle; one on a tab not listed
  // falls back to the first.
  groups.vipToggles.at(group == tabs.end() ? 0 : group - tabs.begin())->toggle->SetOn(true);
}

void BossTrialJiangHuMediator::ShowBossByType(int tab) {
  const auto& all = BossTrialPoxy::Instance().GetMartialArtBossPo(type_);
  ShowBosses(Where(all, [tab](const auto& boss) { return boss->tabs == tab; }), true);
  Page().RefreshFightTime();
}

// The index is not needed, because Boss() already gives the picked one.
void BossTrialJiangHuMediator::SetInfo(int) {
  auto& page = Page();
  page.ShowBoss(*Boss());
  page.ShowHPCd(BossState());
  page.ShowLevelGate(!BossTrialPoxy::CanBattle(Boss()),
                     BossPageView::LevelTip(BossTrialPoxy::Requirement(Boss()), "\n"));
}

void BossTrialJiangHuMediator::OnClickFightBtn() {
  // This page asks for InField() first; the cross-server page challenges without it.
  if (InField()) BossTrialPoxy::Instance().Challenge(Boss());
}

BossTrialKuaFuMediator::BossTrialKuaFuMediator()
    : BossPageOf("BossTrialKuaFuMediator", NotificationConstant::OPEN_BOSS_KUAFU, BossType::KuaFu) {}

void BossTrialKuaFuMediator::ShowView() {
  const auto& floors = BossTrialPoxy::Instance().GetMartialArtBossPo(type_);
  Page().RefreshFightTime();
  if (!floors.empty()) ShowBosses(floors, true);
}

// The index counts from 0, so the first two floors have no paid entry and the third is the first
// to offer it, provided the player has reached the monster's level.
void BossTrialKuaFuMediator::SetInfo(int index) {
  constexpr int kFirstForSale = 2;
  auto& page = Page();
  const int level = Find<NewMonsterPo>(Boss()->bossId)->lv;
  const bool locked = MyRole().level < level;
  // The second number of needCost is the price on the label. With fewer than two numbers the label
  // is hidden, which also keeps at(1) in range.
  const auto cost = StringUtil::SplitInt1(Boss()->needCost);
  page.ShowBoss(*Boss());
  page.ShowHPCd(BossState());
  ShowPart(page.toggleBuy, index >= kFirstForSale && !locked);
  ShowPart(page.buyLabel, cost.size() >= 2);
  if (cost.size() >= 2) page.buyLabel->SetText(Format("花费{0}", cost.at(1)));
  page.ShowLevelGate(locked, BossPageView::LevelTip(level, ""));
}

void BossTrialKuaFuMediator::OnClickFightBtn() {
  const auto toggle = Page().toggleBuy;
  // A hidden toggle can still be on from a floor picked earlier, so it counts only while it is
  // visible.
  const bool isBuyLevel = toggle->Node().Active() && toggle->IsOn();
  if (!isBuyLevel) return BossTrialPoxy::Instance().Challenge(Boss());
  // Clears the floor that an earlier challenge may have left as its goal, since the paid entry
  // goes straight to the picked boss.
  BossTrialPoxy::Instance().findNextLevelId = 0;
  BossTrialPoxy::SendChallenge(Boss()->id);
}

}  // namespace G
