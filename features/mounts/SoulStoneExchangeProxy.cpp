/*
 * Lists the soul stones on sale and confirms purchases. A purchase sets a mark, and the next stone
 * list from the server counts as its success.
 */
#include "features/mounts/SoulStoneExchangeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NewStoneBasicPo.h"
#include "config/records/NewStoneShopPo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/mounts/HunShiProxy.h"
#include "net/messages/Mounts.h"
#include "ui/dialogs/PopTips.h"

namespace G {

void SoulStoneExchangeProxy::Init() { On(&SoulStoneExchangeProxy::OnStones); }

bool SoulStoneExchangeProxy::IsLocked(const NewStoneShopItem& item) {
  return DragonTowerProxy::Instance().NowFinishTower() < item.ShopTable->layer;
}

// Unlocked stones come first, as false sorts before true; the minus signs then put high quality
// and high level ahead, and the lower id settles ties. Each stoneId needs its NewStoneBasicPo row,
// which the sort key reads.
std::vector<SoulStoneExchangeProxy::NewStoneShopItem> SoulStoneExchangeProxy::ListNewStoneStopItem() {
  std::vector<NewStoneShopItem> items;
  for (const auto row : All<NewStoneShopPo>()) items.push_back({row, Find<NewStoneBasicPo>(row->stoneId)});
  std::ranges::stable_sort(items, {}, [](const NewStoneShopItem& item) {
    return std::tuple(IsLocked(item), -item.BasicTable->quality, -item.BasicTable->level, item.BasicTable->id);
  });
  return items;
}

void SoulStoneExchangeProxy::ReqC2SSoulStoneBuy(int id, int num) {
  // Marked before sending, so the answer can't arrive unmarked.
  _isToStoneBuy.Begin();
  HunShiProxy::SendSoulStoneBuy(id, num);
}

void SoulStoneExchangeProxy::OnStones(const msg::S2CSoulStoneList&) {
  if (_isToStoneBuy.Take()) Tip(25880007);
}

}  // namespace G
