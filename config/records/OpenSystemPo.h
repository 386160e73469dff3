/*
 * Keeps what unlocks a feature and how it is announced. Load takes the columns in declaration
 * order, and the name and description are reached through their ids by the two LOCAL_TEXT entries.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per feature that unlocks.
struct OpenSystemPo {
  static constexpr char ASSET_NAME[] = "OpenSystem";

  int id = 0, nameId = 0, trigger = 0, openType = 0, isShield = 0, readyLv = 0, openLv = 0, openCondition = 0, par1 = 0,
      par2 = 0, desId = 0;
  Cell icon;
  int isNotice = 0, isBattleFail = 0, battleFailUi = 0;
  Cell battleIcon, templateLocation;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, trigger, openType, isShield, readyLv, openLv, openCondition, par1, par2, desId, icon,
            isNotice, isBattleFail, battleFailUi, battleIcon, templateLocation);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(des, desId)
};

}  // namespace G
