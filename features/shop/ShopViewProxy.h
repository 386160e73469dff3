#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

// How many goods of the score shops the player has bought, as the server counts them.
class ShopViewProxy : public ModelProxy {
 public:
  static Ref<ShopViewProxy> Instance() { return EmberFacade::Proxy<ShopViewProxy>(); }
  ShopViewProxy() : ModelProxy("ShopViewProxy") {}
  void Reset() override;

  std::map<int, int> Dic_BuyNum;              // by row; random goods on sale are all listed
  std::map<int, int> Dic_CurrencyTotalValue;  // all that was ever gained, by point

  void updateBuyNum();  // once, in the first hour of the game's day

  static void CMD_INTEGRAL_SHOP_OPEN(ByteArray& bytes);
  static void CMD_INTEGRAL_SHOP_BUY(ByteArray& bytes);
  static void CMD_POINT_CUMULATE(ByteArray& bytes);

 private:
  int _day = 0;  // of the month, when the counts were last asked for
};

// Lets any window buy score goods, with the `List<int>` [row, count], and ask for counts and totals.
class ShopViewCommand : public Command {
 public:
  void Execute(const Note& note) override;

 private:
  static void SendBuyItem(const List<int>& rowAndCount);
  static bool HasRoomFor(int subType);
};

}  // namespace G
