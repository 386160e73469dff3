/*
 * Turns an insight's item id and level into what the player reads and sees: picture and glow,
 * coloured name, attribute lines and skill text. Show draws on the two bound parts, so Fields has
 * to run first; the other methods are static and need no look of their own. Attributes only
 * formats what AttributesAt works out.
 */
#include "features/cultivation/insights/WuYiLook.h"

#include "config/Entries.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "engine/scene/Binder.h"
#include "features/cultivation/WuYiProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleAttributeType.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/KitLite.h"
#include "world/effects/EffectController.h"

namespace G {

void WuYiLook::Fields(Binder& b) {
  b.Part(icon, "ItemCell");
  b.Part(effectRoot, "EffectRoot");
}

void WuYiLook::Show(int itemId, CanvasLayerOption layer, const Ref<SceneNode>& clip) const {
  static constexpr std::pair<int, std::string_view> kGlows[] = {
      {4, "wushu_item_03"}, {5, "wushu_item_02"}, {6, "wushu_item_01"}};
  const int quality = Find<NewItemPo>(itemId)->quality;
  ItemIcon(icon, itemId);
  effectRoot->SetActive(std::ranges::count(kGlows, quality, &std::pair<int, std::string_view>::first) > 0);
  // Each glow has a child of effectRoot under its own name, made when its quality first turns up
  // and found again later. For quality 5 "wushu_item_02" is switched on and the other two, if they
  // exist, are switched off, so a look can be reused for another item.
  for (const auto& [shownAt, glow] : kGlows) {
    auto root = effectRoot->Find(glow);
    if (!root && quality == shownAt) root = SceneNode::Make(std::string(glow), effectRoot);
    if (root) root->SetActive(quality == shownAt);
    if (quality != shownAt) continue;
    const auto mask = [root, clip] { EffectController::Instance()->setParticleMask(root, clip); };
    UiEffect(root, glow, WhenAlive(clip, mask), false, layer);
  }
}

// Counts on the cell lying exactly three levels below the viewport; another level in the template
// would yield the wrong node.
Ref<SceneNode> WuYiLook::ClipOf(const SceneNode& cell) { return cell.Parent()->Parent()->Parent(); }

std::string WuYiLook::Name(int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  return ColorUtil::GetColorStringByQuality(KitLite::GetItemName(item), item->quality);
}

std::string WuYiLook::NameAndLevel(const msg::WushuMsg& insight) {
  return Format("{0} Lv.{1}", Name(insight.itemId), insight.level);
}

std::vector<IdNumberVo> WuYiLook::AttributesAt(int itemId, int level) {
  const auto row = WuYiProxy::Instance().GetWushuMeditationByItemId(itemId);
  const auto gains = ReadEntries<IdNumberVo>(row->upValue);
  auto attributes = ReadEntries<IdNumberVo>(row->basicValue);
  int place = 0;
  // Gains are matched to attributes by place, not by id, so both columns must keep the same order.
  // Level 1 adds nothing: a basic value of 100 with a gain of 10 is 100 at level 1 and 140 at
  // level 5.
  for (auto& attribute : attributes) attribute.num += At1(gains, ++place, IdNumberVo{}).num * (level - 1);
  return attributes;
}

std::string WuYiLook::Attributes(int itemId, int level, std::string_view link) {
  std::string lines;
  for (const auto& [id, value] : AttributesAt(itemId, level)) {
    lines += Format("{0}{1}{2}\n", RoleAttributeType::GetRoleAttributeNameByTypeId(id), link, AttributeText(id, value));
  }
  return lines;
}

// An empty cell means no skill and gives a none Str, which callers test with None() to hide the
// skill part.
Str WuYiLook::PassiveSkill(int itemId) {
  const Cell skill = WuYiProxy::Instance().GetWushuMeditationByItemId(itemId)->passiveSkill;
  return skill.Empty() ? Str() : Find<PassiveSkillPo>(text::Int(skill))->descrip();
}

}  // namespace G
