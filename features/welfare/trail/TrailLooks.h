#pragma once

#include "util/Cell.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
class ItemCell;

// What the windows of the trail show alike.
struct TrailLooks {
  static void RequestPower();
  static void ShowPower(const Ref<Text>& label);  // of all stages, as last recorded
  static bool ConcernsPower(int powerType);

  static void ShowChapterName(const Ref<ExtendImage>& image, int chapter, bool native);
  // Slot and name are hidden for a stage without a reward.
  static void ShowReward(const Ref<ItemCell>& slot, const Ref<Text>& name, Cell reward);

 private:
  static constexpr int kTrailPower = 1400, kStoneRoomPower = 1500;
};

}  // namespace G
