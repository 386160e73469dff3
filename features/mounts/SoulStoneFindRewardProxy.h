#pragma once

#include <deque>

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/IdNumberVo.h"

namespace msg {
struct S2CSoulStoneDrop;
}  // namespace msg

namespace G {

struct NewStoneChouPo;

// The draws for soul stones: their pool and prices, the free one, and the rare finds of all players.
class SoulStoneFindRewardProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int MAX_SAVE_COUNT = 5;

  static SoulStoneFindRewardProxy& Instance() { return Module<SoulStoneFindRewardProxy>(); }
  void Init() override;
  void Reset() override { LastOneDropFreeTime = 0; }  // nothing comes for a role that has never drawn

  int LastOneDropFreeTime = 0;
  std::deque<std::string> queueGetInfo;  // the oldest first

  static std::vector<Row<NewStoneChouPo>> ListNewStoneShou();  // the floors cleared widen it
  static IdNumberVo FindValues(int draws);                     // the price of 1 or of 10
  static int FreeFindRewardSecond();
  std::int64_t GetDistanceFreeFindRewardTime() const;
  static int GetQualityByItemId(int itemId);

 private:
  void OnDrop(const msg::S2CSoulStoneDrop& result);
  void AddText(std::string text);
};

}  // namespace G
