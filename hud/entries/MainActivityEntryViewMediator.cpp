#include "hud/entries/MainActivityEntryViewMediator.h"

#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/define/NoviceTrigger.h"
#include "config/records/NewbiePo.h"
#include "config/records/ScenePo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/ActivityQueries.h"
#include "features/activities/YULActivitypanelBossViewProxy.h"
#include "features/circle/CircleNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/NewAreaActivitySVO.h"
#include "features/games/AppraisalProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/LuckDrawProxy.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/TaskVO.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/RoleNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/welfare/ChengZhangProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/entries/EntryButtons.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"
#include "world/scene/SceneType.h"

namespace G {

MainActivityEntryViewMediator::MainActivityEntryViewMediator() : WindowMediator("MainActivityEntryViewMediator") {
  namespace N = NotificationConstant;
  using Me = MainActivityEntryViewMediator;
  On(N::MAIN_UI_SHOW_RIGHT_TOP_ENTRY, &Me::Show);
  On(N::WELFARE_RED_POINT, &Me::OnWelfareRedPoint);
  On(N::ROLE_CHANGE_SCENE, &Me::OnSceneChange);

  On(N::GROWTASK_RED_POINT, &Me::OnGrowthTaskRedPoint, When::Live);
  On({N::UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO, N::LIVE_POINT_BOX_UPDATE, N::CAMP_RED_POINT_INFO_UPDATE,
      N::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM, N::UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO,
      N::UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT, N::UPDATE_GANG_ACTIVITY, N::UPDATE_ACTIVITY_STATE},
     &Me::showRedPoint, When::Live);
  On(N::UPDATE_FREEBUY_INFO, &Me::OnFreeBuyChange, When::Live);
  On(N::REFRESH_EVERY_DAY_VIEW, &Me::OnDailyRechargeChange, When::Live);
  On(N::FIRST_RECHARGE_CLOSE_TIPS, &Me::OnFirstRechargeChange, When::Live);
  On(N::FIRSTRECHARGEVIEWUPDATE, &Me::OnFirstRechargeChange, When::Live);
  On(N::SERVER_DAY_UPDATE, &Me::OnNewDay, When::Live);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnCornerToggled, When::Live);
  On(N::CLOSE_LOADING_SCENE_VIEW, &Me::OnSceneShown, When::Live);
  On(N::UI_MAIN_DUNGEON_IN_SCENE, &Me::OnDungeonEntered, When::Live);
  On(N::UI_MAIN_DUNGEON_OUT_SCENE, &Me::OnDungeonLeft, When::Live);
  On(N::UPDATE_MAIN_ACTIVITY_TIPS_VIEW, &Me::Update, When::Live);
  On(N::ACTIVITY_NUMER_UPDATE, &Me::Update, When::Live);
}

void MainActivityEntryViewMediator::Show(const Ref<SceneNode>& area) {
  if (!view && view.Adopt(area)) Init();
  if (view) Update();
}

void MainActivityEntryViewMediator::Init() {
  bindEvent();
  WelfareProxy::Request();
  ChengZhangProxy::Instance()->isHaveRedPoint();
  view->updateMallRedPoint();
  YULActivityBattleProxy::QueryMingGuangTaskList();
  YULActivitypanelBossViewProxy::Instance()->RequestBossData();
  CampProxy::RequestCounts();
  showWelfareRedPoint(isWelfareRedPoint);
  const auto& appraisals = AppraisalProxy::Instance().openAppraisalIds;
  if (!appraisals.empty()) AppraisalProxy::SendGetOpenServerAppraisal(appraisals.front());
}

void MainActivityEntryViewMediator::bindEvent() {
  namespace N = NotificationConstant;
  constexpr char kShop[] = "ui_shangcheng", kSkill[] = "ui_jineng", kRole[] = "ui_zhujue", kWelfare[] = "ui_fuli",
                 kTeam[] = "ui_zuduipingtai";
  constexpr int kScoreShop = 1;
  const auto nothing = [] {};
  BindEntryClicks({
      {view->btnMall, kShop, Sends(N::COMMERCETOTALVIEW_OPEN, GlobalPanelEnum::Commerce::LimitTime)},
      {view->btnSubMall, kShop, Sends(N::COMMERCETOTALVIEW_OPEN, GlobalPanelEnum::Commerce::LimitTime)},
      {view->btnSubScoreStore, kShop, Sends(N::SHOPVIEW_OPEN, kScoreShop)},
      {view->btnBusiness, kShop, Sends(N::SHOPVIEW_OPEN, kScoreShop)},
      {view->btnCharge, kShop, [this] { view->showRechargeSubIcon(); }},
      {view->btnSubCharge, kShop,
       [this] { FromRecharge(N::COMMERCETOTALVIEW_OPEN, GlobalPanelEnum::Commerce::Recharge); }},
      {view->btnSubVip, kShop, [this] { FromRecharge(N::SHOW_VIP_VIEW); }},
      {view->btnArena, kSkill, [] { ArenaProxy::Instance().OpenWindow(); }},
      {view->btnDragonTower, kSkill, Sends(N::SHOW_DRAGON_TOWER_VIEW)},
      {view->btnDraw, kSkill, Sends(N::SHOW_DIVINATIONVIEW)},
      {view->btnLuckyRoundTable, kSkill, [this] { FromRecharge(N::LUCKY_ROUND_TABLE_OPEN); }},
      {view->btnEverydayRecharge, kSkill, Sends(N::SHOW_NEW_EVERYDAY_RECHARGE, 0)},
      {view->btnEverydayFirstRecharge, kSkill, Sends(N::SHOW_EVERYDAY_FIRSTRECHARGE_VIEW)},
      {view->btnWeekendReward, kSkill, Sends(N::SHOW_WEEKGIFT_VIEW)},
      {view->btnDownloadPack, kSkill, nothing},
      {view->btnNewServerChargeActivity, kRole, Sends(N::OPEN_NEWAREAACTIVITY, NewAreaActivityIds::None)},
      {view->btnMergeServer, kRole, Sends(N::SHOW_MERGESERVER_PANEL_VIEW)},
      {view->btnOperateActivity, kRole, Sends(N::OPERATE_VIEW_SHOW)},
      {view->btnTorvinBoss, kRole, Sends(N::SHOW_TORVINBOSS_VIEW)},
      {view->btnTorvinPanelBoss, kRole, Sends(N::SHOW_TORVINBOSS_PANEL_VIEW)},
      {view->btnActivityCenter, "ui_huodong", activityCenterOnClick},
      {view->btnWelfare, kWelfare, [] { WelfareProxy::initData(0); }},
      {view->btnGift, kWelfare, [] { Tip(21801020); }},
      {view->btnFirstCharge, "ui_baitan", Sends(N::FIRSTRECHARGEVIEWOPEN)},
      {view->btnGrowthTask, "ui_renwulan", Sends(N::STRONG_OPEN)},
      {view->btnGuildDragon, "ui_banghui", Sends(N::OPEN_GANG_ACTIVITY)},
      {view->btnSevenDay, kTeam, onSevenDayClick},
      {view->btnSocial, "ui_baitan", Sends(N::SHOW_MY_CIRCLE)},
      {view->btnLuckDraw, kTeam, OnLuckDrawClick},
      {view->btnFreeBuy, kTeam, Sends(N::SHOW_FREEBUY_VIEW, 0)},
      {view->btnDarksteel, kTeam, Sends(N::SHOW_DARKSTEEL_VIEW)},
      {view->btnCrossServer, kTeam, Sends(N::SHOW_CROSS_SERVER_PANEL_VIEW)},
      {view->btnCollect, kTeam, Sends(N::SHOW_COLLECT_VIEW)},
      {view->btnFourteenDay, kTeam, Sends(N::SHOW_FOURTEEN_DAY_VIEW)},
      {view->BtnRank, kTeam, Sends(N::OPEN_RANK)},
  });
  view->fromCenterToPosEnd = [mall = RefTo(&view->btnMall->Node())](const Ref<SceneNode>& button) {
    if (button == mall) SendNotification(N::START_DO_NOVICE, NoviceTrigger::OnCommerceSystemOpen);
  };
}

void MainActivityEntryViewMediator::Update() {
  if (view->BtnRank->Node().ActiveInScene()) ShowGlow(view->TranEffectNode1Rank, NewRankProxy::Instance().IsRedPoint());
}

void MainActivityEntryViewMediator::Refresh() {
  view->setEntryState();
  view->sortBtnsByState();
}

void MainActivityEntryViewMediator::Place(const Ref<Button>& button, bool open) {
  view->Place(button, open);
  view->sortBtnsByState();
}

void MainActivityEntryViewMediator::OnWelfareRedPoint(int lit) {
  isWelfareRedPoint = lit == 1;
  showWelfareRedPoint(isWelfareRedPoint);
}

void MainActivityEntryViewMediator::showWelfareRedPoint(bool isShow) const {
  if (view) ShowPart(view->welfareRedPoint, isShow);
}

void MainActivityEntryViewMediator::OnGrowthTaskRedPoint(int lit) { ShowPart(view->growTaskRedPoint, lit != 0); }

void MainActivityEntryViewMediator::showRedPoint() { RedPointMgr::CheckRefPoint(RedPointType::ACTIVITY_MAIN); }

void MainActivityEntryViewMediator::OnSceneChange() {
  if (CompeteProxy::isInCompeteArea() || CompeteProxy::isCompeting()) ++SystemOpenProxy::Instance()->StateChangeTime;
}

void MainActivityEntryViewMediator::OnSceneShown() {
  const auto scene = SceneController::curScenePo;
  if (!scene) return;
  const int usual = SceneType::IsOpenWorld(scene->type) ? SceneState::OpenWorld : SceneState::Dungeon;
  SceneController::sceneState = SceneController::isArenaScene() ? SceneState::Arena : usual;
  SystemOpenProxy::Instance()->rightBottomSystemOpening = false;
  Refresh();
}

void MainActivityEntryViewMediator::OnDungeonEntered() {
  if (!SceneController::curScenePo) return;
  SceneController::sceneState = SceneState::Dungeon;
  SystemOpenProxy::Instance()->rightBottomSystemOpening = false;
  view->showEntry(false);
}

void MainActivityEntryViewMediator::OnDungeonLeft() {
  if (!SceneController::curScenePo) return;
  SceneController::sceneState = SceneState::OpenWorld;
  Refresh();
}

void MainActivityEntryViewMediator::OnCornerToggled(bool showsSkills) {
  if (SceneController::sceneState != SceneState::Dungeon) return;
  SystemOpenProxy::Instance()->rightBottomSystemOpening = !showsSkills;
  if (showsSkills) view->showEntry(false);
  SendNotification(NotificationConstant::MAIN_UI_MASK, !showsSkills);
  if (!showsSkills) Refresh();
}

// During the walkthrough's quest the hall opens on the timed activities.
void MainActivityEntryViewMediator::activityCenterOnClick() {
  constexpr int kWalkthroughStep = 201;
  QueryDungeonPoints();
  ExpTrialProxy::SendExpShilianCurInfo(ExpTrialProxy::kFetch);
  const auto step = Find<NewbiePo>(kWalkthroughStep);
  const auto quest = step ? NewTaskProxy::Instance()->GetTaskVO(step->step_parameter) : Ptr<TaskVO>();
  const bool guided = quest && quest->status == TaskVO::kRunning;
  SendNotification(
      NotificationConstant::UI_ACTIVITYHALLVIEW_OPEN,
      guided ? std::optional(static_cast<int>(GlobalPanelEnum::ActivityPanelIndex::LimitedView)) : std::nullopt);
}

void MainActivityEntryViewMediator::onSevenDayClick() {
  if (Message::ExpAddMessage::ServerDays > MainActivityEntryView::kLastRankingDay) return Tip(21801021);
  SendNotification(NotificationConstant::OPEN_SEVENRANK);
}

void MainActivityEntryViewMediator::OnLuckDrawClick() {
  const auto& draws = LuckDrawProxy::Instance().activityIds;
  if (draws.empty()) return;
  LuckDrawProxy::SendGetZhaocaijinbaoInfo(draws.front());
  SendNotification(NotificationConstant::SHOW_LUCKDRAW_VIEW);
}

void MainActivityEntryViewMediator::onStrongClick() { SendNotification(NotificationConstant::GROWSTRONGER_OPEN, 0); }

}  // namespace G
