/*
 * Answers as for a player without a cash carrier: none of their own, quality 0 and not president.
 * The requests and the transfer do nothing.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct CashCarrier {
  int scene = 0;
};

class CashCarrierProxy {
 public:
  static Ptr<CashCarrier> myCashCarrier() { return {}; }
  static void findCashCarrier() {}
  static int getQuality(int /*scene*/, int /*carrier*/) { return 0; }
  static bool isPresident() { return false; }
  static void requestInitCashCarrier() {}
  static void TransferToFitCashCarrierMap() {}
};

}  // namespace G
