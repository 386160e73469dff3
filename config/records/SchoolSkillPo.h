/*
 * Reads one school skill from a config row, including its costs and the conditions for learning
 * it. The name and description come from ids, while descriptionParam stays a raw cell that the
 * descrip accessor is not given.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per school skill.
struct SchoolSkillPo {
  static constexpr char ASSET_NAME[] = "SchoolSkill";

  int id = 0, nameId = 0, descripId = 0;
  Cell descriptionParam;
  int type = 0, skillId = 0;
  Cell activeSkillId, passiveSkillId;
  int maxLv = 0, costSchoolPoint = 0;
  Cell icon;
  int layer = 0, needLv = 0, needPreSchoolPoint = 0;
  Cell needPreSkill;
  int breakLv = 0;
  Cell needGoods;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, descripId, descriptionParam, type, skillId, activeSkillId, passiveSkillId, maxLv,
            costSchoolPoint, icon, layer, needLv, needPreSchoolPoint, needPreSkill, breakLv, needGoods);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descrip, descripId)
};

}  // namespace G
