/*
 * Holds a role title; its name and description come from text ids through LOCAL_TEXT, whereas
 * timeDescrip, tab, attribute and effect are kept as raw cells and not parsed here.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per title of a role.
struct TitelPo {
  static constexpr char ASSET_NAME[] = "Titel";

  int id = 0, nameId = 0, quality = 0, descripId = 0;
  Cell timeDescrip;
  int type = 0;
  Cell resourceID, tab, attribute;
  int gainCondition = 0, gainValue = 0, gainValue2 = 0, lastCondition = 0, lastValue = 0;
  Cell effect;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, quality, descripId, timeDescrip, type, resourceID, tab, attribute, gainCondition,
            gainValue, gainValue2, lastCondition, lastValue, effect);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descrip, descripId)
};

}  // namespace G
