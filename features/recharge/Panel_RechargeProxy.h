#pragma once

#include "framework/ModelProxy.h"
#include "util/Names.h"

namespace G {

struct RechargePo;

// What the recharge page offers the player, and on which terms.
class Panel_RechargeProxy : public PlainProxy {
 public:
  Panel_RechargeProxy() : PlainProxy("Panel_RechargeProxy") {}

  static std::vector<Row<RechargePo>> List_Po();  // those on offer now, in the order of the table
  static void Buy(Row<RechargePo> product);

 private:
  static bool IsOffered(Row<RechargePo> product);
  static bool HasTicketFor(int key);  // tells which VIP levels have
};

}  // namespace G
