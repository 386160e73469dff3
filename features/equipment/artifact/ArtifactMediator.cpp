/*
 * Shows the artifact's window: name, level, power, attributes with their next gain, a skill line
 * and the cost of the next step. ArtifactProxy holds the current step; the mediator passes it to
 * SetInfo when the window opens and again when an update arrives, and ArtifactView fills its parts
 * from the config for that step. A click on the level-up button compares the cost with the bag and
 * then sends a request, opens a quick purchase or shows a tip. The new step appears in the window
 * once the update note comes.
 */
#include "features/equipment/artifact/ArtifactMediator.h"

#include "config/Entries.h"
#include "config/records/ArtifactPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "engine/canvas/Layout.h"
#include "engine/widgets/TextureImage.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/artifact/ArtifactEffect.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/PowerDigits.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void ArtifactAttrItem::Fields(Binder& b) {
  b.Part(attr, "Attr");
  b.Part(imgIcon, "Attr/Icon");
  b.Part(texName, "Attr/Name");
  b.Part(texValue, "Attr/Value");
  b.Part(texUp, "Attr/Up");
  b.Part(texSkillDesc, "SkillDesc");
}

// The argument next is the total after the step, not the gain: 120 now and 150 next shows "+30".
// Without it the gain stays blank.
void ArtifactAttrItem::ShowAttribute(const IdNumberVo& now, std::optional<int> next) const {
  static constexpr std::pair<int, std::string_view> kIcons[] = {
      {RoleAttributeType::ATTRIBUTE_TYPE_ZUIDAQIXUE, "ssfe_icon1"},
      {RoleAttributeType::ATTRIBUTE_TYPE_NEIGONGSHANGHAI, "ssfe_icon2"},
      {RoleAttributeType::ATTRIBUTE_TYPE_NEIGONGFANGYU, "ssfe_icon3"}};
  attr->SetActive(true);
  HideParts(texSkillDesc, imgIcon);
  // The icon was hidden above, so an attribute missing from the table shows none.
  for (const auto& [attribute, icon] : kIcons) {
    if (attribute != now.id) continue;
    ShowPart(imgIcon, true);
    imgIcon->SetSprite("Artifact", icon);
  }
  texName->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(now.id));
  texValue->SetText(std::to_string(now.num));
  texUp->SetText(next ? Format("+{0}", *next - now.num) : "");
}

void ArtifactAttrItem::ShowSkill(const Str& description) const {
  attr->SetActive(false);
  ShowPart(texSkillDesc, true);
  texSkillDesc->SetText(description);
}

void ArtifactView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(texName, "Name");
  b.Part(effectRoot, "EffectRoot");
  b.Part(effectRoot1, "EffectRoot1");
  b.Part(powerGroup, "Power/Group");
  b.Part(imgPowerNum, "Prototypes/Num");
  b.Part(texNameLevel, "NameLevel");
  b.Part(attrGroup, "AttrGroup");
  b.Part(attrItem, "Prototypes/AttrItem");
  b.Part(levelUpPanel, "LevelUp");
  b.Part(texCostNum, "LevelUp/CostNum");
  b.Part(btnLevelUp, "LevelUp/BtnLevelUp");
  b.Part(texLevelUp, "LevelUp/BtnLevelUp/Text");
  b.Part(imgItemIcon, "LevelUp/ItemIcon");
  // The icon's node serves twice, as the picture above and as the button here.
  b.Part(btnIcon, "LevelUp/ItemIcon");
  b.Part(texItemNum, "LevelUp/ItemNum");
  b.Part(maxLevel, "MaxLevel");
}

void ArtifactView::Created() {
  BaseUIView::Created();
  if (const auto picture = ArtifactEffect::GetQualityRawImage()) setParent(RefTo(&picture->Node()), effectRoot);
}

void ArtifactView::SetInfo(int step) const {
  const Str name = G::Find<NewItemPo>(ArtifactProxy::kItemId)->name();
  texName->SetText(name);
  texNameLevel->SetText(
      Format(KLocalization::GetLocalString("{0} {1}级"), name, ArtifactProxy::GetArtifactPo(step)->level));
  texLevelUp->SetText(KLocalization::GetLocalString(ArtifactProxy::IsLevelUp(step) ? "升级" : "突破"));
  ShowPower(ArtifactProxy::GetArtifactPower(step));
  ShowAttributes(step);
  ShowCost();
}

void ArtifactView::ShowPower(int power) const {
  ShowPowerDigits(powerGroup, *imgPowerNum, power);
  engine::Layout::Now(powerGroup->Parent()->Rect());
}

void ArtifactView::ShowAttributes(int step) const {
  const auto next = ArtifactProxy::GetArtifactPo(step + 1);
  const auto values = ReadEntries<IdNumberVo>(ArtifactProxy::GetArtifactPo(step)->value);
  // After the last step there is no next row; the empty cell stands in for it, so that no row
  // shows a gain.
  const auto raised = ReadEntries<IdNumberVo>(next ? next->value : Cell());
  const auto skill = ArtifactProxy::GetSkill(step);
  // The one row beyond the attributes holds the skill: with three values, rows 0 to 2 show
  // attributes and row 3 the skill, whose text is empty if there is none.
  FillRows(attrGroup, RefTo(&attrItem->Node()), static_cast<int>(values.size()) + 1, [&](SceneNode& node, int i) {
    const auto row = node.Get<ArtifactAttrItem>();
    if (i == std::ssize(values)) return row->ShowSkill(skill ? skill->descrip() : "");
    // Gains are matched by position, so neighbouring steps must list their attributes in the same
    // order.
    row->ShowAttribute(values.at(i), i < std::ssize(raised) ? std::optional(raised.at(i).num) : std::nullopt);
  });
}

void ArtifactView::ShowCost() const {
  const auto cost = ArtifactProxy::Instance().NextCost();
  // Without a next cost the panel for levelling up gives way to the one for the highest level.
  levelUpPanel->SetActive(cost.has_value());
  maxLevel->SetActive(!cost);
  if (!cost) return;
  const int hasNum = ItemProxy::Instance()->GetParcelItemNumByID(cost->id);
  const char* form =
      hasNum < cost->num ? "升级需求：<color=#ff0000>{0}{1}个</color>" : "升级需求：<color=#1ce400>{0}{1}个</color>";
  texCostNum->SetText(Format(KLocalization::GetLocalString(form), G::Find<NewItemPo>(cost->id)->name(), cost->num));
  texItemNum->SetText(std::to_string(hasNum));
  ItemIcon(imgItemIcon, cost->id);
}

ArtifactMediator::ArtifactMediator() : WindowMediator("ArtifactMediator") {
  On(NotificationConstant::SHOW_ARTIFACT_VIEW, &ArtifactMediator::Show);
  // OnStep uses view without a check, so it relies on When::Live to run only while the window is
  // there.
  On(NotificationConstant::UPDATE_ARTIFACT_INFO, &ArtifactMediator::OnStep, When::Live);
  On(NotificationConstant::UPDATE_PARCEL_ITEM, &ArtifactMediator::RefreshCost, When::Live);
}

void ArtifactMediator::Show() {
  if (!ArtifactProxy::GetArtifactPo(ArtifactProxy::Instance().id)) return;  // there is none yet
  view.Open({.path = ArtifactView::kTemplate, .animation = true}, [this](ArtifactView& window, bool) {
    Click(window.btnClose, [this] { view.Close(); });
    Click(window.btnLevelUp, [this] { OnLevelUp(); });
    Click(window.btnIcon, OnIcon);
    window.SetInfo(ArtifactProxy::Instance().id);
  });
}

void ArtifactMediator::OnStep() {
  const int step = ArtifactProxy::Instance().id;
  const auto next = ArtifactProxy::Instance().NextCost();
  // If the next step takes another item than the current step's row names, gaveWay_ notes it, and
  // OnLevelUp asks gaveWay_ before it sends a request.
  if (next && next->id != ReadEntry<IdNumberVo>(ArtifactProxy::GetArtifactPo(step)->item).id) gaveWay_.Note();
  view->SetInfo(step);
  // The step has already moved on, so the one before it tells which kind of advance was just made
  // and which effect fits.
  UiEffect(view->effectRoot1, ArtifactProxy::IsLevelUp(step - 1) ? "ling_ui_shengji" : "NQ_tupo", {}, true);
}

void ArtifactMediator::OnLevelUp() {
  constexpr int kForSale = 109010;
  const auto cost = ArtifactProxy::Instance().NextCost();
  if (!cost) return;
  // With 5 needed and 3 in the bag, 2 are missing, and just those go to the quick purchase. Enough
  // in the bag gives 0 or less.
  const int missing = cost->num - ItemProxy::Instance()->GetParcelItemNumByID(cost->id);
  if (missing <= 0) return gaveWay_.Refuses() ? void() : ArtifactProxy::SendRoleLv3Up();
  if (cost->id == kForSale) return OpenQuickBuy(kForSale, missing);
  PopTips::ShowPopTips(KLocalization::GetLocalString("道具不足！"));
}

void ArtifactMediator::OnIcon() {
  if (const auto cost = ArtifactProxy::Instance().NextCost()) OpenSources(cost->id);
}

}  // namespace G
