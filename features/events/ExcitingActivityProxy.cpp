/*
 * Takes in the server's opening and closing of activities and routes each opening to the code that
 * fills the records of its kind. The map dicActivity says which kinds are open, while their
 * records lie beside it. A change to that map also bumps StateChangeTime. After an opening,
 * Changed refreshes the red point and then tells the page of that kind; a closing tells the panel
 * as a whole.
 */
#include "features/events/ExcitingActivityProxy.h"

#include "features/events/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Events.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

// On is given nothing but the handler, so the parameter type of each method decides which message
// it answers.
void ExcitingActivityProxy::Init() {
  On(&ExcitingActivityProxy::AddActivityOpen);
  On(&ExcitingActivityProxy::RemoveActivityOpen);
  On(&ExcitingActivityProxy::ReceiveRechargeAward);
  On(&ExcitingActivityProxy::ReceiveCostAward);
  On(&ExcitingActivityProxy::ActivityBuyThemeGift);
  On(&ExcitingActivityProxy::ActivityGetEveryday);
  On(&ExcitingActivityProxy::ActivityGetTarget);
  On(&ExcitingActivityProxy::ActivitySelectGift);
  On(&ExcitingActivityProxy::ActivitySevenLoginRefresh);
  On(&ExcitingActivityProxy::ActivitySpecialTimeRefresh);
  On(&ExcitingActivityProxy::ActivityWabao);
  On(&ExcitingActivityProxy::ActivityWabaoStageReward);
  On(&ExcitingActivityProxy::ActivityCostLeagueAward);
  On(&ExcitingActivityProxy::ActivityCostLeagueRefresh);
  On(&ExcitingActivityProxy::ActivityCostLeagueScore);
  DataModelManager::RegisterDataModel(this);
}

Ptr<ExcitingActivityVo> ExcitingActivityProxy::Activity(Type kind) const { return ValueOr(dicActivity, kind); }

// Needs both the unlocked system and at least one open activity; otherwise there would be nothing
// to show.
bool ExcitingActivityProxy::ShowExcitingActivity() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_EXCITING_ACTIVITY) && !dicActivity.empty();
}

// Closed while it is filled: one whose rewards can't be read stays so, and shows no half of its records. One that was
// open already brings its new totals this way.
void ExcitingActivityProxy::AddActivityOpen(const msg::S2CActivityOpen& open) {
  // A new object for each opening, so its list of theme gift offers starts empty and
  // FillThemeGifts can append to it.
  const auto activity = New<ExcitingActivityVo>(static_cast<Type>(open.id), open.startTime, open.endTime.Text());
  dicActivity.erase(activity->id);
  Fill(*activity, open);
  dicActivity[activity->id] = activity;
  ++SystemOpenProxy::Instance()->StateChangeTime;
  // Has to follow the insertion: the theme gift and hunt red points look their activity up through
  // Activity, which finds only what is in the map.
  Changed(activity->id);
}

void ExcitingActivityProxy::RemoveActivityOpen(const msg::S2CActivityClose& close) {
  // Closing a kind that isn't open ends here, without touching the counter or the view.
  if (dicActivity.erase(static_cast<Type>(close.id)) == 0) return;
  ++SystemOpenProxy::Instance()->StateChangeTime;
  UpdatePoint();
  SendNotification(NotificationConstant::UPDATE_EXCITING_ACTIVITY_VIEW);
}

// The steps that he has taken are only told anew with the player's own record.
static ExcitingTotalVo ExcitingTotal(const auto& records, const ExcitingTotalVo& known, bool withOwn) {
  // Built apart from known, which is the same record that Fill then assigns the result to, so the
  // taken steps are read before they are overwritten. Apart from steps and taken, the fields start
  // from their defaults.
  ExcitingTotalVo total;
  for (const auto& step : records) total.steps.push_back({step.id, step.needScore, ExcitingRewards(step.reward)});
  if (!withOwn) total.taken = known.taken;
  return total;
}

void ExcitingActivityProxy::Fill(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  switch (activity.id) {
    case Type::CumulativeRecharge: {
      const auto& own = open.activityCumulativeRechargeMsg;
      // On the first opening this creates an empty record, so there is a valid one to carry taken
      // steps over from.
      auto& total = totals[activity.id];
      total = ExcitingTotal(open.activityCumulativeRechargeBaseMsg, total, bool(own));
      // Must come after the assignment above, which replaces the whole record and would wipe the
      // total set here.
      if (own) SetTotal(activity.id, own->recharge, own->periodAwards);
      return;
    }
    case Type::CumulativeCost: {
      const auto& own = open.activityCumulativeCostMsg;
      auto& total = totals[activity.id];
      total = ExcitingTotal(open.activityCumulativeCostBaseMsg, total, bool(own));
      if (own) SetTotal(activity.id, own->cost, own->periodAwards);
      return;
    }
    case Type::ThemeGift:
      // The offers are stored in the activity itself, which is why this filler gets it and the
      // ones below don't.
      return FillThemeGifts(activity, open);
    case Type::ServerRecharge:
      return FillServerRecharge(open);
    case Type::OptionalGift:
      return FillSelectGifts(open);
    case Type::SevenLogin:
      return FillSevenLogin(open);
    case Type::SpecialTime:
      return FillSpecialTime(open);
    case Type::HuntTreasure:
      return FillHunt(open);
    case Type::CostLeague:
      return FillCostLeague(open);
  }
}

Ptr<ExcitingActivityVo> ExcitingActivityProxy::ActivityForReply(Type kind, std::string_view name) const {
  // A reply can arrive after its activity has closed. The caller then gets null and has to stop;
  // the name serves only the log.
  const auto activity = Activity(kind);
  if (!activity) DebugUtil::log(Format("===> ExcitingActivity {0} ISOVER", name), DebugUtil::ERROR);
  return activity;
}

void ExcitingActivityProxy::TellPage(Type kind) {
  namespace N = NotificationConstant;
  // At1 counts from 1, so the kind with value 1 picks the recharge page and 9 the cost league. The
  // entries must keep the order of the enum's values.
  static constexpr std::array<NoteName<>, 9> kUpdates{
      N::UPDATE_EXCITING_RECHARGE_VIEW,  N::UPDATE_EXCITING_COST_VIEW,
      N::UPDATE_EXCITING_THEMEGIFT_VIEW, N::UPDATE_EXCITING_SERVER_RECHARGE_VIEW,
      N::UPDATE_OPTIONAL_GIFT_VIEW,      N::UPDATE_SEVEN_LOGIN_VIEW,
      N::UPDATE_SPECIAL_TIME_VIEW,       N::UPDATE_HUNT_TREASURE_VIEW,
      N::UPDATE_COST_LEAGUE_VIEW};
  // A kind outside the table gets the empty NoteName, and nothing is sent.
  if (const auto update = At1(kUpdates, static_cast<int>(kind), NoteName<>()); update.name) SendNotification(update);
}

// For changes that can alter the red point; where only the page has to redraw, TellPage alone will
// do.
void ExcitingActivityProxy::Changed(Type kind) {
  UpdatePoint();
  TellPage(kind);
}

// One red point stands for all kinds together, so there is no kind to pass.
void ExcitingActivityProxy::UpdatePoint() { RedPointMgr::CheckRefPoint(RedPointType::EXCITING_ACTIVITY); }

}  // namespace G
