/*
 * Draws what the item slots share: the frame with its overlays, the icon and the count. A derived
 * cell sets `itemPo` and perhaps `itemVo` first, since the helpers here read the current item from
 * these two and not from arguments. `CheckInit` has to come before the first drawing.
 * `ShowCountText` then asks for a new fit of the count, which `Frame` does later, once the cell is
 * visible and its scale has settled.
 */
#include "features/items/widgets/ItemCellBase.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/Canvas.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/DebugUtil.h"
#include "util/Numbers.h"

namespace G {

void ItemCellBase::Fields(Binder& b) {
  b.Part(imgItemQuality, "");
  b.Part(imgItemIcon, "ItemIcon");
  b.Part(txtItemCount, "Count");
  b.PartIfAny(Up, "Up");
  overlays.Fields(b);
  bookFrames_.Fields(b);
}

// Both `Created` and a fill may come first, so each calls this. The flag is set before `Init`
// runs, so a nested call doesn't start it again.
void ItemCellBase::CheckInit() {
  if (!std::exchange(initialised_, true)) Init();
}

void ItemCellBase::Init() {
  ClickByDefault(imgItemQuality, [this] { Clicked(); });
  imgItemIcon->Box().SetSizeDelta(defaultIconSize);
  imgItemQuality->Box().SetSizeDelta(defaultQualitySize);
}

// A small cell has a count as large as any other. Its owner may scale it after he has filled it.
void ItemCellBase::Frame() {
  constexpr float kReadable = 15, kStillGrows = 0.3f;
  // Nothing is measured while the count is hidden. The fit stays pending until the node is active.
  if (isFitted_ || !txtItemCount->Node().ActiveInScene()) return;
  const auto canvas = UIManager::rootCanvas();
  const float scale = Node().Transform().WorldScale().x / (canvas ? canvas->Node().Transform().WorldScale().x : 1);
  if (scale < kStillGrows) return;
  // The fit is final when two passes in a row see the same scale, so a cell that is still being
  // scaled is fitted again on the next frame. After that, a change of scale alone starts no new
  // fit.
  isFitted_ = std::exchange(fittedScale_, scale) == scale;
  if (countSize_ == 0) countSize_ = txtItemCount->FontSize();
  // At a scale of 0.375 the size becomes 15 / 0.375 = 40 for a template size of 20. If that text
  // is 48 wide in a box of 36, it goes down to 40 * 0.75 = 30. The template's size is the lower
  // bound in both steps.
  const int wanted = std::max(countSize_, ToInt(std::ceil(kReadable / scale)));
  txtItemCount->SetFontSize(wanted);
  const float fits = txtItemCount->Box().Width() / std::max(txtItemCount->PreferredWidth(), 1.0f);
  if (fits < 1) txtItemCount->SetFontSize(std::max(countSize_, ToInt(static_cast<float>(wanted) * fits)));
}

Row<NewItemPo> ItemCellBase::FindItem(int itemId) {
  const auto po = Find<NewItemPo>(itemId);
  if (!po) DebugUtil::log(Format("itemId {0}不存在!", itemId), DebugUtil::ERROR);
  return po;
}

// Goes by the row of the given item, not by the cell's own, and an unknown item counts as not of
// another clan.
bool ItemCellBase::IsOfOtherClan(const ItemVO& item) {
  const auto po = Find<NewItemPo>(item.itemId);
  return po && po->type == CommonEnum::ItemType::Equipment && !PowerProxy::IsOfOwnClan(*po);
}

bool ItemCellBase::IsEquipment() const { return itemPo && itemPo->type == CommonEnum::ItemType::Equipment; }
bool ItemCellBase::IsBook() const { return itemPo && NADUtils::IsWuXue(itemPo->subType); }

void ItemCellBase::ShowFrame(int quality, bool isSetNativeSize) {
  imgItemQuality->SetSprite(ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(quality), isSetNativeSize);
}

void ItemCellBase::ShowOverlays(int quality, bool isSetNativeSize) {
  // Quality 0 lies below the lowest glint and so hides it, which covers both an empty cell and one
  // with the effect switched off.
  overlays.ShowQuality(itemPo && IsDisplayQEffect ? quality : 0, *this, OverlayScale(isSetNativeSize));
  SetEffectEquip(isSetNativeSize);
}

void ItemCellBase::SetEffectEquip(bool isSetNativeSize) {
  overlays.ShowEquip((itemPo ? itemPo->effectEquip : Cell()).Text(), *this, OverlayScale(isSetNativeSize));
}

// The overlay is scaled from its 64 wide picture to the frame and 1.3 times beyond it. A frame 84
// wide gives 84 / 64 * 1.3, about 1.71, and a native size gives 1.3.
float ItemCellBase::OverlayScale(bool isSetNativeSize) const {
  constexpr float kPicture = 64;
  return (isSetNativeSize ? kPicture : imgItemQuality->Box().Width()) / kPicture * 1.3f;
}

void ItemCellBase::ShowIcon() {
  ShowPart(imgItemIcon, true);
  ItemLook(imgItemIcon, {}, itemPo);
}

void ItemCellBase::setCount(std::int64_t count) {
  ShowCountText(NADUtils::NumToAdvancedChinese(count));
  HideParts(Count1, Count2, Count3);
}

void ItemCellBase::ShowCount(int count, bool shown) {
  // `Count1` tells which kind of template this is. With it the number is still written as text,
  // and `setCount` hides the three images.
  if (Count1) return shown ? setCount(count) : HideCountParts();
  ShowCountText(std::to_string(count), shown);
}

void ItemCellBase::ShowCountText(std::string_view text, bool shown) {
  txtItemCount->SetText(text);
  ShowPart(txtItemCount, shown);
  // The new text may have another width, so `Frame` has to measure again.
  isFitted_ = false;
}

void ItemCellBase::HideCountParts() { HideParts(txtItemCount, Count1, Count2, Count3); }

void ItemCellBase::ShowPowerUp() {
  if (Up) Up->SetActive(itemVo && ItemProxy::Instance()->PowerUp(itemVo));
}

}  // namespace G
