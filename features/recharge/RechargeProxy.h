#pragma once

#include "framework/EmberFacade.h"

namespace G {

struct RechargePo;

// The one way to buy a paid product: the server makes an order, the channel charges for it, the server delivers.
// Orders name a product by its row's id; the features that sell it, by its key.
class RechargeProxy : public ModelProxy {
 public:
  static Ref<RechargeProxy> Instance() { return EmberFacade::Proxy<RechargeProxy>(); }
  RechargeProxy() : ModelProxy("RechargeProxy") {}
  void Reset() override {
    rechargeList.clear();
    ordered_.clear();
  }

  std::vector<int> rechargeList;  // the keys of all that the role has ever bought
  std::string RechargedGiftIds;   // between commas

  static Row<RechargePo> getRechargePoByKeyId(int key);
  bool HasBought(int key) const;
  // Whether that row was the last one to be paid, and only just. Buying doesn't ask this: a feature that cares does.
  bool isInPayCD(int id) const;

  static void buyProductByRechargetId(int id);
  static void buyProductByKeyId(int key);

  // The steps that follow, in their order.
  void GetOrder(int tempId, const std::string& code, int num, const std::string& addr);
  // Whether this order is to be paid: only one for a product that was asked for, and once. Whoever sits on the
  // line can make up others.
  bool TakeOrder(int id, std::string_view orderId);
  void pay(int id, const std::string& orderId, const std::string& ext);
  static void orderNotify(int id, bool isFirstRecharge);
  void AddBought(int key);

 private:
  static constexpr float kPayCooldown = 60;  // seconds of game time

  struct PayInfo {
    int id = 0;
    float lastPayTime = 0;
  };

  std::optional<PayInfo> _lastPayInfo;
  std::set<int> ordered_;  // the products whose orders are on their way
};

}  // namespace G
