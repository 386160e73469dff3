/*
 * Gathers the settings of a scene in one flat record: map and camera values, revive rules, hints,
 * story links and switches. Load fills the whole record in one call. Columns typed Cell are kept
 * as they come and are not parsed here, so code that needs a list or a position from one has to
 * take it apart itself.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per scene.
struct ScenePo {
  static constexpr char ASSET_NAME[] = "Scene";

  int id = 0, nameId = 0, type = 0, skipType = 0, subType = 0, teamEnable = 0, flyType = 0, isLoading = 0,
      mapScence = 0;
  Cell shadowDirection;
  int playerDirection = 0;
  Cell miniMap, miniMapBasePoint;
  int lookDownAngle = 0, lookDownDistance = 0, lookLongDistance = 0;
  Cell mapSize, miniMapStaff;
  int maxX = 0, maxY = 0, maxZ = 0, cellPixelX = 0, cellPixelY = 0, mapLv = 0, mapLvLimit = 0, mapType = 0, pkType = 0;
  Cell mapEffect, safeZone;
  int relive = 0;
  Cell reliveWay;
  int reliveTown = 0;
  Cell townPoint;
  int pointType = 0;
  Cell relivePoint, music;
  int fog = 0;
  Cell Filter, storyScript, battleMode, aiFindRange;
  int surroundCamera = 0, roleToward = 0;
  Cell cameraInitView, cameraInitViewClassic, Treasure_Map_Point;
  int maxPeopleNum = 0;
  Cell hiddenButtonList;
  int reliveNum = 0, relivetipId = 0, funtionClose = 0, defaultAuto = 0, storyID = 0, searchDistance = 0;
  Cell sceneBuff, sceneAward;
  int worldBossType = 0, dropShareDistance = 0, showBossPoss = 0, miniMapX = 0, miniMapZ = 0;
  Cell sceneHint;
  int hintTime = 0;
  Cell relivePointArray;
  int isPresetMonster = 0, isFollowInto = 0, isRobotBe = 0;
  Cell storyLineID;
  int roleRotationY = 0;
  Cell gamesystemID, timeLineLoad;

  // The argument list has to follow the column order of the table, since ReadRow sees references
  // without names. A new column needs both a field and an argument at the matching place; an
  // argument missing in the middle would shift the fields after it.
  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, type, skipType, subType, teamEnable, flyType, isLoading, mapScence, shadowDirection,
            playerDirection, miniMap, miniMapBasePoint, lookDownAngle, lookDownDistance, lookLongDistance, mapSize,
            miniMapStaff, maxX, maxY, maxZ, cellPixelX, cellPixelY, mapLv, mapLvLimit, mapType, pkType, mapEffect,
            safeZone, relive, reliveWay, reliveTown, townPoint, pointType, relivePoint, music, fog, Filter, storyScript,
            battleMode, aiFindRange, surroundCamera, roleToward, cameraInitView, cameraInitViewClassic,
            Treasure_Map_Point, maxPeopleNum, hiddenButtonList, reliveNum, relivetipId, funtionClose, defaultAuto,
            storyID, searchDistance, sceneBuff, sceneAward, worldBossType, dropShareDistance, showBossPoss, miniMapX,
            miniMapZ, sceneHint, hintTime, relivePointArray, isPresetMonster, isFollowInto, isRobotBe, storyLineID,
            roleRotationY, gamesystemID, timeLineLoad);
  }

  // These turn nameId and relivetipId into text, so both need a loaded row.
  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(relivetip, relivetipId)
};

}  // namespace G
