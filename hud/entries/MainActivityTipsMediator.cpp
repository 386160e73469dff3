/*
 * Keeps one tip per activity id in step with the notices that come in. Show adopts the strip;
 * after that, notices go through updateItemView, which refreshes a tip that is there or makes a
 * new one from the template, until delItemView takes it away. dicItemView records the tips on
 * screen. Making and removing a tip also sends a notification and, for two guild activities,
 * switches a red point.
 */
#include "hud/entries/MainActivityTipsMediator.h"

#include "boot/BootNotes.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/events/EventNotes.h"
#include "features/games/GameNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/entries/EntryButtons.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

MainActivityTipsMediator::MainActivityTipsMediator() : WindowMediator("MainActivityTipsMediator") {
  namespace N = NotificationConstant;
  using Me = MainActivityTipsMediator;
  DataModelManager::RegisterDataModel(this);
  // The one handler here without When::Live: it brings the view, while the others use the view
  // without a check.
  On(N::SHOW_MAIN_ACTIVITY_TIPS_VIEW, &Me::Show);
  On(N::UPDATE_MAIN_ACTIVITY_TIPS_VIEW, &Me::Update, When::Live);
  On({N::MAIN_UI_ALL_LOADED, N::ACTIVITY_NOTIFY_ADD, N::ROLE_ATTRIBUTE_UPDATE_LEVEL, N::ACTIVITY_NUMER_UPDATE},
     &Me::Rebuild, When::Live);
  On(N::ACTIVITY_NOTIFY_DEL, &Me::delItemView, When::Live);
  On(N::SHOW_GANG_BATTLE_TIP, &Me::ShowGangBattleTip, When::Live);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnCornerToggled, When::Live);
  On(N::SERVER_DAY_UPDATE, &Me::Update, When::Live);
  On(N::ROLE_CHANGE_SCENE, &Me::OnSceneChange, When::Live);
  On(N::CLOSE_LOADING_SCENE_VIEW, &Me::OnSceneShown, When::Live);
  On(N::UI_MAIN_DUNGEON_IN_SCENE, &Me::OnDungeonEntered, When::Live);
  On(N::UI_MAIN_DUNGEON_OUT_SCENE, &Me::OnSceneShown, When::Live);
}

void MainActivityTipsMediator::Reset() {
  // The map is emptied before the first tip is destroyed, so nothing can find a tip that is on its
  // way out.
  for (const auto& [id, tip] : std::exchange(dicItemView, {})) {
    if (tip) Destroy(RefTo(&tip->Node()));
  }
}

void MainActivityTipsMediator::Show(const Ref<SceneNode>& area) {
  if (!area) return;
  if (view.Adopt(area)) BindEntries(EntryStrip::Tips, view->Node());
  if (view) Update();
}

void MainActivityTipsMediator::Rebuild() {
  for (const Notice& notice : YULActivityProxy::Instance()->NoticesToShow()) updateItemView(notice);
  Update();
}

void MainActivityTipsMediator::ShowGangBattleTip(int id) {
  const auto notice = New<ActivityNotifyMessageVo>();
  // No notifyType is set, and updateItemView makes a new tip only if the default is
  // NotifyMessageType::Activity.
  notice->id = id;
  notice->action = YULActivityProxy::activityGoTo;
  updateItemView(notice);
}

void MainActivityTipsMediator::updateItemView(const Notice& vo) {
  constexpr int kWithoutTip = 5197;
  if (vo->id == kWithoutTip) return;
  // A tip that is there takes a notice of any type; only a new one has to be an activity.
  if (const auto tip = ValueOr(dicItemView, vo->id)) return tip->setData(vo);
  if (vo->notifyType == NotifyMessageType::Activity) createActivityItemView(vo);
}

void MainActivityTipsMediator::createActivityItemView(const Notice& vo) {
  const bool gangBattle = vo->id == ActivityId::kGangBattleSignUp || vo->id == ActivityId::kGangBattle;
  if (gangBattle && !NewGangBattleProxy::isOpen()) return;
  const auto node = SceneNode::Copy(RefTo(&view->activityTemplate->Node()), view->layout);
  node->SetActive(true);
  // Entered in the map before anything is sent, so that another notice for this id finds the tip
  // and doesn't make a second.
  const auto tip = dicItemView[vo->id] = node->Get<MainActivityTipItem>();
  tip->setData(vo);
  SendNotification(NotificationConstant::SHOW_ACTIVITY_OPEN, vo->id);
  SetGuildRedPoint(vo->id, true);
}

void MainActivityTipsMediator::delItemView(int id) {
  // CheckGangBattleTip may ask for this on each poll, so HIDE_ACTIVITY_OPEN goes out only when
  // there was a tip to remove.
  if (const auto entry = dicItemView.extract(id); entry && entry.mapped()) {
    Destroy(RefTo(&entry.mapped()->Node()));
    SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, id);
  }
  SetGuildRedPoint(id, false);
}

void MainActivityTipsMediator::SetGuildRedPoint(int id, bool lit) {
  if (id == ActivityId::kGuildLord) RedPointMgr::SetUpdate(RedPointType::GANG_BOSS, lit);
  if (id == ActivityId::kGuildBonfire) RedPointMgr::SetUpdate(RedPointType::GANG_BONFIRE, lit);
}

void MainActivityTipsMediator::OnSceneChange() {
  // Has to come first, because ResetPos reads it to choose the place.
  view->isSkill = true;
  view->ResetPos();
}

void MainActivityTipsMediator::OnSceneShown() {
  view->layout->SetActive(SceneController::sceneState == SceneState::OpenWorld);
  // Without a scene record only the layout is switched; the entries wait for a later call.
  if (SceneController::curScenePo) view->setEntryState();
}

void MainActivityTipsMediator::OnDungeonEntered() { view->layout->SetActive(false); }

}  // namespace G
