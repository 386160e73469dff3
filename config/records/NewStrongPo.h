#pragma once

#include "config/Record.h"

namespace G {

// One row per entry of the become-stronger panel.
struct NewStrongPo {
  static constexpr char ASSET_NAME[] = "NewStrong";

  int id = 0, nameId = 0, descripId = 0, type = 0, tyoeNameId = 0, subType = 0;
  Cell icon;
  int star = 0, label = 0, labelNameId = 0, interfaceId = 0, openLevelD = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, descripId, type, tyoeNameId, subType, icon, star, label, labelNameId, interfaceId,
            openLevelD);
  }
};

}  // namespace G
