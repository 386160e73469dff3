#include "features/items/widgets/RewardCells.h"

#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"
#include "ui/helpers/UIUtils.h"

namespace G {

void ShowRewards(const std::vector<Ref<ItemCell>>& cells, const std::vector<Reward>& rewards) {
  FillCells(cells, static_cast<int>(rewards.size()),
            [&](ItemCell& cell, int i) { cell.UpdateItemCell2(rewards.at(i).itemId, rewards.at(i).itemNum); });
}

void ShowRewards(const std::vector<Ref<ItemIconCell>>& cells, const std::vector<Reward>& rewards) {
  FillCells(cells, static_cast<int>(rewards.size()),
            [&](ItemIconCell& cell, int i) { cell.UpdateItemById(rewards.at(i).itemId, rewards.at(i).itemNum); });
}

void GreyOut(const ItemCellBase& cell, bool grey) {
  for (const Ref<Image> image : {cell.imgItemQuality, cell.imgItemIcon}) UIUtils::SetSpriteGray(image, grey);
}

Ref<SceneNode> AddQualityFrame(const Ref<SceneNode>& parent, int quality, Vector3 scale) {
  const auto shared = WuXueFrameMgr::GetImgQuailty(quality);
  if (!shared) return {};
  const auto frame = SceneNode::Copy(shared, parent);
  frame->Transform().SetLocalPosition({});
  frame->Transform().SetLocalScale(scale);
  frame->SetActive(true);
  return frame;
}

}  // namespace G
