/*
 * Joins the player-versus-player features to the rest of the client in one function. It first
 * provides the mediators and proxies, then registers views and list items, binds server commands
 * to handlers, and finally adds red points and main screen entries. The parts meet through shared
 * keys: a command number links a reply to its handler, and a `RedPointType` links an entry to the
 * state that lights it. The lambdas passed along capture nothing and look up their proxy when
 * called, so they work on its state at that moment.
 */
#include "features/pvp/ActivityArenaMessage.h"
#include "features/pvp/ArenaProxy.h"
#include "features/pvp/CampMessage.h"
#include "features/pvp/CampPVPProxy.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/CompeteMessage.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/MingGuangMessage.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/PeachRobberyMessage.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/RankMessage.h"
#include "features/pvp/RankProxy.h"
#include "features/pvp/TigerDragonProxy.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/pvp/arena/ArenaAwardMediator.h"
#include "features/pvp/arena/ArenaBuyCountMediator.h"
#include "features/pvp/arena/ArenaChallengeMediator.h"
#include "features/pvp/arena/ArenaEndMediator.h"
#include "features/pvp/arena/ArenaPanelMediator.h"
#include "features/pvp/arena/ArenaRankItems.h"
#include "features/pvp/arena/ArenaRankMediator.h"
#include "features/pvp/arena/ArenaVipMediator.h"
#include "features/pvp/battlefield/BattleScoreMediator.h"
#include "features/pvp/battlefield/PeachRobberyMediator.h"
#include "features/pvp/battlefield/YULActivityBattleMediator.h"
#include "features/pvp/battlefield/YULActivityPanelBattleMatchingMediator.h"
#include "features/pvp/camp/MainCampFightResultMediator.h"
#include "features/pvp/camp/TigerDragonBattleMediator.h"
#include "features/pvp/camp/TigerDragonMediator.h"
#include "features/pvp/crossserver/CrossServerPanelMediator.h"
#include "features/pvp/crossserver/KuafuBattleInfoMediator.h"
#include "features/pvp/crossserver/KuafuBattleMediator.h"
#include "features/pvp/crossserver/KuafuBattleMobaiMediator.h"
#include "features/pvp/crossserver/KuafuBattleRankMediator.h"
#include "features/pvp/duel/CompeteInviteMediator.h"
#include "features/pvp/duel/CompeteResultMediator.h"
#include "features/pvp/duel/CompeteStartMediator.h"
#include "features/pvp/rank/RankItemView.h"
#include "features/pvp/rank/RankMediator.h"
#include "features/pvp/trial/DeathFightInfoMediator.h"
#include "features/pvp/trial/DeathFightItems.h"
#include "features/pvp/trial/DeathFightMatchMediator.h"
#include "features/pvp/trial/DeathFightMediator.h"
#include "features/pvp/trial/DeathFightReadyMediator.h"
#include "features/pvp/trial/DeathFightResultMediator.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterPvp() {
  // One line for each mediator and proxy type, in alphabetical order. `CampProxy`, `ArenaProxy`,
  // `DeathFightProxy` and `NewRankProxy` are also used by the red points and entries below, so
  // those lines depend on types named here.
  Provide<ArenaAwardMediator>();
  Provide<ArenaBuyCountMediator>();
  Provide<ArenaChallengeMediator>();
  Provide<ArenaEndMediator>();
  Provide<ArenaPanelMediator>();
  Provide<ArenaProxy>();
  Provide<ArenaRankMediator>();
  Provide<ArenaVipMediator>();
  Provide<BattleScoreMediator>();
  Provide<CampPVPProxy>();
  Provide<CampProxy>();
  Provide<CompeteInviteMediator>();
  Provide<CompeteProxy>();
  Provide<CompeteResultMediator>();
  Provide<CompeteStartMediator>();
  Provide<CrossServerPanelMediator>();
  Provide<DeathFightInfoMediator>();
  Provide<DeathFightMatchMediator>();
  Provide<DeathFightMediator>();
  Provide<DeathFightProxy>();
  Provide<DeathFightReadyMediator>();
  Provide<DeathFightResultMediator>();
  Provide<KuafuBattleInfoMediator>();
  Provide<KuafuBattleMediator>();
  Provide<KuafuBattleMobaiMediator>();
  Provide<KuafuBattleProxy>();
  Provide<KuafuBattleRankMediator>();
  Provide<MainCampFightResultMediator>();
  Provide<NewRankProxy>();
  Provide<PeachRobberyMediator>();
  Provide<RankMediator>();
  Provide<RankProxy>();
  Provide<TigerDragonBattleMediator>();
  Provide<TigerDragonMediator>();
  Provide<TigerDragonProxy>();
  Provide<YULActivityBattleMediator>();
  Provide<YULActivityBattleProxy>();
  Provide<YULActivityPanelBattleMatchingMediator>();

  // Item types are registered bare, while views pass the path of their template. A view that also
  // needs window options goes through `RegisterWindow` instead, which takes the same path plus the
  // options.
  Register<ArenaAwardLoopItem>();
  Register<ArenaAwardView>({ArenaAwardView::kTemplate});
  Register<ArenaBuyCountView>({ArenaBuyCountView::kTemplate});
  Register<ArenaChallengeView>({ArenaChallengeView::kTemplate});
  RegisterWindow<ArenaEndView>(ArenaEndView::kTemplate, {.atOnce = true});
  Register<ArenaPanelView>({ArenaPanelView::kTemplate});
  Register<ArenaRankAwardLoopItem>();
  Register<ArenaRankAwardView>({ArenaRankAwardView::kTemplate});
  Register<ArenaRankLoopItem>();
  Register<ArenaRankView>({ArenaRankView::kTemplate});
  Register<ArenaVipView>({ArenaVipView::kTemplate});
  Register<BattleScoreView>({BattleScoreView::kTemplate});
  // The one window here that is marked `asks`; the result and start windows of the duel are marked
  // `atOnce`.
  RegisterWindow<CompeteInviteView>(CompeteInviteView::kTemplate, {.asks = true});
  RegisterWindow<CompeteResultView>(CompeteResultView::kTemplate, {.atOnce = true});
  // Both `atOnce` and `stays` are set, a combination shared here only with
  // `TigerDragonBattleView`. The options are independent flags, so a new window has to name each
  // one it wants.
  RegisterWindow<CompeteStartView>(CompeteStartView::kTemplate, {.atOnce = true, .stays = true});
  Register<CrossServerLoopItem>();
  Register<CrossServerPanelView>({CrossServerPanelView::kTemplate});
  Register<DeathFightDailyItem>();
  Register<DeathFightInfoView>({DeathFightInfoView::kTemplate});
  Register<DeathFightKillItem>();
  RegisterWindow<DeathFightMatchView>(DeathFightMatchView::kTemplate, {.atOnce = true});
  RegisterWindow<DeathFightReadyView>(DeathFightReadyView::kTemplate, {.atOnce = true});
  RegisterWindow<DeathFightResultView>(DeathFightResultView::kTemplate, {.atOnce = true});
  Register<DeathFightRewardItem>();
  Register<DeathFightView>({DeathFightView::kTemplate});
  Register<KuafuBattleGangRankItem>();
  Register<KuafuBattleInfoScoreItem>();
  Register<KuafuBattleInfoView>({KuafuBattleInfoView::kTemplate});
  Register<KuafuBattleMobaiItem>();
  Register<KuafuBattleMobaiView>({KuafuBattleMobaiView::kTemplate});
  Register<KuafuBattlePlayerRankItem>();
  Register<KuafuBattlePowerRankItem>();
  Register<KuafuBattleRankView>({KuafuBattleRankView::kTemplate});
  Register<KuafuBattleView>({KuafuBattleView::kTemplate});
  RegisterWindow<MainCampFightResultPanel>(MainCampFightResultPanel::kTemplate, {.atOnce = true});
  RegisterWindow<MainCampkillcountPanel>(MainCampkillcountPanel::kTemplate, {.atOnce = true});
  Register<PeachRobberyView>({PeachRobberyView::kTemplate});
  Register<RankItemView>();
  Register<RankTab>();
  Register<RankView>({RankView::kTemplate});
  Register<TigerDragonBattleItem>();
  RegisterWindow<TigerDragonBattleView>(TigerDragonBattleView::kTemplate, {.atOnce = true, .stays = true});
  Register<TigerDragonInfoPanel>();
  Register<TigerDragonView>({TigerDragonView::kTemplate});
  Register<YULActivityBattleMatchingInfo>();
  Register<YULActivityBattleView>({YULActivityBattleView::kTemplate});
  // Here the options are attached to a template path alone, since no view type is registered for
  // that path in this function. The path is a plain string, so renaming the template means
  // changing it here too; the compiler will not notice.
  WindowKind::Note("Template/Battle/BattlefieldBoard", {.atOnce = true});
  RegisterWindow<YULActivityBattleMatchingView>(YULActivityBattleMatchingView::kTemplate, {.atOnce = true});

  using Duel = Message::CompeteMessage;
  // Each duel command goes to the handler of the same name. `Bind` accepts every one of these
  // pairs by number and function, so a crossed pair would still compile and merely send a payload
  // to the wrong reader.
  CommandManager::Bind(ProtocolOut::CMD_CHALLENGE_SET, &Duel::CMD_CHALLENGE_SET);
  CommandManager::Bind(ProtocolOut::CMD_CHALLENGE_INVITE, &Duel::CMD_CHALLENGE_INVITE);
  CommandManager::Bind(ProtocolOut::CMD_CHALLENGE_ACCEPT, &Duel::CMD_CHALLENGE_ACCEPT);
  CommandManager::Bind(ProtocolOut::CMD_CHALLENGE_RESULT, &Duel::CMD_CHALLENGE_RESULT);
  CommandManager::Bind(ProtocolOut::CMD_CHALLENGE_STATUS, &Duel::CMD_CHALLENGE_STATUS);
  CommandManager::Bind(ProtocolOut::CMD_CHALLENGE_CLEARINVITE, &Duel::CMD_CHALLENGE_CLEARINVITE);

  // These three classes bind their own commands, so their numbers do not appear here. A search for
  // the handler of an arena, MingGuang or peach robbery command has to go on from these calls.
  Message::ActivityArenaMessage::Bind();
  Message::MingGuangMessage::Bind();
  Message::PeachRobberyMessage::Bind();

  using Camp = Message::CampMessage;
  // Six camp commands share one handler, and nothing from them reaches `CampProxy` by this route.
  // To start using one, take it out of this list and bind it to a reader of its own.
  for (const int unread : {ProtocolOut::CMD_CAMP_GETCOUNT, ProtocolOut::CMD_CAMP_JOIN, ProtocolOut::CMD_CAMP_CHANGE,
                           ProtocolOut::CMD_CAMP_UPJUNJIE, ProtocolOut::CMD_CAMP_REWARD_KILLNUMWEEKLY,
                           ProtocolOut::CMD_CAMP_CHANGE_INFO}) {
    CommandManager::Bind(unread, &Camp::Ignore);
  }
  // The camp commands that have a reader of their own.
  CommandManager::Bind(ProtocolOut::CMD_CAMP_RECOMMEND, &Camp::GetFullAndRecommend);
  CommandManager::Bind(ProtocolOut::CMD_CAMP_GET_MAPID, &Camp::GetEnterResult);
  CommandManager::Bind(ProtocolOut::CMD_CAMP_SCORE, &Camp::OnResponseCampPvpScore);
  CommandManager::Bind(ProtocolOut::CMD_CAMP_DIE_LOST, &Camp::OnResponseCampDieLost);

  // The reply half of the legacy ranking: the payload goes through `GetRankList` into `RankProxy`.
  // The request carries a number from `ProtocolIn` and the reply one from `ProtocolOut`, so the
  // two names are given from the server's side.
  CommandManager::Bind(ProtocolOut::CMD_RANKLIST, &Message::RankMessage::GetRankList);
  // The request half: `RankCommand` reacts to `FILTER_RANK` and asks the server for the list that
  // the binding above receives.
  ProvideCommand<RankCommand>();
  // Requests come in two forms here: two are named by message type, while the arena boxes are
  // named by their legacy command number. A new request belongs in the template list or in the
  // braces accordingly.
  AskAnew<msg::C2SKuafuBattleMsg, msg::C2STrailMsg>({ProtocolOut::CMD_ARENA_BOXINFO});
  AskUntilAnswered<msg::C2SChallengeRank, msg::C2SFindRankList, msg::C2SKuafuGuildKillRankMsg,
                   msg::C2SKuafuMobaiRankMsg, msg::C2SKuafuPlayerKillRankMsg>();

  // The systems are tested first and the camp last, so `CampProxy` is not consulted while either
  // system is closed. With both open, one of the two reasons is enough: a waiting reward lights
  // the point even if no grade can be gained.
  AddRedPoint({.id = RedPointType::ACTIVITY_CAMP,
               .parent = RedPointType::ACTIVITY_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_ACTIVITY_FACTION,
               .lit = [] {
                 // The parent's system is tested as well as the point's own, although `feature`
                 // names only the latter. With the faction system open but the main activity
                 // system closed, the result is false.
                 return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN) &&
                        SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ACTIVITY_FACTION) &&
                        (CampProxy::Instance()->haveRewardToReceive() || CampProxy::Instance()->canGradePointExp());
               }});
  // Has a parent and a feature but no `lit` test, so nothing in this registration decides when it
  // shows.
  AddRedPoint({.id = RedPointType::ACTIVITY_BATTLEVIEW,
               .parent = RedPointType::ACTIVITY_MAIN,
               .feature = OpenSystemType::OPEN_SYSTEM_ACTIVITY_BATTLE_FIELD});
  // The root of the arena points: it has no parent and no test, and the three points below name it
  // as theirs. The arena entry further down uses this same type as its dot.
  AddRedPoint({.id = RedPointType::ARENA});
  AddRedPoint({.id = RedPointType::ARENA_AWARD, .parent = RedPointType::ARENA, .lit = [] {
                 // The test is negated: the point is lit while the status is zero or false, and
                 // goes out once the record holds another value.
                 return !ArenaProxy::Instance().record.yesterdayRankAwardStatus;
               }});
  // This point and the next share the same `turn` and carry no test, unlike the award point.
  AddRedPoint({.id = RedPointType::ARENA_CHALLENGE, .parent = RedPointType::ARENA, .turn = 1});
  AddRedPoint({.id = RedPointType::ARENA_RANK, .parent = RedPointType::ARENA, .turn = 1});
  // The root for cross-server features, shown through the dot of the cross-server entry. The death
  // fight is the one child it is given here.
  AddRedPoint({.id = RedPointType::CROSS_SERVER});
  AddRedPoint({.id = RedPointType::CROSS_SERVER_DEATH_FIGHT, .parent = RedPointType::CROSS_SERVER, .lit = [] {
                 return DeathFightProxy::Instance().isRed();
               }});

  namespace N = NotificationConstant;
  // Pressing calls the proxy directly, whereas the two entries below send a notification. The dot
  // names the arena root rather than the award point, so the entry is tied to the whole group.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnArena",
            .press = [] { ArenaProxy::Instance().OpenWindow(); },
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_ARENA_ENTRANCE,
            .dot = RedPointType::ARENA});
  // The ranking has no red point type here, so the entry has a `glows` test instead of a `dot`. It
  // asks `NewRankProxy`, not the legacy `RankProxy` that receives `CMD_RANKLIST`.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnRank",
            .press = Sends(N::OPEN_RANK),
            .sound = "ui_zuduipingtai",
            .feature = OpenSystemType::OPEN_SYSTEM_RANK,
            .glows = [] { return NewRankProxy::Instance().IsRedPoint(); }});
  // Tied to the cross-server root, under which the death fight point was added above.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnCrossServer",
            .press = Sends(N::SHOW_CROSS_SERVER_PANEL_VIEW),
            .sound = "ui_zuduipingtai",
            .feature = OpenSystemType::OPEN_SYSTEM_CROSS_SERVER,
            .dot = RedPointType::CROSS_SERVER});
}

}  // namespace G
