/*
 * Loads a meridian's pictures and opening cost from a table row, and parses the cost on request.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per meridian.
struct MeridiansPo {
  static constexpr char ASSET_NAME[] = "Meridians";

  int id = 0, nameId = 0;
  Cell bgImg, icon, cost, nameIcon;

  void Load(const F::Cells* row) { ReadRow(row, id, nameId, bgImg, icon, cost, nameIcon); }

  LOCAL_TEXT(name, nameId)

  // What opening it takes.
  const ConsumptionVo& CostVo() const {
    // Reads this row's own cost, with no lookup of a following row as in MeridiansLevelPo.
    return costVo_.Get([this] { return ReadEntry<ConsumptionVo>(cost); });
  }

 private:
  Lazy<ConsumptionVo> costVo_;
};

}  // namespace G
