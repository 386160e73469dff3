/*
 * Defines the data of a battle warning: skill, cast and target ids with the skill's config row.
 */
#pragma once

#include "config/records/NewSkillPo.h"

namespace G {

struct MainHintAlert {
  struct BattleWarning {
    // ids is taken by value and then moved, so a temporary list is handed over without copying its
    // elements.
    BattleWarning(int skillid, int castid, std::vector<int> ids, Row<NewSkillPo> po)
        : skillID(skillid), castID(castid), targetIDs(std::move(ids)), skillPo(po) {}

    int skillID, castID;
    std::vector<int> targetIDs;
    Row<NewSkillPo> skillPo;
  };
};

}  // namespace G
