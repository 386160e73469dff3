/*
 * Fills a node with reward cells and formats progress texts for the event pages and their rows.
 */
#include "features/events/newarea/NewAreaPage.h"

#include "config/records/NewItemPo.h"
#include "features/events/widgets/CountedCell.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void ShowNewAreaRewards(const Ref<SceneNode>& parent, const std::vector<ItemAndCount>& rewards,
                        const NewAreaCellLook& look) {
  // Filtered before the cells are counted: of three rewards with the second unknown, two cells are
  // filled with no gap. The index i therefore belongs to known, not to rewards.
  const auto known = Where(rewards, [](const ItemAndCount& reward) { return bool(reward.po); });
  const auto show = [&](ItemCell& cell, int i) {
    const ItemAndCount& reward = known.at(i);
    cell.IsDisplayQEffect = look.qualityEffect;
    ShowCounted(cell, reward.po->id, reward.count);
    // The item is captured by value, because the click comes after this function's locals are
    // gone.
    if (look.plainTip) cell.onClickAction = [po = reward.po](const Any&) { PropTip::Show(po); };
  };
  FillItemCells(parent, std::ssize(known), show, look.scale);
}

std::string NewAreaProgress(int have, std::string_view need, std::string_view color) {
  return Format("<color=#{0}>{1}</color>/<color=#FFFFFFFF>{2}</color>", color, have, need);
}

}  // namespace G
