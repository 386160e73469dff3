/*
 * Decides what the player may do with martial-art books right now: study them, raise their
 * understanding, or place inner ones on a meridian. The answers are worked out afresh from the
 * books, the slot and meridian maps of other proxies and the table rows, so nothing here needs
 * invalidating when those change. The red-point queries run such checks over the arts on the
 * meridians.
 */
#include "config/records/WuXueStudyPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/items/Costs.h"
#include "features/items/ItemProxy.h"
#include "features/martial/WuXueProxy.h"
#include "util/Lists.h"

namespace G {

WuXueProxy::Books WuXueProxy::WornArts() {
  Books arts;
  for (const auto& [position, slot] : RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot) {
    if (slot->WuXueVo) arts.push_back(slot->WuXueVo);
  }
  for (const auto& [id, meridian] : JingMaiProxy::Instance().dictJingMai) {
    if (meridian->wuxueVo) arts.push_back(meridian->wuxueVo);
  }
  return arts;
}

bool WuXueProxy::IsWorn(std::int64_t uId) {
  return std::ranges::any_of(WornArts(), [uId](const Book& art) { return art->uId == uId; });
}

bool WuXueProxy::CheckCanStudy(const Book& wuXueVo) const {
  if (UnderstandRows(wuXueVo->baseWuXueId).empty()) return false;
  // The bound takes levels to count from 0, and the last row has no next one: with 10 rows level 8
  // may go on to 9, and level 9 is refused.
  if (wuXueVo->studyLv >= std::ssize(All<WuXueStudyPo>()) - 1) return false;
  const auto now = Find<WuXueStudyPo>(wuXueVo->studyLv), next = Find<WuXueStudyPo>(wuXueVo->studyLv + 1);
  // XiuWeiLevel is held against the next row, but the price is read from the current one.
  return now && next && JingMaiProxy::Instance().XiuWeiLevel >= next->openLv && IsInBag(now->ListCost());
}

// Study levels run on across understanding levels, so a stage lies between the openLv of the row
// before and that of this row. With 10 and 25, study level 14 gives step 4 of 15, still open; at
// 25 it closes, just where CheckCanUnderstand no longer refuses for lack of study.
WuXueProxy::StudyStage WuXueProxy::StudyStageOf(int baseId, int studyLv, int understandLv) const {
  const auto row = UnderstandRow(baseId, understandLv);
  if (!row) return {};
  const auto before = UnderstandRow(baseId, understandLv - 1);
  const int start = before ? before->openLv : 0;
  return {.stepLv = std::max(studyLv - start, 0), .stepMaxLv = row->openLv - start, .isOpen = studyLv < row->openLv};
}

bool WuXueProxy::CheckCanUnderstand(const Book& wuXueVo) const {
  if (wuXueVo->UnderstandLv >= std::ssize(UnderstandRows(wuXueVo->baseWuXueId)) - 1) return false;
  const auto row = UnderstandRow(wuXueVo->baseWuXueId, wuXueVo->UnderstandLv);
  if (!row || wuXueVo->studyLv < row->openLv || !IsInBag(row->ListCost())) return false;
  // cost1 is a number of books from the one-star list, asked for on top of the items. A null
  // wuXueCost below means that no copies are asked for.
  if (std::ssize(GetOneStarWuxueList({})) < row->cost1) return false;
  const auto& copies = row->wuXueCost();
  return !copies || std::ssize(GetWuxueListById(copies->itemId)) >= copies->itemCount;
}

bool WuXueProxy::NeiGongCanEquip() const {
  return std::ranges::any_of(JingMaiProxy::Instance().dictJingMai,
                             [this](const auto& meridian) { return NeiGongCanEquip(meridian.first); });
}

bool WuXueProxy::NeiGongCanEquip(int id) const {
  const auto& meridians = JingMaiProxy::Instance();
  const auto* meridian = meridians.dictJingMai.Find(id);
  if (!meridian || !(*meridian)->IsOpen() || (*meridian)->wuxueVo) return false;
  return std::ranges::any_of(
      neigongWuXueList, [&](const Book& book) { return !meridians.GetIsAssembleSameTypeWuxue(book->baseWuXueId, id); });
}

WuXueProxy::Books WuXueProxy::GetNeiGongWuXueList() const {
  const auto& meridians = JingMaiProxy::Instance();
  // A copy, so that filtering and sorting leave the proxy's own list as it was.
  Books books = neigongWuXueList;
  std::erase_if(books, [&](const Book& book) {
    return meridians.GetIsAssembleSameTypeWuxue(book->baseWuXueId, meridians.selectJingmaiId);
  });
  StableSort(books, &WuXueVo::Sort);
  return books;
}

bool WuXueProxy::GetNeiGongWuXueStudyRedPoint() const { return AnyPlacedArt(&WuXueProxy::CanGrow); }

bool WuXueProxy::GetNeiGongWuXueUnderstandRedPoint() const { return AnyPlacedArt(&WuXueProxy::CheckCanUnderstand); }

bool WuXueProxy::AnyPlacedArt(bool (WuXueProxy::*test)(const Book&) const) const {
  return std::ranges::any_of(JingMaiProxy::Instance().dictJingMai, [&](const auto& meridian) {
    // An empty meridian holds null, and CheckCanUnderstand dereferences the book, so null must be
    // ruled out before the test runs.
    const Book& art = meridian.second->wuxueVo;
    return art && (this->*test)(art);
  });
}

void WuXueProxy::SetRedPoint(int pointId, bool show) {
  DicRedPoint.At(pointId) = show;
  SendNotification(NotificationConstant::REFRESH_REDPOINT);
}

bool WuXueProxy::WuXueStudyUnderstandAssemblyRed() const {
  return JingMaiProxy::Instance().isShowRedNeiGongAssembleBag() || isShowRedWuXueStudy();
}

}  // namespace G
