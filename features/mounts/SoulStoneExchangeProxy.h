#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "net/Asked.h"

namespace msg {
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

  static bool IsLocked(const NewStoneShopItem& item);  // until a floor of the dragon cave is cleared
  static std::vector<NewStoneShopItem> ListNewStoneStopItem();
  void ReqC2SSoulStoneBuy(int id, int num);

 private:
  void OnStones(const msg::S2CSoulStoneList&);

  Asked<> _isToStoneBuy;
};

}  // namespace G
