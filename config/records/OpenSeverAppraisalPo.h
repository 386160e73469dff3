/*
 * Keeps the conditions, costs, limits and rewards of a treasure draw, filled by Load in one call.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per open-server treasure draw.
struct OpenSeverAppraisalPo {
  static constexpr char ASSET_NAME[] = "OpenSeverAppraisal";

  int id = 0, career = 0, lv = 0, openType = 0, openpara = 0, time = 0;
  Cell appraisalItem, appraisalPrice;
  int appraisalMax = 0, blessingMax = 0, blessingup = 0, rewardBlessing = 0;
  // The five cumulative rewards have a single cumulativeFrequency cell between them, while the
  // plain rewards are three cells beside two probability cells. The numbers in the names thus do
  // not pair up one to one across these groups.
  Cell reward1, reward2, reward3, probability1, probability2, cumulativeFrequency, cumulativeReward1, cumulativeReward2,
      cumulativeReward3, cumulativeReward4, cumulativeReward5;
  int DisplayModel = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, career, lv, openType, openpara, time, appraisalItem, appraisalPrice, appraisalMax, blessingMax,
            blessingup, rewardBlessing, reward1, reward2, reward3, probability1, probability2, cumulativeFrequency,
            cumulativeReward1, cumulativeReward2, cumulativeReward3, cumulativeReward4, cumulativeReward5,
            DisplayModel);
  }
};

}  // namespace G
