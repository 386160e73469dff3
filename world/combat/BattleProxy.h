#pragma once

#include "util/Names.h"

namespace G {

class BatController;
class Character;
struct ServerBuffVo;

// Hands what the server says of the fight to the fighters of the scene. What names nobody there is skipped.
// Places, radii and the speed of a lash are in hundredths.
class BattleProxy {
 public:
  // The lists are parallel.
  static void BroadCastPlaySkill(int casterId, const std::vector<int>& targetsIds, int skillId,
                                 const std::vector<int>& x, const std::vector<int>& z, int newX, int newZ);
  static void DisplayBattleWarningMsg(const std::vector<int>& ids, int sid, int castId);
  static void InterrupSkill(int fromWho, int skillOwner, int skillId);

  // A positive damage is a loss.
  static void BroadCastOnHurt(int targetId, int casterId, int hp, int hpMax, int damage, int damageType, int skillId);
  static void BroadCastOnBuff(int targetId, const ServerBuffVo& buff);
  static void BroadCastOnLash(int casterId, int targetId, int x, int z, int skillId, int speed);
  static void BroadCastOnDirStart(int targetId, float dir, float dirTarget, float speed);
  static void BroadCastOnDirEnd(int targetId, float dir);

  static void BroadCastSpawnBullet(int casterId, int skillId, int ballisticId, int x, int z);
  static void BroadCastBulletRotate(int bulletUid, float startAngle, int radius, float speed);
  static void ServerHateLine(int bossId, int playerId);

  // Whether the server counts the local player as fighting.
  static bool inBattle() { return _inBattle; }
  static void LeaderEnterBattle(bool enter);
  static void ResetInBattle() { _inBattle = false; }

 private:
  static Ref<Character> CharacterOf(int id);
  static Ptr<BatController> BattleOf(int id);

  static inline bool _inBattle = false;
};

}  // namespace G
