#pragma once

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
  void Reset() override { Dic_ID_Data.clear(); }

  static Row<CommerceShopPo> GetPOByItemID(int itemid);  // the first that sells it, or none
  CommerceData GetDataByID(int id) const;                // all 0 for goods that aren't listed
  int GetLeftNumID(bool isBuy, int id) const;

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
