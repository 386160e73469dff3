/*
 * Opens the main screen and keeps its parts up to date. The first opening builds the view, after
 * which OnLoaded binds the input, fills in the data and reports completion; later openings only
 * fill in the data and report again. When the view says that it is ready, OnReady hands the areas
 * to their controllers and tells the rest of the game that loading is over. From then on,
 * notifications refresh single parts, or raise the counter in SystemOpenProxy by which a change of
 * state is marked.
 */
#include "hud/main/MainMediator.h"

#include "boot/GameFsm.h"
#include "boot/GameReadyProxy.h"
#include "boot/YULStartup.h"
#include "config/define/MainUIAddtionType.h"
#include "config/define/MsgType.h"
#include "config/records/NewLvConfigPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Scene.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/YunGongProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/games/GameNotes.h"
#include "features/items/ItemNotes.h"
#include "features/martial/widgets/WuXueFrameMgr.h"
#include "features/quests/QuestNotes.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/FindMediator.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/UIHelper.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {

Ref<MainMediator> MainMediator::Instance() { return FindMediator<MainMediator>(); }

MainMediator::MainMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  On(N::ROLE_LOGIN_GAME_SERVER_SUCCESS, &MainMediator::OnRoleEntered);
  On(N::MAIN_UI_OPEN, &MainMediator::Open);
  On(N::MAIN_UI_FORCE_OPEN, &MainMediator::ForceOpen);
  On(N::ROLE_CHANGE_SCENE, &MainMediator::OnSceneChange);
  On(N::FIRSTRECHARGEVIEWUPDATE, &MainMediator::OnFirstRechargeChange);
  // These change nothing on the view directly. They only raise the counter, so they need no view
  // to be there.
  On({N::CLOSE_SIGN, N::SHOW_DIVINATIONVIEW, N::UI_MAIN_DUNGEON_OUT_SCENE, N::UI_MAIN_DUNGEON_IN_SCENE,
      N::SERVER_DAY_UPDATE, N::LUCKY_ROUND_TABLE_DRAW_INFO, N::UPDATE_LIMIT_RECINFO,
      N::UPDATE_TORVINBOSS_WAITREDEEM_VIEW, N::UPDATE_TORVINBOSS_WAITGET_VIEW},
     &MainMediator::ChangeState);

  // The handlers from here on mostly use the view without a test, so they are bound for the time
  // it is live. Those above can be called without one and have to test for it wherever they use
  // it.
  On(N::ROLE_BASE_INFO_UPDATE, &MainMediator::refreshEXP, When::Live);
  On({N::ROLE_ASSETS_UPDATE, N::DELETE_TEMPBAG_ITEM_SUC, N::UPDATE_TEMP_ITEM}, &MainMediator::checkTempBag, When::Live);
  On(N::MAIN_UI_TRANSPARENT, &MainMediator::SetTransparent, When::Live);
  On(N::ToggleSkillGrow, &MainMediator::SwitchFunction, When::Live);
  On(N::ROLE_ATTRIBUTE_UPDATE_LEVEL, &MainMediator::RefreshLevelReward, When::Live);
  On(N::UPDATE_LUCKYCHANCE_INFO, &MainMediator::OnLuckyChanceChange, When::Live);
  On(N::CLOSE_LUCKYCHANCE, &MainMediator::OnLuckyChanceChange, When::Live);
  On(N::FIRST_RECHARGE_CLOSE_TIPS, &MainMediator::OnFirstRechargeEnd, When::Live);
  On(N::NPCDIALOGPANEL_STATE, &MainMediator::OnNpcDialog, When::Live);
  On(N::ROLE_CAN_HIDE_REVIVE_VIEW, &MainMediator::Activate, When::Live);
}

void MainMediator::OnRoleEntered() {
  SendNotification(NotificationConstant::MAIN_UI_OPEN);
  if (const auto startup = engine::World::FindOne<YULStartup>()) startup->playNewEffect();
  UIHelper::reSet();
}

void MainMediator::Open() {
  // A lock left by a story is released before the screen shows, but not while a story is still
  // playing.
  if (SceneController::Instance() && !StoryMgr::isPlayingCG) StoryMgr::cgLock(false, false);
  // Reached without a scene too, unlike in ForceOpen.
  showView();
}

void MainMediator::ForceOpen() {
  if (SceneController::Instance()) showView();
}

// The scene's load ends with "MAIN_UI_COMPLETE", whatever the data are like.
void MainMediator::showView() {
  if (!view) {
    // A logout during a dialog has left the layer switched off.
    ShowMainLayer(true);
    // The view is not filled in here. The callback does that once the view is loaded, so this path
    // ends with the return.
    return view.Open(
        {.path = MainView::kTemplate, .layer = CanvasLayerOption::Main, .history = true, .animation = true},
        [this](MainView&, bool) { OnLoaded(); });
  }
  engine::Guard(NAME, [this] { setDatas(); });
  MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::MAIN_UI_COMPLETE);
  // Sent only when the view was there already. A first opening reports through OnLoaded.
  GameFsm::SendEvent(RefTo(this), GameFsm::SCENE_LOAD_END_EVENT);
}

// Belongs to the opening of a view and must run once for each: bindEvent adds handlers and does
// not replace them, so a second run would make each act twice.
void MainMediator::OnLoaded() {
  bindEvent();
  engine::Guard(NAME, [this] { setDatas(); });
  MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::MAIN_UI_COMPLETE);
  // Comes after setDatas, because it goes by whether the recharge button is active.
  FirstRechargeShow();
}

void MainMediator::setDatas() {
  // The method is public, so it may be called before the view is open or after it has closed.
  if (!view) return;
  refreshEXP();
  view->checkTempBag();
  view->showSystemOpen();
  view->SetLuckyChenceState();
  view->SetFirstRechargeState();
}

// One failing panel or request must not keep the player from the game: each step has a border of its own.
void MainMediator::OnReady() {
  const auto step = [](auto act) { engine::Guard(NAME, act); };
  step([] { SendNotification(NotificationConstant::MAIN_UI_READY); });
  // Needs no step around it, since it guards each area by itself.
  HandOutAreas();
  // Set before the next notification, so that whoever hears that all is loaded already finds the
  // flag true.
  MainUIAddtionType::loadingFinish = true;
  step([] { SendNotification(NotificationConstant::MAIN_UI_ALL_LOADED); });
  step([] { Facade::Proxy<GameReadyProxy>()->OnGameReady(); });
  step([this] { GameFsm::SendEvent(RefTo(this), GameFsm::GET_LOAD_FINISH); });
  step(WuXueFrameMgr::InitDic);
  step([] {
    auto& channelling = YunGongProxy::Instance();
    if (!channelling.GetIsOpen()) return;
    // Set before the request, so that the flag is in place when the answer arrives.
    channelling.showYunGongResult = true;
    channelling.GetOffLineYunGongFrist();
  });
  ActivityIndicator::HideActivityIndicatorView();
  // Starts with the skills at the bottom right, the same state to which a change of scene returns.
  view->switchToFunction(true);
  SceneNodeUtil::PreLoadItemCell();
  SceneNodeUtil::PreLoadLevelIcon();
}

void MainMediator::HandOutAreas() const {
  namespace N = NotificationConstant;
  struct Area {
    NoteName<Ref<SceneNode>> notification;
    std::string_view path;
  };
  // Each row pairs a notification with the path of a node below the view, and the rows are sent in
  // this order. The paths must match the names in the view's tree, so a node renamed there needs
  // its row changed here.
  static constexpr Area kAreas[] = {
      {N::MAIN_UI_SHOW_CHAT_BAR, "CenterBottom/ChatBar"},
      {N::MAIN_UI_SHOW_RIGHT_BOTTOM_ENTRY, "RightBottom/GrowthEntry"},
      {N::MAIN_UI_SHOW_RIGHT_TOP_ENTRY, "RightTop/ActivityEntry"},
      {N::MAIN_UI_SHOW_ROLE_INFO, "LeftTop/RoleInfor"},
      {N::MAIN_UI_SHOW_SKILL_AREA, "RightBottom/SkillControl"},
      {N::UI_SHOW_NEWTASKMINIBOX, MainUIAddtionType::DECORATOR_NEWTASKMINI},
      {N::MAIN_UI_SHOW_MINI_MAP, "RightTop/MiniMap"},
      {N::SHOW_MAIN_ACTIVITY_TIPS_VIEW, "RightCenter/ActivityTips"},
  };
  for (const Area& area : kAreas) {
    // Guarded by path, so one controller that fails costs its own area only, and the log names the
    // place.
    engine::Guard(area.path, [&] { SendNotification(area.notification, findTran(area.path)); });
  }
}

Ref<SceneNode> MainMediator::findTran(std::string_view path) const {
  return view && !path.empty() ? view->Find(path) : Ref<SceneNode>();
}

void MainMediator::showAdditionalView(const IdValueVO<std::string, bool>& idValue) const {
  ShowPart(findTran(idValue.id), idValue.value);
}

void MainMediator::showStoveRedpoint(bool value) const {
  if (view) view->showBackpackRedPoint(value);
}

void MainMediator::refreshEXP() {
  // The bar needs the goal of the present level. A level without a row leaves the bar as it was.
  if (const auto level = Find<NewLvConfigPo>(MyRole().level)) view->showExp(MyRole().exp, level->exp);
}

// After a talk in a story the layer comes back with the story's end.
void MainMediator::ShowMainLayer(bool shown) {
  // While a story plays, even a call with true switches the layer off.
  ShowPart(UIManager::GetCanvasLayer(CanvasLayerOption::Main), shown && !StoryMgr::isPlayingCG);
}

// The result of a fight that was won meanwhile covers it, and shows it again in the end.
void MainMediator::Activate() {
  if (MainView::IsInFront()) view.Node()->SetActive(true);
}

void MainMediator::ChangeState() { ++SystemOpenProxy::Instance()->StateChangeTime; }

// The counter and the flag are dealt with first, because both must change even when no view is
// open.
void MainMediator::OnSceneChange() {
  ChangeState();
  SystemOpenProxy::Instance()->rightBottomSystemOpening = false;
  if (view) view->switchToFunction(true);
}

void MainMediator::OnLuckyChanceChange() {
  if (MainView::Shows(MainView::Group::Offers)) view->SetLuckyChenceState();
}

void MainMediator::OnFirstRechargeChange() {
  // Raised before the tests, so the change counts even when the offers are not on show.
  ChangeState();
  if (!view || !MainView::Shows(MainView::Group::Offers)) return;
  view->SetFirstRechargeState();
  FirstRechargeShow();
}

void MainMediator::OnFirstRechargeEnd() {
  if (!MainView::Shows(MainView::Group::Offers)) return;
  view->SetFirstRechargeState();
  // Has to be done by hand: FirstRechargeShow can only switch the tip on.
  view->firstRechargeTips->SetActive(false);
  view->SetLuckyChenceState();
}

// The tip appears only while isFirstOpen holds and its button is active. Otherwise it is left as
// it is, not hidden.
void MainMediator::FirstRechargeShow() {
  const bool isDue = FirstRechargeProxyNew::Instance()->isFirstOpen && view->btnFirstRecharge->Node().Active();
  if (isDue) view->firstRechargeTips->SetActive(true);
}

}  // namespace G
