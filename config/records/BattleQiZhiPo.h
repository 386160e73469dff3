/*
 * Keeps a flag's row as integer ids and raw cells that nothing here splits.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per flag of a battlefield.
struct BattleQiZhiPo {
  static constexpr char ASSET_NAME[] = "BattleQiZhi";

  int id = 0, lastID = 0, nowID = 0, playCamp = 0, nextID = 0;
  Cell qiZhiResult1, notice1;
  int autoID = 0;
  Cell qiZhiResult2;
  int capture = 0;
  Cell notice2;

  // The numbered pairs are interleaved: autoID precedes qiZhiResult2, and capture precedes
  // notice2.
  void Load(const F::Cells* row) {
    ReadRow(row, id, lastID, nowID, playCamp, nextID, qiZhiResult1, notice1, autoID, qiZhiResult2, capture, notice2);
  }
};

}  // namespace G
