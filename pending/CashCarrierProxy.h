#pragma once

namespace G {

class CashCarrierProxy {
 public:
  static int getQuality(int /*scene*/, int /*carrier*/) { return 0; }
  static bool isPresident() { return false; }
  static void requestInitCashCarrier() {}
  static void TransferToFitCashCarrierMap() {}
};

}  // namespace G
