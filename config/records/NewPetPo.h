/*
 * Keeps a pet's attributes, looks and costs as Load reads them; its name and description remain
 * bare ids here, since the record has no LOCAL_TEXT entries to turn them into text.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per pet.
struct NewPetPo {
  static constexpr char ASSET_NAME[] = "NewPet";

  int id = 0, nameId = 0, itemId = 0, descripeId = 0;
  Cell basicAttribute, lvUpAttribute, advancedAttribute;
  int quality = 0, model = 0;
  Cell icon, cameraPosition, costItem, exchangeCost, resetItem;
  int exchangeLimit = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, itemId, descripeId, basicAttribute, lvUpAttribute, advancedAttribute, quality, model, icon,
            cameraPosition, costItem, exchangeCost, resetItem, exchangeLimit);
  }
};

}  // namespace G
