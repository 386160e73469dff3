/*
 * Turns an emote row into fields with one ReadRow call.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per emote.
struct ActionPo {
  static constexpr char ASSET_NAME[] = "Action";

  int id = 0, type = 0, nameId = 0;
  Cell pic;
  int animation = 0, isLoop = 0, needFriendly = 0, isMarryLimit = 0, isChangeDirection = 0, isChangePosition = 0;
  Cell changePosition;

  // ReadRow is given no column names, so a field's place in the argument list is what ties it to
  // its cell.
  void Load(const F::Cells* row) {
    ReadRow(row, id, type, nameId, pic, animation, isLoop, needFriendly, isMarryLimit, isChangeDirection,
            isChangePosition, changePosition);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
