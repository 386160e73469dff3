#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

// How many goods of the mall's two lists the player has bought, as the server counts them.
class StoreProxy : public ModelProxy {
 public:
  enum Kind : std::uint8_t { kRmbShop, kMoonShop };

  static Ref<StoreProxy> Instance() { return EmberFacade::Proxy<StoreProxy>(); }
  StoreProxy() : ModelProxy("StoreProxy") {}
  void Reset() override;

  std::map<int, int> rmbShopPoList, moonShopPoList;  // bought counts by row; random goods on sale are all listed
  int havaMouthCard = 0;                             // 1 with a month card
  int isReflush = 0;                                 // 1 lights the mall's red points

  int GetResidueNum(int id) const;  // of a row of "RmbShop", with what VIP adds; may be below 0

  static void RequestStoreShow();
  static void RequestStoreDeal(Kind isMouth, int id, int buyNum);
  static void StoreShow(ByteArray& bytes);
  static void StoreDeal(ByteArray& bytes);
};

}  // namespace G
