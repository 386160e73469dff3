/*
 * Takes notes from the controls and the scene and turns them into moves, jumps, mounting, skills
 * and auto battle for the current hero. Execute finds the note's name in a table, runs its action
 * and for some of them also ends a continued move. The stick's notes pass through onMove to Steer
 * on the ground or onJumpMove in the air, which share the last bearing in the proxy. Switches of
 * the auto battle are delayed, and their handles also live in the proxy, so that a later order can
 * call them off. Checks for a missing hero stand in the single actions, as the scene may have
 * none.
 */
#include "world/control/RoleCommand.h"

#include "config/define/AnimationType.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/SkillProxy.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/MapUtil.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/actions/ActController.h"
#include "world/actions/ActState.h"
#include "world/botting/BotProxy.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/characters/ISynchrMachine.h"
#include "world/combat/AutoBattleController.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/TweenEffectController.h"
#include "world/control/RoleControlProxy.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneFunction.h"
#include "world/story/StoryMgr.h"

namespace G {

// Both are fetched once and are const, so the hero is the one present at construction, or null.
// The delayed switch below asks the scene again.
RoleCommand::RoleCommand() : proxy(RoleControlProxy::Instance()), hero(SceneController::CurrentHero()) {}

void RoleCommand::Execute(const Note& note) {
  namespace N = NotificationConstant;
  using Me = RoleCommand&;
  using Body = const Any&;
  // What comes after the action: StopFollowing also calls stopContinueMove on the hero.
  enum Then { Nothing, StopFollowing };
  struct Case {
    std::string_view name;
    Then then;
    void (*act)(Me, Body);
  };
  // The lambdas capture nothing, so they convert to plain function pointers and the table can be
  // constexpr. They get the command as an argument instead.
  static constexpr Case kCases[] = {
      {N::ROLE_CONTROL_MOVE_IN, Nothing, [](Me me, Body stick) { me.onMove(stick.As<Vector2>()); }},
      {N::ROLE_CONTROL_MOVE_START, StopFollowing, [](Me me, Body) { me.onMoveStart(); }},
      {N::ROLE_CONTROL_MOVE_END, Nothing, [](Me me, Body) { me.onMoveEnd(); }},
      {N::ROLE_CONTROL_JUMP, StopFollowing, [](Me me, Body) { me.jumpValidate(); }},
      {N::ROLE_CONTROL_RIDE_HORSE, StopFollowing, [](Me me, Body) { me.changeHorseValidate(); }},
      {N::ROLE_CONTROL_SWITCH_AUTO_BATTLE, Nothing,
       [](Me me, Body on) {
         // The end of a fight that there isn't, as with a quest, is no order.
         const bool isOver =
             on && !on.As<bool>() && me.hero && me.hero->characterWrap && !me.hero->characterWrap->isAutoBattle();
         // A body of false while no auto battle runs leaves the hero's continued move alone. This
         // depends on the body, so the entry says Nothing and stops the move here.
         if (me.hero && !isOver) me.hero->stopContinueMove();
         // A body sets the state it names; an empty one toggles it and is subject to the cooldown.
         on ? me.switchAutoBattle(on.As<bool>(), kAutoBattleDelay) : me.switchAutoBattleValidate(kAutoBattleDelay);
       }},
      {N::ROLE_CONTROL_SWITCH_AUTO_BATTLE0, Nothing, [](Me me, Body) { me.switchAutoBattleValidate(0); }},
      {N::ROLE_CONTROL_SWITCH_AUTO_BATTLE1, StopFollowing, [](Me me, Body) { me.switchAutoBattle(true, 1, true); }},
      {N::ROLE_CONTROL_PAUSE_AUTO_ATTACK, StopFollowing,
       [](Me me, Body) { me.SetAutoAttack(&BatController::PauseAutoAttack); }},
      {N::ROLE_CONTROL_RESUME_AUTO_ATTACK, Nothing,
       [](Me me, Body) { me.SetAutoAttack(&BatController::ResumeAutoAttack); }},
      {N::ROLE_CONTROL_START_AUTO_ATTACK, StopFollowing,
       [](Me me, Body) { me.SetAutoAttack(&BatController::StartAutoAttack); }},
      {N::ROLE_CONTROL_STOP_AUTO_ATTACK, StopFollowing,
       [](Me me, Body reason) { me.setStopAutoAttack(reason.As<Str>().Text()); }},
      {N::EVENT_UPDATE_SKILLSEAT, Nothing, [](Me me, Body) { me.setSkillList(); }},
      {N::REFRESH_WUXUE_SLOT_INFO, Nothing, [](Me me, Body) { me.setSkillList(); }},
      {N::SKILL_BEHAVIOR_SEND, StopFollowing, [](Me me, Body behavior) { me.sendSkill(behavior.As<int>()); }},
      {N::ROLE_CHANGE_BATTLE_MODE_SEND, Nothing, [](Me me, Body) { me.changeBattleMode(); }},
  };
  // Names outside the table are ignored.
  const auto* found = std::ranges::find(kCases, note.name, &Case::name);
  if (found == std::end(kCases)) return;
  found->act(*this, note.body);
  if (hero && found->then == StopFollowing) hero->stopContinueMove();
}

void RoleCommand::onMoveStart() {
  RoleControlProxy::MarkSelfOperate();
  // Steer reports to the server only while this is set, and onMoveEnd stops the hero only if it
  // was.
  proxy->isJoyStick = true;
  if (const auto scene = SceneController::Instance()) scene->resetHeroMove();
}

void RoleCommand::onMove(Vector2 vect2) {
  RoleControlProxy::MarkSelfOperate();
  if (!hero || StoryMgr::isPlayingCG) return;
  if (!hero->isRidingHorse) hero->isJumpFindRoad = false;
  const auto mover = hero->Body();
  if (mover->currentStatus() == CharacterStatusType::DIE) return;
  // The battle control of the body that moves may take the input for itself or refuse it. The
  // hero's own is asked next, since on a mount the two differ.
  if (const auto battle = mover->BatCtrl(); battle && !battle->OnMove(vect2)) return;
  if (const auto battle = hero->BatCtrl(); battle && battle->CheckCurAbnormal(AbnormalType::held))
    return;  // in the saddle
  if (!hero->isRidingHorse && hero->IsJump()) return onJumpMove(vect2);
  // The mover is the mount when the hero rides, so the steps below don't ask which of them it is.
  Steer(*mover, ToInt(BearingOf(vect2)));
}

// Up on the stick leads away from the camera. The answer may pass 360.
double RoleCommand::BearingOf(Vector2 stick) {
  // A stick at 300 degrees with the camera at 90 gives 390.
  return MapUtil::getDegree(stick.x, stick.y, 0, 0) + CameraController::cameraDegree;
}

void RoleCommand::Steer(Character& mover, int bearing) {
  constexpr float kReach = 2, kReportInterval = 0.2f;
  constexpr int kSharpTurn = 30;
  proxy->moveVec = mover.HeadFor(bearing, kReach);
  // Compared with the bearing of the last call, which is why touchDegree is replaced only at the
  // end.
  const int turn = ToInt(std::abs(proxy->touchDegree - bearing));
  const bool begins = mover.currentStatus() == CharacterStatusType::IDLE;  // as a mount that has just come
  if (turn > 0 || begins) mover.TurnTo(proxy->moveVec, Character::kTurnSeconds);
  const bool due = Clock::Time() - proxy->_lastPositionTime >= kReportInterval;
  // A turn from 40 to 60 is 20 and waits for the interval; one from 40 to 75 is 35 and is reported
  // at once, though synMove still has its own gate. A touchDegree of 0 means that the stick has
  // only just begun to lead.
  if (proxy->isJoyStick && (due || turn > kSharpTurn || proxy->touchDegree == 0)) ReportTarget(mover);
  mover.ChangeMoveStatus();
  proxy->touchDegree = bearing;
}

// Where the ground ends, the server hears of one short step.
void RoleCommand::ReportTarget(Character& mover) {
  constexpr float kHighestStep = 2, kStepSeconds = 0.017f;
  proxy->_lastPositionTime = Clock::Time();
  const Vector3 step = mover.Position() + mover.moveDirect * (mover.moveSpeed * kStepSeconds);
  // The step is a fraction of the way ahead: a moveSpeed of 6 gives 6 * 0.017 = 0.102 times
  // moveDirect.
  proxy->moveVec = GroundBelow(proxy->moveVec, kHighestStep).value_or(step);
  // The rider gets the mount's target too, since changeHorseValidate reads it from the hero.
  hero->targetPoint = mover.targetPoint = proxy->moveVec;
  if (mover.synchrMachine) mover.synchrMachine->synMove();
}

void RoleCommand::onMoveEnd() {
  RoleControlProxy::MarkSelfOperate();
  // With both at 0 the next Steer counts as the first and reports without waiting.
  proxy->touchDegree = proxy->_lastPositionTime = 0;
  // The flag is read and cleared in one step, so an end without a held stick doesn't halt a hero
  // who moves for another reason.
  if (!std::exchange(proxy->isJoyStick, false)) return;
  heroStopMove();
  if (const auto scene = SceneController::Instance()) scene->CheckHerTransmitPos();
}

void RoleCommand::heroStopMove() {
  // A hero in the air is not halted; letting go of the stick leaves the jump to run its course.
  if (!hero || hero->IsJump()) return;
  const auto mover = hero->Body();
  mover->RunStop(mover->IsOverGround());
}

void RoleCommand::jumpValidate() {
  constexpr float kBetweenJumps = 0.2f;
  // Done before the checks, so even a refused jump makes the next Steer report its target.
  proxy->touchDegree = 0;
  if (!hero || hero->currentStatus() == CharacterStatusType::DIE) return;
  const int status = hero->currentStatus();
  // A pose gives way to the jump, but the animation of an operation of type Work does not.
  const bool poses =
      status == CharacterStatusType::PLAY_ANIMATION && GeneralOperationBox::currType != OperationType::Work;
  if (status == CharacterStatusType::Battle || poses) hero->ChangeStatus(CharacterStatusType::IDLE);
  if (hero->jumpNum == 0) hero->PlayAnimation(AnimationType::Idle, 0);
  // The changes above stay even when this gate drops the jump.
  if (!proxy->_jumpTime.Pass(kBetweenJumps)) return;
  // A jumpNum of 0 while IsJump still holds means the last jump isn't over, so no new one may
  // begin. In the air a further jump is allowed until the count reaches kMostJumps.
  const bool landing = hero->jumpNum == 0 && hero->IsJump();
  if (!landing && hero->jumpNum < Player::kMostJumps) jumpSend();
}

void RoleCommand::jumpSend() {
  if (hero->jumpNum == 0) hero->RunStop(false);  // or a walk's goal would outlast the jump
  hero->DoJump();
  // Whoever runs to strike does so from where he lands.
  if (SceneController::autoFindVo || GeneralOperationBox::IsRunning) SceneController::Instance()->resetHeroMove();
  // A jump takes the hero out of the auto battle, but a start ordered by the scene stays pending.
  switchAutoBattle(false, kAutoBattleDelay);
}

void RoleCommand::onJumpMove(Vector2 vect2) {
  constexpr float kReach = 3;
  constexpr int kLeastTurn = 11;
  if (hero->isPrejudge || hero->isSprint || hero->jumpNum < 1) return;
  const double bearing = BearingOf(vect2);
  // The last bearing taken stays the measure, so small changes add up: after 40, a bearing of 50
  // is ignored, and 52 turns the hero because it is 12 away from 40.
  if (ToInt(std::abs(proxy->touchDegree - bearing)) < kLeastTurn) return;
  proxy->moveVec = hero->HeadFor(bearing, kReach);
  hero->TurnTo(proxy->moveVec, Character::kTurnSeconds);
  hero->synchrMachine->synJumpDirection();
  proxy->touchDegree = bearing;
}

void RoleCommand::changeHorseValidate() {
  if (!hero || !MayChangeHorse()) return;
  BotProxy::Instance()->stopBotRequest();
  // Read before the status turns idle, so that a walk under way can be resumed after mounting.
  const Vector3 goal = hero->isMove ? hero->targetPoint : Vector3::Zero;
  hero->ChangeStatus(CharacterStatusType::IDLE);
  if (hero->isRidingHorse) {
    hero->RequestDisMountMyHorse();
  } else {
    hero->RequestMountMyHorse();
    // Only mounting takes up the walk again; after dismounting the hero stays where he is.
    if (goal != Vector3::Zero) hero->FindRoad(goal);
  }
  switchAutoBattle(false, kAutoBattleDelay);
}

bool RoleCommand::MayChangeHorse() const {
  if (SceneForbids(SceneFunction::Mounts)) {
    Tip(21800133);
    return false;
  }
  if (const auto quests = Facade::Proxy<NewTaskProxy>(); quests && quests->IsCamouflageState(true)) return false;
  if (hero->jumpNum != 0 || hero->IsJump() || hero->currentStatus() == CharacterStatusType::DIE) {
    Tip(21800135);
    return false;
  }
  // An action matters only in the battle status. There an enabled one with data blocks the change
  // unless it can always be interrupted.
  const auto acts = hero->currentStatus() == CharacterStatusType::Battle ? hero->ActCtrl() : nullptr;
  const auto act = acts ? acts->curAction : nullptr;
  return !act || !act->enable || !act->data || act->data->alwaysCanBeInterrupt;
}

void RoleCommand::switchAutoBattleValidate(float delay) {
  auto& cooldowns = GameCDMgr::getInstance();
  // One second must pass between toggles. The cooldown starts even if there turns out to be no
  // hero.
  if (cooldowns.checkGameCD(GameCDMgr::autoAttackCD)) return Tip(21800131);
  cooldowns.startCDTimer(GameCDMgr::autoAttackCD, 1);
  if (!hero || !hero->characterWrap) return;
  const bool on = !hero->characterWrap->isAutoBattle();
  on ? BeginAutoBattle(delay) : EndAutoBattle(delay);
}

void RoleCommand::BeginAutoBattle(float delay) {
  // What he is on his way to, or works at, comes first.
  const bool busy = SceneController::autoFindVo || GeneralOperationBox::IsRunning;
  // Where the scene forbids it, nothing is looked for here, and switchAutoBattle gives the tip.
  if (!busy && !SceneForbids(SceneFunction::AutoBattle)) {
    SceneController::NewOrder();
    if (!AutoBattleController::FindsFoes()) Tip(21900091);
  }
  switchAutoBattle(true, delay);
}

void RoleCommand::EndAutoBattle(float delay) {
  // Turning it off by hand also calls off the scene's pending start, which switchAutoBattle leaves
  // alone and which would otherwise turn the fight on again.
  Routines::Stop(std::exchange(proxy->sceneBegins, {}));
  SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "autobattle");
  switchAutoBattle(false, delay);
}

void RoleCommand::switchAutoBattle(bool isAuto, float delay, bool byScene) {
  // Only turning it on is refused; off works in every scene.
  if (isAuto && SceneForbids(SceneFunction::AutoBattle)) return Tip(21800132);
  if (!hero) return;
  // Runs after the delay, when the hero may have gone or changed, so it captures the wanted state
  // alone and looks him up anew.
  const auto turn = [isAuto] {
    const auto present = SceneController::CurrentHero();
    if (!present) return;
    if (const auto battle = present->BatCtrl()) {
      battle->SwitchAutoBattle(isAuto);
      if (RoleControlProxy::Instance()->isJoyStick) battle->StopAutoAttack();  // until it is let go
    }
    SendNotification(NotificationConstant::ROLE_CONTROL_AUTO_ATTACK_SEND_BACK);
  };
  if (!byScene) {
    // The latest order wins: with a delay of 0.5, on at 0 s and off at 0.2 s leave only the off,
    // at 0.7 s. An order by the scene doesn't cancel the player's.
    for (auto& earlier : {&proxy->beginsFight, &proxy->endsFight}) Routines::Stop(std::exchange(*earlier, {}));
  }
  // Holds copies and the proxy, not this command, since it may run only once the hero has loaded.
  // The handle goes into the slot by which it can be stopped later.
  const auto turnLater = [=, controls = proxy](const Ref<Character>&) {
    RoutineHandle& later = byScene ? controls->sceneBegins : isAuto ? controls->beginsFight : controls->endsFight;
    later = After(TweenEffectController::Instance(), delay, turn);
  };
  if (hero->IsLoadOk) return turnLater(hero);
  // A second order before loading ends replaces the first.
  hero->LoadOkCallback = turnLater;
}

// The order is a member of BatController, so pausing, resuming, starting and stopping share the
// null checks. The answer is sent only if there was a battle control to take the order.
void RoleCommand::SetAutoAttack(void (BatController::*order)()) {
  const auto battle = hero ? hero->BatCtrl() : nullptr;
  if (!battle) return;
  std::invoke(order, *battle);
  SendNotification(NotificationConstant::ROLE_CONTROL_AUTO_ATTACK_SEND_BACK);
}

void RoleCommand::setStopAutoAttack(const std::string& reason) {
  DebugUtil::log("----------结束自动战斗：" + reason, DebugUtil::ERROR);
  SetAutoAttack(&BatController::StopAutoAttack);
}

void RoleCommand::setSkillList() {
  if (const auto battle = hero ? hero->BatCtrl() : nullptr) battle->SetSkillList();
}

void RoleCommand::sendSkill(int behaviorType) {
  if (!hero) return;
  const int skill = SkillProxy::GetSkillIDByBehaviour(behaviorType);
  // Checked before the update, or a repeated press would start the cooldown over.
  if (GameCDMgr::getInstance().checkGameCD(skill)) return;
  SkillProxy::updateSkillCD(skill, SkillProxy::getSkillCD(skill));
  hero->RequestDisMountMyHorse();
}

// Only a killer has to wait for the next step.
void RoleCommand::changeBattleMode() {
  if (!hero) return;
  const int mode = hero->characterVo->pkMode;
  // Other modes skip the wait, but their request starts the cooldown as well.
  RoleControlProxy::SendPkMode(NextPkMode(mode), mode == ePkModeType::PK_KILL);
}

// The round is peace 1, kill 3, guild 2, team 4 and back to 1. An unknown value leads to peace.
int RoleCommand::NextPkMode(int ePk) {
  switch (ePk) {
    case ePkModeType::PK_PEACE:
      return ePkModeType::PK_KILL;
    case ePkModeType::PK_KILL:
      return ePkModeType::PK_GUILD;
    case ePkModeType::PK_GUILD:
      return ePkModeType::PK_TEAM;
    default:
      return ePkModeType::PK_PEACE;
  }
}

}  // namespace G
