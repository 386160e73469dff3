/*
 * Runs the pages of the ChuE, State and World bosses, which share a list, the boss's life and a
 * panel with two switches. FieldBossMediator fills the list, and its SetInfo draws the chosen boss
 * and its life before calling the page's own RefreshFightTime for counts and level gate.
 * CountedBossView adds the fights left and a recovery countdown for ChuE and State. Counts and
 * switch states live in BossTrialPoxy, and the pages read them from there at each refresh.
 */
#include "features/bosses/trial/FieldBossPages.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/pvp/PvpNotes.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "util/Numbers.h"
#include "world/InField.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void FieldBossView::Switch::Show(bool isOn) const {
  ShowPart(on, isOn);
  ShowPart(off, !isOn);
}

void FieldBossView::Fields(Binder& b) {
  LiveBossView::Fields(b);
  b.Part(btnVip, "vipBtn");
  b.Part(teQuanPanelObj, "tequanPanel");
  b.Part(btnCloseTeQuan, "tequanPanel/closeBtn");
  b.Part(autoSwitch.on, "tequanPanel/auto/on");
  b.Part(autoSwitch.off, "tequanPanel/auto/off");
  b.Part(doubleSwitch.on, "tequanPanel/double/on");
  b.Part(doubleSwitch.off, "tequanPanel/double/off");
}

void FieldBossView::Created() {
  LiveBossView::Created();
  BindPanel(teQuanPanelObj, btnVip, {btnCloseTeQuan});
}

void FieldBossView::ShowHPCd(const Ptr<MartialArtBossVo>& state) {
  // World bosses show the killer and the others the owner, with the same field used while the boss
  // is down and while it is up.
  const auto name = type_ == BossType::World ? &MartialArtBossVo::killer : &MartialArtBossVo::owner;
  // ShowLife both draws the life and answers the seconds until revival, so the button stays grey
  // until they reach 0.
  SetGrey(fightBtn, ShowLife(state, name, name) > 0);
}

void CountedBossView::Fields(Binder& b) {
  FieldBossView::Fields(b);
  b.Part(fightNum, "fightBtn/num");
  b.Part(receiveTimesTxt, "fightBtn/tips");
}

void CountedBossView::Created() {
  FieldBossView::Created();
  // Sets the countdown at once; otherwise it would keep its initial text until the first tick.
  UpdateReceiveTimes();
}

void CountedBossView::UpdatePerSecond() {
  FieldBossView::UpdatePerSecond();
  UpdateReceiveTimes();
}

void CountedBossView::ShowTimes() const {
  // A type without an allowance leaves the label as it is.
  if (const auto allowed = BossTrialPoxy::TimesAllowed(type_)) {
    ShowCount(fightNum, BossTrialPoxy::Instance().TimesLeft(type_), *allowed);
  }
}

// Counts down the cooldown named in the constructor, buyTimesCD for ChuE and stateTime for State.
// The text needs both a used fight and time remaining, since with none used there is nothing to
// recover.
void CountedBossView::UpdateReceiveTimes() const {
  const float left = CooldownLeft(recoveryCooldown_);
  ShowPart(receiveTimesTxt, BossTrialPoxy::Instance().TimesUsed(type_) >= 1 && left > 0);
  receiveTimesTxt->SetText(ShowTimeUtil::TimeCDHMS(ToInt(left) * 1000LL) + Localized(70002020));
}

BossTrialChuEView::BossTrialChuEView() : CountedBossView(BossType::ChuE, GameCDMgr::buyTimesCD) {}

void BossTrialChuEView::Fields(Binder& b) {
  CountedBossView::Fields(b);
  b.Part(btnAdd, "addBtn");
  b.Part(buyPanelObj, "buyTimesPanel");
  b.Part(btnComfirm, "buyTimesPanel/comfirmBtn");
  b.Part(btnCloseBuy, "buyTimesPanel/closeBtn");
  b.Part(btnCancelBuy, "buyTimesPanel/noBtn");
  b.Part(buyPanelCostT, "buyTimesPanel/type/cost");
  b.Part(buyPanelTimesT, "buyTimesPanel/type/times");
}

void BossTrialChuEView::Created() {
  CountedBossView::Created();
  // The confirm button isn't among the closing ones: it stays with the mediator, and the panel
  // remains open after a purchase.
  BindPanel(buyPanelObj, btnAdd, {btnCloseBuy, btnCancelBuy});
}

BossTrialStateView::BossTrialStateView() : CountedBossView(BossType::State, GameCDMgr::stateTime) {}

void FieldBossMediator::BindButtons() {
  const auto& page = Page();
  // Only the part for the present state is visible, so a click on it asks for the opposite state.
  Click(page.autoSwitch.on, [this] { SwitchAuto(false); });
  Click(page.autoSwitch.off, [this] { SwitchAuto(true); });
  Click(page.doubleSwitch.on, [this] { SwitchDouble(false); });
  Click(page.doubleSwitch.off, [this] { SwitchDouble(true); });
}

void FieldBossMediator::ShowView() {
  const auto& trial = BossTrialPoxy::Instance();
  const auto& page = Page();
  // Each showing starts with the panel closed and takes the switches from the proxy again, as
  // these views may hold an older state.
  page.teQuanPanelObj->SetActive(false);
  page.autoSwitch.Show(trial.isAuto);
  page.doubleSwitch.Show(trial.isDoubleBattle);
  const auto bosses = trial.GetListByTab(type_, 0);
  if (!bosses.empty()) ShowBosses(bosses);
}

void FieldBossMediator::SetInfo(int) {
  view->ShowBoss(*Boss());
  Page().ShowHPCd(BossState());
  RefreshFightTime();
}

// Answers whether a challenge was passed on, so a caller can tie further steps to it. InField is
// asked only if a fight is left.
bool FieldBossMediator::ChallengeIfTimesLeft() const {
  if (BossTrialPoxy::Instance().TimesLeft(type_) < 1 || !InField()) return false;
  BossTrialPoxy::Instance().Challenge(Boss());
  return true;
}

bool FieldBossMediator::RequireVip(int level) {
  const bool reached = VipProxy::Instance()->HasReached(level);
  if (!reached) Tip(11100001);
  return reached;
}

void FieldBossMediator::SwitchAuto(bool on) const {
  // Only switching on needs the VIP level; a player who no longer has it can still switch off.
  if (on && !RequireVip(kAutoFromVip)) return;
  BossTrialPoxy::Instance().isAuto = on;
  Page().autoSwitch.Show(on);
}

void FieldBossMediator::SwitchDouble(bool on) const {
  if (on && !RequireVip(kDoubleFromVip)) return;
  // The switch is redrawn at once, but isDoubleBattle isn't written here, only requested. The next
  // ShowView draws what the proxy then holds.
  Page().doubleSwitch.Show(on);
  BossTrialPoxy::RequestDoubleBattle(on);
}

BossTrialChuEMediator::BossTrialChuEMediator()
    : BossPageOf("BossTrialChuEMediator", NotificationConstant::OPEN_BOSS_CHUE, BossType::ChuE) {
  On(NotificationConstant::BUY_BOSS_CHUE_TIME, &BossTrialChuEMediator::RefreshFightTime, When::Live);
}

void BossTrialChuEMediator::BindButtons() {
  // Without the base call the two switches would have no handlers on this page.
  FieldBossMediator::BindButtons();
  Click(Page().btnComfirm, [this] { OnClickBuyPanelBuyBtn(); });
}

void BossTrialChuEMediator::RefreshFightTime() {
  const auto& page = Page();
  page.ShowTimes();
  SetBuyPanelTimes();
  // The counts and the purchase panel don't depend on a boss and are already refreshed; the level
  // gate below needs one.
  if (!Boss()) return;
  page.ShowLevelGate(!BossTrialPoxy::CanBattle(Boss()),
                     BossPageView::LevelTip(BossTrialPoxy::Requirement(Boss()), "\n"));
}

int BossTrialChuEMediator::Bought() {
  const auto times = BossTrialPoxy::Instance().s2CChueTimes;
  // Counts as none bought until the server has reported the times.
  return times ? times->buyTimes : 0;
}

int BossTrialChuEMediator::PurchasesLeft() {
  // A VIP allowance of 5 with 2 bought leaves 3.
  return VipProxy::Instance()->GetCurVipFunctionCount(VipProxy::Function::ChuETimes) - Bought();
}

void BossTrialChuEMediator::SetBuyPanelTimes() const {
  const auto& page = Page();
  const auto price = BossTrialPoxy::ChallengePrice(Bought());
  page.buyPanelCostT->SetText(std::to_string(price.value_or(0)));
  // Shows 0 without a price, and also before the times are reported, when PurchasesLeft would take
  // nothing as bought and give the full allowance.
  page.buyPanelTimesT->SetText(std::to_string(price && BossTrialPoxy::Instance().s2CChueTimes ? PurchasesLeft() : 0));
}

void BossTrialChuEMediator::OnClickBuyPanelBuyBtn() {
  const int price = BossTrialPoxy::ChallengePrice(Bought()).value_or(0);
  if (ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT) < price) {
    // The message carries the price and a way to retry. The retry runs this whole method again, so
    // price, gold and purchases left are read afresh.
    SendNotification(NotificationConstant::HANDLER_GOLD_NOT_HAVE,
                     New<GoldNotHaveMessage>(price, [this] { OnClickBuyPanelBuyBtn(); }));
    return Tip(21701400);
  }
  if (PurchasesLeft() <= 0) return Tip(21801072);
  // No number changes here; BUY_BOSS_CHUE_TIME brings RefreshFightTime, which redraws the counts
  // and the next price.
  BossTrialPoxy::SendBuyCount(Boss()->id);
}

BossTrialStateMediator::BossTrialStateMediator()
    : BossPageOf("BossTrialStateMediator", NotificationConstant::OPEN_BOSS_STATE, BossType::State) {
  On(NotificationConstant::BUY_BOSS_STATE_TIME, &BossTrialStateMediator::RefreshFightTime, When::Live);
}

void BossTrialStateMediator::RefreshFightTime() {
  const auto& page = Page();
  page.ShowTimes();
  if (!Boss()) return;
  page.ShowLevelGate(!BossTrialPoxy::CanBattle(Boss()),
                     Format("角色境界达到<color=#FF0000>{0}级</color>\n可挑战", BossTrialPoxy::Requirement(Boss())));
}

void BossTrialStateMediator::OnClickFightBtn() {
  // The match is cancelled only once the challenge has gone out; a click with no fights left
  // leaves it alone.
  if (ChallengeIfTimesLeft()) SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_CANCEL_MATCH);
}

BossTrialWorldMediator::BossTrialWorldMediator()
    : BossPageOf("BossTrialWorldMediator", NotificationConstant::OPEN_BOSS_WORLD, BossType::World) {}

// The gate uses the monster's own level instead of CanBattle: for a level 60 monster, a role of 59
// is locked out and one of 60 gets in. SetInfo calls this after reading the boss, so one is chosen
// by then.
void BossTrialWorldMediator::RefreshFightTime() {
  const int level = Find<NewMonsterPo>(Boss()->bossId)->lv;
  Page().ShowLevelGate(MyRole().level < level, BossPageView::LevelTip(level, "\n"));
}

void BossTrialWorldMediator::OnClickFightBtn() {
  if (InField()) BossTrialPoxy::Instance().Challenge(Boss());
}

}  // namespace G
