/*
 * Decodes the server's recharge commands and passes the values on to RechargeProxy. Each read
 * moves the buffer on, so the fields have to be read in the order of the message. An order goes on
 * to payment only if TakeOrder accepts it.
 */
#include "features/recharge/RechargeMessage.h"

#include "features/cultivation/YunGongProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace Message {

using G::ByteArray;
using G::DebugUtil;
using G::RechargeProxy;

void RechargeMessage::ORDERCREATE(ByteArray& command) {
  const std::string orderId = command.ReadString();
  const int id = command.ReadVarint32();
  const std::string ext = command.ReadString();  // the channel's payment data: not for the log
  DebugUtil::log(G::Format("----------支付订单返回 id:{0} orderId:{1}", id, orderId), DebugUtil::INFO);
  // TakeOrder uses up the pending request, so a second answer for the same product stops here
  // unless it is a refusal.
  if (RechargeProxy::Instance()->TakeOrder(id, orderId)) RechargeProxy::Instance()->pay(id, orderId, ext);
}

void RechargeMessage::ORDERNOTIFY(ByteArray& command) {
  const int id = command.ReadVarint32();
  const bool isFirstRecharge = command.ReadBool();
  DebugUtil::log(G::Format("----------订单发货 id:{0}", id), DebugUtil::INFO);
  RechargeProxy::orderNotify(id, isFirstRecharge);
}

void RechargeMessage::RechargedTemids(ByteArray& command) {
  // A count of zero reads no keys, yet the refresh below still goes out.
  for (int left = command.ReadShort(); left > 0; --left) RechargeProxy::Instance()->AddBought(command.ReadVarint32());
  G::YunGongProxy::Instance().SetRemainYunGongCount();
  G::EmberFacade::SendNotification(G::NotificationConstant::RECHARGE_UPDATE);
}

void RechargeMessage::RechargedGifts(ByteArray& command) {
  RechargeProxy::Instance()->RechargedGiftIds = command.ReadString();
  G::EmberFacade::SendNotification(G::NotificationConstant::RECHARGEGIFT_UPDATE);
}

}  // namespace Message
