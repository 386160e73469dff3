#pragma once

#include "config/Record.h"

namespace G {

// Parts of random role names: family names, then given names, two and one characters long, men before women.
struct RandomNamePo {
  static constexpr char ASSET_NAME[] = "RandomName";

  int id = 0, nameId = 0, contentId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, nameId, contentId); }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(content, contentId)
};

}  // namespace G
