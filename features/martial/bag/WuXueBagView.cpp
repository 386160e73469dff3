/*
 * Binds the widgets of the bag window and draws its rows and its two side sections. The mediator
 * decides which section and which book to show; the view only switches nodes and fills in texts,
 * icons and rewards. Resolve rows read their tick from WuXueProxy when they are rendered and
 * report a tap by notification, so the list of ticked ids is changed in the mediator and not here.
 */
#include "features/martial/bag/WuXueBagView.h"

#include "config/records/NewItemPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "engine/widgets/DropDown.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/role/NewClanType.h"
#include "framework/EmberFacade.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/Claim.h"

namespace G {

void WuXueBagItem::Fields(Binder& b) {
  WuXueBookItem::Fields(b);
  b.Part(txtInfo, "InfoText");
  b.Part(txtMenPai, "MenPaiText");
}

void WuXueBagItem::OnRenderer() {
  WuXueBookItem::OnRenderer();
  txtInfo->SetText(WuXueProxy::GetMaetialEffectDes(vo));
  txtMenPai->SetText(NewClanType::GetClanName(vo->po->career));
}

void WuXueResolveItem::OnRenderer() {
  WuXueBookItem::OnRenderer();
  // The tick is looked up at each rendering, since a row can be given another book and the ticks
  // can be cleared from outside. This is why refreshing the list is enough to show a cleared
  // selection.
  _isSelected = std::ranges::count(WuXueProxy::Instance().selectResolveIds, vo->uId) > 0;
  wuXueIcon->ShowSelect(_isSelected);
  // The handler holds the row and not the book, so a tap acts on the book that the row shows at
  // that moment.
  wuXueIcon->onClickAction = [this](WuXueIcon&) { Flip(); };
}

void WuXueResolveItem::Flip() {
  // The row changes its own mark at once, and the notification then brings the proxy's list and
  // the count into line without a new rendering of the list.
  _isSelected = !_isSelected;
  wuXueIcon->ShowSelect(_isSelected);
  EmberFacade::SendNotification(
      _isSelected ? NotificationConstant::SELECT_WUXUE_RESOLVE : NotificationConstant::UNSELECT_WUXUE_RESOLVE, vo->uId);
}

void WuXueBagView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CloseButton");
  b.Part(btnShowResolve, "WuXuePart/ShowResolveButton");
  b.Part(btnShowRestore, "WuXuePart/ShowRestoreButton");
  b.Part(dropdownStarList, "WuXuePart/StarList");
  b.Part(dropdownXiuWeiList, "WuXuePart/XiuWeiList");
  b.Part(txtBagCount, "WuXuePart/BagCountText");
  b.Rows<WuXueBagItem>(wuxueDynList, "WuXuePart/List/ListContainer/List");
  b.Part(noBook, "WuXuePart/List/Empty");

  b.Part(restorePart, "RestorePart");
  b.Part(selectObj, "RestorePart/SelectObj");
  b.Part(btnSelect, "RestorePart/SelectObj/SelectButton");
  b.Part(restoreObj, "RestorePart/RestoreObj");
  b.Part(btnReplace, "RestorePart/RestoreObj/ReplaceButton");
  b.Part(wuXueIcon, "RestorePart/RestoreObj/WuXueIcon");
  b.Part(txtName, "RestorePart/RestoreObj/NameText");
  // The number replaces {0}, which gives Item1, Item2 and Item3.
  b.Parts(restoreList, "RestorePart/RestoreObj/Item{0}/ItemCell", 1, 3);
  b.Part(btnRestore, "RestorePart/RestoreButton");

  b.Part(resolvePart, "ResolvePart");
  b.Part(dropdownResolveList, "ResolvePart/ResolveList");
  b.Rows<WuXueResolveItem>(resolveDynList, "ResolvePart/List/ListContainer/List");
  b.Part(txtSelectCount, "ResolvePart/SelectCountText");
  b.Part(toggleAuto, "ResolvePart/AutoToggle");
  b.Part(imgFenJie, "ResolvePart/FenJie/FenJieIcon/ItemCell");
  b.Part(txtFenJie, "ResolvePart/FenJie/FenJieText");
  b.Part(btnResolve, "ResolvePart/ResolveButton");
}

void WuXueBagView::ShowSection(bool resolve) {
  // One section is open at a time, and the button on view is the one that leads to the other
  // section.
  resolvePart->SetActive(resolve);
  restorePart->SetActive(!resolve);
  ShowPart(btnShowResolve, !resolve);
  ShowPart(btnShowRestore, resolve);
}

void WuXueBagView::ShowRestoreBook(const Ptr<WuXueVo>& book) {
  selectObj->SetActive(!book);
  restoreObj->SetActive(bool(book));
  EnableButton(btnRestore, bool(book));
  // Without a book, restoreObj is hidden by now, so its old icon, name and rewards can stay as
  // they are.
  if (!book) return;
  wuXueIcon->UpdateWuXue(book);
  txtName->SetText(book->po->name());
  // The rewards depend on the art and on the stars of this very copy. If there is no row for that
  // pair, an empty list of rewards is passed on.
  const auto row = WuXueProxy::Instance().UnderstandRow(book->baseWuXueId, book->UnderstandLv);
  ShowRewards(restoreList, row ? ReadEntries<Reward>(row->reductionAward) : std::vector<Reward>());
}

}  // namespace G
