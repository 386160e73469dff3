/*
 * Fills the description pane of one item. `ShowDetails` looks up the row, writes the header, hides
 * all sections and then lets the branch for the item's type turn on those it has text for.
 * Equipment and soul stones share the same sections for different content, while other items show
 * just their description. The texts are built line by line from attribute lists through `Lines`
 * and `Named`.
 */
#include "features/items/widgets/ItemDetails.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/GameApp.h"
#include "config/records/BackAtbPo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipSuitPo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Span.h"
#include "util/Text.h"

namespace G {

void ItemSummary::Fields(Binder& b) {
  b.Part(ItemCellView, "qualityBg/ItemIconCell");
  b.Part(ItemName, "qualityBg/Name");
  b.Part(ItemLevel, "qualityBg/Level");
  b.Part(ItemType, "qualityBg/Type");
  b.Part(ItemCareer, "qualityBg/Career");
}

void ItemDetails::Fields(Binder& b) {
  ItemSummary::Fields(b);
  b.Part(PopinfoScroll, "PopinfoView");
  b.Part(popinfoParent, "PopinfoView/Viewport/Content");

  const auto inContent = [&](auto& part, const std::string& name) {
    b.Part(part, "PopinfoView/Viewport/Content/" + name);
  };
  // `base` and `StallInfo` have no heading, so `Show` also gets sections in which that reference
  // is empty.
  inContent(base.text, "popInfoBase");
  inContent(recast.heading, "RecastImg");
  inContent(recast.text, "popInfoRecast");
  inContent(inscription.heading, "InscriptionImg");
  inContent(inscription.text, "popInfoInscription");
  inContent(suit.heading, "SuitImg");
  inContent(suit.text, "popInfoSuit");
  inContent(StallInfo.text, "StallInfo");
}

bool ItemDetails::ShowDetails(const Ptr<ItemVO>& item, bool isCJB) {
  const auto po = item ? Find<NewItemPo>(item->itemId) : nullptr;
  // No item and an unknown id both blank the whole pane. For a known item this turns the children
  // on again, so it must come before the header and the sections hide their own parts.
  SceneNodeUtility::SetChildrenActive(RefTo(&Node()), bool(po));
  if (!po) return false;

  ShowHeader(item, po, isCJB);
  // Sections of the last item would otherwise stay visible. From here on, a section appears when
  // `Show` is called for it.
  SceneNodeUtility::SetChildrenActive(popinfoParent, false);
  ShowFreeze(item->sellDttm);
  if (po->type == CommonEnum::ItemType::Equipment) {
    EquipProperties(item, *po, isCJB);
  } else if (po->type == CommonEnum::ItemType::SoulStone) {
    SoulStoneProperties(item, *po);
  } else {
    Show(base, po->descrip().Text());
  }
  // The scroll position would otherwise carry over from the item shown before.
  PopinfoScroll->SetVertical(1);
  return true;
}

// `po` must be a valid row, as it is read without a check.
void ItemSummary::ShowHeader(const Ptr<ItemVO>& item, Row<NewItemPo> po, bool isCJB) const {
  ItemCellView->UpdateItemByVo(item);
  // The fill above may have turned the count on, so it is hidden afterwards.
  ItemCellView->HideCount();
  // The action holds its own reference to the item, so the tip still has it if the caller lets go.
  ItemCellView->onClickAction = [item](ItemIconCell&) { PropTip::Show(item); };

  const std::string name = KitLite::GetItemName(po, item);
  ItemName->SetText(po->quality == 1 ? ColorUtil::GetColorStringByQuality(name, 1)
                                     : ColorUtil::GetColorStringByQualityBlack(
                                           isCJB ? name + Localized(21800779) : name, po->quality));
  const std::string level = isCJB
                                ? std::to_string(ItemProxy::HeirloomLevel()) + Localized(22500159) + Localized(21800780)
                                : RoleInfoProxy::GetRankLevelStrByLv(po->lv);
  // The colour compares the role's level with the row's `lv`, for the heirloom too, although its
  // text shows the level from `ItemProxy`.
  ItemLevel->SetText(ColorUtil::ColorText(MyRole().level < po->lv ? "ca0f31" : "4d5061", level));
  ItemType->SetText(po->GetItemSubTypeInfo());

  const bool otherCareer = po->type == CommonEnum::ItemType::Equipment && po->career != MyRole().clan;
  ShowPart(ItemCareer, otherCareer);
  if (otherCareer) ItemCareer->SetText(NewClanType::GetClanName(po->career));
}

void ItemDetails::ShowFreeze(int tradeSec) const {
  // Days are counted from the one that is running: an hour left shows 0 + 1 = 1, and a day and an
  // hour show 1 + 1 = 2. A time that has passed gives a negative rest and no line.
  const std::int64_t left = tradeSec - GameApp::getSreverSecond();
  if (left >= 0) Show(StallInfo, Localized(22500160) + std::to_string(left / span::kDay + 1) + Localized(22500161));
}

void ItemDetails::EquipProperties(const Ptr<ItemVO>& item, const NewItemPo& po, bool isCJB) const {
  const Line plain = [](const auto& attribute) { return Named(attribute.attrKey, attribute.attrValue); };
  Show(base, ColorUtil::GetColorStringByQuality(Lines(item->equipmentAttrList, plain), 1));
  ShowEntries(*item, isCJB);
  if (!item->equipmentInscriptionAttrList.empty()) {
    const std::string name = KitLite::GetItemName(Find<NewItemPo>(item->inscriptionItemId), item);
    // Each inscribed line starts with the name of the item it came from. The lambda refers to
    // locals, which is fine because `Lines` has finished with it before they go.
    const Line inscribed = [&](const auto& attribute) { return name + ":" + plain(attribute); };
    Show(inscription, ColorUtil::GetColorStringByQualityBlack(Lines(item->equipmentInscriptionAttrList, inscribed), 3));
  }
  SuitProperties(po);
}

// Recast attributes take the place of the entries.
void ItemDetails::ShowEntries(const ItemVO& item, bool isCJB) const {
  constexpr int kMarkedGrade = 2;
  const Line recastLine = [isCJB](const auto& attribute) {
    // The heirloom's keys are attribute types already. Other recast keys are ids of `BackAtbPo`
    // rows, which hold the type, so such a key needs a row there.
    const int type = isCJB ? attribute.attrKey : Find<BackAtbPo>(attribute.attrKey)->atbId;
    return (attribute.mul == kMarkedGrade ? Localized(22500173) : "") + Named(type, attribute.attrValue);
  };
  const Line entryLine = [](const auto& entry) {
    const auto row = Find<EquipEntryPo>(entry.attrKey);
    // An entry without a row gives an empty text, which `Lines` drops, so no blank line appears.
    return row ? Named(row->attribute, entry.attrValue) : "";
  };
  // The heirloom takes this branch even with an empty list, so its entries are never shown. Both
  // branches write to the same section.
  if (isCJB || !item.equipmentRecastAttrList.empty()) {
    Show(recast, ColorUtil::GetColorStringByQuality(Lines(item.equipmentRecastAttrList, recastLine), 3));
  } else if (!item.equipEntryList.empty()) {
    Show(recast, Localized(22200084) + "\n" + Lines(item.equipEntryList, entryLine));
  }
}

void ItemDetails::SuitProperties(const NewItemPo& po) const {
  const auto row = FirstWhere(All<EquipSuitPo>(), [&](Row<EquipSuitPo> each) { return each->Has(po.id); });
  // Equipment outside any suit leaves the section hidden.
  if (!row) return;
  std::string names;
  int pieces = 0, held = 0;
  for (const int piece : row->Pieces()) {
    // The comparison adds 1 for a piece that is there at all, so three copies of one piece still
    // count once.
    held += ItemProxy::Instance()->GetParcelItemNumByID(piece) != 0;
    names += " ·" + KitLite::GetItemName(Find<NewItemPo>(piece));
    // Names go two to a line: with five pieces the breaks come after the second and the fourth.
    if (++pieces % 2 == 0) names += '\n';
  }
  const std::string header = Format("{0}：{1}{2}{3}{4}（{5}/{6}）", row->name(), po.lv, Localized(22500159),
                                    NewClanType::GetClanName(po.career), Localized(22500175), held, pieces);
  // A bonus that needs no pieces is taken as absent.
  std::string bonuses = row->suitNum1 > 0 ? SuitBonus(row->suitNum1, row->suitAtb1) : "";
  if (row->suitNum2 > 0) bonuses += "\n" + SuitBonus(row->suitNum2, row->suitAtb2);
  Show(suit, Format("<color=#4D5061FF>{0}\n{1}\n{2}</color>", header, names, bonuses));
}

void ItemDetails::SoulStoneProperties(const Ptr<ItemVO>& item, const NewItemPo& po) const {
  const Line raised = [factor = SoulStoneProxy::getIncrease(item)](const auto& attribute) {
    // Percent attributes are stored in hundredths of a percent. A value of 500 with a factor of
    // 1.5 becomes 750 and is shown as 7.5%, while a plain attribute would show 750.
    const float value = factor * static_cast<float>(attribute.attrValue);
    if (!RoleAttributeType::GetRoleAttributeIsPercentByTypeId(attribute.attrKey)) {
      return Named(attribute.attrKey, ToInt(value));
    }
    return Format("{0}：{1}%", RoleAttributeType::GetRoleAttributeNameByTypeId(attribute.attrKey), value / 100);
  };
  Show(base, po.descrip().Text());
  // The stone borrows the equipment's sections: its attributes go to `recast`, the second list to
  // `inscription` and the affixes to `suit`, each with that section's heading.
  Show(recast, ColorUtil::GetColorStringByQualityBlack(Lines(item->soulStoneAttrList, raised), 1));
  if (!item->soulStoneHAttrList.empty()) {
    Show(inscription, ColorUtil::GetColorStringByQualityBlack(Lines(item->soulStoneHAttrList, raised), 2));
  }
  if (SoulStoneProxy::HaveSuitAffix(item)) {
    Show(suit, ColorUtil::GetColorStringByQualityBlack(SoulStoneProxy::SuitAffixes(*item), 4));
  }
  // This comes after `ShowFreeze` and uses the same section, so its text takes the place of the
  // remaining days.
  if (item->IsColorStone > 0) Show(StallInfo, ColorUtil::GetColorStringByQualityBlack(Localized(21800781), 5));
}

void ItemDetails::Show(const Section& section, std::string_view text) {
  ShowPart(section.heading, true);
  ShowPart(section.text, true);
  section.text->SetText(text);
}

// An attribute without a line is left out.
std::string ItemDetails::Lines(const ItemVO::Attributes& attributes, const Line& line) {
  std::vector<std::string> lines;
  for (const auto& attribute : attributes) {
    if (std::string text = line(attribute); !text.empty()) lines.push_back(std::move(text));
  }
  return text::Join(lines, "\n");
}

std::string ItemDetails::Named(int attribute, int value, std::string_view joint) {
  return RoleAttributeType::GetRoleAttributeNameByTypeId(attribute).append(joint) + AttributeText(attribute, value);
}

std::string ItemDetails::SuitBonus(int pieces, Cell attributes) {
  std::vector<std::string> lines;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(attributes)) lines.push_back(Named(id, value, "+"));
  // The first bonus follows the piece count directly. Later ones go on new lines, and the 14
  // spaces indent them past that prefix.
  return Format("{0}{1}：{2}", pieces, Localized(22500175), text::Join(lines, "\n" + std::string(14, ' ')));
}

}  // namespace G
