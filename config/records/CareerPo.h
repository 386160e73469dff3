/*
 * Describes a career in one wide row: defaults, attributes, effects and the settings of its views.
 * Load fills the fields in one pass, and four texts are resolved from ids that lie far apart in
 * the row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per career.
struct CareerPo {
  static constexpr char ASSET_NAME[] = "Career";

  int id = 0, nameId = 0, sex = 0, attactType = 0, defaultModel = 0, defaultWeapon = 0, defaultWuxue = 0,
      defaultShanbi = 0, equipId = 0;
  Cell icon;
  int mainAtb = 0;
  Cell initAtb, lvUpAtb, armEffect, savvyEffect, bodyEffect, breathingEffect, boneEffect;
  int CareerPositionId = 0, careerIntroduceId = 0;
  Cell careerAtb, skillPriority;
  int attackDistance = 0, rollSkillId = 0;
  Cell tipspos;
  int createTeXiao1 = 0, createTeXiao2 = 0;
  Cell sunPos;
  int facilityvalue = 0;
  // These stay unparsed cells. The position here is unrelated to the careerPosition text, which
  // comes from CareerPositionId.
  Cell createModel, adviseSoulStoenSuit, position, rotation, positionC, CrotationC, editImageRole, editImageCam;
  int editImageSwitch = 0;
  Cell createCharacter;
  int isOpen = 0, careerDesId = 0;

  // Numbers and cells alternate, so one missing argument moves later values into fields of another
  // kind; careerDesId, the key of the last text, stands at the very end.
  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, sex, attactType, defaultModel, defaultWeapon, defaultWuxue, defaultShanbi, equipId, icon,
            mainAtb, initAtb, lvUpAtb, armEffect, savvyEffect, bodyEffect, breathingEffect, boneEffect,
            CareerPositionId, careerIntroduceId, careerAtb, skillPriority, attackDistance, rollSkillId, tipspos,
            createTeXiao1, createTeXiao2, sunPos, facilityvalue, createModel, adviseSoulStoenSuit, position, rotation,
            positionC, CrotationC, editImageRole, editImageCam, editImageSwitch, createCharacter, isOpen, careerDesId);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(careerPosition, CareerPositionId)
  LOCAL_TEXT(careerIntroduce, careerIntroduceId)
  LOCAL_TEXT(careerDes, careerDesId)
};

}  // namespace G
