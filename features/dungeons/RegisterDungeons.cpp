/*
 * Makes the dungeon feature known to the rest of the program. RegisterDungeons() provides the
 * mediators, proxies and the command, registers the view components with their templates, and
 * binds server messages to their handlers. It then calls RegisterFloorTrials(), which does the
 * same for the trials climbed floor by floor and adds their red points. Last comes the entry
 * button of the dragon tower, which refers to one of those red points. A new window or message of
 * this feature has to be added here before it can be reached.
 */
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/DungeonMessage.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/EndlessCorridorProxy.h"
#include "features/dungeons/EndlessMessage.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/dungeons/GoldCopyMessage.h"
#include "features/dungeons/GoldCopyProxy.h"
#include "features/dungeons/MainDungeonCommand.h"
#include "features/dungeons/MainDungeonMediator.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/NineTowersProxy.h"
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
#include "features/dungeons/tower/BlessingItem.h"
#include "features/dungeons/tower/DragonTowerFinishedMediator.h"
#include "features/dungeons/tower/DragonTowerMediator.h"
#include "features/dungeons/tower/EndlessCorridorMediator.h"
#include "features/dungeons/tower/ExpTrialFinishedMediator.h"
#include "features/dungeons/tower/ExpTrialViewMediator.h"
#include "features/dungeons/tower/GoldCopyMediator.h"
#include "features/dungeons/tower/NineTowersEndRankMediator.h"
#include "features/dungeons/tower/NineTowersMediator.h"
#include "features/dungeons/tower/TimeCounterMediator.h"
#include "features/dungeons/widgets/DragonTowerInfo.h"
#include "features/dungeons/widgets/ExpTrialInfo.h"
#include "features/dungeons/widgets/NineTowersInfo.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

// The same three steps as in RegisterDungeons(): providers, then views, then messages. It is kept
// to this source file and called once from there.
static void RegisterFloorTrials() {
  Provide<DragonTowerFinishedMediator>();
  Provide<DragonTowerMediator>();
  Provide<DragonTowerProxy>();
  Provide<EndlessCorridorMediator>();
  // This window is noted by its template alone, as the mediator holds the template name and no
  // view class is registered with it.
  WindowKind::Note(EndlessCorridorMediator::kTemplate, {.atOnce = true});  // the result of a race
  Provide<EndlessCorridorProxy>();
  Provide<ExpTrialFinishedMediator>();
  Provide<ExpTrialProxy>();
  Provide<ExpTrialViewMediator>();
  Provide<GoldCopyMediator>();
  Provide<GoldCopyProxy>();
  Provide<NineTowersEndRankMediator>();
  Provide<NineTowersMediator>();
  // Subscribes to its messages in Init() and not in a constructor, so providing it does not by
  // itself mean that it listens.
  Provide<NineTowersProxy>();
  Provide<TimeCounterMediator>();

  // Components registered without a template are parts that have no path of their own given here.
  // Those with one pass it as `kTemplate`, so the path is written only in the view class.
  Register<BlessingItem>();
  // RegisterWindow() also takes the traits of the window beside the template, which plain
  // Register() has no place for. A view that needs such a trait must be registered this way.
  RegisterWindow<DragonTowerFinishedView>(DragonTowerFinishedView::kTemplate, {.atOnce = true});
  Register<DragonTowerInfo>();
  Register<DragonTowerView>({DragonTowerView::kTemplate});
  RegisterWindow<ExpTrialFinishedView>(ExpTrialFinishedView::kTemplate, {.atOnce = true});
  Register<ExpTrialInfo>();
  // The one window here that sets `guide` as well as `atOnce`. Copying a neighbouring line over it
  // would lose that setting.
  RegisterWindow<ExpTrialView>(ExpTrialView::kTemplate, {.atOnce = true, .guide = WindowKind::Guide::Bars});
  RegisterWindow<GoldCopyUI>(GoldCopyUI::kTemplate, {.atOnce = true});
  Register<NineTowersEndRankItem>();
  RegisterWindow<NineTowersEndRankView>(NineTowersEndRankView::kTemplate, {.atOnce = true});
  Register<NineTowersInfo>();
  Register<NineTowersView>({NineTowersView::kTemplate});
  RegisterWindow<TimeCounterView>(TimeCounterView::kTemplate, {.atOnce = true});

  using Message::EndlessMessage;
  // Messages from the server are named in ProtocolOut, while requests to it use ProtocolIn: both
  // are named from the server's side. The handlers are given as plain function addresses, so no
  // object has to exist for a binding.
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_GATECOUNT, &EndlessMessage::GetGuanKaCount);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_CHALLENGE, &EndlessMessage::Enter);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_NEXTFLOOR, &EndlessMessage::EnterNextFloor);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_PRAVIAFLOOR, &EndlessMessage::EnterPraviaFloor);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_PLAYER_ENTER, &EndlessMessage::PlayerEnter);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_PROGRESS, &EndlessMessage::GetProgress);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_AWARD_CHANGE, &EndlessMessage::ChangeReward);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_GETAWARD, &EndlessMessage::GetDailyReward);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_OPEN_AWARD, &EndlessMessage::OpenDailyReward);
  // Winning and losing a race arrive as two separate messages, so each has its own handler and
  // neither has to look for a result flag.
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_COMSPEED_WIN, &EndlessMessage::JingSuWin);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_COMSPEED_FAIL, &EndlessMessage::JingSuFail);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_BRAVE_FAIL, &EndlessMessage::TimeIsUp);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_IMPEND_NEXTFLOOR, &EndlessMessage::GoToTheNextFloor);
  CommandManager::Bind(ProtocolOut::CMD_LIMITLESSTOWER_REFRESHBOSS, &EndlessMessage::BossComing);
  // Written out in full, because the using-declaration above brings in EndlessMessage alone.
  CommandManager::Bind(ProtocolOut::CMD_TOWER_INFO, &Message::GoldCopyMessage::TowerInfo);
  CommandManager::Bind(ProtocolOut::CMD_TOWER_FINISH, &Message::GoldCopyMessage::TowerFinish);

  // The lambda captures nothing and asks the proxy each time it is called, so the dot follows the
  // current state and not the state at registration.
  AddRedPoint({.id = RedPointType::DRAGONTOWER, .lit = [] { return DragonTowerProxy::Instance().isHaveReward; }});
  AddRedPoint({.id = RedPointType::EXPTRIAL, .lit = [] { return ExpTrialProxy::Instance().RedPoint(); }});
}

void RegisterDungeons() {
  // Subscribes in its constructor, so a won dungeon is settled only if this mediator has been
  // built by then.
  Provide<MainDungeonMediator>();
  Provide<MainDungeonPanelEnterChallengeMediator>();
  Provide<MainDungeonPanelEnterMediator>();
  Provide<MainDungeonPanelEnterReadyMediator>();
  Provide<MainDungeonPanelExitMediator>();
  Provide<MainDungeonPanelInfoBattlePanelMediator>();
  Provide<MainDungeonPanelInfoMediator>();
  Provide<MainDungeonPanelLoseAccountMediator>();
  Provide<MainDungeonPanelTimeEndAccountMediator>();
  // MainDungeonMediator looks this one up by type and opens it directly, without a notification in
  // between. Dropping this line would break that lookup.
  Provide<MainDungeonPanelWinAccountMediator>();
  Provide<MainDungeonPanelWipeOutTimeMediator>();
  // Instance() fetches this proxy by type through the Facade, and the static helpers such as
  // IsOfType() rely on it.
  Provide<MainDungeonProxy>();
  Provide<MainDungeonTianGangDiShaExitButtonMediator>();
  Provide<MainDungeonWuZhengQinAccountMediator>();
  // A command is run through Execute() with a note, unlike the mediators and proxies above, and so
  // has a registration call of its own.
  ProvideCommand<MainDungeonCommand>();

  // The nested class is called just Line, so it is given a fuller name here. The empty braces
  // stand where a template would go.
  Register<MainDungeonHitInfoForm::Line>({}, "MainDungeonHitInfoFormLine");
  Register<MainDungeonHitInfoRankView>();
  Register<MainDungeonItem>();
  Register<MainDungeonItemBattleInfoView>({MainDungeonItemBattleInfoView::kTemplate});
  Register<MainDungeonItemReadyView>({MainDungeonItemReadyView::kTemplate});
  Register<MainDungeonPanelEnterChallengeView>({MainDungeonPanelEnterChallengeView::kTemplate});
  // This window and the exit window below are marked `asks`, where the settlement windows further
  // down are marked `atOnce`.
  RegisterWindow<MainDungeonPanelEnterReadyView>(MainDungeonPanelEnterReadyView::kTemplate, {.asks = true});
  Register<MainDungeonPanelEnterView>({MainDungeonPanelEnterView::kTemplate});
  RegisterWindow<MainDungeonPanelExitView>(MainDungeonPanelExitView::kTemplate, {.asks = true});
  Register<MainDungeonPanelInfoBattlePanelView>();
  Register<MainDungeonPanelInfoStar>();
  Register<MainDungeonPanelInfoView>({MainDungeonPanelInfoView::kTemplate});
  // The settlement windows are registered as `atOnce`: this one for a defeat, the next two for
  // time running out and for a win, and MainDungeonWuZhengQinAccountView at the end of the block.
  RegisterWindow<MainDungeonPanelLoseAccountView>(MainDungeonPanelLoseAccountView::kTemplate, {.atOnce = true});
  RegisterWindow<MainDungeonPanelTimeEndAccountView>(MainDungeonPanelTimeEndAccountView::kTemplate, {.atOnce = true});
  RegisterWindow<MainDungeonPanelWinAccountView>(MainDungeonPanelWinAccountView::kTemplate, {.atOnce = true});
  Register<MainDungeonPanelWipeOutTimeView>({MainDungeonPanelWipeOutTimeView::kTemplate});
  Register<MainDungeonTianGangDiShaExitButtonView>({MainDungeonTianGangDiShaExitButtonView::kTemplate});
  Register<MainDungeonTemplateView>();
  // Has no template because MainDungeonUtil::DelaySendNotification() adds it by type to a bare
  // node.
  Register<MainDungeonTimer>();
  RegisterWindow<MainDungeonWuZhengQinAccountView>(MainDungeonWuZhengQinAccountView::kTemplate, {.atOnce = true});

  using Message::DungeonMessage;
  CommandManager::Bind(ProtocolOut::CMD_GUANZHAN_NUM, &DungeonMessage::guanZhanNum);
  CommandManager::Bind(ProtocolOut::CMD_TIANGANG_OPEN, &DungeonMessage::RecvDungeonTianGangDiShaOpen);
  CommandManager::Bind(ProtocolOut::CMD_TIANGANG_STATE, &DungeonMessage::RecvDungeonTianGangDiShaState);
  CommandManager::Bind(ProtocolOut::CMD_RAID_INFO, &DungeonMessage::RecvDungeonInfo);
  // What this message brings is handled as an account, the settlement of the dungeon, and not as a
  // mere signal that it is over.
  CommandManager::Bind(ProtocolOut::CMD_RAID_FINISH, &DungeonMessage::RecvDungeonAccount);
  CommandManager::Bind(ProtocolOut::CMD_RAID_DAMAGE_INFO, &DungeonMessage::RecvDungeonDamageInfo);
  // The ready check of a team takes three messages: the application, the readiness and the
  // cancelling. Each has a handler of its own, so a change to the check usually touches all three
  // lines.
  CommandManager::Bind(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, &DungeonMessage::RecvDungeonEnterReadyCaptain);
  CommandManager::Bind(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, &DungeonMessage::RecvDungeonEnterReady);
  CommandManager::Bind(ProtocolOut::CMD_TEAM_ENTER_CANCEL, &DungeonMessage::RecvDungeonCloseReadyCaptain);
  CommandManager::Bind(ProtocolOut::CMD_RAID_ALLDIE, &DungeonMessage::raidAllDie);
  CommandManager::Bind(ProtocolOut::CMD_RAID_CLEAR_ALLDIE, &DungeonMessage::raidClearAllDie);
  // The handler bears the same name as the message number. The two do not clash, since one belongs
  // to ProtocolOut and the other to DungeonMessage. The newer form of the message is bound
  // separately below.
  CommandManager::Bind(ProtocolOut::CMD_RAID_GUARD_INFO, &DungeonMessage::CMD_RAID_GUARD_INFO);
  CommandManager::Bind(ProtocolOut::CMD_RAID_TALK, &DungeonMessage::ResonseRaidTalk);
  CommandManager::Bind(ProtocolOut::CMD_RAID_GUARD_NEW_INFO, &DungeonMessage::CMD_RAID_GUARD_NEW_INFO);
  CommandManager::Bind(ProtocolOut::CMD_MARRY_RAID_FINISH, &DungeonMessage::MarryRaidFinish);

  // Called before the entry is added, so the red point that the entry names has been added by
  // then.
  RegisterFloorTrials();

  namespace N = NotificationConstant;
  // Ties the button to its parts: a press sends the notification, `feature` names the system it
  // belongs to, and `dot` uses the id of the red point added in RegisterFloorTrials(). With
  // another id the button would no longer follow `isHaveReward`.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnDragonTower",
            .press = Sends(N::SHOW_DRAGON_TOWER_VIEW),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER,
            .dot = RedPointType::DRAGONTOWER});
}

}  // namespace G
