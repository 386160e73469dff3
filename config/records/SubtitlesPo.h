/*
 * Holds a chapter row, with text accessors that draw on subTitleId and showLvId, while titleId
 * stays a bare number.
 */
#pragma once

#include "config/Record.h"

namespace G {

// Titles of chapters.
struct SubtitlesPo {
  static constexpr char ASSET_NAME[] = "Subtitles";

  int id = 0, titleId = 0, subTitleId = 0;
  Cell Effect;
  int showLvId = 0, skip = 0, lagtime = 0, openlv = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, titleId, subTitleId, Effect, showLvId, skip, lagtime, openlv); }

  LOCAL_TEXT(subTitle, subTitleId)
  LOCAL_TEXT(showLv, showLvId)
};

}  // namespace G
