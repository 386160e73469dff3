/*
 * Keeps the latest answer about the weekend gifts and passes it on to the view; a confirmed claim
 * changes nothing here but asks for the state anew.
 */
#include "features/recharge/WeekGiftProxy.h"

#include "features/recharge/OwnNotes.h"
#include "net/messages/Recharge.h"
#include "util/DebugUtil.h"

namespace G {

void WeekGiftProxy::Init() {
  On(&WeekGiftProxy::OnState);
  On(&WeekGiftProxy::OnClaimed);
  DataModelManager::RegisterDataModel(this);
}

// The question is the answer's record, left empty.
void WeekGiftProxy::SendWeekendMsg() { Send(msg::S2CWeekendMsg{}); }

void WeekGiftProxy::SendGetWeekendGift(int giftType) { Send(msg::C2SGetWeekendGift{.giftType = giftType}); }

void WeekGiftProxy::OnState(const Ptr<msg::S2CWeekendMsg>& state) {
  DebugUtil::log("响应 周末献礼信息", DebugUtil::INFO);
  // Stored before the notification goes out, so that a receiver reading the proxy finds the new
  // state.
  s2CWeekendMsg = state;
  SendNotification(NotificationConstant::REF_WEEKGIFT_VIEW, state);
}

void WeekGiftProxy::OnClaimed(const msg::S2CGetWeekendGift&) {
  DebugUtil::log("响应 购买周末献礼", DebugUtil::INFO);
  SendWeekendMsg();
}

}  // namespace G
