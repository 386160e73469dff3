#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CTodayPayBuy;
struct S2CTodayPayMsg;
}  // namespace msg

namespace G {

struct TodayPayRankPo;
struct TodayPayShopPo;

// The daily event around what the role has recharged today: a shop with discounts, and rewards by rank.
class RechargeTodayProxy : public GameProxy {
 public:
  static constexpr int TIME_START_HOUR = 0, TIME_END_HOUR = 22, TIME_END_MIN = 0;

  static RechargeTodayProxy& Instance() { return Module<RechargeTodayProxy>(); }
  void Init() override;

  bool IsOpen() const { return !_isEnd; }
  int RankPeriod() const;  // whose ranks apply; 0 after the end
  int Pay() const { return pay_; }
  static int GetCountDown();  // seconds until it closes for today

  // Of the period.
  std::vector<Row<TodayPayRankPo>> ListRechageTodayRank() const;
  std::vector<Row<TodayPayShopPo>> ListRechageTodayShop() const;  // what is sold out comes last

  int GetTodayBuyCount(int shopId) const;
  bool IsSoldOut(const TodayPayShopPo& offer) const;
  // Whether the player holds the price. `isTip`: if not, the currency's prompt comes.
  static bool IsCanBuy(int id, bool isTip);
  static void ReqC2STodayPayBuy(int shopId);

 private:
  void RecvS2CTodayPayMsg(const msg::S2CTodayPayMsg& state);
  void RecvS2CTodayPayBuy(const msg::S2CTodayPayBuy& purchase);

  bool _isEnd = false;
  int period_ = 0, pay_ = 0;
  std::map<int, int> _dicTodayPayBuy;  // counts by offer
};

}  // namespace G
