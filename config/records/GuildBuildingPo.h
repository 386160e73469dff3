/*
 * Reads a guild building's level range as ints and its requirements and costs as cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per guild building.
struct GuildBuildingPo {
  static constexpr char ASSET_NAME[] = "GuildBuilding";

  int id = 0, nameId = 0, resource = 0, type = 0;
  Cell description;
  int initLv = 0, maxLv = 0;
  // These stay Cells, so whoever needs a number from them has to parse it first.
  Cell needGuildLv, needBuildingLv, costGold, costWood, effectParam;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, resource, type, description, initLv, maxLv, needGuildLv, needBuildingLv, costGold,
            costWood, effectParam);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
