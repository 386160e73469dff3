#pragma once

#include "config/Record.h"

namespace G {

// One row per trigger placed in a dungeon scene.
struct DungeonTriggerPo {
  static constexpr char ASSET_NAME[] = "DungeonTrigger";

  int id = 0, sceneId = 0, descriptionId = 0, actionType = 0, actionParm = 0;
  Cell actionParm2;
  int conditionType = 0, conditionParm = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, sceneId, descriptionId, actionType, actionParm, actionParm2, conditionType, conditionParm);
  }

  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
