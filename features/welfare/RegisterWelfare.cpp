/*
 * Joins the welfare features to the rest of the game in one function. It provides proxies and
 * mediators, registers views and their parts, binds command codes to message functions, and then
 * adds red points and the buttons of the main screen. The conditions are handed over as lambdas
 * without captures that ask a proxy or a static value when called, so they answer from the state
 * of that moment and not of registration. Buttons and red points meet in RedPointType: a button's
 * dot names the point that it shows.
 */
#include "features/role/ExpAddMessage.h"
#include "features/welfare/AwardFindProxy.h"
#include "features/welfare/ChengZhangProxy.h"
#include "features/welfare/DarksteelRewardProxy.h"
#include "features/welfare/DarksteelTaskProxy.h"
#include "features/welfare/EveryDayAwardProxy.h"
#include "features/welfare/EveryDayGiftProxy.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/FourteenDayProxy.h"
#include "features/welfare/LevelFundProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "features/welfare/NewWelfareProxy.h"
#include "features/welfare/OnlineAwardProxy.h"
#include "features/welfare/OpenServerGiftProxy.h"
#include "features/welfare/OpenServerOnlyBuyProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "features/welfare/SevenDayAwardProxy.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "features/welfare/SprintProxy.h"
#include "features/welfare/WelfareMediator.h"
#include "features/welfare/WelfareMessage.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "features/welfare/Welfare_AwardFindProxy.h"
#include "features/welfare/clockin/EveryDayAwardMediator.h"
#include "features/welfare/darksteel/DarksteelMediator.h"
#include "features/welfare/darksteel/DarksteelRewardMediator.h"
#include "features/welfare/darksteel/DarksteelTaskMediator.h"
#include "features/welfare/findback/AwardFindMediator.h"
#include "features/welfare/findback/AwardFindTipsMediator.h"
#include "features/welfare/findback/Welfare_AwardFindPanel.h"
#include "features/welfare/fourteendays/FourteenDayLeaves.h"
#include "features/welfare/fourteendays/FourteenDayMediator.h"
#include "features/welfare/fourteendays/FourteenDayView.h"
#include "features/welfare/funds/FundMessage.h"
#include "features/welfare/growth/ChengZhangBtn.h"
#include "features/welfare/growth/ChengZhangMessage.h"
#include "features/welfare/growth/GrowthTasksMediator.h"
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftMediator.h"
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftProxy.h"
#include "features/welfare/offers/OpenServerGiftMediator.h"
#include "features/welfare/offers/OpenServerOnlyBuyMediator.h"
#include "features/welfare/online/Welfare_OnlineAwardMediator.h"
#include "features/welfare/sevenrank/SevenRankMediator.h"
#include "features/welfare/sevenrank/SevenRankPanel.h"
#include "features/welfare/sevenrank/SevenRankRewardMediator.h"
#include "features/welfare/sprint/OpenServerRankMediator.h"
#include "features/welfare/sprint/OpenServerRankView.h"
#include "features/welfare/sprint/SprintPanelMediator.h"
#include "features/welfare/sprint/SprintRaceMediator.h"
#include "features/welfare/sprint/SprintRaceView.h"
#include "features/welfare/targets/SevenDayTargetCellList.h"
#include "features/welfare/targets/SevenDayTargetMediator.h"
#include "features/welfare/targets/SevenDayTargetView.h"
#include "features/welfare/themedays/EveryDayGiftMediator.h"
#include "features/welfare/themedays/EveryDayTaskFinishRewardMediator.h"
#include "features/welfare/trail/ExperienceInfoMediator.h"
#include "features/welfare/trail/ExperienceMediator.h"
#include "features/welfare/trail/ExperienceMenuItem.h"
#include "features/welfare/trail/ExperienceOpenMediator.h"
#include "features/welfare/trail/ExperienceRows.h"
#include "features/welfare/trail/ExperienceTaskMediator.h"
#include "features/welfare/widgets/WelfareBtn.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/messages/Welfare.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/PopTips.h"

namespace G {

// A feature has a line in each block that it takes part in. The server race, for example, has a
// mediator and a proxy, an item and a view, a request under AskAnew and the point
// SPRINT_OPEN_SERVER. A new feature has to be added block by block in the same way.
void RegisterWelfare() {
  // Sorted by name, not by dependence: DarksteelRewardMediator, for instance, stands before
  // DarksteelRewardProxy. A new line goes to its place in the alphabet.
  Provide<AwardFindMediator>();
  Provide<AwardFindProxy>();
  Provide<AwardFindTipsMediator>();
  Provide<ChengZhangProxy>();
  Provide<DarksteelMediator>();
  Provide<DarksteelRewardMediator>();
  Provide<DarksteelRewardProxy>();
  Provide<DarksteelTaskMediator>();
  Provide<DarksteelTaskProxy>();
  Provide<EveryDayAwardMediator>();
  Provide<EveryDayAwardProxy>();
  Provide<EveryDayGiftMediator>();
  Provide<EveryDayGiftProxy>();
  Provide<EveryDayTaskFinishRewardMediator>();
  Provide<EveryDayTaskFinishRewardProxy>();
  Provide<ExperienceInfoMediator>();
  Provide<ExperienceMediator>();
  Provide<ExperienceOpenMediator>();
  Provide<ExperienceProxy>();
  Provide<ExperienceTaskMediator>();
  Provide<FourteenDayMediator>();
  Provide<FourteenDayProxy>();
  Provide<GrowthTasksMediator>();
  Provide<LevelFundProxy>();
  Provide<LoginRewardProxy>();
  Provide<NewWelfareProxy>();
  Provide<OnlineAwardProxy>();
  Provide<OpenServerGiftMediator>();
  Provide<OpenServerGiftProxy>();
  Provide<OpenServerOnlyBuyMediator>();
  Provide<OpenServerOnlyBuyProxy>();
  Provide<OpenServerRankMediator>();
  Provide<OpenServerRankProxy>();
  Provide<SevenDayAwardProxy>();
  Provide<SevenDayTargetMediator>();
  Provide<SevenDayTargetProxy>();
  Provide<SevenRankMediator>();
  Provide<SevenRankRewardMediator>();
  Provide<SprintLevelMediator>();
  Provide<SprintPanelMediator>();
  Provide<SprintPowerMediator>();
  Provide<SprintProxy>();
  Provide<WelfareContinuousProxy>();
  Provide<WelfareMediator>();
  Provide<WelfareProxy>();
  Provide<Welfare_AwardFindMediator>();
  // Not the same module as AwardFindProxy above. The red point ACTIVITY_AWARDFIND asks this one,
  // while the button BtnAwardFind asks the other.
  Provide<Welfare_AwardFindProxy>();
  Provide<Welfare_OnlineAwardMediator>();
  Provide<Welfare_Panel_LevelGiftProxy>();

  // Items and cells are registered by type alone, and so is ExperienceTaskView. The types with
  // braces pass a kTemplate of their own as well.
  Register<AwardFindItem>();
  Register<AwardFindTipsView>({AwardFindTipsView::kTemplate});
  // Windows go through a call of their own that also takes options. Those that aren't named keep
  // their defaults, so this one sets a guide and leaves the closing note alone.
  RegisterWindow<AwardFindView>(AwardFindView::kTemplate, {.guide = WindowKind::Guide::Bars});
  Register<ChengZhangBtn>();
  Register<DarksteelRewardItemCellView>();
  Register<DarksteelRewardItemView>();
  Register<DarksteelRewardView>({DarksteelRewardView::kTemplate});
  Register<DarksteelTaskItemView>();
  Register<DarksteelTaskView>({DarksteelTaskView::kTemplate});
  // Ties the window to the note that closes it. Whoever renames or replaces HIDE_DARKSTEEL_VIEW
  // has to change it here too.
  RegisterWindow<DarksteelView>(DarksteelView::kTemplate, {.closedBy = NotificationConstant::HIDE_DARKSTEEL_VIEW});
  Register<EveryDayAwardCell>();
  Register<EveryDayAwardView>({EveryDayAwardView::kTemplate});
  Register<EveryDayCumulativeAwardCell>();
  Register<EveryDayGiftItemView>();
  Register<EveryDayGiftView>({EveryDayGiftView::kTemplate});
  Register<EveryDayTaskFinishRewardItemView>();
  Register<EveryDayTaskFinishRewardView>({EveryDayTaskFinishRewardView::kTemplate});
  Register<ExperienceAwardItem>();
  Register<ExperienceInfo>({ExperienceInfo::kTemplate});
  Register<ExperienceItem>();
  Register<ExperienceMenuItem>();
  RegisterWindow<ExperienceOpen>(ExperienceOpen::kTemplate, {.atOnce = true});
  Register<ExperiencePointItem>();
  Register<ExperienceRayItem>();
  Register<ExperienceTaskItem>();
  Register<ExperienceTaskView>();
  Register<ExperienceView>({ExperienceView::kTemplate});
  Register<FourteenDayItemView>();
  Register<FourteenDaySignView>();
  Register<FourteenDayView>({FourteenDayView::kTemplate});
  Register<GrowthBoxItem>();
  Register<GrowthChapterItem>();
  Register<GrowthTaskItem>();
  Register<GrowthTasksView>({GrowthTasksView::kTemplate});
  Register<OpenServerGiftItem>();
  Register<OpenServerGiftView>({OpenServerGiftView::kTemplate});
  Register<OpenServerOnlyBuyItem>();
  Register<OpenServerOnlyBuyView>({OpenServerOnlyBuyView::kTemplate});
  Register<OpenServerRankItem>();
  Register<OpenServerRankView>({OpenServerRankView::kTemplate});
  Register<SevenDayTargetCell>();
  Register<SevenDayTargetCellList>();
  Register<SevenDayTargetTaskItemCell>();
  // Closed by a note in the same way as DarksteelView, with a constant of its own.
  RegisterWindow<SevenDayTargetView>(SevenDayTargetView::kTemplate,
                                     {.closedBy = NotificationConstant::CLOSE_SEVEN_DAY_TARGET_VIEW});
  Register<SevenRankContentItem>();
  Register<SevenRankMenuItem>();
  Register<SevenRankPanel>({SevenRankPanel::kTemplate});
  Register<SevenRankRewardPanel>({SevenRankRewardPanel::kTemplate});
  Register<SprintItem>();
  Register<SprintLevelView>({SprintLevelView::kTemplate});
  Register<SprintPanelView>({SprintPanelView::kTemplate});
  Register<SprintPowerView>({SprintPowerView::kTemplate});
  Register<SrRSubItem>();
  Register<WelfareBtn>();
  Register<WelfareView>({WelfareView::kTemplate});
  Register<Welfare_AwardFindItem>();
  Register<Welfare_AwardFindPanel>({Welfare_AwardFindPanel::kTemplate});
  Register<Welfare_OnlineAwardItem>();
  Register<Welfare_OnlineAwardView>({Welfare_OnlineAwardView::kTemplate});
  Register<Welfare_Panel_LevelGift>({Welfare_Panel_LevelGift::kTemplate});
  Register<Welfare_Panel_LevelGiftItem>();

  // Each line ties a command code to the function that deals with it. Where the function has
  // another name than the command, as AnswerInfo, Award and questionNaire do, this table is the
  // place to find the link.
  CommandManager::Bind(ProtocolOut::CMD_AWARDRETRIEVE_GET, &Message::WelfareMessage::CMD_AWARDRETRIEVE_GET);
  CommandManager::Bind(ProtocolOut::CMD_AWARDRETRIEVE_INFO, &Message::WelfareMessage::AnswerInfo);
  CommandManager::Bind(ProtocolOut::CMD_CHECKIN_EXTRAMESSAGE, &Message::WelfareMessage::CMD_CHECKIN_EXTRAMESSAGE);
  CommandManager::Bind(ProtocolOut::CMD_CHECKIN_REWARD, &Message::WelfareMessage::Award);
  CommandManager::Bind(ProtocolOut::CMD_DAILY_SOLAR_REWARD, &Message::WelfareMessage::CMD_DAILY_SOLAR_REWARD);
  // The task commands go to ChengZhangMessage and the two FOUND commands to FundMessage, though
  // the list is sorted by command and so mixes them with those of WelfareMessage.
  CommandManager::Bind(ProtocolOut::CMD_FINISH_TASK, &Message::ChengZhangMessage::CMD_FINISH_TASK);
  CommandManager::Bind(ProtocolOut::CMD_FINISH_TASK_ONE, &Message::ChengZhangMessage::CMD_FINISH_TASK_ONE);
  CommandManager::Bind(ProtocolOut::CMD_FOUND_AWARD_GET, &Message::FundMessage::CMD_FOUND_AWARD_GET);
  CommandManager::Bind(ProtocolOut::CMD_FOUND_INFO, &Message::FundMessage::CMD_FOUND_INFO);
  CommandManager::Bind(ProtocolOut::CMD_GET_TASKREWARD, &Message::ChengZhangMessage::CMD_GET_TASKREWARD);
  CommandManager::Bind(ProtocolOut::CMD_LEVELGIFT_REWARD, &Message::WelfareMessage::CMD_LEVELGIFT_REWARD);
  CommandManager::Bind(ProtocolOut::CMD_ONLINE_AWARD_INFO, &Message::WelfareMessage::CMD_ONLINE_AWARD_INFO);
  // A different command from CMD_ONLINE_AWARD_INFO in spite of the likeness, with a function of
  // its own. Only the other one is also named under AskAnew below.
  CommandManager::Bind(ProtocolOut::CMD_ONLINE_REWARD_INFI, &Message::WelfareMessage::CMD_ONLINE_REWARD_INFI);
  CommandManager::Bind(ProtocolOut::CMD_QUESTIONNAIRE_COMMIT, &Message::WelfareMessage::CMD_QUESTIONNAIRE_COMMIT);
  CommandManager::Bind(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, &Message::WelfareMessage::questionNaire);
  CommandManager::Bind(ProtocolOut::CMD_REWADBOX_INFO, &Message::ChengZhangMessage::CMD_REWADBOX_INFO);
  CommandManager::Bind(ProtocolOut::CMD_SUBSTASKS_INFO, &Message::ChengZhangMessage::CMD_SUBSTASKS_INFO);
  // Names two requests by message type and one by command code. C2SGetOneSprintServerType is what
  // OpenServerRankProxy::RequestRankInfo sends, and it only asks for state. The claim from
  // RequestTakeReward isn't listed: a claim or a purchase changes something on the server, so
  // think twice before adding one.
  AskAnew<msg::C2SGetOneSprintServerType, msg::C2SGetOneSprintType>({ProtocolOut::CMD_ONLINE_AWARD_INFO});

  // Depends on two features, so the lambda tests them itself where other points name one under
  // feature. The tests run from left to right, and the proxy is asked only when both features are
  // open.
  AddRedPoint({.id = RedPointType::ACTIVITY_AWARDFIND, .parent = RedPointType::ACTIVITY_MAIN, .lit = [] {
                 return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN) &&
                        SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_AWARDFIND) &&
                        Welfare_AwardFindProxy::Instance()->IsHaveGetFreeAward();
               }});
  // Has neither parent nor feature, so the proxy alone decides. BtnDarksteel below shows this
  // point as its dot.
  AddRedPoint({.id = RedPointType::DARKSTEEL, .lit = [] { return DarksteelRewardProxy::Instance().IsRedPoint(); }});
  AddRedPoint({.id = RedPointType::EXPERIENCE, .feature = OpenSystemType::OPEN_SYSTEM_EXPERIENCE, .lit = [] {
                 return ExperienceProxy::Instance().IsShowRed();
               }});
  AddRedPoint({.id = RedPointType::FOURTEENDAY, .feature = OpenSystemType::OPEN_SYSTEM_FOURTEEN_DAY, .lit = [] {
                 return FourteenDayProxy::Instance().IsReward();
               }});
  // Has no test of its own. The three points that follow name it as their parent, and BtnSprint
  // shows it as its dot.
  AddRedPoint({.id = RedPointType::SPRINT, .feature = OpenSystemType::OPEN_SYSTEM_SPRINT});
  // Lit while at least one gear is ready to claim: with gear 1 taken and gear 2 ready it is on,
  // and before the server names a race it is off. OpenServerRankProxy asks for an update of this
  // very id after new states arrive, so the two must keep using the same one.
  AddRedPoint({.id = RedPointType::SPRINT_OPEN_SERVER,
               .parent = RedPointType::SPRINT,
               .feature = OpenSystemType::OPEN_SYSTEM_OPENSERVER_SPRINT,
               .lit = [] { return OpenServerRankProxy::Instance().HaveRewardsUntake(); }});
  // Unlike its sibling above, this point names no feature, so a closed feature has to show in the
  // proxy's own answer. The next one works likewise.
  AddRedPoint({.id = RedPointType::EVERY_DAY_GIFT, .parent = RedPointType::SPRINT, .lit = [] {
                 return EveryDayGiftProxy::Instance().IsRedPoint();
               }});
  AddRedPoint({.id = RedPointType::EVERY_DAY_TASK_FINISH_REWARD, .parent = RedPointType::SPRINT, .lit = [] {
                 return EveryDayTaskFinishRewardProxy::Instance().IsRedPoint();
               }});
  // Shares its proxy and method with SPRINT_LEVEL below. The two differ in the id, the feature and
  // the type passed to IsShowRed, and these three have to be changed together when one is copied
  // for a new kind.
  AddRedPoint({.id = RedPointType::SPRINT_POWER,
               .parent = RedPointType::NEW_SERVER,
               .feature = OpenSystemType::OPEN_SYSTEM_POWER_SPRINT,
               .lit = [] { return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_POWER_TYPE); },
               .turn = 3});
  AddRedPoint({.id = RedPointType::SPRINT_LEVEL,
               .parent = RedPointType::NEW_SERVER,
               .feature = OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT,
               .lit = [] { return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_LEVEL_TYPE); },
               .turn = 3});

  namespace N = NotificationConstant;
  // Day 8 still belongs to the ranks and day 9 is the first without them. Being static constexpr,
  // it can be called from the lambdas below without a capture; an ordinary local would have to be
  // captured.
  static constexpr auto ranksNoMore = [] { return Message::ExpAddMessage::ServerDays > 8; };
  // No feature is named, so IsOpen alone decides whether the button shows, while the dot follows
  // IsRedPoint through its point. The two are separate answers of one proxy.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnDarksteel",
            .press = Sends(N::SHOW_DARKSTEEL_VIEW),
            .sound = "ui_zuduipingtai",
            .shows = [] { return DarksteelRewardProxy::Instance().IsOpen(); },
            .dot = RedPointType::DARKSTEEL});
  // Calls the proxy directly instead of sending a note as the entries with Sends do. It has no
  // test under shows either, so the feature is its only condition.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnWelfare",
            .press = [] { WelfareProxy::initData(0); },
            .sound = "ui_fuli",
            .feature = OpenSystemType::OPEN_SYSTEM_WELFARE});
  // Dot and glow rest on the same answer: the point FOURTEENDAY is lit by IsReward, which glows
  // asks as well. Change the test in both places, or the button may glow without a dot.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnFourteenDay",
            .press = Sends(N::SHOW_FOURTEEN_DAY_VIEW),
            .sound = "ui_zuduipingtai",
            .feature = OpenSystemType::OPEN_SYSTEM_FOURTEEN_DAY,
            .shows = [] { return !FourteenDayProxy::Instance().IsClose(); },
            .dot = RedPointType::FOURTEENDAY,
            .glows = [] { return FourteenDayProxy::Instance().IsReward(); }});
  // Shows from day 1 to day 8. The press tests the end again, because a button drawn on day 8 may
  // still be on the screen when the count reaches 9; it then gives a tip instead of opening the
  // ranks. A count of 0 hides the button.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnSevenDay",
            .press = [] { ranksNoMore() ? Tip(21801021) : NoteSender::SendNotification(N::OPEN_SEVENRANK); },
            .sound = "ui_zuduipingtai",
            .shows = [] { return Message::ExpAddMessage::ServerDays >= 1 && !ranksNoMore(); }});
  // Names no feature, test or dot, so this entry sets no condition for the button.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnGrowthTask",
            .press = Sends(N::STRONG_OPEN),
            .sound = "ui_renwulan"});
  // Glows whatever its dot says, since the test is a constant. Whether it shows is asked of
  // SprintProxy, not of SystemOpenProxy as in the red point for award finding, so a change to one
  // check doesn't reach the other.
  AddEntry({.strip = EntryStrip::Tips,
            .button = "Layout/BtnSprint",
            .press = Sends(N::SHOW_SPRINT_PANEL_VIEW),
            .sound = "ui_zuduipingtai",
            .shows = [] { return SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_OPENSERVER_SPRINT); },
            .dot = RedPointType::SPRINT,
            .glows = [] { return true; }});
  // The feature OPEN_SYSTEM_EXPERIENCE is named by the red point and not by this entry, so here it
  // governs the dot and not the button.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/BtnExpTask",
            .press = Sends(N::SHOW_EXPERIENCE_VIEW),
            .sound = "ui_baitan",
            .dot = RedPointType::EXPERIENCE});
  // Needs an open feature, a scene that shows the chat group and a find from AwardFindProxy, which
  // is asked only when the scene fits. The feature is OPEN_SYSTEM_AWARDRETRIEVE, while the red
  // point for award finding tests OPEN_SYSTEM_AWARDFIND: opening one doesn't open the other.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/BottonBtns/BtnAwardFind",
            .press = Sends(N::SHOW_AWARDFIND_VIEW),
            .feature = OpenSystemType::OPEN_SYSTEM_AWARDRETRIEVE,
            .shows = [] { return SceneShows(SceneGroup::Chat) && AwardFindProxy::Instance().IsFind(); }});
  // This function adds no red point for the feature, so the mark comes from a test under lit
  // instead of a dot. The same test makes the button glow, so the two go on and off by one answer,
  // while Runs decides apart from them whether the button shows.
  AddEntry({.strip = EntryStrip::Tips,
            .button = "Layout/btnSevenTarget",
            .press = Sends(N::SHOW_SEVEN_DAY_TARGET_VIEW),
            .feature = OpenSystemType::OPEN_SYSTEM_SEVEN_DAY_TARGET,
            .shows = [] { return SevenDayTargetProxy::Instance().Runs(); },
            .lit = [] { return SevenDayTargetProxy::Instance().GetIsShowRedPoint(); },
            .glows = [] { return SevenDayTargetProxy::Instance().GetIsShowRedPoint(); }});
}

}  // namespace G
