/*
 * Fills the tips of two kinds of stone. For a suit's soul stone the same routine fills the right
 * pane with the item at hand and, when there is a worn one to compare, the left pane too. Its
 * attribute lines scale the amounts stored on the stone by factors from SoulStoneProxy, while the
 * tip of a hole stone takes its lines unscaled from a config record. Both kinds build their text
 * with one line helper, so the lines look alike.
 */
#include "features/mounts/SoulstoneTipContentHandler.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/BackAtbPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewStoneBasicPo.h"
#include "config/records/SoulStoneSuitPo.h"
#include "features/items/ItemVO.h"
#include "features/items/widgets/ItemLook.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"

namespace G {

// The break goes before a line and not after it, so a section neither starts nor ends with an
// empty line. The mark stands in front of the attribute's name.
static void AddStoneTipLine(std::string& lines, int attribute, const auto& value, std::string_view mark = {}) {
  lines += Format("{0}{1}{2}：{3}", lines.empty() ? "" : "\n", mark,
                  RoleAttributeType::GetRoleAttributeNameByTypeId(attribute), value);
}

void SoulstoneTipContentHandler::ContentHandler() {
  Fill(*propTipView.right, ItemRow(), OwnedItem());
  WareEquipTip(propTipView.comparedItemVo);
}

// With no worn stone, or one whose item has no record, the left pane is not touched at all.
void SoulstoneTipContentHandler::WareEquipTip(const Ptr<ItemVO>& wareEquipVo) const {
  const auto po = wareEquipVo ? Find<NewItemPo>(wareEquipVo->itemId) : nullptr;
  if (!po) return;
  ShowPart(propTipView.left, true);
  Fill(*propTipView.left, po, wareEquipVo);
  propTipView.left->ShowCompareExtra(compareTipExtContentAction, wareEquipVo);
}

void SoulstoneTipContentHandler::Fill(PropTipPane& pane, Row<NewItemPo> po, const Ptr<ItemVO>& stone) {
  const auto inColorOf = &ColorUtil::GetColorStringByQualityBlack;
  pane.ShowBackground(po->quality, true);
  pane.ShowItem(po, stone);
  pane.ShowRequirements(po);
  pane.Clear();
  // From here on the sections read the stone's own rolls, so an item without them keeps just its
  // background, icon and requirements.
  if (!stone) return;
  pane.ShowPower(SoulStoneProxy::Instance()->GetSoulStonePower(stone, false));
  pane.AddSection(KLocalization::GetLocalString("绝学描述"), po->descrip().Text());
  pane.AddSection({}, inColorOf(BaseAttributes(stone), 1));
  if (!stone->soulStoneHAttrList.empty()) pane.AddSection({}, inColorOf(ExtraAttributes(stone), 2));
  if (!stone->soulStoneSuitAffixList.empty()) pane.AddSection({}, inColorOf(SoulStoneProxy::SuitAffixes(*stone), 4));
  if (stone->IsColorStone >= 1) pane.AddSpacedText(inColorOf(Localized(21800781), 5));
}

std::string SoulstoneTipContentHandler::BaseAttributes(const Ptr<ItemVO>& stone) {
  // The two shares are added, not multiplied: a cell factor of 1.2 and a colour bonus of 0.1 turn
  // an amount of 1000 into 1300.
  const float factor = SoulStoneProxy::getIncrease(stone) + SoulStoneProxy::ColorBonus(*stone);
  std::string lines;
  for (const auto [attribute, amount, grade] : stone->soulStoneAttrList) {
    const int value = ToInt(factor * static_cast<float>(amount));
    const bool percent = RoleAttributeType::GetRoleAttributeIsPercentByTypeId(attribute);
    // Percent attributes are kept in hundredths here, and the integer division drops the rest:
    // 1350 is shown as 13%.
    AddStoneTipLine(lines, attribute, percent ? Format("{0}%", value / 100) : std::to_string(value));
  }
  return lines;
}

std::string SoulstoneTipContentHandler::ExtraAttributes(const Ptr<ItemVO>& stone) {
  constexpr int kFineGrade = 2;
  std::string lines;
  for (const auto [entry, amount, grade] : stone->soulStoneHAttrList) {
    // The entry is the key of a BackAtbPo row, not an attribute; the row names the attribute.
    const int attribute = Find<BackAtbPo>(entry)->atbId;
    // The colour bonus is left out here, unlike in BaseAttributes. A percent amount is printed as
    // it stands, with two decimals, so 3 at a factor of 1.25 gives 3.75%.
    const float value = SoulStoneProxy::getIncrease(stone) * static_cast<float>(amount);
    const bool percent = RoleAttributeType::GetRoleAttributeIsPercentByTypeId(attribute);
    AddStoneTipLine(lines, attribute, percent ? Format("{0:0.00}%", value) : std::to_string(ToInt(value)),
                    grade == kFineGrade ? Localized(21801641) : "");
  }
  return lines;
}

void HunShiTipContentHandler::ContentHandler() {
  const auto item = ItemRow();
  // The item is a stand for the stone: its useValue is the key of the stone's record, from which
  // quality, name and level are taken.
  const auto stone = Find<NewStoneBasicPo>(item->useValue);
  PropTipPane& pane = *propTipView.right;
  pane.ShowBackground(stone->quality, true);
  ShowSprite(pane.imgPropQualityIcon, "QualityIcon", Format("quality_icon_{0}", stone->quality), true,
             [pane = propTipView.right, stone] { pane->SetEffect(stone->quality); });
  ItemIcon(pane.icon, item->id, true);
  pane.txtPropName->SetText(ColorUtil::GetColorStringByQualityBlack(Localized(stone->name), stone->quality));
  pane.txtPropDescLine02->SetText(Format("<color=8b98a1>{0}{1}</color>", stone->level, Localized(21800311)));

  std::string lines;
  for (const auto& entry : StringUtil::BuildIdNumberVoList(stone->attribute))
    AddStoneTipLine(lines, entry->id, entry->num);
  pane.Clear();
  pane.AddSection(KLocalization::GetLocalString("魂石属性"), lines);
}

}  // namespace G
