#include "features/mounts/horse/HorseRows.h"

#include "config/records/DressPo.h"
#include "engine/scene/Binder.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/Lists.h"

namespace G {

void HorseStepRow::Fields(Binder& b) {
  b.Part(name, "Name");
  b.Part(now, "Now");
  b.Part(add, "Add");
  b.Part(arrow, "Arrow");
}

void HorseStepRow::Show(const std::string& label, const std::string& value, const Str& next) {
  name->SetText(label);
  now->SetText(value);
  add->SetText(next);
  arrow->SetActive(!next.None());
}

void HorseStepRow::ShowPower(int power, int nextPower) {
  Show("战力", std::to_string(power), nextPower >= power ? Str(std::to_string(nextPower)) : Str());
}

void HorseRows::ShowSteps(const Ref<SceneNode>& root, const Ref<HorseStepRow>& row, const HorsePairs& now,
                          const HorsePairs& next) {
  FillRows(root, RefTo(&row->Node()), now ? static_cast<int>(now.size()) : 0, [&](SceneNode& node, int i) {
    const auto [id, value] = *now.at(i);
    const auto later = next ? At1(next, i + 1, nullptr) : nullptr;
    node.Get<HorseStepRow>()->Show(RoleAttributeType::GetRoleAttributeNameByTypeId(id), AttributeText(id, value, "0"),
                                   later ? Str(AttributeText(id, later->num, "0")) : Str());
  });
}

void HorseRows::ShowValues(const Ref<SceneNode>& root, const Ref<SceneNode>& row, const HorsePairs& attributes,
                           std::string_view nameLabel, std::string_view sign) {
  FillRows(root, row, static_cast<int>(attributes.size()), [&](SceneNode& node, int i) {
    const auto [id, value] = *attributes.at(i);
    NADUtils::SetText(RefTo(&node), nameLabel, RoleAttributeType::GetRoleAttributeNameByTypeId(id));
    NADUtils::SetText(RefTo(&node), "TxtValue", std::string(sign) + AttributeText(id, value, "0"));
  });
}

void HorseRows::ShowCost(const Ref<SceneNode>& root, const Ref<ItemCell>& row, const HorsePairs& cost) {
  FillRows(root, RefTo(&row->Node()), cost ? static_cast<int>(cost.size()) : 0,
           [&](SceneNode& node, int i) { node.Get<ItemCell>()->SetItemCell(cost.at(i)->id, cost.at(i)->num); });
}

void HorseRows::ShowCost(const Ref<SceneNode>& root, const HorsePairs& cost) {
  FillItemCells(root, cost ? static_cast<int>(cost.size()) : 0,
                [&](ItemCell& cell, int i) { cell.SetItemCell(cost.at(i)->id, cost.at(i)->num); });
}

void HorseRows::ShowHead(const Ref<Image>& icon, const Ref<Image>& frame, const DressPo& dress) {
  ShowSprite(icon, "FashionIcon", std::string(dress.imageBig.Text()));
  ShowSprite(frame, ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(dress.quality));
}

std::string HorseRows::Percent(int tenThousandths) {
  return Format("{0:0%}", static_cast<float>(tenThousandths) / 10'000);
}

}  // namespace G
