/*
 * Keeps the level fund's rewards, works out which can be taken, and guards the buy and take
 * requests. The first server state builds the list from the config table; later ones update the
 * flags in place. Whether a reward is ready depends on a copy of the role's level in each entry,
 * so updateFundLevel has to run before a state is read.
 */
#include "features/welfare/LevelFundProxy.h"

#include "config/records/MutualFundPo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/FundTrack.h"
#include "features/welfare/OwnNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

// The order decides: an unbought fund hides everything else, and a taken reward stays Taken
// whatever the level.
LevelFundVO::State LevelFundVO::getState() const {
  if (!isActive) return State::NotBought;
  if (isTaked) return State::Taken;
  return isConditionMeet() ? State::Ready : State::NotReached;
}

int LevelFundVO::getPriority() const {
  // For level 30: ready gives 1100 + 100 - 30 = 1170, bought but not reached 1070, taken with the
  // level reached 170, not bought 70. Within one state the lower level comes first.
  return (isTaked || !isActive ? 100 : 1100) + (isConditionMeet() && isActive ? 100 : 0) - level;
}

void LevelFundProxy::Reset() {
  listFunds.clear();
  levelFundActive = false;
}

Ptr<LevelFundVO> LevelFundProxy::getLevelFundVO(int id) const {
  return FirstWhere(listFunds, [id](const auto& fund) { return fund->id == id; });
}

bool LevelFundProxy::isFundRewardCanTake() {
  updateFundLevel();
  return std::ranges::any_of(listFunds, [](const auto& fund) { return fund->getState() == LevelFundVO::State::Ready; });
}

bool LevelFundProxy::IsRedPoint() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_LEVEL_FUND) && isFundRewardCanTake();
}

bool LevelFundProxy::isAllFunTaked() const {
  // all_of is true for an empty range, so without the first test an unloaded list would count as
  // all taken.
  return !listFunds.empty() && std::ranges::all_of(listFunds, [](const auto& fund) { return fund->isTaked; });
}

void LevelFundProxy::updateFundLevel() {
  for (const auto& fund : listFunds) fund->playerLv = MyRole().level;
}

void LevelFundProxy::requestFundInfo() { FundTrack::RequestInfo(FundTrack::kLevelFund); }

void LevelFundProxy::requestBuyFund() const {
  levelFundActive ? Tip(21800609) : FundTrack::Buy(FundTrack::kLevelFundProduct);
}

void LevelFundProxy::requestTakeFund(int id) {
  if (!levelFundActive) return Tip(21800611);
  const auto fund = getLevelFundVO(id);
  if (!fund) return DebugUtil::log("基金数据未找到", DebugUtil::ERROR);
  // The role may have gained levels since the last server state.
  updateFundLevel();
  if (fund->getState() == LevelFundVO::State::NotReached) return Tip(21800612);
  if (fund->getState() == LevelFundVO::State::Taken) return Tip(21800613);
  FundTrack::RequestTake(id);
}

void LevelFundProxy::responseFundInfos(bool active, const std::vector<int>& listTaked) {
  // Worked out before the flag and the list change. The first state after a reset finds the list
  // empty, so a fund bought earlier is not announced as a new purchase.
  const bool turnsOn = active && !levelFundActive && !listFunds.empty();
  levelFundActive = active;
  if (listFunds.empty()) {
    for (const auto& row : FundTrack::RowsOf(FundTrack::kLevelFund)) {
      listFunds.push_back(New<LevelFundVO>(row->id, row->Condition, row->ItemID, row->icon));
    }
  }
  updateFundLevel();
  // Set ahead of MarkTaken, whose notification lets listeners read these entries.
  for (const auto& fund : listFunds) fund->isActive = active;
  if (!active) return;
  for (const int id : listTaked) MarkTaken(id);
  if (turnsOn) SendNotification(NotificationConstant::ACTIVE_FUND_SUCCESS);
}

void LevelFundProxy::responseTakeFund(int id) {
  MarkTaken(id);
  if (isAllFunTaked()) SendNotification(NotificationConstant::CLOSE_FULI_VIEW);
}

void LevelFundProxy::MarkTaken(int id) {
  const auto fund = getLevelFundVO(id);
  // Each info message may list the same ids again; only the first marking of a reward sends the
  // notification.
  if (!fund || fund->isTaked) return;
  fund->isTaked = true;
  SendNotification(NotificationConstant::TAKE_LEVEL_FUND_REWARD, id);
}

}  // namespace G
