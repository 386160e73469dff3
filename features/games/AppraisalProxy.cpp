/*
 * Keeps the client's copy of the appraisal state: server messages write the fields, the pages and
 * the red point read them. OnOpen sets which appraisals are open, and OnInfo the progress of one.
 * SendDoAppraisalReady leads to OnDrawReady, which fills the two prize lists; SendDoAppraisal
 * leads to OnDraw, which takes the new progress and empties them. Both requests share draw_, so
 * IsDrawing can't tell the steps apart. Handlers store their data before they notify, since
 * listeners read it back from here.
 */
#include "features/games/AppraisalProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/OpenSeverAppraisalPo.h"
#include "features/games/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void AppraisalProxy::Init() {
  On(&AppraisalProxy::OnOpen);
  On(&AppraisalProxy::OnInfo);
  On(&AppraisalProxy::OnDrawReady);
  On(&AppraisalProxy::OnDraw);
  On(&AppraisalProxy::OnReward);
  On(&AppraisalProxy::OnAutoUse);
  DataModelManager::RegisterDataModel(this);
}

void AppraisalProxy::Reset() {
  isAutoUse = false;
  plusTime = freeTime = 0;
  openAppraisalIds.clear();
  rewardReadyList.clear();
  rewardList.clear();
}

void AppraisalProxy::InitAppraisals() {
  // The list comes from the config tables, so it is built once and outlives Reset.
  if (!_listApp.empty()) return;
  for (const auto po : All<OpenSeverAppraisalPo>()) _listApp.push_back(New<AppraisalVO>(po));
}

Ptr<AppraisalVO> AppraisalProxy::GetAPPById(int id) const {
  return FirstWhere(_listApp, [id](const Ptr<AppraisalVO>& appraisal) { return appraisal->id == id; });
}

// Also null when the first open id has no config row, so callers must test the result.
Ptr<AppraisalVO> AppraisalProxy::GetAppraisalVO() const {
  return openAppraisalIds.empty() ? Ptr<AppraisalVO>() : GetAPPById(openAppraisalIds.front());
}

int AppraisalProxy::GetNowItemId() const {
  const auto current = GetAppraisalVO();
  return current ? current->Token().itemId : -1;
}

bool AppraisalProxy::IsRed() const {
  const auto current = GetAppraisalVO();
  if (!current || MyRole().level < current->po->lv) return false;
  // A freeTime of 0 means that a free draw is due. It is 0 before the server has answered, too,
  // but then no appraisal is open and the check above has returned.
  return freeTime == 0 || current->IsEnoughByOwn1(1) || current->GetCanTakeAccumulate() > 0;
}

void AppraisalProxy::SendGetOpenServerAppraisal(int appraisalId) {
  Send(msg::C2SGetOpenServerAppraisal{.appraisalId = appraisalId});
}

void AppraisalProxy::SendDoAppraisalReady(int count) {
  draw_.Begin();
  Send(msg::C2SDoAppraisalReady{.appraisalId = appraisalInfo.appraisalId, .count = count});
}

void AppraisalProxy::SendDoAppraisal(int count) {
  draw_.Begin();
  Send(msg::C2SDoAppraisal{.count = count});
}

void AppraisalProxy::SendGetReward(int index) const {
  const auto appraisal = GetAPPById(appraisalInfo.appraisalId);
  if (!appraisal) return;
  // The index must lie within the five rewards, 0 to 4, since at() throws otherwise.
  const auto [item, count, draws, state] = appraisal->GetAccumulate().at(index);
  // States other than not yet and taken go to the server; those two end in a tip and the ways to
  // get the item.
  if (state != AppraisalVO::kNotYet && state != AppraisalVO::kTaken)
    return Send(msg::C2SGetReward{.appraisalId = appraisal->id, .index = index});
  Tip(state == AppraisalVO::kTaken ? 19911303 : 19911304);
  OpenSources(item);
}

void AppraisalProxy::SendAutoUseOpenAppraisal(bool isAutoUse) {
  Send(msg::C2SAutoUseOpenAppraisal{.isAutoUse = isAutoUse});
}

void AppraisalProxy::ForgetDraw() { SendNotification(NotificationConstant::SHOW_APPRAISAL_VIEW); }

void AppraisalProxy::OnOpen(const msg::S2COpenServerAppraisal& open) {
  openAppraisalIds.clear();
  ++SystemOpenProxy::Instance()->StateChangeTime;
  for (const auto& appraisal : open.appraisalInfo) openAppraisalIds.push_back(appraisal.appraisalId);
  StartFreeTime(open.appraisalTime, 9);
  Announce(NotificationConstant::SHOW_APPRAISAL_VIEW);
}

void AppraisalProxy::OnInfo(const msg::S2CGetOpenServerAppraisal& info) {
  plusTime = info.plusTime;
  isAutoUse = info.isAutoUseTreasure;
  TakeInfo(info.getAppraisal);
  Announce(NotificationConstant::SHOW_APPRAISAL_VIEW);
}

void AppraisalProxy::OnDrawReady(const msg::S2CDoAppraisalReady& results) {
  const auto appraisal = GetAPPById(appraisalInfo.appraisalId);
  // Ends the wait before the early return, so that an unknown appraisal can't leave the draw
  // pending.
  draw_.Take();
  if (!appraisal) return ForgetDraw();
  // Both lists follow the slot order, so equal positions in them describe the same prize.
  rewardReadyList = appraisal->GetDrawIndex(results.rewardType, results.rewardItemId);
  rewardList = appraisal->GetDrawInfo(results.rewardType, results.rewardItemId);
  SendNotification(NotificationConstant::APPRAISAL_DRAW_READY);
}

void AppraisalProxy::OnDraw(const msg::S2CDoAppraisal& draw) {
  draw_.Take();
  TakeInfo(draw.getAppraisal);
  StartFreeTime(draw.appraisalTime, 8);
  Announce(NotificationConstant::APPRAISAL_DRAW);  // the page still reads the prizes
  rewardReadyList.clear();
  rewardList.clear();
}

void AppraisalProxy::OnReward(const msg::S2CGetReward& taken) {
  auto& states = appraisalInfo.rewards;
  // Rewards are marked here without a fresh info message, so an index beyond the known states is
  // dropped.
  if (taken.index < 0 || taken.index >= std::ssize(states)) return;
  states.at(taken.index) = AppraisalVO::kTaken;
  Announce(NotificationConstant::APPRAISAL_TAKE_REWARD);
}

void AppraisalProxy::TakeInfo(const Ptr<msg::GetOpenServerAppraisal>& info) {
  // Missing info resets the progress to its defaults instead of keeping the old values.
  appraisalInfo = info ? *info : msg::GetOpenServerAppraisal{};
}

// A countdown that ends in the early morning isn't shown.
void AppraisalProxy::StartFreeTime(int seconds, int lastHiddenHour) {
  constexpr int kFirstHiddenHour = 5;
  // The hour is that at which the countdown ends. With a last hidden hour of 9, an end at 09:59 is
  // hidden, while 04:59 and 10:00 are shown; with 8, 09:00 is shown already.
  const int hour = (GameApp::getDateTime() + std::int64_t{seconds} * 1000).Hour();
  showFreeTime = hour < kFirstHiddenHour || hour > lastHiddenHour;
  freeTime = std::max(seconds, 0);
  const auto tick = [this](int left) {
    // A tick can only lower the value, never raise it.
    freeTime = std::min(freeTime, left);
    return true;
  };
  // The end makes a draw free, which IsRed must show without any message from the server.
  const auto end = [] { RedPointMgr::UpdatePoint(RedPointType::APPRAISAL); };
  // Nothing starts for 0 seconds; both callers go on to Announce, which updates the red point in
  // that case.
  if (freeTime > 0) CountDown("AppraisalFreeTimerData", freeTime, tick, end);
}

void AppraisalProxy::Announce(const NoteName<>& change) {
  SendNotification(change);
  RedPointMgr::UpdatePoint(RedPointType::APPRAISAL);
}

}  // namespace G
