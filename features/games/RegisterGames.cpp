/*
 * Registers the games with the framework: their mediators, proxies, views, server messages, red
 * points and the buttons that lead to them. RegisterGames is the one entry point; it runs a helper
 * for each group of games and then adds the buttons. The conditions of red points and buttons are
 * lambdas that ask the proxies at the time of the call, so they follow the proxies' state and hold
 * none of their own. A press sends a notification and does not touch a view directly.
 */
#include "features/events/CarnivalProxy.h"
#include "features/events/CumulativeProxy.h"
#include "features/games/AnswerQuestMessage.h"
#include "features/games/AppraisalProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/GameNoticeProxy.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/games/LuckDrawProxy.h"
#include "features/games/LuckyChanceProxy.h"
#include "features/games/LuckyRoundTableMessage.h"
#include "features/games/LuckyRoundTableProxy.h"
#include "features/games/ParkourMessage.h"
#include "features/games/ParkourProxy.h"
#include "features/games/QuestionnaireProxy.h"
#include "features/games/SsFeQdActivityProxy.h"
#include "features/games/WordCollectProxy.h"
#include "features/games/appraisal/AppraisalMediator.h"
#include "features/games/appraisal/goLuckyDraw.h"
#include "features/games/collect/CollectMediator.h"
#include "features/games/collect/WordCollectMediator.h"
#include "features/games/leads/SsFeQdActivityMediator.h"
#include "features/games/luckdraw/LuckDrawMediator.h"
#include "features/games/luckychance/LuckyChanceMediator.h"
#include "features/games/parkour/ParkourFinishMediator.h"
#include "features/games/quiz/AnswerQuestionMediator.h"
#include "features/games/quiz/ImperialExaminationMediator.h"
#include "features/games/small/Divination.h"
#include "features/games/small/JigsawPuzzle.h"
#include "features/games/small/MedicationGame.h"
#include "features/games/small/SmallGameMediator.h"
#include "features/games/survey/QuestionnaireMediator.h"
#include "features/games/teamtasks/TeamActivityMediator.h"
#include "features/games/wheel/LuckyRoundTableMediator.h"
#include "features/martial/WuXueCollectProxy.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/messages/Games.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

static void RegisterDraws() {
  Provide<AppraisalMediator>();
  Provide<AppraisalProxy>();
  Provide<LuckDrawMediator>();
  Provide<LuckDrawProxy>();
  Provide<LuckyChanceMediator>();
  Provide<LuckyChanceProxy>();
  Provide<LuckyRoundTableMediator>();
  Provide<LuckyRoundTableProxy>();

  // The views bring a template of their own; the items and goLuckyDraw are registered without one.
  Register<AppraisalItemView>();
  Register<AppraisalView>({AppraisalView::kTemplate});
  Register<goLuckyDraw>();
  Register<JinbaoshenfuItem>();
  Register<LuckDrawRecordItem>();
  Register<LuckDrawView>({LuckDrawView::kTemplate});
  Register<LuckyChanceAwardItem>();
  Register<LuckyChanceView>({LuckyChanceView::kTemplate});
  Register<LuckyRoundTableView>({LuckyRoundTableView::kTemplate});

  using Message::LuckyRoundTableMessage;
  // ProtocolOut holds the ids of what the server sends, while requests go out under ProtocolIn:
  // the names take the server's side. LuckyRoundTableProxy::requestDraw uses the ProtocolIn id of
  // the same name as the START below.
  CommandManager::Bind(ProtocolOut::CMD_LUCKYWHEEL_INFO, &LuckyRoundTableMessage::CMD_LUCKYWHEEL_INFO);
  CommandManager::Bind(ProtocolOut::CMD_LUCKYWHEEL_START, &LuckyRoundTableMessage::CMD_LUCKYWHEEL_START);

  // The point hangs under NEW_SERVER and is tied to the feature OPEN_SYSTEM_KAIFU_BAO, not to one
  // named after the appraisal.
  AddRedPoint({.id = RedPointType::APPRAISAL,
               .parent = RedPointType::NEW_SERVER,
               .feature = OpenSystemType::OPEN_SYSTEM_KAIFU_BAO,
               .lit = [] { return AppraisalProxy::Instance().IsRed(); },
               .turn = 2});
  // No parent is named: the luck draw button takes this point as its dot.
  AddRedPoint({.id = RedPointType::LUCKDRAW_SHENFU, .feature = OpenSystemType::OPEN_SYSTEM_ZHAOCAIJINBAO, .lit = [] {
                 return LuckDrawProxy::Instance().IsShenfuAward();
               }});
}

static void RegisterQuizzes() {
  Provide<AnswerQuestionMediator>();
  Provide<GameNoticeProxy>();
  Provide<ImperialExaminationMediator>();
  Provide<ImperialExaminationProxy>();
  Provide<QuestionnaireMediator>();
  Provide<QuestionnaireProxy>();
  ProvideCommand<ExamVewCommand>();

  Register<AnswerQuestionView>({AnswerQuestionView::kTemplate});
  Register<ImperialExaminationView>({ImperialExaminationView::kTemplate});
  Register<QuestionnaireView>({QuestionnaireView::kTemplate});

  using Message::AnswerQuestMessage;
  // AnswerQuestMessage handles these four; the questionnaire's messages are not bound in this
  // function.
  CommandManager::Bind(ProtocolOut::CMD_ANSWER_ATTR, &AnswerQuestMessage::startAnswerQuestion);
  CommandManager::Bind(ProtocolOut::CMD_ANSWER_EXAM, &AnswerQuestMessage::OnExamState);
  CommandManager::Bind(ProtocolOut::CMD_ANSWER_LASTREWARD, &AnswerQuestMessage::OnLastReward);
  CommandManager::Bind(ProtocolOut::CMD_ANSWER_MOVE_TO_NPC, &AnswerQuestMessage::OnMoveToNpc);
}

static void RegisterCollecting() {
  Provide<CollectMediator>();
  Provide<WordCollectMediator>();
  Provide<WordCollectProxy>();

  Register<CollectView>({CollectView::kTemplate});
  Register<WordCollectItem>();
  Register<WordCollectView>({WordCollectView::kTemplate});

  // One of three proxies is enough to light it: the tests run from left to right and stop at the
  // first that holds. The word exchange is tested here as well as in the child COLLECT_WORD, and
  // only the child names a feature.
  AddRedPoint({.id = RedPointType::COLLECT, .lit = [] {
                 return WuXueCollectProxy::Instance().Uncollected() || WordCollectProxy::Instance().IsExchange() ||
                        CarnivalProxy::Instance().RedPoint();
               }});
  AddRedPoint({.id = RedPointType::COLLECT_WORD,
               .parent = RedPointType::COLLECT,
               .feature = OpenSystemType::OPEN_SYSTEM_WORDCOLLECT,
               .lit = [] { return WordCollectProxy::Instance().IsExchange(); }});
}

static void RegisterLeads() {
  Provide<FuDiDongTianMediator>();
  Provide<KillBadPersonMediator>();
  Provide<SsFeQdActivityMediator>();
  Provide<SsFeQdActivityProxy>();

  Register<FuDiDongTianView>({FuDiDongTianView::kTemplate});
  Register<KillBadPersonView>({KillBadPersonView::kTemplate});
  Register<SsFeQdActivityItemBossView>();
  Register<SsFeQdActivityItemMapView>();
  Register<SsFeQdActivityView>({SsFeQdActivityView::kTemplate});
  AskUntilAnswered<msg::C2SMapRefreshLead, msg::C2SMonsterRefreshLead>();
}

static void RegisterParkour() {
  Provide<ParkourFinishMediator>();
  Provide<ParkourProxy>();

  RegisterWindow<ParkourFinishView>(ParkourFinishView::kTemplate, {.atOnce = true});

  using Message::ParkourMessage;
  CommandManager::Bind(ProtocolOut::CMD_PARKOUR_INFO, &ParkourMessage::ParkourInfo);
  // Bound to a handler that does nothing, so the message is accepted without any effect on the
  // proxy.
  CommandManager::Bind(ProtocolOut::CMD_PARKOUR_NEXT, &ParkourMessage::ParkourNext);
  CommandManager::Bind(ProtocolOut::CMD_PARKOUR_START, &ParkourMessage::ParkourStart);
}

// The small games share one mediator and have no proxy, message or red point here, so a new one
// needs only its views registered in this place.
static void RegisterSmallGames() {
  Provide<SmallGameMediator>();

  Register<Divination>({Divination::kTemplate});
  Register<JigsawPuzzle>({JigsawPuzzle::kTemplate});
  Register<JigsawPuzzleFrag>();
  Register<MedicationGame>({MedicationGame::kTemplate});
  Register<MedicationGameItem>();
  Register<ShowEffect>({ShowEffect::kTemplate});
  Register<SmallGameView>({SmallGameView::kTemplate});
}

// The helpers run before the entries are added, so LUCKDRAW_SHENFU and COLLECT are registered red
// points by the time the buttons name them.
void RegisterGames() {
  RegisterCollecting();
  RegisterDraws();
  RegisterLeads();
  RegisterParkour();
  RegisterQuizzes();
  RegisterSmallGames();

  namespace N = NotificationConstant;
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnLuckDraw",
            .press =
                [] {
                  const auto& draws = LuckDrawProxy::Instance().activityIds;
                  // Calling front() on an empty list is undefined, so this test must stay ahead of
                  // it. With no activity the press does nothing and the view stays shut.
                  if (draws.empty()) return;
                  // The first id is taken because the proxy's getters speak of that activity too.
                  // The notification follows without waiting for the answer, so ZhaocaijinbaoInfo
                  // may still return none when the view opens.
                  LuckDrawProxy::SendGetZhaocaijinbaoInfo(draws.front());
                  NoteSender::SendNotification(N::SHOW_LUCKDRAW_VIEW);
                },
            .sound = "ui_zuduipingtai",
            .feature = OpenSystemType::OPEN_SYSTEM_ZHAOCAIJINBAO,
            .shows = [] { return LuckDrawProxy::Instance().ZhaocaijinbaoEndTimer() > 0; },
            .dot = RedPointType::LUCKDRAW_SHENFU});
  // Serves as both shows and lit, so the two go by the same rule. With the wheel open, no draw
  // made gives true, and so does one draw on slot 3 with nothing exchanged; after the exchange, or
  // with a draw on slot 0, it is false. A closed wheel gives false whatever the counts.
  const auto wheelOffers = [] {
    const auto wheel = LuckyRoundTableProxy::Instance();
    return wheel->open && (wheel->drawTime == 0 || wheel->PrizeWaits());
  };
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnLuckyRoundTable",
            .press = Sends(N::LUCKY_ROUND_TABLE_OPEN),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_LUCKY_ROUND_TABLE,
            .shows = wheelOffers,
            .lit = wheelOffers});
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/btnCollect",
            .press = Sends(N::SHOW_COLLECT_VIEW),
            .sound = "ui_zuduipingtai",
            .shows =
                [] {
                  // One open event is enough to show the button. For the two Cumulative proxies a
                  // period of 0 counts as not open.
                  return WuXueCollectProxy::Instance().IsOpen() || WordCollectProxy::IsOpen() ||
                         CarnivalProxy::Instance().IsOpen() || CumulativeRechargeProxy::Instance().state.period >= 1 ||
                         CumulativeCostProxy::Instance().state.period >= 1;
                },
            .dot = RedPointType::COLLECT,
            .glows = [] { return RedPointMgr::IsRedPointActive(RedPointType::COLLECT); }});
  AddEntry({.strip = EntryStrip::Tips,
            .button = "Layout/BtnSsFeQdActivity",
            .press = Sends(N::SHOW_SS_FE_QD_ACTIVITY),
            .shows = [] { return SsFeQdActivityProxy::IsOpen(); }});
  // No shows test is given, so this entry settles what a press does but not when the button can be
  // seen.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/RoleInfor/BtnLuckyChance",
            .press = Sends(N::SHOW_LUCKYCHANCE_VIEW)});
  // The button lies inside the chat bar, so its condition asks for the chat scene group as well as
  // a waiting questionnaire. Once ResponseData lowers the flag, IsShow turns false and the
  // condition fails.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/BottonBtns/BtnSurvey",
            .press = Sends(N::WELFARE_QUESTIONNAIREOPEN),
            .feature = OpenSystemType::OPEN_SYSTEM_SURVEY,
            .shows = [] { return SceneShows(SceneGroup::Chat) && QuestionnaireProxy::Instance().IsShow(); }});
}

}  // namespace G
