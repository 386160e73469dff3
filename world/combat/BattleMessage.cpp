/*
 * Packs the client's fight requests into commands, and unpacks the server's fight commands into
 * calls on BattleProxy. A request turns its places into whole hundredths and is sent at once. A
 * handler takes its numbers off the command in wire order, because reading uses the command up,
 * and then passes them on; two of them also update the team's and the role's proxies. BuffResult
 * goes past BattleProxy and shows its words on the target itself.
 */
#include "world/combat/BattleMessage.h"

#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ReadVarints.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "world/Ground.h"
#include "world/characters/Character.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/BuffMgr.h"
#include "world/scene/SceneController.h"

namespace Message {

using G::BattleProxy;
using G::ByteArray;
using G::ProtocolIn;

template <std::size_t N>
static std::array<int, N> ReadBattleNumbers(ByteArray& command) {
  std::array<int, N> numbers{};
  G::ReadVarints(command, numbers);
  return numbers;
}

// Of the records that follow. Each of their numbers takes a byte at least.
static int ReadBattleCount(ByteArray& command, int numbersEach) {
  // Checked before the first record is read, so an impossible count fails before part of the
  // records has been acted on. With 3 numbers each, 10 records need at least 30 bytes: 29 left
  // throws, 30 passes. Zero passes too, and the caller's loop doesn't run.
  const int count = command.ReadShort();
  if (count < 0 || count * numbersEach > command.Length() - command.Position()) {
    throw Fault(Fault::Kind::Range, G::Format("the command can't hold {0} records", count));
  }
  return count;
}

// Without a height.
struct BattlePlace {
  explicit BattlePlace(Vector3 place) : x(G::ToInt(place.x * 100)), z(G::ToInt(place.z * 100)) {}
  int x, z;
};

void BattleMessage::RequestAttack(int uid, int skillid, Vector3 aim, Vector3 newPos) {
  const BattlePlace at(aim), from(newPos);
  G::Request(ProtocolIn::CMD_MAP_ATK, uid, skillid, at.x, at.z, from.x, from.z);
}

void BattleMessage::RequestPetAttack(int uid, int skillid, Vector3 aim) {
  const BattlePlace place(aim);
  G::DebugUtil::log(G::Format("RequestPetAttack :: {0}:{1}:{2}:{3}:{4}", uid, skillid, place.x, place.z, 0),
                    G::DebugUtil::INFO);
  // The two zeros take the places where RequestAttack sends the caster's new position.
  G::Request(ProtocolIn::CMD_MAP_HERO_ATK, uid, skillid, place.x, place.z, 0, 0);
}

void BattleMessage::RequestStartChangeDir(float dir, float dirTarget, float speed, std::uint8_t type) {
  G::Request(ProtocolIn::CMD_MAP_DIR_START, dir, dirTarget, speed, type);
}

void BattleMessage::RequestEndChangeDir(float dir) { G::Request(ProtocolIn::CMD_MAP_DIR_END, dir); }
void BattleMessage::RequestPosChangeDir(float dir) { G::Request(ProtocolIn::CMD_MAP_DIR_POS, dir); }

void BattleMessage::ServerSbHurt(ByteArray& command) {
  const auto [targetId, casterId, hp, hpMax, damage, damageType, skillId] = ReadBattleNumbers<7>(command);
  // The team knows its members as roles, not as characters. One out of sight may bear the same number.
  const auto scene = G::SceneController::Instance();
  // Looked up before the hurt is passed on, so that what the hurt does to the character can't
  // change which role is told.
  const auto target = scene ? scene->getCharacter(targetId) : nullptr;
  const std::int64_t role = target && target->characterVo ? target->characterVo->roleId : targetId;
  BattleProxy::BroadCastOnHurt(targetId, casterId, hp, hpMax, damage, damageType, skillId);
  // In 64 bits, as hp * 100 leaves the range of an int above 21474836. 50 of 200 gives 25, and 1
  // of 200 gives 0, since the division cuts the fraction.
  const auto percent = static_cast<int>(hpMax == 0 ? 0 : std::int64_t{hp} * 100 / hpMax);
  G::TeamProxy::Instance()->OnResponseTeamMemberHpPercent(role, percent);
}

void BattleMessage::ServerSbCast(ByteArray& command) {
  const int casterId = command.ReadVarint32();
  std::vector<int> targetIds, x, z;
  for (int left = ReadBattleCount(command, 3); left > 0; --left) {
    // A record is id, x, z. The columns stand in that order, which keeps the three lists parallel.
    for (auto* column : {&targetIds, &x, &z}) column->push_back(command.ReadVarint32());
  }
  const auto [skillId, newX, newZ] = ReadBattleNumbers<3>(command);
  BattleProxy::BroadCastPlaySkill(casterId, targetIds, skillId, x, z, newX, newZ);
}

void BattleMessage::ServerOnLash(ByteArray& command) {
  // The array is spread over the parameters in wire order: caster, target, x, z, skill, speed.
  // They are ints throughout, so reordering the parameters would still compile and mix them up.
  std::apply(BattleProxy::BroadCastOnLash, ReadBattleNumbers<6>(command));
}

void BattleMessage::ServerOnBuff(ByteArray& command) {
  const int targetId = command.ReadVarint32();
  for (int left = ReadBattleCount(command, 6); left > 0; --left) {
    const auto [uid, tid, overlayCount, param, leftTime, skillLv] = ReadBattleNumbers<6>(command);
    // The remaining time comes fifth on the wire but third in the buff. The second call is made
    // even if the target isn't in the scene, where the first one does nothing.
    BattleProxy::BroadCastOnBuff(targetId, {uid, tid, leftTime, overlayCount, param, skillLv});
    G::RoleInfoProxy::Instance()->updateBuffFromServer(targetId, uid, tid, overlayCount, param, leftTime, skillLv);
  }
}

void BattleMessage::ServerOnDirStart(ByteArray& command) {
  const int id = command.ReadVarint32();
  // Declarators are evaluated from left to right, which a call's arguments need not be, so the
  // three floats are read here and not in the call.
  const float dir = command.ReadFloat(), dirTarget = command.ReadFloat(), speed = command.ReadFloat();
  BattleProxy::BroadCastOnDirStart(id, dir, dirTarget, speed);  // whose sign tells the sense
}

void BattleMessage::ServerOnDirEnd(ByteArray& command) {
  const int id = command.ReadVarint32();
  BattleProxy::BroadCastOnDirEnd(id, command.ReadFloat());
}

void BattleMessage::BuffResult(ByteArray& command) {
  using Hint = G::BuffHintType;
  // By the result.
  constexpr std::array kFromHero{Hint::ownBad, Hint::ownFine, Hint::ownImmune};
  // Both tables are indexed by the result: 0 bad, 1 fine, 2 immune. A 2 pops up ownImmune if the
  // hero sent the buff, and immune otherwise. A result outside the table is skipped.
  constexpr std::array kFromOthers{Hint::bad, Hint::fine, Hint::immune};
  const auto [senderId, targetId, buffId, result] = ReadBattleNumbers<4>(command);
  const auto scene = G::SceneController::Instance();
  const auto target = scene ? scene->getCharacter(targetId) : nullptr;
  const auto& kinds = senderId == G::SceneController::curUid ? kFromHero : kFromOthers;
  if (target && result >= 0 && result < std::ssize(kinds)) target->DoPopUpBuff(buffId, kinds.at(result));
}

void BattleMessage::ServerSpawnBullet(ByteArray& command) {
  std::apply(BattleProxy::BroadCastSpawnBullet, ReadBattleNumbers<5>(command));
}

void BattleMessage::ServerHateLine(ByteArray& command) {
  std::apply(BattleProxy::ServerHateLine, ReadBattleNumbers<2>(command));
}

void BattleMessage::ServerOnRotate(ByteArray& command) {
  const int bulletUid = command.ReadVarint32();
  const float startAngle = command.ReadFloat();
  const int radius = command.ReadVarint32();
  BattleProxy::BroadCastBulletRotate(bulletUid, startAngle, radius, command.ReadFloat());
}

void BattleMessage::InterrupSkill(ByteArray& command) {
  std::apply(BattleProxy::InterrupSkill, ReadBattleNumbers<3>(command));
}

// A byte other than 1 counts as leaving the fight.
void BattleMessage::mapEnterBattle(ByteArray& command) { BattleProxy::LeaderEnterBattle(command.ReadByte() == 1); }

}  // namespace Message
