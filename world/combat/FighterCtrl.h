#pragma once

#include "util/Names.h"
#include "world/actions/ActionID.h"

namespace G {

class ActController;
class BatController;
class CharacterWrap;
class SkillItem;
struct BattleTarget;

// Decides what a fighter does in battle, for the player (`LocalCtrl`) or for the server (`RemoteCtrl`).
// The fighter's battle controller owns it.
class FighterCtrl : public Object {
 public:
  using Callback = std::function<void()>;

  explicit FighterCtrl(const Ref<CharacterWrap>& fighter) : entity(fighter) {}

  const Ref<CharacterWrap> entity;

  Ptr<ActController> actCtrl() const;
  Ptr<BatController> batCtrl() const;

  virtual void initBattleMoveStates() = 0;
  virtual void Update(float deltaTime) = 0;
  virtual void OnExitBattleState() = 0;

  // If the act that plays lets it in.
  virtual bool TryChangeAction(ActionID targetActionID, const Callback& onActBegin, bool legacy) = 0;
  virtual void ShowWarningFrame(const Ptr<SkillItem>& skill, int bulletIndex) = 0;

  // True: not a matter of the battle, the caller moves the fighter. castMove: a bullet carries it.
  virtual bool MoveToPoint(Vector3 destination, bool castMove) = 0;
  virtual void OnRunStop(bool sync) = 0;
  // Turns that the server orders, in degrees.
  virtual void StartChangeDir(float dir, float dirTarget, float speed) = 0;
  virtual void EndChangeDir(float dir) = 0;

 protected:
  static constexpr float kQuickTurn = 0.1f;        // seconds
  static constexpr float kUsualChaseLimit = 1.5f;  // a chase ends this near to its target

  static float SecondsFor(float amount, float speed) { return speed == 0 ? 0 : std::abs(amount / speed); }

  Transform& Place() const;
  Vector3 Position() const;
  Vector3 AtOwnHeight(Vector3 point) const;
  float Yaw() const;
  void SetYaw(float degrees) const;  // upright
  void RecordYaw() const;            // as the one that the server knows
  void KillTweens() const;
  void ShowRunning(bool running) const;

  BattleTarget& Enemy() const;
  bool InBattleState() const;
  bool ForbidsSkills() const;
  bool MayInterrupt(ActionID next) const;
  // Closes the range indicator, whose aim becomes the fighter's target. False: the player has called the cast off.
  // While another skill is aimed, that aim isn't for this one.
  bool TakeAim(const SkillItem& skill) const;
};

}  // namespace G
