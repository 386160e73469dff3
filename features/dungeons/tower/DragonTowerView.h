#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ItemIconCell;
class RoleShowModelView;
struct DragonCavePo;

// The next floor of the dragon cave: its boss, what it asks, pays and unlocks.
class DragonTowerView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/DragonTower/DragonTowerView";

  Ref<Button> btnClose, btnGetDaliyReward, btnChallenge;
  Ref<Text> txtFloor1, txtFloor3, txtLevel, txtPower;
  Ref<RoleShowModelView> modelView;
  std::vector<Ref<ItemIconCell>> itemIconCells;
  Ref<SceneNode> warning;  // that the top is reached
  std::vector<Ref<Text>> txtFunctions;

  // A line for each hole for a gem that the floor opens.
  static std::vector<std::string> GemHolesOf(const DragonCavePo& floor);

  void Refresh();

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static std::vector<std::string> UnlocksOf(const DragonCavePo& floor);
};

}  // namespace G
