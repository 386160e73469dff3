/*
 * Reports that no competition is on; opening its tip does nothing.
 */
#pragma once

namespace G {

class CompeteProxy {
 public:
  static bool isCompeting() { return false; }
  static void openCompeteTip() {}
};

}  // namespace G
