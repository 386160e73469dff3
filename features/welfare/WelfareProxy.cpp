/*
 * Gathers the red points of the welfare tabs and boils them down to one number for the main
 * screen. A track reports through SetRedPoint, CreateRedPoint asks those that haven't, and both
 * end in SetWelfwareRedPoint, which sends the sum. Reset empties both maps, so that the next
 * CreateRedPoint asks every track again.
 */
#include "features/welfare/WelfareProxy.h"

#include "features/recharge/DaoZhuProxy.h"
#include "features/welfare/EveryDayAwardProxy.h"
#include "features/welfare/NewWelfareProxy.h"
#include "features/welfare/OnlineAwardProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/Welfare_AwardFindProxy.h"
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"
#include "world/scene/SceneController.h"

namespace G {

// Each row pairs a tab with two questions. They are functions rather than values, so the proxies
// are looked up at the time of asking and not while statics are being initialised.
const std::array<WelfareProxy::Track, 6> WelfareProxy::kTracks{{
    {WelfareType::LevelAward, [] { return false; }, [] { return false; }},
    {WelfareType::MoneyTree, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_MONEYTREE); },
     [] { return NewWelfareProxy::Instance().isFree; }},
    {WelfareType::SevenDayAward, [] { return false; }, [] { return false; }},
    {WelfareType::EveryDayAward,
     [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_EVERY_DAY_AWARD); },
     [] { return EveryDayAwardProxy::Instance().IsRedPoint(); }},
    {WelfareType::OnlineReward,
     [] {
       // Two conditions: the system must be unlocked and the server must have an award running.
       return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ONLINEREWARD) &&
              OnlineAwardProxy::Instance().IsShow();
     },
     [] { return OnlineAwardProxy::Instance().IsShowRedPoint(); }},
    {WelfareType::MonthCard, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_MONTHCARD); },
     [] { return DaoZhuProxy::Instance().IsShowRedPoint(); }},
}};

void WelfareProxy::Reset() {
  redPointStateDic.clear();
  showStateDic.clear();
}

void WelfareProxy::SetRedPoint(WelfareType welfareType, bool isRedPoint) {
  // The same two tracks answer false in kTracks. Without this, a report would still leave them red
  // for readers of RedPointStateDic.
  const bool switchedOff = welfareType == WelfareType::LevelAward || welfareType == WelfareType::SevenDayAward;
  redPointStateDic[welfareType] = isRedPoint && !switchedOff;
  SendNotification(NotificationConstant::WELFAREREADPOINT);
  SetWelfwareRedPoint();
}

void WelfareProxy::CreateRedPoint() {
  for (const Track& track : kTracks) {
    // Tests for the key and not the value, so a reported false also counts and isn't asked again.
    if (!redPointStateDic.contains(track.type)) redPointStateDic[track.type] = track.isRed();
  }
  SetWelfwareRedPoint();
}

void WelfareProxy::SetWelfwareRedPoint() const {
  // Visibility is asked afresh and not taken from showStateDic. If only the money tree is red
  // while its system is locked, the sum is 0.
  const bool anyRed = std::ranges::any_of(
      kTracks, [this](const Track& track) { return ValueOr(redPointStateDic, track.type) && track.isShown(); });
  SendNotification(NotificationConstant::WELFARE_RED_POINT, anyRed ? 1 : 0);
}

void WelfareProxy::CreateShowState() {
  for (const Track& track : kTracks) SetShowState(track.type, track.isShown());
}

void WelfareProxy::initData(int num) { SendNotification(NotificationConstant::SHOW_FULI_VIEW, num); }

void WelfareProxy::Request() {
  // A call during loading is dropped, not kept for later.
  if (!SceneController::loadingFinished) return;
  Welfare_Panel_LevelGiftProxy::RequestLevelRward();
  // Sends nothing to the server: it works out IsOPenAwardFind from the list already held.
  Welfare_AwardFindProxy::Instance()->AwardInfo();
}

}  // namespace G
