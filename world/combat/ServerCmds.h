#pragma once

#include "world/actions/ActionConfig.h"
#include "world/combat/BattleTarget.h"
#include "world/combat/RemoteCtrl.h"

namespace G {

// Something that the server has another's character do. The controller holds it by `Ptr`.
class RemoteCtrl::Cmd : public std::enable_shared_from_this<Cmd> {
 public:
  static constexpr int none = 0, castskill = 1, tryrun = 2, runto = 4;  // kinds, as bits

  virtual ~Cmd() = default;

  const int type;
  const int overrideTypes;  // the kinds that it cuts short

  virtual bool Start() = 0;  // false: not yet, it is tried again in the next frame
  virtual bool CheckEnd() = 0;
  virtual void End() = 0;

 protected:
  Cmd(RemoteCtrl& owner, int kind, int cutKinds) : type(kind), overrideTypes(cutKinds), ctrl(owner) {}

  void BecomePlaying() { ctrl._curExecuteCmd = Ptr<Cmd>(shared_from_this()); }
  bool StandsStill() const;

  RemoteCtrl& ctrl;
};

// A cast. It lasts until the recovery of its act; one without an attacking act has no effect.
class RemoteCtrl::CastSkillCmd : public Cmd {
 public:
  CastSkillCmd(RemoteCtrl& owner, const Ptr<ActionData>& action, int skill, std::optional<BattleTarget> aim,
               Vector3 newPos);

  bool Start() override;
  bool CheckEnd() override { return false; }
  void End() override { ctrl.EndCast(); }
  void ShowWarningFrame(const SkillItem& skill, int bulletIndex) const;  // if it is this cast's

 private:
  bool Attacks() const;
  void Lash(const PoseEffect& lash);
  void Chase();
  void Aim() const;

  Ptr<ActionData> data;  // may be none
  int skillId;
  std::optional<BattleTarget> target;
  Vector3 entityNewPos;
};

// A run to a point. It cuts a cast short.
class RemoteCtrl::TryRunCmd : public Cmd {
 public:
  TryRunCmd(RemoteCtrl& owner, Vector3 destination, bool isCastingMove);

  bool Start() override;
  bool CheckEnd() override { return StandsStill(); }
  void End() override;

 private:
  void FollowRoad() const;

  Vector3 runDestination;
  float runSpeed;
  bool castingMove;
};

// The last steps to where the server has stopped the fighter.
class RemoteCtrl::RunToPosItem : public Cmd {
 public:
  RunToPosItem(RemoteCtrl& owner, Vector3 destination);

  bool Start() override;
  bool CheckEnd() override { return StandsStill(); }
  void End() override;

 private:
  Vector3 runDestination;
  float runSpeed;
};

}  // namespace G
