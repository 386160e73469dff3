/*
 * Shows one item in a cell: frame, icon, count, locks, marks and, for martial books, stars and an
 * animated frame. The update methods go through Show, which wipes what the last item left, and
 * then add what their kind of call needs. itemPo holds the config record and itemVo the player's
 * own item, if there is one. A press goes to the owner's action, or else opens a tip.
 */
#include "features/items/widgets/ItemCell.h"

#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/WuXueStudyPo.h"
#include "features/items/Costs.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/items/ResourcePointProxy.h"
#include "features/martial/WuXueTips.h"
#include "ui/UIViewLoader.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/OpenSources.h"
#include "ui/widgets/Star.h"

namespace G {

static constexpr std::string_view kItemCellEnough = "FFFFFFFF", kItemCellLacking = "C70C19FF";

void ItemCell::Fields(Binder& b) {
  ItemCellBase::Fields(b);
  b.Part(btnOnClick, "");
  b.PartIfAny(Count1, "Count1");
  b.PartIfAny(Count2, "Count2");
  b.PartIfAny(Count3, "Count3");
  b.PartIfAny(imgMask, "Mask");
  b.Part(imgItemLock, "ItemLock");
  b.Part(imgCellLock, "CellLock");
  b.Part(imgSelect, "Select");
  b.PartIfAny(imgBind, "Bind");
  b.PartIfAny(Piece, "Piece");
  b.State(starRow_);
  b.State(imgStarList);
}

void ItemCell::Init() {
  ItemCellBase::Init();
  Node().GetOrAdd<PropTipPointerEventHandler>();
  ShowPart(Piece, false);
}

Ref<ItemCell> ItemCell::Create(Action onClickAction) {
  const auto cell = UIViewLoader::LoadUIView<ItemCell>(kTemplate);
  cell->onClickAction = std::move(onClickAction);
  return cell;
}

void ItemCell::UpdateObjRef() {
  CheckInit();
  // Old handlers go first, so that calling this again does not make one press count twice.
  btnOnClick->clicked.RemoveAll();
  Click(btnOnClick, [this] { Clicked(); });
  HideStar();
  hideWuXueQuality();
}

void ItemCell::UpdateItemCell(const Ptr<ItemVO>& vo) {
  if (!Show(FindItem(vo->itemId))) return;
  // Show clears itemVo, so it can be set only after that call.
  itemVo = vo;
  ShowCount(vo->num, vo->num > 1 && !IsEquipment());
  ShowPart(imgItemLock, vo->locked == 1);
  ShowPart(imgSelect, vo->select);
  ShowPart(imgBind, !vo->isBind());
  ShowPowerUp();
}

void ItemCell::UpdateItem(Row<NewItemPo> po, int count) {
  if (!Show(po)) return DebugUtil::log("道具配置出错", DebugUtil::ERROR);
  // A martial book goes uncounted only in templates that have Count1.
  const bool uncounted = IsEquipment() || (Count1 && po->type == CommonEnum::ItemType::WuXue);
  ShowCount(count, count > 1 && !uncounted);
  ShowPart(Up, false);
  if (IsBook()) ShowBook();
}

void ItemCell::UpdateItemCell(int itemId) {
  if (Show(FindItem(itemId))) hiddenCount();
}

void ItemCell::UpdateItemCell2(int itemId, int itemCount, bool cellLock) {
  if (Show(FindItem(itemId), cellLock)) ShowCount(itemCount, itemCount > 1 && !IsEquipment());
}

void ItemCell::UpdateItemCell3(int itemId, int itemCount) {
  if (Show(FindItem(itemId))) ShowCount(itemCount, itemCount > 1);
}

void ItemCell::SetItemCell(int itemId, int itemCount) {
  const auto po = Find<NewItemPo>(itemId);
  // Resources are held as points and not in the bag, so their balance comes from
  // ResourcePointProxy. An unknown id goes the other way with 0 owned, and ends as an empty cell.
  if (!po || po->type != CommonEnum::ItemType::Resource) {
    return SetItemCell1(itemId, itemCount, po ? ItemProxy::Instance()->GetParcelItemNumByID(itemId) : 0);
  }
  Show(po);
  // A price of 500 with 300 points is written in the lacking colour; exactly 500 points are
  // enough.
  const bool lacking = ResourcePointProxy::Instance()->getPoint(itemId) < itemCount;
  ShowNeed(
      ColorUtil::buildColor(NADUtils::NumToAdvancedChinese(itemCount), lacking ? kItemCellLacking : kItemCellEnough));
}

void ItemCell::SetItemCell1(int itemId, int cost, int own) {
  if (Show(FindItem(itemId))) ShowNeed(CostText(own, cost, kItemCellEnough, kItemCellLacking, CountForm::Short));
}

void ItemCell::SetItemCell2(int itemId, int itemCount, bool cellLock) {
  // With Count1 even 0 and 1 are written; without it the count starts at 2.
  const int least = Count1 ? 0 : 2;
  if (Show(FindItem(itemId), cellLock)) ShowCount(itemCount, itemCount >= least && !IsEquipment());
}

void ItemCell::EmptyItemCell() {
  ShowBlank(EMPTY_ITEM_CELL);
  cellLocked = false;
  // LockedCell leaves the owner's action in place, but an emptied cell drops it.
  onClickAction = {};
}

void ItemCell::LockedCell() { ShowBlank(LOCKED_ITEM_CELL); }

// Resets the cell for a new item and tells whether there is one. Marks, stars and itemVo of the
// last item are cleared here, so callers add theirs afterwards. A null record leaves an empty cell
// with the frame of quality 1.
bool ItemCell::Show(Row<NewItemPo> po, bool cellLock) {
  CheckInit();
  itemCellState = po ? ITEM_CELL : EMPTY_ITEM_CELL;
  itemPo = po;
  itemVo = {};
  SetEffectQuality(po ? po->quality : 1, false);
  // SetQuailty hides this frame for books of quality 2 and up; a reused cell needs it back.
  imgItemQuality->SetShown(true);
  HideParts(imgItemLock, imgSelect, imgBind, imgMask, starRow_);
  hideWuXueQuality();
  ShowPart(imgCellLock, cellLock);
  ShowPart(Piece, po && po->subType == CommonEnum::PropSubType::PetPiece);
  if (po) {
    ShowIcon();
  } else {
    HideParts(imgItemIcon, Up);
    hiddenCount();
  }
  return bool(po);
}

void ItemCell::ShowBlank(State state) {
  Show({}, state == LOCKED_ITEM_CELL);
  // Show has just set EMPTY_ITEM_CELL for the null record, so the wanted state is written after
  // it.
  itemCellState = state;
}

void ItemCell::ShowNeed(std::string_view text) {
  // Clears the count texts first, so that an earlier count does not stay beside the price.
  hiddenCount();
  ShowCountText(text);
}

void ItemCell::UpdateSelect(bool select) { ShowPart(imgSelect, select); }

// Only adds the mask and lock. Call it after an update, since Show hides the mask and sets the
// lock anew.
void ItemCell::UpdateClan(const Ptr<ItemVO>& itemvo) {
  if (!IsOfOtherClan(*itemvo)) return;
  ShowPart(imgMask, true);
  ShowPart(imgCellLock, true);
}

void ItemCell::SetEffectQuality(int quality, bool isSetNativeSize) {
  ShowFrame(quality, isSetNativeSize);
  ShowOverlays(quality, isSetNativeSize);
}

void ItemCell::doFade(float endValue, float duration) {
  Tween::Fade(imgItemQuality, endValue, duration);
  Tween::Fade(imgItemIcon, endValue, duration);
}

void ItemCell::ShowBook() {
  // Built for the first book and then kept; a second InitStar would append three more images to
  // imgStarList.
  if (!starRow_) InitStar();
  bookFrames_.Build(*this);
  // For a book, useValue2 is the star count and useValue3 the id of its study record, whose
  // quality picks the frame.
  SetStarCount(itemPo->useValue2);
  if (const auto study = Find<WuXueStudyPo>(itemPo->useValue3)) SetQuailty(study->quality);
}

void ItemCell::InitStar() {
  starRow_ = SceneNode::Make("Star", RefTo(&Node()));
  starRow_->Add<ExtendImage>()->SetSprite("CommonLoad", "nui_icon_mb");
  starRow_->Rect()->SetSizeDelta({78, 20});
  starRow_->Transform().SetLocalPosition({0, -30, 0});
  ThreeStars::Arrange(*starRow_);
  for (const char* name : {"imgStar1", "imgStar2", "imgStar3"}) {
    imgStarList.push_back(SceneNode::Make(name, starRow_)->Add<ExtendImage>());
  }
  hiddenCount();
}

void ItemCell::SetStarCount(int starCount) {
  if (starCount < 1) return HideStar();
  const auto [tier, stars] = GetStarCount(starCount);
  ShowStar(tier, stars);
}

void ItemCell::ShowStar(int quality, int count) {
  ThreeStars::Show(imgStarList, quality, count, true);
  ShowPart(starRow_, true);
}

void ItemCell::HideStar() { ShowPart(starRow_, false); }

// The first animated frame is that of study quality 2.
void ItemCell::SetQuailty(int quailty) {
  bookFrames_.Show(quailty - 1);
  SetEffectQuality(quailty, false);
  imgItemQuality->SetShown(quailty < 2);
}

// Without an action a filled cell shows its tip. With cellLocked set, the action receives the cell
// itself, otherwise the item, and it is not run when there is no item.
void ItemCell::Clicked() {
  const auto act = onClickAction;
  if (!act) {
    if (!IsEmpty()) ShowTip();
  } else if (cellLocked) {
    act(this);
  } else if (const Any item = Item()) {
    act(item);
  }
}

void ItemCell::ShowTip() {
  // The player's own item decides the type if there is one, and the record otherwise.
  if (itemPo) OpenTip(itemPo, itemVo ? itemVo->type : itemPo->type);
  if (const auto act = onClickAction2) act(Item());
}

void ItemCell::BindOnClickTip(const Ref<SceneNode>& gobj, int itemId) {
  // The record is looked up once, when binding, and captured, so the press needs no cell.
  Click(gobj, [po = Find<NewItemPo>(itemId)] {
    if (po) OpenTip(po, po->type);
  });
}

void ItemCell::OpenTip(Row<NewItemPo> po, int type) {
  if (type == CommonEnum::ItemType::WuXue) return WuXueTips::Show(po, po->useValue3, po->useValue2);
  OpenSources(po->id);
}

// Actions must expect either kind: an ItemVO after UpdateItemCell with a vo, a config record after
// the updates by id.
Any ItemCell::Item() const { return itemVo ? Any(itemVo) : Any(itemPo); }

}  // namespace G
