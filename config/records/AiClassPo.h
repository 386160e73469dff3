#pragma once

#include "config/Record.h"

namespace G {

// One row per AI class.
struct AiClassPo {
  static constexpr char ASSET_NAME[] = "AiClass";

  int id = 0, talentId = 0, aiClass = 0;
  Cell skill;

  void Load(const F::Cells* row) { ReadRow(row, id, talentId, aiClass, skill); }

  LOCAL_TEXT(talent, talentId)
};

}  // namespace G
