/*
 * Keeps the score shops' bought counts and the point totals in step with the server. Notes from
 * windows reach ShopViewCommand, which checks purchases and sends requests; the replies come back
 * to the static handlers, which store the values and then notify listeners. The maps are written
 * before the notes go out, so a listener that reads them finds the new values.
 */
#include "features/shop/ShopViewProxy.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/GameApp.h"
#include "config/records/NewItemPo.h"
#include "config/records/ScoreShopPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ItemProxy.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueVo.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopCounts.h"
#include "features/shop/ShopNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void ShopViewProxy::Reset() {
  Dic_BuyNum.clear();
  Dic_CurrencyTotalValue.clear();
}

void ShopViewProxy::updateBuyNum() {
  constexpr int kFirstHour = 5;
  // At 5:10 on the 12th with `_day` at 11, one request goes out and `_day` becomes 12, so further
  // calls in that hour return here.
  if (GameApp::getHour() != kFirstHour || GameApp::getDay() == _day) return;
  _day = GameApp::getDay();
  Request(ProtocolIn::CMD_INTEGRAL_SHOP_OPEN);
}

void ShopViewProxy::CMD_INTEGRAL_SHOP_OPEN(ByteArray& bytes) {
  // The listing replaces the whole map, so rows absent from the reply lose their old counts.
  Instance()->Dic_BuyNum = ReadShopCounts(bytes);
  SendNotification(NotificationConstant::SHOPVIEW_GET_DATA);
}

void ShopViewProxy::CMD_INTEGRAL_SHOP_BUY(ByteArray& bytes) {
  const int id = bytes.ReadVarint32(), bought = bytes.ReadVarint32();
  // The reply carries the new count, not an increment, so it overwrites the old one.
  Instance()->Dic_BuyNum[id] = bought;
  SendNotification(NotificationConstant::SHOPVIEW_GET_SHOP_BUY, List<int>{id, bought});
}

void ShopViewProxy::CMD_POINT_CUMULATE(ByteArray& bytes) {
  const int pointId = bytes.ReadVarint32(), total = static_cast<int>(bytes.ReadLong());
  Instance()->Dic_CurrencyTotalValue[pointId] = total;
  SendNotification(NotificationConstant::SHOPVIEW_GET_POINT_CUMULATE, List<int>{pointId, total});
  SendNotification(NotificationConstant::SHOPVIEW_GET_POINT_HHHH);
}

void ShopViewCommand::Execute(const Note& note) {
  namespace N = NotificationConstant;
  // A body that isn't a list becomes an empty one, which SendBuyItem drops because it needs
  // exactly two entries.
  if (note.name == N::SHOPVIEW_CMD_INTEGRAL_SHOP_BUY) SendBuyItem(note.body.Try<List<int>>().value_or(List<int>()));
  if (note.name == N::SHOPVIEW_CMD_INTEGRAL_SHOP_OPEN) Request(ProtocolIn::CMD_INTEGRAL_SHOP_OPEN);
  if (note.name == N::SHOPVIEW_CMD_POINT_CUMULATE) Request(ProtocolIn::CMD_POINT_CUMULATE, note.body.As<int>());
}

void ShopViewCommand::SendBuyItem(const List<int>& rowAndCount) {
  // Each lookup depends on the one before, so an unknown row or item ends in a null `item` and no
  // request is sent.
  const auto row = rowAndCount && rowAndCount.size() == 2 ? Find<ScoreShopPo>(rowAndCount.at(0)) : nullptr;
  const auto item = row ? Find<NewItemPo>(row->itemId) : nullptr;
  if (item && HasRoomFor(item->subType)) Request(ProtocolIn::CMD_INTEGRAL_SHOP_BUY, row->id, rowAndCount.at(1));
}

// Martial books are counted against a limit for their own kind; everything else needs room in the
// backpack.
bool ShopViewCommand::HasRoomFor(int subType) {
  constexpr int kOuterBooksParam = 532, kInnerBooksParam = 604;
  if (!NADUtils::IsWuXue(subType)) return ItemProxy::Instance()->canPutinBackpack(true);
  const int most = ParamInt(subType == CommonEnum::PropSubType::WaiGongWuXue ? kOuterBooksParam : kInnerBooksParam);
  const auto ofKind = [subType](const auto& book) { return book->wuXueType == subType; };
  if (std::ranges::count_if(WuXueProxy::Instance().wuXueBagList, ofKind) <= most) return true;
  Tip(19911325);
  return false;
}

}  // namespace G
