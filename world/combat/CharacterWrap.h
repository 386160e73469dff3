#pragma once

#include "world/combat/BattleTarget.h"
#include "world/combat/IdentityType.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

class ActController;
class BatController;
class Character;
class Monster;
struct ServerBuffVo;

// A character as a fighter: passes on what a battle asks of it, and knows what it is to the local player.
class CharacterWrap final : public Object, public IOwnedEffect {
 public:
  static constexpr int kFriend = 0, kEnemy = 1;  // its two targets

  CharacterWrap(const Ref<Character>& c, int cfgId);  // -1: the actions of its model
  // Makes both controllers anew, for each model that the character gets. The hero always steers itself.
  void Init(bool hasOwnCtrl, bool hasRemoteCtrl);
  void Update(float deltaTime);
  void Dispose();

  Ref<Character> actor;

  engine::Transform& Place() const;  // raises once it has gone
  Vector3 Position() const;

  // The identity is kept until it is refreshed; only that of a neutral is worked out at every call.
  int type() const;  // bits of `IdentityType`
  void SetType(int value) { _identityType = value; }
  int GetIdentityType() const;
  void RefreshIdentity() { _identityType = GetIdentityType(); }
  static void RefreshAllIdentityType();
  bool isFriend() const;  // of the player's team
  bool isEnemy() const;   // by the rules of the scene

  // Targets. `n` is `kFriend` or `kEnemy`; the second form also ends the scene's selection of an enemy.
  void SetBattleTarget(const Ref<Character>& ch, bool isFriend);
  void CleartTarget(int n);
  static void CleartTarget(CharacterWrap& c, int n);
  void ForgetFoe();  // of the hero: neither chosen nor fought any more
  bool ShowFriendSelectFrame(int sourceUid, int sourceCareerClan) const;

  // Keeps the record's list current, and tells the battle controller if there is one.
  void ReportBuff(ServerBuffVo buff);
  bool CanInterruptAct() const;
  void ClearSrvActQueue();
  void MovePoint(Vector3 v);
  bool isAutoBattle() const;

  // The casting bar of a boss.
  void OpenSingSkill(int skillId, float duration) { ShowCast(Cast::Sing, skillId, duration, -1); }
  void BreakSkill(int skillId, int fromUid) { ShowCast(Cast::Broken, skillId, -1, fromUid); }
  void OpenKeepSpellUI(int skillId, float duration) { ShowCast(Cast::KeepSpell, skillId, duration, -1); }

  int ActCfgId() const { return _actionCfgId; }
  // Both are none until the model has come.
  Ptr<ActController> ActCtrl() const { return _actCtrl; }
  Ptr<BatController> BatCtrl() const { return _batCtrl; }
  std::array<BattleTarget, 2>& Targets() { return _targets; }
  int BaseState() const;  // a `CharacterStatusType`
  void ToIdleState();
  void ToBattleState();
  void MoveStop(bool isSync);
  void SetSaiYanEffect(int level);
  void PlayDodgeGhost();
  bool IsSoulBuff() const { return _isSoulBuff; }
  void SetSoulBuff(bool isSoulBuff) { _isSoulBuff = isSoulBuff; }

  int Uid() const;
  Ref<SceneNode> Trans() const;  // none once it has gone
  Ref<engine::Renderer> Renderer() const { return _renderer; }
  Ref<Animator> Aanimator() const;
  Ref<engine::NavAgent> NavAgent() const;
  Ref<engine::AudioSource> AudioSource() const;
  bool IsDirty(bool dieIsDirty) const;  // gone, or if asked also dead

  // What the server says of it, and where it is heading.
  Vector3 SrvPos() const;
  void SetSrvPos(Vector3 value);
  float SrvDir() const;
  void SetSrvDir(float value);
  const std::vector<ServerBuffVo>& Buffs() const;
  int hp() const;
  int maxHp() const;
  Vector3 MovingPos() const;
  void SetMovingPos(Vector3 value);
  Vector3 MovingDirect() const;
  void SetMovingDirect(Vector3 value);
  float moveSpeed() const;
  void SetMoveSpeed(float value);
  // These tell the server of its move.
  void SyncMove();
  void SyncStop();

  Ref<SceneNode> Transform() const override { return Trans(); }
  bool IsFollowPos() const override { return true; }
  bool IsFollowRot() const override { return true; }
  float PlaySpeed() const override { return 1; }
  bool ByLeader() const override { return type() == IdentityType::self; }
  bool IsRidingHorse() const override;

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
