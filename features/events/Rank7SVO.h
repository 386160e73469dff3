#pragma once

#include "util/Names.h"

namespace G {

enum class SevenRankType { Type1 = 1, Type2, Type3, Type4, Type5, Type6, Type7 };

// A place in the ranking of one of a server's first days.
struct Rank7SVO {
  enum : int { kClaimable, kClaimed, kNoReward };  // the states

  // The places that share a reward: "4-10". Empty beyond the last band.
  struct Band {
    std::string range, rewardIcon;
  };

  int Day = 0;
  std::int64_t RoleId = 0;
  std::string Name;
  int Level = 0, Clan = 0;
  std::string Value;
  int State = 0;
  bool IsSelf = false;
  int Rank = 0;

  int GetRankType() const;  // raises for a day without a ranking
  std::string ToValue() const;
  Band ToRankRange() const;

 private:
  std::string ValueWithUnit() const;
};

}  // namespace G
