#pragma once

#include "world/characters/Player.h"
#include "world/effects/EffectSlot.h"

namespace G {

class BotProxy;
class LookAtCameraIK;

// The role that the local player steers.
class Hero : public Player {
 public:
  Ref<G::LookAtCameraIK> LookAtCameraIK;
  EffectSlot handTrailEffect, handTrailEffectLeft;
  EffectSlot otherEffect;  // of a collection or a teleport
  float idle2Time = 0;     // when it last came to rest or fidgeted
  bool isCamouflageState = false;

  bool BattleFinish() const;  // no blow holds it back

  // Paths. The stick goes before all of them.
  void FindRoad(Vector3 targetPos, int type = 0) override;
  void jumpFindRoad(Vector3 targetPos);              // straight there, jumping over what is in the way
  void moveToTransform(const Ref<SceneNode>& tran);  // keeps up with it for a while
  void stopContinueMove();
  void teleport(int map, float x, float y, float z);
  void checkFollowCaptain();

  void meditation(std::function<void(int selectId, int taskId)> finishedAction, float time);
  void checkHeroUseItem();

  // Looks.
  void SetCamouflageModel(int modelAvatar, int weaponAvatar, int wingAvatar);
  void RecoverModel();
  void ShowHorseOnly(bool value);  // hides the first part of the mount's model
  void resetHeroMaterial();
  void addJumpTrailEffect(int resId, int type, std::string_view nodeName);  // type 1 the right hand, 2 the left
  void showOrHideJumpTrailEffect(bool bol);                                 // they linger a moment
  void hideJumpTrailEffect() { ShowTrails(false); }
  void setLookAtCameraIK(int lookState);  // 1 look, 2 turn back, 3 stop
  void AdjustRotationByConfig();          // a second later it faces the way that the scene says
  void playIdle2();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;
  void Frame() override;

 private:
  // Its own look, under a disguise.
  struct HeroModelCache {
    int model = 0, weapon = 0, wing = 0;
  };

  void CheckStun();
  void CheckIdle2();
  void chechHeroInSceneDescArea();
  void checkHeroInSceneCloseToNpcArea();
  bool StandsOnFoot() const;
  void addFlowLightEffect();
  void ShowTrails(bool shown);

  void checkJumpFindRoad();
  bool IsFlatAhead() const;
  void WalkToJumpGoal();
  void JumpToGoal();
  void GiveUpJumping();

  float jumpTime = 0;  // of the last jump of a jump path
  HeroModelCache heroModelCache;
  Ref<BotProxy> botProxy;
  bool thrownOff_ = false;  // the present stun has asked for the dismount
};

}  // namespace G
