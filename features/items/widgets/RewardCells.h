#pragma once

#include "config/Entries.h"

namespace G {

class ItemCell;
class ItemCellBase;
class ItemIconCell;

// A cell for each reward, as far as the window has cells; the others are hidden. A column "id|count,id|count" gives
// its rewards to `ReadEntries<Reward>`.
void ShowRewards(const std::vector<Ref<ItemCell>>& cells, const std::vector<Reward>& rewards);
void ShowRewards(const std::vector<Ref<ItemIconCell>>& cells, const std::vector<Reward>& rewards);

// Frame and icon. The cell still takes clicks.
void GreyOut(const ItemCellBase& cell, bool grey);

// A copy of a quality's animated frame, to set a reward off. None while the frames are loading.
Ref<SceneNode> AddQualityFrame(const Ref<SceneNode>& parent, int quality, Vector3 scale);

}  // namespace G
