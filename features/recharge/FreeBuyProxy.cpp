/*
 * Keeps the packs by id, each with the time at which it was told. The list replaces all packs,
 * while a purchase or a claim brings one changed pack through ShowChanged, which also asks for the
 * window. HoursLeft works out the remaining time on demand, so no timer runs here.
 */
#include "features/recharge/FreeBuyProxy.h"

#include "engine/scene/Clock.h"
#include "features/recharge/RechargeNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Recharge.h"
#include "util/Numbers.h"
#include "util/Span.h"

namespace G {

void FreeBuyProxy::Init() {
  On(&FreeBuyProxy::GetFreeBuyList);
  On(&FreeBuyProxy::GetRobFreeBuy);
  On(&FreeBuyProxy::GetFreeBuyReward);
}

bool FreeBuyProxy::HasReward() const {
  return std::ranges::any_of(freeBuyInfos, [this](const auto& offer) { return HasReward(offer.first); });
}

bool FreeBuyProxy::HasReward(int id) const {
  constexpr int kClaimable = 1;
  const auto* offer = freeBuyInfos.Find(id);
  // An unknown id simply has no reward.
  return offer && (*offer)->rewardState == kClaimable;
}

int FreeBuyProxy::HoursLeft(int id) const {
  // The id must be one of the kept packs. If the server told 5 hours and 2 have passed since, 3
  // are left; after 6 hours the difference is -1, and the result stays at 0.
  const int hoursSince = ToInt((engine::Clock::RealTime() - toldAt_.at(id)) / span::kHour);
  return std::max(freeBuyInfos.At(id)->endPlusTime - hoursSince, 0);
}

void FreeBuyProxy::SendRobFreeBuy(int id) { Send(msg::C2SRobFreeBuy{.id = id}); }

void FreeBuyProxy::SendGetFreeBuyReward(int id) { Send(msg::C2SGetFreeBuyReward{.id = id}); }

void FreeBuyProxy::GetFreeBuyList(const msg::S2CFreeBuyList& list) {
  freeBuyInfos.clear();
  for (const auto& offer : list.freeBuyInfo) Keep(New<msg::FreeBuyInfoMsg>(offer));
  SendNotification(NotificationConstant::UPDATE_FREEBUY_INFO);
  RedPointMgr::UpdatePoint(RedPointType::FREE_BUY_RED_POINT);
}

void FreeBuyProxy::GetRobFreeBuy(const msg::S2CRobFreeBuy& purchase) { ShowChanged(purchase.info); }

void FreeBuyProxy::GetFreeBuyReward(const msg::S2CGetFreeBuyReward& claim) {
  ShowChanged(claim.info);
  SendNotification(NotificationConstant::UPDATE_FREEBUY_INFO);
}

void FreeBuyProxy::Keep(const Ptr<msg::FreeBuyInfoMsg>& offer) {
  freeBuyInfos.Set(offer->id, offer);
  // Must be renewed with each new state, as the hours in it count from this moment.
  toldAt_[offer->id] = engine::Clock::RealTime();
}

// Also when the player has closed the window meanwhile.
void FreeBuyProxy::ShowChanged(const Ptr<msg::FreeBuyInfoMsg>& offer) {
  Keep(offer);
  RedPointMgr::UpdatePoint(RedPointType::FREE_BUY_RED_POINT);
  SendNotification(NotificationConstant::SHOW_FREEBUY_VIEW, offer->id);
}

}  // namespace G
