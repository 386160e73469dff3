#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct LimitGiftInfoMsg;
struct S2CBuyLimitGift;
struct S2CLimitGiftList;
}  // namespace msg

namespace G {

// The sale of gift packs that the server opens for a while, and how often the role has bought each.
class LimitGiftProxy : public GameProxy, public IDataModel {
 public:
  static LimitGiftProxy& Instance() { return Module<LimitGiftProxy>(); }
  void Init() override;
  void Reset() override;

  int endTimer = 0;                                  // seconds left
  std::vector<Ptr<msg::LimitGiftInfoMsg>> InfoMsgs;  // the highest type first; they outlast the sale

  static void SendBuyLimitGift(int id, int num);

 private:
  void GetLimitGiftList(const msg::S2CLimitGiftList& sale);
  void GetBuyLimitGift(const msg::S2CBuyLimitGift& purchase);
};

}  // namespace G
