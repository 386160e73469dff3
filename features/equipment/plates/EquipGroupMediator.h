#pragma once

#include "features/equipment/plates/EquipGroup.h"
#include "ui/Window.h"

namespace G {

// The page of the fate plates: the player's own, or those of a role that is being looked at.
class EquipGroupMediator : public WindowMediator<EquipGroup> {
 public:
  EquipGroupMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void BindButtons();
  void SelectGroup(int type);
  void PressPlate(Vector2 screen);
  void OpenUpgrade();
  void SetData();
  void Close();
};

}  // namespace G
