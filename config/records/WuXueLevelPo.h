/*
 * Holds a martial-arts level and derives ready values from it. Both names come from text ids, and
 * DicAttributes turns the attribute cell into a map through a Lazy, apart from Load.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per cultivation level of martial arts.
struct WuXueLevelPo {
  static constexpr char ASSET_NAME[] = "WuXueLevel";

  int id = 0, point = 0, rankNameId = 0, quality = 0, level = 0, levelNameId = 0;
  Cell attribute;
  int internalForceLimit = 0, baseModulus = 0, minModulus = 0, maxModulus = 0;
  Cell wuXueIcon;

  void Load(const F::Cells* row) {
    ReadRow(row, id, point, rankNameId, quality, level, levelNameId, attribute, internalForceLimit, baseModulus,
            minModulus, maxModulus, wuXueIcon);
  }

  // FullName joins these two, rank before level, with nothing between them, so a separator has to
  // be part of the texts.
  LOCAL_TEXT(rankName, rankNameId)
  LOCAL_TEXT(levelName, levelNameId)
  std::string FullName() const { return rankName().Text() + levelName().Text(); }

  const AttributeMap& DicAttributes() const {
    return dicAttributes_.Get([this] { return ReadInnerArtAttributes(attribute); });
  }

 private:
  Lazy<AttributeMap> dicAttributes_;
};

}  // namespace G
