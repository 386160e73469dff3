/*
 * Fills and sizes one side of the tip. A content handler sets the header, clears the list and
 * appends blocks, which are copies of templates placed under `content`. `Fit` comes last, after a
 * layout pass, because it derives the pane's height from the height that the list has reached; the
 * button row and the power panel are then placed beneath the viewport.
 */
#include "features/items/PropTipPane.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/LineLayout.h"
#include "engine/space/Records.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/PowerDigits.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/widgets/Star.h"

namespace G {

void PropTipPane::Fields(Binder& b) {
  b.Part(scrollRect, "");
  b.Part(imgPropQualityBG, "PropQualityBG");
  b.Part(imgPropQualityIcon, "PropQualityBG/PropIconBG");
  b.Part(icon, "PropQualityBG/PropIconBG/Icon");
  b.Part(star, "PropQualityBG/PropIconBG/StarBG");
  b.Part(propDescVerLayout, "PropQualityBG/PropDescLayout");
  b.Part(txtPropName, "PropQualityBG/PropDescLayout/PropDescLine01");
  b.Part(txtPropDescLine02, "PropQualityBG/PropDescLayout/PropDescLine02");
  // The three parts at this path are one node, seen as a node, as its mask and as its image, so
  // `Fit` can resize it and switch its clipping.
  b.Part(viewport, "Viewport");
  b.Part(mask, "Viewport");
  b.Part(imgMask, "Viewport");
  b.Part(content, "Viewport/Content");
  b.Part(extBtn, "ExtBtn");
  b.Part(powerPanel, "Power");
  b.Part(powerNum, "Power/Num");
  b.Part(powerGroup, "Power/Group");
}

// Touches the header and the power only. The blocks of the list stay until `Clear`.
void PropTipPane::Reset() {
  HideParts(powerPanel, star);
  overlays.Hide();
  ShowPart(txtPropDescLine02, true);
}

void PropTipPane::ShowBackground(int quality, bool native) {
  imgPropQualityBG->SetSprite("NewTips", Format("pinzi{0}", quality), native);
}

void PropTipPane::ShowItem(Row<NewItemPo> po, const Ptr<ItemVO>& owned) {
  ItemLook(icon, imgPropQualityIcon, po, true);
  SetEffect(po->quality);
  SetEquipEffect(po->effectEquip.Text());
  txtPropName->SetText(ColorUtil::GetColorStringByQualityBlack(KitLite::GetItemName(po, owned), po->quality));
}

void PropTipPane::ShowRequirements(Row<NewItemPo> po) {
  std::string line = Format("<color=8b98a1>{0}{1}    {2}</color>", po->GetLegendLevel(),
                            KLocalization::GetLocalString(21800311), po->GetItemSubTypeInfo());
  // The clan is named only when it differs from the player's own: grey for career 0, red for
  // another clan's gear.
  if (po->career != MyRole().clan) {
    const char* colour = po->career == 0 ? "8b98a1" : "ca0f31";  // everybody can wear that
    line += Format("<color=#{0}>    {1}</color>", colour, NewClanType::GetClanName(po->career));
  }
  txtPropDescLine02->SetText(line);
}

void PropTipPane::SetEffect(int quality) { overlays.ShowQuality(quality, *imgPropQualityIcon, kOverlayScale); }

void PropTipPane::SetEquipEffect(std::string_view effectName) {
  overlays.ShowEquip(effectName, *imgPropQualityIcon, kOverlayScale);
}

// Room for the panel is not made here: `Fit` has to be called with `withPower` true as well.
void PropTipPane::ShowPower(std::int64_t power) {
  powerPanel->SetActive(true);
  ShowPowerDigits(powerGroup, *powerNum, power);
}

void PropTipPane::Clear() const { SceneNodeUtility::removeAllChild(content); }

void PropTipPane::AddDivider(const Str& title) const {
  const auto divider = AddBlock(ResourcesMgr::Load<SceneNode>("UI/PropTip/Divider"));
  if (!title.None()) divider->Find("Text")->Get<Text>()->SetText(title.Text());
}

Ref<Text> PropTipPane::AddText(std::string_view text) const {
  const auto block = AddBlock(ResourcesMgr::Load<SceneNode>("UI/PropTip/Text"))->Get<Text>();
  block->SetText(text);
  return block;
}

void PropTipPane::AddSpacedText(std::string_view text) const { AddText(text)->SetLineSpacing(1.1f); }

void PropTipPane::AddSection(const Str& title, std::string_view text) const {
  AddDivider(title);
  AddSpacedText(text);
}

Ref<SceneNode> PropTipPane::AddBlock(const Ref<SceneNode>& source) const {
  const auto block = SceneNode::Copy(source, content);
  // The new block and its children go to the hidden layer, so that they don't show before the tip
  // has its size.
  SceneNodeExtension::SetLayerIncludeChildren(block, kHiddenLayer);
  block->SetActive(true);
  return block;
}

void PropTipPane::ShowCompareExtra(const CompareAction& action, const Ptr<ItemVO>& compared) const {
  // No action leaves the viewport as it is. With one, the children beside `content` go first, so
  // that extras from an earlier comparison don't pile up.
  if (!action) return;
  for (const auto& child : viewport->Children()) {
    if (child != content) Destroy(child);
  }
  action(viewport, compared);
}

// The list is shown up to 460 high and scrolls from there on. A list of 300 with a button and
// power gives 300 + 110 + 50 + 70 = 530; one of 600 with neither gives 460 + 110 = 570 and
// scrolls.
void PropTipPane::Fit(bool withPower) {
  if (!content->ActiveInScene()) return;
  const bool scrolls = content->Rect()->Height() >= VIEW_PORT_MAX_HEIGHT;
  const float shown = scrolls ? VIEW_PORT_MAX_HEIGHT : content->Rect()->Height();
  // Only a row with exactly one child gets room and is placed.
  const bool withButton = extBtn->ChildCount() == 1;
  const float button = withButton ? TIP_BUTTON_HEIGHT : 0;
  viewport->Rect()->SetHeight(shown);
  Node().Rect()->SetHeight(shown + TIP_INIT_HEIGHT + button + (withPower ? TIP_POWER_HEIGHT : 0));
  scrollRect->SetEnabled(scrolls);
  mask->SetEnabled(scrolls);
  imgMask->SetEnabled(scrolls);
  // Must follow the change of the viewport's height, because the button is placed from the
  // viewport's corners.
  if (withButton) PlaceButton();
  if (!withPower) return;
  // The panel's middle lies half its height below the list and the button: with the viewport at
  // -100, 300 shown and a button, y is -100 - 300 - 50 - 35 = -485.
  powerPanel->Rect()->SetAnchored({0, viewport->Rect()->Anchored().y - shown - button - TIP_POWER_HEIGHT / 2});
}

void PropTipPane::PlaceButton() const {
  extBtn->Rect()->SetSizeDelta({340, TIP_BUTTON_HEIGHT});
  extBtn->Child(0)->Transform().SetLocalPosition({});
  const auto list = viewport->Rect()->Corners(), row = extBtn->Rect()->Corners();
  // Starts at the list's corner 0, goes half the list's width sideways and half the row's height
  // down; `row[0].y - row[1].y` is negative when corner 0 is the lower one. A list 340 wide and a
  // row 50 high give an offset of (170, -25).
  extBtn->Transform().SetPosition(list[0] + Vector3{(list[3].x - list[0].x) / 2, (row[0].y - row[1].y) / 2, 0});
}

float PropTipPane::ShownHeight() const { return content->ActiveInScene() ? Node().Rect()->Height() : 0; }

}  // namespace G
