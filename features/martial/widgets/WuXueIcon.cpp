/*
 * Fills one icon cell from either an owned book object or a bare item row. Both routes end in the
 * UpdateWuXue that takes a row and two levels, which looks up the understanding row, sets the
 * frame, stars and picture, and clears the marks. The data shown last stays in the members, and a
 * tap reads it back to choose the tip. Shortly after creation the star images are moved under one
 * common node, so their path differs between a fresh icon and a copied one.
 */
#include "features/martial/widgets/WuXueIcon.h"

#include "config/records/NewItemPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "engine/canvas/LineLayout.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueTips.h"
#include "features/martial/WuXueVo.h"
#include "ui/Widgets.h"
#include "ui/widgets/Star.h"

namespace G {

void WuXueIcon::Fields(Binder& b) {
  b.Part(btnCell, "");
  b.Part(imgItemQuality, "");
  b.Part(imgItemIcon, "imgIcon");
  b.Part(txtItemCount, "Count");
  b.PartIfAny(Count1, "Count1");
  b.PartIfAny(Count2, "Count2");
  b.PartIfAny(Count3, "Count3");
  b.Part(imgBg, "imgBg");
  // Once InitStar has run, the stars sit one level deeper, so an icon copied after that needs the
  // longer path.
  b.Parts(imgStars, Node().Find("Star") ? "Star/imgStar{0}" : "imgStar{0}", 1, 3);
  b.Part(imgMask, "imgMask");
  b.Part(imgItemLock, "imgLock");
  b.Part(imgSelect, "imgSelect");
  b.Part(imgAdd, "imgAdd");
  b.Part(redPoint, "RedPoint");
  listImgQuailty.Fields(b);
  b.Op("InitStar", &WuXueIcon::InitStar);
}

void WuXueIcon::Created() {
  ClickByDefault(btnCell, [this] { BtnOnClick(); });
  imgItemIcon->catchesTouches = true;
  // The name has to match the one that Fields registers with Op.
  CallLater("InitStar", 0.1f);
}

void WuXueIcon::InitStar() {
  auto row = Node().Find("Star");  // the copy of a live icon has it
  if (!row) row = SceneNode::Make("Star", RefTo(&Node()));
  // The row takes the size and position of imgBg, so that the stars are arranged over their
  // background.
  row->NeedRect().SetSizeDelta(imgBg->Box().SizeDelta());
  row->Transform().SetLocalPosition(imgBg->Node().Transform().LocalPosition());
  ThreeStars::Arrange(*row);
  for (const auto& star : imgStars) star->Node().SetParent(row, false);
  hiddenCount();
}

bool WuXueIcon::PointerEvent(PointerKind kind, PointerData&) {
  return kind == PointerKind::Down || kind == PointerKind::Up;
}

// A level above 0 is looked up directly. Otherwise all rows of the book are scanned without
// relying on their order: levels 3, 1 and 2 give the row of level 1.
Row<WuXueUnderstandPo> WuXueIcon::UnderstandRow(Row<NewItemPo> po, int starCount) {
  const auto& arts = WuXueProxy::Instance();
  if (starCount > 0) return arts.UnderstandRow(po->baseId, starCount);
  Row<WuXueUnderstandPo> lowest;
  for (const auto& [level, row] : arts.UnderstandRows(po->baseId)) {
    if (!lowest || level < lowest->level) lowest = row;
  }
  return lowest;
}

void WuXueIcon::UpdateWuXue(const Ptr<WuXueVo>& vo) {
  wuXueVo = vo;
  UpdateWuXue(vo->po, vo->UnderstandLv, vo->studyLv);
}

void WuXueIcon::UpdateWuXuePo(Row<NewItemPo> po) {
  if (!po) return EmptyItemCell();
  UpdateWuXuePo(po, po->useValue2, po->useValue3);
}

void WuXueIcon::UpdateWuXuePo(Row<NewItemPo> po, int starCount, int studyLevel) {
  // Dropping the book makes a later tap use the row and levels given here instead of a book shown
  // earlier.
  wuXueVo = {};
  UpdateWuXue(po, starCount, studyLevel);
}

// A book without an understanding row gets quality 0 and no stars. With starCount 0 the quality
// still comes from the lowest row, but the stars stay hidden.
void WuXueIcon::UpdateWuXue(Row<NewItemPo> po, int starCount, int studyLevel) {
  if (!po) return EmptyItemCell();
  itemPo = po;
  m_starCount = starCount;
  m_studyLv = studyLevel;
  const auto row = UnderstandRow(po, starCount);
  const int quality = row ? row->quality : 0;
  SetQuailty(quality);
  SetStarCount(quality, row && starCount > 0 ? row->starlevel : 0);
  ShowSprite(imgItemIcon, po->atlas.Text(), po->icon.Text());
  HideMarks();
}

// Forgetting the row and the book at the end leaves ShowTip nothing to open. The still frame,
// which SetQuailty hides, is shown again here.
void WuXueIcon::EmptyItemCell() {
  HideMarks();
  imgItemQuality->SetSprite(ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(1));
  imgItemQuality->SetShown(true);
  listImgQuailty.Show(0);
  ShowSprite(imgItemIcon, "WuXueIcon", "wuxue_icon_bg01");
  SetStarCount(0, 0);
  hiddenCount();
  itemPo = {};
  wuXueVo = {};
}

void WuXueIcon::SetQuailty(int quailty) {
  listImgQuailty.Build(*this);
  listImgQuailty.Show(quailty);
  if (quailty > 1) imgItemQuality->SetSprite(ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(quailty));
  imgItemQuality->SetShown(false);
}

void WuXueIcon::SetStarCount(int quality, int starCount) {
  ShowBg(starCount > 0);
  if (starCount < 1) return HideStar();
  ShowStar(quality, starCount);
}

// The star quality runs one above the book's: quality 3 asks for 4.
void WuXueIcon::ShowStar(int quality, int count) { ThreeStars::Show(imgStars, quality + 1, count); }
void WuXueIcon::HideStar() { ThreeStars::Hide(imgStars); }
void WuXueIcon::ShowBg(bool show) { ShowPart(imgBg, show); }
void WuXueIcon::ShowSelect(bool show) { ShowPart(imgSelect, show); }
void WuXueIcon::ShowLock(bool show) { ShowPart(imgItemLock, show); }
void WuXueIcon::ShowMask(bool show) { ShowPart(imgMask, show); }
void WuXueIcon::ShowAdd(bool show) { ShowPart(imgAdd, show); }

void WuXueIcon::HideMarks() { HideParts(imgItemLock, imgSelect, imgMask, imgAdd); }
void WuXueIcon::hiddenCount() { HideParts(txtItemCount, Count1, Count2, Count3); }

void WuXueIcon::doFade(float endValue, float duration) {
  Tween::Fade(imgItemQuality, endValue, duration);
  Tween::Fade(imgItemIcon, endValue, duration);
}

void WuXueIcon::BtnOnClick() {
  // The handler is copied before the call, so it may replace onClickAction while it runs.
  if (const auto act = onClickAction) return act(*this);
  ShowTip();
}

void WuXueIcon::ShowTip() const {
  // The book wins over the row, because UpdateWuXue fills both when it gets a book.
  if (wuXueVo) return WuXueTips::Show(wuXueVo);
  if (itemPo) WuXueTips::Show(itemPo, m_studyLv, m_starCount);
}

}  // namespace G
