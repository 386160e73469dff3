#pragma once

#include "world/actions/ActionConfig.h"
#include "world/combat/BattleTarget.h"
#include "world/combat/RemoteCtrl.h"

namespace G {

// Something that the server has another's character do. The controller holds it by `Ptr`.
class RemoteCtrl::Cmd : public std::enable_shared_from_this<Cmd> {
 public:
  static constexpr int none = 0, castskill = 1, tryrun = 2, runto = 4, forcePoseChange = 8;  // kinds, as bits
  static constexpr int kAllKinds = castskill | tryrun | runto | forcePoseChange;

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
  void PlayPose(ActionID actId, bool forceAnim) const;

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

// Ends whatever plays, and may strike a pose.
class RemoteCtrl::NoneItem : public Cmd {
 public:
  explicit NoneItem(RemoteCtrl& owner, ActionID act = ActionID::max, bool force = false)
      : Cmd(owner, none, kAllKinds), actId(act), forceAnim(force) {}

  bool Start() override;
  bool CheckEnd() override { return true; }
  void End() override { ctrl._curExecuteCmd = nullptr; }

 private:
  ActionID actId;
  bool forceAnim;
};

// A pose that lasts as long as its act, or a forced move.
class RemoteCtrl::PoseChangeItem : public Cmd {
 public:
  struct Push {
    PoseEffect pose;
    Vector3 verifyPos;  // where it ends
    Ref<CharacterWrap> beatFrom;
    Vector3 beatPos;
    float externalSpeed = 0;
  };

  PoseChangeItem(RemoteCtrl& owner, ActionID act, bool force)
      : Cmd(owner, forcePoseChange, kAllKinds), actId(act), forceAnim(force) {}
  PoseChangeItem(RemoteCtrl& owner, Push move) : Cmd(owner, forcePoseChange, kAllKinds), push(std::move(move)) {}

  bool Start() override;
  bool CheckEnd() override;
  void End() override;

 private:
  void simulateForcemove() const;
  static void Slide(RemoteCtrl& ctrl, Vector3 to, float speed, TweenOptions options);

  ActionID actId = ActionID::max;
  bool forceAnim = false;
  std::optional<Push> push;
};

}  // namespace G
