/*
 * Describes a monster or NPC in one wide record that covers looks, fighting, drops, dialogue and
 * story scenes. Load fills the fields in one pass, and nothing here parses the cells or checks one
 * column against another. Only the two texts at the end go through LOCAL_TEXT, each by way of its
 * id field.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per monster or NPC template.
struct NewMonsterPo {
  static constexpr char ASSET_NAME[] = "NewMonster";

  int id = 0, nameId = 0, model = 0, showNpc = 0, showName = 0;
  Cell smallImg, bigImg, idleText;
  // Each int starts at 0, so a template that was never loaded reads as speed 0 and level 0 and not
  // as garbage.
  int speed = 0, lv = 0, exp = 0;
  Cell skillList, aiList, passiveSkillList;
  int propertyType = 0;
  Cell batAttrExp, monsterDrop, monsterExtraDrop, limitTimeDrop;
  int lossHpType = 0, lossHptimes = 0, lossHpValue = 0, functionIcon = 0;
  Cell function;
  int enterPercent = 0, fuBenID = 0, gameSystemId = 0, functionNameId = 0, sightRange = 0, patrolRange = 0,
      traceRange = 0, monsterType = 0, sceneId = 0, subType = 0, CampType = 0, npcType = 0, treasureBuff = 0;
  Cell voice, talk;
  int talkRate = 0;
  Cell monsterTeamDrop;
  int collectTime = 0, HitRange = 0, bloodBarNum = 0;
  Cell miniMapIcon;
  int deathExpression = 0, debuffResistance = 0;
  // A cell and not a text id, unlike nameId and functionNameId, which is why no LOCAL_TEXT entry
  // belongs to it.
  Cell description;
  int storyUiDelay = 0, storyUiMiss = 0, storyNameDelay = 0, storyNameMiss = 0;
  Cell immuneBuffTag, pathWay, speciality, customMat, size, aura;
  int eventId = 0, isSafeRecovery = 0, turn = 0, namehigh = 0, isGroupHatred = 0;
  Cell script, scriptParam, debutType;
  int delayRefresh = 0;
  Cell hitStiff;
  int sceneGuidance = 0;
  Cell guidanceParm;
  int storyType = 0, StoryClan = 0;
  Cell StoryDes, StorySkillList;
  int isWildMonster = 0;
  Cell collectEvent;
  int npcListNum = 0;
  Cell atlas;
  int isRepel = 0;

  // Ints and cells are mixed in the call just as in the declarations. When a column is added in
  // the middle, both lists must take it at the same position, or the fields after it get their
  // neighbours' values.
  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, model, showNpc, showName, smallImg, bigImg, idleText, speed, lv, exp, skillList, aiList,
            passiveSkillList, propertyType, batAttrExp, monsterDrop, monsterExtraDrop, limitTimeDrop, lossHpType,
            lossHptimes, lossHpValue, functionIcon, function, enterPercent, fuBenID, gameSystemId, functionNameId,
            sightRange, patrolRange, traceRange, monsterType, sceneId, subType, CampType, npcType, treasureBuff, voice,
            talk, talkRate, monsterTeamDrop, collectTime, HitRange, bloodBarNum, miniMapIcon, deathExpression,
            debuffResistance, description, storyUiDelay, storyUiMiss, storyNameDelay, storyNameMiss, immuneBuffTag,
            pathWay, speciality, customMat, size, aura, eventId, isSafeRecovery, turn, namehigh, isGroupHatred, script,
            scriptParam, debutType, delayRefresh, hitStiff, sceneGuidance, guidanceParm, storyType, StoryClan, StoryDes,
            StorySkillList, isWildMonster, collectEvent, npcListNum, atlas, isRepel);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(functionName, functionNameId)
};

}  // namespace G
