#pragma once

#include "config/Record.h"

namespace G {

// One row per topic of the help assistant.
struct ElfPo {
  static constexpr char ASSET_NAME[] = "Elf";

  int id = 0, titleId = 0;
  Cell type, cornerMark;
  int subTitlesDesId = 0;
  Cell subTitles;

  void Load(const F::Cells* row) { ReadRow(row, id, titleId, type, cornerMark, subTitlesDesId, subTitles); }

  LOCAL_TEXT(title, titleId)
  LOCAL_TEXT(subTitlesDes, subTitlesDesId)
};

}  // namespace G
