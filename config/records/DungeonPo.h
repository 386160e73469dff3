/*
 * Gathers a dungeon's setup from one wide table row: single numbers become ints, the other columns
 * stay cells, and the name and description are resolved from text ids. The record only holds the
 * values; judging wins, losses and drops is up to its users.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per dungeon.
struct DungeonPo {
  static constexpr char ASSET_NAME[] = "Dungeon";

  int id = 0, nameId = 0;
  Cell image;
  int needLv = 0, desciptionId = 0, gameSystemId = 0, recomGroup = 0;
  Cell hint;
  int type = 0, sceneId = 0, limitTime = 0;
  Cell award, drop, drop1, drop2, extraAward, extraDrop;
  int minPlayer = 0, maxPlayer = 0, winCondition = 0, para1 = 0, para2 = 0, para3 = 0, winClearTime = 0,
      loseClearTime = 0, isCheckout = 0, teamDead = 0, teamTarget = 0, boosID = 0;
  Cell bossGroupId;
  int fuBenLevel = 0, assistExp = 0, maxExp = 0, npcRelation = 0, storyID = 0, bossShowID = 0, loseCondition = 0,
      losePara1 = 0;
  Cell groupIdList, groupIdTime, groupIdSite;
  int hatredInit = 0;
  Cell auctionDrop, assistReward;
  int isOfflineOut = 0;
  Cell skillID;
  int breakQuestId = 0, recommendFightValue = 0, needServerLv = 0;

  void Load(const F::Cells* row) {
    // ReadRow receives positions, not names, so a new column must be inserted here at its place in
    // the table. Swapping two ints such as minPlayer and maxPlayer would still compile and
    // silently exchange their values.
    ReadRow(row, id, nameId, image, needLv, desciptionId, gameSystemId, recomGroup, hint, type, sceneId, limitTime,
            award, drop, drop1, drop2, extraAward, extraDrop, minPlayer, maxPlayer, winCondition, para1, para2, para3,
            winClearTime, loseClearTime, isCheckout, teamDead, teamTarget, boosID, bossGroupId, fuBenLevel, assistExp,
            maxExp, npcRelation, storyID, bossShowID, loseCondition, losePara1, groupIdList, groupIdTime, groupIdSite,
            hatredInit, auctionDrop, assistReward, isOfflineOut, skillID, breakQuestId, recommendFightValue,
            needServerLv);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(desciption, desciptionId)
};

}  // namespace G
