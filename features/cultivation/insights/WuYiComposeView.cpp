/*
 * Paints the page on which insights are composed and the rows of its recipe list. Rows draw
 * themselves from the WuYiComposeTab entry they are given, while the right side is filled by the
 * caller, which passes item ids, counts and chosen insights to the Show methods. Those look up the
 * records and write icons, texts and greying, but neither pick a recipe nor send anything. Each
 * Show method writes its own group of widgets, so they can run in any order once Fields has bound
 * the parts.
 */
#include "features/cultivation/insights/WuYiComposeView.h"

#include "config/Entries.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/insights/WuYiLook.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleAttributeType.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Utf16.h"
#include "world/effects/EffectController.h"

namespace G {

void WuYiComposeTabItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(bigUnChoose, "BigImgUnChoose");
  b.Part(bigChoose, "BigImgChoose");
  b.Part(smallLine, "SmallImgLine");
  b.Part(smallChoose, "SmallImgChoose");
  b.Part(txtName, "txtName");
}

void WuYiComposeTabItem::Created() {
  Click(RefTo(&Node()), [this] { Select(); });
}

// One template serves both kinds of line: the big images belong to a type and the small ones to a
// recipe. All four are set on every call, so nothing stays visible from an entry of the other kind
// that the row drew before.
void WuYiComposeTabItem::OnRenderer() {
  const auto entry = GetData<Ptr<WuYiComposeTab>>();
  const bool isType = entry->tab == WuYiComposeTab::Kind::Type;
  bigUnChoose->SetActive(isType);
  bigChoose->SetActive(isType && entry->select);
  smallLine->SetActive(!isType);
  smallChoose->SetActive(!isType && entry->select);
  // A recipe whose product has no item record gets an empty name. A type takes its caption instead
  // and ignores this lookup.
  const auto made = Find<NewItemPo>(entry->po->makeItem);
  txtName->SetText(isType ? Caption(WuYiComposeType{entry->po->type}) : made ? made->name() : Str(""));
}

Str WuYiComposeTabItem::Caption(WuYiComposeType type) {
  // The captions stand in the order of WuYiComposeType. At1 counts from 1 while the enum starts at
  // 0, hence the + 1: Advanced (0) reads place 1 and OrangeAoYiDouble (6) reads place 7. A type
  // beyond the table falls back to the empty string.
  static constexpr std::array kCaptions{"进阶",       "紫色单属性",     "橙色单属性",    "紫色双属性",
                                        "橙色双属性", "紫色奥义双属性", "橙色奥义双属性"};
  return KLocalization::GetLocalString(At1(kCaptions, static_cast<int>(type) + 1, ""));
}

// Takes the grey off as well, since an earlier Show may have left the cell grey for want of
// material.
void WuYiComposeView::Material::Clear() const {
  cell->EmptyItemCell();
  cell->ShowLock(true);
  Grey(*cell, false);
  HideParts(equip, panel);
}

// Without a chosen insight the name stands alone; with one of level 3 it ends in "Lv.3". The mark
// for worn insights needs a chosen one whose posId isn't 0.
void WuYiComposeView::Material::Show(int itemId, const WuYiProxy::Insight& chosen, bool enough) const {
  panel->SetActive(true);
  cell->UpdateItemById(itemId, 1);
  Grey(*cell, !enough);
  name->SetText(chosen ? Format("{0}Lv.{1}", GetComposeItemName(itemId), chosen->level) : GetComposeItemName(itemId));
  equip->SetActive(chosen && chosen->posId != 0);
}

void WuYiComposeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<WuYiComposeTabItem>(list, "Scroll View/List");
  b.Part(wuyiIcon, "Right/ItemGroup/WuYiIcon");
  b.Part(costIcon, "Right/ItemGroup/CostIcon");
  // Slots count from 1 because the number is part of the node names, Material1 and Material2.
  for (int slot = 1; slot <= kMaterials; ++slot) {
    Material& material = At1(materials, slot);
    b.Part(material.cell, Format("Right/ItemGroup/Material{0}", slot));
    b.Part(material.equip, Format("Right/ItemGroup/Material{0}/Equip", slot));
    b.Part(material.panel, Format("Right/AttrPanel/Material{0}Attr", slot));
    b.Part(material.name, Format("Right/AttrPanel/Material{0}Attr/ItemName", slot));
  }
  b.Part(imgCostResource, "Right/Resource/ItemCell");
  b.Part(texCostResource, "Right/Resource/NumText");
  b.Part(texName, "Right/AttrPanel/ComposeAttr/ItemName");
  b.Part(attrGroup, "Right/AttrPanel/ComposeAttr/AttrGroup");
  b.Part(texAttr, "Right/AttrPanel/ComposeAttr/AttrGroup/Attr");
  b.Part(tipsPanel, "Right/Tips");
  b.Part(imgTipsIcon, "Right/Tips/Icon");
  b.Part(texTips, "Right/Tips/Value");
  b.Part(btnCompos, "Right/BtnCompose");
  b.Part(effectRoot1, "EffectRoot1");
  b.Part(effectRoot2, "EffectRoot2");
}

// Lists the basic values only, because a composed insight is shown at level 1, before any gain per
// level. The item needs a meditation row.
void WuYiComposeView::ShowProduct(int itemId) {
  constexpr int kLongestNarrowSkill = 30;
  wuyiIcon->UpdateItemById(itemId, 1);
  texName->SetText(Format("{0}Lv.1", GetComposeItemName(itemId)));
  std::string text = "<color=#F8D866>属性效果</color>\n";
  const auto row = WuYiProxy::Instance().GetWushuMeditationByItemId(itemId);
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(row->basicValue)) {
    text += Format("{0} +{1}\n", RoleAttributeType::GetRoleAttributeNameByTypeId(id), AttributeText(id, value, "0"));
  }
  const Str skill = WuYiLook::PassiveSkill(itemId);
  if (!skill.None()) text += "<color=#F8D866>技能效果</color>\n" + skill.Text();
  texAttr->SetText(text);
  // The panel is fitted to the skill text: a description of 31 UTF-16 units gives 344 by 148, one
  // of 30 gives 274 by 148, and without a skill the height drops to 88.
  attrGroup->Rect()->SetSizeDelta(
      {u16::Length(skill.Text()) > kLongestNarrowSkill ? 344.f : 274.f, skill.None() ? 88.f : 148.f});
}

// The number on the icon changes its meaning: with 20 needed and 5 owned it is a red 5 on a grey
// icon, with 30 owned it is the 20 needed. The resource line shows the owned amount in both cases.
void WuYiComposeView::ShowCost(int itemId, int needed, int owned) {
  costIcon->UpdateItemById(itemId, 1);
  Grey(*costIcon, owned < needed);
  ShowPart(costIcon->txtItemCount, true);
  costIcon->txtItemCount->SetText(owned < needed ? Format("<color=#ff0000>{0}</color>", owned)
                                                 : std::to_string(needed));
  ItemIcon(imgCostResource, itemId);
  texCostResource->SetText(std::to_string(owned));
}

void WuYiComposeView::ShowReturn(int powder) {
  tipsPanel->SetActive(powder > 0);
  texTips->SetText(powder > 0 ? std::to_string(powder) : "");
  if (powder > 0) imgTipsIcon->SetSprite("ResourceIcon", "100079");
}

void WuYiComposeView::PlayEffect() const {
  UiEffect(effectRoot1, "wushu_effectUI_01", {}, true);
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderOther, "DZ_dazaotexiao", effectRoot2,
                                           {.isClearEffect = true});
}

std::string WuYiComposeView::GetComposeItemName(int itemId) {
  const auto item = G::Find<NewItemPo>(itemId);
  return ColorUtil::GetColorStringByQualityBlack(item->name().Text(), item->quality);
}

// Greys the icon and the quality image only, so a count written on the cell keeps its own colour.
void WuYiComposeView::Grey(const ItemIconCell& cell, bool grey) {
  for (const auto& image : {cell.imgItemIcon, cell.imgItemQuality}) SetGrey(image, grey);
}

}  // namespace G
