/*
 * Covers the draws for soul stones. OnDrop takes in each result from the server: it stores the
 * time of the last free draw, shows the player's own finds and queues a line for each rare find by
 * anybody. The static methods read the pool, the prices and the free interval from the config
 * tables, and GetDistanceFreeFindRewardTime joins that interval with the stored time.
 */
#include "features/mounts/SoulStoneFindRewardProxy.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewStoneBasicPo.h"
#include "config/records/NewStoneChouPo.h"
#include "config/records/SystemParamPo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/mounts/HunShiProxy.h"
#include "features/mounts/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "net/messages/Mounts.h"
#include "net/messages/Shared.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void SoulStoneFindRewardProxy::Init() {
  DataModelManager::RegisterDataModel(this);
  On(&SoulStoneFindRewardProxy::OnDrop);
}

// Keeps rows of type 1 whose layer has been reached, best quality first; the stable sort leaves
// rows of equal quality in table order.
std::vector<Row<NewStoneChouPo>> SoulStoneFindRewardProxy::ListNewStoneShou() {
  constexpr int kShown = 1;
  const int floor = DragonTowerProxy::Instance().NowFinishTower();
  auto pool = Where(All<NewStoneChouPo>(), [=](auto row) { return row->type == kShown && row->layer <= floor; });
  std::ranges::stable_sort(pool, std::greater(), [](auto row) { return GetQualityByItemId(row->itemId); });
  return pool;
}

// One draw takes the first price in the parameter and any other number the second, so 10 reads
// entry 1. Both entries must be there.
IdNumberVo SoulStoneFindRewardProxy::FindValues(int draws) {
  const auto price = StringUtil::SplitToList1(Param(SystemParamType::SoulStoneChouPrice)).at(draws == 1 ? 0 : 1);
  return {text::Int(price.at(0), 0), text::Int(price.at(1), 0)};
}

// The parameter is in hours: 8 gives 28800 seconds. If it isn't a number the result is -1.
int SoulStoneFindRewardProxy::FreeFindRewardSecond() {
  const auto hours = text::TryInt(Param(SystemParamType::NewStone_Chou_Freeonce));
  return hours ? *hours * 3600 : -1;
}

// An interval of 28800 seconds with 3600 gone gives 25200. A moment already past is raised to 0,
// so 0 means the free draw is ready.
std::int64_t SoulStoneFindRewardProxy::GetDistanceFreeFindRewardTime() const {
  return std::max<std::int64_t>(GameApp::SecondsUntil(LastOneDropFreeTime + FreeFindRewardSecond()), 0);
}

// Goes from the item through its useValue to the stone; a gap at either step gives 0.
int SoulStoneFindRewardProxy::GetQualityByItemId(int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  const auto stone = item ? Find<NewStoneBasicPo>(item->useValue) : nullptr;
  return stone ? stone->quality : 0;
}

void SoulStoneFindRewardProxy::OnDrop(const msg::S2CSoulStoneDrop& result) {
  const bool own = result.roleName == MyRole().name();
  // A result without a role name still brings the time, but opens no reward view.
  if (own || result.roleName.empty()) LastOneDropFreeTime = result.lastOneDropFreeTime;
  if (own) {
    std::vector<msg::KvIntInt> found;
    // Ids and drops belong together by position, so the loop stops at the end of the shorter list.
    for (std::size_t i = 0; i < std::min(result.drop.size(), result.itemId.size()); ++i) {
      found.push_back({.key = result.itemId.at(i), .value = result.drop.at(i).value});
    }
    SendNotification(NotificationConstant::SHOW_SOUL_FIND_REWARD_VIEW, List<msg::KvIntInt>(std::move(found)));
    SendNotification(NotificationConstant::UPDATE_HUNSHI_SEARCH);
  }
  // Stands after the player's own part, so an own result is shown even when it holds no drops.
  if (result.drop.empty()) return;
  for (const int itemId : result.itemId) {
    const auto item = Find<NewItemPo>(itemId);
    if (!item || item->quality < HunShiProxy::kLeastRareQuality) continue;
    AddText(Localized(25881001, result.roleName,
                      ColorUtil::GetColorStringByQuality(Format("[{0}]", item->name()), item->quality)));
  }
  // Sent once for the whole result, even if no item was rare enough to add a line.
  SendNotification(NotificationConstant::ADD_SOUL_FIND_GETINFO_VIEW);
}

void SoulStoneFindRewardProxy::AddText(std::string text) {
  queueGetInfo.push_back(std::move(text));
  // Lines come in one at a time, so dropping a single one is enough: the sixth pushes out the
  // oldest.
  if (queueGetInfo.size() > MAX_SAVE_COUNT) queueGetInfo.pop_front();
}

}  // namespace G
