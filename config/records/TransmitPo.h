#pragma once

#include "config/Record.h"

namespace G {

// One row per teleport: where it stands and where it leads.
struct TransmitPo {
  static constexpr char ASSET_NAME[] = "Transmit";

  int id = 0, resId = 0, sceneId = 0, posX = 0, posY = 0, posZ = 0, targetSceneId = 0, targetPosX = 0, targetPosY = 0,
      targetPosZ = 0, type = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, resId, sceneId, posX, posY, posZ, targetSceneId, targetPosX, targetPosY, targetPosZ, type);
  }
};

}  // namespace G
