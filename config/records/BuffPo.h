/*
 * Gathers a buff's display, stacking, clearing and hint settings in one flat record. Load fills it
 * in a single pass, and the two texts come from nameId and descriptionId; the rest is left for
 * callers to interpret.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per buff.
struct BuffPo {
  static constexpr char ASSET_NAME[] = "Buff";

  int id = 0, nameId = 0;
  Cell icon;
  int showOff = 0, soulBuff = 0, descriptionId = 0;
  // descriptionParam stays a separate raw cell; the description lookup below is given only the id.
  Cell descriptionParam, beginEffect, keepEffect, endEffect;
  int effectTime = 0, effectCount = 0, differentCasterCoexist = 0, layerMode = 0, maxLayerCount = 0, buffLabel = 0;
  Cell buffTag, mutexBuffTag, clearBuffTag, CoverMode, effect;
  int isOfflineSave = 0, isOfflineTiming = 0;
  Cell action;
  int isChangeProperty = 0, hatredValueChange = 0, isFailHint = 0, isClearHint = 0;
  Cell fineHint1, badHint1, fineHint2, badHint2, immuneHint;
  int shortType = 0;
  Cell shortName, say;
  int specialHint = 0, isSceneClear = 0, isDeathClear = 0, isSafeClear = 0, insaneShader = 0;

  // Forty-one fields go in by position, so a new column needs its field at the same place in this
  // list.
  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, icon, showOff, soulBuff, descriptionId, descriptionParam, beginEffect, keepEffect,
            endEffect, effectTime, effectCount, differentCasterCoexist, layerMode, maxLayerCount, buffLabel, buffTag,
            mutexBuffTag, clearBuffTag, CoverMode, effect, isOfflineSave, isOfflineTiming, action, isChangeProperty,
            hatredValueChange, isFailHint, isClearHint, fineHint1, badHint1, fineHint2, badHint2, immuneHint, shortType,
            shortName, say, specialHint, isSceneClear, isDeathClear, isSafeClear, insaneShader);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
