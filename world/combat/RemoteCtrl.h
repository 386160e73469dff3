#pragma once

#include <deque>
#include <span>

#include "engine/motion/Tween.h"
#include "world/combat/FighterCtrl.h"

namespace G {

enum class BattleMoveStatus;

// Replays what the server has a fighter do, one command at a time, so that a late move doesn't cut a cast.
// While commands wait, the fighter plays faster to catch up.
class RemoteCtrl : public FighterCtrl {
 public:
  // In ServerCmds.h.
  class Cmd;
  class CastSkillCmd;
  class TryRunCmd;
  class RunToPosItem;
  class NoneItem;
  class PoseChangeItem;

  using FighterCtrl::FighterCtrl;

  void Update(float deltaTime) override;

  // The queue.
  void cmdEnqueue(const Ptr<Cmd>& item);
  void ClearQueuedSrvCmd();
  void OnExitBattleState() override { ClearQueuedSrvCmd(); }

  float CurPlaySpeed() const { return _curPlaySpeed; }
  void SetCurPlaySpeed(float value);
  float GetPlaySpeed(int queuedCount) const;
  float ProcessPlaySpeed(float deltaTime) const { return deltaTime * _curPlaySpeed; }

  // Casts. Places are in hundredths, an x and a z for each target.
  void PlaySkill(int skillId, std::span<const int> targets, std::span<const int> x, std::span<const int> z, int newX,
                 int newZ);
  bool TryChangeAction(ActionID targetActionID, const Callback& onActBegin, bool legacy) override;
  void ShowWarningFrame(const Ptr<SkillItem>& skill, int bulletIndex) override;
  // Only asks the server, whose broadcast plays it.
  bool PetCastSkill(int skillId, const Callback& successCall, bool ignoreAbnorml);

  // Moves and turns.
  void initBattleMoveStates() override;
  bool MovesInCast() const;  // a move now goes along with the cast
  bool MoveToPoint(Vector3 destination, bool castMove) override;
  void OnRunStop(bool sync) override;
  void StartChangeDir(float dir, float dirTarget, float speed) override;
  void EndChangeDir(float dir) override;

 private:
  bool TryExecuteSrvCmd(Cmd& cmd);
  void EndPlayingCmd();
  void EndCast();
  bool IdlesTooLong() const;

  bool TakesCastingMove(Vector3 destination);
  void ExecuteCastingMove();
  void HeadStraight(BattleMoveStatus status);
  void processBattleMove(float deltaTime);

  std::deque<Ptr<Cmd>> _queuedCmds;
  Ptr<Cmd> _curExecuteCmd;
  float _curPlaySpeed = 1;

  std::vector<Vector3> navPath;  // the points still to reach
  Tween serverTurn;

  // While a cast that moves its caster waits or plays, moves go along with it.
  std::optional<float> castingMoveFinishTime;  // real time
  std::deque<Vector3> castingMoveQueue;
};

}  // namespace G
