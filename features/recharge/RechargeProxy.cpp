/*
 * Carries a purchase from the player's choice to its delivery. The buy methods end in the channel,
 * looked up by row id; GetOrder notes the product and asks the server, TakeOrder uses up that
 * note, pay starts the charge, and orderNotify announces the goods. AddBought keeps the keys of
 * what was bought.
 */
#include "features/recharge/RechargeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/RechargePo.h"
#include "engine/scene/Clock.h"
#include "features/recharge/OwnNotes.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

Row<RechargePo> RechargeProxy::getRechargePoByKeyId(int key) {
  return FirstWhere(All<RechargePo>(), [key](Row<RechargePo> product) { return product->KeyID == key; });
}

bool RechargeProxy::HasBought(int key) const { return std::ranges::find(rechargeList, key) != rechargeList.end(); }

bool RechargeProxy::isInPayCD(int id) const {
  // Only the latest payment is kept, so paying for another product ends the cooldown of the one
  // before. After 59 seconds it still holds, after 60 it doesn't.
  return _lastPayInfo && _lastPayInfo->id == id && Clock::Time() - _lastPayInfo->lastPayTime < kPayCooldown;
}

void RechargeProxy::buyProductByRechargetId(int id) {
  if (!Find<RechargePo>(id)) return;
  // Without a channel the player just sees a tip with the id, and nothing is ordered.
  if (const auto channel = HvsdkGameHandler::Sdk) return channel->getOrder(id);
  PopTips::ShowPopTips(Format("{0}{1}", KLocalization::GetLocalString(21800483), id));
}

void RechargeProxy::buyProductByKeyId(int key) {
  if (const auto product = getRechargePoByKeyId(key)) buyProductByRechargetId(product->id);
}

void RechargeProxy::GetOrder(int tempId, const std::string& code, int num, const std::string& addr) {
  // Noted before the request leaves, so the answer can't come first. As a set it holds a product
  // once, however often it was asked for.
  ordered_.insert(tempId);
  Request(ProtocolIn::CMD_ORDER_CREATE, tempId, code, num, addr);
}

bool RechargeProxy::TakeOrder(int id, std::string_view orderId) {
  constexpr std::string_view kRefused = "-1";  // charges nothing
  // The erase stands first so that a refusal clears its entry too; otherwise that entry would let
  // a later order through.
  return ordered_.erase(id) > 0 || orderId == kRefused;
}

void RechargeProxy::pay(int id, const std::string& orderId, const std::string& ext) {
  if (const auto channel = HvsdkGameHandler::Sdk) channel->pay(id, orderId, ext);
  _lastPayInfo = PayInfo{id, Clock::Time()};
}

void RechargeProxy::orderNotify(int id, bool isFirstRecharge) {
  if (const auto product = Find<RechargePo>(id)) {
    PopTips::ShowPopTips(Format("{0}{1}{2}", KLocalization::GetLocalString(21800481), product->titleName(),
                                KLocalization::GetLocalString(21800482)));
  }
  SendNotification(NotificationConstant::SHOW_RECHARGE_SUCCESS_VIEW, ProductDelivered{id, isFirstRecharge});
}

void RechargeProxy::AddBought(int key) {
  // A known key stops here, so a list that is sent again doesn't report it to SevenDayTargetProxy
  // twice.
  if (HasBought(key)) return;
  rechargeList.push_back(key);
  SevenDayTargetProxy::Instance().OnPackageRechargeCompletBack(key);
}

}  // namespace G
