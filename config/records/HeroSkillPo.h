/*
 * Loads a companion skill's level, quality, linked skill ids, item and score from a table row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per companion skill.
struct HeroSkillPo {
  static constexpr char ASSET_NAME[] = "HeroSkill";

  int id = 0, nameId = 0, skillLv = 0, tag = 0, type = 0, quality = 0;
  Cell icon;
  int descripId = 0;
  // Both are Cells: descripParam accompanies the text found through descripId, while easyDescrip
  // has no text id of its own.
  Cell descripParam, easyDescrip;
  int skillId = 0;
  Cell passiveSkillId;
  int itemId = 0, addScore = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, skillLv, tag, type, quality, icon, descripId, descripParam, easyDescrip, skillId,
            passiveSkillId, itemId, addScore);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descrip, descripId)
};

}  // namespace G
