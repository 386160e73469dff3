/*
 * Holds a team target as whole numbers, three of which are text ids for the accessors below Load.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per activity or dungeon that a team can form for.
struct TeamPo {
  static constexpr char ASSET_NAME[] = "Team";

  int id = 0, targetNameId = 0, targetGroup = 0, targetActiveId = 0, targetActiveNameId = 0, tagNameId = 0, system = 0,
      systemPara = 0, npcId = 0, showMinLv = 0, showMaxLv = 0, targetMinLvRange = 0, targetMaxLvRange = 0,
      GoToTarget = 0, PlatformType = 0, IsAssist = 0, IsGuild = 0, IsCamp = 0;

  void Load(const F::Cells* row) {
    // No column names are passed, so position alone ties a column to its member, and the compiler
    // can't notice a wrong order among ints.
    ReadRow(row, id, targetNameId, targetGroup, targetActiveId, targetActiveNameId, tagNameId, system, systemPara,
            npcId, showMinLv, showMaxLv, targetMinLvRange, targetMaxLvRange, GoToTarget, PlatformType, IsAssist,
            IsGuild, IsCamp);
  }

  // targetActive draws on targetActiveNameId, not on targetActiveId, which is a separate column.
  LOCAL_TEXT(targetName, targetNameId)
  LOCAL_TEXT(targetActive, targetActiveNameId)
  LOCAL_TEXT(tagName, tagNameId)
};

}  // namespace G
