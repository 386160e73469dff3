/*
 * Finds the suit step that a level has reached and the one to aim for, with the same two scans for
 * skills and equipment. Both stop at the first target above the level, so the rows must come in
 * ascending order of needTarget.
 */
#include "features/equipment/EnhancementSuitProxy.h"

namespace G {

static EnhancementSuitPo CurrentSuitStep(const auto& steps, int level) {
  // With targets 10, 20 and 30, level 25 stops at 30 and returns 20, while level 5 returns the
  // default record.
  EnhancementSuitPo reached;
  for (const auto step : steps) {
    if (step->needTarget > level) break;
    reached = *step;
  }
  return reached;
}

static EnhancementSuitPo NextSuitStep(const auto& steps, int level) {
  // With the same targets, level 25 returns 30. At level 35 the loop runs out and 30 is what
  // remains.
  EnhancementSuitPo next;
  for (const auto step : steps) {
    next = *step;
    if (next.needTarget > level) break;
  }
  return next;
}

EnhancementSuitPo EnhancementSuitProxy::GetCurrentSkillEnhancementSuitPo(int level) {
  return CurrentSuitStep(All<SkillEnhancementSuitPo>(), level);
}

EnhancementSuitPo EnhancementSuitProxy::GetNextSkillEnhancementSuitPo(int level) {
  return NextSuitStep(All<SkillEnhancementSuitPo>(), level);
}

EnhancementSuitPo EnhancementSuitProxy::GetCurrentEquipmentEnhancementSuitPo(int level) {
  return CurrentSuitStep(All<EquipmentEnhancementSuitPo>(), level);
}

EnhancementSuitPo EnhancementSuitProxy::GetNextEquipmentEnhancementSuitPo(int level) {
  return NextSuitStep(All<EquipmentEnhancementSuitPo>(), level);
}

}  // namespace G
