/*
 * Runs the bag window: a filtered list of the player's books beside a section that either resolves
 * ticked books in a batch or restores a single one. The books and the ticked ids live in
 * WuXueProxy, which the resolve rows read as well, while offered_ remembers the books that the
 * resolve list has already shown. Notifications from rows and proxy change that state, and Refresh
 * or ShowTicked draws it again. Bind has to come before the first Refresh on a fresh window, as it
 * sets up both list renderers.
 */
#include "features/martial/bag/WuXueBagMediator.h"

#include <climits>

#include "config/records/NewItemPo.h"
#include "config/records/WuXueStudyPo.h"
#include "engine/widgets/DropDown.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

WuXueBagMediator::WuXueBagMediator() : WindowMediator("WUXUE_BAG_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_WUXUEBAG_VIEW, &WuXueBagMediator::Show);
  On(N::HIDE_WUXUEBAG_VIEW, &WuXueBagMediator::Hide);
  // The handlers from here on use view without checking it, so they are registered for a live
  // window, unlike Show and Hide.
  On(N::SELECT_WUXUE_RESTORE, &WuXueBagMediator::ChooseRestore, When::Live);
  On(N::UPDATE_WUXUE_BAG, &WuXueBagMediator::BooksChanged, When::Live);
  On(N::SELECT_WUXUE_RESOLVE, &WuXueBagMediator::Tick, When::Live);
  On(N::UNSELECT_WUXUE_RESOLVE, &WuXueBagMediator::Untick, When::Live);
  On(N::UPDATE_WUXUE_BAG_AUTORESOLVE, &WuXueBagMediator::ShowAutoResolve, When::Live);
  DataModelManager::RegisterDataModel(this);
}

void WuXueBagMediator::Reset() {
  _selectRestoreItem = {};
  _indexStarList = _indexXiuWeiList = _indexResolveList = 0;
}

void WuXueBagMediator::Show() {
  view.Open({.path = WuXueBagView::kTemplate}, [this](WuXueBagView& window, bool fresh) {
    // Bind adds listeners to the widgets; running it again on a window that is reused would add
    // them twice.
    if (fresh) Bind();
    window.ShowSection(true);
    ChooseRestore({});
    // With nothing remembered as offered, ListResolvable takes the books for new and ticks them by
    // the preset.
    offered_.clear();
    Refresh();
  });
}

void WuXueBagMediator::Bind() {
  Click(view->btnClose, [this] { Hide(); });
  Click(view->btnShowResolve, [this] {
    view->ShowSection(true);
    // Coming back to this section starts without ticks. offered_ keeps its ids, so a later refresh
    // leaves these books unticked and applies the preset just to newcomers.
    WuXueProxy::Instance().selectResolveIds.clear();
    view->resolveDynList->RefreshDataProvider();
    ShowTicked();
  });
  Click(view->btnShowRestore, [this] { ShowRestore(); });
  for (const auto& button : {view->btnSelect, view->btnReplace}) {
    Click(button, [] { SendNotification(NotificationConstant::SHOW_WUXUERESTORE_VIEW); });
  }
  ClickEnabled(view->btnRestore, [this] { Restore(); });
  ClickEnabled(view->btnResolve, [] { AskToResolve(); });
  // index refers to a member of the mediator and not to a local of Bind, so the listener may keep
  // writing to it after Bind has returned.
  const auto follow = [this](const Ref<DropDown>& chooser, int& index, void (WuXueBagMediator::*list)()) {
    chooser->changed.Add({view, [this, &index, list](int chosen) {
                            index = chosen;
                            (this->*list)();
                          }});
  };
  follow(view->dropdownStarList, _indexStarList, &WuXueBagMediator::ListBooks);
  follow(view->dropdownXiuWeiList, _indexXiuWeiList, &WuXueBagMediator::ListBooks);
  follow(view->dropdownResolveList, _indexResolveList, &WuXueBagMediator::ApplyPreset);
  view->toggleAuto->changed.Add({view, [](bool on) {
                                   // A request goes out only if the switch differs from the state
                                   // in the proxy, so showing that state causes no new request.
                                   if (on != WuXueProxy::Instance().isAutoResolve)
                                     WuXueProxy::C2SMartialResolveStatus(on);
                                 }});
  view->wuxueDynList->InitRendererList();
  view->resolveDynList->InitRendererList();
}

void WuXueBagMediator::BooksChanged() {
  // The chosen book may be among those that have just gone, so the choice is dropped before the
  // lists are redrawn.
  ChooseRestore({});
  Refresh();
}

void WuXueBagMediator::Refresh() {
  view->txtBagCount->SetText(
      Format("{0}/{1}", std::ssize(WuXueProxy::Instance().wuXueBagList), WuXueProxy::MAX_NUM_WUXUE_BAG));
  view->dropdownStarList->SetQuietly(_indexStarList);
  view->dropdownXiuWeiList->SetQuietly(_indexXiuWeiList);
  view->dropdownResolveList->SetQuietly(_indexResolveList);
  ListBooks();
  ListResolvable();
  ShowAutoResolve();
}

void WuXueBagMediator::ShowAutoResolve() { view->toggleAuto->SetQuietly(WuXueProxy::Instance().isAutoResolve); }

void WuXueBagMediator::ListBooks() {
  Books books;
  for (const auto& book : WuXueProxy::Instance().wuXueBagList) {
    const auto study = Find<WuXueStudyPo>(book->studyLv);
    // A book whose studyLv has no row ends the listing here, and the list keeps the rows it had.
    if (!study) return DebugUtil::log(Format("studyLv:{0}", book->studyLv), DebugUtil::INFO);
    // The level filter goes by the level in the study row, not by the book's own studyLv.
    if (PassesFilters(book, study->level)) books.push_back(book);
  }
  StableSort(books, [](const Book& a, const Book& b) {
    return (b->UnderstandLv - a->UnderstandLv) * 1'000'000 + ResolveOrder(a, b);
  });
  view->wuxueDynList->SetDataProvider(books);
  ShowPart(view->noBook, books.empty());
  // The first text is for a bag without books, the second for books that the filters have all kept
  // out.
  Localize(view->noBook, WuXueProxy::Instance().wuXueBagList.empty() ? 12020311 : 12020312);
}

bool WuXueBagMediator::PassesFilters(const Book& book, int shownLevel) const {
  using Band = std::pair<int, int>;  // without its ends
  constexpr std::array<Band, 4> kBands{{{-1, 99}, {100, 999}, {1000, 9999}, {1000, INT_MAX}}};
  const auto [above, below] = At1(kBands, _indexXiuWeiList, Band{INT_MIN, INT_MAX});
  // Entry 0 lets every star count through. Entry 1 wants UnderstandLv 0, entry 2 wants 1, and
  // entry 3 takes 2 and above, as min(5, 2) is 2 and equals 3 - 1.
  const bool hasStars = _indexStarList == 0 || std::min(book->UnderstandLv, 2) == _indexStarList - 1;
  return hasStars && shownLevel > above && shownLevel < below;
}

int WuXueBagMediator::ResolveOrder(const Book& a, const Book& b) {
  const auto weight = [](const Book& book) {
    // Among copies of one art the higher studyLv comes first, and the player's own clan decides
    // only between equal ones. Levels 30 and 20 add 300 and 200, so comparing the first with the
    // second gives about -100, which puts the 30 in front.
    return book->baseWuXueId * 1000 + book->studyLv * 10 + (book->po->career == MyRole().clan);
  };
  return weight(b) - weight(a);
}

WuXueBagMediator::Books WuXueBagMediator::Resolvable() {
  // Worn books are sorted out anew on each call, since a book can be put on while the window is
  // open.
  return Where(WuXueProxy::Instance().wuXueResolveList,
               [](const Book& book) { return !WuXueProxy::IsWorn(book->uId); });
}

void WuXueBagMediator::ApplyPreset() {
  offered_.clear();
  ListResolvable();
}

// The preset ticks only what comes new, as the player may have spared the others.
void WuXueBagMediator::ListResolvable() {
  auto& arts = WuXueProxy::Instance();
  // The sort works on the proxy's own list. It has to come before the loop, which counts copies of
  // an art by their being neighbours.
  StableSort(arts.wuXueResolveList, ResolveOrder);
  const Books books = Resolvable();
  int art = 0, better = 0;  // copies of that art that stand right before a book
  // Both lists are emptied and built up again from the present books, so ids of books that have
  // gone drop out of them.
  const auto before = std::exchange(offered_, {}), ticked = std::exchange(arts.selectResolveIds, {});
  for (const auto& book : books) {
    // exchange returns the art of the previous book while storing this one. Books of the arts 7,
    // 7, 7, 9 get 0, 1, 2, 0.
    better = std::exchange(art, book->baseWuXueId) == book->baseWuXueId ? better + 1 : 0;
    const bool known = std::ranges::count(before, book->uId) > 0;
    // A known book keeps the tick it had, or its lack of one; a new one is decided by the preset.
    if (known ? std::ranges::count(ticked, book->uId) > 0 : IsPreselected(book, better)) {
      arts.selectResolveIds.push_back(book->uId);
    }
    offered_.push_back(book->uId);
  }
  ShowTicked();
  view->btnResolve->interactable = !books.empty();
  view->resolveDynList->SetDataProvider(books);
}

// The page comes with all of them ticked, so one tap must not be enough.
void WuXueBagMediator::AskToResolve() {
  using Question = WuXueParcelConfirmMediator;
  const auto& ticked = WuXueProxy::Instance().selectResolveIds;
  // The ticks are matched against the books that can be resolved now, so one that was put on after
  // its tick is not sent along. If none remain, the player gets a tip in place of the question.
  const Books books = Where(Resolvable(), [&](const Book& book) { return std::ranges::count(ticked, book->uId) > 0; });
  books.empty() ? Tip(21800964) : Question::Ask(Question::Action::Resolve, books);
}

bool WuXueBagMediator::IsPreselected(const Book& book, int betterCopies) const {
  // The drop-down's index is used as the enum value, so its entries must keep the order of Preset.
  // An index outside the enum ticks nothing.
  switch (Preset{_indexResolveList}) {
    case Preset::All:
      return true;
    case Preset::WeakerThanWorn: {
      const auto worn =
          Where(WuXueProxy::WornArts(), [&](const Book& art) { return art->baseWuXueId == book->baseWuXueId; });
      // all_of is true for an empty range, so without the first test arts that are not worn at all
      // would be ticked too. With several worn copies the book must be below each of them.
      return !worn.empty() && std::ranges::all_of(worn, [&](const Book& art) { return book->studyLv < art->studyLv; });
    }
    case Preset::SpareOne:
      // Of three copies in a row with the counts 0, 1 and 2, SpareOne ticks the second and third,
      // SpareTwo the third, and SpareThree none.
      return betterCopies >= 1;
    case Preset::SpareTwo:
      return betterCopies >= 2;
    case Preset::SpareThree:
      return betterCopies >= 3;
    case Preset::BelowHundred:
      return book->studyLv < 100;
    case Preset::BelowThousand:
      return book->studyLv < 1000;
  }
  return false;
}

void WuXueBagMediator::Tick(std::int64_t id) {
  auto& arts = WuXueProxy::Instance();
  // An id that the proxy does not know is refused because ShowTicked looks up the ticked ids
  // without a check, and a second tick of the same id would count its reward twice.
  if (arts.dicWuXueVo.Find(id) && std::ranges::count(arts.selectResolveIds, id) == 0)
    arts.selectResolveIds.push_back(id);
  ShowTicked();
}

void WuXueBagMediator::Untick(std::int64_t id) {
  std::erase(WuXueProxy::Instance().selectResolveIds, id);
  ShowTicked();
}

// How many are ticked, and the first kind of item that they would give.
void WuXueBagMediator::ShowTicked() {
  const auto& arts = WuXueProxy::Instance();
  view->txtSelectCount->SetText(Format("{0}/{1}", std::ssize(arts.selectResolveIds), std::ssize(Resolvable())));
  std::optional<Reward> sum;
  for (const auto id : arts.selectResolveIds) {
    const auto study = Find<WuXueStudyPo>(arts.dicWuXueVo.At(id)->studyLv);
    if (!study) continue;
    for (const Reward& reward : ReadEntries<Reward>(study->resolveAward)) {
      // The first reward met fixes the item, and other kinds are left out of the sum. Rewards of 3
      // of A, 1 of B and 2 of A show A with +5.
      if (!sum) sum = Reward{reward.itemId, 0};
      if (sum->itemId == reward.itemId) sum->itemNum += reward.itemNum;
    }
  }
  ShowPart(view->imgFenJie, bool(sum));
  ShowPart(view->txtFenJie, bool(sum));
  if (!sum) return;
  view->imgFenJie->UpdateItemCell(sum->itemId);
  view->txtFenJie->SetText(Format("<color=#4D5061FF>{0}</color> +{1}",
                                  ItemProxy::Instance()->GetParcelItemNumByID(sum->itemId), sum->itemNum));
}

void WuXueBagMediator::ShowRestore() {
  view->ShowSection(false);
  ChooseRestore({});
}

void WuXueBagMediator::ChooseRestore(const Book& book) {
  _selectRestoreItem = book;
  view->ShowRestoreBook(book);
}

void WuXueBagMediator::Restore() const {
  // The check for worn books is repeated here, as the book may have been put on since it was
  // chosen.
  if (!_selectRestoreItem || WuXueProxy::IsWorn(_selectRestoreItem->uId)) return;
  WuXueProxy::C2SMartialReduction(_selectRestoreItem->uId);
}

}  // namespace G
