#pragma once

#include "framework/GameFacade.h"

namespace msg {
struct S2CBuyDeco;
}

namespace G {

struct DecoPo;

// The shop that sells decorations for essence.
class DecorateExchangeProxy : public GameProxy {
 public:
  void Init() override;

  static std::vector<Row<DecoPo>> ListDecoPo();
  static int Essence();  // that the player has
  static std::int64_t Price(const DecoPo& deco, int buyNum);
  static bool IsCanBuy(const DecoPo& deco, int buyNum, bool isTip);
  static void ReqC2SBuyDeco(int decoId, int count);

 private:
  void OnBought(const msg::S2CBuyDeco&);
};

}  // namespace G
