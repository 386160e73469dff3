#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/IdNumberVo.h"

namespace msg {
struct OpenServerOnlyBuyMsg;
struct S2CBuyOpenServerOnlyBuy;
struct S2COpenServerOnlyBuy;
}  // namespace msg

namespace G {

// The four items that a young server offers each day, once to each role.
class OpenServerOnlyBuyProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kOffers = 4;

  struct Offer {
    IdNumberVo item, oldPrice, price;
    bool bought = false;
  };

  static OpenServerOnlyBuyProxy& Instance() { return Module<OpenServerOnlyBuyProxy>(); }
  void Init() override;
  void Reset() override { bought_.clear(); }

  bool isOpen() const;
  // Positions count from 1. None for a day that server or table doesn't know.
  std::optional<Offer> OfferOf(int day, int pos) const;
  static void SendC2SBuyOpenServerOnlyBuy(int id, int pos);

 private:
  void RecvS2COpenServerOnlyBuy(const msg::S2COpenServerOnlyBuy& list);
  void RecvS2CBuyOpenServerOnlyBuy(const msg::S2CBuyOpenServerOnlyBuy& reply);
  void Store(const msg::OpenServerOnlyBuyMsg& day);

  std::map<int, std::array<bool, kOffers>> bought_;  // by day
};

}  // namespace G
