#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// The commands of the fight, which runs on the server: the client asks, and all who see it are told what happened.
// Places travel as x and z in hundredths, yaws in degrees.
struct BattleMessage {
  // uid: of the target, which stands at `aim`. The caster moves to `newPos`.
  static void RequestAttack(int uid, int skillid, Vector3 aim, Vector3 newPos);
  static void RequestPetAttack(int uid, int skillid, Vector3 aim);
  static void RequestStartChangeDir(float dir, float dirTarget, float speed, std::uint8_t type);
  static void RequestEndChangeDir(float dir);
  static void RequestPosChangeDir(float dir);

  static void ServerSbHurt(G::ByteArray& command);
  static void ServerSbCast(G::ByteArray& command);
  static void ServerOnLash(G::ByteArray& command);
  static void ServerOnBuff(G::ByteArray& command);
  static void ServerOnDirStart(G::ByteArray& command);
  static void ServerOnDirEnd(G::ByteArray& command);
  static void BuffResult(G::ByteArray& command);
  static void ServerSpawnBullet(G::ByteArray& command);
  static void ServerHateLine(G::ByteArray& command);
  static void ServerOnRotate(G::ByteArray& command);
  static void InterrupSkill(G::ByteArray& command);
  static void mapEnterBattle(G::ByteArray& command);
};

}  // namespace Message
