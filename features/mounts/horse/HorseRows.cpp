/*
 * Fills the lists, heads and percentages that several mount pages have in common. Rows are made by
 * FillRows from a template node, and a null list counts as zero rows, so callers may pass what
 * they have without a check.
 */
#include "features/mounts/horse/HorseRows.h"

#include "config/records/DressPo.h"
#include "engine/scene/Binder.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/widgets/StepRow.h"
#include "util/Lists.h"

namespace G {

void HorseRows::ShowSteps(const Ref<SceneNode>& root, const Ref<StepRow>& row, const HorsePairs& now,
                          const HorsePairs& next) {
  FillRows(root, RefTo(&row->Node()), now ? static_cast<int>(now.size()) : 0, [&](SceneNode& node, int i) {
    const auto [id, value] = *now.at(i);
    // Pairs go by place and not by attribute id, so both lists need the same order. If `now` has
    // three entries and `next` two, the third row shows its value with an empty next one; a null
    // `next` leaves them all empty.
    const auto later = next && i < static_cast<int>(next.size()) ? next.at(i) : nullptr;
    node.Get<StepRow>()->Show(RoleAttributeType::GetRoleAttributeNameByTypeId(id), AttributeText(id, value, "0"),
                              later ? Str(AttributeText(id, later->num, "0")) : Str());
  });
}

void HorseRows::ShowCost(const Ref<SceneNode>& root, const Ref<ItemCell>& row, const HorsePairs& cost) {
  FillRows(root, RefTo(&row->Node()), cost ? static_cast<int>(cost.size()) : 0,
           [&](SceneNode& node, int i) { node.Get<ItemCell>()->SetItemCell(cost.at(i)->id, cost.at(i)->num); });
}

void HorseRows::ShowHead(const Ref<Image>& icon, const Ref<Image>& frame, const DressPo& dress) {
  ShowSprite(icon, "FashionIcon", std::string(dress.imageBig.Text()));
  ShowSprite(frame, ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(dress.quality));
}

std::string HorseRows::Percent(int tenThousandths) {
  // 12500 becomes 1.25 and is shown as 125%.
  return Format("{0:0%}", static_cast<float>(tenThousandths) / 10'000);
}

}  // namespace G
