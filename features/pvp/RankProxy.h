#pragma once

#include "features/pvp/RankVO.h"
#include "framework/Facade.h"
#include "framework/ModelProxy.h"

namespace G {

// The body of "FILTER_RANK".
struct FilterRankRequestVO {
  int rankId = 0;
  int filterId = 0;  // of a list by clans the clan, with 0 for all
  int asc = 0;
};

// A ranking by legacy command. The server is still asked this way too, but windows show that of `NewRankProxy`.
class RankProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "RankProxy";

  RankProxy() : ModelProxy(NAME) {}
  void Reset() override {}

  RankVO rankVo;

  static void sendFilterRank(const FilterRankRequestVO& requestVo);
  void updateRankList(RankVO rank);
};

class RankCommand : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G
