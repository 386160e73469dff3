#pragma once

#include "config/Record.h"

namespace G {

// One row per step of a trained skill.
struct TrainSkillsPo {
  static constexpr char ASSET_NAME[] = "TrainSkills";

  int id = 0, step = 0, atbId = 0, addAtb = 0, stepNeedPoint = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, step, atbId, addAtb, stepNeedPoint); }
};

}  // namespace G
