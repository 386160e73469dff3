/*
 * Keeps the current gift pack offer and orders its purchase. OnOffer and OnClose, hooked up in
 * Init, are driven by server messages, and both update the fields before they send their
 * notification. Order buys the product that OnOffer looked up.
 */
#include "features/games/LuckyChanceProxy.h"

#include "config/StaticGroup.h"
#include "config/records/LuckyChancePo.h"
#include "config/records/RechargePo.h"
#include "features/games/GameNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "net/messages/Games.h"
#include "util/RunDown.h"

namespace G {

void LuckyChanceProxy::Init() {
  On(&LuckyChanceProxy::OnOffer);
  On(&LuckyChanceProxy::OnClose);
  DataModelManager::RegisterDataModel(this);
}

void LuckyChanceProxy::Reset() {
  endTimer = luckyChanceId = rechargeCD = 0;
  rechargePo = {};
}

void LuckyChanceProxy::SendOpenLuckyChance() { Send(msg::C2SOpenLuckyChance{}); }

void LuckyChanceProxy::Order() {
  if (!rechargePo) return;
  RechargeProxy::buyProductByRechargetId(rechargePo->id);
  rechargeCD = 15;
  RunDown("LuckyChanceBuyCD", rechargeCD);
}

void LuckyChanceProxy::OnOffer(const msg::S2CRefreshLuckyChance& offer) {
  endTimer = offer.plusTime;
  luckyChanceId = offer.luckyChanceId;
  // Zero means that the time has not started to run, so no countdown is set going.
  if (endTimer != 0) RunDown("LuckyChanceEndTimerData", endTimer);
  const auto po = Find<LuckyChancePo>(luckyChanceId);
  // An id without a config record leaves an empty row, on which Order does nothing.
  rechargePo = po ? RechargeProxy::getRechargePoByKeyId(po->rechargeKeyID) : Row<RechargePo>();
  SendNotification(NotificationConstant::UPDATE_LUCKYCHANCE_INFO);
}

void LuckyChanceProxy::OnClose(const msg::S2CCloseLuckyChance& close) {
  endTimer = luckyChanceId = rechargeCD = 0;
  SendNotification(NotificationConstant::CLOSE_LUCKYCHANCE, close.type);
}

}  // namespace G
