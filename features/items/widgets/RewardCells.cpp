/*
 * Fills cells with rewards and costs given as item ids and counts. The ShowRewards overloads serve
 * cells that a window already has, and those for IdNumberVo lists first turn them into Reward
 * vectors. The FillItemCells overloads make cells from the standard template instead, and
 * FillCostCells goes through them.
 */
#include "features/items/widgets/RewardCells.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"

namespace G {

void ShowRewards(const std::vector<Ref<ItemCell>>& cells, const std::vector<Reward>& rewards) {
  FillCells(cells, static_cast<int>(rewards.size()),
            [&](ItemCell& cell, int i) { cell.UpdateItemCell2(rewards.at(i).itemId, rewards.at(i).itemNum); });
}

void ShowRewards(const std::vector<Ref<ItemIconCell>>& cells, const std::vector<Reward>& rewards) {
  FillCells(cells, static_cast<int>(rewards.size()),
            [&](ItemIconCell& cell, int i) { cell.UpdateItemById(rewards.at(i).itemId, rewards.at(i).itemNum); });
}

static std::vector<Reward> RewardsOfPairs(const List<Ptr<IdNumberVo>>& pairs) {
  std::vector<Reward> rewards;
  // A null list becomes an empty vector, so FillCells still runs with a count of 0 and hides cells
  // filled before.
  if (!pairs) return rewards;
  for (const auto& pair : pairs) rewards.push_back({pair->id, pair->num});
  return rewards;
}

void ShowRewards(const std::vector<Ref<ItemCell>>& cells, const List<Ptr<IdNumberVo>>& rewards) {
  ShowRewards(cells, RewardsOfPairs(rewards));
}

void ShowRewards(const std::vector<Ref<ItemIconCell>>& cells, const List<Ptr<IdNumberVo>>& rewards) {
  ShowRewards(cells, RewardsOfPairs(rewards));
}

void FillItemCells(const Ref<SceneNode>& parent, int n, const std::function<void(ItemCell& cell, int i)>& fill,
                   std::optional<float> scale) {
  FillRows(parent, ResourcesMgr::Load<SceneNode>(ItemCell::kTemplate), n, [&](SceneNode& cell, int i) {
    // The cell is filled before it is scaled, so a given scale wins over one that `fill` may set.
    fill(*cell.Get<ItemCell>(), i);
    if (scale) cell.Transform().SetLocalScale(Vector3::One * *scale);
  });
}

void FillItemCells(const Ref<SceneNode>& parent, const std::vector<IdNumberVo>& rewards, std::optional<float> scale) {
  const auto show = [&](ItemCell& cell, int i) { cell.UpdateItemCell2(rewards.at(i).id, rewards.at(i).num); };
  FillItemCells(parent, std::ssize(rewards), show, scale);
}

void FillCostCells(const Ref<SceneNode>& parent, const List<Ptr<IdNumberVo>>& costs) {
  // A null list asks for 0 cells. The lambda then never runs, which keeps `costs.at` away from a
  // null list.
  FillItemCells(parent, costs ? static_cast<int>(costs.size()) : 0,
                [&](ItemCell& cell, int i) { cell.SetItemCell(costs.at(i)->id, costs.at(i)->num); });
}

std::vector<IdNumberVo> KnownRewards(const std::string& rewards) {
  // An entry stays only if its id has a row in NewItemPo: with a row for 5 but none for 9,
  // "5|2,9|1" leaves just 5 with count 2.
  return Where(ReadEntries<IdNumberVo>(Cell(rewards)), [](const auto& one) { return bool(Find<NewItemPo>(one.id)); });
}

void GreyOut(const ItemCellBase& cell, bool grey) {
  for (const Ref<Image> image : {cell.imgItemQuality, cell.imgItemIcon}) SetGrey(image, grey);
}

Ref<SceneNode> AddQualityFrame(const Ref<SceneNode>& parent, int quality, Vector3 scale) {
  const auto shared = WuXueFrameMgr::GetImgQuailty(quality);
  if (!shared) return {};
  // The frame is shared, so position, scale and visibility are set on a copy and the shared one
  // stays as it is.
  const auto frame = SceneNode::Copy(shared, parent);
  frame->Transform().SetLocalPosition({});
  frame->Transform().SetLocalScale(scale);
  frame->SetActive(true);
  return frame;
}

}  // namespace G
