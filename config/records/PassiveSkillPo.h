/*
 * Keeps a passive skill's trigger, with its three parameters, chance and cooldown, next to the
 * effect it causes. The record only stores these values; it neither rolls the chance nor tracks
 * the cooldown.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per passive skill.
struct PassiveSkillPo {
  static constexpr char ASSET_NAME[] = "PassiveSkill";

  int id = 0, nameId = 0, descripId = 0;
  Cell icon;
  int triggerType = 0, triggerParam1 = 0, triggerParam2 = 0, triggerParam3 = 0, triggerChance = 0, triggerCd = 0;
  Cell effect;
  int power = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, descripId, icon, triggerType, triggerParam1, triggerParam2, triggerParam3, triggerChance,
            triggerCd, effect, power);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descrip, descripId)
};

}  // namespace G
