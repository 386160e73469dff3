#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct RoleWuXueSlotVo;
struct SkillSeatPo;

// One slot of the strip: its art, name and level, or the level of the role that opens it.
class SkillSlotUnitView : public Component {
 public:
  Ref<Button> btnOnClick;
  Ref<SceneNode> skillBg, skillSelectedBg, imgLock, slotLvTrans, redTip;
  Ref<Image> skillIcon;
  Ref<Text> txtName, txtNeedLv, txtSlotLv, empty;

  std::function<void(const Ref<SkillSlotUnitView>&)> selected;
  bool isSelected = false;
  int slot = 0;                      // its position, from 1
  Ptr<RoleWuXueSlotVo> skillSlotVo;  // both none until the server has sent the slots
  Row<SkillSeatPo> skillSeatPo;

  void UpdateView();
  void SelectSkill();  // as a click does
  void UpdateSkillSlotViewSelectedState(bool on);

 protected:
  void Fields(Binder& b) override;

 private:
  bool IsRed() const;
};

// The row of the five skill slots, with the energy that raises them. Several pages have one.
class SkillSlotsView : public Component {
 public:
  // Of all strips.
  static inline engine::Event<const Ref<SkillSlotUnitView>&> onSkillSlotViewSelected;

  std::vector<Ref<SkillSlotUnitView>> skillSlotViews;
  Ref<Button> btnShowSkillReleaseSettingsView, btnEnergyIcon, btnAddEnergy, btnEnergyBg;
  Ref<Text> txtEnergyNum, txtTip;
  Ref<SceneNode> tipEnergyTrans;

  void UpdateView();
  void SetEnergyNum();
  void OnSkillSlotViewSelected(const Ref<SkillSlotUnitView>& view);
  void SelectChangeableSlot();  // the selected one again, or the first whose art can be changed
  // Each may be none.
  Ref<SkillSlotUnitView> SlotView(int position) const;
  Ref<SkillSlotUnitView> GetSelectedSkillSlotView() const;
  Ref<SkillSlotUnitView> GetNormalSelectedSkillSlotView() const;  // the first open one whose art can be changed

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { UpdateView(); }

 private:
  void ShowEnergyTip();
};

}  // namespace G
