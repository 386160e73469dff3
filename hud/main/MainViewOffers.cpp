/*
 * Puts two timed offers on the main view and counts them down. ShowOffers either hides both or
 * brings both up to date: a Set method asks the matching Is method, lets ShowOffer set the button,
 * the glow and a blank timer, and starts a countdown if time is left. The ticks read the proxies
 * anew, so they follow a changed end time. The two offers exclude each other, since one needs
 * firstPayOpenTime above 0 and the other below 1.
 */
#include "config/helpers/ShowTimeUtil.h"
#include "features/games/LuckyChanceProxy.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "hud/entries/EntryButtons.h"
#include "hud/main/MainView.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "util/Span.h"
#include "util/TimerMgr.h"

namespace G {

void MainView::BindOffers(Binder& b) {
  b.Part(btnLuckyChance, "LeftTop/RoleInfor/BtnLuckyChance");
  b.Part(luckyChance.effectRoot, "LeftTop/RoleInfor/BtnLuckyChance/EffectRoot");
  b.Part(luckyChance.timer, "LeftTop/RoleInfor/BtnLuckyChance/Timer");
  b.Part(btnFirstRecharge, "LeftTop/RoleInfor/BtnFirstRecharge");
  b.Part(firstRecharge.effectRoot, "LeftTop/RoleInfor/BtnFirstRecharge/EffectRoot");
  b.Part(firstRecharge.timer, "LeftTop/RoleInfor/BtnFirstRecharge/Timer");
  b.Part(firstTips, "LeftTop/RoleInfor/BtnFirstRecharge/Tips");
  b.Part(btnCloseFirstTips, "LeftTop/RoleInfor/BtnFirstRecharge/Tips/Button");
  b.Part(firstRechargeTips, "LeftTop/RoleInfor/FirstRechargeTips");
}

void MainView::ShowOffers() {
  if (!Shows(Group::Offers)) return HideParts(btnLuckyChance, btnFirstRecharge, firstRechargeTips);
  SetLuckyChenceState();
  SetFirstRechargeState();
}

bool MainView::ShowOffer(const Ref<Button>& button, const Offer& offer, bool shown, std::string_view effect,
                         float scale) {
  ShowPart(button, shown);
  // Wipes the old time first, as the callers write a new one only if the offer is shown and time
  // is left.
  offer.timer->SetText("");
  ShowGlow(offer.effectRoot, shown, effect, scale);
  return shown;
}

bool MainView::IsFirstRechargeOffered() {
  const auto offer = FirstRechargeProxyNew::Instance();
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_CHARGE) && offer->IsShowFirstRecharge() &&
         offer->firstPayOpenTime > 0 && Shows(Group::Offers);
}

void MainView::SetFirstRechargeState() {
  const auto offer = FirstRechargeProxyNew::Instance();
  if (!ShowOffer(btnFirstRecharge, firstRecharge, IsFirstRechargeOffered(), "Q_MainIcon_06", 2.5f)) return;
  // Whole hours are dropped: with 3700 seconds left, 3700 % 3600 = 100, which is 1 minute and 40
  // seconds.
  firstRecharge.timer->SetText(MinSec(offer->firstPayOpenTime % span::kHour));
  CountDown("MainFirstRechargeTimer", offer->firstPayOpenTime,
            [self = RefTo(this)](int) { return self && self->TickFirstRecharge(); });
}

bool MainView::TickFirstRecharge() {
  constexpr int kRemindWithin = 5 * 60;
  const int left = std::max(FirstRechargeProxyNew::Instance()->firstPayOpenTime, 0);
  firstRecharge.timer->SetText(MinSec(left % span::kHour));
  // The exchange runs only in the last five minutes of an hour and returns the former flag, so the
  // tips open once and not again while showFirstTips stays set.
  if (left % span::kHour < kRemindWithin && !std::exchange(showFirstTips, true)) firstTips->SetActive(true);
  return left > 0;
}

bool MainView::IsLuckyChanceOffered() {
  return FirstRechargeProxyNew::Instance()->firstPayOpenTime < 1 &&
         SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_LUCKYCHANCE) &&
         LuckyChanceProxy::Instance().luckyChanceId > 0 && Shows(Group::Offers);
}

void MainView::SetLuckyChenceState() {
  if (!ShowOffer(btnLuckyChance, luckyChance, IsLuckyChanceOffered(), "Q_MainIcon_01", 1.5f)) return;
  const int left = LuckyChanceProxy::Instance().endTimer;
  // An offer without an end time keeps its button, with a blank timer and no countdown.
  if (left < 1) return;
  TickLuckyChance();
  CountDown("MainViewLuckyChanceEndTimer", left, [self = RefTo(this)](int) { return self && self->TickLuckyChance(); });
}

bool MainView::TickLuckyChance() {
  const int left = std::max(LuckyChanceProxy::Instance().endTimer, 0);
  // 3599 seconds still go to MinSec, 3600 to GetTime.
  luckyChance.timer->SetText(left < span::kHour ? MinSec(left) : ShowTimeUtil::GetTime(left));
  return left > 0;
}

}  // namespace G
