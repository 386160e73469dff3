#pragma once

#include "config/define/TaskType.h"
#include "engine/scene/Routine.h"
#include "util/DoActionDeleVO.h"
#include "util/OrderedMap.h"

namespace G {

class ITriggerTask;
class QuestAction;
struct NewTaskPo;
struct QuestScript;

// A quest under way: the actions of its finish condition, and a cursor on the one that runs or waits.
// Most conditions are a row of `QuestScripts`; those with logic of their own derive from this class.
class NewTaskFinishCondi : public std::enable_shared_from_this<NewTaskFinishCondi> {
 public:
  // The live scripts, one for each quest.
  static Ptr<NewTaskFinishCondi> Get(int taskId);  // made on first use; raises for an unknown condition
  static bool IsNewTaskCondiActive(int taskId);
  static Ptr<NewTaskFinishCondi> GetCanAutoExecCondi();
  static int FollowedQuest();  // the one that the player is at, also one that doesn't go on by itself, or 0
  static bool IsAboutToSetOut();
  static void ResetActiveCondiAutoExec();
  static bool FollowsOther(TaskType type);  // the player has begun a quest of another type last
  static void NotifyServerTaskFinish(int taskId);
  static void LeadTo(int taskId);  // by the player's order, where the quest is done, also when the role doesn't hold it
  static void LeaveFor(int taskId);  // the same from a window, so that none lies over the journey
  static void Delete(int taskId);
  static void DeleteExcept(int taskId);  // the others are dropped without their `Destory`
  static void Reset();

  // For the delayed steps of actions, which outlast their script, but not the session. What the player wants ends once
  // he turns to something else; what he has done is told to its end.
  static RoutineHandle UntilErrandIsLeft(Routine routine);
  static RoutineHandle ToItsEnd(Routine routine);
  static void ForgetErrand();
  static void StartAutoFight(int taskId = 0);
  static void StopAutoFight();
  static void StopAutoFightFor(int taskId);  // the hero fights on when it is for another quest

  NewTaskFinishCondi(Row<NewTaskPo> quest, const QuestScript& script);
  virtual ~NewTaskFinishCondi() = default;

  const Row<NewTaskPo> m_Task;

  int GetTaskId() const;
  TaskType GetTaskType() const;
  Ptr<ITriggerTask> GetITaskActionProcess() const;
  bool GetIsNeedAutoFindRoad() const;
  virtual bool IsAutoExec() const;
  void UpdateAutoExec(bool value) { m_IsAutoExec = value; }
  bool GetGainNewEffectState() const { return m_BlGainNewEffect; }
  void SetGainNewEffectState(bool value) { m_BlGainNewEffect = value; }
  // While it holds, a click on the quest's entry runs `DefaultClickDoing` and doesn't start the quest.
  virtual bool GetClickDoingEnable() { return false; }
  virtual void DefaultClickDoing() {}

  // The cursor.
  int GetActionProcess() const { return cursor_; }
  void SetActionProcess(int value);  // raises outside the list
  bool HasEnded() const { return m_Ended; }
  bool HasBegun() const { return begun_; }  // a quest that is merely shown has a script, too
  // Puts it where the quest stands. False when nothing is left to do there.
  bool Begin();
  void TriggerFunction();
  void TerminateCurrentAction() const;  // goes on with the next
  bool Move2NextTrigger();              // false after the last action, which ends the script
  void Move2PrevTrigger() { cursor_ = std::max(cursor_ - 1, 0); }
  bool NeedWaitOperate(float time) const { return time - m_TimeStampLastOper < 1; }
  void SetTimeStampLastOper(float time) { m_TimeStampLastOper = time; }
  void NoteTap() { tapped_ = true; }
  bool TakeTap() { return std::exchange(tapped_, false); }

 protected:
  virtual void InitActions();
  virtual void Destory(bool isStopAutoBattle);
  void AddAction(const QuestAction& action);
  void AddOwnAction(std::function<void()> action);

 private:
  static Ptr<NewTaskFinishCondi> Create(int taskId);
  bool LeadsHero() const;
  static RoutineHandle Keep(std::vector<RoutineHandle>& routines, Routine routine);
  static void StopAll(std::vector<RoutineHandle>& routines);

  static inline OrderedMap<int, Ptr<NewTaskFinishCondi>> s_Dict;
  static inline std::vector<RoutineHandle> s_Wishes, s_Results;
  static inline int s_FightsFor = 0;  // a quest, as far as it is for one

  const QuestScript& m_Script;
  std::vector<DoActionDeleVO> actions_;
  int cursor_ = 0;
  bool m_Ended = false, begun_ = false;
  bool m_IsAutoExec = false;
  bool m_BlGainNewEffect = false;
  float m_TimeStampLastOper = 0;  // of the last move that was refused
  bool tapped_ = false;           // since the hero arrived for it last
};

}  // namespace G
