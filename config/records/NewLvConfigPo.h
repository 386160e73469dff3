/*
 * Gathers the limits, costs and awards that depend on a level into one wide record. Load fills it
 * from a row in a single call, and the record does no work of its own afterwards. Plain numbers
 * are ints, while the other columns stay Cells that their users have to interpret.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per level number.
struct NewLvConfigPo {
  static constexpr char ASSET_NAME[] = "NewLvConfig";

  int id = 0;
  Cell stateName, stateLv;
  int stateExp = 0, exp = 0, trainSkillExp = 0, heroExp = 0, heroExpBack = 0, usePet = 0, needTask = 0,
      schoolPointExchangeMax = 0, awardSchoolPoint = 0, skillUpMax = 0, skillUpCostSilver = 0,
      skillUpCostExperience = 0, lifeSkillMax = 0, lifeSkilItem = 0, lifeSkillCostEnergy = 0, lifeSkillExp = 0,
      lifeSkillAddHp = 0;
  // The six break costs are separate cells and not an array, so code that picks one by its number
  // has to name each of them.
  Cell lifeSkillBreakCost1, lifeSkillBreakCost2, lifeSkillBreakCost3, lifeSkillBreakCost4, lifeSkillBreakCost5,
      lifeSkillBreakCost6, equipWashCost, equipRemakeCost;
  int skillSeatRatio = 0, lvExpParam = 0, arenaVictoryAward = 0, arenaAwardDayLimit = 0,
      flagbattlefieldVictoryAward = 0, flagbattlefieldAwardDayLimit = 0;
  Cell hundred_Goust_Drop;
  int treasure_Map_Scene = 0, dstgExp = 0, doubleExpItemAdd = 0, doubleExpItemLimit = 0;
  Cell baiQiVictoryAward, baiQiFailAward, baiQiExtraAward, baiQiExtraFailAward, impartAward, soulStoneSeatLvupCost;
  int maxEquipPowerLevel = 0;
  Cell fortune;
  int wildMonsterExpLimit = 0, newPetLv = 0;
  Cell newPetAdvanced;

  // The arguments repeat the declaration order from id to newPetAdvanced. Two neighbours of the
  // same type, such as heroExp and heroExpBack, would still compile when swapped, but each would
  // then hold the other's column.
  void Load(const F::Cells* row) {
    ReadRow(row, id, stateName, stateLv, stateExp, exp, trainSkillExp, heroExp, heroExpBack, usePet, needTask,
            schoolPointExchangeMax, awardSchoolPoint, skillUpMax, skillUpCostSilver, skillUpCostExperience,
            lifeSkillMax, lifeSkilItem, lifeSkillCostEnergy, lifeSkillExp, lifeSkillAddHp, lifeSkillBreakCost1,
            lifeSkillBreakCost2, lifeSkillBreakCost3, lifeSkillBreakCost4, lifeSkillBreakCost5, lifeSkillBreakCost6,
            equipWashCost, equipRemakeCost, skillSeatRatio, lvExpParam, arenaVictoryAward, arenaAwardDayLimit,
            flagbattlefieldVictoryAward, flagbattlefieldAwardDayLimit, hundred_Goust_Drop, treasure_Map_Scene, dstgExp,
            doubleExpItemAdd, doubleExpItemLimit, baiQiVictoryAward, baiQiFailAward, baiQiExtraAward,
            baiQiExtraFailAward, impartAward, soulStoneSeatLvupCost, maxEquipPowerLevel, fortune, wildMonsterExpLimit,
            newPetLv, newPetAdvanced);
  }
};

}  // namespace G
