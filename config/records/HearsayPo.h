/*
 * Loads a hearsay's level, disposition, probability and two choices, and offers its texts through
 * the ids stored in the row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per hearsay.
struct HearsayPo {
  static constexpr char ASSET_NAME[] = "Hearsay";

  int id = 0, nameId = 0, level = 0, disposition = 0, probability = 0;
  Cell bright, dark, neutral;
  int cwNpcId = 0, cwContentId = 0;
  Cell headPic;
  // Each choice is followed by the id of its own text. dialogueContent has no LOCAL_TEXT below, so
  // callers get the bare int.
  int choice1 = 0, choiceText1Id = 0, choice2 = 0, choiceText2Id = 0, dialogueContent = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, level, disposition, probability, bright, dark, neutral, cwNpcId, cwContentId, headPic,
            choice1, choiceText1Id, choice2, choiceText2Id, dialogueContent);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(cwContent, cwContentId)
  LOCAL_TEXT(choiceText1, choiceText1Id)
  LOCAL_TEXT(choiceText2, choiceText2Id)
};

}  // namespace G
