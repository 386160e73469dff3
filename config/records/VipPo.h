/*
 * Holds a VIP level whose tasks, packages and conditions remain raw cells; only name and
 * description have accessors, through their text ids.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per VIP level.
struct VipPo {
  static constexpr char ASSET_NAME[] = "Vip";

  int id = 0, level = 0, nameId = 0, exp = 0;
  Cell icon, vipTask, vipDayTask, dailyPackageDrop, levFreePackage, present, careerCondition;
  int markPrice = 0, price = 0, descriptionId = 0;
  Cell function;
  int combat = 0;
  Cell resourceIdType;
  int showDesc = 0;

  void Load(const F::Cells* row) {
    // A new column needs a member and a place in this list that matches its position in the table.
    ReadRow(row, id, level, nameId, exp, icon, vipTask, vipDayTask, dailyPackageDrop, levFreePackage, present,
            careerCondition, markPrice, price, descriptionId, function, combat, resourceIdType, showDesc);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
