/*
 * Keeps how a ranking list is grouped, titled and explained, with Load filling the row in one
 * call.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per ranking list.
struct RankPo {
  static constexpr char ASSET_NAME[] = "Rank";

  int id = 0, type = 0, rankId = 0, typeNameId = 0, nameId = 0;
  Cell subType;
  int total = 0;
  // A raw cell, whereas the three descriptions below are text ids with LOCAL_TEXT entries; it has
  // to be read directly.
  Cell description;
  int myRankDescriptionId = 0, myScoreDescriptionId = 0, helpDescriptionId = 0, isCareer = 0, isClear = 0;
  Cell praiseAward;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, rankId, typeNameId, nameId, subType, total, description, myRankDescriptionId,
            myScoreDescriptionId, helpDescriptionId, isCareer, isClear, praiseAward);
  }

  LOCAL_TEXT(typeName, typeNameId)
  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(myRankDescription, myRankDescriptionId)
  LOCAL_TEXT(myScoreDescription, myScoreDescriptionId)
  LOCAL_TEXT(helpDescription, helpDescriptionId)
};

}  // namespace G
