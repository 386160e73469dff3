/*
 * Holds a growth-guide item as numbers and raw cells. Texts are kept as ids only; the LOCAL_TEXT
 * accessors at the end each draw on one id member, so Load must have filled it first.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per item of the growth guide.
struct StrongerPo {
  static constexpr char ASSET_NAME[] = "Stronger";

  int id = 0, type = 0;
  Cell icon;
  int typeNameId = 0, lv = 0, nameId = 0, descriptionId = 0, show = 0, referenceType = 0;
  Cell referenceValue;
  int leadType = 0;
  Cell leadParam;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, icon, typeNameId, lv, nameId, descriptionId, show, referenceType, referenceValue, leadType,
            leadParam);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(typeName, typeNameId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
