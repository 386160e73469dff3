/*
 * Keeps the titles that the player owns, answers questions about them and sends the player's
 * wishes to the server. The requests leave the list untouched; it changes when TitleMessage calls
 * the put, delete and check-in methods. Lookups go either by the id of the grant or by the id of
 * the table row, and the two must not be mixed up.
 */
#include "features/role/TitleViewProxy.h"

#include "config/records/NewItemPo.h"
#include "config/records/TitelPo.h"
#include "features/items/ItemProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void TitleViewProxy::Reset() { titles.clear(); }

std::int64_t TitleViewProxy::CalcPowers() const {
  std::int64_t power = 0;
  // Every owned title counts, worn or not.
  for (const auto& title : titles) power += title->power;
  return power;
}

std::vector<Row<TitelPo>> TitleViewProxy::GetHasTitles() const {
  std::vector<Row<TitelPo>> rows;
  for (const auto& title : titles) {
    // A title whose row is not in the table is left out, so the result can be shorter than the
    // list of titles.
    if (const auto row = title->GetPO()) rows.push_back(row);
  }
  StableSort(rows, [](Row<TitelPo> a, Row<TitelPo> b) { return b->quality - a->quality; });
  return rows;
}

std::vector<Row<TitelPo>> TitleViewProxy::GetTitlesByTabID(int tab) const {
  std::vector<Row<TitelPo>> rows;
  for (const auto row : All<TitelPo>()) {
    if (text::TryInt(row->tab) == tab) rows.push_back(row);
  }
  StableSort(rows, [this](Row<TitelPo> a, Row<TitelPo> b) {
    // Ownership decides before quality: an owned title of quality 1 comes before one of quality 5
    // that is not owned. Each comparison searches the owned list twice.
    const int owned = TitleState(b) - TitleState(a);
    return owned != 0 ? owned : b->quality - a->quality;
  });
  return rows;
}

int TitleViewProxy::TitleState(Row<TitelPo> row) const { return GetTitleVoByTitleID(row->id) ? 1 : 0; }

Ptr<TitleVo> TitleViewProxy::getTitleVoByID(int id) const {
  return FirstWhere(titles, [=](const auto& title) { return title->id == id; });
}

Ptr<TitleVo> TitleViewProxy::GetTitleVoByTitleID(int titleId) const {
  // If several grants share a row, the one received first is returned.
  return FirstWhere(titles, [=](const auto& title) { return title->titleId == titleId; });
}

std::vector<Ptr<TitleVo>> TitleViewProxy::getTitleDataListByQuality(int q) const {
  return Where(titles, [=](const auto& title) { return title->quality == q; });
}

void TitleViewProxy::RequestLoadTitle(int id) { Request(ProtocolIn::CMD_ROLE_TITLE_LOAD, id); }

void TitleViewProxy::RequestUnloadTitle(int id) { Request(ProtocolIn::CMD_ROLE_TITLE_UNLOAD, id); }

void TitleViewProxy::RequestCheckInTitles() { Request(ProtocolIn::CMD_ROLE_TITLE_CHECK_IN); }

void TitleViewProxy::CheckUse(const Ptr<ItemVO>& item) {
  constexpr int kGrantsTitle = 15;
  const auto row = Find<NewItemPo>(item->itemId);
  if (!row || row->useType != kGrantsTitle) return;
  // The whole stack is used at once, not a single item.
  ItemProxy::SendUseItem({.itemID = item->itemId, .userCount = item->num, .index = item->index});
}

void TitleViewProxy::putTitle(const Ptr<TitleVo>& vo) {
  // Removing the old entry first keeps each grant id in the list once; a renewed title moves to
  // the end.
  delTitle(vo->id);
  titles.push_back(vo);
}

void TitleViewProxy::delTitle(int id) {
  std::erase_if(titles, [=](const auto& title) { return title->id == id; });
}

void TitleViewProxy::checkIn() {
  for (const auto& title : titles) title->checkNew = 0;
}

}  // namespace G
