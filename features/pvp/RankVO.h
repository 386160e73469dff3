#pragma once

#include <cstdint>
#include <string>

#include "util/Names.h"

namespace G {

// A row of any ranking. Numbers stand as decimal texts.
struct RankItemVO {
  int rankId = 0;  // `RankPo::rankId`, once the ranking window has shown it
  int rank = 0;
  std::string roleId;  // a guild's is its leader's
  std::string camp = "0", name, iconType;
  std::string iconId = "0";  // the clan
  std::string level = "0", sex;
  std::string rankInfo2, rankInfo3, rankInfo4;  // the columns behind the name; the last is what is ranked
  std::int64_t guildId = 0;
  int likeCount = 0;
};

// A ranking, in the server's order.
struct RankVO {
  int rankId = 0;  // the rank type; of a legacy list its `RankPo::rankId`
  int filterId = 0;
  int myRankDescription = 0;  // the player's place; below 1: none
  std::int64_t myScoreDescription = 0, myScoreDescription2 = 0;
  std::vector<Ptr<RankItemVO>> rankList;
};

}  // namespace G
