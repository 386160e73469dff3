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
  ThisDate<int> ranked;  // for the ranking of the date, which ends in the evening
  int firstDay = 0;
  std::map<int, int> days;  // on which such an amount was reached
  std::vector<int> owed;    // is paid for and on its way

  void Fields(auto& f) {
    f("products", products, "total", total, "today", today, "firstDay", firstDay, "days", days);
    f("ranked", ranked, "owed", owed);
  }
};

int VipLevel(const Role& role);
int VipAllowance(const Role& role, G::VipSVO::Function function);  // how often its level allows that
int PaidToday(const Role& role);
int PaidOnDate(const Role& role);  // what is ranked of it
msg::EverydayPayRanks PayRanks(const Role& role, int (*paid)(const Role& role));
int LastPayDay();  // the last date whose ranking has ended

// For a feature that gives something for a payment, or sells a product.
void OnPayment(void (*act)(Session& session, Role& role, const G::RechargePo& product));
void ServePayments(GameServer& server);
