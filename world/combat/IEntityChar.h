#pragma once

#include "world/effects/IOwnedEffect.h"

namespace G {

class ActController;
class BatController;
struct BattleTarget;
struct ServerBuffVo;

// Who a fighter is, and its parts in the scene.
class IEntity {
 public:
  virtual ~IEntity() = default;

  virtual int Uid() const = 0;
  virtual Ref<SceneNode> Trans() const = 0;  // none once it has gone
  virtual Ref<engine::Renderer> Renderer() const = 0;
  virtual Ref<Animator> Aanimator() const = 0;
  virtual Ref<engine::NavAgent> NavAgent() const = 0;
  virtual Ref<engine::AudioSource> AudioSource() const = 0;
  virtual bool IsDirty(bool dieIsDirty) const = 0;  // gone, or if asked also dead
};

// What the server says of a fighter, and where it is heading.
class ICharData {
 public:
  virtual ~ICharData() = default;

  virtual Vector3 SrvPos() const = 0;
  virtual void SetSrvPos(Vector3 value) = 0;
  virtual float SrvDir() const = 0;
  virtual void SetSrvDir(float value) = 0;
  virtual std::int64_t DbId() const = 0;
  virtual int CareerId() const = 0;
  virtual void SetCareerId(int value) = 0;
  virtual int CampId() const = 0;
  virtual void SetCampId(int value) = 0;
  virtual int ParentId() const = 0;  // of the owner of a follower
  virtual void SetParentId(int value) = 0;
  virtual Vector3 MovingPos() const = 0;
  virtual void SetMovingPos(Vector3 value) = 0;
  virtual Vector3 MovingDirect() const = 0;
  virtual void SetMovingDirect(Vector3 value) = 0;
  virtual const std::vector<ServerBuffVo>& Buffs() const = 0;
};

class IBattleAttrib {
 public:
  virtual ~IBattleAttrib() = default;

  virtual int hp() const = 0;
  virtual void SetHp(int value) = 0;
  virtual int maxHp() const = 0;
  virtual void SetMaxHp(int value) = 0;
  virtual float moveSpeed() const = 0;
  virtual void SetMoveSpeed(float value) = 0;
};

// Tells the server of a fighter's moves.
class ISyncModule {
 public:
  virtual ~ISyncModule() = default;

  virtual int SyncMode() const = 0;
  virtual void SyncMove() = 0;
  virtual void SyncStop() = 0;
};

// A fighter, as acts, battle controllers and bullets see it. They know no class of characters.
class IEntityChar : public IEntity, public ICharData, public IBattleAttrib, public IOwnedEffect, public ISyncModule {
 public:
  static constexpr int kFriend = 0, kEnemy = 1;  // its two targets

  virtual int ActCfgId() const = 0;
  virtual int type() const = 0;  // bits of `IdentityType`
  virtual void SetType(int value) = 0;
  virtual int BaseState() const = 0;  // a `CharacterStatusType`
  virtual void MoveStop(bool isSync) = 0;
  virtual void MovePoint(Vector3 v) = 0;
  // Both are none until the model has come.
  virtual Ptr<ActController> ActCtrl() const = 0;
  virtual Ptr<BatController> BatCtrl() const = 0;
  virtual std::array<BattleTarget, 2>& Targets() = 0;
  virtual void SetSaiYanEffect(int level) = 0;
  virtual bool IsSoulBuff() const = 0;
  virtual void SetSoulBuff(bool isSoulBuff) = 0;
  virtual void PlayDodgeGhost() = 0;
  virtual void ToIdleState() = 0;
  virtual void ToBattleState() = 0;
  virtual bool isAutoBattle() const = 0;
};

}  // namespace G
