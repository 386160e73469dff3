#pragma once

#include "features/quests/tracker/NewTaskMiniPanel.h"
#include "ui/Window.h"

namespace G {

class SimulationTaskVO;
struct ChatVO;
struct NewTaskPo;

// Fills the tracker, starts newly gained quests once the hero is free, and feeds the team page.
class NewTaskMiniMediator : public WindowMediator<NewTaskMiniPanel> {
 public:
  NewTaskMiniMediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void RequestMessages();
  static Routine AskWhileEmpty(Ref<NewTaskMiniPanel> panel);
  void OnTabClick(const Ref<SceneNode>& tab);
  void SelectPage(int index);
  void Fold(bool shown);
  void HideView(int idx);
  void LeavePageFor(int other);
  void ReturnToPage();
  void ShowTeamTools(bool shown);

  // The quests.
  void BindModeTabs();
  void UpdateTriggerTaskInfos();
  void ClearAllTaskInfos();
  void OnQuestAdded(int taskID);
  void GainOneNewTask(int taskID);
  static bool BeginsStepOfFortune();
  static bool WantsToStart(const NewTaskPo& task);
  Routine ShowNew(Row<NewTaskPo> task);
  static Routine StartWhenFree(int taskID);
  void ResumeAutoExec();
  static bool SetAutoTaskImpl(int taskID);  // false when it has to wait
  static void SetMainLineNewTaskEffect();
  void LocateCurrentTask(int taskID);

  // The team.
  void BindTeamButtons();
  static void OpenTeamWindow();
  void OnUpdateMyTeamState();
  void UpdateTeamContentState();
  void OnUpdateMyGroupState();
  void OnTeamApplicants();
  void OnUpdateGroupApplyListState();
  void OnFocusOnSelf();
  void OnChat(const Ptr<ChatVO>& line);
  void OnSystemOpen();

  std::optional<int> leftPage_;    // until a scene has a use for it again
  Ptr<SimulationTaskVO> hearsay_;  // from its first need on, so that its entry stays as it is
};

}  // namespace G
