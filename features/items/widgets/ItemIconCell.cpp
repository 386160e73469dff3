/*
 * Fills the bag's item slot from an owned item, a bare row or a martial art. Each fill goes
 * through `Begin`, which resets what the last one left, and then draws the frame, icon, count and
 * stars on top. Marks such as the lock or the mask therefore have to be set after the fill. What
 * is kept in `itemPo`, `itemVo`, `wuXueVo` and the two book levels later decides which tip a click
 * opens.
 */
#include "features/items/widgets/ItemIconCell.h"

#include "config/records/NewItemPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/items/ItemVO.h"
#include "features/martial/WuXueTips.h"
#include "features/martial/WuXueVo.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/OpenSources.h"
#include "ui/widgets/Star.h"

namespace G {

void ItemIconCell::Fields(Binder& b) {
  ItemCellBase::Fields(b);
  b.Part(btnCell, "");
  b.Part(Count1, "Count1");
  b.Part(Count2, "Count2");
  b.Part(Count3, "Count3");
  b.Part(goStar, "Star");
  b.PartIfAny(star, "Star");
  // Without the widget the three images are bound instead. With it `imgStars` stays empty, so the
  // star methods check `star` first.
  if (!star) b.Parts(imgStars, "Star/imgStar{0}", 1, 3);
  b.Part(imgMask, "imgMask");
  b.Part(imgItemLock, "imgLock");
  b.Part(imgSelect, "imgSelect");
  b.Part(imgAdd, "imgAdd");
}

void ItemIconCell::UpdateItemByVo(const Ptr<ItemVO>& vo) {
  // Must be set before the fill, since `Begin` keeps it when its id matches the row. `vo` must not
  // be null.
  itemVo = vo;
  UpdateItem(FindItem(vo->itemId), vo->num);
}

void ItemIconCell::UpdateItemById(int itemId, int count, bool CellLock) {
  UpdateItemByPo(FindItem(itemId), count, CellLock);
}

void ItemIconCell::UpdateItemByPo(Row<NewItemPo> po, int count, bool CellLock) {
  // `Begin` would keep an owned item with the same id, and the bare row would then show that
  // item's stars.
  itemVo = {};
  if (po && NADUtils::IsWuXue(po->subType)) return UpdateWuXuePo(po);
  UpdateItem(po, count, CellLock);
}

void ItemIconCell::UpdateItem(Row<NewItemPo> po, int count, bool cellLock) {
  if (!po) return EmptyItemCell();
  Begin(po);
  // A martial art left from an earlier fill would win in `ShowTip`.
  wuXueVo = {};
  SetEffectQuality(po->quality, false);
  ShowIcon();
  ShowCount(count, count > 1 && !IsEquipment());
  ShowLock(cellLock);
  // Stars and the arrow for a better item need the owned item, so a bare row stops here.
  if (!itemVo || !IsEquipment()) return;
  RefreshStar();
  ShowPowerUp();
}

void ItemIconCell::UpdateWuXueVo(const Ptr<WuXueVo>& vo) {
  // Goes straight to `UpdateWuXue`, because `UpdateWuXuePo` would clear this again.
  wuXueVo = vo;
  UpdateWuXue(vo->po, vo->UnderstandLv, vo->studyLv);
}

void ItemIconCell::UpdateWuXuePo(Row<NewItemPo> po) {
  if (!po) return EmptyItemCell();
  UpdateWuXuePo(po, po->useValue2, po->useValue3);
}

void ItemIconCell::UpdateWuXuePo(Row<NewItemPo> po, int starCount, int studyLevel) {
  wuXueVo = {};
  UpdateWuXue(po, starCount, studyLevel);
}

void ItemIconCell::UpdateWuXue(Row<NewItemPo> po, int starCount, int studyLevel) {
  if (!po) return EmptyItemCell();
  Begin(po);
  m_starCount = starCount;
  m_studyLv = studyLevel;
  ShowIcon();
  imgItemIcon->Box().SetSizeDelta(defaultIconSize);
  imgItemIcon->catchesTouches = true;
  const auto row = WuXueIcon::UnderstandRow(po, starCount);
  // The frame follows the quality reached at this star count, not the quality of the item row.
  // Without such a row 0 shows no book frame.
  SetWuXueQuailty(row ? row->quality : 0);
  RefreshStar(starCount);
  HideCount();
}

void ItemIconCell::EmptyItemCell(bool isWuxue) {
  Begin({});
  wuXueVo = {};
  // With no row set, quality 1 draws a plain frame and both glint and count stay off.
  // `onClickAction` is left in place.
  SetEffectQuality(1, false);
  HideCount();
  ShowPart(imgItemIcon, isWuxue);
  if (isWuxue) ShowSprite(imgItemIcon, "WuXueIcon", "wuxue_icon_bg01");
}

void ItemIconCell::Begin(Row<NewItemPo> po) {
  // The cell may be filled before `Created` has run, and the parts are needed from here on.
  CheckInit();
  itemPo = po;
  // An owned item is dropped when the row is empty or belongs to another id, so the two never
  // disagree.
  if (!po || (itemVo && itemVo->itemId != po->id)) itemVo = {};
  // Undoes the hiding that `SetWuXueQuailty` does for a book.
  imgItemQuality->SetShown(true);
  HideParts(imgItemLock, imgSelect, imgMask, imgAdd, Up);
  HideStar();
  HideWuXueQuailty();
}

void ItemIconCell::ShowLock(bool show) { ShowPart(imgItemLock, show); }
void ItemIconCell::ShowSelect(bool show) { ShowPart(imgSelect, show); }
void ItemIconCell::ShowMask(bool show) { ShowPart(imgMask, show); }
void ItemIconCell::ShowAdd(bool show) { ShowPart(imgAdd, show); }

void ItemIconCell::UpdateClan(const Ptr<ItemVO>& itemvo) {
  // Own equipment is left as it is. The marks are not taken off here but by the next fill.
  if (!IsOfOtherClan(*itemvo)) return;
  ShowMask(true);
  ShowLock(true);
}

void ItemIconCell::SetEffectQuality(int quality, bool isSetNativeSize) {
  if (quality > 0) ShowFrame(quality, isSetNativeSize);
  // Books get no quality glint, as they have frames of their own.
  ShowOverlays(IsBook() ? 0 : quality, isSetNativeSize);
}

void ItemIconCell::RefreshStar() {
  constexpr int kLastPlainQuality = 7, kStarsPerQuality = 4;
  // Qualities above 7 are turned into extra stars: quality 9 with 2 stars gives 2 + 2 * 4 = 10. Up
  // to 7 the item's own stars count alone.
  if (star) return ShowStarWidget(itemVo->star + std::max(itemPo->quality - kLastPlainQuality, 0) * kStarsPerQuality);
  goStar->SetActive(itemVo->star > 0);
  FillCells(imgStars, itemVo->star,
            [&](ExtendImage& image, int) { image.SetSprite("StarQuality", Format("Star{0}", itemPo->quality)); });
}

void ItemIconCell::RefreshStar(int starCount) {
  if (starCount < 1) return HideStar();
  if (star) return ShowStarWidget(starCount);
  ShowStar(starCount);
}

void ItemIconCell::ShowStarWidget(int stars) {
  // Too low a quality leaves the row as it is, which after `Begin` means hidden.
  if (itemPo->quality < Star::kLowestItemQuality) return;
  goStar->SetActive(true);
  star->SetItemStar(stars, itemPo->quality);
}

void ItemIconCell::ShowStar(int starCount) {
  // 7 stars give tier 3 with one star, and 6 give tier 2 with three. `RefreshStar` keeps counts
  // below 1 away from here.
  const auto [tier, stars] = GetStarCount(starCount);
  ThreeStars::Show(imgStars, tier, stars);
  goStar->SetActive(true);
}

void ItemIconCell::HideStar() {
  ThreeStars::Hide(imgStars);
  goStar->SetActive(false);
}

void ItemIconCell::SetWuXueQuailty(int quailty) {
  if (quailty > 0) bookFrames_.Build(*this);
  bookFrames_.Show(quailty);
  SetEffectQuality(quailty, false);
  // The frame image sits on the cell's root node, so the image itself is hidden and not the node,
  // which also carries the icon.
  imgItemQuality->SetShown(false);
}

void ItemIconCell::Clicked() {
  // The action is copied first, so it may replace or clear `onClickAction` while it runs.
  if (const auto act = onClickAction) return act(*this);
  ShowTip();
}

void ItemIconCell::ShowTip() const {
  // The owned art comes first, then a book at the stored levels, then the item's sources. An empty
  // cell opens nothing.
  if (wuXueVo) return WuXueTips::Show(wuXueVo);
  if (IsBook()) return WuXueTips::Show(itemPo, m_studyLv, m_starCount);
  if (itemPo) OpenSources(itemPo->id);
}

bool ItemIconCell::PointerEvent(PointerKind kind, PointerData&) {
  if (kind != PointerKind::Down && kind != PointerKind::Up) return false;
  if (imgItemIcon->GetSprite() && btnCell->IsInteractable()) {
    // Pressing shrinks the icon from 1 to 0.8 and letting go restores it.
    const float less = kind == PointerKind::Down ? 0.2f : 0;
    imgItemIcon->Node().Transform().SetLocalScale(defaultCellScale - Vector3{less, less, less});
  }
  return true;
}

}  // namespace G
