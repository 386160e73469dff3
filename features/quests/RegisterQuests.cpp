#include "engine/Engine.h"
#include "features/quests/FlyShoes.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/RumorProxy.h"
#include "features/quests/SelectNodeProxy.h"
#include "features/quests/TaskMessage.h"
#include "features/quests/chapters/ChapterForecastView.h"
#include "features/quests/chapters/ChapterWords.h"
#include "features/quests/guide/FocusMonster.h"
#include "features/quests/guide/FristMediator.h"
#include "features/quests/guide/GuideHighlightMask.h"
#include "features/quests/guide/NewGuideMediator.h"
#include "features/quests/guide/NoviceMediator.h"
#include "features/quests/hearsay/RumorItems.h"
#include "features/quests/hearsay/RumorMediator.h"
#include "features/quests/steps/QuestLocalMediator.h"
#include "features/quests/steps/SubmitItemMediator.h"
#include "features/quests/steps/TaskQuickUseMediator.h"
#include "features/quests/tracker/MultiNewTaskItem.h"
#include "features/quests/tracker/NewTaskMiniMediator.h"
#include "features/quests/widgets/ExperienceMenuItem.h"
#include "features/quests/widgets/MainLineTaskProcess.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "features/quests/window/NewTaskHasFinishMediator.h"
#include "features/quests/window/NewTaskMediator.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterQuests() {
  Provide<NewTaskProxy>();
  Provide<QuestLocalMediator>();
  Provide<SelectNodeProxy>();
  Provide<SubmitItemMediator>();
  Provide<TaskQuickUseMediator>();
  engine::Register<ChapterForecastView>("ChapterForecastView", {ChapterForecastView::kTemplate});
  engine::Register<ChapterForecastView_2>("ChapterForecastView_2");
  engine::Register<ChapterForecastView_3>("ChapterForecastView_3");
  engine::Register<FlyShoes>("FlyShoes", {FlyShoes::kTemplate});
  engine::Register<MultiNewTaskItem>("MultiNewTaskItem");
  engine::Register<MultiNewTaskMainLineItem>("MultiNewTaskMainLineItem");
  engine::Register<MultiNewTaskRewardItem>("MultiNewTaskRewardItem");
  engine::Register<QuestAnswerButton>("QuestAnswerButton");
  engine::Register<QuestLocalPanel>("QuestLocalPanel", {QuestLocalPanel::kTemplate});
  engine::Register<SubmitItem>("SubmitItem");
  engine::Register<SubmitItemPanel>("SubmitItemPanel", {SubmitItemPanel::kTemplate});
  engine::Register<TaskQuickUse>("TaskQuickUse", {TaskQuickUse::kTemplate});
  Provide<RumorProxy>();
  AtReset(&NewTaskFinishCondi::Reset);

  Provide<RumorMediator>();
  Register<RumorItem>("RumorItem", {"UI/Rumor/RumorItem"});
  Register<RumorPanel>("RumorPanel", {RumorPanel::kTemplate});
  Register<RumorTitleItem>("RumorTitleItem", {"UI/Rumor/RumorTitleItem"});
  Register<RumorWItem>("RumorWItem", {"UI/Rumor/RumorWItem"});

  Provide<FristMediator>();
  Provide<NewGuideMediator>();
  Provide<NewGuideProxy>();
  Provide<NoviceMediator>();
  Register<GuideHighlightMask>("GuideHighlightMask");
  Register<NewGuideFinishBtn>("NewGuideFinishBtn");
  Register<NewGuideTrigger>("NewGuideTrigger");
  Register<NoviceDelayMask>("NoviceDelayMask");
  Register<NoviceFocusEffect>("NoviceFocusEffect");
  Register<NewGuideView>("NewGuideView", {NewGuideView::kTemplate});
  Register<NoviceMessageBox>("NoviceMessageBox", {NoviceMessageBox::kTemplate});
  Register<NoviceView>("NoviceView", {NoviceView::kTemplate});

  Provide<FocusMonsterMediator>();
  Provide<FocusMonsterProxy>();
  Provide<NewTaskHasFinishMediator>();
  Provide<NewTaskMediator>();
  Provide<NewTaskMiniMediator>();
  Register<ActiveTaskItemRenderer>("ActiveTaskItemRenderer");
  Register<ExperienceMenuItem>("ExperienceMenuItem");
  Register<NewTaskMiniPanel>("NewTaskMiniPanel");
  Register<RushFinishPanel>("RushFinishPanel");
  Register<FocusMonster>("FocusMonster", {FocusMonster::kTemplate});
  Register<NewTaskPanel>("NewTaskPanel", {NewTaskPanel::kTemplate});
  Register<MainLineTaskProcess>("MainLineTaskProcess", {"UI/NewTask/MainLineTaskProcess"});
  Register<NewTaskHasFinishPanel>("NewTaskHasFinishPanel", {NewTaskHasFinishMediator::kTemplate});

  using Message::TaskMessage;
  CommandManager::Bind(ProtocolOut::CMD_FLYSHOES_INFO, &TaskMessage::ResponseFlyShoesInfo);
  CommandManager::Bind(ProtocolOut::CMD_TASK_LIST, &TaskMessage::GetTaskList);
  CommandManager::Bind(ProtocolOut::CMD_TASK_DEL, &TaskMessage::ResponseTaskRemove);
  CommandManager::Bind(ProtocolOut::CMD_FORTUNE_INFO, &TaskMessage::ResponseFortuneInfo);
  CommandManager::Bind(ProtocolOut::CMD_TASK_DEL_ALL, &TaskMessage::ClearAllTask);
  CommandManager::Bind(ProtocolOut::CMD_ACC_ZHURONGZHENHUO, &TaskMessage::ResponseZhuRongZH);
  CommandManager::Bind(ProtocolOut::CMD_ACC_WUZHENG, &TaskMessage::ResponseAccpetWuZheng);
  CommandManager::Bind(ProtocolOut::CMD_PVP_POINT, &TaskMessage::ResponsePvpPoint);
  CommandManager::Bind(ProtocolOut::CMD_PVP_KILL_INFO, &TaskMessage::ResponsePvpKillInfo);
  CommandManager::Bind(ProtocolOut::CMD_ACC_PVP, &TaskMessage::ResponseAccPvp);
  CommandManager::Bind(ProtocolOut::CMD_CAMP_INFO, &TaskMessage::ResponseCampInfo);
  CommandManager::Bind(ProtocolOut::CMD_VENTURE_INFO, &TaskMessage::ResponseVentureInfos);
  CommandManager::Bind(ProtocolOut::CMD_VENTURE_CHOSE, &TaskMessage::ResponseVentureChose);
  CommandManager::Bind(ProtocolOut::CMD_VENTURE_ADD, &TaskMessage::ResponseVentureAdd);
  CommandManager::Bind(ProtocolOut::CMD_HEARSAY_LIST, &TaskMessage::ResponseHearsayList);
  CommandManager::Bind(ProtocolOut::CMD_HEARSAY_QUERY, &TaskMessage::ResponseHearsayQuery);
  CommandManager::Bind(ProtocolOut::CMD_HEARSAY_CHOOSE, &TaskMessage::ResponseHearsayChoose);
}

}  // namespace G
