/*
 * Describes one robot player from a config row, with number columns as int, other columns as Cell,
 * and the name looked up by id.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per robot player that the server puts into teams.
struct RobotPo {
  static constexpr char ASSET_NAME[] = "Robot";

  int id = 0, nameId = 0, school = 0, minIv = 0, schoolId = 0, death = 0, revive = 0, lv = 0, campId = 0, careerId = 0,
      model = 0, weaponAvatar = 0;
  Cell skillList;
  int angerSkill = 0;
  Cell batAttrExp;
  int battlefieldType = 0;
  Cell pointInterval;
  int levelMapId = 0;

  // school and schoolId are separate columns of the same type, so mixing them up here would raise
  // no compile error.
  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, school, minIv, schoolId, death, revive, lv, campId, careerId, model, weaponAvatar,
            skillList, angerSkill, batAttrExp, battlefieldType, pointInterval, levelMapId);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
