/*
 * Plugs the event features into the framework. RegisterEvents is the one function visible outside;
 * it calls a static helper per feature group, which provides mediators and proxies, registers
 * views and list items and, as needed, binds commands to message handlers and adds red points. It
 * then adds the buttons that open the features, most of them tied to those red points by id.
 * Proxies are reached through Instance() inside the lambdas, so conditions are read afresh on each
 * call and nothing here holds on to a proxy.
 */
#include "config/StaticGroup.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/ActivityHundredMessage.h"
#include "features/events/ActivityHundredProxy.h"
#include "features/events/CarnivalProxy.h"
#include "features/events/CumulativeProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/MergeServerProxy.h"
#include "features/events/NewAreaActivitySVO.h"
#include "features/events/NewAreaMessage.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OperateMessage.h"
#include "features/events/OperateProxy.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/RotatePowerRankProxy.h"
#include "features/events/RotateTodayPayRankProxy.h"
#include "features/events/camp/HundredRidersMediator.h"
#include "features/events/carnival/CarnivalMediator.h"
#include "features/events/cumulative/CumulativeMediator.h"
#include "features/events/exciting/CostLeagueMediator.h"
#include "features/events/exciting/ExcitingActivityMediator.h"
#include "features/events/exciting/ExcitingServerRechargeMediator.h"
#include "features/events/exciting/ExcitingStepsMediator.h"
#include "features/events/exciting/ExcitingThemeGiftMediator.h"
#include "features/events/exciting/HuntTreasureMediator.h"
#include "features/events/exciting/SevenLoginMediator.h"
#include "features/events/exciting/SpecialTimeMediator.h"
#include "features/events/mergeserver/MergeServerActiveTaskMediator.h"
#include "features/events/mergeserver/MergeServerBuyMediator.h"
#include "features/events/mergeserver/MergeServerInvestmentMediator.h"
#include "features/events/mergeserver/MergeServerPanelMediator.h"
#include "features/events/mergeserver/MergeServerPowerMediator.h"
#include "features/events/mergeserver/MergeServerPowerRankMediator.h"
#include "features/events/mergeserver/MergeServerPowerUpMediator.h"
#include "features/events/newarea/ActivityConsumeMediator.h"
#include "features/events/newarea/ActivityFunctionalMediator.h"
#include "features/events/newarea/ActivityFundMediator.h"
#include "features/events/newarea/FundTrackMediator.h"
#include "features/events/newarea/NewAreaActivityMediator.h"
#include "features/events/newarea/NewAreaDrawMediator.h"
#include "features/events/newarea/NewAreaRechargeMediator.h"
#include "features/events/newarea/TotalRechargeGoldMediator.h"
#include "features/events/operating/OperateMediator.h"
#include "features/events/operating/OperatePageItem.h"
#include "features/events/rotating/RotateActivityPlanPanelMediator.h"
#include "features/events/rotating/RotatePowerRankMediator.h"
#include "features/events/rotating/RotateTodayPayRankMediator.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

static void RegisterMergeServerEvents() {
  Provide<MergeServerActiveTaskMediator>();
  Provide<MergeServerBuyMediator>();
  Provide<MergeServerInvestmentMediator>();
  Provide<MergeServerPanelMediator>();
  Provide<MergeServerPowerMediator>();
  Provide<MergeServerPowerRankMediator>();
  Provide<MergeServerPowerUpMediator>();
  Provide<MergeServerProxy>();

  // Views are registered together with their template, list items without one. The same split runs
  // through the helpers below.
  Register<MergeServerActiveTaskAwardItem>();
  Register<MergeServerActiveTaskItem>();
  Register<MergeServerActiveTaskView>({MergeServerActiveTaskView::kTemplate});
  Register<MergeServerBuyItem>();
  Register<MergeServerBuyView>({MergeServerBuyView::kTemplate});
  Register<MergeServerInvestmentItem>();
  Register<MergeServerInvestmentView>({MergeServerInvestmentView::kTemplate});
  Register<MergeServerPanelView>({MergeServerPanelView::kTemplate});
  Register<MergeServerPowerItem>();
  Register<MergeServerPowerRankItem>();
  Register<MergeServerPowerRankView>({MergeServerPowerRankView::kTemplate});
  Register<MergeServerPowerUpAwardItem>();
  Register<MergeServerPowerUpItem>();
  Register<MergeServerPowerUpView>({MergeServerPowerUpView::kTemplate});
  Register<MergeServerPowerView>({MergeServerPowerView::kTemplate});

  // An activity that has ended keeps its records, but gives nothing more.
  using Model = MergeServerProxy;
  using Kind = MergeServerActivityType;
  // Each row ties a red point to the activity that must be open and to the proxy method that then
  // decides. Point and kind do not always share a name: MERGESERVER_BUY and MERGESERVER_POWER both
  // hang on Kind::PowerRank, so the end of that one activity puts out both.
  const std::tuple<int, Kind, bool (Model::*)() const> checks[] = {
      {RedPointType::MERGESERVER_ACTIVETASK, Kind::ActiveTask, &Model::isActiveTaskRed},
      {RedPointType::MERGESERVER_BUY, Kind::PowerRank, &Model::isBuyRed},
      {RedPointType::MERGESERVER_INVESTMENT, Kind::Investment, &Model::isInvestmentRed},
      {RedPointType::MERGESERVER_POWER, Kind::PowerRank, &Model::isPowerRed},
      {RedPointType::MERGESERVER_POWERUP, Kind::PowerUp, &Model::isPowerUpRed},
  };
  for (const auto& [point, kind, check] : checks) {
    // kind and check are captured by value because the lambda is kept after the local table is
    // gone. A reference would point into an array that ends with this function.
    AddRedPoint({.id = point, .parent = RedPointType::MERGESERVER, .lit = [kind, check] {
                   // The open test stands first, so the check is not run for a closed activity.
                   // The brackets round Instance().*check are required, as a call binds tighter
                   // than .* does.
                   return Model::Instance().Activity(kind).isOpen && (Model::Instance().*check)();
                 }});
  }
  // Kept out of the table because isPowerRankRed is passed as a plain function that needs no
  // instance, and so does not fit a column of const member pointers. That function alone decides,
  // with no open test added here.
  AddRedPoint(
      {.id = RedPointType::MERGESERVER_POWERRANK, .parent = RedPointType::MERGESERVER, .lit = &Model::isPowerRankRed});
  // The parent follows its children here, while the rotating and new server points are added
  // parent first. AddRedPoint therefore has to go on accepting a parent id that has not been added
  // yet.
  AddRedPoint(
      {.id = RedPointType::MERGESERVER, .lit = [] { return Model::Instance().isOpen() && Model::Instance().isRed(); }});
}

// Pages of the collect window.
static void RegisterCollectEvents() {
  Provide<CarnivalMediator>();
  Provide<CarnivalProxy>();
  Provide<CumulativeCostMediator>();
  Provide<CumulativeCostProxy>();
  Provide<CumulativeRechargeMediator>();
  Provide<CumulativeRechargeProxy>();

  Register<CarnivalRewardItem>();
  Register<CarnivalTaskItem>();
  Register<CarnivalView>({CarnivalView::kTemplate});
  Register<CumulativeCostItemView>();
  Register<CumulativeCostView>({CumulativeCostView::kTemplate});
  Register<CumulativeRechargeItemView>();
  Register<CumulativeRechargeView>({CumulativeRechargeView::kTemplate});

  // Of these three points only the carnival names a feature as well; the two below rest on their
  // proxy's RedPoint() alone.
  AddRedPoint({.id = RedPointType::COLLECT_CARNIVAL,
               .parent = RedPointType::COLLECT,
               .feature = OpenSystemType::OPEN_SYSTEM_CARNIVAL,
               .lit = [] { return CarnivalProxy::Instance().RedPoint(); }});
  AddRedPoint({.id = RedPointType::CUMULATIVE_RECHARGE, .parent = RedPointType::COLLECT, .lit = [] {
                 return CumulativeRechargeProxy::Instance().RedPoint();
               }});
  AddRedPoint({.id = RedPointType::CUMULATIVE_COST, .parent = RedPointType::COLLECT, .lit = [] {
                 return CumulativeCostProxy::Instance().RedPoint();
               }});
}

static void RegisterRotatingEvents() {
  Provide<RotateActivityPlanPanelMediator>();
  Provide<RotateActivityProxy>();
  Provide<RotatePowerRankMediator>();
  Provide<RotatePowerRankProxy>();
  Provide<RotateTodayPayRankMediator>();
  Provide<RotateTodayPayRankProxy>();

  Register<RotateActivityPlanPanelView>({RotateActivityPlanPanelView::kTemplate});
  Register<RotatePowerAwardItem>();
  Register<RotatePowerFristRankItem>();
  Register<RotatePowerRankItem>();
  Register<RotatePowerRankView>({RotatePowerRankView::kTemplate});
  Register<RotateTodayBuyItem>();
  Register<RotateTodayPayRankView>({RotateTodayPayRankView::kTemplate});
  Register<RotateTodayRankItem>();

  AddRedPoint(
      {.id = RedPointType::ROTATE_ACTIVITY_PLAN, .lit = [] { return RotateActivityProxy::Instance().isRedAll(); }});
  // A child's id is the parent's id plus the kind, so a kind of 3 gets ROTATE_ACTIVITY_PLAN + 3.
  // This needs the kinds from Gem to Mount, both included, to run without gaps, and RedPointType
  // to list its ids in the same order. A kind inserted in one enum alone would shift the points
  // onto the wrong activities.
  for (int kind = RotateKind::Gem; kind <= RotateKind::Mount; ++kind) {
    AddRedPoint({.id = RedPointType::ROTATE_ACTIVITY_PLAN + kind,
                 .parent = RedPointType::ROTATE_ACTIVITY_PLAN,
                 .lit = [kind] { return RotateActivityProxy::Instance().isRedByType(kind); }});
  }
}

// Adds no red point: the button for these activities asks OperateProxy::haveRewardUnTaken itself,
// further down in RegisterEvents.
static void RegisterOperatingEvents() {
  Provide<OperateMediator>();
  Provide<OperateProxy>();

  Register<OperateItem>();
  Register<OperatePageItem>();
  Register<OperateView>({OperateView::kTemplate});

  using Message::OperateMessage;
  CommandManager::Bind(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_INFO, &OperateMessage::dynoperatingActivityInfo);
  CommandManager::Bind(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_LIST, &OperateMessage::dynoperatingActivityList);
  CommandManager::Bind(ProtocolOut::CMD_DYNOPERATING_GET_AWARD, &OperateMessage::CMD_DYNOPERATING_GET_AWARD);
}

static void RegisterNewArea() {
  Provide<AccumulativeRechargeMediator>();
  Provide<ActivityConsumeMediator>();
  Provide<ActivityFunctionalMediator>();
  Provide<ActivityFundMediator>();
  Provide<DailyCumulativeRechargeMediator>();
  Provide<DailyRechargeMediator>();
  Provide<FundTrackMediator>();
  Provide<NewAreaActivityMediator>();
  Provide<NewAreaDrawMediator>();
  Provide<NewAreaProxy>();
  Provide<SingleOrderRechargeMediator>();
  Provide<TotalRechargeGoldMediator>();

  Register<AccumulativeRechargePage>({AccumulativeRechargePage::kTemplate});
  Register<ActivityConsumeItem>();
  Register<ActivityConsumePage>({ActivityConsumePage::kTemplate});
  Register<ActivityFunctionalItem>();
  Register<ActivityFunctionalPage>({ActivityFunctionalPage::kTemplate});
  Register<ActivityFundItem>();
  Register<ActivityFundPage>({ActivityFundPage::kTemplate});
  Register<DailyCumulativeRechargePage>({DailyCumulativeRechargePage::kTemplate});
  Register<DailyRechargePage>({DailyRechargePage::kTemplate});
  // One page class serves two templates, for the level fund and the login reward, so a change to
  // FundTrackPage touches both.
  Register<FundTrackPage>({FundTrackPage::kLevelFund, FundTrackPage::kLoginReward});
  Register<FundTrackRow>();
  Register<NewAreaActivityItem>();
  RegisterWindow<NewAreaActivityPanel>(NewAreaActivityPanel::kTemplate,
                                       {.closedBy = NotificationConstant::CLOSE_NEWAREAACTIVITY});
  Register<NewAreaDrawPage>({NewAreaDrawPage::kTemplate});
  Register<RechargeRewardItem>();
  Register<SingleOrderRechargePage>({SingleOrderRechargePage::kTemplate});
  Register<TotalRechargeGoldView>({TotalRechargeGoldView::kTemplate});
  Register<TotalRechargeTypeGoldItemView>();

  using Message::NewAreaMessage;
  // NewAreaMessage handles more than the operating activities: the invest fund, seven-day ranking
  // and VIP commands come to it too. Handler names must be written as the class declares them, odd
  // spellings included.
  CommandManager::Bind(ProtocolOut::CMD_INVESTFUND_BUY, &NewAreaMessage::investFundBuy);
  CommandManager::Bind(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, &NewAreaMessage::OnResponseAreaActivitys);
  CommandManager::Bind(ProtocolOut::CMD_OPERATING_CHOU_INFO, &NewAreaMessage::OnResponseLuckyDraw);
  CommandManager::Bind(ProtocolOut::CMD_OPERATING_GET_AWARD, &NewAreaMessage::OnResponseGetRewrad);
  CommandManager::Bind(ProtocolOut::CMD_SEVEN_RANK_INFO, &NewAreaMessage::OnResponse7RankInfo);
  CommandManager::Bind(ProtocolOut::CMD_SEVEN_RANK_REWARD, &NewAreaMessage::OnResponse7RankReward);
  CommandManager::Bind(ProtocolOut::CMD_VIP_BUY, &NewAreaMessage::OnResponseVIPBuy);
  CommandManager::Bind(ProtocolOut::CMD_VIP_INFO, &NewAreaMessage::OnResponseVIPINFO);

  // Has no test of its own. It serves as the parent of NEW_SERVER_FUND and as the dot of the new
  // server button.
  AddRedPoint({.id = RedPointType::NEW_SERVER});
  AddRedPoint({.id = RedPointType::NEW_SERVER_FUND, .parent = RedPointType::NEW_SERVER, .lit = [] {
                 constexpr int kDailyFund = 19;
                 // Record 19 of StartSLabelPo is looked up on each call, not at registration, so
                 // this lookup does not need the config tables to be loaded when the helper runs.
                 return NewAreaProxy::Instance()->getDailyFundRedPoint(Find<StartSLabelPo>(kDailyFund));
               }});
}

static void RegisterHundredRiders() {
  Provide<ActivityHundredProxy>();
  Provide<HundredRidersMediator>();

  Register<HundredRidersBoard>({HundredRidersBoard::kTemplate});
  RegisterWindow<HundredRidersRanking>(HundredRidersRanking::kTemplate, {.atOnce = true});

  using Message::ActivityHundredMessage;
  // The commands say BAIQI where the classes say Hundred. Both belong to this one feature, so a
  // search needs both words.
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_CAMP_INFO, &ActivityHundredMessage::baiqiCampInfo);
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_LEAVE_CAMP, &ActivityHundredMessage::leaveCamp);
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_RAID_CAMP, &ActivityHundredMessage::baiqiRaidCamp);
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_RAID_EMPTY, &ActivityHundredMessage::baiqiRaidEmpty);
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_RAID_MATCH, &ActivityHundredMessage::baiqiRaidMatch);
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_RAID_MONSTER_INFO, &ActivityHundredMessage::baiqiRaidMonsterInfo);
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_RANK_INFO, &ActivityHundredMessage::baiqiRankInfo);
  CommandManager::Bind(ProtocolOut::CMD_BAIQI_WAVE_INFO, &ActivityHundredMessage::baiqiWaveInfo);
}

static void RegisterExcitingActivities() {
  Provide<CostLeagueMediator>();
  Provide<ExcitingActivityMediator>();
  Provide<ExcitingActivityProxy>();
  Provide<ExcitingCostMediator>();
  Provide<ExcitingRechargeMediator>();
  Provide<ExcitingServerRechargeMediator>();
  Provide<ExcitingThemeGiftMediator>();
  Provide<HuntTreasureMediator>();
  Provide<SevenLoginMediator>();
  Provide<SpecialTimeMediator>();

  Register<CostLeagueItem>();
  Register<CostLeagueView>({CostLeagueView::kTemplate});
  Register<ExcitingActivityView>({ExcitingActivityView::kTemplate});
  Register<ExcitingCostItemView>();
  Register<ExcitingCostView>({ExcitingCostView::kTemplate});
  Register<ExcitingRechargeItemView>();
  Register<ExcitingRechargeView>({ExcitingRechargeView::kTemplate});
  Register<ExcitingServerRechargeGiftItem>();
  Register<ExcitingServerRechargeRechargeItem>();
  Register<ExcitingServerRechargeView>({ExcitingServerRechargeView::kTemplate});
  Register<ExcitingThemeGiftItemView>();
  Register<ExcitingThemeGiftView>({ExcitingThemeGiftView::kTemplate});
  Register<HuntTreasureView>({HuntTreasureView::kTemplate});
  Register<SevenLoginItemView>();
  Register<SevenLoginView>({SevenLoginView::kTemplate});
  Register<SpecialTimeItemView>();
  Register<SpecialTimeView>({SpecialTimeView::kTemplate});

  using Model = ExcitingActivityProxy;
  // Model now stands for ExcitingActivityProxy; the alias is local and unrelated to the one in
  // RegisterMergeServerEvents. A row names no activity type, since the loop works it out from the
  // red point's id.
  const std::pair<int, bool (Model::*)() const> checks[] = {
      {RedPointType::EXCITING_RECHARGE, &Model::RechargeRedPoint},
      {RedPointType::EXCITING_COST, &Model::CostRedPoint},
      {RedPointType::EXCITING_THEMEGIFT, &Model::ThemeGiftRedPoint},
      {RedPointType::EXCITING_OPEN_SERVER_RECHARGE, &Model::ServerRechargeRedPoint},
      {RedPointType::EXCITING_OPTIONAL_GIFT, &Model::OptionalGiftRedPoint},
      {RedPointType::EXCITING_SEVEN_LOGIN, &Model::SevenLoginRedPoint},
      {RedPointType::EXCITING_SPECIAL_TIME, &Model::SpecialTimeRedPoint},
      {RedPointType::EXCITING_HUNT_TREASURE, &Model::HuntTreasureRedPoint},
      {RedPointType::EXCITING_COST_LEAGUE, &Model::CostLeagueRedPoint},
  };
  for (const auto& [point, check] : checks) {
    // A red point's distance from EXCITING_ACTIVITY is its activity type: an id 4 above the parent
    // belongs to type 4. The two enums must keep the same order and gaps, or a point would be
    // gated by the state of another activity.
    const ExcitingActivityType kind{point - RedPointType::EXCITING_ACTIVITY};
    // The records of a closed one stay.
    AddRedPoint({.id = point, .parent = RedPointType::EXCITING_ACTIVITY, .lit = [check, kind] {
                   // The result of Activity() is itself the open test here, whereas the merge
                   // server reads isOpen from it. When it is false the check is not run.
                   return Model::Instance().Activity(kind) && (Model::Instance().*check)();
                 }});
  }
  // The tree lights it by all nine; this one only answers whoever asks for it alone.
  AddRedPoint({.id = RedPointType::EXCITING_ACTIVITY, .lit = [] {
                 using enum RedPointType::Id;
                 return std::ranges::any_of(std::array{EXCITING_RECHARGE, EXCITING_COST, EXCITING_THEMEGIFT},
                                            &RedPointChecker::CheckPoint);
               }});
}

void RegisterEvents() {
  RegisterNewArea();
  RegisterHundredRiders();
  RegisterCollectEvents();
  RegisterExcitingActivities();
  RegisterMergeServerEvents();
  RegisterOperatingEvents();
  RegisterRotatingEvents();
  AskAnew<msg::C2SHefuPowerRank, msg::C2SRotatePowerRankNowMsg, msg::C2SRotateTodayPayNowMsg>();

  namespace N = NotificationConstant;
  // Fields not named keep their defaults, and those named must follow the order of the struct, as
  // C++ demands of designated initialisers. This entry names no feature and leaves its showing to
  // isOpen(), which the test of the MERGESERVER point asks as well.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnMergeServer",
            .press = Sends(N::SHOW_MERGESERVER_PANEL_VIEW),
            .sound = "ui_zhujue",
            .shows = [] { return MergeServerProxy::Instance().isOpen(); },
            .dot = RedPointType::MERGESERVER});
  // OPEN_NEWAREAACTIVITY is sent with an activity id, and None asks for no particular one.
  // isInRechargeActivity is a field, not a method, so the button goes by the state last stored
  // there.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnNewServerChargeActivity",
            .press = Sends(N::OPEN_NEWAREAACTIVITY, NewAreaActivityIds::None),
            .sound = "ui_zhujue",
            .feature = OpenSystemType::OPEN_SYSTEM_NEWSERVER,
            .shows = [] { return NewAreaProxy::Instance()->isInRechargeActivity; },
            .dot = RedPointType::NEW_SERVER});
  // Uses lit where the other four entries use dot, since no red point is added for these
  // activities. haveRewardUnTaken brings the gears up to date as it looks, so an exchange that the
  // bag has just made possible counts on the next call, at the price of doing that work each time.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnTeHui",
            .press = Sends(N::OPERATE_VIEW_SHOW),
            .sound = "ui_zhujue",
            .feature = OpenSystemType::OPEN_SYSTEM_TEHUI,
            .shows = [] { return OperateProxy::Instance()->isInOperateActivity(); },
            .lit = [] { return OperateProxy::Instance()->haveRewardUnTaken(); }});
  // The dot goes by the red point tree, so all nine exciting activities can light it, not just the
  // three that the parent's own test asks.
  AddEntry({.strip = EntryStrip::Tips,
            .button = "Layout/BtnExcitingActivity",
            .press = Sends(N::SHOW_EXCITING_ACTIVITY_VIEW),
            .sound = "ui_zuduipingtai",
            .shows = [] { return ExcitingActivityProxy::Instance().ShowExcitingActivity(); },
            .dot = RedPointType::EXCITING_ACTIVITY});
  // Names a feature as well as a test of the proxy. The dot is the parent of the points for the
  // single kinds, so a further kind needs no entry of its own here.
  AddEntry({.strip = EntryStrip::Tips,
            .button = "Layout/BtnRotateActivityPlan",
            .press = Sends(N::SHOW_ROTATEACTIVITYPLAN_PANEL_VIEW),
            .sound = "ui_zhujue",
            .feature = OpenSystemType::OPEN_SYSTEM_ROTATE_ACTIVITY_OPEN,
            .shows = [] { return RotateActivityProxy::Instance().IsRotateActivityOpen(); },
            .dot = RedPointType::ROTATE_ACTIVITY_PLAN});
}

}  // namespace G
