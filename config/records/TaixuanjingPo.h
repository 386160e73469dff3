/*
 * Holds a companion row; the name goes through a text id, while conditions, attributes and
 * pictures stay raw cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per hero companion that can be recruited.
struct TaixuanjingPo {
  static constexpr char ASSET_NAME[] = "Taixuanjing";

  int Serialnumber = 0, id = 0, nameId = 0;
  Cell titleId, knightId, condi1, condi2, condi3, Material, LXattr, TXattr, DCattr, WLattr, CYattr, YFattr, TitlePic1,
      TitlePic2;
  int PowerIndex = 0;

  void Load(const F::Cells* row) {
    // Serialnumber takes the first place and id the second, so id must not be moved to the front.
    ReadRow(row, Serialnumber, id, nameId, titleId, knightId, condi1, condi2, condi3, Material, LXattr, TXattr, DCattr,
            WLattr, CYattr, YFattr, TitlePic1, TitlePic2, PowerIndex);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
