#pragma once

#include "config/Record.h"

namespace G {

// One row per wire message offered by the operator's protocol tester.
struct MsgCheckerPo {
  static constexpr char ASSET_NAME[] = "MsgChecker";

  int id = 0;
  Cell msgName, describe, testParam1, testParam2, testParam3, testParam4;

  void Load(const F::Cells* row) {
    ReadRow(row, id, msgName, describe, testParam1, testParam2, testParam3, testParam4);
  }
};

}  // namespace G
