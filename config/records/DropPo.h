/*
 * Stores one drop entry as read; roll and num are kept as plain numbers, and no drawing happens in
 * this record.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per drop entry.
struct DropPo {
  static constexpr char ASSET_NAME[] = "Drop";

  int id = 0, groupsId = 0, bind = 0, itemId = 0, roll = 0, num = 0;
  Cell careerItemId, messageChannel, message;

  void Load(const F::Cells* row) {
    ReadRow(row, id, groupsId, bind, itemId, roll, num, careerItemId, messageChannel, message);
  }
};

}  // namespace G
