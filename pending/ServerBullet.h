#pragma once

#include "world/actions/BallisticData.h"

namespace G {

class EffectNode;

class ServerBullet {
 public:
  int senderId = -1;
  Ptr<BallisticData> data;
  Ref<EffectNode> effect;
  float moveSpeed = 0;
  Vector3 curPos, curDir;
  std::optional<float> senderOrigMoveSpeed;  // while the sender moves at the bullet's speed
  bool stop = false, startletBulletFly = false, startletBulletAround = false;

  void initletBulletFly(Vector3 /*v*/) { startletBulletFly = true; }
  void initletBulletAround(float /*speed*/, float /*radius*/) { startletBulletAround = true; }
  void letBulletFly() {}
  void letBulletAround() {}
};

}  // namespace G
