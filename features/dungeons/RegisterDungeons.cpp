#include "features/dungeons/DungeonMessage.h"
#include "features/dungeons/MainDungeonCommand.h"
#include "features/dungeons/MainDungeonMediator.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/entry/MainDungeonPanelEnterChallengeMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterReadyMediator.h"
#include "features/dungeons/inside/MainDungeonPanelExitMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelWinAccountMediator.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterDungeons() {
  Provide<MainDungeonMediator>();
  Provide<MainDungeonPanelEnterChallengeMediator>();
  Provide<MainDungeonPanelEnterMediator>();
  Provide<MainDungeonPanelEnterReadyMediator>();
  Provide<MainDungeonPanelExitMediator>();
  Provide<MainDungeonPanelWinAccountMediator>();
  Provide<MainDungeonProxy>();
  ProvideCommand<MainDungeonCommand>();

  Register<MainDungeonItemReadyView>("MainDungeonItemReadyView", {MainDungeonItemReadyView::kTemplate});
  Register<MainDungeonPanelEnterChallengeView>("MainDungeonPanelEnterChallengeView",
                                               {MainDungeonPanelEnterChallengeView::kTemplate});
  Register<MainDungeonPanelEnterReadyView>("MainDungeonPanelEnterReadyView",
                                           {MainDungeonPanelEnterReadyView::kTemplate});
  Register<MainDungeonPanelEnterView>("MainDungeonPanelEnterView", {MainDungeonPanelEnterView::kTemplate});
  Register<MainDungeonPanelExitView>("MainDungeonPanelExitView", {MainDungeonPanelExitView::kTemplate});
  Register<MainDungeonPanelWinAccountView>("MainDungeonPanelWinAccountView",
                                           {MainDungeonPanelWinAccountView::kTemplate});
  Register<MainDungeonTimer>("MainDungeonTimer");

  using Message::DungeonMessage;
  CommandManager::Bind(ProtocolOut::CMD_GUANZHAN_NUM, &DungeonMessage::guanZhanNum);
  CommandManager::Bind(ProtocolOut::CMD_TIANGANG_OPEN, &DungeonMessage::RecvDungeonTianGangDiShaOpen);
  CommandManager::Bind(ProtocolOut::CMD_TIANGANG_STATE, &DungeonMessage::RecvDungeonTianGangDiShaState);
  CommandManager::Bind(ProtocolOut::CMD_RAID_INFO, &DungeonMessage::RecvDungeonInfo);
  CommandManager::Bind(ProtocolOut::CMD_RAID_FINISH, &DungeonMessage::RecvDungeonAccount);
  CommandManager::Bind(ProtocolOut::CMD_RAID_DAMAGE_INFO, &DungeonMessage::RecvDungeonDamageInfo);
  CommandManager::Bind(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, &DungeonMessage::RecvDungeonEnterReadyCaptain);
  CommandManager::Bind(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, &DungeonMessage::RecvDungeonEnterReady);
  CommandManager::Bind(ProtocolOut::CMD_TEAM_ENTER_CANCEL, &DungeonMessage::RecvDungeonCloseReadyCaptain);
  CommandManager::Bind(ProtocolOut::CMD_RAID_ALLDIE, &DungeonMessage::raidAllDie);
  CommandManager::Bind(ProtocolOut::CMD_RAID_CLEAR_ALLDIE, &DungeonMessage::raidClearAllDie);
  CommandManager::Bind(ProtocolOut::CMD_RAID_GUARD_INFO, &DungeonMessage::CMD_RAID_GUARD_INFO);
  CommandManager::Bind(ProtocolOut::CMD_RAID_TALK, &DungeonMessage::ResonseRaidTalk);
  CommandManager::Bind(ProtocolOut::CMD_RAID_GUARD_NEW_INFO, &DungeonMessage::CMD_RAID_GUARD_NEW_INFO);
  CommandManager::Bind(ProtocolOut::CMD_MARRY_RAID_FINISH, &DungeonMessage::MarryRaidFinish);
}

}  // namespace G
