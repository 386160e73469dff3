/*
 * Holds one node of the training path, with its challenge attributes in six columns, one per
 * career prefix. This row has no accessor that picks by career, so callers choose the column.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per node of the training path.
struct StoneRoomTaskPo {
  static constexpr char ASSET_NAME[] = "StoneRoomTask";

  int id = 0, roomID = 0;
  Cell activeTasks;
  int word = 0;
  Cell task;
  // These pointers are null until Load and are not freed here, so the cells belong to someone
  // else.
  const F::Cells* lxChallengeAttr = nullptr;
  const F::Cells* txChallengeAttr = nullptr;
  const F::Cells* dcChallengeAttr = nullptr;
  const F::Cells* wlChallengeAttr = nullptr;
  const F::Cells* cyChallengeAttr = nullptr;
  const F::Cells* yfChallengeAttr = nullptr;
  int combat = 0;
  Cell reward;

  void Load(const F::Cells* row) {
    ReadRow(row, id, roomID, activeTasks, word, task, lxChallengeAttr, txChallengeAttr, dcChallengeAttr,
            wlChallengeAttr, cyChallengeAttr, yfChallengeAttr, combat, reward);
  }
};

}  // namespace G
