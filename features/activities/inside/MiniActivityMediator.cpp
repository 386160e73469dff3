/*
 * Turns notifications about dungeons, bosses, the arena and the parkour race into panels shown or
 * hidden on one shared view. Open creates that view and binds its buttons; from then on the
 * handlers read the current state from the proxies and the scene and pass it to the view's
 * widgets. Panels are mostly guarded by the type of the scene or dungeon, so a late report does
 * not bring up a panel in the wrong place. Buying an inspiration is the one exchange with memory:
 * inspiring_ holds the count at the time of asking until a report shows another.
 */
#include "features/activities/inside/MiniActivityMediator.h"

#include "boot/BootNotes.h"
#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/define/NoviceTrigger.h"
#include "config/helpers/GameApp.h"
#include "config/records/BuffPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/OwnNotes.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/widgets/BossRevivalTip.h"
#include "features/dungeons/DungeonData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/widgets/DragonTowerInfo.h"
#include "features/dungeons/widgets/ExpTrialInfo.h"
#include "features/dungeons/widgets/NineTowersInfo.h"
#include "features/games/GameNotes.h"
#include "features/games/ParkourProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/sidedungeons/widgets/DefendFBView.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/entries/EntryButtons.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Bosses.h"
#include "net/messages/Dungeons.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/KitLite.h"
#include "world/combat/GameCDMgr.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {
namespace miniactivity {

constexpr int kBattleTipsAt = 4;  // seconds before the battle

// False while there is no current scene, so callers need no null test of their own.
static bool IsScene(int type) { return SceneController::curScenePo && SceneController::curScenePo->type == type; }
// The buttons for inspiring and for quitting the towers appear only while this holds;
// OnCornerToggled switches them later.
static bool SkillsShow() { return !SystemOpenProxy::Instance()->rightBottomSystemOpening; }

}  // namespace miniactivity

MiniActivityMediator::MiniActivityMediator() : WindowMediator("MainUIViewMediator") {
  namespace N = NotificationConstant;
  using Me = MiniActivityMediator;
  // These two do without a condition: Open creates the view, and OnBattleReady never touches it.
  // The handlers below use the view without testing it.
  On(N::MAIN_UI_OPEN, &Me::Open);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_READY_TIME, &Me::OnBattleReady);

  On(N::CLOSE_LOADING_SCENE_VIEW, &Me::OnSceneShown, When::Live);
  On(N::UI_MAIN_DUNGEON_IN_SCENE, &Me::OnDungeonEntered, When::Live);
  On(N::UI_MAIN_DUNGEON_OUT_SCENE, &Me::OnDungeonLeft, When::Live);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnCornerToggled, When::Live);
  On(N::SHOW_COMMON_COUNT_TIME, &Me::StartCountdown, When::Live);
  On(N::CMD_RAID_GUARD_INFO_OUT, &Me::OnGuardInfo, When::Live);
  On(N::CMD_RAID_FINISH_OUT, &Me::OnRaidFinished, When::Live);
  On(N::DEFEND_FB_NEW_INFO, &Me::ShowDefence, When::Live);
  On(N::HIDE_DEFEND_FB_NEW_INFO, &Me::HideDefence, When::Live);
  On(N::EXP_SHILIAN_CUR_INFO, &Me::OnExpTrialInfo, When::Live);
  On(N::SHOW_NINETOWERS_INFO, &Me::ShowNineTowersInfo, When::Live);
  On(N::UPDATE_NINETOWERS_SCORE, &Me::ShowNineTowersScore, When::Live);
  On(N::SHOW_NINETOWERS_RESULT, &Me::ShowNineTowersResult, When::Live);
  On(N::HIDE_NINETOWERS_INFO, &Me::HideNineTowers, When::Live);
  On(N::BOSS_REVIVAL_TIP, &Me::ShowBossRevival, When::Live);
  On(N::OPEN_BOSS_TRIAL, &Me::HideBossRevival, When::Live);
  On(N::IMPERAIL_EXAM_UPDATE_MAIN, &Me::ShowExamination, When::Active);  // shown again, it counts anew
  On(N::PARKOUR_OPEN_OR_CLOSE, &Me::RefreshParkourOpenOrHide, When::Live);
  On(N::PARKOUR_REFRESH_INFO, &Me::RefreshParkourInfo, When::Live);
}

// A repeated notification finds the view in place and only checks the arena again, so buttons are
// not bound twice.
void MiniActivityMediator::Open() {
  if (view) {
    RoleControlProxy::CheckArena();
    return;
  }
  view.Open({.path = MiniActivityView::kTemplate, .layer = CanvasLayerOption::Main}, [this](MiniActivityView&, bool) {
    bindEvent();
    // The order matters: this call may hide the parkour item, and the next one shows it again if a
    // run is going on. The other way round, a running race could stay hidden after opening.
    RefreshParkourOpenOrHide();
    RefreshParkourInfo();
    RoleControlProxy::CheckArena();
  });
}

void MiniActivityMediator::bindEvent() {
  const auto dialog = view->panelInspire;
  Click(view->btnExam, Sends(NotificationConstant::IMPERAIL_EXAM_MOVE_TO_NPC));
  // Unlike the other buttons bound here, this one may be absent from the view.
  if (view->btnParkour) Click(view->btnParkour, Sends(NotificationConstant::PARKOUR_MOVE_TO_NPC));
  ClickEnabled(view->btnInspire, [dialog] { dialog->SetActive(true); });
  Click(view->btnCloseInspire, [dialog] { dialog->SetActive(false); });
  Click(view->btnCancelInspire, [dialog] { dialog->SetActive(false); });
  Click(view->btnConfirmInspire, [this] { ConfirmInspire(); });
}

void MiniActivityMediator::OnSceneShown() {
  if (RoleControlProxy::IsInArena()) HideBossRevival();
  TeamProxy::Instance()->ShowHeldInvitation();
  if (!MainDungeonProxy::IsOfType(DungeonType::NineTowers)) HideNineTowers();
}

void MiniActivityMediator::OnDungeonLeft() {
  // The inspire button and its dialog lie inside expTrialInfo, yet are hidden by themselves:
  // otherwise a dialog left open would come back with its parent in the next trial.
  HideParts(view->DefendFBView, view->expTrialInfo, view->btnInspire, view->panelInspire, view->dragonTowerInfo);
  HideNineTowers();
}

void MiniActivityMediator::hideActivityView() {
  constexpr int kSceneParams[] = {93, 103, 177, 205};
  // The test for a current scene must come first, because isInActivity dereferences it. In a story
  // scene the defence panel is left as it is.
  if (!view || !SceneController::curScenePo || miniactivity::IsScene(SceneType::Story)) return;
  if (std::ranges::none_of(kSceneParams, isInActivity)) HideDefence();
}

// Compares the current scene's id with one number of a parameter: field 0 as a rule, but field 7
// for parameter 205.
bool MiniActivityMediator::isInActivity(int param) {
  constexpr int kGuildWarParam = 205, kGuildWarSceneField = 7;
  return ParamInt(param, param == kGuildWarParam ? kGuildWarSceneField : 0) == SceneController::curScenePo->id;
}

void MiniActivityMediator::OnBattleReady(int seconds) {
  // With 4 seconds or fewer no timer is started, so no tip follows; with 10 the countdown still
  // has to pass the mark that OnBattleReadyTick waits for.
  if (seconds <= miniactivity::kBattleTipsAt) return;
  GameCDMgr::getInstance()
      .startCDTimer(GameCDMgr::delayCD, static_cast<float>(seconds))
      ->addTimeTickListener(this, {this, &MiniActivityMediator::OnBattleReadyTick});
}

void MiniActivityMediator::OnBattleReadyTick(GameCD& countdown) {
  if (ToInt(countdown.leftTime()) != miniactivity::kBattleTipsAt || !KitLite::IsSSDExperienceCopy()) return;
  SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnBattleTips);
}

void MiniActivityMediator::OnDungeonEntered() {
  if (!MainDungeonProxy::IsOfType(DungeonType::Defence)) return;
  // Cleared before it is shown, so that nothing of an earlier defence is seen until OnGuardInfo
  // brings new data.
  view->DefendFBView->Clear();
  ShowPart(view->DefendFBView, true);
}

void MiniActivityMediator::OnGuardInfo(const Ptr<DungeonGuardData>& data) {
  // Reports that arrive while the panel is hidden are dropped.
  if (view->DefendFBView->Node().Active()) view->DefendFBView->UpdateUI(*data);
}

void MiniActivityMediator::ShowDefence(const Ptr<DefendDungeonNewData>& data) {
  if (data) view->defendFBNewView->Show(*data);
}

void MiniActivityMediator::HideDefence() { view->defendFBNewView->Hide(); }

void MiniActivityMediator::OnRaidFinished() {
  HideDefence();
  ShowPart(view->DefendFBView, false);
}

void MiniActivityMediator::OnExpTrialInfo() {
  const auto run = ExpTrialProxy::Instance().expShilianCurInfo;
  // The test of run also covers refBuyExpBuff, which reads the same data unchecked.
  if (!miniactivity::IsScene(SceneType::ExpTrial) || !run) return;
  // Only a changed count ends the wait. Asked at 2, a report that still says 2 merely tells of a
  // kill and the wait goes on; one that says 3 settles it and allows the next purchase.
  if (inspiring_ && run->curExpireNum != inspiring_.questions().front()) inspiring_.Take();  // each kill is told, too
  refreshExpTrialInfo();
  refBuyExpBuff();
  view->expTrialInfo->RefreshKillNum();
}

void MiniActivityMediator::refreshExpTrialInfo() {
  if (!MainDungeonProxy::IsOfType(DungeonType::ExpTrial)) return;
  ShowPart(view->expTrialInfo, true);
  view->expTrialInfo->showViewInfo();
  ShowPart(view->btnInspire, miniactivity::SkillsShow());
}

// Shows what is left to buy: with 2 bought of 5 the label reads 3/5. At 5 of 5 the price, item and
// label vanish and the button turns grey and dead, while the bonus reached stays visible.
void MiniActivityMediator::refBuyExpBuff() {
  const auto run = ExpTrialProxy::Instance().expShilianCurInfo;
  const int bought = run->curExpireNum, allowed = run->maxExpireNum;
  const bool onOffer = bought < allowed;
  ShowInspirePrice(bought);
  ShowInspireBonus(bought);
  view->txtInspiresLeft->SetText(Format("{0}/{1}", allowed - bought, allowed));
  ShowPart(view->txtInspiresLeft, onOffer);
  ShowPart(view->imgInspireItem, onOffer);
  ShowPart(view->txtInspirePrice, onOffer);
  view->btnInspire->interactable = onOffer;
  SetGrey(view->btnInspire->Node().Get<Image>(), !onOffer);
}

void MiniActivityMediator::ShowInspirePrice(int bought) {
  constexpr int kPricesParam = 569;
  const auto prices = ReadEntries<Reward>(Param(kPricesParam));
  // The list holds one price per purchase, so the count already bought is the index of the next:
  // after 2 purchases the third entry applies. Past the end, the price shown last stays, which
  // refBuyExpBuff hides on the button once nothing is on offer.
  if (bought < 0 || bought >= std::ssize(prices)) return;
  const Reward& price = prices.at(bought);
  const auto item = Find<NewItemPo>(price.itemId);
  if (!item) return;
  ShowSprite(view->imgInspireItem, item->atlas.Text(), item->icon.Text(), true);
  ItemIcon(view->imgInspireIcon, price.itemId, true);
  for (const auto& label : {view->txtInspireCount, view->txtInspirePrice})
    label->SetText(std::to_string(price.itemNum));
}

void MiniActivityMediator::ShowInspireBonus(int bought) {
  constexpr int kBuffParam = 568, kBonusField = 3;
  const auto buff = Find<BuffPo>(ParamInt(kBuffParam));
  if (!buff) return;
  const auto effect = text::Ints(buff->effect, '|', text::Bad::Zero);
  // The bonus is the fourth field, so a shorter effect leaves the labels unchanged.
  if (std::ssize(effect) <= kBonusField) return;
  // The field counts in hundredths of a percent: with 1000 each purchase is worth 10, and three of
  // them show 30%.
  const std::string bonus = Format("{0}%", bought * (effect.at(kBonusField) / 100));
  for (const auto& label : {view->txtInspireBonus, view->txtTotalPercentInspire}) label->SetText(bonus);
}

void MiniActivityMediator::ConfirmInspire() {
  const auto run = ExpTrialProxy::Instance().expShilianCurInfo;
  // Begin comes before sending, so a second click during the wait ends in a tip instead of another
  // request. The count passed here is the one OnExpTrialInfo compares with.
  if (!inspiring_.Begin(run->curExpireNum)) return Tip(22500103);
  // With 4 bought of 5 this is the last purchase, so the dialog closes at once; before that it
  // stays open for the next.
  if (run->curExpireNum + 1 == run->maxExpireNum) view->panelInspire->SetActive(false);
  ExpTrialProxy::SendExpShilianCurInfo(ExpTrialProxy::kInspire);
}

// Common start of the three tower displays: it makes the panel visible and returns it, so that the
// caller only has to choose the content.
NineTowersInfo& MiniActivityMediator::ShowNineTowers() {
  ShowPart(view->nineTowersInfo, true);
  ShowPart(view->nineTowersInfo->btnQuit, miniactivity::SkillsShow());
  return *view->nineTowersInfo;
}

void MiniActivityMediator::ShowNineTowersInfo() { ShowNineTowers().showViewInfo(); }

void MiniActivityMediator::ShowNineTowersScore() { ShowNineTowers().showViewScore(); }

void MiniActivityMediator::ShowNineTowersResult() {
  if (!miniactivity::IsScene(SceneType::Story) || !MainDungeonProxy::IsOfType(DungeonType::NineTowers)) return;
  ShowNineTowers().showViewResult();
}

// The quit button is switched separately when shown, so it is hidden separately too.
void MiniActivityMediator::HideNineTowers() { HideParts(view->nineTowersInfo, view->nineTowersInfo->btnQuit); }

void MiniActivityMediator::ShowBossRevival(const Ptr<msg::S2CBossCD>& report) {
  ShowPart(view->BossRevivalTip, true);
  view->BossRevivalTip->showViewInfo(*report);
}

void MiniActivityMediator::HideBossRevival() { view->BossRevivalTip->closeTip(); }

bool MiniActivityMediator::IsParkourAround() {
  const auto scene = SceneController::curScenePo;
  return Facade::Proxy<ParkourProxy>()->isOpen && scene && scene->mapType == 0;
}

void MiniActivityMediator::RefreshParkourOpenOrHide() {
  const auto race = Facade::Proxy<ParkourProxy>();
  // With no reward known yet, the details are requested and the item stays as it is. In all other
  // cases it is hidden, and only RefreshParkourInfo can show it.
  if (IsParkourAround() && race->parkourVO && race->parkourVO->reward.empty()) return race->RequestParkourInfo();
  view->ShowParkourItem(false);
}

// Shows the item only for a run in progress of the current type. A missing type, run or next
// character leaves the item untouched, whereas a finished entry of that type hides it.
void MiniActivityMediator::RefreshParkourInfo() {
  if (!IsParkourAround()) return view->ShowParkourItem(false);
  const auto race = Facade::Proxy<ParkourProxy>();
  const int type = race->parkourVO ? race->parkourVO->type : ParkourVO::kNoRun;
  if (type == ParkourVO::kNoRun) return;
  const auto anyIs = [&](int status) {
    return std::ranges::any_of(race->parkourInfoVOList,
                               [&](const auto& info) { return info->type == type && info->status == status; });
  };
  if (anyIs(ParkourInfoVO::kFinished)) return view->ShowParkourItem(false);  // nobody comes next then
  const auto run = race->GetParkourInfoVO(type);
  const auto npc = race->GetParkourNpcInfo();
  if (!run || !npc) return;
  if (!anyIs(ParkourInfoVO::kRunning)) return;
  // The time already run cannot be worked out without the server's clock, so the whole check is
  // repeated a second later, when the race may have changed as well.
  if (!GameApp::IsTimeKnown()) {
    view->Later(1, [this] { RefreshParkourInfo(); });
    return;
  }
  // A start at 1000 and a server second of 1075 give 75. A start still ahead of the clock would
  // give a negative time and counts as 0.
  const auto seconds = std::max<std::int64_t>(GameApp::getSreverSecond() - run->startSec, 0);
  view->ShowParkourItem(true, npc->name().Text(), static_cast<int>(seconds));
}

}  // namespace G
