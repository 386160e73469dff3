/*
 * Answers the questions about an effect's owner with fixed values and takes the server bullet
 * calls without acting on them. As an owner it has no node, follows neither position nor rotation,
 * plays at normal speed and is never outdated.
 */
#pragma once

#include "util/Singleton.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

struct CharacterVo;

class ActBatScriptlet : public ScriptletSingleton<ActBatScriptlet>, public IOwnedEffect {
 public:
  // An empty reference, which fits the two follow answers below: there is no node to follow.
  Ref<SceneNode> Transform() const override { return {}; }
  bool IsFollowPos() const override { return false; }
  bool IsFollowRot() const override { return false; }
  float PlaySpeed() const override { return 1; }
  bool Outdate() const override { return false; }
  bool ByLeader() const override { return false; }
  bool PlaySound() const override { return true; }
  bool IsRidingHorse() const override { return false; }

  static void HideAllEffect() {}
  static void updateServerBullets() {}
  static void CreateServerBullet(const Ptr<CharacterVo>& vo, int skillId, int roleId, int subId, int speed, int rotate,
                                 float dir, float rotSpeed, float radius) {}
  // This and the next two bullet calls return false for every uid.
  static bool ServerBulletStartMove(int uid, int x, int y, int z, float direct, int targetX, int targetY, int targetZ) {
    return false;
  }
  static bool ServerBulletOnmoveEnd(int uid, int x, int y, int z, float direct) { return false; }
  static bool ServerBulletChangeSpeed(int uid, float speed) { return false; }
  static void RemoveServerBullet(int uid) {}
};

}  // namespace G
