/*
 * Config record for an item, whose name is found through nameId and can be coloured by quality.
 */
#pragma once

#include "config/Record.h"
#include "util/ColorUtil.h"

namespace G {

struct NewItemPo {
  static constexpr char ASSET_NAME[] = "NewItem";

  int id = 0, nameId = 0, descripId = 0, quality = 0;
  Cell getWay, icon, dropModel;
  int max = 0, batchUse = 0, career = 0, lv = 0, quickUse = 0, type = 0, subType = 0;

  void Load(const F::Cells* row) {
    // ReadRow is given no column names, so the order of these arguments is what ties each field to
    // its cell.
    ReadRow(row, id, nameId, descripId, quality, getWay, icon, dropModel, max, batchUse, career, lv, quickUse, type,
            subType);
  }
  LOCAL_TEXT(name, nameId)
  std::string GetQualityHexColorName(std::string_view addvalue = {}) const {
    // addvalue is joined on before colouring, so a suffix such as " x3" takes the item's colour
    // too.
    return ColorUtil::ColorText(ColorUtil::GetQualityColorInWhiteBG(quality), name().Text() + std::string(addvalue));
  }
};

}  // namespace G
