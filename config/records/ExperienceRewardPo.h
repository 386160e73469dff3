#pragma once

#include "config/Record.h"

namespace G {

// One row per reward of the training points.
struct ExperienceRewardPo {
  static constexpr char ASSET_NAME[] = "ExperienceReward";

  int id = 0, achievementPoint = 0, openMeridian = 0;
  Cell award;
  int des = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, achievementPoint, openMeridian, award, des); }
};

}  // namespace G
