#pragma once

#include "config/Record.h"

namespace G {

// One row per feature that is about to unlock, with its reward.
struct SystemNoticePo {
  static constexpr char ASSET_NAME[] = "SystemNotice";

  int id = 0, nameId = 0, needLv = 0, descriptionId = 0;
  Cell shortDesId, icon, image, textImage, award;
  int isBig = 0;
  Cell itemImg;
  int itemText = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, needLv, descriptionId, shortDesId, icon, image, textImage, award, isBig, itemImg,
            itemText);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
  LOCAL_TEXT(itemTextDes, itemText)
  Str shortDes() const { return KLocalization::GetLocalString(Str(shortDesId)); }
};

}  // namespace G
