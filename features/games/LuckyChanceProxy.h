#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CCloseLuckyChance;
struct S2CRefreshLuckyChance;
}  // namespace msg

namespace G {

struct RechargePo;

// The gift pack that the server offers to this player alone. Its time runs from the first look at it.
class LuckyChanceProxy : public GameProxy, public IDataModel {
 public:
  static LuckyChanceProxy& Instance() { return Module<LuckyChanceProxy>(); }
  void Init() override;
  void Reset() override;

  int endTimer = 0;       // seconds left; also 0 before the first look
  int luckyChanceId = 0;  // 0: no offer
  Row<RechargePo> rechargePo;
  int rechargeCD = 0;  // seconds until the next order

  static void SendOpenLuckyChance();
  void Order();

 private:
  void OnOffer(const msg::S2CRefreshLuckyChance& offer);
  void OnClose(const msg::S2CCloseLuckyChance& close);
};

}  // namespace G
