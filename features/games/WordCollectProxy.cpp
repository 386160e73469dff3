/*
 * Finds the exchange rows whose period covers the present server day, tells whether the player can
 * pay for them, and keeps how often each was exchanged. Day feeds Period, which selects the rows
 * for GetCollectPos, and EndTimer and IsExchange build on those. The server's list updates the
 * counts and then wakes the page and the red point.
 */
#include "features/games/WordCollectProxy.h"

#include "config/Entries.h"
#include "config/helpers/GameApp.h"
#include "config/records/WordCollectPo.h"
#include "features/games/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Games.h"
#include "util/Lists.h"

namespace G {

void WordCollectProxy::Init() {
  On(&WordCollectProxy::GetWordCollectList);
  DataModelManager::RegisterDataModel(this);
}

void WordCollectProxy::Reset() { wordCollectCount.clear(); }

int WordCollectProxy::Period() {
  const auto running = FirstWhere(
      All<WordCollectPo>(), [day = Day()](const auto& row) { return row->openTime <= day && day <= row->closeTime; });
  return running ? running->period : 0;
}

// Without the test for 0, rows whose period is 0 would match while none runs.
std::vector<Row<WordCollectPo>> WordCollectProxy::GetCollectPos() {
  return Where(All<WordCollectPo>(),
               [period = Period()](const auto& row) { return period > 0 && row->period == period; });
}

int WordCollectProxy::EndTimer() {
  const auto rows = GetCollectPos();
  if (rows.empty()) return 0;
  // The closing day counts in full: with closeTime 7, at 18:00 on day 7 one day less 64800 seconds
  // leaves 21600.
  const int days = rows.front()->closeTime + 1 - Day();
  return static_cast<int>(days * (DateTime::kDay / 1000) - GameApp::getDateTime().OfDay() / 1000);
}

bool WordCollectProxy::IsOpen() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WORDCOLLECT) && EndTimer() > 0;
}

std::vector<Cell> WordCollectProxy::CostSlots(const WordCollectPo& po) {
  return {po.itemId1, po.itemId2, po.itemId3, po.itemId4, po.itemId5};
}

std::vector<Reward> WordCollectProxy::GetCostItemInfo(const WordCollectPo& po) {
  std::vector<Reward> costs;
  for (const Cell slot : CostSlots(po)) {
    if (!slot.Empty()) costs.push_back(ReadEntry<Reward>(slot));
  }
  return costs;
}

// A row with no costs passes, since all_of is true for an empty list.
bool WordCollectProxy::HasCost(const WordCollectPo& po) {
  return std::ranges::all_of(GetCostItemInfo(po), [](Reward cost) {
    return ItemProxy::Instance()->GetParcelItemNumByID(cost.itemId) >= cost.itemNum;
  });
}

int WordCollectProxy::Exchanged(const WordCollectPo& po) const { return ValueOr(wordCollectCount, po.id); }

// A row without a limit calls for attention only until it has been used.
bool WordCollectProxy::IsExchange(const WordCollectPo& po) const {
  // With count 0 a row without an entry stays open, though 0 >= 0 would close it; one exchange
  // makes it 1 >= 0 and used up.
  const bool usedUp = wordCollectCount.contains(po.id) && Exchanged(po) >= po.count;
  return !usedUp && HasCost(po);
}

bool WordCollectProxy::IsExchange() const {
  return std::ranges::any_of(GetCollectPos(), [this](const auto& row) { return IsExchange(*row); });
}

void WordCollectProxy::SendWordCollectBuy(int id, int num) {
  Send(msg::C2SWordCollectBuy{.wordCollectId = id, .num = num});
}

int WordCollectProxy::Day() {
  constexpr int kDailyResetHour = 5;
  // From 0:00 to 4:59 one is added: a serverDayAt0 of 7 gives 8 at 3:00 and 7 at 5:00.
  return GameApp::serverDayAt0 + (GameApp::getHour() < kDailyResetHour ? 1 : 0);
}

void WordCollectProxy::GetWordCollectList(const msg::S2CWordCollectList& list) {
  // Rows the list does not name keep their counts.
  for (const auto& entry : list.wordCollect) wordCollectCount[entry.key] = entry.value;
  SendNotification(NotificationConstant::UPDATE_WORDCOLLECT_INFO);
  RedPointMgr::CheckRefPoint(RedPointType::COLLECT);
}

}  // namespace G
