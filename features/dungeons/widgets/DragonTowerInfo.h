#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ItemIconCell;
class MainDungeonPanelInfoView;

// The main screen's panel on a floor of the dragon cave.
class DragonTowerInfo : public Component {
 public:
  Ref<Text> txtLayer, txtTime, txtDest;
  Ref<SceneNode> goInfo;
  std::vector<Ref<ItemIconCell>> rewardList;

  void updatePanel();

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  Ref<MainDungeonPanelInfoView> dungeonPanelInfoView;  // which does the counting
};

}  // namespace G
