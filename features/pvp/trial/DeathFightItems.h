#pragma once

#include "ui/lists/LoopItem.h"

namespace G {

class ChestItem;
class ExtendImage;
struct DeathFightDaliyInfo;
struct TrailGradePo;

// A daily chest on the bar of today's wins.
struct DeathFightDailyItem : Component {
  Ref<Button> btn;
  Ref<Text> txtItemCount;
  Ref<ChestItem> chestItem;

  void Fields(Binder& b) override;
  void RefreshItem(const DeathFightDaliyInfo& info, int chestType);
};

// A grade, what it takes, and its reward at the season's end.
class DeathFightRewardItem : public LoopItem {
 public:
  Ref<ExtendImage> imgName, imgDeathFight;
  Ref<Text> txtCondition;
  Ref<SceneNode> effectRoot, imgLock;
  Ref<ChestItem> chestItem;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowCondition(const TrailGradePo& grade);
  void ShowChest(const TrailGradePo& grade);
};

}  // namespace G
