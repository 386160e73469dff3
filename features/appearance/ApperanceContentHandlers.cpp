/*
 * Fills the right pane of an item tip for two kinds of content, a fragment and a passive skill.
 * Each handler takes its own type out of data, sets the head of the pane, clears the body and then
 * adds dividers and texts from top to bottom, so the order of the calls is the order on screen.
 */
#include "features/appearance/ApperanceContentHandlers.h"

#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "engine/canvas/LineLayout.h"
#include "features/appearance/ApperanceFragmentVO.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/PassiveSkillVo.h"
#include "ui/Widgets.h"

namespace G {

void ApperanceFragmentContentHandler::ContentHandler() {
  const auto fragment = data.As<Ptr<ApperanceFragmentVO>>();
  const auto item = fragment->itemPo;
  PropTipPane& pane = *propTipView.right;
  pane.ShowBackground(item->quality, true);
  pane.ShowItem(item);
  pane.txtPropName->SetText(item->name());
  Localize(pane.txtPropDescLine02, 19911123, fragment->useCount, fragment->useLimit);
  propTipView.left->propDescVerLayout->spacing = 8;
  pane.Clear();
  // At the limit there is no next use, and levelUpAttributes then describes the last one, so the
  // block is left out rather than promise a gain again.
  if (fragment->useCount < fragment->useLimit) {
    pane.AddDivider(KLocalization::GetLocalString("增加属性"));
    pane.AddText(Localized(19911125, Localized(12900017)));
    for (const auto& attribute : fragment->levelUpAttributes) pane.AddText(attribute.GetDescri3());
  }
  pane.AddDivider(KLocalization::GetLocalString("物品描述"));
  pane.AddText(item->descrip().Text());
}

void ApperancePSkillContentHandler::ContentHandler() {
  // One fixed quality serves the background, the frame and the effect, so the three match.
  constexpr int kQuality = 3;
  const auto skill = data.As<Ptr<PassiveSkillVo>>();
  PropTipPane& pane = *propTipView.right;
  pane.ShowBackground(kQuality, true);
  ShowSprite(pane.icon, kAtlas, skill->po->icon.Text(), true);
  ShowSprite(pane.imgPropQualityIcon, ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(kQuality), true);
  pane.SetEffect(kQuality);
  pane.txtPropName->SetText(skill->po->name());
  // Emptied because a skill has no use count to show on this line.
  pane.txtPropDescLine02->SetText("");
  propTipView.left->propDescVerLayout->spacing = 8;
  pane.Clear();
  pane.AddDivider(KLocalization::GetLocalString("技能解锁"));
  pane.AddText(Localized(25870004, "外观", skill->skillLv));
  pane.AddDivider({});
  pane.AddText(skill->po->descrip().Text());
}

}  // namespace G
