/*
 * Loads a divination sign and resolves its name, description and divination texts from ids; the
 * weight, level bounds and parameters are only stored, so choosing a sign is left to the users of
 * the record.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per divination sign.
struct DivinationPo {
  static constexpr char ASSET_NAME[] = "Divination";

  int id = 0, nameId = 0, descriptionId = 0, divinationId = 0;
  Cell signthepaper;
  int weight = 0, uitype = 0, type = 0, leadParam = 0, param1 = 0, param2 = 0, param3 = 0, param4 = 0, minLv = 0,
      maxLv = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, descriptionId, divinationId, signthepaper, weight, uitype, type, leadParam, param1, param2,
            param3, param4, minLv, maxLv);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
  LOCAL_TEXT(divination, divinationId)
};

}  // namespace G
