#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"

namespace msg {
struct BossRewardMsg;
struct S2CBossReward;
}  // namespace msg

namespace G {

struct BossRewardPo;
struct MartialArtBossPo;

// A track of boss tasks, of which the server names one step at a time.
class BossRewardProxy : public GameProxy, public IDataModel {
 public:
  enum TaskType { kBossesOfLevel = 1, kOneBoss };
  struct BossRewardItem {
    Row<BossRewardPo> Table;
    int UseValue0 = 0;  // the level, or the monster
    int Num = 0;        // kills needed
  };

  static BossRewardProxy& Instance() { return Module<BossRewardProxy>(); }
  void Init() override;
  void Reset() override { S2CBossReward = {}; }

  std::optional<BossRewardItem> CurBossRewardItem;

  Ptr<msg::BossRewardMsg> Progress() const;  // may be none
  bool IsOpen() const;
  bool IsReached() const;
  bool IsRedPoint() const { return IsOpen() && IsReached(); }

  static void OnClickBtnGet();
  void OnClickBtnGoing() const;

  static std::optional<BossRewardItem> GetBossRewardItemById(int id);
  static Row<MartialArtBossPo> TrialOf(int monsterId);  // none when the boss trial doesn't know it

 private:
  void HandlerS2CBossReward(const Ptr<msg::S2CBossReward>& track);

  Ptr<msg::S2CBossReward> S2CBossReward;
};

}  // namespace G
