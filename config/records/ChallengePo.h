/*
 * Holds an arena grade with its rewards as raw cells and its scores as integers.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per arena grade.
struct ChallengePo {
  static constexpr char ASSET_NAME[] = "Challenge";

  int id = 0, nameId = 0, score = 0;
  Cell icon, icon2, winReward, failReward;
  int winScore = 0, failScore = 0;
  // Read last, after both scores, apart from the other rewards.
  Cell rankReward;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, score, icon, icon2, winReward, failReward, winScore, failScore, rankReward);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
