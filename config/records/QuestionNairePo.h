/*
 * Keeps a questionnaire item with its texts, award and time span; the start and end times are
 * unparsed cells, and titleNameId is the one text-like id without a LOCAL_TEXT entry.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per questionnaire item.
struct QuestionNairePo {
  static constexpr char ASSET_NAME[] = "QuestionNaire";

  int id = 0, groupId = 0, titleId = 0, type = 0, contentId = 0;
  Cell answer, award, startTime, endTime;
  int titleNameId = 0, descriptionId = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, groupId, titleId, type, contentId, answer, award, startTime, endTime, titleNameId, descriptionId);
  }

  LOCAL_TEXT(content, contentId)
  LOCAL_TEXT(title, titleId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
