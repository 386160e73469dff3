/*
 * Keeps the daily rewards of a bought login fund, with one of them at most marked as today's. The
 * server's info message builds the list once and then refreshes the flags; a take reply updates
 * the one entry. Requests are checked against the first untaken entry and sameDay before they are
 * sent. The list keeps the order of the config rows, and the progress checks rely on it.
 */
#include "features/welfare/LoginRewardProxy.h"

#include "config/helpers/GameApp.h"
#include "config/records/MutualFundPo.h"
#include "engine/device/Preferences.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/FundTrack.h"
#include "features/welfare/OwnNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

LoginRewardVO::State LoginRewardVO::getState() const {
  if (!active) return State::NotBought;
  // Tested before taked, so whoever marks a day taken must clear isToday too, as
  // responseTakeLoginReward does.
  if (isToday) return State::Today;
  return taked ? State::Taken : State::Later;
}

void LoginRewardProxy::Reset() {
  listLoginRewards.clear();
  loginRewardActive = sameDay = false;
}

Ptr<LoginRewardVO> LoginRewardProxy::getLoginRewardVO(int id) const {
  return FirstWhere(listLoginRewards, [id](const auto& day) { return day->id == id; });
}

int LoginRewardProxy::getLatestLoginReward() const {
  const auto next = FirstWhere(listLoginRewards, [](const auto& day) { return !day->taked; });
  return next ? next->id : 0;
}

bool LoginRewardProxy::isAllLoginRewardTake() const {
  constexpr std::size_t kDays = 7;
  // Rewards are taken in order, so the last one stands for all seven. The size test comes first
  // because back() needs a list that isn't empty.
  return listLoginRewards.size() == kDays && listLoginRewards.back()->taked;
}

bool LoginRewardProxy::isGetCanGet() const {
  return std::ranges::any_of(listLoginRewards,
                             [](const auto& day) { return day->getState() == LoginRewardVO::State::Today; });
}

bool LoginRewardProxy::IsRedPoint() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_LOGIN_REWARD) && isGetCanGet();
}

// The role id keeps roles on one device apart: role 12 gets "12_LoginReward".
std::string LoginRewardProxy::ViewedKey() { return std::to_string(MyRole().roleid) + "_LoginReward"; }

bool LoginRewardProxy::isLoginRewardViewed() { return engine::Preferences::Int(ViewedKey()) == 1; }

void LoginRewardProxy::saveLoginRewawrdViewed() { engine::Preferences::SetInt(ViewedKey(), 1); }

void LoginRewardProxy::updateLoginReward(int id, bool taked) {
  if (const auto day = getLoginRewardVO(id)) day->taked = taked;
}

void LoginRewardProxy::requestLoginRewardInfo() { FundTrack::RequestInfo(FundTrack::kLoginReward); }

void LoginRewardProxy::requestBuyLoginReward() const {
  loginRewardActive ? Tip(21800614) : FundTrack::Buy(FundTrack::kLoginRewardProduct);
}

void LoginRewardProxy::requestTakeLoginReward(int id) const {
  if (!loginRewardActive) return Tip(21800615);
  if (isAllLoginRewardTake()) return Tip(21800616);
  const int next = getLatestLoginReward();
  // With seven rewards the check above has caught the finished case, so 0 here means the list is
  // empty or has another length.
  if (next == 0) return DebugUtil::log("领取的今日奖励不正确", DebugUtil::ERROR);
  // With 3 next, asking for 2 gives the first tip and 4 the second; 3 itself goes on to the
  // sameDay check. This needs ids that rise along the list.
  if (id != next) return Tip(id < next ? 21800617 : 21800618);
  if (sameDay) return Tip(21800619);
  FundTrack::RequestTake(id);
}

void LoginRewardProxy::responseLoginRewardInfo(bool active, bool takenToday, const std::vector<int>& listTaked) {
  // Compares with the old flags, so it must precede the assignments. An empty list means the first
  // state since a reset, which is no new purchase.
  const bool turnsOn = !loginRewardActive && !sameDay && active && !takenToday && !listLoginRewards.empty();
  loginRewardActive = active;
  sameDay = takenToday;
  if (listLoginRewards.empty()) {
    for (const auto& row : FundTrack::RowsOf(FundTrack::kLoginReward)) {
      listLoginRewards.push_back(New<LoginRewardVO>(row->id, row->Condition, row->ItemID, row->Cinfo().Text()));
    }
  }
  if (active) {
    for (const int id : listTaked) updateLoginReward(id, true);
  }
  // Must follow the marks above. With 1 and 2 taken, 3 is next: it becomes Today if nothing was
  // taken today, otherwise it stays Later.
  const int next = getLatestLoginReward();
  for (const auto& day : listLoginRewards) {
    day->active = active;
    day->isToday = day->id == next && !sameDay;
  }
  if (turnsOn) SendNotification(NotificationConstant::ACTIVE_LOGIN_REWARD);
}

void LoginRewardProxy::responseTakeLoginReward(int id) {
  // Set even if the id is unknown. The following reward is not made today's here; that waits for
  // the next info message.
  sameDay = true;
  if (const auto day = getLoginRewardVO(id)) {
    day->taked = true;
    day->isToday = false;
    day->takeTime = GameApp::getServerTime();
    SendNotification(NotificationConstant::TAKE_LOGIN_REWARD);
  }
  if (isAllLoginRewardTake()) SendNotification(NotificationConstant::CLOSE_FULI_VIEW);
}

}  // namespace G
