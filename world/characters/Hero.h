#pragma once

#include "world/characters/Player.h"

namespace G {

// The role that the local player steers.
class Hero : public Player {
 public:
  Ref<SceneNode> otherEffect;  // of a collection
  float idle2Time = 0;         // when it last came to rest or fidgeted
  bool isCamouflageState = false;

  Ref<Character> Mover();  // the mount while there is one, else the hero

  void jumpFindRoad(Vector3 targetPos);
  void stopContinueMove();
  void teleport(int map, float x, float y, float z);
  bool isCaptain() const;
  void checkFollowCaptain();
  void checkHeroUseItem();
  void resetHeroMaterial();
  void showOrHideJumpTrailEffect(bool bol);
  void setLookAtCameraIK(int lookState);
  void AdjustRotationByConfig();

 protected:
  void Created() override;
};

}  // namespace G
