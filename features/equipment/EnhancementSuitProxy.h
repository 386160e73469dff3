#pragma once

#include "config/records/EnhancementSuitPo.h"
#include "framework/GameFacade.h"

namespace G {

// The steps of the bonuses for the lowest level among the skill slots, and among the equipment positions.
// Where there is no such step, the answer has target 0. At the top, the next step is the last one again.
class EnhancementSuitProxy : public GameProxy {
 public:
  static EnhancementSuitProxy& Instance() { return Module<EnhancementSuitProxy>(); }

  static EnhancementSuitPo GetCurrentSkillEnhancementSuitPo(int level);
  static EnhancementSuitPo GetNextSkillEnhancementSuitPo(int level);
  static EnhancementSuitPo GetCurrentEquipmentEnhancementSuitPo(int level);
  static EnhancementSuitPo GetNextEquipmentEnhancementSuitPo(int level);
};

}  // namespace G
