/*
 * Reads one suit part from a config row and builds its display names. The suit, part and
 * description texts come from ids that Load fills, and FullName joins the first two.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per part of a suit of the older stones.
struct SoulStoneSuitPo {
  static constexpr char ASSET_NAME[] = "SoulStoneSuit";

  int id = 0, suitid = 0, suitnameId = 0, partsNumber = 0, partsid = 0, partsnameId = 0, rank = 0, sealGetChance = 0;
  Cell sealCostCount, levelUpNeed, suitPassiveSkillId;
  int sealItemId = 0, sealSuccessRate = 0, failLuckyPoint = 0;
  Cell icon;
  int descriptionId = 0;
  Cell battlePower;

  void Load(const F::Cells* row) {
    ReadRow(row, id, suitid, suitnameId, partsNumber, partsid, partsnameId, rank, sealGetChance, sealCostCount,
            levelUpNeed, suitPassiveSkillId, sealItemId, sealSuccessRate, failLuckyPoint, icon, descriptionId,
            battlePower);
  }

  // FullName builds a new string on each call, with a middle dot between the names: suit A and
  // part B give A·B.
  LOCAL_TEXT(suitname, suitnameId)
  LOCAL_TEXT(partsname, partsnameId)
  LOCAL_TEXT(description, descriptionId)
  std::string FullName() const { return suitname().Text() + "·" + partsname().Text(); }
};

}  // namespace G
