#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CDragonCave;
struct S2CSoulStoneList;
}  // namespace msg

namespace G {

struct NewStoneBasicPo;
struct NewStoneShopPo;

// The soul stones that crystals buy.
class SoulStoneExchangeProxy : public GameProxy {
 public:
  struct NewStoneShopItem {
    Row<NewStoneShopPo> ShopTable;
    Row<NewStoneBasicPo> BasicTable;
  };

  static SoulStoneExchangeProxy& Instance() { return Module<SoulStoneExchangeProxy>(); }
  void Init() override;

  int CurLayer = 0;  // the floor of the dragon cave that is cleared

  bool IsLocked(const NewStoneShopItem& item) const;
  std::vector<NewStoneShopItem> ListNewStoneStopItem() const;
  void ReqC2SSoulStoneBuy(int id, int num);
  void ForgetPurchase() { _isToStoneBuy = false; }  // the server has refused something

 private:
  void OnFloor(const msg::S2CDragonCave& cave);
  void OnStones(const msg::S2CSoulStoneList&);

  bool _isToStoneBuy = false;
};

}  // namespace G
