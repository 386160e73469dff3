/*
 * Loads an island room's rewards, drop lists, pictures and scene from a table row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per room of the companion island.
struct KnightIslandPo {
  static constexpr char ASSET_NAME[] = "KnightIsland";

  int id = 0, nameId = 0;
  // Unlike the name, which goes through nameId, this is a Cell of its own and has no LOCAL_TEXT
  // accessor.
  Cell text;
  int val = 0;
  Cell ordinaryReward, rareReward, copperListDrop, silverListDrop, goldListDrop, awardListDrop, unlockTaskId, icon, pic,
      schoolSkillId;
  int sceneId = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, text, val, ordinaryReward, rareReward, copperListDrop, silverListDrop, goldListDrop,
            awardListDrop, unlockTaskId, icon, pic, schoolSkillId, sceneId);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
