/*
 * Holds the gift bags on offer and asks the server for them or for a purchase. The listing arrives
 * as one string, which is parsed into rows and bought counts before listeners are told.
 */
#include "features/shop/ShoppingProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/LimitShopPo.h"
#include "features/shop/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void ShoppingProxy::Reset() {
  // Parsing the emptied string again clears both the rows and the counts.
  GiftBagStr = {};
  AddShowGiftBag();
}

Row<LimitShopPo> ShoppingProxy::returnLimitPo(int id) const {
  return FirstWhere(poList, [id](auto row) { return row->id == id; });
}

void ShoppingProxy::RequestUIDate() { Request(ProtocolIn::CMD_MALL_SHOP_INFO); }

void ShoppingProxy::RequestShopBuy(int id) {
  // Remembered because the reply to a purchase carries only a result byte and not the gift's id.
  curBuyId = id;
  Request(ProtocolIn::CMD_MALL_SHOP_BUY, id);
}

void ShoppingProxy::ShopInfo(ByteArray& bytes) {
  Instance()->GiftBagStr = bytes.ReadString();
  Instance()->AddShowGiftBag();
  SendNotification(NotificationConstant::SHOPPING_UI_DATE);
}

void ShoppingProxy::ShopBuy(ByteArray& bytes) {
  SendNotification(NotificationConstant::SHOPPING_BUY_RESULT, bytes.ReadByte());
}

// Entries that are broken or repeated are skipped.
void ShoppingProxy::AddShowGiftBag() {
  poList.clear();
  buyData.clear();
  for (const auto& entry : StringUtil::Split(GiftBagStr.Text(), ',')) {
    const auto fields = StringUtil::Split(entry, '|');
    const auto id = fields.size() >= 2 ? text::TryInt(fields.at(0)) : std::nullopt;
    const auto bought = id ? text::TryInt(fields.at(1)) : std::nullopt;
    // "7|2|0|5" gives gift 7 with 2 bought. A second entry for 7 fails to insert, so the first one
    // wins.
    if (!bought || !buyData.emplace(*id, *bought).second) continue;
    // A gift without a configured row keeps its count but isn't listed.
    if (const auto row = Find<LimitShopPo>(*id)) poList.push_back(row);
  }
}

}  // namespace G
