#pragma once

#include "config/Record.h"

namespace G {

// One row per star level of a pet.
struct NewPetStarPo {
  static constexpr char ASSET_NAME[] = "NewPetStar";

  int id = 0, newPetId = 0, starlevel = 0;
  Cell attribute;
  int leaderSkill = 0, defaultSkill = 0, leaderSkillDes = 0, defaultSkillDes = 0;
  Cell needItem, needCost;

  void Load(const F::Cells* row) {
    ReadRow(row, id, newPetId, starlevel, attribute, leaderSkill, defaultSkill, leaderSkillDes, defaultSkillDes,
            needItem, needCost);
  }
};

}  // namespace G
