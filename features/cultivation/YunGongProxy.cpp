/*
 * Mirrors the server's inner power, seat and run counts, and asks it for runs. Messages store the
 * raw counts through SetUsedCounts, which derives the runs that remain, and pass the inner power
 * through SyncNeiLi, which caps it. OnState also starts a timer that runs each second and asks for
 * fresh inner power about once a minute. Prices and minutes come from LoadCompleted and are 0
 * before it.
 */
#include "features/cultivation/YunGongProxy.h"

#include "config/helpers/GameApp.h"
#include "config/records/DaZuoTaiPo.h"
#include "config/records/SystemParamPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleConfigProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Cultivation.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/helpers/Localized.h"
#include "util/TimerMgr.h"

namespace G {

void YunGongProxy::Init() {
  On(&YunGongProxy::OnState);
  On(&YunGongProxy::OnSeat);
  On(&YunGongProxy::OnRun);
  On(&YunGongProxy::OnTick);
  On(&YunGongProxy::OnCounts);
}

void YunGongProxy::LoadCompleted() {
  InitYunGongTime = ParamInt(kMinutesParam, 0);
  AddYunGongTime = ParamInt(kMinutesParam, 1);
  MaxAddYunGongTime = ParamInt(kMinutesParam, 2);
  YunGongCost = ParamInt(kCostParam, 0);
  YunGongAddCost = ParamInt(kCostParam, 1);
}

bool YunGongProxy::GetIsOpen() const { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_YUNGONG); }

// OPEN_YUNGON marks the moment when the store stops being full. With a cap of 1000, going from
// 1000 to 800 sends it, and from 900 to 800 doesn't. The old value is compared before it is
// overwritten.
void YunGongProxy::SyncNeiLi(std::int64_t neiLi) {
  const std::int64_t cap = JingMaiProxy::Instance().CurMaxNeiLiBonus();
  const bool wasFull = _neiLi >= cap;
  _neiLi = std::min(neiLi, cap);
  if (wasFull && neiLi < cap) SendNotification(NotificationConstant::OPEN_YUNGON);
  SendNotification(NotificationConstant::SYNC_NEILI);
}

// Free runs are part of the total. With 3 free runs of which 2 are used, 5 from VIP and 1 paid, 1
// free run remains and 5 + 1 - 1 = 5 in all.
void YunGongProxy::SetRemainYunGongCount() {
  const int vipRuns = VipProxy::Instance()->GetCurVipFunctionCount(VipProxy::Function::YungCount);
  RemainFreeCount = ParamInt(kFreeRunsParam) - _freeCount;
  RemainYunGongCount = vipRuns + RemainFreeCount - _payCount;
  SendNotification(NotificationConstant::REFRESH_YUNGONG_TIME);
  if (GetIsOpen()) SendNotification(NotificationConstant::REFRESH_REDPOINT);
}

void YunGongProxy::GetOffLineYunGongFrist() { Send(msg::C2SMartialDaZuoTai{}); }

void YunGongProxy::OnSendYunGong() {
  // One request at a time. A free run needs no further test; a paid one needs a run left, and is
  // held back while gaveWay_ refuses, so that a tap meant for the last free run doesn't spend
  // gold.
  if (isRunAsked_ || (RemainFreeCount <= 0 && (RemainYunGongCount < 1 || gaveWay_.Refuses()))) return;
  const auto run = [this] { SendC2SMartialDaZuoTaiRun(); };
  const PayRule rule{.asks = !RoleConfigProxy::Instance().Info.IsDontHaveGoldUseYuBi};
  // This may run long after the tap, from the dialog, so it reads the free runs and the price
  // anew. A free run never reaches PayOrPrompt.
  const auto start = [this, run, rule] {
    if (RemainFreeCount > 0 || PayOrPrompt(ResourcePointType::GOLDINGOT, GetCurYunGongCost(), run, rule)) run();
  };
  // Runs are few a day, and this one would bring no inner power.
  const std::int64_t cap = JingMaiProxy::Instance().CurMaxNeiLiBonus();
  // Without the test for a cap above 0, an empty store with no capacity would count as full and
  // bring up the question.
  cap > 0 && _neiLi >= cap ? Confirm(Localized(22500026), Localized(70002587), start) : start();
}

// With 60 minutes at first, 10 more for each further run and at most 90, run 3 counts for 80 and
// run 5 for 90 instead of 100.
int YunGongProxy::MinutesOfRun(int number) const {
  return std::min(MaxAddYunGongTime, InitYunGongTime + AddYunGongTime * (number - 1));
}

void YunGongProxy::SendC2SMartialDaZuoTaiRun() {
  // Marked before sending; SetUsedCounts clears it when counts arrive.
  isRunAsked_.Begin();
  Send(msg::C2SMartialDaZuoTaiRun{});
}

// Any message with counts ends the wait for a run. _payCount must be stored before the remaining
// runs are worked out from it.
void YunGongProxy::SetUsedCounts(int free, int paid) {
  isRunAsked_.Forget();
  if (std::exchange(_freeCount, free) != free) gaveWay_.Note();
  _payCount = paid;
  SetRemainYunGongCount();
}

void YunGongProxy::OnState(const msg::S2CMartialDaZuoTai& state) {
  SyncNeiLi(state.neili);
  _daZuoTaiId = state.dazuotaiId;
  _sumCount = state.sumCount;
  // From milliseconds to the second after: 90500 becomes 91, so the first request isn't early by a
  // fraction.
  NeiLiTrickTime = state.lastTime / 1000 + 1;
  TimerMgr::Instance()->CreateTimerByTime(
      "NeiLiTimer", [this] { OnAddNeiLi(); }, 1, -1);
  SetAddNeiLi();
  SetUsedCounts(state.freeCount, state.payCount);

  // Type and time are set before ShowYunGongResult, whose notification sends the views to read the
  // award.
  _yunGongAwardVo.type = GlobalPanelEnum::YunGongResult::OFFLINE;
  _yunGongAwardVo.guajiTime = state.guajiTime;
  if (showYunGongResult && state.guajiTime != 0) {
    ShowYunGongResult(state.nomalAwards, state.specialAwards);
  } else {
    SendNotification(NotificationConstant::OPEN_YUNGON);
  }
  SendNotification(NotificationConstant::REFRESH_YUNGONG_VIEW);
}

void YunGongProxy::OnSeat(const msg::S2CMartialChangeDaZuoTai& seat) {
  _daZuoTaiId = seat.dazuotaiId;
  SetAddNeiLi();
  SendNotification(NotificationConstant::REFRESH_YUNGONG_VIEW);
}

void YunGongProxy::OnRun(const msg::S2CMartialDaZuoTaiRun& run) {
  // Stored first, because MinutesOfRun below takes it as the number of this run.
  _sumCount = run.sumCount;
  SetUsedCounts(run.freeCount, run.payCount);
  SyncNeiLi(run.neili);

  _yunGongAwardVo.guajiTime = MinutesOfRun(_sumCount) * 60;
  _yunGongAwardVo.type = GlobalPanelEnum::YunGongResult::YUNGONG;
  ShowYunGongResult(run.nomalAwards, run.specialAwards);
  SendNotification(NotificationConstant::REFRESH_YUNGONG_VIEW);
}

// The next change of the resource point caps and announces it.
void YunGongProxy::OnTick(const msg::S2CMartialDaZuoTaiTick& tick) { _neiLi = tick.neili; }

void YunGongProxy::OnCounts(const msg::S2CMartialDaZuoTaiFrist& counts) {
  _sumCount = counts.freeCount + counts.payCount;
  SetUsedCounts(counts.freeCount, counts.payCount);
  RedPointMgr::UpdatePoint(RedPointType::JINGMAIN_YUNGONG);
}

// The client never adds inner power by itself: it asks.
void YunGongProxy::OnAddNeiLi() {
  if (GameApp::SecondsUntil(NeiLiTrickTime + SyncNeLiInterval) > 0) return;
  // Moved on at the time of asking, not of the answer, or the timer would ask again each second
  // until one came.
  NeiLiTrickTime = GameApp::getSreverSecond();
  Send(msg::C2SMartialDaZuoTaiTick{});
}

// Only whole units a second count: 90 in 60 seconds gives 1, and 50 in 60 gives 0. A missing seat
// or reward, or a time of 0, also gives 0 and avoids the division.
void YunGongProxy::SetAddNeiLi() {
  const auto seat = Find<DaZuoTaiPo>(_daZuoTaiId);
  const auto reward = seat ? seat->NeiLiReward() : nullptr;
  const int perSecond = reward && reward->itemTime > 0 ? reward->itemNum / reward->itemTime : 0;
  _curAddNeiLiNum = static_cast<float>(perSecond);
}

void YunGongProxy::ShowYunGongResult(const Awards& nomalAwards, const Awards& specialAwards) {
  const auto read = [](const Awards& awards) {
    std::vector<AwardVo> gains;
    for (const auto& award : awards) gains.push_back({award.itemId, award.count});
    return gains;
  };
  _yunGongAwardVo.nomalAwards = read(nomalAwards);
  _yunGongAwardVo.specialAwards = read(specialAwards);
  SendNotification(NotificationConstant::HIDE_YUNGONG_PANEL_EFFECT);
  SendNotification(NotificationConstant::SHOW_YUNGONG_RESULT_VIEW);
}

}  // namespace G
