/*
 * Takes in the server's messages about the exciting activities, keeps them as records, and tells
 * the views and the red point of a change. Init connects the handlers. An opening message builds
 * an activity, and Fill picks by its kind how the rest is read: the configured rows first, then
 * the player's own state. Later messages change parts of what the opening left behind. Much of
 * that lives in the proxy's own lists and not in the activity, so an opening clears or replaces
 * the lists of its kind.
 */
#include "config/helpers/StringUtil.h"
#include "features/events/ExcitingActivityProxy.h"
#include "framework/NotificationConstant.h"
#include "hud/main/CommonTips.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/messages/Events.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "util/TimerMgr.h"

namespace G {
namespace {

// Copies the parsed records out of their pointers, so the result holds values of its own. An empty
// text gives an empty list without reaching the parser; "5|10,6|2" gives two rewards.
std::vector<IdNumberVo> ExcitingRewards(Cell text) {
  std::vector<IdNumberVo> rewards;
  if (text.Empty()) return rewards;
  for (const auto& reward : StringUtil::GetIdNumberVoList(text)) rewards.push_back(*reward);
  return rewards;
}

// A state of 2 is Taken and 1 is Ready. Any other number, 0 as well as one that isn't known here,
// becomes NotYet, so a strange state doesn't offer a claim.
Claim ExcitingClaim(int state) {
  constexpr int kReady = 1, kTaken = 2;
  if (state == kTaken) return Claim::Taken;
  return state == kReady ? Claim::Ready : Claim::NotYet;
}

std::vector<ExcitingStepVo> ExcitingSteps(const auto& records) {
  std::vector<ExcitingStepVo> steps;
  for (const auto& step : records) steps.push_back({step.id, step.needScore, ExcitingRewards(step.reward)});
  return steps;
}

// An empty text takes nothing back.
void SetExcitingAwards(std::vector<int>& taken, Cell periodAwards) {
  // The text holds the full list of steps taken, so it replaces the old list and isn't added to
  // it: {1} and "1|3" give {1, 3}. Whoever needs an empty list for an empty text has to clear it
  // first, as FillRecharge and FillCost do.
  if (!periodAwards.Empty()) taken = text::Ints(periodAwards, '|', text::Bad::Skip);
}

// The place in the array is the slot of the pack, so the four texts must stay in this order.
ExcitingSelectGiftSingleVo ExcitingChoices(const msg::ActivitySelectGiftSingleMsg& pack) {
  return {pack.buyLimitTime, {pack.reward1.Text(), pack.reward2.Text(), pack.reward3.Text(), pack.reward4.Text()}};
}

ExcitingCostLeagueVo ExcitingScores(const msg::ActivityCostLeagueMsg& target) {
  return {target.id, target.nowServerScore, target.nowScore, target.rewardState};
}

// The server's word on something that the activity doesn't have is dropped.
template <class Vo>
void ReplaceExcitingState(std::map<int, Vo>& states, int id, const Vo& state) {
  // Indexing the map would add an entry for an unknown id. The check keeps the set of ids just as
  // the opening message made it, and a known entry is replaced whole.
  if (states.contains(id)) states.at(id) = state;
}

}  // namespace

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

void ExcitingActivityProxy::UpdatePoint() { RedPointMgr::CheckRefPoint(RedPointType::EXCITING_ACTIVITY); }

// For handlers whose message may change what can be claimed. Call it after the new state is
// stored, because the red point is checked at once.
void ExcitingActivityProxy::Changed(std::string_view notification) {
  UpdatePoint();
  SendNotification(notification);
}

// A reply can come in after its activity was closed. The result is then null and the caller has to
// stop before it touches any state. The name serves the log line alone; the lookup goes by kind.
Ptr<ExcitingActivityVo> ExcitingActivityProxy::ActivityForReply(Type kind, std::string_view name) const {
  const auto activity = Activity(kind);
  if (!activity) DebugUtil::log(Format("===> ExcitingActivity {0} ISOVER", name), DebugUtil::ERROR);
  return activity;
}

// Closed while it is filled: one whose rewards can't be read stays so, and shows no half of its records.
void ExcitingActivityProxy::AddActivityOpen(const msg::S2CActivityOpen& open) {
  const auto activity = New<ExcitingActivityVo>(static_cast<Type>(open.id), open.startTime, open.endTime.Text());
  // An activity of the same kind from an earlier opening goes too, since the kind is the key.
  dicActivity.erase(activity->id);
  Fill(*activity, open);
  // The map shares this object with whoever looks it up, so later replies that change its total or
  // its offers change the stored activity itself.
  dicActivity[activity->id] = activity;
  if (activity->id == Type::OptionalGift) SendNotification(NotificationConstant::UPDATE_OPTIONAL_GIFT_VIEW);
  UpdatePoint();
}

void ExcitingActivityProxy::RemoveActivityOpen(const msg::S2CActivityClose& close) {
  // A count of 0 means that this kind wasn't open, and then no view is told. The lists of the kind
  // stay as they are until its next opening fills them anew.
  if (dicActivity.erase(static_cast<Type>(close.id)) == 0) return;
  SendNotification(NotificationConstant::UPDATE_EXCITING_ACTIVITY_VIEW);
}

// Recharge, cost and theme gifts keep part of the player's state in the activity itself and so
// need it as an argument. The other kinds write to the proxy alone. A new kind needs a case here,
// or its part of the message isn't read.
void ExcitingActivityProxy::Fill(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  switch (activity.id) {
    case Type::CumulativeRecharge:
      return FillRecharge(activity, open);
    case Type::CumulativeCost:
      return FillCost(activity, open);
    case Type::ThemeGift:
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

// The total so far, and the steps taken.
template <class State>
static void TakeExcitingTotal(ExcitingActivityVo& activity, std::vector<int>& awards, const State& state,
                              std::int32_t State::*total) {
  // The member pointer names the field to read, recharge or cost, so both kinds share this code.
  // The server sends the running total, which is why it is set and not added: 300 followed by a
  // message with 500 gives 500.
  activity.total = state.*total;
  SetExcitingAwards(awards, state.periodAwards);
}

void ExcitingActivityProxy::FillRecharge(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  rechargeBaseList = ExcitingSteps(open.activityCumulativeRechargeBaseMsg);
  // Needed because SetExcitingAwards leaves the list alone for an empty text. Without this, steps
  // taken in an earlier run would still count as taken after a new opening.
  rechargePeriodAwards.clear();
  const auto state = open.activityCumulativeRechargeMsg;
  // Without a state of the player, the total keeps the value it was created with and no step is
  // taken.
  if (state) TakeExcitingTotal(activity, rechargePeriodAwards, *state, &msg::ActivityCumulativeRechargeMsg::recharge);
}

// Works as FillRecharge does, with lists of its own, so both cumulative kinds can be open at once
// without mixing their steps.
void ExcitingActivityProxy::FillCost(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  costBaseList = ExcitingSteps(open.activityCumulativeCostBaseMsg);
  costPeriodAwards.clear();
  const auto state = open.activityCumulativeCostMsg;
  if (state) TakeExcitingTotal(activity, costPeriodAwards, *state, &msg::ActivityCumulativeCostMsg::cost);
}

// The reply brings the new total and the steps taken together, so nothing has to be worked out
// from the step that was claimed. The activity is looked up first because the total is stored in
// it.
void ExcitingActivityProxy::ReceiveRechargeAward(const msg::S2CActivityCumulativeRechargeAward& reply) {
  const auto activity = ActivityForReply(Type::CumulativeRecharge, "CumulativeRecharge");
  if (!activity) return;
  TakeExcitingTotal(*activity, rechargePeriodAwards, *reply.activityCumulativeRechargeMsg,
                    &msg::ActivityCumulativeRechargeMsg::recharge);
  Changed(NotificationConstant::UPDATE_EXCITING_RECHARGE_VIEW);
}

void ExcitingActivityProxy::ReceiveCostAward(const msg::S2CActivityCumulativeCostAward& reply) {
  const auto activity = ActivityForReply(Type::CumulativeCost, "CumulativeCost");
  if (!activity) return;
  TakeExcitingTotal(*activity, costPeriodAwards, *reply.activityCumulativeCostMsg,
                    &msg::ActivityCumulativeCostMsg::cost);
  Changed(NotificationConstant::UPDATE_EXCITING_COST_VIEW);
}

// Gifts are what can be sold, offers are what this player sees of them. Both have to be in place
// before ListThemeGifts joins them.
void ExcitingActivityProxy::FillThemeGifts(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  themeGiftBaseList.clear();
  for (const auto& gift : open.activityThemeGiftBaseMsg) {
    themeGiftBaseList.push_back(
        New<ExcitingThemeGiftBaseVo>(gift.id, gift.type, gift.price, StringUtil::GetIdNumberVoList(gift.itemId)));
  }
  // The activity was made for this opening, so its offers start out empty and need no clearing.
  for (const auto& offer : open.activityThemeGiftMsg) activity.themeGiftMsg.push_back({offer.giftId, offer.giftState});
  ListThemeGifts(activity);
}

// Rebuilds the list of gifts on show from the offers. An offer whose gift isn't found is left out
// here but stays in the activity.
void ExcitingActivityProxy::ListThemeGifts(const ExcitingActivityVo& activity) {
  themeGiftList.clear();
  for (const auto& offer : activity.themeGiftMsg) {
    if (const auto gift = GetThemeGiftVO(offer.giftId)) themeGiftList.push_back(gift);
  }
  // Sorted by type, so that a gift keeps its place on show when its offer moved to the end of the
  // offers. The stable sort leaves gifts of one type in the order of their offers.
  std::ranges::stable_sort(themeGiftList, {}, [](const auto& gift) { return gift->type; });
}

// The reply may bring the next gift of a type, in place of the one that was bought.
void ExcitingActivityProxy::ActivityBuyThemeGift(const msg::S2CActivityBuyThemeGift& reply) {
  const auto activity = ActivityForReply(Type::ThemeGift, "ThemeGift");
  if (!activity) return;
  // An offer carries just the id and state, so its type has to come from the gift. An offer
  // without a known gift counts as type 0.
  const auto typeOf = [this](const ExcitingThemeGiftOffer& offer) {
    const auto gift = GetThemeGiftVO(offer.giftId);
    return gift ? gift->type : 0;
  };
  const ExcitingThemeGiftOffer next{reply.activityThemeGiftMsg->giftId, reply.activityThemeGiftMsg->giftState};
  auto& offers = activity->themeGiftMsg;
  // A gift that is already on offer only gets its new state, in the same place.
  if (const auto same = std::ranges::find(offers, next.giftId, &ExcitingThemeGiftOffer::giftId); same != offers.end()) {
    *same = next;
  } else {
    // One offer is kept for each type, so the former one has to go before the new one is added.
    // With gift 11 of type 1 and 21 of type 2 on offer, a reply with 12 of type 1 leaves 21, 12,
    // which ListThemeGifts then shows as 12, 21.
    if (const auto former = std::ranges::find(offers, typeOf(next), typeOf); former != offers.end()) {
      offers.erase(former);
    }
    offers.push_back(next);
  }
  ListThemeGifts(*activity);
  Changed(NotificationConstant::UPDATE_EXCITING_THEMEGIFT_VIEW);
}

void ExcitingActivityProxy::FillServerRecharge(const msg::S2CActivityOpen& open) {
  // The rewards are added one by one below, so those of an earlier opening must go first.
  serverRecharge.ClearRewards();
  for (const auto& row : open.ActivityServerRechargeBaseMsg) {
    serverRecharge.AddReward({row.id, row.type, row.needTarget, row.needDay, row.icon.Text(), row.itemId.Text()});
  }
  // When the player's part is absent, a default message stands in for it. SetProgress is thus
  // called in both cases, and old progress isn't simply left in place.
  const auto today =
      open.activityServerRechargeMsg ? *open.activityServerRechargeMsg : msg::ActivityServerRechargeMsg();
  serverRecharge.SetProgress(today.money, today.everyday, today.targetMsgs);
}

void ExcitingActivityProxy::ActivityGetEveryday(const msg::S2CActivityGetEveryday& reply) {
  if (!ActivityForReply(Type::ServerRecharge, "ServerRecharge")) return;
  // The reply names the target that was claimed and nothing more, so the claim is noted here
  // without waiting for new progress.
  serverRecharge.everyday.insert(reply.needTarget);
  Changed(NotificationConstant::UPDATE_EXCITING_SERVER_RECHARGE_VIEW);
}

void ExcitingActivityProxy::ActivityGetTarget(const msg::S2CActivityGetTarget& reply) {
  if (!ActivityForReply(Type::ServerRecharge, "ServerRecharge")) return;
  // Both the day and the target are needed to find the entry. Its state alone is set; whatever
  // else it holds stays.
  serverRecharge.targetMsgs[reply.day][reply.needTarget].state = Claim::Taken;
  Changed(NotificationConstant::UPDATE_EXCITING_SERVER_RECHARGE_VIEW);
}

void ExcitingActivityProxy::FillSelectGifts(const msg::S2CActivityOpen& open) {
  selectGiftBaseList.clear();
  selectGiftSingleList.clear();
  const auto own = open.activitySelectGiftMsg ? *open.activitySelectGiftMsg : msg::ActivitySelectGiftMsg();
  // The player's choices come in three numbered fields and without the id of a pack. The array
  // lets the loop below pair them with the packs by position.
  const std::array choices{own.activitySelectGiftSingleMsg1, own.activitySelectGiftSingleMsg2,
                           own.activitySelectGiftSingleMsg3};
  for (int place = 1; const auto& pack : open.activitySelectGiftBaseMsg) {
    selectGiftBaseList.push_back(
        New<ExcitingSelectGiftBaseVo>(pack.id, pack.rechargeId, pack.limitTime,
                                      std::array{ExcitingRewards(pack.reward1), ExcitingRewards(pack.reward2),
                                                 ExcitingRewards(pack.reward3), ExcitingRewards(pack.reward4)}));
    // Places count from 1, and place moves on for each pack, even for one without choices. Packs
    // with the ids 10 and 20 get the first and second field, stored under 10 and 20. A fourth pack
    // finds nullptr and gets no entry.
    if (const auto chosen = At1(choices, place++, nullptr)) selectGiftSingleList[pack.id] = ExcitingChoices(*chosen);
  }
}

void ExcitingActivityProxy::ActivitySelectGift(const msg::S2CActivitySelectGift& reply) {
  // The type in the reply is used as the id of a pack, the key that FillSelectGifts stored the
  // choices under. A pack that got no entry there gets none here.
  ReplaceExcitingState(selectGiftSingleList, reply.type, ExcitingChoices(*reply.activitySelectGiftSingleMsg));
  SendNotification(NotificationConstant::UPDATE_OPTIONAL_GIFT_VIEW);
}

void ExcitingActivityProxy::FillSevenLogin(const msg::S2CActivityOpen& open) {
  sevenLoginBaseList.clear();
  sevenLoginSingleList.clear();
  for (const auto& day : open.activitySevenLoginBaseMsg) {
    sevenLoginBaseList.push_back({day.day, ExcitingRewards(day.reward)});
  }
  // The rewards can be shown without the player's state. The map of days then stays empty, and
  // later refreshes find no day to replace.
  if (!open.activitySevenLoginMsg) return;
  for (const auto& day : open.activitySevenLoginMsg->activitySevenLoginDayMsg) {
    // Keyed by the day and not by position, so the server may send the days in any order.
    sevenLoginSingleList[day.day] = {day.day, ExcitingClaim(day.state)};
  }
}

// Works as FillSevenLogin does, with the id of a time slot in place of the day.
void ExcitingActivityProxy::FillSpecialTime(const msg::S2CActivityOpen& open) {
  specialTimeBaseList.clear();
  specialTimeSingleList.clear();
  for (const auto& slot : open.activitySpecialTimeBaseMsg) {
    specialTimeBaseList.push_back({slot.id, slot.time.Text(), ExcitingRewards(slot.reward)});
  }
  if (!open.activitySpecialTimeMsg) return;
  for (const auto& slot : open.activitySpecialTimeMsg->activitySpecialTimeSingleMsg) {
    specialTimeSingleList[slot.id] = {slot.id, ExcitingClaim(slot.state)};
  }
}

void ExcitingActivityProxy::ActivitySevenLoginRefresh(const msg::S2CActivitySevenLoginRefresh& refresh) {
  const auto& day = *refresh.activitySevenLoginDayMsg;
  // The braces take their type from the map, so a record with the wrong fields for that map
  // doesn't compile.
  ReplaceExcitingState(sevenLoginSingleList, day.day, {day.day, ExcitingClaim(day.state)});
  SendNotification(NotificationConstant::UPDATE_SEVEN_LOGIN_VIEW);
}

void ExcitingActivityProxy::ActivitySpecialTimeRefresh(const msg::S2CActivitySpecialTimeRefresh& refresh) {
  const auto& slot = *refresh.activitySpecialTimeSingleMsg;
  ReplaceExcitingState(specialTimeSingleList, slot.id, {slot.id, ExcitingClaim(slot.state)});
  SendNotification(NotificationConstant::UPDATE_SPECIAL_TIME_VIEW);
}

// The treasures must be listed before SetHunt, which finds the stages among them. Without a state
// of the player, a default message resets the count, the stages and the free time.
void ExcitingActivityProxy::FillHunt(const msg::S2CActivityOpen& open) {
  wabaoBaseList.clear();
  for (const auto& treasure : open.activityWabaoBaseMsg) {
    wabaoBaseList.push_back({treasure.id, StringUtil::GetIdNumberVoOften1(treasure.reward), treasure.stageReward.Text(),
                             treasure.stageRewardNeed});
  }
  SetHunt(open.activityWabaoMsg ? *open.activityWabaoMsg : msg::ActivityWabaoMsg());
}

// Takes the whole state of the hunt, at the opening and after each hunt. Stages that the message
// doesn't name are forgotten.
void ExcitingActivityProxy::SetHunt(const msg::ActivityWabaoMsg& hunt) {
  wabaoCount = hunt.wabaoCount;
  wabaoTragetState.clear();
  for (const auto& state : hunt.activityWabaoRewardStateMsg) SetHuntStage(state);
  wabaoFreeTime = hunt.lastFreeTime;
  if (HasFreeHunt()) return;
  // Started only while there is no free hunt. Each call takes one off wabaoFreeTime and tells
  // whether any is left: from 3 it answers true, true, false. Once HasFreeHunt holds, it answers
  // false and takes nothing off.
  CountDown("ExcitingWabaoEndTimerData", wabaoFreeTime, [this](int) { return !HasFreeHunt() && --wabaoFreeTime > 0; });
}

// The server names a stage by the hunts it needs, while the states are kept by the id of the
// record. If record 3 needs 50 hunts, a state for 50 is stored under 3. A number that no record
// has is dropped.
void ExcitingActivityProxy::SetHuntStage(const msg::ActivityWabaoRewardStateMsg& state) {
  const auto stage = std::ranges::find(wabaoBaseList, state.stageRewardNeed, &ExcitingWabaoBaseVo::stageRewardNeed);
  if (stage == wabaoBaseList.end()) return;
  wabaoTragetState[stage->id] = {stage->id, WabaoTargetState(*stage, state.rewardState)};
}

// The new state is stored before the view is told, and the tips with the found rewards come last.
void ExcitingActivityProxy::ActivityWabao(const msg::S2CActivityWabao& reply) {
  SetHunt(*reply.activityWabaoMsg);
  SendNotification(NotificationConstant::UPDATE_HUNT_TREASURE_VIEW);
  SendNotification(NotificationConstant::HELD_COMMON_TIPS_VIEW);
  std::vector<Ptr<IdNumberVo>> found;
  for (const auto& reward : reply.rewardMsg) found.push_back(New<IdNumberVo>(reward.itemId, reward.num));
  // A copy, since the button of the tips may call again long after this reply is gone. The lambda
  // captures the number and not the reply.
  const int num = reply.type;
  // itemNum is one less than the number of hunts but at least 1: 1 hunt gives 1, 10 hunts give 9.
  // Both buttons act through callbacks, so the tips need to know nothing of the hunt.
  const auto tips = New<GetRewardTips>(
      GetRewardTips{.txtButtonStr = "探宝{0}次",
                    .num = num,
                    .itemId = kHuntItem,
                    .itemNum = num < 2 ? 1 : num - 1,
                    .rewardList = List<Ptr<IdNumberVo>>(std::move(found)),
                    .callAgain = [num] { GoActivityWabao(num); },
                    .callOK = [] { SendNotification(NotificationConstant::RESET_HUNT_TREASURE_REWARD); }});
  SendNotification(NotificationConstant::SHOW_COMMON_TIPS_VIEW, tips,
                   std::to_string(static_cast<int>(CommonTipsType::Reward)));
}

// Changes one stage and leaves the count of hunts and the countdown as they are, unlike SetHunt.
void ExcitingActivityProxy::ActivityWabaoStageReward(const msg::S2CActivityWabaoStageReward& reply) {
  SetHuntStage(*reply.activityWabaoRewardStateMsg);
  SendNotification(NotificationConstant::UPDATE_HUNT_TREASURE_VIEW);
}

void ExcitingActivityProxy::FillCostLeague(const msg::S2CActivityOpen& open) {
  costLeagueBaseList.clear();
  costLeagueList.clear();
  for (const auto& target : open.activityCostLeagueBaseMsg) {
    costLeagueBaseList.push_back({target.id, target.needServerScore, target.needScore, ExcitingRewards(target.reward)});
  }
  // These entries decide which targets later messages can change, because the award and the
  // refresh replace existing ones only.
  for (const auto& target : open.activityCostLeagueMsg) costLeagueList[target.id] = ExcitingScores(target);
}

void ExcitingActivityProxy::ActivityCostLeagueAward(const msg::S2CActivityCostLeagueAward& reply) {
  ReplaceExcitingState(costLeagueList, reply.activityCostLeagueMsg->id, ExcitingScores(*reply.activityCostLeagueMsg));
  SendNotification(NotificationConstant::UPDATE_COST_LEAGUE_VIEW);
}

// May carry several targets. The view is told once, after the last of them is stored.
void ExcitingActivityProxy::ActivityCostLeagueRefresh(const msg::S2CActivityCostLeagueRefresh& refresh) {
  for (const auto& target : refresh.activityCostLeagueMsg) {
    ReplaceExcitingState(costLeagueList, target.id, ExcitingScores(target));
  }
  SendNotification(NotificationConstant::UPDATE_COST_LEAGUE_VIEW);
}

void ExcitingActivityProxy::ActivityCostLeagueScore(const msg::S2CActivityCostLeagueScore& score) {
  // The score of the server is the same for every target, so one number goes to all of them. The
  // player's own score and the claims stay.
  for (auto& [id, target] : costLeagueList) target.nowServerScore = score.nowServerScore;
  SendNotification(NotificationConstant::UPDATE_COST_LEAGUE_VIEW);
}

}  // namespace G
