/*
 * Asks the player to confirm resolving or restoring books and shows what they will yield. Ask
 * sends the question as a note, Show keeps its action and books, and Fill sums the gains by item
 * into one row each. Confirm checks the kept books against those owned now, sends the request and
 * closes the window. Notes that hide the skill or martial panel close it as well.
 */
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"

#include "config/records/NewItemPo.h"
#include "config/records/WuXueSkillPo.h"
#include "config/records/WuXueStudyPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "engine/widgets/LoopList.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void WuXueParcelConfirmItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  // An empty path binds the cell on the row's own node.
  b.Part(cell, "");
}

void WuXueParcelConfirmItem::ScrollCellContent(const List<Any>& obj) {
  // Index 1 holds the Reward that Fill put into the rows.
  const auto gain = obj.at(1).As<Ptr<Reward>>();
  cell->UpdateItemById(gain->itemId, gain->itemNum, false);
  // By itself a cell counts neither books nor single items, and gives books no frame.
  cell->imgItemQuality->SetShown(true);
  ItemLook({}, cell->imgItemQuality, Find<NewItemPo>(gain->itemId));
  cell->txtItemCount->SetText(std::to_string(gain->itemNum));
  ShowPart(cell->txtItemCount, true);
}

void WuXueParcelConfirmView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(title0, "Bg/title0");
  b.Part(tip0, "Bg/tip0");
  b.Part(title1, "Bg/title1");
  b.Part(tip1, "Bg/tip1");
  b.Rows<WuXueParcelConfirmItem>(list, "Bg/Panel/Loop Horizontal Scroll Rect");
  b.Part(btnConfirm, "Bg/btnConfirm");
  b.Part(btnCancel, "Bg/btnCancel");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
}

WuXueParcelConfirmMediator::WuXueParcelConfirmMediator() : WindowMediator("WUXUE_PARCEL_CONFIRM_MEDIATOR") {
  On(NotificationConstant::SHOW_WUXUE_PARCEL_CONFIRM_VIEW, &WuXueParcelConfirmMediator::Show);
  On(NotificationConstant::HIDE_SKILL_VIEW, &WuXueParcelConfirmMediator::Close);
  On(NotificationConstant::HIDE_WUXUE_PANEL_VIEW, &WuXueParcelConfirmMediator::Close);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &WuXueParcelConfirmMediator::Close);  // its items lead elsewhere
}

// Static, so a caller needs no mediator at hand; the books travel inside the note and reach Show
// from there.
void WuXueParcelConfirmMediator::Ask(Action action, Books books) {
  SendNotification(NotificationConstant::SHOW_WUXUE_PARCEL_CONFIRM_VIEW, WuXueParcelQuestion{action, std::move(books)});
}

void WuXueParcelConfirmMediator::Show(const WuXueParcelQuestion& question) {
  // Kept before the window is opened, because Fill and later Confirm read these members instead of
  // the question.
  type = question.action;
  vos = question.books;
  view.Open({.path = WuXueParcelConfirmView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](WuXueParcelConfirmView& v, bool) {
              // First, so that the window can be left when a table lacks a row.
              Click(v.btnCancel, [this] { Close(); });
              Click(v.btnClose, [this] { Close(); });
              Click(v.btnConfirm, [this] { Confirm(); });
              Fill();
            });
}

void WuXueParcelConfirmMediator::Fill() {
  const bool resolves = type == Action::Resolve;
  // The two pairs of title and hint lie in the same template, so one pair is switched off whenever
  // the other is on.
  for (const auto& part : {view->title0, view->tip0}) part->SetActive(resolves);
  for (const auto& part : {view->title1, view->tip1}) part->SetActive(!resolves);

  Gains gains;
  for (const auto& book : vos) {
    if (resolves) {
      // Resolving yields two things for a book: what its art gives by itself, and the award for
      // the study level it has reached.
      Add(gains, Find<WuXueSkillPo>(book->baseWuXueId)->resolve);
      Add(gains, Find<WuXueStudyPo>(book->studyLv)->resolveAward);
    } else {
      AddRestored(gains, *book);
    }
  }
  std::vector<Ptr<Reward>> rows;
  // The sums are complete by now, so an item that several books yield takes up one row.
  for (const auto& [item, count] : gains) rows.push_back(New<Reward>(item, count));
  view->list->SetRows(rows);
  view->list->RefillCells();
}

// Adds up counts by item and starts no entry for a zero: item 7 twice, with 2 and 3, gives one
// entry of 5, and item 8 with 0 gives none.
void WuXueParcelConfirmMediator::Add(Gains& gains, int item, int count) {
  if (int* total = gains.Find(item)) {
    *total += count;
  } else if (count != 0) {
    gains.Add(item, count);
  }
}

void WuXueParcelConfirmMediator::Add(Gains& gains, const F::Cells* items) {
  for (const auto [item, count] : ReadEntries<Reward>(items)) Add(gains, item, count);
}

// All that was spent on the book, and the book itself.
void WuXueParcelConfirmMediator::AddRestored(Gains& gains, const WuXueVo& book) {
  // The table's award for the study level stands for what was spent on study, the same column that
  // resolving reads.
  Add(gains, Find<WuXueStudyPo>(book.studyLv)->resolveAward);
  // The row of a level holds the cost of leaving it. A book at level 3 therefore adds the costs of
  // rows 2, 1 and 0, and one at level 0 adds none.
  for (int level = book.UnderstandLv; level > 0; --level) {
    Add(gains, WuXueProxy::Instance().UnderstandRow(book.baseWuXueId, level - 1)->cost);
  }
  Add(gains, book.baseWuXueId, 1);
}

void WuXueParcelConfirmMediator::Confirm() {
  // Since the question a book may have gone, grown or been put on.
  const auto& owned = WuXueProxy::Instance().dicWuXueVo;
  WuXueProxy::BookIds ids;
  for (const auto& book : vos) {
    // A book that is no longer owned, or is worn by now, is passed over while the others still go
    // through.
    if (!owned.Find(book->uId) || WuXueProxy::IsWorn(book->uId)) continue;
    // Resolving takes just the books whose understanding is still 0; restoring accepts any level.
    if (type == Action::Restore || book->UnderstandLv == 0) ids.push_back(book->uId);
  }
  if (type == Action::Resolve) {
    WuXueProxy::C2SMartialResolve(ids);
  } else if (!ids.empty()) {
    // Restoring is asked for a single book, the first that passed. The check for an empty list is
    // needed, since front() on one is undefined.
    WuXueProxy::C2SMartialReduction(ids.front());
  }
  Close();
}

void WuXueParcelConfirmMediator::Close() { view.Close(); }

}  // namespace G
