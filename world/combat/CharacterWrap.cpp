/*
 * Makes a character fit to fight: the constructor settles which action config it uses, and `Init`
 * builds the action and battle controllers once a body is there. From then on `Update` drives the
 * battle controller, while buffs, casts and abnormal states pass through here on their way to it.
 * Health, position, speed and buffs are not kept here but read from and written to the actor and
 * its record, so everyone who holds the same actor sees a change at once.
 */
#include "world/combat/CharacterWrap.h"

#include "config/StaticGroup.h"
#include "config/define/RoleType.h"
#include "config/records/CareerPo.h"
#include "config/records/ResourcePo.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "engine/space/Renderer.h"
#include "framework/EmberFacade.h"
#include "hud/HudNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "world/actions/ActController.h"
#include "world/characters/Hero.h"
#include "world/characters/ISynchrMachine.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/LocalCtrl.h"

namespace G {

// Clothes may be made for every school, so a player's acts come with the body of his own.
static Row<ResourcePo> ModelThatActs(const CharacterVo& vo) {
  // A player who wears a model of type `ROLE` gets the default model of the career found by his
  // `clanId`. If the model has another type, or there is no such career, the avatar's own model is
  // used.
  const auto model = AssetProxy::getResourcePo(vo.modelAvatar);
  const auto career = vo.type == RoleType::PLAYER ? Find<CareerPo>(vo.clanId) : nullptr;
  const bool dressed = model && static_cast<ResourceType>(model->type) == ResourceType::ROLE;
  return dressed && career ? AssetProxy::getResourcePo(career->defaultModel) : model;
}

CharacterWrap::CharacterWrap(const Ref<Character>& c, int cfgId) : actor(c), _actionCfgId(cfgId) {
  ActBatScriptlet::Instance()->Init();
  // Only -1 asks for the model's animation set. Without a record or a model row the id stays -1.
  if (cfgId != -1 || !c->characterVo) return;
  if (const auto model = ModelThatActs(*c->characterVo)) _actionCfgId = model->animation;
}

void CharacterWrap::Init(bool hasOwnCtrl, bool hasRemoteCtrl) {
  const bool local = actor->As<Hero>() || actor->StageIdentity();
  _renderer = actor->meshRendere ? actor->meshRendere : actor->Node().Below<engine::Renderer>();
  // Read before `_batCtrl` is replaced, since the setting lives in the old controller. At the
  // first call there is none, and the answer is false.
  const bool autoBattle = isAutoBattle();  // goes on in a new body
  _actCtrl = New<ActController>(RefTo(this));
  // An actor with a stage identity is treated like the hero: it gets its own control whatever the
  // caller asks, and no remote one. `Init(false, true)` therefore passes true, false for the hero
  // and false, true for an ordinary player.
  _batCtrl = New<BatController>(RefTo(this), local || hasOwnCtrl, !local && hasRemoteCtrl);
  if (autoBattle) _batCtrl->SwitchAutoBattle(true);
}

void CharacterWrap::Update(float deltaTime) {
  if (const auto battle = _batCtrl) battle->Update(deltaTime);  // held: it may be replaced meanwhile
}

void CharacterWrap::Dispose() {
  // Ends only the effects of the buffs. Both controllers stay until `Init` replaces them or the
  // wrap itself goes.
  if (_batCtrl) _batCtrl->ClearAllBuffEffect();
}

Transform& CharacterWrap::Place() const { return actor->Node().Transform(); }
Vector3 CharacterWrap::Position() const { return actor->Position(); }

void CharacterWrap::ReportBuff(ServerBuffVo buff) {
  // Stamped before the copy is made, so the list and the controller get the same time.
  buff.reportTime = Clock::RealTime();
  auto& buffs = actor->characterVo->buffs;
  // Dropping the known entry first keeps one entry for each `buffUid`, and makes a report with no
  // time left a removal. Uid 7 with `leftTime` 5 replaces an older 7; uid 7 with `leftTime` 0
  // leaves none. The controller is told in both cases.
  std::erase_if(buffs, [&](const ServerBuffVo& known) { return known.buffUid == buff.buffUid; });
  if (buff.leftTime > 0 && buff.bufftid != 0) buffs.push_back(buff);
  if (_batCtrl) _batCtrl->SetBuff(buff);
}

bool CharacterWrap::CanInterruptAct() const {
  constexpr int kInterrupting = AbnormalType::notAttack | AbnormalType::notSpell | AbnormalType::forceMove;
  return _batCtrl && _batCtrl->CheckCurAbnormal(kInterrupting);
}

void CharacterWrap::ClearSrvActQueue() {
  if (_batCtrl) _batCtrl->ClearSrvActQueue();
}

void CharacterWrap::MovePoint(Vector3 v) {
  constexpr float kTurnSeconds = 0.15f;
  // Outside debug mode the actor finds its own way, and the battle controller isn't needed. In
  // debug mode it turns to the point and runs there without a search for a road.
  if (!ActBatSysUtils::debugMode) return actor->FindRoad(v, 0);
  if (!_batCtrl) return;
  Tween::LookAt(Trans(), v, kTurnSeconds);
  // Set before the change to running, so that whatever the change sets off finds the new goal.
  actor->targetPoint = v;
  _batCtrl->ChangeMoveStatus(BattleMoveStatus::run);
}

bool CharacterWrap::isAutoBattle() const {
  return _batCtrl && _batCtrl->localCtrl && _batCtrl->localCtrl->isAutoBattle();
}

void CharacterWrap::ShowCast(Cast kind, int skillId, float duration, int fromUid) const {
  const auto real = [](auto number) { return static_cast<float>(number); };
  // The note is one list of floats, and its receivers depend on the order: kind, skill, duration,
  // this fighter, source. The kind goes as its number, so `KeepSpell` arrives as 2. The callers
  // pass -1 where there is no source or no duration.
  NoteSender::SendNotification(NotificationConstant::SET_BOSS_SKILL_STATE,
                               List<float>{real(kind), real(skillId), duration, real(Uid()), real(fromUid)});
}

int CharacterWrap::BaseState() const { return actor->currentStatus(); }
void CharacterWrap::ToIdleState() { actor->ChangeStatus(CharacterStatusType::IDLE); }
void CharacterWrap::ToBattleState() { actor->ChangeStatus(CharacterStatusType::Battle); }
void CharacterWrap::MoveStop(bool isSync) { actor->RunStop(isSync); }

void CharacterWrap::SetSaiYanEffect(int level) {
  if (actor) actor->SetSaiYanEffect(level);
}

void CharacterWrap::PlayDodgeGhost() {
  if (actor) actor->PlayDodgeGhost();
}

int CharacterWrap::Uid() const { return actor->characterVo->id; }
Ref<SceneNode> CharacterWrap::Trans() const { return actor ? &actor->Node() : nullptr; }
Ref<Animator> CharacterWrap::Aanimator() const { return actor->animator; }
Ref<NavAgent> CharacterWrap::NavAgent() const { return actor->navMeshAgent; }
Ref<AudioSource> CharacterWrap::AudioSource() const { return actor->audioSource; }

bool CharacterWrap::IsDirty(bool dieIsDirty) const {
  // The actor has to be tested first, because `BaseState` reads through it.
  return !actor || actor->hasDestroyed || (dieIsDirty && BaseState() == CharacterStatusType::DIE);
}

Vector3 CharacterWrap::SrvPos() const { return actor->characterVo->pos; }
void CharacterWrap::SetSrvPos(Vector3 value) { actor->characterVo->pos = value; }
float CharacterWrap::SrvDir() const { return actor->characterVo->direct; }
void CharacterWrap::SetSrvDir(float value) { actor->characterVo->direct = value; }
const std::vector<ServerBuffVo>& CharacterWrap::Buffs() const { return actor->characterVo->buffs; }
int CharacterWrap::hp() const { return actor->characterVo->batHp; }
int CharacterWrap::maxHp() const { return actor->characterVo->batHpMax; }
Vector3 CharacterWrap::MovingPos() const { return actor->targetPoint; }
void CharacterWrap::SetMovingPos(Vector3 value) { actor->targetPoint = value; }
Vector3 CharacterWrap::MovingDirect() const { return actor->moveDirect; }
void CharacterWrap::SetMovingDirect(Vector3 value) { actor->moveDirect = value; }
float CharacterWrap::moveSpeed() const { return actor->moveSpeed; }
void CharacterWrap::SetMoveSpeed(float value) { actor->moveSpeed = value; }

bool CharacterWrap::IsRidingHorse() const {
  const auto player = actor ? actor->As<Player>() : nullptr;
  return player && player->isRidingHorse;
}

void CharacterWrap::SyncMove() {
  // A character without a sync machine moves here only, and nothing is told.
  if (actor->synchrMachine) actor->synchrMachine->synMove();
}

void CharacterWrap::SyncStop() {
  if (actor->synchrMachine) actor->synchrMachine->synMoveEnd();
}

}  // namespace G
