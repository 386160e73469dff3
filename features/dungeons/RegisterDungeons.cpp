#include "features/dungeons/DungeonMessage.h"
#include "features/dungeons/MainDungeonCommand.h"
#include "features/dungeons/MainDungeonMediator.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/entry/MainDungeonPanelEnterChallengeMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterMediator.h"
#include "features/dungeons/entry/MainDungeonPanelEnterReadyMediator.h"
#include "features/dungeons/inside/MainDungeonBossViews.h"
#include "features/dungeons/inside/MainDungeonPanelExitMediator.h"
#include "features/dungeons/inside/MainDungeonPanelInfoBattlePanelMediator.h"
#include "features/dungeons/inside/MainDungeonPanelInfoMediator.h"
#include "features/dungeons/inside/MainDungeonPanelWipeOutTimeMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelLoseAccountMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelTimeEndAccountMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelWinAccountMediator.h"
#include "features/dungeons/settlement/MainDungeonTemplateMediator.h"
#include "features/dungeons/settlement/MainDungeonTianGangDiShaExitButtonMediator.h"
#include "features/dungeons/settlement/MainDungeonWuZhengQinAccountMediator.h"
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
  Provide<MainDungeonPanelInfoBattlePanelMediator>();
  Provide<MainDungeonPanelInfoMediator>();
  Provide<MainDungeonPanelLoseAccountMediator>();
  Provide<MainDungeonPanelTimeEndAccountMediator>();
  Provide<MainDungeonPanelWinAccountMediator>();
  Provide<MainDungeonPanelWipeOutTimeMediator>();
  Provide<MainDungeonProxy>();
  Provide<MainDungeonTianGangDiShaExitButtonMediator>();
  Provide<MainDungeonWuZhengQinAccountMediator>();
  ProvideCommand<MainDungeonCommand>();

  Register<MainDungeonHitInfoForm>("MainDungeonHitInfoForm");
  Register<MainDungeonHitInfoForm::Line>("MainDungeonHitInfoFormLine");
  Register<MainDungeonHitInfoRankView>("MainDungeonHitInfoRankView");
  Register<MainDungeonItem>("MainDungeonItem");
  Register<MainDungeonItemBattleInfoView>("MainDungeonItemBattleInfoView", {MainDungeonItemBattleInfoView::kTemplate});
  Register<MainDungeonItemReadyView>("MainDungeonItemReadyView", {MainDungeonItemReadyView::kTemplate});
  Register<MainDungeonOwnerInfoView>("MainDungeonOwnerInfoView");
  Register<MainDungeonPanelEnterChallengeView>("MainDungeonPanelEnterChallengeView",
                                               {MainDungeonPanelEnterChallengeView::kTemplate});
  Register<MainDungeonPanelEnterReadyView>("MainDungeonPanelEnterReadyView",
                                           {MainDungeonPanelEnterReadyView::kTemplate});
  Register<MainDungeonPanelEnterView>("MainDungeonPanelEnterView", {MainDungeonPanelEnterView::kTemplate});
  Register<MainDungeonPanelExitView>("MainDungeonPanelExitView", {MainDungeonPanelExitView::kTemplate});
  Register<MainDungeonPanelInfoBattlePanelView>("MainDungeonPanelInfoBattlePanelView");
  Register<MainDungeonPanelInfoStar>("MainDungeonPanelInfoStar");
  Register<MainDungeonPanelInfoView>("MainDungeonPanelInfoView", {MainDungeonPanelInfoView::kTemplate});
  Register<MainDungeonPanelLoseAccountView>("MainDungeonPanelLoseAccountView",
                                            {MainDungeonPanelLoseAccountView::kTemplate});
  Register<MainDungeonPanelTimeEndAccountView>("MainDungeonPanelTimeEndAccountView",
                                               {MainDungeonPanelTimeEndAccountView::kTemplate});
  Register<MainDungeonPanelWinAccountView>("MainDungeonPanelWinAccountView",
                                           {MainDungeonPanelWinAccountView::kTemplate});
  Register<MainDungeonPanelWipeOutTimeView>("MainDungeonPanelWipeOutTimeView",
                                            {MainDungeonPanelWipeOutTimeView::kTemplate});
  Register<MainDungeonTemplateView>("MainDungeonTemplateView");
  Register<MainDungeonTianGangDiShaExitButtonView>("MainDungeonTianGangDiShaExitButtonView",
                                                   {MainDungeonTianGangDiShaExitButtonView::kTemplate});
  Register<MainDungeonTimer>("MainDungeonTimer");
  Register<MainDungeonTopBossView>("MainDungeonTopBossView");
  Register<MainDungeonWuZhengQinAccountView>("MainDungeonWuZhengQinAccountView",
                                             {MainDungeonWuZhengQinAccountView::kTemplate});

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
