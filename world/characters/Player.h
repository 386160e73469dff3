#pragma once

#include "world/characters/Character.h"

namespace G {

class Horse;
struct ResourcePo;

// The role of a human player: it bears weapons and wings, jumps and rides.
class Player : public Character {
 public:
  static constexpr int kMostJumps = 4;  // in a row

  Ref<SceneNode> goWeapon, goWeaponLeft;
  Ref<SceneNode> bodyEffect;  // the wings

  int jumpNum = 0;          // jumps since it left the ground
  bool isSprint = false;    // the last of them is a glide that can't be steered
  bool isPrejudge = false;  // it heads over a gap, for the ground beyond
  Vector3 awardPos;         // the last ground that it had below it in the air
  bool isJumpFindRoad = false;
  Vector3 jumpFindPoint, jumpStartPoint;  // a jump path's goal, and where it last left the ground

  bool isRidingHorse = false;  // also while the mount still loads
  int ridingType = 0;          // the pose on it
  Ref<Horse> horse;
  Vector3 oldTargetPoint;  // where to walk on after mounting or dismounting

  void Dispose() override;

  // Walking.
  Ref<Character> Body();  // what stands on the ground and takes the steps: the mount while there is one, else itself
  void RunToPoint(Vector3 targetPos, bool isSyn = false, int type = 0) override;
  Routine IERunToPoint(Vector3 target);  // finds its road in the next frame

  // Looks.
  void AddModelObj(const Ref<SceneNode>& model, bool isCamera) override;
  // A body or weapon of 0 stays, wings of 0 go. The mount changes by the server's word alone.
  void UpdateAvatar(int modelAvatar, int weaponAvatar, int wingAvatar, bool isCamouflageState);
  void AddWeapon(int resId);
  void bindWeapon() { AddWeapon(characterVo->weaponAvatar); }
  void ShowOrHideWeapon(bool bol);
  void HideWeapon(bool bol);
  void AddBodyWing(int effectId);
  void RemoveBodyWing();
  void CheckWingPos();  // moves them between body and mount
  void SetWingsLayer(int layer);

  // Jumps.
  void DoJump();
  bool IsJump() const;
  void EndJump();  // cut short in the air, it stands on the ground below

  // Riding.
  void UpOrDownHorse(bool bol);
  void RequestMountMyHorse();
  void RequestDisMountMyHorse();  // also on foot
  // When the server has changed the mount of its record.
  void AddHorse();
  void RemoveHorse();
  // Only to look at: the server knows nothing of it.
  void AddHorseModel(int resourceId);
  void RemoveHorseModel();
  bool GetIsShowHorse() const { return isShowHorse; }
  void SetIsShowHorse(bool value) { isShowHorse = value; }
  void ClearHorse();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;
  void Frame() override;

 private:
  void ResumeWalk();
  bool MayJump() const;
  void PlayJumpEffects();

  void LoadClanAnimator();
  void CheckMount();
  void SetMat();
  void LoadBody(bool isCamouflageState);
  void HangWeapon(const ResourcePo& weapon, const ResourcePo& part, int index);
  void HangWing(const Ref<SceneNode>& wing);
  void ClearWing();

  void LoadHorse(int resourceId, std::function<void(Row<ResourcePo>)> ready, std::function<void()> failed);
  void SitOn(const Ref<Horse>& mount, const ResourcePo& resource);
  void StayOnFoot();
  void StandUp(Vector3 goal);
  void DrawCameraTo(const Character& target);
  void WalkOn(Vector3 goal);

  bool isShowHorse = false;
  bool m_isCamera = false;  // the model is a disguise
  int weaponOrder_ = 0, wingOrder_ = 0,
      horseOrder_ = 0;  // count the changes: what arrives for an earlier one is dropped
};

}  // namespace G
