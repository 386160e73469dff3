/*
 * Holds the gifts of a timed sale and their purchase state. A list from the server sets the time
 * left and, while the sale runs, replaces the gifts; a purchase then swaps in one gift.
 */
#include "features/recharge/LimitGiftProxy.h"

#include "config/StaticGroup.h"
#include "config/records/LimitGiftPo.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "net/messages/Recharge.h"
#include "util/RunDown.h"

namespace G {

void LimitGiftProxy::Init() {
  On(&LimitGiftProxy::GetLimitGiftList);
  On(&LimitGiftProxy::GetBuyLimitGift);
  DataModelManager::RegisterDataModel(this);
}

void LimitGiftProxy::Reset() {
  endTimer = 0;
  InfoMsgs.clear();
}

void LimitGiftProxy::SendBuyLimitGift(int id, int num) { Send(msg::C2SBuyLimitGift{.id = id, .count = num}); }

void LimitGiftProxy::GetLimitGiftList(const msg::S2CLimitGiftList& sale) {
  // A negative time counts as a sale that is over.
  endTimer = std::max(sale.plusTime, 0);
  RunDown("LimitGiftEndTimerData", endTimer);
  if (endTimer == 0) return SendNotification(NotificationConstant::UPDATE_LIMITGIFT_ENTER);
  InfoMsgs.clear();
  for (const auto& gift : sale.infoMsg) {
    // Gifts without a row must stay out, as the sort below reads the row of each.
    if (Find<LimitGiftPo>(gift.id)) InfoMsgs.push_back(New<msg::LimitGiftInfoMsg>(gift));
  }
  std::ranges::stable_sort(InfoMsgs, std::greater(),
                           [](const auto& gift) { return Find<LimitGiftPo>(gift->id)->type; });
  // Only now: the commerce window offers its tab by the gifts, too.
  SendNotification(NotificationConstant::UPDATE_LIMITGIFT_ENTER);
  SendNotification(NotificationConstant::UPDATE_LIMITGIFT_INFO);
}

void LimitGiftProxy::GetBuyLimitGift(const msg::S2CBuyLimitGift& purchase) {
  for (auto& gift : InfoMsgs) {
    // Replaced in place, so the order by type holds without another sort. An id that isn't listed
    // changes nothing.
    if (gift->id == purchase.infoMsg->id) gift = purchase.infoMsg;
  }
  SendNotification(NotificationConstant::UPDATE_LIMITGIFT_INFO);
}

}  // namespace G
