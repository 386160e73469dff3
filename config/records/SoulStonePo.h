/*
 * Holds the costs, chances and suit cells for one way of making stones. Costs and suits stay
 * unparsed cells; the kind's name is the one text resolved here.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per making kind of the older suit stones.
struct SoulStonePo {
  static constexpr char ASSET_NAME[] = "SoulStone";

  int id = 0, makeType = 0, makeTypeNameId = 0;
  Cell backAtbNum;
  int backAtbBase = 0, superAtbChance = 0;
  Cell soulStoneComposeCost, superComposeExtraCost;
  int soulStoneHoleCount = 0;
  Cell soulStoneSuit, superSoulStoneSuit, soulStoneResolve, soulStoneRemakeCost;

  // soulStoneSuit and superSoulStoneSuit are neighbours of the same type, so their order here is
  // what tells them apart.
  void Load(const F::Cells* row) {
    ReadRow(row, id, makeType, makeTypeNameId, backAtbNum, backAtbBase, superAtbChance, soulStoneComposeCost,
            superComposeExtraCost, soulStoneHoleCount, soulStoneSuit, superSoulStoneSuit, soulStoneResolve,
            soulStoneRemakeCost);
  }

  LOCAL_TEXT(makeTypeName, makeTypeNameId)
};

}  // namespace G
