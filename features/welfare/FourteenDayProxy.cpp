/*
 * Keeps the sign-in days and their states as the server reports them, and sends the request to
 * take a day's reward. A server message sets the flags and the states of the days it names, then
 * notifies listeners and refreshes the red point. The list is built from the config table when the
 * first state arrives or InitFourteen is called, and it lasts until Reset. The queries search that
 * list and find nothing before it is built.
 */
#include "features/welfare/FourteenDayProxy.h"

#include "config/StaticGroup.h"
#include "config/records/SevenDayRewardPo.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Welfare.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

std::vector<Reward> FourteenDayVO::GetRewards() const { return ReadEntries<Reward>(po->condition); }

void FourteenDayProxy::Init() {
  On(&FourteenDayProxy::OnResponseFourteenInfo);
  On(&FourteenDayProxy::OnResponseTakeReward);
  DataModelManager::RegisterDataModel(this);
}

void FourteenDayProxy::Reset() {
  _isReward = _isClose = false;
  _listFourteen.clear();
}

void FourteenDayProxy::InitFourteen() {
  // A filled list is left alone, so a later call can't wipe the states the server has set.
  if (!_listFourteen.empty()) return;
  for (const auto row : All<SevenDayRewardPo>()) _listFourteen.push_back(New<FourteenDayVO>(row->day, row));
  // FirstIn returns the first match, so this order is what makes it the earliest day.
  StableSort(_listFourteen, [](const auto& a, const auto& b) { return a->day - b->day; });
}

Ptr<FourteenDayVO> FourteenDayProxy::GetFourteenVO(int day) const {
  return FirstWhere(_listFourteen, [day](const auto& entry) { return entry->day == day; });
}

Ptr<FourteenDayVO> FourteenDayProxy::GetFirstCanTake() const {
  // Both flags count besides the day's own state: a day still in Can is not offered once the
  // sign-in is closed.
  return !_isClose && _isReward ? FirstIn(FourteenDayState::Can) : Ptr<FourteenDayVO>();
}

Ptr<FourteenDayVO> FourteenDayProxy::GetNextDay() const {
  return _isClose ? Ptr<FourteenDayVO>() : FirstIn(FourteenDayState::Next_Day);
}

Ptr<FourteenDayVO> FourteenDayProxy::FirstIn(FourteenDayState state) const {
  return FirstWhere(_listFourteen, [state](const auto& entry) { return entry->state == state; });
}

void FourteenDayProxy::RequestTakeReward(int day) const {
  const auto entry = GetFourteenVO(day);
  // Reached for a day the table lacks, or before the list is built. Closed is told ahead of the
  // reward flag.
  if (!entry) return PopTips::ShowPopTips(_isClose ? "活动已结束" : _isReward ? "有奖励可领取" : "没有奖励可领取");
  switch (entry->state) {
    case FourteenDayState::Can:
      // The state stays Can until OnResponseTakeReward sets it to Taked.
      return Send(msg::C2SSignSevenDay{.day = day});
    case FourteenDayState::Taked:
      return PopTips::ShowPopTips("奖励已领取");
    case FourteenDayState::Next_Day:
      return PopTips::ShowPopTips("奖励明日才可领取");
    default:
      return PopTips::ShowPopTips("奖励还不能领取");
  }
}

void FourteenDayProxy::OnResponseFourteenInfo(const msg::S2CSevenDaySignInfo& info) {
  _isReward = info.isReward;
  SetClosed(info.isClose);
  for (const auto& entry : info.daySign) SetFourTeenState(entry.day, static_cast<FourteenDayState>(entry.status));
  SendNotification(NotificationConstant::UPDATE_FOURTEEN_DAY_INFO);
  RedPointMgr::UpdatePoint(RedPointType::FOURTEENDAY);
}

void FourteenDayProxy::OnResponseTakeReward(const msg::S2CSignSevenDay& reply) {
  SetFourTeenState(reply.day, FourteenDayState::Taked);
  SetClosed(reply.isClose);
  SendNotification(NotificationConstant::UPDATE_FOURTEEN_DAY_INFO);
  RedPointMgr::UpdatePoint(RedPointType::FOURTEENDAY);
}

void FourteenDayProxy::SetClosed(bool closed) {
  // The counter moves only when the flag really changes, so a repeated message with the same value
  // leaves it as it was.
  if (std::exchange(_isClose, closed) != closed) ++SystemOpenProxy::Instance()->StateChangeTime;
}

void FourteenDayProxy::SetFourTeenState(int day, FourteenDayState state) {
  // Server messages can come before anything has asked for the list, so it is made here; a day
  // without a row is then ignored.
  InitFourteen();
  if (const auto entry = GetFourteenVO(day)) entry->state = state;
}

}  // namespace G
