#include "engine/Engine.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskMessage.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterQuests() {
  Provide<NewTaskProxy>();
  AtReset(&NewTaskFinishCondi::Reset);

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
}

}  // namespace G
