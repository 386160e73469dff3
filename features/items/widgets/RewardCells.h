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
// The same for the lists of `StringUtil`; none counts as empty.
void ShowRewards(const std::vector<Ref<ItemCell>>& cells, const List<Ptr<IdNumberVo>>& rewards);
void ShowRewards(const std::vector<Ref<ItemIconCell>>& cells, const List<Ptr<IdNumberVo>>& rewards);

// For windows without cells of their own: n standard cells below `parent`, scaled where a scale is given.
void FillItemCells(const Ref<SceneNode>& parent, int n, const std::function<void(ItemCell& cell, int i)>& fill,
                   std::optional<float> scale = {});
void FillItemCells(const Ref<SceneNode>& parent, const std::vector<IdNumberVo>& rewards,
                   std::optional<float> scale = {});
// What something costs, each beside what the player has; none for nothing.
void FillCostCells(const Ref<SceneNode>& parent, const List<Ptr<IdNumberVo>>& costs);

// Those of a server's text "id|count,id|count" that are items.
std::vector<IdNumberVo> KnownRewards(const std::string& rewards);

// Frame and icon. The cell still takes clicks.
void GreyOut(const ItemCellBase& cell, bool grey);

// A copy of a quality's animated frame, to set a reward off. None while the frames are loading.
Ref<SceneNode> AddQualityFrame(const Ref<SceneNode>& parent, int quality, Vector3 scale);

}  // namespace G
