/*
 * Judges an activity from its configured row, the player's counts and what other proxies know.
 * State() sums this up for the hall, while Offer() also weighs level, guild and opening times.
 * Both rest on the raw `num` and `boxState`; Num1 and MaxNum1 serve the shown counts, which for
 * the dreamland islands come from the visits left and the VIP extras.
 */
#include "features/activities/ActivityVO.h"

#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/role/ExpAddMessage.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "util/DayWindows.h"

namespace G {
namespace {

// An island of the dreamland counts the visits that are left, of which a VIP has more.
struct ActivityIsland {
  int activity;
  VipSVO::Function extraVisits;
  // A pointer to a member, so that one formula in Num1 can read whichever counter belongs to the
  // island.
  int DreamlandProxy::*visitsLeft;

  static const ActivityIsland* Of(int activity) {
    static constexpr ActivityIsland kIslands[] = {
        {ActivityId::kShenBingDao, VipSVO::Function::ShenBingDao, &DreamlandProxy::m_dreamlandPoint},
        {ActivityId::kBiLuoDao, VipSVO::Function::BiLuoDao, &DreamlandProxy::m_gemPoint},
        {ActivityId::kZiYanDao, VipSVO::Function::ZiYanDao, &DreamlandProxy::m_itemPoint},
    };
    const auto found = std::ranges::find(kIslands, activity, &ActivityIsland::activity);
    return found == std::end(kIslands) ? nullptr : found;
  }
};

}  // namespace

bool ActivityVO::haveOpenTime() const { return !gameSystemPo->openTime.Empty(); }

bool ActivityVO::recommendTimesMeet() const {
  // Zero recommended times means that there is no goal, so it is never met and no box is due.
  return gameSystemPo->recommendTimes != 0 && num >= gameSystemPo->recommendTimes;
}

bool ActivityVO::recommendTimesMeet1() const {
  if (id == ActivityId::kExpTrial) return ExpTrialProxy::Instance().HasAllStars();
  const int most = MaxNum1();
  return most != 0 && Num1() >= most;
}

bool ActivityVO::compeleted() const {
  // Reaching the maximum is not enough: the box must be taken too. With a maximum of 0 the
  // activity never completes.
  return gameSystemPo->maxTimes != 0 && num >= gameSystemPo->maxTimes && boxState != 0;
}

ActivityOffer ActivityVO::Offer() const {
  constexpr int kFirstGangBattleDay = 3;
  using enum ActivityOffer;
  using Hall = YULActivityProxy;
  // Days below 3 are too early, whatever the level or the guild.
  if (id == ActivityId::kGangBattle && Message::ExpAddMessage::ServerDays < kFirstGangBattleDay) return TooEarly;
  if (!Hall::activityInLv(id)) return LevelTooLow;
  if (!Hall::isGuildAndIHaveGuildOrisNotGuild(id)) return NoGuild;
  // Done and Box exclude each other through `boxState`, but level and guild come before both: a
  // player who lacks either is not offered a waiting box.
  if (compeleted()) return Done;
  if (haveBoxToTake()) return Box;
  if (Hall::isTodayActivity(id) && Hall::activityInOpenTime(id)) return Go;
  return Hall::activityPassLastOpenTime(id) ? Over : Later;
}

bool ActivityVO::IsShiMen20RingStateFinish() const { return id == ActivityId::kSectQuests && num == 2 * kSectRound; }

bool ActivityVO::IsShiMenInterputState() const {
  // Holds between the rounds: at 10, but not at 0 or 20.
  return id == ActivityId::kSectQuests && num != 0 && num % kSectRound == 0 && !IsShiMen20RingStateFinish();
}

int ActivityVO::Num1() const {
  const auto island = ActivityIsland::Of(id);
  const auto& visits = *DreamlandProxy::Instance();
  // The visits left are turned into visits made: 2 recommended and 1 extra with 1 left show 2.
  // Until `told` contains the island, `num` is shown.
  return island && visits.told.contains(id) ? MaxNum1() - visits.*island->visitsLeft : num;
}

int ActivityVO::MaxNum1() const {
  int extra = 0;
  // `extra` is filled by the call and stays 0 for what is no island.
  if (const auto island = ActivityIsland::Of(id)) VipProxy::Instance()->VipDetect(island->extraVisits, extra, false);
  return gameSystemPo->recommendTimes + extra;
}

int ActivityVO::getRecommendStar() const {
  const Cell stars = gameSystemPo->recommendedValues;
  if (stars.Text().find('|') == std::string_view::npos) return 0;
  // The first number holds until the recommended times are reached, the second from then on: "3|5"
  // with 2 recommended gives 3 at one visit and 5 at two.
  return text::Ints(stars, '|').at(num < gameSystemPo->recommendTimes ? 0 : 1);
}

std::string ActivityVO::buildOpenTimeStr() const { return DayWindowsText(gameSystemPo->openTime, "，"); }

ActivityState ActivityVO::State() const {
  // Unlike in Offer, completion and the box come before the level here.
  if (compeleted()) return ActivityState::Compeleted;
  if (haveBoxToTake()) return ActivityState::HaveBoxToTake;
  if (requireLvMeetAndOpen()) return ActivityState::RequireLvMeetAndOpen;
  return requireLvMeetAndNotOpen() ? ActivityState::RequireLvMeetAndNotOpen : ActivityState::RequireLvtNotMeet;
}

}  // namespace G
