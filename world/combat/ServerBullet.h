#pragma once

#include "world/actions/BallisticData.h"

namespace G {

class CharacterWrap;
class EffectNode;

// A projectile that the server moves like a creature. The client only carries its effect along.
class ServerBullet {
 public:
  int senderId = -1;
  Ptr<BallisticData> data;
  Ref<EffectNode> effect;  // may be none
  float moveSpeed = 0;     // units a second
  Vector3 curPos, curDir;
  std::optional<float> senderOrigMoveSpeed;  // while the sender moves at the bullet's speed
  bool stop = false;                         // holds both motions
  bool startletBulletFly = false, startletBulletAround = false;

  void initletBulletFly(Vector3 v);                     // straight on, at this velocity
  void initletBulletAround(float speed, float radius);  // around the sender, in degrees a second
  // One frame of each.
  void letBulletFly();
  void letBulletAround();

 private:
  void PlaceEffect() const;

  Vector3 startletBulletFlyPos;
  Ref<CharacterWrap> centre_;  // without it the bullet stays where it is
  float angleSpeed = 0, radius_ = 0;
};

}  // namespace G
