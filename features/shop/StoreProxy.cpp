/*
 * Mirrors the mall's two lists of bought counts and works out how many of a row can still be
 * bought. A listing replaces both maps, while a finished trade updates a single count; each then
 * sends its own note.
 */
#include "features/shop/StoreProxy.h"

#include "config/StaticGroup.h"
#include "config/records/RmbShopPo.h"
#include "features/recharge/VipProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopCounts.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "util/Lists.h"

namespace G {

void StoreProxy::Reset() {
  rmbShopPoList.clear();
  moonShopPoList.clear();
  havaMouthCard = 0;
}

int StoreProxy::GetResidueNum(int id) const {
  const auto row = Find<RmbShopPo>(id);
  if (!row) return 0;
  int extra = 0;
  // VipDetect writes the VIP bonus into `extra`.
  VipProxy::Instance()->VipDetect(VipProxy::Function::MallBuyMaxCount, row->itemId, extra, false);
  // With a limit of 10, 4 bought and 2 extra, 8 remain. Limit type 0 ignores the bought count and
  // allows the one-time maximum plus the extra.
  return extra + (row->limitType == 0 ? row->oneTimeMaxNum : row->limitNum - ValueOr(rmbShopPoList, id));
}

void StoreProxy::RequestStoreShow() {
  ActivityIndicator::ShowNetWaitingForASecond();  // the reply may never come
  Request(ProtocolIn::CMD_MALL_PRE);
}

void StoreProxy::RequestStoreDeal(Kind isMouth, int id, int buyNum) {
  Request(ProtocolIn::CMD_MALL_TRADE, std::uint8_t{isMouth}, id, static_cast<std::int16_t>(buyNum));
}

void StoreProxy::StoreShow(ByteArray& bytes) {
  const auto store = Instance();
  // The two lists have the same format and follow each other in the bytes, so swapping these reads
  // would swap their contents.
  store->rmbShopPoList = ReadShopCounts(bytes);
  store->moonShopPoList = ReadShopCounts(bytes);
  store->havaMouthCard = bytes.ReadByte();
  store->isReflush = 0;
  ActivityIndicator::HideActivityIndicatorView();
  SendNotification(NotificationConstant::SHOW_STORE);
}

void StoreProxy::StoreDeal(ByteArray& bytes) {
  // The kind comes first in the reply and selects the map that the id and count after it belong
  // to.
  auto& counts = bytes.ReadByte() == kMoonShop ? Instance()->moonShopPoList : Instance()->rmbShopPoList;
  const int id = bytes.ReadVarint32();
  counts[id] = static_cast<std::int16_t>(bytes.ReadVarint32());
  SendNotification(NotificationConstant::STORE_DEAL);
}

}  // namespace G
