/*
 * Builds the sections of an equipment tip from an item's table row and, if there is one, from the
 * owned item. Describe fills one pane in a fixed order and runs for the right pane, then for the
 * left one when a compared piece has a table row. Base attributes and the suit can be shown from
 * the table alone; the washed entries, the enhancement and the gems need an item. For the player's
 * own pieces, enhancement and gems belong to the position and come from EquipProxy and GemProxy,
 * while another player's item carries its own.
 */
#include "features/items/EquipTipContentHandler.h"

#include "config/records/AffinagePo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/EquipSuitPo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/widgets/Star.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

void EquipTipContentHandler::ContentHandler() {
  // The last argument is the lowest level of the player's own position at which the enhancement is
  // shown: 1 here, but 0 for the compared piece, which therefore shows a +0 as well.
  Describe(*propTipView.right, ItemRow(), OwnedItem(), 1);
  const auto compared = propTipView.comparedItemVo;
  const auto po = compared ? Find<NewItemPo>(compared->itemId) : nullptr;
  // Without a compared piece, or without its row, the left pane is not touched here.
  if (!po) return;
  PropTipPane& pane = *propTipView.left;
  pane.Node().SetActive(true);
  Describe(pane, po, compared, 0);
  pane.ShowCompareExtra(compareTipExtContentAction, compared);
}

void EquipTipContentHandler::Describe(PropTipPane& pane, Row<NewItemPo> po, const Ptr<ItemVO>& item,
                                      int leastLevel) const {
  pane.ShowBackground(ItemQualityUtil::OfFrame(po->quality), true);
  ShowHeader(pane, po, item);
  // Sections are appended from here on, so the pane has to be emptied first.
  pane.Clear();
  pane.AddSection(KLocalization::GetLocalString("基础属性"), item ? BaseAttributes(*po, *item) : BaseAttributes(*po));
  SuitProperties(pane, *po);
  // Everything below reads the item itself, so a mere table row ends here.
  if (!item) return;
  SetWash(pane, *item);
  Enhancement(pane, *po, item, leastLevel);
  GemDesc(pane, *po, item);
  if (item->enhance > 0) pane.AddSpacedText(KLocalization::GetLocalString(22500449).Text());
}

void EquipTipContentHandler::ShowHeader(PropTipPane& pane, Row<NewItemPo> po, const Ptr<ItemVO>& item) {
  pane.ShowItem(po, item);
  pane.ShowRequirements(po);
  if (!item) return;
  pane.ShowPower(PowerProxy::getEquipmentPower(item));
  // Stars belong to the better qualities; below the limit the power is still shown, but the star
  // isn't turned on.
  if (po->quality < Star::kLowestItemQuality) return;
  ShowPart(pane.star, true);
  pane.star->SetItemStar(item->star, po->quality);
}

std::string EquipTipContentHandler::BaseAttributes(const NewItemPo& po) {
  // A table row has no grown attributes, so a temporary item that holds just the id is handed to
  // the proxy. If the proxy knows it as an heirloom, the attributes are read from that item by the
  // other overload; otherwise the row's own list is printed unchanged.
  const auto heirloom = New<ItemVO>(ItemVO{.itemId = po.id});
  if (ItemProxy::Instance()->getCJBItemVo(heirloom)) return BaseAttributes(po, *heirloom);  // they grow with the role
  std::vector<std::string> lines;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(po.atbExp)) {
    lines.push_back(Format("{0}：{1}", NameOf(id), value));
  }
  return text::Join(lines, "\n");
}

// Raised by the enhancement of the player's own position and by the item's refining.
std::string EquipTipContentHandler::BaseAttributes(const NewItemPo& po, const ItemVO& item) {
  constexpr double kWhole = 10'000;
  const auto power = EquipProxy::Instance().GetEquipPowerVO(po.subType);
  // A position without power data, or a level without a row, adds nothing to the factor.
  const auto enhanced = power ? Find<EquipPowerPo>(power->lv) : nullptr;
  const auto& levels = All<AffinagePo>();
  // The refining level is looked up by its column, not by the row's id; a level that isn't found
  // raises by 0.
  const auto refined = std::ranges::find(levels, item.refineLv, [](const auto& row) { return row->affinageLevel; });
  // Both raises are in ten-thousandths and multiply each other. With percentAtb 500 and
  // propertyRaise 1000, a base of 200 gives 200 * 10500 * 11000 / 100000000 = 231.
  const double factor = (kWhole + (enhanced ? enhanced->percentAtb : 0)) *
                        (kWhole + (refined == levels.end() ? 0 : (*refined)->propertyRaise));

  std::vector<std::string> lines;
  const auto add = [&](int id, double value) {
    const bool isPercent = RoleAttributeType::GetRoleAttributeIsPercentByTypeId(id);
    // Percentages are kept in hundredths of a percent, so 1250 is shown as 12.50%; other values
    // are shown as whole numbers.
    lines.push_back(NameOf(id) + "：" + (isPercent ? Format("{0:0.00}%", value / 100) : std::to_string(ToInt(value))));
  };
  // Divided last, so that whole stays whole.
  for (const auto& base : item.equipmentAttrList) add(base.attrKey, base.attrValue * factor / (kWhole * kWhole));
  return text::Join(lines, "\n");
}

void EquipTipContentHandler::SuitProperties(const PropTipPane& pane, const NewItemPo& po) {
  // The first suit that contains the item is taken, and an item of no suit gets no section.
  const auto suit = FirstWhere(All<EquipSuitPo>(), [&](Row<EquipSuitPo> row) { return row->Has(po.id); });
  if (!suit) return;

  std::string names;
  int pieces = 0, worn = 0;
  for (const int member : suit->Pieces()) {
    const bool isWorn = ItemProxy::Instance()->getRoleEquipById(member);
    // A bool adds 0 or 1, so worn counts the members that the role wears.
    worn += isWorn;
    names += Green(isWorn, " ·" + KitLite::GetItemName(Find<NewItemPo>(member)));
    // Two names share a line: the break comes after the second, the fourth and so on.
    if (++pieces % 2 == 0) names += '\n';
  }
  const std::string header = suit->name().Text() + "：" +
                             Format(KLocalization::GetLocalString(21801642), po.GetLegendLevel(),
                                    NewClanType::GetClanName(po.career), worn, pieces);
  // Grey encloses the whole section, and whatever is reached gets its own green tag inside it. The
  // header turns green with the first worn piece.
  pane.AddSection(
      KLocalization::GetLocalString("套装列表"),
      Format("<color=#8b98a1>{0}\n{1}\n{2}</color>", Green(worn > 0, header), names, SuitBonus(*suit, worn)));
}

std::string EquipTipContentHandler::SuitBonus(const EquipSuitPo& suit, int worn) {
  std::string bonus;
  // A step whose number of pieces is 0 is left out. With steps at 2 and 4 pieces and 3 worn, the
  // first is green and the second stays in the surrounding grey.
  if (suit.suitNum1 > 0) bonus = Green(worn >= suit.suitNum1, SuitStep(suit.suitNum1, suit.suitAtb1));
  if (suit.suitNum2 > 0) bonus = Green(worn >= suit.suitNum2, bonus + "\n" + SuitStep(suit.suitNum2, suit.suitAtb2));
  return bonus;
}

std::string EquipTipContentHandler::SuitStep(int pieces, Cell attributes) {
  std::vector<std::string> lines;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(attributes)) {
    lines.push_back(NameOf(id) + "+" + AttributeText(id, value, "0.00"));
  }
  // The first attribute follows the step's title on the same line; the spaces indent the others on
  // the lines below it.
  return Format(KLocalization::GetLocalString(21801643), pieces) + text::Join(lines, "\n" + std::string(14, ' '));
}

void EquipTipContentHandler::SetWash(const PropTipPane& pane, const ItemVO& item) {
  constexpr int kMostUnrevealed = 20;  // the item may come out of another player's link
  // The section appears for revealed entries, for hidden ones, or for both.
  if (item.equipEntryList.empty() && item.equipEntryCopyCount < 1) return;
  std::vector<std::string> lines;
  for (const auto& entry : item.equipEntryList) {
    // The key names a row of EquipEntryPo, not an attribute: the attribute comes from that row,
    // and entries without a row are skipped.
    const auto row = Find<EquipEntryPo>(entry.attrKey);
    if (row) lines.push_back(Format("<color=#409fed>{0}：{1}</color>", NameOf(row->attribute), entry.attrValue));
  }
  // One line of question marks stands for each hidden entry. The clamp also turns a negative count
  // into 0, which insert needs, and 50 into 20.
  lines.insert(lines.end(), std::clamp(item.equipEntryCopyCount, 0, kMostUnrevealed), "<color=#409fed>？？？</color>");
  pane.AddSection(KLocalization::GetLocalString(22200084), text::Join(lines, "\n"));
}

// Of its position: the player's own, or as the piece's owner has it.
void EquipTipContentHandler::Enhancement(const PropTipPane& pane, const NewItemPo& po, const Ptr<ItemVO>& item,
                                         int leastLevel) {
  const bool mine = EquipProxy::IsMyEquip(item);
  const int level = mine ? EquipProxy::Instance().GetEquipPowerVO(po.subType)->lv : item->equipSlotLv;
  // Another player's piece needs at least level 1, whichever pane it is in; leastLevel counts for
  // the player's own.
  if (level < (mine ? leastLevel : 1)) return;
  // The attribute and its value follow from the position and the level alone, so a temporary power
  // object is enough to work them out.
  const EquipPowerVO power{po.subType, level};
  pane.AddSection(KLocalization::GetLocalString(22200083),
                  Format(KLocalization::GetLocalString("<color=#409fed>{0}+{1}</color>"), NameOf(power.GetAttrType()),
                         power.GetAttrValue()));
}

void EquipTipContentHandler::GemDesc(const PropTipPane& pane, const NewItemPo& po, const Ptr<ItemVO>& item) const {
  const bool mine = EquipProxy::IsMyEquip(item);
  const auto gems = mine ? GemProxy::Instance()->GetGemFillVO(po.subType) : item->equipmentGems;
  if (!gems) return;
  pane.AddDivider(KLocalization::GetLocalString("宝石属性"));
  const auto panel = pane.AddBlock(propTipView.gemTemplate);
  for (int slot = 1; slot <= GemFillVO::GEM_NUM; ++slot) {
    const auto slotVO = gems->GetSlot(slot);
    // A slot without data is still passed on, as an empty one with its number, so that each row of
    // the template gets a definite state instead of keeping the template's.
    SetGem(slotVO ? *slotVO : GemSlotVO{.slotId = slot, .type = po.subType}, *panel, mine);
  }
}

// Which slots are open, the player's own tower tells of his pieces alone.
void EquipTipContentHandler::SetGem(const GemSlotVO& slot, const SceneNode& panel, bool mine) {
  constexpr std::array kTakeSecondAttribute{3, 6, 7, 8};  // positions
  // Slot numbers begin at 1, the children of the panel at 0.
  const auto row = panel.Find("Slots")->Child(slot.slotId - 1);
  // A slot without gem information counts as not unlocked. For the player's own piece this decides
  // nothing about the lock, as IsLock is asked instead.
  const int held = slot.GemInfo ? slot.GemInfo->gemId : GemInfoVO::kNotUnlocked;
  const bool locked = mine ? slot.IsLock() : held == GemInfoVO::kNotUnlocked;
  // A gem is looked up only in an open slot that holds more than the empty mark. So one of the
  // three pictures is on: the lock, the gem, or the socket, which also stands in for a gem without
  // a table row.
  const auto gem = !locked && held > GemInfoVO::kEmpty ? Find<NewItemPo>(held) : nullptr;
  row->Find("Lock")->SetActive(locked);
  row->Find("gem")->SetActive(bool(gem));
  row->Find("Socket")->SetActive(!gem && !locked);
  const auto label = row->Find("Desc")->Get<Text>();
  // Cleared before the early return, so that an empty or locked slot shows no attribute text.
  label->SetText("");
  if (!gem) return;
  ItemLook(row->Find("gem")->Get<Image>(), {}, gem);
  // A gem has two lists of attributes, and the position that it sits in decides which one counts.
  const auto& gives = std::ranges::count(kTakeSecondAttribute, slot.type) ? gem->gemAtb2List() : gem->gemAtb1List();
  if (gives) label->SetText(Format("{0} + {1}", NameOf(gives->id), gives->value));
}

std::string EquipTipContentHandler::NameOf(int attribute) {
  return RoleAttributeType::GetRoleAttributeNameByTypeId(attribute);
}

// Text that isn't reached comes back without a tag, and so takes the colour of whatever encloses
// it.
std::string EquipTipContentHandler::Green(bool reached, std::string_view text) {
  return reached ? Format("<color=#00A199>{0}</color>", text) : std::string(text);
}

}  // namespace G
