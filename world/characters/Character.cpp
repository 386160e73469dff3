/*
 * Runs a character's life from creation to disposal. Created builds the body's state machine, Init
 * applies the server's record, and Frame then drives body, battle and mind in that order. Die
 * stops the walk, sets the death state and hands over to ClearCharacter, which decides whether the
 * corpse stays, goes at once or goes after a delay. These ways out end in Dispose, which takes the
 * parts down before the node.
 */
#include "world/characters/Character.h"

#include "config/records/NewMonsterPo.h"
#include "config/records/RobotPo.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "world/characters/Monster.h"
#include "world/characters/MovableComp.h"
#include "world/characters/Robot.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/TweenEffectController.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterFsm.h"

namespace G {

bool Character::IsLocal() const { return characterVo && characterVo->id == SceneController::curUid; }

void Character::SetYaw(float degrees) {
  auto& place = Node().Transform();
  const Vector3 angles = place.Euler();
  place.SetEuler({angles.x, degrees, angles.z});
}

void Character::TurnTo(Vector3 point, float seconds) {
  Tween::LookAt(&Node(), {point.x, Position().y, point.z}, seconds);
}

Ptr<ActController> Character::ActCtrl() const { return characterWrap ? characterWrap->ActCtrl() : nullptr; }

Ptr<BatController> Character::BatCtrl() const { return characterWrap ? characterWrap->BatCtrl() : nullptr; }

int Character::currentStatus() const { return _fsm ? _fsm->currentStatus : CharacterStatusType::IDLE; }

void Character::ChangeStatus(int type, bool isReset, int param) {
  // The local copy keeps the machine alive if the change leads to Dispose, which empties the
  // field.
  if (const auto machine = _fsm) machine->ChangeStatus(type, isReset, param);
}

void Character::Fields(Binder& b) {
  // CallLater refers to these two by name, so the strings must match those used for corpses below.
  b.Op("Dispose", &Character::Dispose);
  b.Op("PlayDissolveEffect", &Character::PlayDissolveEffect);
}

void Character::Created() {
  using Status = CharacterStatusType;
  _fsm = New<CharacterFsm>(*this);
  // The states are registered before the first change, which needs IDLE to be there.
  for (const int status : {Status::IDLE, Status::MOVE, Status::DIE, Status::Battle}) _fsm->RegistStatus(status);
  ChangeStatus(Status::IDLE, true);
}

void Character::Init() {
  static constexpr std::array kMortal = {RoleType::MONSTER, RoleType::PLAYER, RoleType::KNIGHT, RoleType::ROBOT,
                                         RoleType::TYPE_CHALLENGE};
  isInit = true;
  if (movableComp) movableComp->SetEnabled(movableComp->isMove);  // an order may come before the first frame
  if (!characterVo) return;
  const auto player = As<Player>();
  // A player who is already riding keeps its present yaw.
  if (characterVo->type != RoleType::PLAYER || (player && !player->isRidingHorse)) SetYaw(characterVo->direct);
  // Whoever arrives dead goes straight to the death state without Die, so no removal of the corpse
  // is started.
  if (characterVo->batHp == 0 && std::ranges::count(kMortal, characterVo->type) > 0) {
    characterVo->state = RoleType::STATE_DIE;
    ChangeStatus(CharacterStatusType::DIE, true);
  }
}

void Character::Frame() {
  if (!characterVo) return Dispose();
  UpdateBaseFsm();
  if (const auto battle = BatCtrl()) battle->Update(Clock::DeltaTime());
  UpdateAiFsm();
  if (characterInfoBar && visibel) characterInfoBar->Update();
}

void Character::UpdateBaseFsm() {
  if (const auto machine = _fsm) machine->Update();
}

void Character::UpdateAiFsm() {
  constexpr float kInterval = 0.5f;
  // The mind runs at most twice a second, however short the frames are.
  if (!aiFms || Clock::Time() - aiTime < kInterval) return;
  aiTime = Clock::Time();
  aiFms->Update();
}

bool Character::IsUnderWay() const {
  return characterVo->state == RoleType::STATE_MOVE && characterVo->targetPos != Vector3::Zero;
}

void Character::Die() {
  RunStop(false);
  ChangeStatus(CharacterStatusType::DIE);
  SetHpBarShow(false);
  // Comes last, because it may dispose of the character at once.
  ClearCharacter();
}

void Character::ClearCharacter() {
  const auto robot = As<Robot>();
  if (characterVo->type == RoleType::PLAYER || (robot && !robot->robotPo->death)) return;
  // Leaves the scene's table immediately, though the node remains until its delayed disposal.
  if (const auto scene = SceneController::Instance()) scene->objDic.Remove(characterVo->id);
  if (const auto monster = As<Monster>()) return ClearMonster(monster->monsterPo->deathExpression);
  if (characterVo->type == RoleType::CHEST) return Dispose();
  CallLater("Dispose", kCorpseSeconds);
}

void Character::ClearMonster(int deathExpression) {
  constexpr int kLies = 1, kDissolves = 2, kSinks = 3;
  constexpr float kDissolveAfter = 1.5f, kSinkDepth = 2, kSinkSeconds = 3;
  if (deathExpression == kSinks) {
    // Lies for 2 seconds, then sinks 2 units in 3 seconds, so it is gone after about 5.
    Tween::Move(&Node(), Axis::Y, Position().y - kSinkDepth, kSinkSeconds,
                {.delay = kCorpseSeconds, .onComplete = [this] { Dispose(); }});
  } else if (deathExpression == kDissolves && TweenEffectController::Instance()) {
    CallLater("PlayDissolveEffect", kDissolveAfter);
    // Dissolving starts at 1.5 seconds and the node goes at 3.5. Without the effect controller the
    // corpse just lies for 2 seconds, as in the next branch.
    CallLater("Dispose", kDissolveAfter + kCorpseSeconds);
  } else if (deathExpression == kDissolves || deathExpression == kLies) {
    CallLater("Dispose", kCorpseSeconds);
  } else {
    Dispose();
  }
}

void Character::Dispose() {
  // The field is emptied before the machine is taken down, so a ChangeStatus during that finds no
  // machine and does nothing.
  if (const auto machine = std::exchange(_fsm, {})) machine->Destory();
  DisposeCharacterInfo();
  StopGhost();
  if (const auto battle = BatCtrl()) battle->ClearAllBuffEffect();
  hasDestroyed = true;
  Destroy(RefTo(&Node()));
}

}  // namespace G
