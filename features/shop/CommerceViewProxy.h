#pragma once

#include "features/items/ItemVO.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;
struct CommerceShopPo;

struct CommerceData {
  int m_iPrice = 0, m_iBuyNum = 0, m_iSellNum = 0;
};

// The prices of the commerce shop and the player's trades in it, as the server last listed them.
class CommerceViewProxy : public ModelProxy {
 public:
  static Ref<CommerceViewProxy> Instance() { return EmberFacade::Proxy<CommerceViewProxy>(); }
  CommerceViewProxy() : ModelProxy("CommerceViewProxy") {}
  void Reset() override {
    MSelectIndex = 0;
    Dic_ID_Data.clear();
  }

  int MSelectIndex = 0;

  static Row<CommerceShopPo> GetPOByItemID(int itemid);  // the first that sells it, or none
  CommerceData GetDataByID(int id) const;                // all 0 for goods that aren't listed
  int GetLeftNumID(bool isBuy, int id) const;
  int GetLeftNumByItemID(bool isBuy, int itemid) const;
  static ItemList GetList_ItemVO();  // what the shop deals in, out of the bag

  static void CMD_COMMERCE_SHOP_PRE();
  static void OnGoodsList(ByteArray& bytes);
  static void OnTraded(ByteArray& bytes);

 private:
  std::map<int, CommerceData> Dic_ID_Data;
};

// Lets any window buy and sell commerce goods, with the `List<int>` [row, count].
class CommerceViewCommand : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G
