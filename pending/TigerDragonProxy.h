/*
 * Gives out one shared instance whose lookup returns an empty row for any type.
 */
#pragma once

#include "config/records/BattleParameterPo.h"

namespace G {

class TigerDragonProxy {
 public:
  static TigerDragonProxy& Instance() {
    static TigerDragonProxy battle;
    return battle;
  }
  Row<CampBattlePo> GetCampBattlePoByType(int /*type*/) const { return {}; }
};

}  // namespace G
