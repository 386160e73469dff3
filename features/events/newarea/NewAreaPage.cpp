#include "features/events/newarea/NewAreaPage.h"

#include "config/records/NewItemPo.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void ShowNewAreaRewards(const Ref<SceneNode>& parent, const std::vector<ItemAndCount>& rewards,
                        const NewAreaCellLook& look) {
  const auto known = Where(rewards, [](const ItemAndCount& reward) { return bool(reward.po); });
  const int count = static_cast<int>(known.size());
  while (parent->ChildCount() < count) BaseUIView::setParent(RefTo(&ItemCell::Create()->Node()), parent);
  FillRows(parent, {}, count, [&](SceneNode& node, int i) {
    const ItemAndCount& reward = known.at(i);
    const auto cell = node.Get<ItemCell>();
    node.Transform().SetLocalScale(Vector3::One * look.scale);
    cell->IsDisplayQEffect = look.qualityEffect;
    cell->UpdateItemCell(reward.po->id);
    cell->txtItemCount->SetText(std::to_string(reward.count));
    ShowPart(cell->txtItemCount, true);
    if (look.plainTip) cell->onClickAction = [po = reward.po](const Any&) { PropTip::Show(po); };
  });
}

std::string NewAreaProgress(int have, std::string_view need, std::string_view color) {
  return Format("<color=#{0}>{1}</color>/<color=#FFFFFFFF>{2}</color>", color, have, need);
}

}  // namespace G
