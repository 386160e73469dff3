#pragma once

#include "config/Record.h"

namespace G {

// One row per graduation task of an apprentice.
struct ApprenticePo {
  static constexpr char ASSET_NAME[] = "Apprentice";

  int id = 0, taskType = 0, needValue = 0, taskDescriptionId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, taskType, needValue, taskDescriptionId); }

  LOCAL_TEXT(taskDescription, taskDescriptionId)
};

}  // namespace G
