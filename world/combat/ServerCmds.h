#pragma once

#include "world/actions/ActionConfig.h"
#include "world/combat/BattleTarget.h"
#include "world/combat/IServerCmd.h"
#include "world/combat/RemoteCtrl.h"

namespace G {

// What the commands of a remote controller share. The controller holds them by `Ptr`.
class RemoteCtrl::Cmd : public IServerCmd, public std::enable_shared_from_this<Cmd> {
 public:
  int type() const final { return _type; }
  int overrideTypes() const final { return _overrideTypes; }

 protected:
  Cmd(RemoteCtrl& owner, int type, int overrideTypes) : ctrl(owner), _type(type), _overrideTypes(overrideTypes) {}

  void BecomePlaying() { ctrl._curExecuteCmd = Ptr<IServerCmd>(shared_from_this()); }
  bool StandsStill() const;

  RemoteCtrl& ctrl;

 private:
  int _type, _overrideTypes;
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
