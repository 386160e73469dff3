#pragma once

#include <variant>

#include "framework/Notification.h"
#include "hud/unlock/Window_ID.h"
#include "util/Names.h"

namespace G {

class NewTaskFinishCondi;

// One step of a quest's script: an operation, the jump to a window, or a notification with its tab.
class QuestAction {
 public:
  using Operation = void (*)(NewTaskFinishCondi&);

  constexpr QuestAction(Operation operation) : step_(operation) {}
  constexpr QuestAction(Window_ID window) : step_(window) {}
  template <class... Body>
  constexpr QuestAction(const NoteName<Body...>& notification, std::optional<int> tab = {})
      : step_(Call{notification, tab}) {}

  void Run(NewTaskFinishCondi& script) const;
  bool OpensWindow() const { return !std::holds_alternative<Operation>(step_); }

 private:
  struct Call {
    std::string_view notification;
    std::optional<int> tab;
  };
  struct Runner;

  std::variant<Operation, Window_ID, Call> step_;
};

namespace QuestActions {

// These move the script on by themselves.
void NotifyServerTaskFinishAction(NewTaskFinishCondi& script);
void ShowDialogsAndFinishByNpcAction(NewTaskFinishCondi& script);
void ShowDialogsByNpcAction(NewTaskFinishCondi& script);
void ShowDialogsByNpcAtOnceAction(NewTaskFinishCondi& script);
void ClickNpcEnterRaidAction(NewTaskFinishCondi& script);
void OpenLearnJumpflyPanelAction(NewTaskFinishCondi& script);
void SubmitItemAction(NewTaskFinishCondi& script);
void ShowChatMsgAction(NewTaskFinishCondi& script);
void ShowGeneralOperationAction(NewTaskFinishCondi& script);
void CheckEnoughItemAction(NewTaskFinishCondi& script);  // else it buys what is missing, or shows where to get it

// These begin something at whose end another moves it on: the main screen, or the window that they open.
void Run2NpcAction(NewTaskFinishCondi& script);
void Run2MonsterAction(NewTaskFinishCondi& script);
void Run2CollectAction(NewTaskFinishCondi& script);
void Run2CollectNpcAction(NewTaskFinishCondi& script);
void Run2OperationPointAction(NewTaskFinishCondi& script);
void Run2PointAction(NewTaskFinishCondi& script);
void Run2CampActivityPointAction(NewTaskFinishCondi& script);
void EnterMainDungeonAction(NewTaskFinishCondi& script);
void ShowDialogsAction(NewTaskFinishCondi& script);
void OpenChapterAction(NewTaskFinishCondi& script);
void ShowQuestAction(NewTaskFinishCondi& script);
void ShowSmallGameAction(NewTaskFinishCondi& script);
void OpenSubmitPanelAction(NewTaskFinishCondi& script);
void OpenTaskQuickUseAction(NewTaskFinishCondi& script);
void ShowAlertAction(NewTaskFinishCondi& script);
void AskForJumpfly4Action(NewTaskFinishCondi& script);

// These begin something that the server sees to its end.
void StartAutoFightAction(NewTaskFinishCondi& script);
void StopAutoFightAction(NewTaskFinishCondi& script);
void SendRequestAction(NewTaskFinishCondi& script);
void GotoSchoolQuestAction(NewTaskFinishCondi& script);

// All others only show where the condition can be met, and leave the cursor alone.
inline void DoNothingAction(NewTaskFinishCondi&) {}
void InSceneAction(NewTaskFinishCondi& script);
void GotoActivityAction(NewTaskFinishCondi& script);
void OpenActivityPanel(NewTaskFinishCondi& script);
void OpenActivityPanelAction(NewTaskFinishCondi& script);
void OpenAppearancePanel(NewTaskFinishCondi& script);
void OpenDungeonInfoAction(NewTaskFinishCondi& script);
void OpenEquipQualityUp(NewTaskFinishCondi& script);
void OpenExperiencePanel(NewTaskFinishCondi& script);
void OpenFriendPanelAction(NewTaskFinishCondi& script);
void OpenFunctionCombatEffectivenessPanel(NewTaskFinishCondi& script);
void OpenGiveNameAction(NewTaskFinishCondi& script);
void OpenMutilSelect(NewTaskFinishCondi& script);
void OpenPictorialBookPanel(NewTaskFinishCondi& script);
void OpenSkillLifeStrengthBodyAction(NewTaskFinishCondi& script);
void OpenStoneRoomChallengeAction(NewTaskFinishCondi& script);
void OpenStoneroomPanel(NewTaskFinishCondi& script);
void OpenStorePanel(NewTaskFinishCondi& script);
void OpenTaskPanelByType(NewTaskFinishCondi& script);
void OpenVipChallengePanel(NewTaskFinishCondi& script);
void OpenWuXueAssemblePanel(NewTaskFinishCondi& script);
void OpenWuXueCollectPanel(NewTaskFinishCondi& script);
void OpenWuXueStudyPanel(NewTaskFinishCondi& script);
void UnlockJingMaiGoToPanel(NewTaskFinishCondi& script);

}  // namespace QuestActions
}  // namespace G
