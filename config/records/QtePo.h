#pragma once

#include "config/Record.h"

namespace G {

// One row per quick-time event of a story sequence.
struct QtePo {
  static constexpr char ASSET_NAME[] = "Qte";

  int id = 0;
  Cell buttonClickUpPic, buttonClickDownPic, buttonPos, buttonEffects, clickEffects, noticePic, picturePos;
  int time = 0, storyKeyId = 0;
  Cell cdPic;

  void Load(const F::Cells* row) {
    ReadRow(row, id, buttonClickUpPic, buttonClickDownPic, buttonPos, buttonEffects, clickEffects, noticePic,
            picturePos, time, storyKeyId, cdPic);
  }
};

}  // namespace G
