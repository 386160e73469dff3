/*
 * Decides which buttons of the activity rows show. A fixed table ties each button to its path in
 * the layout, its row and, for many, a test that asks the feature; setEntryState walks it and
 * places each button that has a test. Ahead of that it switches a few features whose button is
 * found by the feature's path, and at the end it hides what the server has closed. The order
 * matters, because a later pass overrules an earlier one on the same button.
 */
#include "config/helpers/GameApp.h"
#include "features/events/CarnivalProxy.h"
#include "features/events/CumulativeProxy.h"
#include "features/events/MergeServerProxy.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OperateProxy.h"
#include "features/games/LuckDrawProxy.h"
#include "features/games/LuckyRoundTableProxy.h"
#include "features/games/WordCollectProxy.h"
#include "features/items/ItemProxy.h"
#include "features/martial/WuXueCollectProxy.h"
#include "features/recharge/EverydayRechargeProxy.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/FreeBuyProxy.h"
#include "features/recharge/WeekGiftProxy.h"
#include "features/role/ExpAddMessage.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "features/welfare/DarksteelRewardProxy.h"
#include "features/welfare/FourteenDayProxy.h"
#include "hud/entries/EntryButtons.h"
#include "hud/entries/MainActivityEntryView.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"

namespace G {
namespace entryrules {

using enum OpenSystemType::Id;

static bool Open(int feature) { return SystemOpenProxy::isSystemOpen(feature); }
// For a button that has to stay hidden. Leaving out the test wouldn't do, because setEntryState
// skips rows without one and leaves their buttons as they are.
static bool Never() { return false; }

static bool DailyRecharge() {
  return Open(OPEN_SYSTEM_EVERY_DAY_RECHARGE) && MainActivityEntryView::HasRechargeGoals();
}
// Being open is only half of these tests: the second half asks the feature itself whether it has
// something to offer now, and isn't evaluated while the system is closed.
static bool NewServer() { return Open(OPEN_SYSTEM_NEWSERVER) && NewAreaProxy::Instance()->isInRechargeActivity; }
static bool LuckDraw() { return Open(OPEN_SYSTEM_ZHAOCAIJINBAO) && !LuckDrawProxy::Instance().activityIds.empty(); }
static bool LuckyWheel() { return Open(OPEN_SYSTEM_LUCKY_ROUND_TABLE) && LuckyRoundTableProxy::Instance()->open; }
static bool Weekend() { return Open(OPEN_SYSTEM_WEEKENDREWARD) && WeekGiftProxy::isWeekend(GameApp::getDateTime()); }
static bool Operating() { return Open(OPEN_SYSTEM_TEHUI) && OperateProxy::Instance()->isInOperateActivity(); }
static bool FourteenDays() { return Open(OPEN_SYSTEM_FOURTEEN_DAY) && !FourteenDayProxy::Instance().IsClose(); }

// One button stands for five events, and one of them is enough to show it. The two cumulative
// events count from period 1 on; period 0 leaves them out.
static bool Collecting() {
  return WuXueCollectProxy::Instance().IsOpen() || WordCollectProxy::IsOpen() || CarnivalProxy::Instance().IsOpen() ||
         CumulativeRechargeProxy::Instance().state.period >= 1 || CumulativeCostProxy::Instance().state.period >= 1;
}

static bool SevenDays() {
  const int day = Message::ExpAddMessage::ServerDays;
  return day >= 1 && day <= MainActivityEntryView::kLastRankingDay;
}

static bool Redeeming() {
  // The list may be null, so that is tested before empty(). Either list with something in it shows
  // the button.
  const ItemList& lost = ItemProxy::Instance()->GetWaitRedeemitemList();
  return (lost && !lost->empty()) || !TorvinBossProxy::Instance().listWaitRedeemMsg.empty();
}

}  // namespace entryrules

// Each row from right to left.
std::span<const MainActivityEntryView::Entry> MainActivityEntryView::Entries() {
  using V = MainActivityEntryView;
  using enum OpenSystemType::Id;
  namespace R = entryrules;
  // Gives a name to the last value of a row. With it, setEntryState switches the button's
  // EffectRoot along with the button.
  constexpr bool kGlows = true;
  // Static because the returned span only points at the rows. The tests are stored here and run
  // anew on each setEntryState in the open world or beside the growth entries.
  static constexpr Entry kEntries[] = {
      {&V::btnActivityCenter, "BtnActivityCenter", kUpper},
      {&V::btnBoss, "BtnBoss", kUpper, [] { return R::Open(OPEN_SYSTEM_BOSS); }},
      {&V::btnDragonTower, "BtnDragonTower", kUpper, [] { return R::Open(OPEN_SYSTEM_DRAGON_TOWER); }},
      {&V::btnArena, "BtnArena", kUpper, [] { return R::Open(OPEN_SYSTEM_ARENA_ENTRANCE); }},
      {&V::btnGuildDragon, "BtnGuildDragon", kUpper},
      {&V::btnMall, "BtnMall", kUpper},
      {&V::btnCharge, "BtnCharge", kUpper, [] { return R::Open(OPEN_SYSTEM_BUSINESS_CHARGE); }},
      {&V::BtnRank, "BtnRank", kUpper, [] { return R::Open(OPEN_SYSTEM_RANK); }},
      {&V::btnCrossServer, "BtnCrossServer", kUpper, [] { return R::Open(OPEN_SYSTEM_CROSS_SERVER); }},
      {&V::btnDarksteel, "BtnDarksteel", kUpper, [] { return DarksteelRewardProxy::Instance().IsOpen(); }},
      {&V::btnTorvinBoss, "BtnTorvinBoss", kUpper, [] { return R::Open(OPEN_SYSTEM_TORVIN_BOSS); }},
      {&V::btnTorvinPanelBoss, "BtnTorvinPanelBoss", kUpper, R::Redeeming},
      {&V::btnSocial, "BtnSocial", kUpper, [] { return R::Open(OPEN_SYSTEM_FRIEND); }},

      {&V::btnFirstCharge, "BtnFirstCharge", kLower, OffersFirstRecharge, kGlows},
      {&V::btnEverydayFirstRecharge, "BtnEverydayFirstRecharge", kLower,
       [] { return R::Open(OPEN_SYSTEM_EVERYDAY_FIRSTRECHARGE); }},
      {&V::btnMergeServer, "BtnMergeServer", kLower, [] { return MergeServerProxy::Instance().isOpen(); }},
      {&V::btnFreeBuy, "BtnFreeBuy", kLower, OffersFreeBuy, kGlows},
      {&V::btnEverydayRecharge, "BtnEverydayRecharge", kLower, R::DailyRecharge, kGlows},
      {&V::btnNewServerChargeActivity, "BtnNewServerChargeActivity", kLower, R::NewServer},
      {&V::btnLuckDraw, "BtnLuckDraw", kLower, R::LuckDraw},
      {&V::btnWeekendReward, "BtnWeekendReward", kLower, R::Weekend, kGlows},
      {&V::btnOperateActivity, "BtnTeHui", kLower, R::Operating},
      {&V::btnLuckyRoundTable, "BtnLuckyRoundTable", kLower, R::LuckyWheel},
      {&V::btnWelfare, "BtnWelfare", kLower},
      {&V::btnFourteenDay, "BtnFourteenDay", kLower, R::FourteenDays},
      {&V::btnCollect, "btnCollect", kLower, R::Collecting},
      {&V::btnSevenDay, "BtnSevenDay", kLower, R::SevenDays},

      {&V::btnBusiness, "BtnBusiness", kNoRow, R::Never},
      {&V::btnGift, "BtnGift", kNoRow},
      {&V::btnDraw, "BtnDraw", kNoRow},
      {&V::btnGrowthTask, "BtnGrowthTask", kNoRow, R::Never},
      {&V::btnDownloadPack, "BtnDownloadPack", kNoRow},
  };
  return kEntries;
}

// While its countdown runs, the offer has a button beside the role's portrait.
bool MainActivityEntryView::OffersFirstRecharge() {
  const auto offer = FirstRechargeProxyNew::Instance();
  // With 30 left on firstPayOpenTime this button stays hidden; at 0 it takes over, provided that
  // the offer is still to be shown.
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_CHARGE) && offer->IsShowFirstRecharge() &&
         offer->firstPayOpenTime < 1;
}

bool MainActivityEntryView::OffersFreeBuy() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_FREE_BUY) &&
         !FreeBuyProxy::Instance().freeBuyInfos.empty();
}

bool MainActivityEntryView::HasRechargeGoals() {
  // Without everydayMsg the answer is no, and the second question isn't asked.
  const auto& today = EverydayRechargeProxy::Instance();
  return today.everydayMsg && today.ReceiveAwardCompleted();
}

void MainActivityEntryView::setEntryState() {
  using enum OpenSystemType::Id;
  if (!ShowsEntries()) return showEntry(false);
  // These find their button through the feature's path instead of the table.
  // OPEN_SYSTEM_BUSINESS_CHARGE also has a table row, with the same condition.
  for (const int feature :
       {OPEN_SYSTEM_BUSINESS, OPEN_SYSTEM_ACTIVITYHALL, OPEN_SYSTEM_WELFARE, OPEN_SYSTEM_MONTHCARD,
        OPEN_SYSTEM_GUILD_DRAGON, OPEN_SYSTEM_ONLINEREWARD, OPEN_SYSTEM_SURVEY, OPEN_SYSTEM_BUSINESS_CHARGE}) {
    showSystem(feature);
  }
  for (const Entry& entry : Entries()) {
    // Rows without a test, such as BtnMall, keep the state they have.
    if (!entry.shows) continue;
    bool shown = false;  // a feature that can't answer loses only its own button
    engine::Guard(entry.name, [&] { shown = entry.shows(); });
    const auto& button = this->*entry.button;
    // Called with false too, so that a button whose event has ended is taken out again.
    Place(button, shown);
    if (entry.glows) ShowGlow(button->Node().Find("EffectRoot"), shown);
  }
  ShowPart(btnExpand, false);
  ShowPart(btnSubVip, SystemOpenProxy::isSystemOpen(OPEN_SYSTEM_MAIN_UI_VIP));
  // Last, so that a system closed by the server stays hidden even if its own test above said yes.
  hideButtonByServer();
}

Ref<SceneNode> MainActivityEntryView::ButtonOf(int feature) const {
  return group->Find(SystemOpenProxy::getPathByKey(feature));
}

void MainActivityEntryView::showSystem(int id) {
  if (const auto button = ButtonOf(id)) SystemOpenProxy::isSystemOpen(id) ? addOpen(button) : delOpen(button);
}

// Only hides. A button can come back through the earlier passes of setEntryState once its system
// has left the list.
void MainActivityEntryView::hideButtonByServer() const {
  for (const int id : SystemOpenProxy::Instance()->getListServerCloseSystem()) ShowPart(ButtonOf(id), false);
}

}  // namespace G
