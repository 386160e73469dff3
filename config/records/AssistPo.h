/*
 * Loads a kind of assistance into numbers and one icon cell, and resolves its two texts from ids.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per kind of team assistance.
struct AssistPo {
  static constexpr char ASSET_NAME[] = "Assist";

  int id = 0, type = 0, conditionType = 0;
  Cell icon;
  int nameId = 0, descriptionId = 0, awardNum = 0, limitType = 0, limitNum = 0;

  // The icon is read fourth, between conditionType and nameId.
  void Load(const F::Cells* row) {
    ReadRow(row, id, type, conditionType, icon, nameId, descriptionId, awardNum, limitType, limitNum);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
