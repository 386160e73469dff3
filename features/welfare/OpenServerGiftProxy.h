#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CBuyOpenServerGift;
struct S2COpenDay;
struct S2COpenServerGift;
}  // namespace msg

namespace G {

// The age of the server, and the five gifts that can be bought once in its first week.
class OpenServerGiftProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kLastDay = 7;

  static OpenServerGiftProxy& Instance() { return Module<OpenServerGiftProxy>(); }
  void Init() override;
  void Reset() override { bought_.clear(); }

  bool isOpen() const;
  std::optional<bool> IsBought(int id) const;  // none for a gift that the server hasn't listed
  static void SendC2SBuyOpenServerGift(int id);

 private:
  void RecvS2COpenDay(const msg::S2COpenDay& days);
  void RecvS2COpenServerGift(const msg::S2COpenServerGift& list);
  void RecvS2CBuyOpenServerGift(const msg::S2CBuyOpenServerGift& reply);

  bool offered_ = false;
  std::map<int, bool> bought_;
};

}  // namespace G
