/*
 * Keeps a question with its right answer and three wrong ones, all as text ids. The right answer
 * has its own field, so whoever shows the choices has to mix them.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per question.
struct QuestionBankPo {
  static constexpr char ASSET_NAME[] = "QuestionBank";

  int id = 0, type = 0, questionId = 0, answerId = 0, wrongAnswer1Id = 0, wrongAnswer2Id = 0, wrongAnswer3Id = 0,
      isGuildQuestion = 0, isWorldQuestion = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, questionId, answerId, wrongAnswer1Id, wrongAnswer2Id, wrongAnswer3Id, isGuildQuestion,
            isWorldQuestion);
  }

  LOCAL_TEXT(question, questionId)
  LOCAL_TEXT(answer, answerId)
  LOCAL_TEXT(wrongAnswer1, wrongAnswer1Id)
  LOCAL_TEXT(wrongAnswer2, wrongAnswer2Id)
  LOCAL_TEXT(wrongAnswer3, wrongAnswer3Id)
};

}  // namespace G
