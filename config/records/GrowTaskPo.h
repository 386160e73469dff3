/*
 * Holds a growth task's condition, parameters, score and two award cells as read from a table row,
 * with the Cell columns left unparsed here.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per growth task.
struct GrowTaskPo {
  static constexpr char ASSET_NAME[] = "GrowTask";

  int id = 0, subtitlesId = 0, nameId = 0;
  Cell icon;
  int descriptionId = 0, taskcondition = 0, taskConditionNum = 0, para1 = 0;
  Cell para2, para3;
  int score = 0, strongerId = 0;
  Cell taskAward, subtitleAward;

  void Load(const F::Cells* row) {
    // ReadRow is given no column names, only the fields in turn, so a new field must take the same
    // place here as its column.
    ReadRow(row, id, subtitlesId, nameId, icon, descriptionId, taskcondition, taskConditionNum, para1, para2, para3,
            score, strongerId, taskAward, subtitleAward);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
