#pragma once

#include "world/combat/BattleTarget.h"
#include "world/combat/IEntityChar.h"
#include "world/combat/IdentityType.h"

namespace G {

class Character;
class Monster;

// A character as a fighter: passes on what a battle asks of it, and knows what it is to the local player.
class CharacterWrap final : public Object, public IEntityChar {
 public:
  CharacterWrap(const Ref<Character>& c, int cfgId);  // -1: the actions of its model
  // Makes both controllers anew, for each model that the character gets. The hero always steers itself.
  void Init(bool hasOwnCtrl, bool hasRemoteCtrl);
  void Update(float deltaTime);
  void Dispose();

  Ref<Character> actor;

  engine::Transform& Place() const;  // raises once it has gone
  Vector3 Position() const;

  // The identity is kept until it is refreshed; only that of a neutral is worked out at every call.
  int type() const override;
  void SetType(int value) override { _identityType = value; }
  int GetIdentityType() const;
  void RefreshIdentity() { _identityType = GetIdentityType(); }
  static void RefreshAllIdentityType();
  bool isFriend() const;  // of the player's team
  bool isEnemy() const;   // by the rules of the scene

  // Targets. `n` is `kFriend` or `kEnemy`; the second form also ends the scene's selection of an enemy.
  void SetBattleTarget(const Ref<Character>& ch, bool setLockedTarget);
  void CleartTarget(int n);
  static void CleartTarget(CharacterWrap& c, int n);
  bool ShowFriendSelectFrame(int sourceUid, int sourceCareerClan) const;

  // Keeps the record's list current, and tells the battle controller if there is one.
  void ReportBuff(int uid, int tid, int overlayCount, int param, int leftTime, int skillLv);
  bool CanInterruptAct() const;
  void ClearSrvActQueue();
  void MovePoint(Vector3 v) override;
  bool isAutoBattle() const override;

  // The casting bar of a boss.
  void OpenSingSkill(int skillId, float duration) { ShowCast(Cast::Sing, skillId, duration, -1); }
  void BreakSingSkill(int skillId, int fromUid) { ShowCast(Cast::Broken, skillId, -1, fromUid); }
  void OpenKeepSpellUI(int skillId, float duration) { ShowCast(Cast::KeepSpell, skillId, duration, -1); }
  void BreakKeepSpell(int skillId, int fromUid) { BreakSingSkill(skillId, fromUid); }

  int ActCfgId() const override { return _actionCfgId; }
  Ptr<ActController> ActCtrl() const override { return _actCtrl; }
  Ptr<BatController> BatCtrl() const override { return _batCtrl; }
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
  const std::vector<ServerBuffVo>& Buffs() const override;
  int hp() const override;
  void SetHp(int value) override;
  int maxHp() const override;
  void SetMaxHp(int value) override;
  float moveSpeed() const override;
  void SetMoveSpeed(float value) override;

  Ref<SceneNode> Transform() const override { return Trans(); }
  bool IsFollowPos() const override { return true; }
  bool IsFollowRot() const override { return true; }
  float PlaySpeed() const override { return 1; }
  bool Outdate() const override { return IsDirty(false); }
  bool ByLeader() const override { return type() == IdentityType::self; }
  bool PlaySound() const override { return true; }
  bool IsRidingHorse() const override;

  int SyncMode() const override;
  void SyncMove() override;
  void SyncStop() override;

 private:
  enum class Cast { Sing = 1, KeepSpell, Broken };
  void ShowCast(Cast kind, int skillId, float duration, int fromUid) const;
  int PlayerIdentity() const;
  int FollowerIdentity() const;
  int MonsterIdentity(const Monster& monster) const;

  int _actionCfgId;
  Ptr<ActController> _actCtrl;
  Ptr<BatController> _batCtrl;
  Ref<engine::Renderer> _renderer;
  std::array<BattleTarget, 2> _targets;
  mutable int _identityType = IdentityType::max;
  bool _isSoulBuff = false;
};

}  // namespace G
