/*
 * Keeps, for each gift id, whether the gift has been bought, and opens the offer by the server's
 * age. Init subscribes the handlers. The list and a purchase's reply write to the same map, then
 * send the note that views redraw on; a purchase only sends a request, so nothing changes until
 * the server answers.
 */
#include "features/welfare/OpenServerGiftProxy.h"

#include "config/helpers/GameApp.h"
#include "features/welfare/OwnNotes.h"
#include "net/messages/Welfare.h"

namespace G {

void OpenServerGiftProxy::Init() {
  On(&OpenServerGiftProxy::RecvS2COpenServerGift);
  On(&OpenServerGiftProxy::RecvS2CBuyOpenServerGift);
  On(&OpenServerGiftProxy::RecvS2COpenDay);
  DataModelManager::RegisterDataModel(this);
}

// Day 7 still counts and day 8 doesn't. Before the first list arrives the offer is closed whatever
// the day.
bool OpenServerGiftProxy::isOpen() const { return offered_ && GameApp::serverDayAt0 <= kLastDay; }

std::optional<bool> OpenServerGiftProxy::IsBought(int id) const {
  if (!bought_.contains(id)) return std::nullopt;
  return bought_.at(id);
}

void OpenServerGiftProxy::SendC2SBuyOpenServerGift(int id) { Send(msg::C2SBuyOpenServerGift{.id = id}); }

// OpenServerOnlyBuyProxy::isOpen reads serverDayAt0 too, and no note goes out from here.
void OpenServerGiftProxy::RecvS2COpenDay(const msg::S2COpenDay& days) {
  GameApp::serverDayAt5 = days.openDay;
  GameApp::serverDayAt0 = days.openDay0;
}

void OpenServerGiftProxy::RecvS2COpenServerGift(const msg::S2COpenServerGift& list) {
  offered_ = true;
  for (const auto& gift : list.openServerGiftMsg) bought_[gift.id] = gift.state;
  // The answer to a purchase may have gone down with the line.
  SendNotification(NotificationConstant::UPDATE_OPENSERVERGIFT_VIEW);
}

void OpenServerGiftProxy::RecvS2CBuyOpenServerGift(const msg::S2CBuyOpenServerGift& reply) {
  bought_[reply.openServerGiftMsg->id] = reply.openServerGiftMsg->state;
  SendNotification(NotificationConstant::UPDATE_OPENSERVERGIFT_VIEW);
}

}  // namespace G
