/*
 * Turns a slot widget into its art and position, or an empty placement without slot data.
 */
#include "features/martial/study/PlacedArt.h"

#include "features/cultivation/widgets/SkillSlotsView.h"

namespace G {

PlacedArt PlacedArt::OfSlot(const Ref<SkillSlotUnitView>& slot) {
  if (!slot || !slot->skillSlotVo) return {};
  return {slot->skillSlotVo->WuXueVo, slot->slot};
}

}  // namespace G
