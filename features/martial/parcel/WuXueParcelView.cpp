/*
 * Finds the widgets of the book page and sets what they show, without deciding which books are
 * listed. A cell draws the entry it is given and reports a tap as a notification, so it needs no
 * link to the code that fills the list. The tabs double as indices into the arrays of toggles and
 * labels.
 */
#include "features/martial/parcel/WuXueParcelView.h"

#include "config/helpers/ColorUtil.h"
#include "engine/widgets/LoopList.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "framework/EmberFacade.h"
#include "ui/Widgets.h"

namespace G {

void WuXueParcelItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(wuXueIcon, "WuXueIcon");
}

void WuXueParcelItem::ScrollCellContent(const List<Any>& obj) {
  item = obj.at(1).As<Ptr<WuXueParcelIcon>>();
  // Rows that only pad the list carry no entry; their icon is hidden and the rest is skipped.
  ShowPart(wuXueIcon, bool(item));
  if (!item) return;
  wuXueIcon->UpdateWuXue(item->wuXueVo);
  wuXueIcon->ShowSelect(item->isSelected);
  // The entry is captured by itself, because the cell's item changes when the cell is filled with
  // another row. Assigning replaces the handler of the row before.
  wuXueIcon->onClickAction = [entry = item](const auto&) {
    EmberFacade::SendNotification(NotificationConstant::SELECT_WUXUE_PARCEL_ITEM, entry);
  };
}

void WuXueParcelView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // The order must follow the Tab enum, which indexes it. The label is a child of its toggle, as
  // in "TitleGroup/RestoreTab/Text".
  constexpr std::array kToggles{"TitleGroup/ParcelTab", "TitleGroup/DecomposeTab", "TitleGroup/RestoreTab"};
  for (const Tab tab : {Bag, Resolve, Restore}) {
    b.Part(toggles.at(tab), kToggles.at(tab));
    b.Part(txtTabs.at(tab), std::string(kToggles.at(tab)) + "/Text");
  }
  b.Rows<WuXueParcelItem>(wuXueScrollRect, "ParcelScroll View");
  b.Part(txtParcelCount, "txtCount");
  b.Part(skillInfo, "SkillInfo");
  b.Part(noSelectWuXue, "NotSelectWuXue");
  b.Part(txtNoSelect, "NotSelectWuXue/Text");
  b.Part(decomposeGo, "Decompose");
  b.Part(btnDecompose, "Decompose/btnDecompose");
  b.Part(txtDecompose, "Decompose/btnDecompose/Text");
  b.Part(restoreGo, "Restore");
  b.Part(btnRestore, "Restore/btnRestore");
  b.Part(txtRestore, "Restore/btnRestore/Text");
  b.Part(btnAllBooks, "BtnAllBooks");
  b.Part(bgNei, "bgSkill");
}

void WuXueParcelView::ShowLabels(std::string_view kind) {
  txtTabs.at(Bag)->SetText(Format("{0}背包", kind));
  txtTabs.at(Resolve)->SetText(Format("{0}分解", kind));
  txtTabs.at(Restore)->SetText(Format("{0}还原", kind));
  txtDecompose->SetText(Format("分解选择{0}", kind));
  txtRestore->SetText(Format("还原选择{0}", kind));
  txtNoSelect->SetText(Format("无选择{0}", kind));
}

void WuXueParcelView::ShowTab(Tab current) {
  for (const Tab tab : {Bag, Resolve, Restore}) {
    // The toggles have handlers that open a tab, so their state is set with the quiet call; one
    // that notified would lead back here.
    toggles.at(tab)->SetQuietly(tab == current);
    txtTabs.at(tab)->SetColor(ColorUtil::IntToColor(tab == current ? 0xB6752F : 0xCBC1DE));
  }
  ShowPart(btnAllBooks, current == Bag);
  decomposeGo->SetActive(current == Resolve);
  restoreGo->SetActive(current == Restore);
}

void WuXueParcelView::ShowBook(const Ptr<WuXueVo>& book) {
  // Without a book the notice takes the place of the details, which keep their old content while
  // hidden.
  noSelectWuXue->SetActive(!book);
  ShowPart(skillInfo, bool(book));
  if (book) skillInfo->UpdateWuXue(book);
}

}  // namespace G
