/*
 * Keeps the state of the controls between inputs, runs the arena's repeated attack order and sends
 * changes of the fight mode. RoleCommand reads and writes the public fields and stores its delayed
 * auto battle switches here, where LeaveTheFight can stop them. For the arena, CheckArena readies
 * the hero or resumes a fight that SetIsInArenaBattle has marked as running. Mode changes only ask
 * the server; the hero's own pkMode is not touched here.
 */
#include "world/control/RoleControlProxy.h"

#include "config/helpers/ColorUtil.h"
#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/TimerMgr.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/BatController.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

// The delayed switches are not stopped here; LeaveTheFight does that for those that begin a fight.
void RoleControlProxy::Reset() {
  isJoyStick = _isInArenaBattle = false;
  moveVec = {};
  touchDegree = _lastPositionTime = 0;
  _jumpTime = {};
}

void RoleControlProxy::MarkSelfOperate() {
  if (const auto teams = Facade::Proxy<TeamProxy>()) teams->BlSelfOperateIn15sec = true;
}

void RoleControlProxy::LeaveTheFight() {
  // Pending starts are stopped before the state is looked at, since one may wait while the auto
  // battle is still off. A pending end may stay, as it leads to the same state.
  for (RoutineHandle* begins : {&beginsFight, &sceneBegins}) Routines::Stop(std::exchange(*begins, {}));
  const auto hero = SceneController::CurrentHero();
  const auto battle = hero ? hero->BatCtrl() : nullptr;
  if (!battle || !hero->characterWrap->isAutoBattle()) return;
  battle->SwitchAutoBattle(false);
  SendNotification(NotificationConstant::ROLE_CONTROL_AUTO_ATTACK_SEND_BACK);
}

// The hero fights by himself there, and soon goes on when something has stopped him.
void RoleControlProxy::SetIsInArenaBattle(bool value) {
  static constexpr char kTimer[] = "RoleControlProxy.Arena";
  constexpr float kSeconds = 5;
  _isInArenaBattle = value;
  // The timer is known by its name, so leaving needs no handle.
  if (!value) return TimerMgr::Instance()->RemoveTimer(kTimer);
  // The scene may have changed since the timer was made, so each run asks again.
  const auto goOn = [] {
    if (IsInArena()) SendNotification(NotificationConstant::ROLE_CONTROL_START_AUTO_ATTACK);
  };
  TimerMgr::Instance()->CreateTimerByTime(kTimer, goOn, kSeconds, 0);
}

bool RoleControlProxy::IsInArena() {
  const auto scene = SceneController::curScenePo;
  return SceneController::Instance() && scene && scene->type == SceneType::Arena;
}

// Returns true in the arena whether the fight is resumed or only prepared, and false elsewhere
// without doing anything.
bool RoleControlProxy::CheckArena() {
  constexpr int kCountdown = 6;
  if (!IsInArena()) return false;
  if (Instance()->GetIsInArenaBattle()) {  // the line was lost, and the fight goes on
    SendNotification(NotificationConstant::ROLE_CONTROL_START_AUTO_ATTACK);
    return true;
  }
  SetKillMode();
  SendNotification(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK, "RoleControlProxy 1");
  if (!GameCDMgr::getInstance().checkGameCD(GameCDMgr::CommonCountTime)) {  // it outlasts a lost line
    SendNotification(NotificationConstant::SHOW_COMMON_COUNT_TIME, kCountdown);
  }
  return true;
}

void RoleControlProxy::SetKillMode() {
  const auto hero = SceneController::CurrentHero();
  if (!hero || hero->characterVo->pkMode != ePkModeType::PK_PEACE) return;
  Request(ProtocolIn::CMD_ROLE_PKMODE, ePkModeType::PK_KILL);
}

void RoleControlProxy::SendPkMode(int type, bool awaitsCooldown) {
  const auto text = [](int id) { return KLocalization::GetLocalString(id).Text(); };
  const auto hero = SceneController::CurrentHero();
  // A hero in kill mode can't leave it in the middle of a battle, whatever mode is asked for.
  if (hero && hero->characterVo->pkMode == ePkModeType::PK_KILL &&
      hero->currentStatus() == CharacterStatusType::Battle && BattleProxy::inBattle()) {  // he stays on guard after it
    return PopTips::ShowPopTips(text(21800136) + ColorUtil::buildColor(text(21800137), ColorUtil::COLOR_UI_GREEN));
  }
  auto& cooldowns = GameCDMgr::getInstance();
  if (awaitsCooldown && cooldowns.checkGameCD(GameCDMgr::pkmodeCD)) {
    // Rounded up, so 2.3 seconds left show as 3 and the tip doesn't say 0 while time remains.
    const int seconds = ToInt(std::ceil(cooldowns.getGameCD(GameCDMgr::pkmodeCD)->leftTime()));
    return PopTips::ShowPopTips(std::to_string(seconds) + text(21800138));
  }
  // Starts for each request sent from here, also for one that didn't have to wait. SetKillMode
  // sends its own without it.
  cooldowns.startCDTimer(GameCDMgr::pkmodeCD, GameCDMgr::pkModeCDTime);
  Request(ProtocolIn::CMD_ROLE_PKMODE, type);
}

}  // namespace G
