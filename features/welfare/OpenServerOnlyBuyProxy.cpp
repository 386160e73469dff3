/*
 * Remembers which of a day's four offers have been bought and joins that with the price table. The
 * server's messages pass through Store into one map by day; OfferOf reads the map and the table
 * together, and isOpen asks only whether the map knows today. A purchase changes nothing here
 * until its reply comes.
 */
#include "features/welfare/OpenServerOnlyBuyProxy.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/OpenServerOnlyBuyPo.h"
#include "features/welfare/OwnNotes.h"
#include "net/messages/Welfare.h"
#include "util/Lists.h"

namespace G {

void OpenServerOnlyBuyProxy::Init() {
  On(&OpenServerOnlyBuyProxy::RecvS2COpenServerOnlyBuy);
  On(&OpenServerOnlyBuyProxy::RecvS2CBuyOpenServerOnlyBuy);
  DataModelManager::RegisterDataModel(this);
}

bool OpenServerOnlyBuyProxy::isOpen() const { return bought_.contains(GameApp::serverDayAt0); }

std::optional<OpenServerOnlyBuyProxy::Offer> OpenServerOnlyBuyProxy::OfferOf(int day, int pos) const {
  const auto po = Find<OpenServerOnlyBuyPo>(day);
  // Has to come before the reads below: po is dereferenced there, and at() throws for a day
  // without an entry.
  if (!po || !bought_.contains(day)) return std::nullopt;
  const std::array<Cell, 3> columns[kOffers] = {{po->item1, po->oldPrice1, po->price1},
                                                {po->item2, po->oldPrice2, po->price2},
                                                {po->item3, po->oldPrice3, po->price3},
                                                {po->item4, po->oldPrice4, po->price4}};
  // Position 2, for instance, takes item2, oldPrice2 and price2, and below it the flag from
  // state2.
  const auto& [item, oldPrice, price] = At1(columns, pos);
  return Offer{ReadEntry<IdNumberVo>(item), ReadEntry<IdNumberVo>(oldPrice), ReadEntry<IdNumberVo>(price),
               At1(bought_.at(day), pos)};
}

void OpenServerOnlyBuyProxy::SendC2SBuyOpenServerOnlyBuy(int id, int pos) {
  Send(msg::C2SBuyOpenServerOnlyBuy{.id = id, .pos = pos});
}

void OpenServerOnlyBuyProxy::RecvS2COpenServerOnlyBuy(const msg::S2COpenServerOnlyBuy& list) {
  for (const auto& day : list.openServerOnlyBuyMsg) Store(day);
  SendNotification(NotificationConstant::UPDATE_OPENSERVERONLYBUY_VIEW);
}

void OpenServerOnlyBuyProxy::RecvS2CBuyOpenServerOnlyBuy(const msg::S2CBuyOpenServerOnlyBuy& reply) {
  Store(*reply.openServerOnlyBuyMsg);
  SendNotification(NotificationConstant::UPDATE_OPENSERVERONLYBUY_VIEW);
}

// Replaces all four flags of the day at once. Their order must stay that of the columns in
// OfferOf.
void OpenServerOnlyBuyProxy::Store(const msg::OpenServerOnlyBuyMsg& day) {
  bought_[day.id] = {day.state1, day.state2, day.state3, day.state4};
}

}  // namespace G
