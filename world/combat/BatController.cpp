/*
 * Keeps the battle state of one fighter and advances it in Update: stiffness and forced moves
 * first, then the current move state, the hit flash and finally whoever steers the fighter. Casts,
 * walks and turns are handed to remoteCtrl or localCtrl, and most calls do nothing or return a
 * default where the fitting one is missing. Buffs live in two linked maps, _curBuffsUid from
 * instance to template and _buffsDic from template to the one shared ServerBuff. Buffs, stiffness
 * and forced moves all write to curAbnormalStatus, so whoever clears bits there must spare those
 * that another source still needs.
 */
#include "world/combat/BatController.h"

#include "config/StaticGroup.h"
#include "config/records/BuffPo.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "util/Numbers.h"
#include "world/actions/ActController.h"
#include "world/characters/Player.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/RemoteCtrl.h"
#include "world/combat/ServerBuff.h"
#include "world/combat/SkillHelper.h"
#include "world/combat/SkillIndicator.h"
#include "world/effects/EffectHelper.h"

namespace G {

static constexpr float kBatFlashSeconds = 0.4f;

// Both controllers can exist at once; the remote one then steers. They are built from the fighter
// alone, before entity and actCtrl are set here.
BatController::BatController(const Ref<CharacterWrap>& fighter, bool hasOwnClient, bool hasPuppetClient)
    : localCtrl(hasOwnClient ? New<LocalCtrl>(fighter) : nullptr),
      remoteCtrl(hasPuppetClient ? New<RemoteCtrl>(fighter) : nullptr),
      entity(fighter),
      actCtrl(fighter->ActCtrl()),
      onHitColorEffect(*fighter->Trans(), kBatFlashSeconds, fighter->actor) {}

// Null when the fighter has neither controller, so each caller tests the result.
FighterCtrl* BatController::Driver() const {
  if (remoteCtrl) return remoteCtrl.Get();
  return localCtrl.Get();
}

// Runs once, in the first Update, so buffs that the fighter already carries are applied only then.
void BatController::init() {
  hasInit = true;  // a fault in a buff must not hold up the fighter in every frame
  if (auto* driver = Driver()) driver->initBattleMoveStates();
  initSkillTargetCacheDic();
  fillOriginalBuffs();
}

// Gives each bound skill one empty target per ballistic, because OnFire uses the bullet index as
// the position in this list. Three ballistics give slots 0 to 2, and a bullet with index 3 is not
// fired.
void BatController::initSkillTargetCacheDic() {
  for (const auto& [id, skill] : actCtrl->bindSkills) {
    if (skill) skillTargetsDic[skill->key].assign(skill->attackData->ballistic.size(), {});
  }
}

// The flash runs on plain frame time, while all else uses the time that a remote controller may
// have rescaled. The driver comes last and so meets the statuses and the position of this frame.
void BatController::Update(float deltaTime) {
  if (!hasInit) init();
  const float played = AjustPlaySpeed(deltaTime);
  processAbnormalStatus(played);
  processForceMove(played);
  if (const auto* state = MoveState(_battleMoveStatus)) state->Update(played);
  onHitColorEffect.Update(deltaTime);
  if (auto* driver = Driver()) driver->Update(played);
}

float BatController::AjustPlaySpeed(float deltaTime) const {
  return remoteCtrl ? remoteCtrl->ProcessPlaySpeed(deltaTime) : deltaTime;
}

const BattleMoveState* BatController::MoveState(BattleMoveStatus status) const {
  const auto found = moveStates.find(status);
  return found == moveStates.end() ? nullptr : &found->second;
}

// The new status is stored before End runs, so both End and Start already see it. Asking for the
// current status restarts nothing, and a status without an entry in moveStates is merely stored.
void BatController::ChangeMoveStatus(BattleMoveStatus to) {
  if (to == _battleMoveStatus) return;
  if (const auto* left = MoveState(std::exchange(_battleMoveStatus, to))) left->End();
  if (const auto* entered = MoveState(to)) entered->Start();
}

// The comparison with idle02 depends on the order of ActionID: every id up to it leaves the
// fighter free to run. Later ids block it, except for hit and for acts that have reached overCast.
bool BatController::CanRun() const {
  const auto& act = actCtrl->curAction;
  if (!act || !act->data) return true;
  return act->actionId <= ActionID::idle02 || act->actionId == ActionID::hit ||
         act->GetInternalStatus(ActInternalStatus::overCast);
}

// Being held counts even without an act. forceRun skips only the look at the act's own movement;
// an act and the battle state are still required.
bool BatController::MoveInAct(bool forceRun) const {
  if (CheckCurAbnormal(AbnormalType::held)) return true;
  const auto& act = actCtrl->curAction;
  if (!act || entity->BaseState() != CharacterStatusType::Battle) return false;
  if (forceRun) return true;
  if (!act->data) return act->actionId == ActionID::actrun;  // else it only stands on guard
  return act->velocity > 0 || act->data->rotaSpeed > 0;
}

// With 0.5 seconds left, a request for 0.3 keeps 0.5 and one for 0.8 raises it to 0.8. A request
// for 0 with nothing left clears the status.
void BatController::SetStraight(float time) {
  _straightTime = std::max(_straightTime, time);
  SetAbunormal(AbnormalType::straight, _straightTime > 0);
}

void BatController::processAbnormalStatus(float deltaTime) {
  if (!CheckCurAbnormal(AbnormalType::straight)) return;
  _straightTime -= deltaTime;
  SetAbunormal(AbnormalType::straight, _straightTime > 0);
}

// Works on copies, so the fighter's own records keep the time as reported. A buff reported 4
// seconds ago with 10 left is set with 6; one that has run out since goes to RemoveBuff, which
// ignores the unknown instance.
void BatController::fillOriginalBuffs() {
  constexpr int kPermanent = -1;  // as the time of a template
  for (ServerBuffVo buff : entity->Buffs()) {
    const auto data = Find<BuffPo>(buff.bufftid);
    if (!data || data->effectTime != kPermanent) buff.leftTime -= ToInt(Clock::RealTime() - buff.reportTime);
    SetBuff(buff);
  }
}

void BatController::SetBuff(const ServerBuffVo& buff) {
  if (buff.leftTime <= 0 || buff.bufftid == 0) return RemoveBuff(buff.buffUid);
  const auto data = Find<BuffPo>(buff.bufftid);
  // An unknown template is never recorded, and RemoveBuff relies on that when it reads the row
  // without a test.
  if (!data) return;
  _curBuffsUid[buff.buffUid] = buff.bufftid;
  LiveBuff(data, buff.leftTime)->Open(buff);
  if (data->insaneShader == 1) entity->actor->Violent(true);
}

// All instances of a template share one.
Ptr<ServerBuff> BatController::LiveBuff(Row<BuffPo> data, int leftTime) {
  // A live buff is reused as it is, so freshness is decided only when the first instance of a
  // template arrives. effectTime is in milliseconds and leftTime in seconds: 10000 with 8 left
  // means 2000 have passed, which is fresh, while 6 left means 4000, which is not. The 64-bit
  // product keeps a long leftTime from overflowing.
  constexpr int kFreshMilliseconds = 3000;
  if (const auto* live = _buffsDic.Find(data->id)) return *live;
  const bool fresh = data->effectTime - std::int64_t{leftTime} * 1000 < kFreshMilliseconds;
  return _buffsDic.Set(data->id, New<ServerBuff>(data, entity, fresh));
}

// If instances 7 and 8 share template 5, removing 7 only forgets that instance; removing 8 closes
// the shared buff and recomputes the statuses.
void BatController::RemoveBuff(int uid) {
  const auto instance = _curBuffsUid.extract(uid);
  if (!instance) return;
  const int tid = instance.mapped();
  if (std::ranges::count(_curBuffsUid | std::views::values, tid) > 0) return;  // another one of its kind runs on
  if (const auto* live = _buffsDic.Find(tid)) {
    (*live)->Close(true);
    _buffsDic.Remove(tid);
    // A push whose end the server has named goes on to there; any other ends with the buff.
    curAbnormalStatus &= AbnormalType::straight | (_lash && _lash->verifyPos ? AbnormalType::forceMove : 0);
    // The bits were wiped just before because several buffs may set the same one. Those still live
    // now put theirs back; stiffness was spared, as it has its own timer.
    RefreshBuffStatus();
  }
  if (Find<BuffPo>(tid)->insaneShader == 1) entity->actor->Violent(false);
}

// Only adds bits. A status that should vanish must be cleared before this call.
void BatController::RefreshBuffStatus() {
  for (const auto& [tid, buff] : _buffsDic) curAbnormalStatus |= buff->AbnormalStatus();
}

void BatController::HoldStill() {
  if (auto* local = SteeredHere()) local->HoldStill();
}

void BatController::ClearAllBuffEffect() {
  for (const auto& [tid, buff] : _buffsDic) buff->Close(true);
}

void BatController::HideBuffEffects(bool hide) {
  for (const auto& [tid, buff] : _buffsDic) buff->HideEffect(hide);
}

// The change of hit points is passed on for gains and losses alike, but only a loss leads to the
// hit response. That is skipped if the attacker is no longer found or the skill has no such
// ballistic.
void BatController::OnHurt(int casterId, int hp, int damage, int damageType, int skillId, int subIndex) {
  if (!entity || entity->IsDirty(true)) return;
  entity->actor->ChangeHp(hp, damage, casterId, damageType);
  if (damage >= 0) return;
  const auto attacker = ActBatSysUtils::GetLivingEntity(casterId);
  const auto ballistic = SkillHelper::GetBallistic(skillId, subIndex);
  if (attacker && ballistic) SkillHelper::ProcessAttackeeResponse(attacker, entity, *ballistic);
}

void BatController::CommonOnHurtEffect(std::string_view path) {
  constexpr float kSeconds = 30, kGrey = 0.588f;
  EffectHelper::GetEffectItem0(path.empty() ? "Template/Effect/other/shoujitx_001" : path, entity, kSeconds, {},
                               EffectHelper::HURT_SHOW_EFFECT_NUM);
  onHitColorEffect.Start(kGrey, kGrey, kGrey);
}

bool BatController::RealSetPoseAction(ActionID actionId, bool force, bool legacy) {
  const bool known = actionId != ActionID::max && !EnumName(actionId).empty();
  if (!known || entity->BaseState() == CharacterStatusType::DIE) return false;
  // Comes before the early returns below, so the request to dismount goes out even if the pose is
  // already playing.
  if (const auto player = entity->actor->As<Player>(); player && entity->ByLeader() && !ActBatSysUtils::debugMode) {
    player->RequestDisMountMyHorse();
  }
  // Counts as success without touching the act: idle00 asks for no change, and a pose under way is
  // not restarted.
  if (actionId == ActionID::idle00 || (actCtrl->curAction && actCtrl->curAction->actionId == actionId)) return true;
  // The answer is true even if the driver refuses the change. Only the forced way, which bypasses
  // the driver, reports whether the act exists.
  if (!force) {
    TryChangeAction(actionId, {}, legacy);
    return true;
  }
  const auto act = actCtrl->GetActionById(actionId);
  if (act) actCtrl->InternalChangeAct(act, {}, legacy);
  return bool(act);
}

void BatController::OnActExit(const ActState& act) {
  if (auto* local = SteeredHere()) local->baseAttackDuration = act.Duration();
  // A destination that no bullet used must not move the fighter in a later cast of the same
  // action.
  if (act.CurBindSkill()) hitMoveDesDic.erase(act.actionId);
}

void BatController::OnFire(float fireTime, const Ptr<SkillItem>& skill, bool hasChaseDis, int bulletIndex) {
  constexpr float kGlideSeconds = 0.3f;
  if (!skill || !skill->actData) return;
  const ActionID action = skill->actData->actionId;
  const auto listed = skillTargetsDic.find(skill->key);
  const auto targets = listed == skillTargetsDic.end() ? std::span<BattleTarget>() : std::span(listed->second);
  if (entity->IsDirty(true)) {
    std::ranges::for_each(targets, &BattleTarget::Reset);
    hitMoveDesDic.erase(action);
    return;
  }
  // Taking the destination out of the map makes the glide happen once per cast, however many
  // bullets follow. Older tweens are stopped first, or they would compete for the position.
  if (hasChaseDis && hitMoveDesDic.contains(action)) {
    const Vector3 destination = hitMoveDesDic.extract(action).mapped();
    Tween::KillAll(entity->Trans());
    Tween::Move(entity->Trans(), destination, kGlideSeconds);
  }
  if (bulletIndex < std::ssize(targets)) SkillHelper::Fire(*skill, fireTime, entity, bulletIndex, targets[bulletIndex]);
}

void BatController::ShowWarningFrame(const Ptr<SkillItem>& skill, int bulletIndex) {
  if (auto* driver = Driver()) driver->ShowWarningFrame(skill, bulletIndex);
}

void BatController::TryPreProcessAct(int skillId, Vector2 v, bool isCancle) {
  // The first call of a drag fixes the skill; later calls keep it, whatever skillId they bring,
  // until the member is cleared.
  if (!_curDragingSkill) _curDragingSkill = actCtrl->GetBindSkill(skillId, false);
  if (!_curDragingSkill) return;
  const auto indicator = ActBatScriptlet::Instance()->indicator;
  isCancle ? indicator->CancleIndicator() : indicator->DragIndicator(*_curDragingSkill, v);
}

void BatController::SwitchIndicatorOpen(int skillId, bool open) {
  const auto skill = actCtrl->GetBindSkill(skillId, false);
  if (!skill) return;
  // Forgets the last dragged skill, so that the next drag looks up its own.
  _curDragingSkill = nullptr;
  const auto indicator = ActBatScriptlet::Instance()->indicator;
  open ? indicator->OpenRangeIndicator(*skill) : indicator->Close(*entity, *skill);
}

// Goes to localCtrl even where a remote controller steers, unlike the auto battle calls, which are
// dropped then.
void BatController::TryRequestBaseAttack() {
  if (localCtrl) localCtrl->TryRequestBaseAttack(false);
}

bool BatController::TryRequestCastSkill(int skillId, bool autoFindTarget, const Callback& successCall,
                                        bool ignoreAbnormal) {
  // A remote controller decides alone; autoFindTarget and ignoreAbnormal do not reach it.
  if (remoteCtrl) return remoteCtrl->PetCastSkill(skillId, successCall, false);
  return localCtrl && localCtrl->TryCastSkill(skillId, autoFindTarget, successCall, true, ignoreAbnormal);
}

void BatController::PlaySkill(int skillId, const std::vector<int>& targets, const std::vector<int>& x,
                              const std::vector<int>& z, int newX, int newZ) {
  if (remoteCtrl) remoteCtrl->PlaySkill(skillId, targets, x, z, newX, newZ);
}

void BatController::ClearSrvActQueue() {
  if (remoteCtrl) remoteCtrl->ClearQueuedSrvCmd();
}

bool BatController::TryChangeAction(ActionID targetActionID, const Callback& call, bool lagacy) {
  return Driver() && Driver()->TryChangeAction(targetActionID, call, lagacy);
}

void BatController::OnExitBattleState() {
  ChangeMoveStatus(BattleMoveStatus::none);
  if (auto* driver = Driver()) driver->OnExitBattleState();
}

void BatController::SetSkillList() {
  if (localCtrl) localCtrl->SetSkillList();
}

void BatController::SwitchAutoBattle(bool isAuto) {
  if (auto* local = SteeredHere()) local->SwitchAutoBattle(isAuto);
}

void BatController::PauseAutoAttack() {
  if (auto* local = SteeredHere()) local->PauseAutoAttack();
}

void BatController::ResumeAutoAttack() {
  if (auto* local = SteeredHere()) local->ResumeAutoAttack();
}

void BatController::StartAutoAttack() {
  if (auto* local = SteeredHere()) local->StartAutoAttack();
}

void BatController::StopAutoAttack() {
  if (auto* local = SteeredHere()) local->StopAutoAttack();
}

// Asks only a local controller that steers, whereas MoveToPoint also lets a remote one take the
// move.
bool BatController::OnMove(Vector2 vect2) { return !SteeredHere() || localCtrl->OnMove(vect2); }

bool BatController::MoveToPoint(Vector3 destination, bool castMove) {
  return !Driver() || Driver()->MoveToPoint(destination, castMove);
}

void BatController::OnRunStop(bool sync) {
  if (auto* driver = Driver()) driver->OnRunStop(sync);
}

void BatController::StartChangeDir(float dir, float dirTarget, float speed) {
  if (auto* driver = Driver()) driver->StartChangeDir(dir, dirTarget, speed);
}

void BatController::EndChangeDir(float dir) {
  if (auto* driver = Driver()) driver->EndChangeDir(dir);
}

}  // namespace G
