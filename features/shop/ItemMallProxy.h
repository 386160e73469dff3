#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

struct ItemMallGroupVO {
  int Id = 0;
  std::vector<int> ListProducts;  // rows of "NewLimitShop"
};

// The offers of the limited item mall, as the server last sent them.
class ItemMallProxy : public ModelProxy {
 public:
  static Ref<ItemMallProxy> Instance() { return EmberFacade::Proxy<ItemMallProxy>(); }
  ItemMallProxy() : ModelProxy("ItemMallProxy") {}
  void Reset() override { ListData.clear(); }

  std::vector<ItemMallGroupVO> ListData;
  bool Dirty = false;  // set by each new list

  static int sortGroup(const ItemMallGroupVO& a, const ItemMallGroupVO& b);
  static void requestBuy(int groupId);
  static void CMD_NEWLIMITSHOP_INFO(ByteArray& bytes);
};

}  // namespace G
