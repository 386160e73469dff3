#pragma once

#include "features/recharge/VipSVO.h"
#include "standin/server/Role.h"
#include "standin/server/Today.h"

namespace G {
struct RechargePo;
}
namespace msg {
struct EverydayPayRanks;
}

constexpr int kJade = 10;                        // for a yuan
constexpr int kDailyAmounts[] = {60, 300, 980};  // of jade, whose days are counted

// What a role has paid, in jade.
struct Payments {
  std::set<int> products;  // keys
  int total = 0;
  Today<int> today;
  int firstDay = 0;
  std::map<int, int> days;  // on which such an amount was reached

  void Fields(auto& f) { f("products", products, "total", total, "today", today, "firstDay", firstDay, "days", days); }
};

int VipLevel(const Role& role);
int VipAllowance(const Role& role, G::VipSVO::Function function);  // how often its level allows that
msg::EverydayPayRanks PayRanks(const Role& role);                  // of today

// For a feature that gives something for a payment, or sells a product.
void OnPayment(void (*act)(Session& session, Role& role, const G::RechargePo& product));
void ServePayments(GameServer& server);
