/*
 * Describes a skill's texts, targeting, damage and cost in a record that Load fills once from its
 * row. Apart from the cooldown, the fields cannot be changed through a const row. The cooldown can
 * be replaced later with SetSkillCd, so readers should ask the row for it each time and keep no
 * copy.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per skill.
struct NewSkillPo {
  static constexpr char ASSET_NAME[] = "NewSkill";

  int id = 0, nameId = 0;
  Cell icon;
  int descripId = 0;
  Cell descripParam;
  int upDescripId = 0, baseSkillId = 0, nextSkill = 0, isNormalAttack = 0;
  // Mutable because SetSkillCd is const and writes it. The new value takes the place of the one
  // from the table, which is not kept; only another Load brings it back.
  mutable int skillCd = 0;
  int skillType = 0, career = 0, needLv = 0, hurtType = 0, hurtPercent = 0, hurtPercentUp = 0, hurtValue = 0,
      hurtValueUp = 0, chooseType = 0, chooseRange = 0, hurtEffectType = 0, hurtEffectRange = 0, selfBuffId = 0,
      targetBuffId = 0, hatredValue = 0, showInterface = 0, skillTargetType = 0, priority = 0, showEffect = 0,
      isFreeCast = 0, hintsID = 0;
  Cell script, scriptParam, stiffType;
  int effectShow = 0, costType = 0, costValue = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, icon, descripId, descripParam, upDescripId, baseSkillId, nextSkill, isNormalAttack,
            skillCd, skillType, career, needLv, hurtType, hurtPercent, hurtPercentUp, hurtValue, hurtValueUp,
            chooseType, chooseRange, hurtEffectType, hurtEffectRange, selfBuffId, targetBuffId, hatredValue,
            showInterface, skillTargetType, priority, showEffect, isFreeCast, hintsID, script, scriptParam, stiffType,
            effectShow, costType, costValue);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descrip, descripId)
  LOCAL_TEXT(upDescrip, upDescripId)

  // The server may change it for the rest of the run.
  void SetSkillCd(int cd) const { skillCd = cd; }
};

}  // namespace G
