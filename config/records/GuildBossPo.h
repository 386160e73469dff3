/*
 * Carries a guild boss's scene, limits, rewards and treasure numbers from a table row into typed
 * fields.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per guild boss.
struct GuildBossPo {
  static constexpr char ASSET_NAME[] = "GuildBoss";

  int id = 0, sceneId = 0, maxPlayer = 0, nameId = 0, desId = 0;
  Cell bossPic, rewardDes, award;
  int firstDownMail = 0;
  Cell inspireCost;
  int limitTime = 0, inspireLimit = 0, inspireBuffId = 0, monsterId = 0;
  Cell monsterPosition;
  int treasureId2 = 0, treasureNum = 0, treasureInterval = 0, treasureFreshNum = 0;

  void Load(const F::Cells* row) {
    // The arguments keep the order of the declarations. Swapping two neighbours of one type, such
    // as limitTime and inspireLimit, would still compile and quietly exchange their values.
    ReadRow(row, id, sceneId, maxPlayer, nameId, desId, bossPic, rewardDes, award, firstDownMail, inspireCost,
            limitTime, inspireLimit, inspireBuffId, monsterId, monsterPosition, treasureId2, treasureNum,
            treasureInterval, treasureFreshNum);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(des, desId)
};

}  // namespace G
