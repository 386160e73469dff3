/*
 * Presents a Character to the combat code through IEntityChar and answers for it as the owner of
 * effects. The wrapper itself keeps the identity, action config, controllers, targets, renderer
 * and soul buff flag. Calls that open or break a cast end in ShowCast, while those that close one
 * do nothing. The enemy and leader answers come from the identity, so set it with SetType before
 * relying on them.
 */
#pragma once

#include "world/combat/BattleTarget.h"
#include "world/combat/IEntityChar.h"
#include "world/combat/IdentityType.h"

namespace G {

class Character;

// A character as a fighter. What only passes a call on is there; identities and targets are still to come.
class CharacterWrap : public Object, public IEntityChar {
 public:
  CharacterWrap(const Ref<Character>& c, int cfgId);  // -1: the actions of its model
  void Init(bool hasOwnCtrl, bool hasRemoteCtrl);

  Ref<Character> actor;

  int type() const override { return identity; }
  void SetType(int value) override { identity = value; }
  // Compares with enemyPlayer alone, so a fighter of any other identity gives false.
  bool isEnemy() const { return identity == IdentityType::enemyPlayer; }
  // Leaves the identity as it is; SetType is the way to change it.
  void RefreshIdentity() {}
  static void RefreshAllIdentityType() {}
  void Dispose() {}
  bool CanInterruptAct() const { return false; }
  void ClearSrvActQueue() {}
  // Neither this nor CleartTarget touches the target slots; Targets() gives direct access to them.
  void SetBattleTarget(const Ref<Character>& /*ch*/, bool /*setLockedTarget*/) {}
  void CleartTarget(int /*n*/) {}
  bool ShowFriendSelectFrame(int /*sourceUid*/, int /*sourceCareerClan*/) const { return false; }
  void MovePoint(Vector3 /*v*/) override {}
  bool isAutoBattle() const override { return false; }

  // The casting bar of a boss.
  void OpenSingSkill(int skillId, float duration) { ShowCast(Cast::Sing, skillId, duration, -1); }
  void CloseSingSkill(int /*skillId*/) {}
  // A break has no duration, so -1 goes in its place; the opening calls pass -1 for fromUid
  // instead.
  void BreakSingSkill(int skillId, int fromUid) { ShowCast(Cast::Broken, skillId, -1, fromUid); }
  void OpenKeepSpellUI(int skillId, float duration) { ShowCast(Cast::KeepSpell, skillId, duration, -1); }
  void CloseKeepSpell() {}
  // A broken keep spell is shown just like a broken sing: BreakKeepSpell(7, 3) ends in
  // ShowCast(Cast::Broken, 7, -1, 3).
  void BreakKeepSpell(int skillId, int fromUid) { BreakSingSkill(skillId, fromUid); }

  int ActCfgId() const override { return _actionCfgId; }
  Ptr<ActController> ActCtrl() const override { return _actCtrl; }
  Ptr<BatController> BatCtrl() const override { return _batCtrl; }
  // Gives the member array itself, so writes by the caller change this fighter's targets. The
  // reference must not outlive the wrapper.
  std::array<BattleTarget, 2>& Targets() override { return _targets; }
  int BaseState() const override;
  void ToIdleState() override;
  void ToBattleState() override;
  void MoveStop(bool isSync) override;
  void SetSaiYanEffect(int level) override;
  void PlayDodgeGhost() override;
  bool IsSoulBuff() const override { return _isSoulBuff; }
  void SetSoulBuff(bool isSoulBuff) override { _isSoulBuff = isSoulBuff; }

  int Uid() const override;
  Ref<SceneNode> Trans() const override;
  Ref<engine::Renderer> Renderer() const override { return _renderer; }
  Ref<Animator> Aanimator() const override;
  Ref<engine::NavAgent> NavAgent() const override;
  Ref<engine::AudioSource> AudioSource() const override;
  bool IsDirty(bool dieIsDirty) const override;

  Vector3 SrvPos() const override;
  void SetSrvPos(Vector3 value) override;
  float SrvDir() const override;
  void SetSrvDir(float value) override;
  std::int64_t DbId() const override;
  int CareerId() const override;
  void SetCareerId(int value) override;
  int CampId() const override;
  void SetCampId(int value) override;
  int ParentId() const override;
  void SetParentId(int value) override;
  Vector3 MovingPos() const override;
  void SetMovingPos(Vector3 value) override;
  Vector3 MovingDirect() const override;
  void SetMovingDirect(Vector3 value) override;
  // Returned by reference, so do not hold on to it while the list may change.
  const std::vector<ServerBuffVo>& Buffs() const override;
  int hp() const override;
  void SetHp(int value) override;
  int maxHp() const override;
  void SetMaxHp(int value) override;
  float moveSpeed() const override;
  void SetMoveSpeed(float value) override;

  // Effects follow the same node that Trans() gives, in position and in rotation.
  Ref<SceneNode> Transform() const override { return Trans(); }
  bool IsFollowPos() const override { return true; }
  bool IsFollowRot() const override { return true; }
  float PlaySpeed() const override { return 1; }
  // Means the same as IsDirty with dieIsDirty off, so a change there changes this answer too.
  bool Outdate() const override { return IsDirty(false); }
  // Worked out from the identity on each call, so it follows SetType at once.
  bool ByLeader() const override { return type() == IdentityType::self; }
  bool PlaySound() const override { return true; }
  bool IsRidingHorse() const override;

  int SyncMode() const override;
  void SyncMove() override;
  void SyncStop() override;

 private:
  // Counts from 1, so KeepSpell is 2, Broken is 3 and 0 names no kind.
  enum class Cast { Sing = 1, KeepSpell, Broken };
  void ShowCast(Cast kind, int skillId, float duration, int fromUid) const;

  // Has no default here, so the constructor must set it.
  int _actionCfgId;
  Ptr<ActController> _actCtrl;
  Ptr<BatController> _batCtrl;
  Ref<engine::Renderer> _renderer;
  // Two slots, so an index used through Targets() must be 0 or 1.
  std::array<BattleTarget, 2> _targets;
  int identity = IdentityType::max;
  bool _isSoulBuff = false;
};

}  // namespace G
