/*
 * Fills a page with the books of one kind, split over three tabs: the whole bag, those to resolve
 * and those to restore. Opening the page or a change of the bag rebuilds the entries, and each tab
 * then filters that same list into rows, so the entries must be built before rows are shown. A tap
 * comes back from a cell as a notification and changes only marks and the selection kept for each
 * tab. The action buttons pass their books to a confirm dialog; nothing is resolved or restored
 * here.
 */
#include "features/martial/parcel/WuXueParcelMediator.h"

#include "config/define/CommonEnum.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/LoopList.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"
#include "ui/Widgets.h"

namespace G {

WuXueParcelMediator::WuXueParcelMediator() : WindowMediator("WUXUE_PARCEL_MEDIATOR") {
  On(NotificationConstant::SHOW_WUXUE_PARCEL_VIEW, &WuXueParcelMediator::Show);
  On(NotificationConstant::SELECT_WUXUE_PARCEL_ITEM, &WuXueParcelMediator::Tap, When::Live);
  On(NotificationConstant::UPDATE_WUXUE_BAG, &WuXueParcelMediator::BagChanged, When::Live);
  // The two hosts close.
  On(NotificationConstant::CLOSE_SKILL_VIEW, &WuXueParcelMediator::Forget);
  On(NotificationConstant::HIDE_XIUWEI_VIEW, &WuXueParcelMediator::Forget);
}

void WuXueParcelMediator::Show(const WuXueParcelPage& shown) {
  wuXueType = shown.kind;
  // Drops the selections of all tabs, so that a page opened for the other kind doesn't start with
  // a book it can't list.
  Forget();
  if (view.Adopt(shown.page)) Bind();
  view->bgNei->SetActive(wuXueType == WuXueParcelKind::Inner);
  BuildEntries();
  OpenTab(Tab::Bag);
}

void WuXueParcelMediator::Bind() {
  for (const Tab tab : {Tab::Bag, Tab::Resolve, Tab::Restore}) {
    // A toggle reports going off as well as on. Only the one going on opens its tab, so a switch
    // fills the rows once.
    view->toggles.at(tab)->changed.Add([this, tab](bool on) {
      if (on) OpenTab(tab);
    });
  }
  Click(view->btnAllBooks, [] { SendNotification(NotificationConstant::SHOW_WUXUEBAG_VIEW); });
  Click(view->btnDecompose, [this] { AskToResolve(); });
  Click(view->btnRestore, [this] { AskToRestore(); });
}

// Stays on the current tab. The entries are new objects, so marks start over, while the selection
// is found again by uId in ShowEntries.
void WuXueParcelMediator::BagChanged() {
  BuildEntries();
  ShowEntries();
}

void WuXueParcelMediator::Forget() {
  selected_ = {};
  wuXueParcelIcons.clear();
}

const WuXueParcelMediator::Kind& WuXueParcelMediator::ShownKind() const {
  static constexpr Kind kInner{CommonEnum::PropSubType::NeiGongWuXue, 604, "内功"};
  static constexpr Kind kOuter{CommonEnum::PropSubType::WaiGongWuXue, 532, "外功"};
  return wuXueType == WuXueParcelKind::Inner ? kInner : kOuter;
}

void WuXueParcelMediator::BuildEntries() {
  const Kind& kind = ShownKind();
  wuXueParcelIcons.clear();
  for (const auto& book : WuXueProxy::Instance().wuXueBagList) {
    if (book->wuXueType == kind.subType) wuXueParcelIcons.push_back(New<WuXueParcelIcon>(book));
  }
  // Orders by id, then star, then study level: of two books with id 7, star 0 at level 5 comes
  // before star 1 at level 0. Equal books keep their order in the bag.
  std::ranges::stable_sort(wuXueParcelIcons, {}, [](const Entry& entry) {
    const WuXueVo& book = *entry->wuXueVo;
    return std::tuple(book.wuXueId, book.UnderstandLv, book.studyLv);
  });
  view->ShowLabels(kind.name);
  view->txtParcelCount->SetText(Format("{0}/{1}", wuXueParcelIcons.size(), ParamInt(kind.capacityParam)));
}

void WuXueParcelMediator::OpenTab(Tab tab) {
  selectTab = tab;
  view->ShowTab(tab);
  view->wuXueScrollRect->ClearCells();
  ShowEntries();
}

// The bag tab lists everything. The others leave out worn books and split the rest by IsUntouched,
// so a book is never offered for both resolving and restoring.
bool WuXueParcelMediator::IsListed(const Entry& entry) const {
  if (selectTab == Tab::Bag) return true;
  const WuXueVo& book = *entry->wuXueVo;
  return !WuXueProxy::IsWorn(book.uId) && book.IsUntouched() == (selectTab == Tab::Resolve);
}

void WuXueParcelMediator::ShowEntries() {
  auto& selected = selected_.at(selectTab);
  // The old selection is taken out first, so a book that is no longer listed leaves nothing
  // behind. Outside the Resolve tab the first row is the default, and a later row with the old uId
  // replaces it.
  const auto before = std::exchange(selected, {});
  std::vector<Any> rows;
  for (const auto& entry : wuXueParcelIcons) {
    if (!IsListed(entry)) continue;
    const bool isDefault = rows.empty() && selectTab != Tab::Resolve;
    if (isDefault || (before && before->uId == entry->wuXueVo->uId)) selected = entry->wuXueVo;
    rows.push_back(entry);
  }
  const int lanes = view->wuXueScrollRect->lanes;
  // Pads with empty rows up to the capacity, then to whole lanes: 10 books, a capacity of 30 and 4
  // lanes give 30 cells, and (30 + 3) / 4 * 4 makes 32 rows.
  const int cells = std::max(static_cast<int>(rows.size()), ParamInt(ShownKind().capacityParam));
  rows.resize((cells + lanes - 1) / lanes * lanes);
  view->wuXueScrollRect->SetRows(rows);
  ShowSelection();
}

void WuXueParcelMediator::Tap(const Entry& entry) {
  if (selectTab == Tab::Resolve) entry->isMarked = !entry->isMarked;
  // The book becomes the selection even when the tap took its mark away, so its details stay in
  // view.
  selected_.at(selectTab) = entry->wuXueVo;
  ShowSelection();
}

void WuXueParcelMediator::ShowSelection() {
  const auto& selected = selected_.at(selectTab);
  for (const auto& entry : wuXueParcelIcons) {
    // On the Resolve tab several cells can be highlighted, elsewhere one. Comparing pointers works
    // because the selection is taken from an entry's own wuXueVo.
    entry->isSelected = selectTab == Tab::Resolve ? entry->isMarked : entry->wuXueVo == selected;
  }
  view->wuXueScrollRect->RefreshCells();
  view->ShowBook(selected);
  view->btnDecompose->interactable = !MarkedBooks().empty();
  ShowPart(view->btnRestore, bool(selected_.at(Tab::Restore)));
}

std::vector<Ptr<WuXueVo>> WuXueParcelMediator::MarkedBooks() const {
  std::vector<Ptr<WuXueVo>> books;
  for (const auto& entry : wuXueParcelIcons) {
    const auto& book = entry->wuXueVo;
    // The mark alone isn't enough: it stays on the entry, while the book may have been put on or
    // studied since.
    if (entry->isMarked && book->IsUntouched() && !WuXueProxy::IsWorn(book->uId)) books.push_back(book);
  }
  return books;
}

void WuXueParcelMediator::AskToResolve() const {
  const auto books = MarkedBooks();
  if (!books.empty()) WuXueParcelConfirmMediator::Ask(WuXueParcelConfirmMediator::Action::Resolve, books);
}

void WuXueParcelMediator::AskToRestore() const {
  const auto book = selected_.at(Tab::Restore);
  if (book) WuXueParcelConfirmMediator::Ask(WuXueParcelConfirmMediator::Action::Restore, {book});
}

}  // namespace G
