/*
 * Keeps the price and the bought and sold counts of the commerce rows, and sends the trades. The
 * full list from the server replaces the map, while the reply to an accepted trade overwrites just
 * the counts of the rows it names. Both then send COMMERCETOTALVIEW_GET_BUY, so that receivers can
 * read the map anew. A trade comes in as a note to the command and changes no count until the
 * server has answered.
 */
#include "features/shop/CommerceViewProxy.h"

#include "config/StaticGroup.h"
#include "config/records/CommerceShopPo.h"
#include "features/items/ItemProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopNotes.h"
#include "net/Asked.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Util_NAD.h"
#include "util/Lists.h"

namespace G {

static Row<CommerceShopPo> CommerceGoodsOf(int itemId) {
  return FirstWhere(All<CommerceShopPo>(), [itemId](auto row) { return row->itemId == itemId; });
}

Row<CommerceShopPo> CommerceViewProxy::GetPOByItemID(int itemid) {
  const auto goods = CommerceGoodsOf(itemid);
  if (!goods) Util_NAD::LogNad(Format("没有找到这个ID的物品：{0}", itemid));
  return goods;
}

CommerceData CommerceViewProxy::GetDataByID(int id) const { return ValueOr(Dic_ID_Data, id); }

int CommerceViewProxy::GetLeftNumID(bool isBuy, int id) const {
  const CommerceData data = GetDataByID(id);
  // With a limit of 10 and 3 bought, 7 are left. Goods that aren't listed count as 0 traded, so
  // their whole limit is left. The id must be a row of the table.
  return Find<CommerceShopPo>(id)->limitNum - (isBuy ? data.m_iBuyNum : data.m_iSellNum);
}

int CommerceViewProxy::GetLeftNumByItemID(bool isBuy, int itemid) const {
  // The item must have a commerce row, as the result of the lookup is used directly.
  return GetLeftNumID(isBuy, GetPOByItemID(itemid)->id);
}

ItemList CommerceViewProxy::GetList_ItemVO() {
  // Locked items are left out. The quiet lookup serves here, since GetPOByItemID would log each
  // item that the shop doesn't deal in.
  return Where(ItemProxy::Instance()->GetParcelItemList(),
               [](const auto& item) { return !item->locked && CommerceGoodsOf(item->itemId); });
}

void CommerceViewProxy::CMD_COMMERCE_SHOP_PRE() { Request(ProtocolIn::CMD_COMMERCE_SHOP_PRE); }

void CommerceViewProxy::OnGoodsList(ByteArray& bytes) {
  std::map<int, CommerceData> listed;
  for (int left = bytes.ReadShort(); left > 0; --left) {
    const int id = bytes.ReadVarint32();
    // The id has to be read in a statement of its own, because an assignment evaluates its right
    // side first. Within the braces the reads run from left to right: price, bought, sold.
    listed[id] = {bytes.ReadVarint32(), bytes.ReadVarint32(), bytes.ReadVarint32()};
  }
  // Built aside and moved in whole, so that rows the server no longer lists disappear.
  Instance()->Dic_ID_Data = std::move(listed);
  SendNotification(NotificationConstant::COMMERCETOTALVIEW_GET_BUY);
}

void CommerceViewProxy::OnTraded(ByteArray& bytes) {
  if (!bytes.ReadBool()) {
    AnyAsked::Refused();
    return Tip(21800165);
  }
  for (int left = bytes.ReadShort(); left > 0; --left) {
    // The reply has no price, so the listed one stays. A row that wasn't listed is created with
    // price 0, for which CommerceOffers takes the price of the table.
    CommerceData& data = Instance()->Dic_ID_Data[bytes.ReadVarint32()];
    data.m_iBuyNum = bytes.ReadVarint32();
    data.m_iSellNum = bytes.ReadVarint32();
  }
  SendNotification(NotificationConstant::COMMERCETOTALVIEW_GET_BUY);
}

void CommerceViewCommand::Execute(const Note& note) {
  constexpr std::int16_t kEntries = 1;
  const bool buys = note.name == NotificationConstant::COMMERCETOTALVIEW_SEND_BUY;
  const bool sells = note.name == NotificationConstant::COMMERCETOTALVIEW_SEND_SELL;
  // A purchase needs room in the backpack, a sale doesn't. Notes of any other name are dropped.
  if (!sells && !(buys && ItemProxy::Instance()->canPutinBackpack(true))) return;
  const auto rowAndCount = note.body.As<List<int>>();
  // The direction goes out as 0 for a purchase and 1 for a sale: selling 2 of row 5 sends 1, 1, 5,
  // 2.
  Request(ProtocolIn::CMD_COMMERCE_SHOP_TRADE, std::uint8_t{sells}, kEntries, rowAndCount.at(0), rowAndCount.at(1));
}

}  // namespace G
