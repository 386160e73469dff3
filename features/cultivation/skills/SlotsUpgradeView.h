#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class SkillSlotUnitView;
class SkillSlotsView;
struct RoleWuXueSlotVo;

struct SlotGainRow : Component {
  Ref<Text> name, from, to;

  void Fields(Binder& b) override;
};

// A price in energy and copper, with the button that pays it.
struct SlotUpgradeOffer : Component {
  Ref<Text> energy, copper, label;
  Ref<Image> energyIcon, copperIcon, face;
  Ref<Button> button;
  Ref<SceneNode> redTip;

  void Fields(Binder& b) override;
  void ShowLabel(int textId, bool lit);
  void Enable(bool enabled);
};

// What raising the selected slot gives and costs, and what raising all of them costs. Drawn anew in every frame.
class SlotsUpgradeView : public Component {
 public:
  Ref<Text> txtSkillSlotName, curSlotLv, nextSlotLv, hitUpgradeMax;
  std::vector<Ref<SlotGainRow>> gains;
  Ref<SlotUpgradeOffer> one, all;

  void ShowAllUpRedPoint();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Frame() override { UpdateView(); }

 private:
  struct Amount {
    std::int64_t copper = 0, energy = 0;
    bool Covers(const Amount& price) const { return copper >= price.copper && energy >= price.energy; }
  };
  static constexpr int kRaise = 19911335, kRaiseAll = 19911336, kAtCap = 19911166;
  static constexpr int kCapTip = 19911102, kEnergyTip = 19911103;

  static Amount Owned();
  static std::optional<Amount> PriceAt(int level);
  static std::optional<Amount> PriceOfAll();  // none when there is nothing to raise
  static int Cap();
  static bool IsRed();
  static void ShowCost(Text& label, std::int64_t cost, bool enough);

  void UpdateView();
  void OnSkillSlotSelected(const Ref<SkillSlotUnitView>& cell);
  void ShowPrice(int level);
  void AllSlotsUpgradeNeedResPoint();
  void UpgradeSelectedSlot() const;
  static void UpgradeAllSlots();

  Ref<SkillSlotsView> skillSlotsView;
  Ptr<RoleWuXueSlotVo> selectedSkillSlotVo;
};

}  // namespace G
