/*
 * Keeps the player's books in step with the server and answers questions about them. A full bag
 * goes through `Rebuild`, a single change through `Gain`, `Grow` or `Lose`; all of them maintain
 * `dicWuXueVo` and the five lists, which share the same book objects. After the data has changed,
 * the red points are worked out again and the pages are notified, in that order, so hearers see a
 * finished state. The rest looks up table rows: skills by level of understanding, arts by school,
 * and the ranks of the two master totals.
 */
#include "features/martial/WuXueProxy.h"

#include "boot/GameReadyProxy.h"
#include "config/define/CommonEnum.h"
#include "config/records/CareerPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/WuXueAchievementPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/chat/ChatProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/items/ItemVO.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "net/messages/Martial.h"
#include "ui/dialogs/PopTips.h"

namespace G {

void WuXueProxy::Init() {
  On(&WuXueProxy::OnBag);
  On(&WuXueProxy::OnFirstBag);
  On(&WuXueProxy::OnRestored);
  On(&WuXueProxy::OnRefresh);
  On(&WuXueProxy::OnMasters);
  On(&WuXueProxy::OnAutoResolve);
  On(&WuXueProxy::OnAlert);
  DataModelManager::RegisterDataModel(this);
}

const OrderedMap<int, WuXueProxy::Levels>& WuXueProxy::DicWuXueUnderstandPo() const {
  // The cache is filled at the first call, although the method is const. The references handed out
  // point into it, so it must not be cleared while somebody holds one.
  if (!understandRows_.empty()) return understandRows_;
  for (const auto row : All<WuXueUnderstandPo>()) {
    if (!understandRows_.Find(row->wuxueId)) understandRows_.Add(row->wuxueId, {});
    understandRows_.At(row->wuxueId).Set(row->level, row);
  }
  return understandRows_;
}

const WuXueProxy::Levels& WuXueProxy::UnderstandRows(int baseId) const {
  // The method returns a reference, so an unknown art needs an empty map that outlives the call.
  static const Levels none;
  const auto* levels = DicWuXueUnderstandPo().Find(baseId);
  return levels ? *levels : none;
}

Row<WuXueUnderstandPo> WuXueProxy::UnderstandRow(int baseId, int level) const {
  const auto* row = UnderstandRows(baseId).Find(level);
  return row ? *row : nullptr;
}

const OrderedMap<int, std::vector<int>>& WuXueProxy::DicWuXueIllustrated() {
  if (!illustrated_.empty()) return illustrated_;
  // The inner arts get the key after the last school: with 4 careers the keys are 1 to 5, and 5
  // holds the inner arts. This expects the careers to be numbered from 1 without gaps.
  const int inner = static_cast<int>(All<CareerPo>().size()) + 1;
  // All keys are added beforehand, so a school without arts still has an empty list.
  for (int key = 1; key <= inner; ++key) illustrated_.Add(key, {});
  for (const auto& [baseId, levels] : DicWuXueUnderstandPo()) {
    const auto item = Find<NewItemPo>(baseId);
    if (!item) continue;
    if (item->subType == CommonEnum::PropSubType::NeiGongWuXue) {
      illustrated_.At(inner).push_back(baseId);
    } else if (item->subType == CommonEnum::PropSubType::WaiGongWuXue) {
      // An outer art whose career has no key is left out.
      if (auto* arts = illustrated_.Find(item->career)) arts->push_back(baseId);
    }
  }
  return illustrated_;
}

WuXueProxy::Book WuXueProxy::CreateWuXueVo(const msg::MartialSkillMsg& data) const {
  const auto item = Find<NewItemPo>(data.martialId);
  if (!item) return {};
  const auto book = New<WuXueVo>(WuXueVo{.uId = data.id,
                                         .wuXueId = item->id,
                                         .baseWuXueId = item->baseId,
                                         .studyLv = data.level,
                                         .UnderstandLv = data.starLevelId,
                                         .po = item});
  // An item of another sub-type keeps the default type; `CreateSkills` then leaves its skills
  // alone.
  if (item->subType == CommonEnum::PropSubType::WaiGongWuXue ||
      item->subType == CommonEnum::PropSubType::NeiGongWuXue) {
    book->wuXueType = item->subType;
  }
  CreateSkills(book);
  return book;
}

void WuXueProxy::CreateSkills(const Book& book) const {
  if (book->wuXueType == CommonEnum::PropSubType::WaiGongWuXue) CreateWaiGongSkillPo(book);
  if (book->wuXueType == CommonEnum::PropSubType::NeiGongWuXue) CreateNeiGongSkillPo(book);
}

WuXueProxy::Book WuXueProxy::WuXueBagAdd(const msg::MartialSkillMsg& data, bool frist, const Book& known) {
  // The server's id is the key. A second message about the same book changes nothing and returns
  // none, and `Gain` then stops.
  if (dicWuXueVo.Find(data.id)) return {};
  auto book = CreateWuXueVo(data);
  if (!book) return {};
  // The new values are written into the old object, and that object goes into the lists. Whoever
  // still holds the pointer from before a rebuild thus sees the new data.
  if (known) {
    *known = *book;
    book = known;
  }
  dicWuXueVo.Add(book->uId, book);
  wuXueBagList.push_back(book);
  ListByStars(book);
  if (book->wuXueType == CommonEnum::PropSubType::WaiGongWuXue) waigongWuXueList.push_back(book);
  if (book->wuXueType == CommonEnum::PropSubType::NeiGongWuXue) neigongWuXueList.push_back(book);
  // Silent during a rebuild, which would otherwise report the whole bag as just received.
  if (const auto chat = EmberFacade::Proxy<ChatProxy>(); chat && !frist) {
    chat->receiveGetItemChat(New<ItemVO>(ItemVO{.itemId = book->wuXueId}), 1);
  }
  return book;
}

void WuXueProxy::CreateWaiGongSkillPo(const Book& vo) const { vo->skillPo = SkillAt(vo->po, vo->UnderstandLv); }

void WuXueProxy::CreateNeiGongSkillPo(const Book& vo) const {
  vo->passiveSkillPos = PassiveSkillsAt(vo->po, vo->UnderstandLv);
}

Row<NewSkillPo> WuXueProxy::SkillAt(Row<NewItemPo> po, int understandLv) const {
  // Below level 1 no row of understanding applies, and the item's own `useValue` names the skill.
  // From level 1 on the row decides, and a missing row gives none.
  if (understandLv < 1) return Find<NewSkillPo>(po->useValue);
  const auto row = UnderstandRow(po->baseId, understandLv);
  return row ? Find<NewSkillPo>(row->skillEffect) : nullptr;
}

std::vector<Row<PassiveSkillPo>> WuXueProxy::PassiveSkillsAt(Row<NewItemPo> po, int understandLv) const {
  // The same split as in `SkillAt`, but a level can bring several passive skills. A missing row of
  // understanding gives an empty list.
  if (understandLv < 1) return {Find<PassiveSkillPo>(po->useValue)};
  std::vector<Row<PassiveSkillPo>> skills;
  if (const auto row = UnderstandRow(po->baseId, understandLv)) {
    for (const int id : row->PassiveSkillIds()) skills.push_back(Find<PassiveSkillPo>(id));
  }
  return skills;
}

void WuXueProxy::WuXueQuickUse(const Book& vo) {
  if (vo->wuXueType != CommonEnum::PropSubType::WaiGongWuXue || vo->po->career != MyRole().clan) return;
  if (RoleWuXueSlotProxy::Instance().HasHeld(vo->uId)) return;  // the player has taken it off
  std::optional<int> empty;
  // The loop must go through the slots even after an empty one is found, because a later slot may
  // hold the same base art, and then nothing is offered. If slot 2 is empty and slot 4 holds
  // another copy, the method returns without an offer.
  for (const auto& [position, slot] : RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot) {
    if (slot->WuXueVo && slot->WuXueVo->baseWuXueId == vo->baseWuXueId) return;
    // The fixed slot takes part in the test for the same art above, but is not offered as a place.
    if (empty || position == RoleWuXueSlotProxy::kFixedSlot) continue;
    if (slot->State == RoleWuXueSlotState::ACTIVATION) empty = position;
  }
  if (empty) SendNotification(NotificationConstant::GET_WUXUE, BookForSlot{vo, *empty});
}

WuXueProxy::Books WuXueProxy::GetWuxueListById(int baseWuxueId, const BookIds& selectedList) const {
  return Unchosen(selectedList,
                  [&](const WuXueVo& book) { return book.baseWuXueId == baseWuxueId && book.IsUntouched(); });
}

WuXueProxy::Books WuXueProxy::GetOneStarWuxueList(const BookIds& selectedList) const {
  return Unchosen(selectedList, [](const WuXueVo& book) { return book.UnderstandLv == 1; });
}

WuXueProxy::Books WuXueProxy::Unchosen(const BookIds& chosen, const std::function<bool(const WuXueVo&)>& wanted) const {
  Books books;
  for (const auto& [id, book] : dicWuXueVo) {
    // Worn books have to be filtered out here, since the bag may still list them and they would be
    // used up as material.
    if (wanted(*book) && std::ranges::count(chosen, id) == 0 && !IsWorn(id)) books.push_back(book);
  }
  return books;
}

int WuXueProxy::Sort(const Book& a, const Book& b, const BookIds& list, int wuxueId) {
  const auto rank = [&](const Book& book) {
    // False sorts before true, so chosen books lead and copies of `wuxueId` trail within their
    // group; the item id settles the rest. With `wuxueId` 5 and neither book chosen, item 7 gives
    // (true, false, 7) and item 5 gives (true, true, 5), so 7 comes first.
    return std::tuple(std::ranges::count(list, book->uId) == 0, book->wuXueId == wuxueId, book->wuXueId);
  };
  const auto order = rank(a) <=> rank(b);
  return (order > 0) - (order < 0);
}

Row<WuXueAchievementPo> WuXueProxy::getStarWuXueAchievementPo(int para) {
  Row<WuXueAchievementPo> reached;
  for (const auto row : All<WuXueAchievementPo>()) {
    // The star rows must stand at the head of the table and rise by `para`, because the scan stops
    // at the first row that is of another type or too high. With rows at 10, 20 and 30, a total of
    // 25 returns the row at 20.
    if (Master{row->type} != Master::Star || row->para > para) return reached;
    reached = row;
  }
  return {};
}

Row<WuXueAchievementPo> WuXueProxy::getXiuWeiWuXueAchievementPo(int para) {
  for (const auto row : All<WuXueAchievementPo>()) {
    // This rounds up where the star version rounds down: with rows at 10, 20 and 30, a total of 25
    // returns the row at 30. Above the highest row the result is none.
    if (Master{row->type} == Master::XiuWei && row->para >= para) return row;
  }
  return {};
}

void WuXueProxy::C2SMartialBag() { Send(msg::C2SMartialBag{}); }

void WuXueProxy::C2SMartialResolve(BookIds books) {
  if (!books.empty()) Send(msg::C2SMartialResolve{.id = std::move(books)});
}

void WuXueProxy::C2SMartialReduction(std::int64_t wId) { Send(msg::C2SMartialReduction{.id = wId}); }

void WuXueProxy::C2SMartialResolveStatus(bool bStatus) { Send(msg::C2SMartialResolveStatus{.status = bStatus}); }

void WuXueProxy::OnBag(const msg::S2CMartialBag& bag) {
  Rebuild(bag.martialSkillMsg);
  // The list is emptied before the offers, so a book is not offered again at the next bag. A book
  // may have left the bag in the meantime, hence the lookup.
  for (const std::int64_t id : std::exchange(missed_, {})) {  // the slots are up to date by now
    if (const auto* book = dicWuXueVo.Find(id)) WuXueQuickUse(*book);
  }
}

void WuXueProxy::OnFirstBag(const msg::S2CMartialBagFrist& bag) { Rebuild(bag.martialSkillMsg); }

void WuXueProxy::OnRefresh(const msg::S2CMartialRefresh& refresh) {
  // An unknown type matches no case and leaves the books as they are; the red point and the pages
  // are refreshed all the same.
  switch (Change{refresh.type}) {
    case Change::Added:
      Gain(*refresh.martialSkillMsg);
      break;
    case Change::Grown:
      Grow(*refresh.martialSkillMsg);
      break;
    case Change::Gone:
      Lose(refresh.martialSkillMsg->id);
      break;
  }
  RoleWuXueSlotProxy::Instance().RefreshSkillTab1RedPoint();
  SendNotification(NotificationConstant::UPDATE_WUXUE_BAG);
}

void WuXueProxy::OnMasters(const msg::S2CMartialAchievement& masters) {
  sumStar = masters.sumStar;
  sumXiuWei = masters.sumXiuWei;
  // The sums are stored first, then the rows derived from them, and the notification comes last,
  // so the view reads values that fit together.
  std::tie(curStarPo, nextStarPo) = MasterRows(Master::Star, sumStar);
  std::tie(curXiuWeiPo, nextXiuWeiPo) = MasterRows(Master::XiuWei, sumXiuWei);
  SendNotification(NotificationConstant::REFRESH_STAR_OR_XIUWEI_MASTER_VIEW);
}

void WuXueProxy::OnAutoResolve(const msg::S2CMartialResolveStatus& resolve) {
  isAutoResolve = resolve.status;
  SendNotification(NotificationConstant::UPDATE_WUXUE_BAG_AUTORESOLVE);
}

void WuXueProxy::OnAlert(const msg::S2CMartialAlert& alert) { PopTips::ShowItems(alert.martialId, 1); }

void WuXueProxy::Rebuild(const std::vector<msg::MartialSkillMsg>& books) {
  for (Books* list : Lists()) list->clear();
  // The old map is kept aside to recognise books by id. The live one must be empty, or
  // `WuXueBagAdd` would refuse every known id.
  const auto before = std::exchange(dicWuXueVo, {});
  for (const auto& data : books) {
    const auto* known = before.Find(data.id);
    WuXueBagAdd(data, true, known ? *known : nullptr);  // open pages and the slots go on with theirs
    // Books that first appear while the connection is being renewed are noted and offered later by
    // `OnBag`; an offer here would be checked against slots that may be out of date.
    if (!known && GameReadyProxy::IsRenewing()) missed_.push_back(data.id);
  }
  RefreshUnderstandPoints();
  RoleWuXueSlotProxy::Instance().RefreshSkillTab1RedPoint();
  SendNotification(NotificationConstant::UPDATE_WUXUE_BAG);
}

void WuXueProxy::Gain(const msg::MartialSkillMsg& data) {
  const auto book = WuXueBagAdd(data, false);
  if (!book) return;
  // Reached only for a book that was really added, so a repeated message makes no second offer.
  WuXueQuickUse(book);
  RefreshUnderstandPoints();
}

void WuXueProxy::Grow(const msg::MartialSkillMsg& data) {
  const auto* found = dicWuXueVo.Find(data.id);
  if (!found) return;
  const Book& book = *found;
  book->studyLv = data.level;
  book->UnderstandLv = data.starLevelId;
  // Skills follow from the level, so they are derived after `UnderstandLv` is set. The book object
  // stays the same, and other holders see the growth.
  CreateSkills(book);
  ListByStars(book);
  // A book ticked for resolving loses its tick once it is understood, so that it is not sent to be
  // destroyed.
  if (book->UnderstandLv > 0) std::erase(selectResolveIds, book->uId);
  RefreshUnderstandPoints();  // a restored one is a copy again
}

// The bag page ticks by itself what can be resolved, and would destroy a book that has been understood since.
void WuXueProxy::ListByStars(const Book& book) {
  const auto keep = [&](Books& list, bool listed) {
    // Acts only when the present state differs from the wanted one. This prevents duplicates and
    // lets a book that stays keep its place.
    if ((std::ranges::count(list, book) > 0) == listed) return;
    if (listed) {
      list.push_back(book);
    } else {
      std::erase(list, book);
    }
  };
  // Level 0 belongs to the resolve list, level 1 to neither, level 2 and up to the restore list. A
  // book restored from 3 to 0 leaves the second and enters the first.
  keep(wuXueResolveList, book->UnderstandLv == 0);
  keep(wuXueRestoreLis, book->UnderstandLv > 1);
}

void WuXueProxy::Lose(std::int64_t id) {
  // An unknown id ends here, without the work of refreshing the points.
  if (!dicWuXueVo.Find(id)) return;
  for (Books* list : Lists()) std::erase_if(*list, [id](const Book& book) { return book->uId == id; });
  dicWuXueVo.Remove(id);
  RefreshUnderstandPoints();
}

std::array<WuXueProxy::Books*, 5> WuXueProxy::Lists() {
  // `Rebuild` clears and `Lose` searches exactly these lists. A further list of books must be
  // added here, or it would keep books that are gone and gain duplicates at the next bag.
  return {&wuXueBagList, &waigongWuXueList, &neigongWuXueList, &wuXueResolveList, &wuXueRestoreLis};
}

// Books are material for understanding, of the arts in the meridians and in the slots.
void WuXueProxy::RefreshUnderstandPoints() {
  RefreshWuXueStudyRedPoint();
  RefreshWuXueUnderstandRedPoint();
  RoleWuXueSlotProxy::Instance().RefreshWuXueStudyRedPoint();
}

std::pair<Row<WuXueAchievementPo>, Row<WuXueAchievementPo>> WuXueProxy::MasterRows(Master master, int total) {
  Row<WuXueAchievementPo> reached, next;
  for (const auto row : All<WuXueAchievementPo>()) {
    if (Master{row->type} != master) continue;
    // The last row that the total covers wins, and the first one above it is next, so rows of a
    // type must rise by `para`. With 10, 20 and 30, a total of 20 gives 20 and 30; a total of 5
    // gives none and 10; from 30 on there is no next.
    if (total >= row->para) {
      reached = row;
    } else if (!next) {
      next = row;
    }
  }
  return {reached, next};
}

}  // namespace G
