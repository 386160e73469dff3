#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;
struct LimitShopPo;

// The gift bags that the server has picked for the player.
class ShoppingProxy : public ModelProxy {
 public:
  static Ref<ShoppingProxy> Instance() { return EmberFacade::Proxy<ShoppingProxy>(); }
  ShoppingProxy() : ModelProxy("ShoppingProxy") {}
  void Reset() override;

  Str GiftBagStr;  // "id|bought|unused|left on the server,…"
  std::vector<Row<LimitShopPo>> poList;
  std::map<int, int> buyData;  // bought counts by gift
  int curBuyId = 0;

  Row<LimitShopPo> returnLimitPo(int id) const;  // none when it isn't on offer

  static void RequestUIDate();
  void RequestShopBuy(int id);
  static void ShopInfo(ByteArray& bytes);
  static void ShopBuy(ByteArray& bytes);

 private:
  void AddShowGiftBag();
};

}  // namespace G
