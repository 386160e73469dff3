/*
 * Loads the widest set of columns among these records: a companion's growth, skills, attributes,
 * display placement and talk. Load only copies the row into fields; the lists and positions stay
 * in Cells for their users to parse.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per companion.
struct HeroPo {
  static constexpr char ASSET_NAME[] = "Hero";

  int id = 0, nameId = 0, tag = 0, isShow = 0, evolution = 0, EatExp = 0, Piece = 0, needLv = 0, evolutionChance = 0,
      divinationEvolutionChance = 0, descripeId = 0, defaultSkill = 0, moveSpeed = 0, quality = 0, god = 0,
      baseType = 0, type = 0, model = 0, namehigh = 0;
  Cell icon, heroSkillNum, heroSkillList, initAtb, lvUpAtb, armEffect, savvyEffect, bodyEffect, breathingEffect,
      boneEffect, defaultAddPoint, washCost;
  // The growth rate has both a Min and a Max, while the six aptitudes have only a Min in this row.
  int growRateMin = 0, growRateMax = 0, growRateover = 0, attackAptitudeMin = 0, defendAptitudeMin = 0,
      fireAptitudeMin = 0, lifeAptitudeMin = 0, preciseAptitudeMin = 0, tenacityAptitudeMin = 0, itemId = 0;
  Cell listPosition, listScale, listCameraPosition, recordPosition, recordList, recordCameraPosition, rebirthPosition,
      rebirtScale;
  int talkId = 0, talkRate = 0;
  Cell certainSkill, halfBodyPic;
  int headInfo = 0;
  Cell ActiveSkill, ActiveSkillClient;
  int defaultActiveSkill = 0;

  void Load(const F::Cells* row) {
    // Ints and Cells alternate in runs, and the first run alone is nineteen ints. A field left out
    // or moved within a run still compiles but shifts the values after it, so change this list and
    // the declarations together.
    ReadRow(row, id, nameId, tag, isShow, evolution, EatExp, Piece, needLv, evolutionChance, divinationEvolutionChance,
            descripeId, defaultSkill, moveSpeed, quality, god, baseType, type, model, namehigh, icon, heroSkillNum,
            heroSkillList, initAtb, lvUpAtb, armEffect, savvyEffect, bodyEffect, breathingEffect, boneEffect,
            defaultAddPoint, washCost, growRateMin, growRateMax, growRateover, attackAptitudeMin, defendAptitudeMin,
            fireAptitudeMin, lifeAptitudeMin, preciseAptitudeMin, tenacityAptitudeMin, itemId, listPosition, listScale,
            listCameraPosition, recordPosition, recordList, recordCameraPosition, rebirthPosition, rebirtScale, talkId,
            talkRate, certainSkill, halfBodyPic, headInfo, ActiveSkill, ActiveSkillClient, defaultActiveSkill);
  }

  // The text names follow the spelling of the fields, so callers must use descripe as well.
  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descripe, descripeId)
  LOCAL_TEXT(talk, talkId)
};

}  // namespace G
