#pragma once

#include "config/Entries.h"
#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct MonthCardMsg;
struct S2CMonthCardMsg;
struct S2CMonthCardRefresh;
}  // namespace msg

namespace G {

// A card that gives a reward on each day for which it was bought.
struct DaoZhuVo {
  static constexpr int kMonth = 1, kQuarter = 2, kForever = 3;

  int type = 0;
  int keyId = 0;  // of its product
  int price = 0;
  std::vector<Reward> dayCashe;

  bool isOpen = false;
  std::int64_t endTime = 0;  // server milliseconds; 0 or less: it doesn't end
  bool isGet = false;        // today's reward waits
};

// The month cards, as the server last sent them.
class DaoZhuProxy : public GameProxy, public IDataModel {
 public:
  static DaoZhuProxy& Instance() { return Module<DaoZhuProxy>(); }
  void Init() override;
  void LoadCompleted() override;
  void Reset() override;

  OrderedMap<int, DaoZhuVo> dict;  // by type

  bool IsShowRedPoint() const;
  static void SendC2SMonthCardReward(int type);

 private:
  void OnCards(const msg::S2CMonthCardMsg& cards);
  void OnCard(const msg::S2CMonthCardRefresh& card);
  void Take(const msg::MonthCardMsg& state);
  void Report() const;
};

}  // namespace G
