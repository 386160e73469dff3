/*
 * Wires the quest feature into the game. It provides the proxies that hold state and the mediators
 * that drive windows, registers the views and widgets, and binds the server's commands to the
 * static handlers of TaskMessage. Those handlers pass what they read to NewTaskProxy and
 * RumorProxy or send notifications, which is how server data reaches the screen. The proxies are
 * provided first and the commands bound last, so that a handler finds its proxy when a command
 * comes in.
 */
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
#include "features/quests/fortune/PersonLuckMediator.h"
#include "features/quests/guide/FocusMonster.h"
#include "features/quests/guide/FristMediator.h"
#include "features/quests/guide/GuideHighlightMask.h"
#include "features/quests/guide/NewGuideMediator.h"
#include "features/quests/guide/NoviceDelayMask.h"
#include "features/quests/guide/NoviceFocusEffect.h"
#include "features/quests/guide/NoviceMediator.h"
#include "features/quests/hearsay/RumorItems.h"
#include "features/quests/hearsay/RumorMediator.h"
#include "features/quests/steps/QuestLocalMediator.h"
#include "features/quests/steps/SubmitItemMediator.h"
#include "features/quests/steps/TaskQuickUseMediator.h"
#include "features/quests/tracker/MultiNewTaskItem.h"
#include "features/quests/tracker/NewTaskMiniMediator.h"
#include "features/quests/widgets/BossComing.h"
#include "features/quests/widgets/MainLineTaskProcess.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "features/quests/window/NewTaskHasFinishMediator.h"
#include "features/quests/window/NewTaskMediator.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/ReconnectProxy.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterQuests() {
  // These come before the bindings at the end, since TaskMessage fetches NewTaskProxy and
  // RumorProxy through Instance() while it handles a command.
  Provide<NewGuideProxy>();
  Provide<NewTaskProxy>();
  Provide<RumorProxy>();
  Provide<SelectNodeProxy>();
  // A plain static function is hooked up here by hand, whereas a proxy such as RumorProxy
  // overrides Reset itself.
  AtReset(&NewTaskFinishCondi::Reset);
  // The lambda fetches the proxy when it runs and captures nothing, so no reference to an instance
  // is kept from the time of registration.
  ReconnectProxy::Renew().Add([] { NewTaskProxy::Instance()->RenewTaskList(); });
  Register<FlyShoes>({FlyShoes::kTemplate});

  // chapters/
  Provide<ChapterForecastMediator>();
  // The mediator opens this view by the same kTemplate constant. Registering it under another path
  // would part the two.
  Register<ChapterForecastView>({ChapterForecastView::kTemplate});
  Register<ChapterForecastView_2>();
  Register<ChapterForecastView_3>();

  // fortune/
  Provide<PersonLuckMediator>();
  // A panel is registered with the path of its template; parts such as PersonLuckStep are
  // registered by type alone.
  Register<PersonLuckPanel>({PersonLuckPanel::kTemplate});
  Register<PersonLuckStep>();

  // guide/
  Provide<FocusMonsterMediator>();
  // This proxy is provided beside its mediator and not with the proxies at the top.
  Provide<FocusMonsterProxy>();
  Provide<FristMediator>();
  Provide<NewGuideMediator>();
  Provide<NoviceMediator>();
  Register<FocusMonster>({FocusMonster::kTemplate});
  Register<FristView>({FristView::kTemplate});
  Register<GuideHighlightMask>();
  Register<NewGuideView>({NewGuideView::kTemplate});
  Register<NoviceDelayMask>();
  Register<NoviceFocusEffect>();
  Register<NoviceMessageBox>({NoviceMessageBox::kTemplate});
  RegisterWindow<NoviceView>(NoviceView::kTemplate, {.fixture = true});

  // hearsay/
  Provide<RumorMediator>();
  // The paths of the three items are spelled out here, while the panel brings its own kTemplate. A
  // template that is moved or renamed must be changed in this place as well.
  Register<RumorItem>({"UI/Rumor/RumorItem"});
  Register<RumorPanel>({RumorPanel::kTemplate});
  Register<RumorTitleItem>({"UI/Rumor/RumorTitleItem"});
  Register<RumorWItem>({"UI/Rumor/RumorWItem"});

  // steps/
  Provide<QuestLocalMediator>();
  Provide<SubmitItemMediator>();
  Provide<TaskQuickUseMediator>();
  Register<QuestLocalPanel>({QuestLocalPanel::kTemplate});
  Register<SubmitItem>();
  Register<SubmitItemPanel>({SubmitItemPanel::kTemplate});
  Register<TaskQuickUse>({TaskQuickUse::kTemplate});

  // tracker/
  Provide<NewTaskMiniMediator>();
  // TaskVO::GetRenderCacheVars picks a quest's entry by names such as MultiNewTaskMainLineItem and
  // MultiNewTaskRewardItem, which are also the names of classes registered here.
  Register<MultiNewTaskItem>();
  Register<MultiNewTaskMainLineItem>();
  Register<MultiNewTaskRewardItem>();
  Register<NewTaskMiniPanel>();

  // widgets/
  Register<MainLineTaskProcess>({"UI/NewTask/MainLineTaskProcess"});
  Register<NewGuideFinishBtn>();
  Register<NewGuideTrigger>();

  // window/
  Provide<NewTaskHasFinishMediator>();
  Provide<NewTaskMediator>();
  Register<ActiveTaskItemRenderer>();
  // Its header lies in widgets/, but it is registered as a window and so stands in this group.
  RegisterWindow<BossComing>(BossComing::kTemplate, {.atOnce = true});
  Register<NewTaskHasFinishPanel>({NewTaskHasFinishPanel::kTemplate});
  Register<NewTaskPanel>({NewTaskPanel::kTemplate});
  Register<RushFinishPanel>({RushFinishPanel::kTemplate});

  using Message::TaskMessage;
  // The handlers are static, so no TaskMessage object has to exist or outlive these bindings.
  CommandManager::Bind(ProtocolOut::CMD_FLYSHOES_INFO, &TaskMessage::ResponseFlyShoesInfo);
  CommandManager::Bind(ProtocolOut::CMD_TASK_LIST, &TaskMessage::GetTaskList);
  CommandManager::Bind(ProtocolOut::CMD_TASK_DEL, &TaskMessage::ResponseTaskRemove);
  CommandManager::Bind(ProtocolOut::CMD_FORTUNE_INFO, &TaskMessage::ResponseFortuneInfo);
  CommandManager::Bind(ProtocolOut::CMD_TASK_DEL_ALL, &TaskMessage::ClearAllTask);
  CommandManager::Bind(ProtocolOut::CMD_ACC_ZHURONGZHENHUO, &TaskMessage::ResponseZhuRongZH);
  CommandManager::Bind(ProtocolOut::CMD_ACC_WUZHENG, &TaskMessage::ResponseAccpetWuZheng);
  // Its handler has an empty body: the command is accepted and its content dropped. The same holds
  // for CMD_VENTURE_CHOSE below.
  CommandManager::Bind(ProtocolOut::CMD_PVP_POINT, &TaskMessage::ResponsePvpPoint);
  CommandManager::Bind(ProtocolOut::CMD_PVP_KILL_INFO, &TaskMessage::ResponsePvpKillInfo);
  CommandManager::Bind(ProtocolOut::CMD_ACC_PVP, &TaskMessage::ResponseAccPvp);
  CommandManager::Bind(ProtocolOut::CMD_CAMP_INFO, &TaskMessage::ResponseCampInfo);
  CommandManager::Bind(ProtocolOut::CMD_VENTURE_INFO, &TaskMessage::ResponseVentureInfos);
  CommandManager::Bind(ProtocolOut::CMD_VENTURE_CHOSE, &TaskMessage::ResponseVentureChose);
  CommandManager::Bind(ProtocolOut::CMD_VENTURE_ADD, &TaskMessage::ResponseVentureAdd);
  // These three commands work on one list, RumorProxy::ListRumorV2: the first replaces it, the
  // second sets the state of an entry, the third removes an entry.
  CommandManager::Bind(ProtocolOut::CMD_HEARSAY_LIST, &TaskMessage::ResponseHearsayList);
  CommandManager::Bind(ProtocolOut::CMD_HEARSAY_QUERY, &TaskMessage::ResponseHearsayQuery);
  CommandManager::Bind(ProtocolOut::CMD_HEARSAY_CHOOSE, &TaskMessage::ResponseHearsayChoose);
  // The question is named by the command of its answer, from ProtocolOut;
  // RumorProxy::RequestHearsayList sends the one from ProtocolIn. The answer's handler is already
  // bound at this point.
  AskUntilAnswered({ProtocolOut::CMD_HEARSAY_LIST});
}

}  // namespace G
