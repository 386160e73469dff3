/*
 * Raises the star of a placed art, paid with copies of a book, one-star books and items. Show
 * finds the cost row for the present star; RefreshConsumption then makes a new choice of books,
 * while RefreshCells only redraws the cells and buttons for the choice as it stands. Books chosen
 * for one purpose are left out of the candidates for the other, so none pays twice. An empty
 * curWuXueUnderstandPo means that there is no art or no higher star. Subclasses add their star
 * texts through ShowStars.
 */
#include "features/martial/study/UnderstandPanel.h"

#include "config/records/NewItemPo.h"
#include "config/records/WuXueStudyPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/items/Costs.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/study/StudyPanel.h"
#include "features/martial/widgets/FillLines.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "framework/EmberFacade.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/Claim.h"
#include "ui/widgets/ConsumptionCell.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

namespace {

// Adds the first books that aren't chosen yet, until there are enough.
void ChooseUpTo(WuXueProxy::BookIds& chosen, const WuXueProxy::Books& books, int needed) {
  // Earlier choices stay. With A chosen, 3 needed and the books A, B, C and D, it adds B and C.
  // Too few books leave the list short, which callers see from its size.
  for (const auto& book : books) {
    if (std::ssize(chosen) < needed && std::ranges::count(chosen, book->uId) == 0) chosen.push_back(book->uId);
  }
}

bool AreAmongBooks(const WuXueProxy::BookIds& ids, const WuXueProxy::Books& books) {
  // An empty choice passes, as it holds no book that could have gone.
  return std::ranges::all_of(ids, [&](std::int64_t id) {
    return std::ranges::any_of(books, [id](const auto& book) { return book->uId == id; });
  });
}

}  // namespace

void UnderstandPanel::Fields(Binder& b) {
  b.Part(curWuXue, "WuXueIcon1");
  b.Part(nextWuXue, "WuXueIcon2");
  b.Part(txtCurWuXueName, "txtWuXueName1");
  b.Part(txtNextWuXueName, "txtWuXueName2");
  b.Part(goUnderstandMaterial, "UnderstandMaterial");
  b.Part(txtStarDes, "UnderstandMaterial/txtDes");
  b.Part(copiesCell, "UnderstandMaterial/Consumption/ConsumptionCell1");
  b.Part(oneStarCell, "UnderstandMaterial/Consumption/ConsumptionCell2");
  // The first two cells belong to the copies and the one-star books, so the item costs begin at
  // the third.
  b.Parts(itemCells, "UnderstandMaterial/Consumption/ConsumptionCell{0}", 3, options_.choosable ? 4 : 5);
  b.Part(goCan, "UnderstandMaterial/Can");
  b.Part(btnUnderstand, "UnderstandMaterial/Can/btnUnderstand");
  b.Part(btnAll, "UnderstandMaterial/Can/btnAll");
  b.Part(goNo, "UnderstandMaterial/NO");
  b.Part(txtNoDes, "UnderstandMaterial/NO/txtDes");
  b.Part(goFull, "Full");
  b.Part(goStarAttribute, "Full/DesScroll/Viewport/Des/StarAttribute");
}

void UnderstandPanel::Bind(const Ref<SceneNode>& effectRoot) {
  effectRoot_ = effectRoot;
  ClickEnabled(btnUnderstand, [this] { OnUnderstandClick(); });
  Click(btnAll, [this] { OnAllClick(); });
  ShowPart(oneStarCell, options_.choosable);
  // Without a choice the cells get no click handler, and the one-star cell stays hidden.
  if (!options_.choosable) return;
  // Candidates and cost are worked out at the click, so they fit the art shown then and leave out
  // the books chosen in the other cell.
  copiesCell->onCellClick = [this] {
    Choose(Choice::WUXUE, Copies(), SelectCurWuXueConsumptionList, CopiesCost().itemCount);
  };
  oneStarCell->onCellClick = [this] {
    Choose(Choice::ONESTAR, OneStars(CopiesCost().itemId), SelectOneStarConsumptionList, curWuXueUnderstandPo->cost1);
  };
}

void UnderstandPanel::Show(const PlacedArt& placed) {
  placed_ = placed;
  // Cleared before the early return: with no art, the refreshes and Understand must not work with
  // the row of the art before.
  curWuXueUnderstandPo = {};
  const auto& art = placed.art;
  if (!art) return;
  const auto& arts = WuXueProxy::Instance();
  // There is one row for each star from 0, and the last has nothing above it. With 6 rows, star 4
  // still gets its row, while star 5 counts as full. The signed size makes the bound -1 when there
  // are no rows, so that is full as well.
  if (art->UnderstandLv < std::ssize(arts.UnderstandRows(art->baseWuXueId)) - 1) {
    curWuXueUnderstandPo = arts.UnderstandRow(art->baseWuXueId, art->UnderstandLv);
  }
  const bool rises = bool(curWuXueUnderstandPo);
  goUnderstandMaterial->SetActive(rises);
  goFull->SetActive(!rises);
  ShowHeader();
  ShowStars(art, rises);
  if (!rises) return FillLines(goStarAttribute, txtStarDes, arts.GetStarAttributeStr(art->wuXueId, art->UnderstandLv));
  ShowRequirement();
  RefreshConsumption();
}

void UnderstandPanel::RefreshConsumption() {
  if (!curWuXueUnderstandPo) return;
  // Must be emptied before Copies is called, which leaves out the books in this list. Only copies
  // are chosen automatically; one-star books wait for the player or btnAll.
  SelectOneStarConsumptionList->clear();
  SelectCurWuXueConsumptionList->clear();
  ChooseUpTo(*SelectCurWuXueConsumptionList, Copies(), CopiesCost().itemCount);
  RefreshCells();
}

void UnderstandPanel::RefreshCells() {
  if (!curWuXueUnderstandPo) return;
  if (options_.choosable) {
    ShowChosen();
  } else {
    // Here the cell compares all usable copies with the need, not just the chosen ones.
    copiesCell->UpdateCell(placed_.art->po, std::ssize(Copies()), CopiesCost().itemCount);
  }
  ShowCosts(itemCells, curWuXueUnderstandPo->ListCost());
  ShowButtons();
}

void UnderstandPanel::ShowHeader() {
  const auto& art = placed_.art;
  curWuXue->UpdateWuXue(art);
  txtCurWuXueName->SetText(art->po->name());
  ShowPart(nextWuXue, bool(curWuXueUnderstandPo));
  ShowPart(txtNextWuXueName, bool(curWuXueUnderstandPo));
  if (!curWuXueUnderstandPo) return;
  nextWuXue->UpdateWuXuePo(art->po, art->UnderstandLv + 1, 0);  // at the beginning of that star
  txtNextWuXueName->SetText(art->po->name());
}

void UnderstandPanel::ShowRequirement() {
  // This openLv is a study level of the art itself, unlike the one in the study rows, which is
  // compared with the player's cultivation.
  const bool studied = placed_.art->studyLv >= curWuXueUnderstandPo->openLv;
  goCan->SetActive(studied);
  goNo->SetActive(!studied);
  if (!studied) Localize(txtNoDes, 19910132, Find<WuXueStudyPo>(curWuXueUnderstandPo->openLv)->level);
}

void UnderstandPanel::ShowChosen() {
  const int item = placed_.art->wuXueId;
  const int copies = std::ssize(*SelectCurWuXueConsumptionList), oneStars = std::ssize(*SelectOneStarConsumptionList);
  // With nothing chosen the cell gets item 0 in place of the art's id, but still shows the count
  // needed.
  copiesCell->UpdateCell(item, copies > 0 ? item : 0, copies, CopiesCost().itemCount);
  // The cell has room for one book, so it shows the first chosen one in the sorted order, or none.
  const auto first = FirstWhere(OneStars(item), [this](const auto& book) {
    return std::ranges::count(*SelectOneStarConsumptionList, book->uId);
  });
  oneStarCell->UpdateCell(first ? first->po : nullptr, oneStars, curWuXueUnderstandPo->cost1);
}

void UnderstandPanel::ShowButtons() {
  // A cost1 of 0 lacks nothing, so btnAll stays hidden for such a star.
  const bool lacksOneStars = std::ssize(*SelectOneStarConsumptionList) < curWuXueUnderstandPo->cost1;
  const bool hasTheRest =
      std::ssize(*SelectCurWuXueConsumptionList) >= CopiesCost().itemCount && IsInBag(curWuXueUnderstandPo->ListCost());
  EnableButton(btnUnderstand, hasTheRest && !lacksOneStars);
  // Normally the button appears only when one-star books are all that is lacking. With
  // options_.outer it appears even if copies or items are short too.
  ShowPart(btnAll, lacksOneStars && (hasTheRest || options_.outer));
}

ConsumptionVo UnderstandPanel::CopiesCost() const {
  const auto& cost = curWuXueUnderstandPo->wuXueCost();
  // A row without a cost in copies gives a count of 0, so callers can use the result without a
  // check: nothing gets chosen, and the need is met.
  return cost ? *cost : ConsumptionVo{placed_.art->baseWuXueId, 0};
}

WuXueProxy::Books UnderstandPanel::Copies() const {
  // A one-star book can also be a copy of this art. Those already chosen as one-star books are
  // left out, as OneStars leaves out the chosen copies.
  return WuXueProxy::Instance().GetWuxueListById(CopiesCost().itemId, *SelectOneStarConsumptionList);
}

WuXueProxy::Books UnderstandPanel::OneStars(int lastItem) const {
  auto books = WuXueProxy::Instance().GetOneStarWuxueList(*SelectCurWuXueConsumptionList);
  StableSort(books, [&](const auto& a, const auto& b) {
    return WuXueProxy::Sort(a, b, *SelectOneStarConsumptionList, lastItem);
  });
  return books;
}

void UnderstandPanel::Choose(Choice kind, WuXueProxy::Books candidates, const Chosen& chosen, int needed) const {
  EmberFacade::SendNotification(
      NotificationConstant::SHOW_WUXUE_UNDERSTAND_CHOOS_VIEW,
      BooksToChoose{kind, List<WuXueProxy::Book>(std::move(candidates)), chosen, needed, options_.outer});
}

void UnderstandPanel::OnAllClick() {
  auto& chosen = *SelectOneStarConsumptionList;
  // Adds to what the player has picked. With a cost1 of 5, 2 picked and 2 more found, 4 are chosen
  // and the tip names 1 as lacking.
  ChooseUpTo(chosen, OneStars(CopiesCost().itemId), curWuXueUnderstandPo->cost1);
  HideParts(btnAll);
  const int lacking = curWuXueUnderstandPo->cost1 - static_cast<int>(chosen.size());
  if (lacking > 0) Tip(22000023, lacking);
  // The redraw is asked for by notification, so that it comes through the mediator that shows the
  // panel. ShowButtons then decides again which buttons are visible.
  EmberFacade::SendNotification(NotificationConstant::REFRESH_WUXUE_UNDERSTAND_SPECIAL_CONSUMPTION);
}

// Where no cell shows them, the books that have grown are named before they are gone.
void UnderstandPanel::OnUnderstandClick() {
  // News may change the choice while the player is asked.
  const auto understand = [this, copies = *SelectCurWuXueConsumptionList, oneStars = *SelectOneStarConsumptionList] {
    // The ids are those from the moment of the click, held as copies by the lambda.
    Understand(copies, oneStars);
  };
  // A choosable panel shows its one-star books in a cell, and with none chosen there is nothing to
  // name, so both go ahead without asking.
  if (options_.choosable || SelectOneStarConsumptionList->empty()) return understand();
  std::string names;
  for (const std::int64_t id : *SelectOneStarConsumptionList) {
    const auto* book = WuXueProxy::Instance().dicWuXueVo.Find(id);
    // Names are joined as "A、B". A book that is no longer in the dictionary is left out here, and
    // Understand then checks the ids again.
    if (book) names += (names.empty() ? "" : "、") + (*book)->po->name().Text();
  }
  // The lambda holds a bare this, and the answer may come after the panel is gone, hence
  // WhenAlive.
  Confirm(Localized(22500026), Localized(22000024, names), WhenAlive(RefTo(this), understand));
}

// Compares the ids from the click with the books that qualify now. If even one no longer does,
// nothing is sent and a new choice is made. The order of candidates doesn't matter for that test,
// so OneStars gets 0 as its last item.
void UnderstandPanel::Understand(const WuXueProxy::BookIds& copies, const WuXueProxy::BookIds& oneStars) {
  if (!curWuXueUnderstandPo) return;  // the last star was reached meanwhile
  // A chosen book may have grown, gone or been put on since.
  if (!AreAmongBooks(copies, Copies()) || !AreAmongBooks(oneStars, OneStars(0))) return RefreshConsumption();
  if (const auto place = placed_.Place())
    RoleWuXueSlotProxy::UnderstandWuXue(*place, placed_.position, copies, oneStars);
  // The effect starts at once, without waiting for an answer to the request.
  effectRoot_->SetActive(true);
  UiEffect(effectRoot_, "wuxue_lw");
}

void DescribedUnderstandPanel::Fields(Binder& b) {
  UnderstandPanel::Fields(b);
  b.Part(curGoStarAttribute, "UnderstandMaterial/DesScroll/Viewport/Des");
  b.Part(txtSkillEffect, "UnderstandMaterial/DesScroll/Viewport/Des/txtDes");
  b.Part(txtFullSkillEffect, "Full/DesScroll/Viewport/Des/txtDes");
}

void DescribedUnderstandPanel::ShowStars(const Ptr<WuXueVo>& art, bool rises) {
  const auto& arts = WuXueProxy::Instance();
  (rises ? txtSkillEffect : txtFullSkillEffect)->SetText(WuXueProxy::GetMaetialEffectDes(art));
  // At the highest star the base's Show fills the attribute lines itself, so only the effect text
  // is set here.
  if (!rises) return;
  FillLines(curGoStarAttribute, txtStarDes, arts.GetStarAttributeStr(art->wuXueId, art->UnderstandLv), 1);
  txtStarDes->SetText(arts.GetNextStarAttributeStrDes(art->wuXueId, art->UnderstandLv + 1));
}

void WaiGongWuXueUnderstandPanel::Fields(Binder& b) {
  DescribedUnderstandPanel::Fields(b);
  b.Part(effectRoot, "effectRoot");
}

void WaiGongWuXueUnderstandPanel::Enabled() { effectRoot->SetActive(false); }

void WaiGongWuXueUnderstandPanel::ShowStars(const Ptr<WuXueVo>& art, bool rises) {
  DescribedUnderstandPanel::ShowStars(art, rises);
  // At the highest star the next icon is hidden, so the current one moves from x 74 to 200, and
  // its name from 73 to 199.
  const float x = rises ? 74 : 200;  // beside the next icon, or in the middle
  curWuXue->Node().Transform().SetLocalPosition({x, 214, 0});
  txtCurWuXueName->Node().Transform().SetLocalPosition({x - 1, 159, 0});
}

void WuXueStarAttributeItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(texDesc, "");
}

void WuXueStarAttributeItem::OnRenderer() {
  // Indexed by the number of the state, so the order must follow the State enum, with one format
  // for each value. The first leaves the text in its own colour.
  constexpr std::array kByState{"{0}", "<color=#FFFFFF>{0}</color>", "<color=#606060>{0}</color>"};
  const auto star = GetData<Ptr<WuXueStarAttribute>>();
  texDesc->SetText(Format(kByState.at(static_cast<int>(star->state)), star->desc));
}

void InnerUnderstandPanel::Fields(Binder& b) {
  UnderstandPanel::Fields(b);
  b.Rows<WuXueStarAttributeItem>(curGoStarAttributeList, "UnderstandMaterial/DesScroll/ListContainer/List");
}

void InnerUnderstandPanel::Bind(const Ref<SceneNode>& effectRoot) {
  UnderstandPanel::Bind(effectRoot);
  // Done once here, before Show hands the list its first data.
  curGoStarAttributeList->InitRendererList();
}

void InnerUnderstandPanel::ShowStars(const Ptr<WuXueVo>& art, bool rises) {
  // The list lies under UnderstandMaterial, which is hidden at the highest star, so there is
  // nothing to fill.
  if (!rises) return;
  std::vector<Ptr<WuXueStarAttribute>> stars;
  int next = 0;
  for (const auto& star : WuXueProxy::Instance().GetStarAttributes(art->wuXueId, art->UnderstandLv)) {
    stars.push_back(New<WuXueStarAttribute>(star));
    // Counts the reached stars. As long as they come first, that is also the index of the next
    // one: with 0, 1 and 2 reached, next is 3.
    next += star.state == WuXueStarAttribute::State::Reached;
  }
  curGoStarAttributeList->SetDataProvider(stars);
  const auto scroll = [list = curGoStarAttributeList, next] {
    // The timer runs later, when the list may be gone or hold another art's stars, so both are
    // tested then. With all stars reached, next equals the size and nothing scrolls.
    if (list && next < std::ssize(*list->GetDataProvider<Ptr<WuXueStarAttribute>>())) {
      list->LocateRenderItemAtIndex(next, 0.3f);
    }
  };
  TimerMgr::Instance()->CreateTimerByTime("ScrollToNextStar", scroll, 0.1f, 1);
}

}  // namespace G
