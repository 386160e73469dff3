/*
 * Opens the window of the dragon cave and takes the player into the current floor. A challenge
 * goes through FloorTrial::GoAlone, then EnterOnceAlone enters at once or, for a member of a team,
 * leaves a Wait behind. The notice that the team is left picks up that Wait and enters.
 */
#include "features/dungeons/tower/DragonTowerMediator.h"

#include "config/records/DragonCavePo.h"
#include "engine/scene/Clock.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/widgets/FloorTrial.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "world/InField.h"

namespace G {

DragonTowerMediator::DragonTowerMediator() : WindowMediator("DRAGON_TOWER_MEDIATOR") {
  On(NotificationConstant::SHOW_DRAGON_TOWER_VIEW, &DragonTowerMediator::Show);
  On(NotificationConstant::UPDATE_DRAGON_TOWER_VIEW, &DragonTowerMediator::Refresh, When::Live);
  On(NotificationConstant::RESPONSE_LEAVE_TEAM, &DragonTowerMediator::TeamLeft);
  DataModelManager::RegisterDataModel(this);
}

void DragonTowerMediator::Show() {
  view.Open({.path = DragonTowerView::kTemplate, .history = true}, [this](DragonTowerView& window, bool) {
    Click(window.btnClose, [this] { view.Close(); });
    ClickEnabled(window.btnGetDaliyReward, DragonTowerProxy::SendC2SDragonCave);
    Click(window.btnChallenge, [this] { Challenge(); });
    window.Refresh();
  });
}

void DragonTowerMediator::Challenge() {
  if (!InField() || !view->btnChallenge->interactable) return;
  // The dungeon is fixed at the press, so a later change of the current floor doesn't alter where
  // this leads.
  FloorTrial::GoAlone([this, dungeonId = DragonTowerProxy::Instance().NowFloorPo()->dungeonId] {
    view.Close();
    EnterOnceAlone(dungeonId);
  });
}

void DragonTowerMediator::EnterOnceAlone(int dungeonId) {
  constexpr float kPatience = 10;
  if (!TeamProxy::Instance()->HasMyTeam()) return Enter(dungeonId);
  // The limit is in real time: asked at second 100, a notice at 108 still enters, one at 111
  // doesn't.
  if (TeamProxy::TeamOperationEnable()) waitLeaveTeam = Wait{dungeonId, Clock::RealTime() + kPatience};
}

void DragonTowerMediator::TeamLeft() {
  // Emptied before the test, so that each wait serves one notice at most, whether it is in time or
  // too late.
  const auto wait = std::exchange(waitLeaveTeam, {});
  if (wait && Clock::RealTime() <= wait->until) Enter(wait->dungeonId);
}

void DragonTowerMediator::Enter(int dungeonId) {
  UIManager::CleanAllUIExcept();
  MainDungeonProxy::RequestEnter(dungeonId);
}

}  // namespace G
