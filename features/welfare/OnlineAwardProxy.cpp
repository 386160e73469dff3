/*
 * Tracks the rewards for time spent online: the steps come from a parameter, and each has a state
 * at the same position. refreshView rebuilds the states from the online time and the received
 * positions, while ChangeState moves a single step on. Both then set the next step and notify the
 * window, and changes of state are passed to the welfare red point.
 */
#include "features/welfare/OnlineAwardProxy.h"

#include "config/records/SystemParamPo.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"

namespace G {

std::vector<int> OnlineAwardProxy::Steps() {
  constexpr int kStepsParam = 354;
  return text::Ints(Param(kStepsParam), '|', text::Bad::Skip);
}

std::vector<Reward> OnlineAwardProxy::Rewards() const {
  constexpr int kRewardsParam = 353;
  auto rewards = ReadEntries<Reward>(Param(kRewardsParam));
  const auto steps = Steps();
  // Brings the configured list to one entry per step: extra rewards are cut and absent ones become
  // empty. Rewards the server sent for a step then replace the configured ones.
  rewards.resize(steps.size());
  for (std::size_t i = 0; i < steps.size(); ++i) {
    if (const auto sent = rewardInfo.find(steps.at(i)); sent != rewardInfo.end()) rewards.at(i) = sent->second;
  }
  return rewards;
}

void OnlineAwardProxy::SetIsShowOnLineAward(bool offered) {
  if (std::exchange(isShowOnLineAward, offered) != offered) ++SystemOpenProxy::Instance()->StateChangeTime;
}

void OnlineAwardProxy::refreshView(std::int64_t time) {
  AddOnLineState(time);
  // When the view is to close, the next step is left as it was and no refresh is sent.
  if (IsCloseOnLineView()) return ReflushTheViewAtFive();
  reached = StepAfter(time);
  SendNotification(NotificationConstant::ShowOrRefreshView, time);
}

void OnlineAwardProxy::ChangeState(int time) {
  const auto steps = Steps();
  std::size_t position = 0;
  // The time has to equal a step to be found; otherwise position stays 0. The states must have
  // been built by refreshView before, since at() throws on an empty list.
  for (std::size_t i = 0; i < steps.size(); ++i) {
    if (steps.at(i) == time) position = i;
  }
  // The count may lag behind the server, which can have handed the reward out already.
  OnlineAwardState& state = onlineAwardState.at(position);
  if (state == OnlineAwardState::UnReceived) state = OnlineAwardState::CanReceived;
  reached = StepAfter(time);
  SendNotification(NotificationConstant::ShowOrRefreshView);
  Report();
}

void OnlineAwardProxy::ReflushTheViewAtFive() {
  SetIsShowOnLineAward(false);
  Report();
  SendNotification(NotificationConstant::CLOASEONLINEVIEW);
}

void OnlineAwardProxy::RequestData() { Request(ProtocolIn::CMD_ONLINE_AWARD_INFO); }

void OnlineAwardProxy::RequestOnLineAward(int index) { Request(ProtocolIn::CMD_GET_ONLINE_AWARD, index); }

int OnlineAwardProxy::StepAfter(std::int64_t time) {
  // Strictly later: with steps 300 and 600, a time of 300 gives 600.
  return FirstWhere(Steps(), [time](int step) { return step > time; });
}

void OnlineAwardProxy::AddOnLineState(std::int64_t time) {
  using enum OnlineAwardState;
  onlineAwardState.clear();
  // With steps 300|600|900 and a time of 600, the first two can be received and the third can't. A
  // received list of "0" then turns the first into Received.
  for (const int step : Steps()) onlineAwardState.push_back(time >= step ? CanReceived : UnReceived);
  for (const int position : text::Ints(onLineAward, ',', text::Bad::Skip)) {
    // Received positions count from 0; those outside the current steps are dropped.
    if (position >= 0 && position < std::ssize(onlineAwardState)) onlineAwardState.at(position) = Received;
  }
  Report();
}

void OnlineAwardProxy::Report() const {
  WelfareProxy::Instance()->SetRedPoint(WelfareType::OnlineReward, IsShowRedPoint());
}

}  // namespace G
