/*
 * Declares the card of worn equipment and the mediator that opens and fills it. The order of
 * kSlotNames is what ties the parts together: it gives the node path of each slot and, counted
 * from 1, the position asked of EquipProxy.
 */
#pragma once

#include <array>

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class ItemIconCell;
class RoleShowModelView;

struct SeeEquipmentView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SeeEquipmentView/SeeEquipmentView";
  // Its length also sets the size of slots. A name moved to another place would show the item of
  // another position.
  static constexpr std::array kSlotNames = {"Weapon", "Clothes", "Pants",     "Helmet",
                                            "Wrist",  "Ring",    "Accessory", "Necklace"};  // by position

  struct RoleEquipmentToggle {
    Ref<Toggle> equipToggle;
    Ref<ItemIconCell> itemCell;
  };

  void Fields(Binder& b) override;
  void ShowPower(std::int64_t totalPower) const;
  void ShowModel() const;
  void ShowEquipment() const;

  Ref<Text> name, level;
  Ref<ExtendImage> clan;
  Ref<SceneNode> power, shadow;
  Ref<RoleShowModelView> model;
  Ref<Button> btnClose;
  std::array<RoleEquipmentToggle, kSlotNames.size()> slots;
};

// The player's own card: name, power, model and worn equipment.
class SeeEquipmentMediator : public WindowMediator<SeeEquipmentView> {
 public:
  SeeEquipmentMediator();

 private:
  void Open();
  void Close();
};

}  // namespace G
