/*
 * Reports a character's movement to the server as map requests, and only when its type is PLAYER.
 * update is the regular report, with the position alone, while the other calls mark moments such
 * as the start of a move, a jump or a landing. Most go through SendPlace, which sends the
 * position, or SendPose, which adds the facing; synMove also sends the target and synJump the jump
 * count. The two gates keep the regular report and the move start apart, so neither uses up the
 * other's interval.
 */
#include "world/control/PlayerSynchrMachine.h"

#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/control/RoleControlProxy.h"

namespace G {

void PlayerSynchrMachine::update() {
  constexpr float kInterval = 1;
  if (!sysMovePosTime.Pass(kInterval, false)) return;
  const auto hero = me_.As<Hero>();
  // A hero who stands still is reported by the jump command too, as is one with a jumpNum other
  // than 0. Only a moving hero on the ground, or a horse, takes the move command.
  if (hero && (!hero->isMove || hero->jumpNum != 0)) {
    synJumpPos();
  } else if (hero || me_.As<Horse>()) {
    synMovePos();
  }
}

void PlayerSynchrMachine::synMove() {
  constexpr float kInterval = 0.2f;
  // Tested before the gate, so a call without a target never reaches it. A zero vector stands for
  // no target.
  if (me_.targetPoint == Vector3::Zero || !IsPlayer()) return;
  if (!limitSysTime.Pass(kInterval, false) || !me_.IsOverGround()) return;
  Request(ProtocolIn::CMD_MAP_MOVE_START1, ToHundredths(me_.Position()), Facing(), ToHundredths(me_.targetPoint));
}

void PlayerSynchrMachine::synMoveEnd() { SendPose(ProtocolIn::CMD_MAP_MOVE_END1); }

void PlayerSynchrMachine::synMovePos() {
  // While the stick is held, RoleCommand reports targets through synMove instead.
  if (!RoleControlProxy::Instance()->isJoyStick) SendPlace(ProtocolIn::CMD_MAP_MOVE_POS);
}

void PlayerSynchrMachine::synJump() {
  const auto hero = me_.As<Hero>();
  if (!hero || !IsPlayer()) return;
  Request(ProtocolIn::CMD_MAP_JUMP, static_cast<std::uint8_t>(hero->jumpNum), ToHundredths(me_.Position()), Facing());
}

void PlayerSynchrMachine::synJumpDown() { SendPose(ProtocolIn::CMD_MAP_JUMPDOWN); }

void PlayerSynchrMachine::synJumpEnd() { SendPose(ProtocolIn::CMD_MAP_JUMPEND); }

void PlayerSynchrMachine::synJumpPos() { SendPlace(ProtocolIn::CMD_MAP_JUMPPOS); }

bool PlayerSynchrMachine::IsPlayer() const { return me_.characterVo->type == RoleType::PLAYER; }

float PlayerSynchrMachine::Facing() const {
  const float degrees = me_.characterVo->direct;
  // An infinite or undefined angle goes out as 0.
  return std::isfinite(degrees) ? degrees : 0;
}

void PlayerSynchrMachine::SendPlace(int command) const {
  if (IsPlayer()) Request(command, ToHundredths(me_.Position()));
}

void PlayerSynchrMachine::SendPose(int command) const {
  if (IsPlayer()) Request(command, ToHundredths(me_.Position()), Facing());
}

}  // namespace G
