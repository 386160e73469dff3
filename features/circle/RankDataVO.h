#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace G {

// The ranking of the friends circle. Fields bear the names that its web service knows.

struct SendGetRankVO {
  std::string id;
  std::int64_t roleId = 0;
  std::string serverId;
};

struct RankData {
  std::int64_t roleId = 0;
  int serverId = 0, clan = 0;
  std::string name;
  int score = 0, giftNum = 0;
  std::string signAddr;
  int voiceSeconds = 0;

  void Fields(auto& f) {
    f("roleId", roleId);
    f("serverId", serverId);
    f("clan", clan);
    f("name", name);
    f("score", score);
    f("giftNum", giftNum);
    f("signAddr", signAddr);
    f("voiceSeconds", voiceSeconds);
  }
};

struct RankDataVO {
  std::vector<RankData> rankDataList;  // "rankData"
  int myRank = 0, myWeekHits = 0, myAllHits = 0;
};

}  // namespace G
