#pragma once

#include <string>
#include <vector>

namespace G {

// The bodies of the notifications of the hundred riders' battle.

struct ActivityHundredCampInfoVO {
  int camp = 0, leftTime = 0, shadowScore = 0, windyScore = 0, wave = 0, allWave = 0;
};

struct ActivityHundredWaveInfoVO {
  int success = 0, myWave = 0, myTime = 0, oppositeWave = 0, oppositeTime = 0, allWave = 0, score = 0;
  std::string award;
  int finish = 0;
};

struct ActivityHundredRaidMonsterInfoVO {
  int leftTime = 0, myWave = 0, opppositeWave = 0;
  int myMonsterNum = 0, myAllMonsterNum = 0, oppositeMonsterNum = 0, oppositeAllMonsterNumve = 0;
};

// A ranking tells no clan, a match no score.
struct ActivityHundredRankVO {
  std::string name;
  int score = 0, clan = 0;
};

struct ActivityHundredRankInfoVO {
  int shdowScore = 0;
  std::vector<ActivityHundredRankVO> shadowScoreRankList;
  int windyScore = 0;
  std::vector<ActivityHundredRankVO> windyScoreRankList;
  int myScore = 0;
  std::string award;
};

struct ActivityHundredRaidMatchVO {
  std::vector<ActivityHundredRankVO> shawodMatchList, windyMatchList;
  int shadowRaidId = 0, windyRaidId = 0;
};

}  // namespace G
