#pragma once

#include "config/Record.h"

namespace G {

// When the events after a merge of servers run. No build has the table yet: the server tells it.
struct HefuActivityOpenPo {
  static constexpr char ASSET_NAME[] = "HefuActivityOpen";

  int id = 0;
  Cell activityConfig;
  int OpenActivityDay = 0, ActivityTime = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, activityConfig, OpenActivityDay, ActivityTime); }
};

}  // namespace G
