/*
 * Holds a battlefield task with four award cells, and resolves its description and three award
 * texts from ids.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per battlefield task.
struct BattleTaskPo {
  static constexpr char ASSET_NAME[] = "BattleTask";

  int id = 0, descId = 0, type = 0, count = 0, num = 0, quality = 0;
  Cell award, award1, award2, award3;
  // The ids follow award1 to award3; the plain award has none, so it gets no text below.
  int showProcess = 0, award1DescId = 0, award2DescId = 0, award3DescId = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, descId, type, count, num, quality, award, award1, award2, award3, showProcess, award1DescId,
            award2DescId, award3DescId);
  }

  LOCAL_TEXT(desc, descId)
  LOCAL_TEXT(award1Desc, award1DescId)
  LOCAL_TEXT(award2Desc, award2DescId)
  LOCAL_TEXT(award3Desc, award3DescId)
};

}  // namespace G
