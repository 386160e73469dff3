#pragma once

#include "world/characters/Character.h"

namespace G {

class Horse;

// The role of a human player: it bears weapons and wings, jumps and rides.
class Player : public Character {
 public:
  Ref<SceneNode> goWeapon, goWeaponLeft;
  Ref<SceneNode> bodyEffect;  // the wings

  int jumpNum = 0;  // jumps since it left the ground
  bool isJumpFindRoad = false;
  Vector3 jumpFindPoint, jumpStartPoint;

  bool isRidingHorse = false;  // also while the mount still loads
  int ridingType = 0;          // the pose on it
  Ref<Horse> horse;
  Vector3 oldTargetPoint;  // where to walk on after mounting or dismounting

  // Looks.
  void UpdateAvatar(int modelAvatar, int weaponAvatar, int wingAvatar, int horseId, bool isCamouflageState);
  void ShowOrHideWeapon(bool bol);
  void HideWeapon(bool bol);
  void AddBodyWing(int effectId);
  void RemoveBodyWing();
  void CheckWingPos();

  // Jumps.
  void DoJump();
  bool IsJump() const;

  // Riding.
  void AddHorse();
  void RemoveHorse();
  void UpOrDownHorse(bool bol);
  void RequestMountMyHorse();
  void RequestDisMountMyHorse();

 protected:
  void Created() override;
};

}  // namespace G
