#pragma once

#include <deque>
#include <set>

#include "features/quests/PersonLuckFortuneVO.h"
#include "features/quests/TaskVO.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"

namespace G {

struct CampFightResultVO;
struct NewLinesPo;
struct NewMonsterPo;

// The player's quests as the server last sent them, all requests about them, and the way into their scripts.
class NewTaskProxy : public ModelProxy {
 public:
  static Ref<NewTaskProxy> Instance();
  NewTaskProxy() : ModelProxy("NewTaskProxy") {}
  void Reset() override;

  bool BlNeedAutoExecuteMainLineTask = false;  // once the next scene has loaded
  bool IsOpenShiMenDialogue = false;           // the coming sect quest was asked for in a dialog
  bool IsOpenGuildDaily = false;               // the coming guild quest was
  std::int64_t FlyShoesDttm = 0;               // server time of the last flight
  Asked<> flight;                              // that the server hasn't told the time of yet
  std::deque<int> m_NeedDisableNpcs;           // to be hidden when a story gives the scene back
  std::deque<int> QueueNewMainTaskGain;        // quests that wait for their effect
  std::vector<int> StackNewTaskAutoExecInterruptByStory;
  std::vector<int> SevenDayTargetTaskCompletList;  // quests of the last update that had reached their count

  // Look-ups. The active quests are those of the list in the order of their arrival, then the fortune chain.
  Ptr<TaskVO> GetTaskVO(int id) const;
  QuestList GetInteractiveTasks(TaskMode mode, bool needSort) const;
  QuestList GetITriggerTasksByTaskType(TaskType taskType) const;
  QuestList GetITriggerTasksByTaskFinishCondi(TaskFinishCondi condi) const;
  QuestList GetITriggerTaskByHuoDongID(int id) const;
  QuestList GetRumorTasks() const;
  Ptr<ITriggerTask> GetITriggerTask(int id) const;
  Ptr<ITriggerTask> GetITriggerTaskByCollectNpcID(int collectNpcID) const;
  Ptr<ITriggerTask> GetITriggerTaskByEndNpcID(int endNpcID);
  bool HasMainStoryAt(int npcId);                         // the main line goes on with a story there
  Ptr<ITriggerTask> GetITaskActionProcess(int id) const;  // raises when there is no such quest
  const Ptr<PersonLuckFortuneVO>& GetPersonLuckFortuneVO() const { return m_PersonLuckFortuneVO; }
  std::set<int>& GetNpcMiniDialogRecord() { return m_HsNpcMiniDialogRecord; }  // who has said their one line

  // Scripts.
  static void StartTriggerTaskItemImpl(const Ptr<ITriggerTask>& vo, bool auto_ = true);
  static bool LeadsOnFromHere(const NewTaskPo& quest);  // without the player having pressed it
  static bool MaySetOut(const NewTaskPo& quest);        // the same, and the hero has time for it now
  static void Move2NextTriggerAndExecute(int taskID);
  static void Move2PrevTriggerAndExecute(int taskID);
  static void ResetActiveCondiAutoExec();
  // The player has turned to something else. Whatever was to follow later from what he wanted before doesn't.
  void ForgetErrand();
  static void RemoveTaskFinishCondiByTaskID(int taskID);

  // Requests.
  static void RequestTaskList();
  void NoteBrokenOff();  // by a lost line, before the scene is cleared
  void RenewTaskList();  // after a lost line, with which news may have gone down
  static void RequestTaskAcc(int id);
  static void RequestTaskSubmit(int id);
  void RequstTaskDel(int id);
  static void RequestTaskNotify(int condition, int param);
  static void RequestTaskParamActionProcess(int taskID, int process);
  static void RequestVentureTaskNotify(int condition, int value, int type);
  static void RequestAccpetPersonFortune();
  static void RequestRefreshPersonFortune();
  static void RequestDropPersonLuck();
  static void RequestShiMenTaskAcc();
  static void RequestGuildDailyTaskAcc();
  static void RequestAcceptZhuRongZh();
  static void RequestAcceptWuZheng();
  void RequestAccpetPVP(int typeIndex) const;                              // starts the quest instead when it is held
  static void roleFly(int taskTemplate, int mapUid, int x, int y, int z);  // in hundredths

  // Replies.
  void OnResponseUpdateTaskList(const std::vector<Ptr<TaskVO>>& list);
  void OnResponseRemoveTask(int taskID);
  void OnResponseClearAllTasks();
  void OnResponsePersonLuckFortune(const PersonLuckFortuneVO& vo);
  static void OnResponseAccpetWuZhengTask(int rst);
  static void OnResponseAccPvpTask(int rst);
  static void OnResponseAccZhuRongZh(int result);

  // The camps' battle.
  void OnResponsePvpKillInfo(const Ptr<CampFightResultVO>& kill);
  void OnResponseCampInfo(int exp, int lv, int bekill, int kill);
  const std::map<std::string, int>& GetCampInfoTable() const { return m_hasCampTable; }
  int GetCampKillCount() const { return m_CampKillCount; }
  void ClearCampKillCount() { m_CampKillCount = 0; }

  // What single features ask.
  static bool DisguisesHere(const NewTaskPo& quest);    // the hero, in the current scene
  Ptr<ITriggerTask> GetCamouflageMainLineTask() const;  // the quest of the main line that does
  bool IsCamouflageState(bool isShowTip) const;
  bool ContainsTeacherTask() const;
  std::vector<Ptr<TaskVO>> GetExperienceTask() const;  // those at their target first
  bool GetCanReceiveExperienceTask() const;
  static int GetTaskCondtionNum(Row<NewTaskPo> po);
  static std::string GetCurStoneRoomChallengeConditionDes(const TaskVO& taskVo);
  static bool GetSubmitAutoState();
  static void SetSubmitAutoState(bool value);
  static std::vector<Row<NewLinesPo>> GetNewLinesByEventID(int eventID);  // in order; raises when there are none
  static Vector3 getNpcPosition(int sceneId, int npcId);                  // zero when it isn't placed there

 private:
  using QuestTest = std::function<bool(const ITriggerTask&)>;

  static constexpr int kAccepted = 1;  // result of asking for an activity's quest

  QuestList Active(const QuestTest& test) const;
  Ptr<ITriggerTask> FirstActive(const QuestTest& test) const;

  bool Store(const Ptr<TaskVO>& reported);  // true when it is new
  void Drop(const Ptr<ITriggerTask>& quest);
  void DropUnreported();
  void TakeUpAgain(int id);
  void NonMultiMainTaskFilter();
  void RemoveTasksByTaskType(TaskType taskType);
  void AnnounceList();
  bool AnnounceAdded(const std::vector<int>& ids) const;  // false when a story's quest has cut it short
  static void NoteEndOfPrologue(const std::vector<Ptr<TaskVO>>& list);
  static int BusyFor();  // the quest that the hero is under way for, or 0
  static void CallOff(const NewTaskPo& quest);
  void Complete(const Ptr<TaskVO>& quest);
  void FollowUp(const TaskVO& completed);
  static void OfferNextRing();

  static bool MayStart(const ITriggerTask& quest);
  static void StartFirstLater(TaskType type, float seconds);
  static int SortReprienceTask(const Ptr<TaskVO>& a, const Ptr<TaskVO>& b);
  static Str StoneRoomChallenge(const TaskVO& quest);
  static std::string SubmitAutoKey();

  std::vector<Ptr<TaskVO>> m_TaskList;                    // running ones only
  std::map<int, Ptr<ITriggerTask>> m_dictTaskByEndNpcID;  // emptied by every change, filled by the next look-up
  Ptr<PersonLuckFortuneVO> m_PersonLuckFortuneVO = New<PersonLuckFortuneVO>();
  std::set<int> m_HsNpcMiniDialogRecord;
  int m_CampKillCount = 0;  // in a row
  std::map<std::string, int> m_hasCampTable;
  int givenUp_ = 0;                        // a quest whose removal is no success
  int brokenOff_ = 0;                      // a quest whose journey or work ended with the line
  std::optional<std::set<int>> reported_;  // while the list is renewed. What isn't among them is over
};

}  // namespace G
