#pragma once

#include "config/Record.h"

namespace G {

// One row per entry of the dreamland window.
struct ArmoryPo {
  static constexpr char ASSET_NAME[] = "Armory";

  int id = 0, nameId = 0, needLevel = 0, type = 0, recommendFight = 0, descriptionId = 0;
  Cell dungeonId, image, dropList, teamTargetId;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, needLevel, type, recommendFight, descriptionId, dungeonId, image, dropList, teamTargetId);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
