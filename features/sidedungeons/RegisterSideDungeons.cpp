/*
 * Plugs the side dungeons into the game: it provides their proxies and mediators, registers views
 * and windows, binds server commands to handlers, and adds the red point and the main screen
 * entries. RegisterSideDungeons is the one entry point and calls BindSideDungeonCommands after the
 * proxies that the handlers use have been provided. The conditions of entries and red points are
 * passed as functions that read the proxies when called, so nothing is evaluated during
 * registration.
 */
#include "features/items/ItemProxy.h"
#include "features/sidedungeons/DragonMessage.h"
#include "features/sidedungeons/DragonProxy.h"
#include "features/sidedungeons/DreamlandMessage.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/SchoolChallengeMessage.h"
#include "features/sidedungeons/SchoolChallengeProxy.h"
#include "features/sidedungeons/ShenYinMiJingMessage.h"
#include "features/sidedungeons/ShenYinMiJingProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "features/sidedungeons/companionboss/TorvinBossBattleMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossDropTabs.h"
#include "features/sidedungeons/companionboss/TorvinBossEquipLogMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossPanelMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossRows.h"
#include "features/sidedungeons/dragongate/DragonGateMediator.h"
#include "features/sidedungeons/dreamland/DreamlandEndMediator.h"
#include "features/sidedungeons/dreamland/DreamlandFinishedMediator.h"
#include "features/sidedungeons/dreamland/DreamlandMediator.h"
#include "features/sidedungeons/hiddenrealm/EnemyCountMediator.h"
#include "features/sidedungeons/hiddenrealm/ShenYinMiJingEndMediator.h"
#include "features/sidedungeons/school/SchoolChallengeMediator.h"
#include "features/sidedungeons/stoneroom/NewStoneRoomActivateMediator.h"
#include "features/sidedungeons/stoneroom/StoneRoomChallengeView.h"
#include "features/sidedungeons/stoneroom/StoneRoomJigsawView.h"
#include "features/sidedungeons/stoneroom/StoneRoomMediator.h"
#include "features/sidedungeons/widgets/DefendFBView.h"
#include "features/sidedungeons/widgets/DreamlandEndReward.h"
#include "features/sidedungeons/widgets/StoneRoomMiniPanel.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

// The protocol names take the server's view: what it sends out is ProtocolOut, while the proxies'
// requests use ProtocolIn. A question and its answer often share the rest of the name, as
// CMD_POINT_QUERY does, so the two are easily mixed up.
static void BindSideDungeonCommands() {
  using namespace Message;
  // Answers Dreamland::QueryVisits, and covers the ring's activity as well as the three
  // dreamlands.
  CommandManager::Bind(ProtocolOut::CMD_POINT_QUERY, &DreamlandMessage::GetReward);
  // Answers DreamlandProxy::OpenChest. Opening all chests goes out under a command of its own,
  // which isn't bound here.
  CommandManager::Bind(ProtocolOut::CMD_SHENBING_CHOUJIANG, &DreamlandMessage::RandomReward);

  // The hidden realm's commands all end in ShenYinMiJingMessage, from the map id to the boxes that
  // are left.
  CommandManager::Bind(ProtocolOut::CMD_MYSTERY_GET_MAPID, &ShenYinMiJingMessage::GetMapId);
  CommandManager::Bind(ProtocolOut::CMD_MYSTERYWAVE_START, &ShenYinMiJingMessage::GetEnemyCount);
  CommandManager::Bind(ProtocolOut::CMD_MYSTERYWAVE_END, &ShenYinMiJingMessage::GetAllBox);
  CommandManager::Bind(ProtocolOut::CMD_MYSTERY_BOXMESSAGE, &ShenYinMiJingMessage::PlayerGetBox);
  CommandManager::Bind(ProtocolOut::CMD_MYSTERY_CHOSEBOX_END, &ShenYinMiJingMessage::CloseRewardPanel);
  CommandManager::Bind(ProtocolOut::CMD_MYSTERY_CHOSEBOX_ERROR, &ShenYinMiJingMessage::CanNotGainBox);
  CommandManager::Bind(ProtocolOut::CMD_MYSTERY_LEFTBOX, &ShenYinMiJingMessage::GtAllTheBox);

  // Most of these answer a request of DragonProxy. CMD_DRAGON_DROPINFO and CMD_DRAGON_ALERT have
  // no request there, so their handlers must cope with messages at moments that the player didn't
  // choose.
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_CHALLENGE, &DragonMessage::DragonChallenge);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_ENTERGATE, &DragonMessage::DragonEnterGate);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_SELECTONE, &DragonMessage::DragonSelectOne);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_GETLAST, &DragonMessage::DragonGetLast);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_GETTEAMPROGRESS, &DragonMessage::DragonGetTeamProgress);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_GETFIRSTTEAMINFO, &DragonMessage::DragonGetFirstTeamInfo);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_DROPINFO, &DragonMessage::DragonDropInfo);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_BOSSHPINFO, &DragonMessage::DragonBossHpInfo);
  CommandManager::Bind(ProtocolOut::CMD_DRAGON_ALERT, &DragonMessage::DragonAlert);

  CommandManager::Bind(ProtocolOut::CMD_MENPAI_RAID_INFO, &SchoolChallengeMessage::InitSchoolChallengeInfo);
  CommandManager::Bind(ProtocolOut::CMD_MENPAI_REWARD, &SchoolChallengeMessage::GetReward);
}

void RegisterSideDungeons() {
  // Proxies and mediators stand together in alphabetical order, so the sequence expresses no
  // dependency between them. The message handlers fetch their proxies through Instance(), so a
  // proxy added to this feature needs its own line here.
  Provide<DragonGateMediator>();
  Provide<DragonProxy>();
  Provide<DreamlandEndMediator>();
  Provide<DreamlandFinishedMediator>();
  Provide<DreamlandMediator>();
  Provide<DreamlandProxy>();
  Provide<EnemyCountMediator>();
  Provide<NewDreamlandProxy>();
  Provide<NewStoneRoomActivateMediator>();
  Provide<SchoolChallengeMediator>();
  Provide<SchoolChallengeProxy>();
  Provide<ShenYinMiJingEndMediator>();
  Provide<ShenYinMiJingProxy>();
  Provide<StoneRoomMediator>();
  Provide<StoneRoomProxy>();
  Provide<StoneRoomTaskProxy>();
  Provide<TorvinBossBattleMediator>();
  Provide<TorvinBossEquipLogMediator>();
  Provide<TorvinBossMediator>();
  Provide<TorvinBossPanelMediator>();
  Provide<TorvinBossProxy>();
  Provide<TorvinBossWaitGetMediator>();
  Provide<TorvinBossWaitRedeemMediator>();

  // Views with a template of their own pass its name; list items and other parts without one are
  // registered by type alone.
  Register<DefendFBNewView>({DefendFBNewView::kTemplate});
  Register<DefendFBView>({DefendFBView::kTemplate});
  // The two end windows, this one and GodHideLandEndView, are those marked .asks; the other
  // windows here are marked .atOnce.
  RegisterWindow<DreamlandEnd>(DreamlandEnd::kTemplate, {.asks = true});
  Register<DreamlandEndReward>();
  // Only the window kind is noted for this template, which belongs to the mediator; no view type
  // is registered with it.
  WindowKind::Note(DragonGateMediator::kTemplate, {.atOnce = true});  // the gate's board
  RegisterWindow<DreamlandFinishedView>(DreamlandFinishedView::kTemplate, {.atOnce = true});
  Register<DreamlandLoopItem>();
  RegisterWindow<DreamlandView>(DreamlandView::kTemplate, {.atOnce = true});
  // The only window here that is also marked .stays.
  RegisterWindow<EnemyCountView>(EnemyCountView::kTemplate, {.atOnce = true, .stays = true});
  RegisterWindow<GodHideLandEndView>(GodHideLandEndView::kTemplate, {.asks = true});
  RegisterWindow<NewStoneRoomActivateView>(NewStoneRoomActivateView::kTemplate, {.atOnce = true});
  Register<StoneRoomChallengeView>();
  Register<StoneRoomJigsawView>();
  Register<StoneRoomMiniPanel>();
  Register<StoneRoomRewardCell>();
  Register<StoneRoomView>({StoneRoomView::kTemplate});
  Register<TorvinBossBattleView>({TorvinBossBattleView::kTemplate});
  Register<TorvinBossCDItem>();
  Register<TorvinBossDamageItem>();
  Register<TorvinBossDropItem>();
  Register<TorvinBossEquipLogView>({TorvinBossEquipLogView::kTemplate});
  Register<TorvinBossItem>();
  Register<TorvinBossLogItem>();
  Register<TorvinBossPanelView>({TorvinBossPanelView::kTemplate});
  Register<TorvinBossView>({TorvinBossView::kTemplate});
  Register<TorvinBossWaitGetView>({TorvinBossWaitGetView::kTemplate});
  Register<TorvinBossWaitRedeemView>({TorvinBossWaitRedeemView::kTemplate});

  BindSideDungeonCommands();
  AskAnew({ProtocolOut::CMD_POINT_QUERY});
  // The three dragon commands fetch state that DragonProxy stores. Entering a gate and choosing a
  // card act for the player and are not in the list, a distinction to keep when adding commands.
  AskUntilAnswered<msg::C2STorvinBossCDMsg>({ProtocolOut::CMD_DRAGON_GETFIRSTTEAMINFO, ProtocolOut::CMD_DRAGON_GETLAST,
                                             ProtocolOut::CMD_DRAGON_GETTEAMPROGRESS});

  // The same id is the .dot of the study entry below, which ties that button to this condition.
  // Changing one without the other would part them.
  AddRedPoint({.id = RedPointType::NEWSTONEROOM, .feature = OpenSystemType::OPEN_SYSTEM_STONEROOM, .lit = [] {
                 return StoneRoomTaskProxy::Instance().IsRed();
               }});

  namespace N = NotificationConstant;
  // The press only sends a notification, so the entry needs to know nothing of the view that
  // opens.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnTorvinBoss",
            .press = Sends(N::SHOW_TORVINBOSS_VIEW),
            .sound = "ui_zhujue",
            .feature = OpenSystemType::OPEN_SYSTEM_TORVIN_BOSS});
  // Unlike its neighbours, this entry names no feature; it depends on .shows alone.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnTorvinPanelBoss",
            .press = Sends(N::SHOW_TORVINBOSS_PANEL_VIEW),
            .sound = "ui_zhujue",
            .shows = [] {
              const ItemList& lost = ItemProxy::Instance()->GetWaitRedeemitemList();
              // The item list can be null, so that test has to come before empty(). Either source
              // is enough: with no lost items but one waiting redeem message the result is true,
              // and with both empty it is false.
              return (lost && !lost->empty()) || !TorvinBossProxy::Instance().listWaitRedeemMsg.empty();
            }});
  // Opens the next stone room by a direct call instead of a notification. Besides its feature it
  // has a condition on progress: at stone 1 .shows gives false, from stone 2 on true.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnStudy",
            .press = [] { StoneRoomProxy::Instance().ShowNextStoneRoom(); },
            .sound = "ui_paihang",
            .feature = OpenSystemType::OPEN_SYSTEM_STUDY_SHISHI,
            .shows = [] { return StoneRoomTaskProxy::Instance().nowStoneId() > 1; },
            .dot = RedPointType::NEWSTONEROOM});
}

}  // namespace G
