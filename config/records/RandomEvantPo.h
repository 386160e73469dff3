/*
 * Keeps a box event as a question with two answers; each answer has a notice and an award under
 * the same number, so 1 and 2 must stay matched across the fields.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per random box event.
struct RandomEvantPo {
  static constexpr char ASSET_NAME[] = "RandomEvant";

  int id = 0, MonsterID = 0, probability = 0, questionId = 0, answer1Id = 0, answer2Id = 0, notify1Id = 0,
      notify2Id = 0;
  Cell taskAward1, taskAward2;

  void Load(const F::Cells* row) {
    ReadRow(row, id, MonsterID, probability, questionId, answer1Id, answer2Id, notify1Id, notify2Id, taskAward1,
            taskAward2);
  }

  LOCAL_TEXT(question, questionId)
  LOCAL_TEXT(answer1, answer1Id)
  LOCAL_TEXT(answer2, answer2Id)
  LOCAL_TEXT(notify1, notify1Id)
  LOCAL_TEXT(notify2, notify2Id)
};

}  // namespace G
