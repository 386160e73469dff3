// The packs of one's own choice, the seven logins, the hours of the day and the cost league.

#include "features/events/ExcitingActivityProxy.h"
#include "net/messages/Events.h"
#include "util/Lists.h"

namespace G {

namespace {

// Translates the state that the server sends for login days and time slots. 1 becomes Ready and 2
// Taken; every other value, such as 0 or 3, becomes NotYet, so an unknown state can't offer a
// reward.
Claim ExcitingClaim(int state) {
  constexpr int kReady = 1, kTaken = 2;
  if (state == kTaken) return Claim::Taken;
  return state == kReady ? Claim::Ready : Claim::NotYet;
}

ExcitingSelectGiftSingleVo ExcitingChoices(const msg::ActivitySelectGiftSingleMsg& pack) {
  return {pack.buyLimitTime, {pack.reward1.Text(), pack.reward2.Text(), pack.reward3.Text(), pack.reward4.Text()}};
}

ExcitingCostLeagueVo ExcitingScores(const msg::ActivityCostLeagueMsg& target) {
  return {target.nowServerScore, target.nowScore, target.rewardState};
}

// The server's word on something that the activity doesn't have is dropped.
template <class Vo>
void ReplaceExcitingState(std::map<int, Vo>& states, int id, const Vo& state) {
  // Tests first and then uses at, because operator[] would add an entry for the unknown id. If the
  // map holds days 1 to 7, a state for day 8 changes nothing.
  if (states.contains(id)) states.at(id) = state;
}

}  // namespace

void ExcitingActivityProxy::FillSelectGifts(const msg::S2CActivityOpen& open) {
  // Records outlast a close, so without clearing them the packs of an earlier opening would mix
  // with the new ones.
  selectGiftBaseList.clear();
  selectGiftSingleList.clear();
  // Without a record of the player's own a default one stands in, so the packs are listed either
  // way.
  const auto own = open.activitySelectGiftMsg ? *open.activitySelectGiftMsg : msg::ActivitySelectGiftMsg();
  // The message has three separate fields for the choices; the array makes them reachable by
  // place.
  const std::array choices{own.activitySelectGiftSingleMsg1, own.activitySelectGiftSingleMsg2,
                           own.activitySelectGiftSingleMsg3};
  // Choices belong to packs by position, not by id: the second pack gets
  // activitySelectGiftSingleMsg2, whatever its id is. A fourth pack would find no choice.
  for (int place = 1; const auto& pack : open.activitySelectGiftBaseMsg) {
    selectGiftBaseList.push_back(
        New<ExcitingSelectGiftBaseVo>(pack.id, pack.rechargeId, pack.limitTime,
                                      std::array{ExcitingRewards(pack.reward1), ExcitingRewards(pack.reward2),
                                                 ExcitingRewards(pack.reward3), ExcitingRewards(pack.reward4)}));
    // place has to advance for each pack, also for one without a choice, or the later packs would
    // get their neighbour's. A pack left out here also ignores later replies, since those only
    // replace existing entries.
    if (const auto chosen = At1(choices, place++, nullptr)) selectGiftSingleList[pack.id] = ExcitingChoices(*chosen);
  }
}

// A pack waits when its choices are complete and its purchases are still below kMostPurchases.
// Packs without an entry are not looked at.
bool ExcitingActivityProxy::OptionalGiftRedPoint() const {
  return std::ranges::any_of(selectGiftSingleList, [](const auto& pack) {
    return pack.second.buyLimitTime < ExcitingSelectGiftSingleVo::kMostPurchases && pack.second.IsComplete();
  });
}

void ExcitingActivityProxy::ReqC2SActivitySelectGift(int type, int rewardPos, const std::string& reward) {
  Send(msg::C2SActivitySelectGift{.type = type, .rewardPos = rewardPos, .reward = reward});
}

void ExcitingActivityProxy::ActivitySelectGift(const msg::S2CActivitySelectGift& reply) {
  // The reply's type is matched against the pack ids that FillSelectGifts used as keys.
  ReplaceExcitingState(selectGiftSingleList, reply.type, ExcitingChoices(*reply.activitySelectGiftSingleMsg));
  TellPage(Type::OptionalGift);
}

void ExcitingActivityProxy::FillSevenLogin(const msg::S2CActivityOpen& open) {
  sevenLoginBaseList.clear();
  sevenLoginSingleList.clear();
  for (const auto& day : open.activitySevenLoginBaseMsg) {
    sevenLoginBaseList.push_back({day.day, ExcitingRewards(day.reward)});
  }
  // The rewards are listed by now, so the page can show the days even without a record of the
  // player's own. The states then stay empty and no red point comes from them.
  if (!open.activitySevenLoginMsg) return;
  for (const auto& day : open.activitySevenLoginMsg->activitySevenLoginDayMsg) {
    sevenLoginSingleList[day.day] = ExcitingClaim(day.state);
  }
}

// False for an empty map, so days without a state don't light the point.
bool ExcitingActivityProxy::SevenLoginRedPoint() const {
  return std::ranges::any_of(sevenLoginSingleList, [](const auto& day) { return day.second == Claim::Ready; });
}

void ExcitingActivityProxy::ReqC2SActivitySevenLoginGet(int day) { Send(msg::C2SActivitySevenLoginGet{.day = day}); }

void ExcitingActivityProxy::ActivitySevenLoginRefresh(const msg::S2CActivitySevenLoginRefresh& refresh) {
  const auto& day = *refresh.activitySevenLoginDayMsg;
  ReplaceExcitingState(sevenLoginSingleList, day.day, ExcitingClaim(day.state));
  // The red point is checked again as well, since this may have been the last day that was Ready.
  Changed(Type::SevenLogin);
}

void ExcitingActivityProxy::FillSpecialTime(const msg::S2CActivityOpen& open) {
  specialTimeBaseList.clear();
  specialTimeSingleList.clear();
  for (const auto& slot : open.activitySpecialTimeBaseMsg) {
    // The time is kept as text. Whether a slot can be claimed comes from the server's state, not
    // from comparing this with a clock.
    specialTimeBaseList.push_back({slot.id, slot.time.Text(), ExcitingRewards(slot.reward)});
  }
  // As with the logins, the slots and their rewards stay listed when there are no states.
  if (!open.activitySpecialTimeMsg) return;
  for (const auto& slot : open.activitySpecialTimeMsg->activitySpecialTimeSingleMsg) {
    specialTimeSingleList[slot.id] = ExcitingClaim(slot.state);
  }
}

bool ExcitingActivityProxy::SpecialTimeRedPoint() const {
  return std::ranges::any_of(specialTimeSingleList, [](const auto& slot) { return slot.second == Claim::Ready; });
}

void ExcitingActivityProxy::ReqC2SActivitySpecialTimeGet(int id) { Send(msg::C2SActivitySpecialTimeGet{.id = id}); }

void ExcitingActivityProxy::ActivitySpecialTimeRefresh(const msg::S2CActivitySpecialTimeRefresh& refresh) {
  const auto& slot = *refresh.activitySpecialTimeSingleMsg;
  // If slot 2 goes from state 1 to 2, it turns from Ready to Taken; were it the only ready slot,
  // SpecialTimeRedPoint would now be false.
  ReplaceExcitingState(specialTimeSingleList, slot.id, ExcitingClaim(slot.state));
  Changed(Type::SpecialTime);
}

void ExcitingActivityProxy::FillCostLeague(const msg::S2CActivityOpen& open) {
  costLeagueBaseList.clear();
  costLeagueList.clear();
  for (const auto& target : open.activityCostLeagueBaseMsg) {
    costLeagueBaseList.push_back({target.id, target.needServerScore, target.needScore, ExcitingRewards(target.reward)});
  }
  // The only place that adds entries to costLeagueList. The messages that follow an opening just
  // update what is found here.
  for (const auto& target : open.activityCostLeagueMsg) costLeagueList[target.id] = ExcitingScores(target);
}

// Either score is enough.
Claim ExcitingActivityProxy::CostLeagueState(const ExcitingCostLeagueBaseVo& target) const {
  // Without scores from the server nothing can be claimed, even if a target needs 0.
  if (!costLeagueList.contains(target.id)) return Claim::NotYet;
  const auto& state = costLeagueList.at(target.id);
  // NotYet only when both scores fall short. For a target that needs 1000 from the server or 50
  // from the player, scores of 400 and 50 are enough.
  if (state.nowServerScore < target.needServerScore && state.nowScore < target.needScore) return Claim::NotYet;
  // Unlike in ExcitingClaim, a rewardState of 0 doesn't mean NotYet here: the scores have already
  // settled that, and it only tells whether the reward was taken.
  return state.rewardState ? Claim::Taken : Claim::Ready;
}

bool ExcitingActivityProxy::CostLeagueRedPoint() const {
  // Goes over the base list because the needed scores are only there; the states alone couldn't
  // tell what is Ready.
  return std::ranges::any_of(costLeagueBaseList,
                             [this](const auto& target) { return CostLeagueState(target) == Claim::Ready; });
}

void ExcitingActivityProxy::ReqC2SActivityCostLeagueAward(int id) { Send(msg::C2SActivityCostLeagueAward{.id = id}); }

void ExcitingActivityProxy::ActivityCostLeagueAward(const msg::S2CActivityCostLeagueAward& reply) {
  // The message holds both scores and the reward state, so the entry is replaced as a whole.
  ReplaceExcitingState(costLeagueList, reply.activityCostLeagueMsg->id, ExcitingScores(*reply.activityCostLeagueMsg));
  TellPage(Type::CostLeague);
}

void ExcitingActivityProxy::ActivityCostLeagueRefresh(const msg::S2CActivityCostLeagueRefresh& refresh) {
  // Targets that the message doesn't list keep their scores.
  for (const auto& target : refresh.activityCostLeagueMsg) {
    ReplaceExcitingState(costLeagueList, target.id, ExcitingScores(target));
  }
  TellPage(Type::CostLeague);
}

void ExcitingActivityProxy::ActivityCostLeagueScore(const msg::S2CActivityCostLeagueScore& score) {
  // The server's score is one number shared by all targets, so it is written into each of them.
  // The player's own scores and reward states stay as they were.
  for (auto& [id, target] : costLeagueList) target.nowServerScore = score.nowServerScore;
  TellPage(Type::CostLeague);
}

}  // namespace G
