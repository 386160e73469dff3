#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CJoinNineTower;
struct S2CNineTowerEndRank;
struct S2CNineTowerResult;
struct S2CNineTowerScore;
}  // namespace msg

namespace G {

struct NineTowerPo;

// The player's layer and score in the nine towers, and the ranking with which they last ended.
class NineTowersProxy : public GameProxy, public IDataModel {
 public:
  struct Climber {
    std::string name;
    int time = 0;  // seconds
  };

  static NineTowersProxy& Instance() { return Module<NineTowersProxy>(); }
  void Init() override;
  void Reset() override;

  int curLayer = 1, curScore = 0;
  std::vector<Climber> nineTowerEndRank;  // the quickest first

  static void C2SJoinNineTower();
  Row<NineTowerPo> GetNineTowerPo(int layer);
  Row<NineTowerPo> GetNineTowerEndRankPo() { return GetNineTowerPo(nineTowerEndRankLayer); }

 private:
  void OnS2CJoinNineTower(const msg::S2CJoinNineTower& joined);
  void OnS2CNineTowerScore(const msg::S2CNineTowerScore& score);
  void OnS2CNineTowerResult(const msg::S2CNineTowerResult& result);
  void OnS2CNineTowerEndRank(const msg::S2CNineTowerEndRank& ranking);

  int nineTowerEndRankLayer = 0;
  std::map<int, Row<NineTowerPo>> layers_;  // filled on first use
};

}  // namespace G
