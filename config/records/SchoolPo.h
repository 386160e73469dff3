/*
 * Reads one school from a config row and resolves its texts by id. The name and the three
 * descriptions have accessors, while shortNameId stays a bare id that callers look up themselves.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per school.
struct SchoolPo {
  static constexpr char ASSET_NAME[] = "School";

  int id = 0, nameId = 0, shortNameId = 0;
  Cell icon;
  int type = 0, descripId = 0, minuteDescripId = 0;
  Cell coreSkill;
  int career = 0, unlockLv = 0;
  Cell passiveSkill;
  int propertyDescripId = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, shortNameId, icon, type, descripId, minuteDescripId, coreSkill, career, unlockLv,
            passiveSkill, propertyDescripId);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descrip, descripId)
  LOCAL_TEXT(minuteDescrip, minuteDescripId)
  LOCAL_TEXT(propertyDescrip, propertyDescripId)
};

}  // namespace G
