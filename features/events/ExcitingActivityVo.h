#pragma once

#include <set>

#include "ui/widgets/Claim.h"
#include "util/Cell.h"
#include "util/IdNumberVo.h"

// The records of the exciting activities.
namespace G {

// The server names an activity by its kind, so one of each is open at most.
enum class ExcitingActivityType {
  CumulativeRecharge = 1,
  CumulativeCost,
  ThemeGift,
  ServerRecharge,
  OptionalGift,
  SevenLogin,
  SpecialTime,
  HuntTreasure,
  CostLeague
};

struct ExcitingThemeGiftOffer {
  static constexpr int kBought = 1;

  int giftId = 0;
  int giftState = 0;
};

// An open activity.
struct ExcitingActivityVo {
  ExcitingActivityType id{};
  std::int64_t startTime = 0;
  std::string endTime;                               // "year-month-day"
  std::vector<ExcitingThemeGiftOffer> themeGiftMsg;  // one of each type

  // Month and day.
  std::string StartTime() const;
  std::string EndTime() const;
  std::string Period() const { return StartTime() + "-" + EndTime(); }
};

// "id|count,id|count"; none for an empty text.
std::vector<IdNumberVo> ExcitingRewards(Cell text);

struct ExcitingStepVo {
  int id = 0;
  int needScore = 0;
  std::vector<IdNumberVo> rewards;
};

// What was recharged or spent, and the steps that this earns.
struct ExcitingTotalVo {
  std::vector<ExcitingStepVo> steps;
  std::set<int> taken;
  std::optional<int> total;  // none until the server tells
};

struct ExcitingThemeGiftBaseVo {
  static constexpr int kForGold = 1, kForSilver = 2, kForMoney = 3;

  int id = 0;
  int type = 0;
  int price = 0;  // for money: the key of a product
  List<Ptr<IdNumberVo>> rewards;

  bool CostsIngots() const { return type == kForGold || type == kForSilver; }
};

// A pack, with the choices for each of its slots.
struct ExcitingSelectGiftBaseVo {
  int id = 0;
  int rechargeId = 0;
  int limitTime = 0;
  std::array<std::vector<IdNumberVo>, 4> rewards;
};

struct ExcitingSelectGiftSingleVo {
  static constexpr int kMostPurchases = 5;

  int buyLimitTime = 0;                // bought so far
  std::array<std::string, 4> rewards;  // "id|count" once chosen

  bool IsComplete() const { return std::ranges::none_of(rewards, &std::string::empty); }
};

struct ExcitingSevenLoginBaseVo {
  int day = 0;
  std::vector<IdNumberVo> reward;
};

struct ExcitingSpecialTimeBaseVo {
  int id = 0;
  std::string time;  // hours, "first|…|last"
  std::vector<IdNumberVo> reward;
};

// A treasure of the hunt. The first records also carry the stages.
struct ExcitingWabaoBaseVo {
  int id = 0;
  Ptr<IdNumberVo> reward;
  std::string stageReward;  // "id|count,id|count"
  int stageRewardNeed = 0;  // hunts
};

struct ExcitingCostLeagueBaseVo {
  int id = 0;
  int needServerScore = 0;
  int needScore = 0;
  std::vector<IdNumberVo> reward;
};

struct ExcitingCostLeagueVo {
  int nowServerScore = 0;
  int nowScore = 0;
  bool rewardState = false;  // taken
};

}  // namespace G
