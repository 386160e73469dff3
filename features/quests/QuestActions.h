#pragma once

#include "framework/NotificationConstant.h"
#include "hud/unlock/Window_ID.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "util/Names.h"

namespace G {

class NewTaskFinishCondi;

// One step of a quest's script: an operation, the jump to a window, or a notification with its tab.
class QuestAction {
 public:
  using Operation = void (*)(NewTaskFinishCondi&);

  constexpr QuestAction(Operation operation) : operation_(operation) {}
  constexpr QuestAction(Window_ID window) : window_(window) {}
  constexpr explicit QuestAction(std::string_view notification, std::optional<int> tab = {})
      : notification_(notification), tab_(tab) {}

  void Run(NewTaskFinishCondi& script) const;

 private:
  Operation operation_ = nullptr;
  std::optional<Window_ID> window_;
  std::string_view notification_;
  std::optional<int> tab_;
};

namespace QuestActions {

// These move the script on by themselves.
void NotifyServerTaskFinishAction(NewTaskFinishCondi& script);
void EndRun2PointAction(NewTaskFinishCondi& script);
inline constexpr QuestAction CloseChapterAction = EndRun2PointAction;
void ShowDialogsAndFinishByNpcAction(NewTaskFinishCondi& script);
void ShowDialogsByNpcAction(NewTaskFinishCondi& script);
void ShowDialogsByNpcAtOnceAction(NewTaskFinishCondi& script);
void ClickNpcEnterRaidAction(NewTaskFinishCondi& script);
void OpenLearnJumpflyPanelAction(NewTaskFinishCondi& script);
inline constexpr QuestAction UseJumpfly4Action = EndRun2PointAction;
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
void OpenWuXueUnderstandPanel(NewTaskFinishCondi& script);
void OpenYunGongPanel(NewTaskFinishCondi& script);
void UnlockJingMaiGoToPanel(NewTaskFinishCondi& script);

inline constexpr QuestAction OpenArenaPanel = Window_ID::Arena;
inline constexpr QuestAction OpenDecompositionEquipmentPanel = Window_ID::EQUIPMENT_DECOMPOSE;
inline constexpr QuestAction OpenDecompositionWuXuePanel = Window_ID::WU_XUE_BEI_BAO;
inline constexpr QuestAction OpenDragonTower = Window_ID::DragonCave;
inline constexpr QuestAction OpenEquipQualityUp = Window_ID::EQUIP_UP;
inline constexpr QuestAction OpenExpShilianPanel = Window_ID::EXP_DUNGEON;
inline constexpr QuestAction OpenHorseControlPanel = Window_ID::HorseControl;
inline constexpr QuestAction OpenHorseMasterPanel = Window_ID::HorseMaster;
inline constexpr QuestAction OpenHorsePanel = Window_ID::Horse;
inline constexpr QuestAction OpenNeiGongAssemblePanel = Window_ID::NEIGONG_WUXUE_STUDY;
inline constexpr QuestAction OpenPetBattlePanel = Window_ID::PetBattle;
inline constexpr QuestAction OpenPetPanel = Window_ID::Pet;
inline constexpr QuestAction OpenPetSummonPanel = Window_ID::PetSummon;
inline constexpr QuestAction OpenRechargePanel = Window_ID::COMMERCE_CHONGZHI;
inline constexpr QuestAction OpenRoleGemPanelAction = Window_ID::GEM_UPGRADE;
inline constexpr QuestAction OpenRoleStrengthAction = Window_ID::EQUIP_UPGRADE;
inline constexpr QuestAction OpenSkillAction = Window_ID::SKILL;
inline constexpr QuestAction OpenSkillPractiseAction = Window_ID::SKILL_XIULIAN;
inline constexpr QuestAction OpenSoulStoneSearchPanel = Window_ID::SoulStoneSearch;
inline constexpr QuestAction OpenTorvinAction = Window_ID::TORVIN_SHENGJI;
inline constexpr QuestAction OpenTorvinTujianAction = Window_ID::TORVIN_TUJIAN;
inline constexpr QuestAction OpenTuoMaiPanel = Window_ID::NEIGONGASSEMBLE;
inline constexpr QuestAction OpenWaiGongAssemblePanel = Window_ID::WAIGONGASSEMBLE;
inline constexpr QuestAction OpenWuXueXieWeiPanel = Window_ID::WuXueXiuWei;

namespace N = NotificationConstant;
using Tabs = GlobalPanelEnum;
inline constexpr QuestAction OpenActivityHallPanelAction{N::UI_ACTIVITYHALLVIEW_OPEN};
inline constexpr QuestAction OpenAEGold{N::OPEN_AE_GOLD};
inline constexpr QuestAction OpenApperance{N::APPERANCE_TAB_SHOW};
inline constexpr QuestAction OpenBag{N::BAGPACK_OPEN};
inline constexpr QuestAction OpenBeastFightPanelAction{N::UI_ACTIVITYHALLVIEW_OPEN,
                                                       int(Tabs::ActivityPanelIndex::BattleView)};
inline constexpr QuestAction OpenDailyCumulativeRecharge{N::OPEN_NEWAREAACTIVITY, 17};
inline constexpr QuestAction OpenEveryDayRecharge{N::SHOW_NEW_EVERYDAY_RECHARGE, 0};
inline constexpr QuestAction OpenFirstRecharge{N::FIRSTRECHARGEVIEWOPEN};
inline constexpr QuestAction OpenFreeBuy{N::SHOW_FREEBUY_VIEW, 0};
inline constexpr QuestAction OpenGrowStrongerPanel{N::SHOW_EQUIP_VIEW, int(Tabs::EquipMadeIndex::Power)};
inline constexpr QuestAction OpenGuildPanelAction{N::GANG_VIEW_OPEN_CREATE_UI};
inline constexpr QuestAction OpenLuckDraw{N::SHOW_LUCKDRAW_VIEW};
inline constexpr QuestAction OpenLuckyChance{N::SHOW_LUCKYCHANCE_VIEW};
inline constexpr QuestAction OpenMoneyTree{N::SHOW_FULI_VIEW, 1};
inline constexpr QuestAction OpenMonthCard{N::SHOW_FULI_VIEW, 5};
inline constexpr QuestAction OpenPetSummon{N::PET_TAB_SHOW, int(Tabs::PetPanelIndex::Summon)};
inline constexpr QuestAction OpenRolePanel{N::ROLE_ATTRIBUTE_TAB_SHOW};
inline constexpr QuestAction OpenSkillPanelAction{N::SHOW_SKILL_PANEL, int(Tabs::SkillPanelIndex::WAIGONGSKILL)};
inline constexpr QuestAction OpenSoul{N::SHOW_SOUL_VIEW};
inline constexpr QuestAction OpenTakephotoAction{N::OPEN_TAKE_PHOTOPANEL, int(Tabs::OpenMode::Normal)};
inline constexpr QuestAction OpenTaskPanel{N::OPEN_TASKPANEL, 0};
inline constexpr QuestAction OpenVipPanel{N::SHOW_VIP_VIEW};

}  // namespace QuestActions
}  // namespace G
