/*
 * Connects the strip of activity buttons with the rest of the game through notifications. Show
 * adopts the view, wires its buttons and asks the features for their red points; later notices
 * switch dots, lay the rows out anew or hide them as scenes and dungeons change. The handlers
 * marked When::Live use the view without testing it. The welfare notice may come before there is a
 * view, so its last state is kept in `isWelfareRedPoint` and applied by AskForDots.
 */
#include "hud/entries/MainActivityEntryViewMediator.h"

#include "boot/BootNotes.h"
#include "config/define/NoviceTrigger.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivitypanelBossViewProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/games/AppraisalProxy.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/RoleNotes.h"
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
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

MainActivityEntryViewMediator::MainActivityEntryViewMediator() : WindowMediator("MainActivityEntryViewMediator") {
  namespace N = NotificationConstant;
  using Me = MainActivityEntryViewMediator;
  On(N::MAIN_UI_SHOW_RIGHT_TOP_ENTRY, &Me::Show);
  On(N::WELFARE_RED_POINT, &Me::OnWelfareRedPoint);

  On(N::GROWTASK_RED_POINT, &Me::OnGrowthTaskRedPoint, When::Live);
  On({N::UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO, N::LIVE_POINT_BOX_UPDATE, N::CAMP_RED_POINT_INFO_UPDATE,
      N::UI_YULACTIVITY_PANEL_ACTIVITY_UPDATE_ITEM_NUM, N::UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO,
      N::UI_YULACTIVITY_PANEL_BOSSVIEW_REDPOINT, N::UPDATE_GANG_ACTIVITY, N::UPDATE_ACTIVITY_STATE},
     &Me::showRedPoint, When::Live);
  On({N::UPDATE_FREEBUY_INFO, N::REFRESH_EVERY_DAY_VIEW, N::FIRST_RECHARGE_CLOSE_TIPS, N::FIRSTRECHARGEVIEWUPDATE,
      N::SERVER_DAY_UPDATE},
     &Me::Refresh, When::Live);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnCornerToggled, When::Live);
  On(N::CLOSE_LOADING_SCENE_VIEW, &Me::OnSceneShown, When::Live);
  On(N::UI_MAIN_DUNGEON_IN_SCENE, &Me::OnDungeonEntered, When::Live);
  On(N::UI_MAIN_DUNGEON_OUT_SCENE, &Me::OnDungeonLeft, When::Live);
}

void MainActivityEntryViewMediator::Show(const Ref<SceneNode>& area) {
  // A second call does nothing, which keeps the buttons from being bound twice.
  if (view || !view.Adopt(area)) return;
  // Any bound entry closes the recharge panel before its own action runs, so the panel doesn't
  // stay open over what was chosen.
  BindEntries(EntryStrip::Activities, view->Node(), [this] { view->closeRechargeSubIcon(); });
  ClickAtRest(view->btnCharge, "ui_shangcheng", [this] { view->showRechargeSubIcon(); });
  // The view reports the end of every button's slide, so the mall has to be picked out. The guide
  // is thus notified when the button has reached its slot, not when it first appears.
  view->fromCenterToPosEnd = [mall = RefTo(&view->btnMall->Node())](const Ref<SceneNode>& button) {
    if (button == mall) SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnCommerceSystemOpen);
  };
  AskForDots();
}

void MainActivityEntryViewMediator::AskForDots() {
  WelfareProxy::Request();
  ChengZhangProxy::Instance()->isHaveRedPoint();
  YULActivityBattleProxy::QueryMingGuangTaskList();
  YULActivitypanelBossViewProxy::Instance()->RequestBossData();
  CampProxy::RequestCounts();
  showWelfareRedPoint(isWelfareRedPoint);
  // The list may be empty, and front() must not be called then. Only the first id is asked for.
  const auto& appraisals = AppraisalProxy::Instance().openAppraisalIds;
  if (!appraisals.empty()) AppraisalProxy::SendGetOpenServerAppraisal(appraisals.front());
}

void MainActivityEntryViewMediator::Refresh() {
  // Acts at once instead of waiting for the view's next poll. The places must be settled before
  // the buttons slide to them.
  view->setEntryState();
  view->sortBtnsByState();
}

void MainActivityEntryViewMediator::OnWelfareRedPoint(int lit) {
  // Only 1 lights this dot, whereas the growth task's dot is lit by any value but 0: a 2 leaves
  // this one dark and lights the other.
  isWelfareRedPoint = lit == 1;
  showWelfareRedPoint(isWelfareRedPoint);
}

void MainActivityEntryViewMediator::showWelfareRedPoint(bool isShow) const {
  if (view) ShowPart(view->welfareRedPoint, isShow);
}

void MainActivityEntryViewMediator::OnGrowthTaskRedPoint(int lit) { ShowPart(view->growTaskRedPoint, lit != 0); }

// Whichever of its notices came, the whole ACTIVITY_MAIN red point is checked again, so their
// contents aren't needed.
void MainActivityEntryViewMediator::showRedPoint() { RedPointMgr::CheckRefPoint(RedPointType::ACTIVITY_MAIN); }

void MainActivityEntryViewMediator::OnSceneShown() {
  if (!SceneController::curScenePo) return;
  SystemOpenProxy::Instance()->rightBottomSystemOpening = false;
  Refresh();
}

void MainActivityEntryViewMediator::OnDungeonEntered() {
  if (!SceneController::curScenePo) return;
  SystemOpenProxy::Instance()->rightBottomSystemOpening = false;
  view->showEntry(false);
}

void MainActivityEntryViewMediator::OnDungeonLeft() {
  if (SceneController::curScenePo) Refresh();
}

void MainActivityEntryViewMediator::OnCornerToggled(bool showsSkills) {
  if (SceneController::sceneState != SceneState::Dungeon) return;
  // Set before the layout, so that whatever Refresh consults already sees the new state. With
  // skills showing, the flag and the mask notice are false and the entries are hidden; otherwise
  // both are true and the entries are laid out.
  SystemOpenProxy::Instance()->rightBottomSystemOpening = !showsSkills;
  if (showsSkills) view->showEntry(false);
  SendNotification(NotificationConstant::MAIN_UI_MASK, !showsSkills);
  if (!showsSkills) Refresh();
}

void MainActivityEntryViewMediator::onStrongClick() { SendNotification(NotificationConstant::GROWSTRONGER_OPEN, 0); }

}  // namespace G
