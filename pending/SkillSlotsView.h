/*
 * Slot views and the panel around them, linked by a selection event. Both getters for the selected
 * slot return an empty Ref, so callers must test it.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct RoleWuXueSlotVo;

class SkillSlotUnitView : public Component {
 public:
  // Values start at 1, so SLOT_0 is 1 and SLOT_4 is 5. Subtract one before using a slot as an
  // array index.
  enum class Slot { SLOT_0 = 1, SLOT_1, SLOT_2, SLOT_3, SLOT_4 };
  Slot slot = Slot::SLOT_0;
  Ptr<RoleWuXueSlotVo> skillSlotVo;
};

class SkillSlotsView : public Component {
 public:
  // Static, so all panels share this one event and a listener is not tied to a single panel.
  static inline engine::Event<const Ref<SkillSlotUnitView>&> onSkillSlotViewSelected;
  void UpdateView() {}
  void OnSkillSlotViewSelected(const Ref<SkillSlotUnitView>& /*view*/) {}
  Ref<SkillSlotUnitView> GetSelectedSkillSlotView() const { return {}; }
  Ref<SkillSlotUnitView> GetNormalSelectedSkillSlotView() const { return {}; }
};

}  // namespace G
