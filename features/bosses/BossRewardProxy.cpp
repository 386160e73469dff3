/*
 * Follows the track of boss tasks that the server runs. Its message is kept whole, and the step it
 * names is looked up in the table as CurBossRewardItem. IsReached compares the progress in the
 * message with the kills that this step needs, and with IsOpen it decides the red point. The
 * buttons either ask the server for the reward or lead to the boss trial.
 */
#include "features/bosses/BossRewardProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/BossRewardPo.h"
#include "config/records/MartialArtBossPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/OwnNotes.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Bosses.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

void BossRewardProxy::Init() {
  On(&BossRewardProxy::HandlerS2CBossReward);
  DataModelManager::RegisterDataModel(this);
}

// `isEnd` is set while the track runs.
void BossRewardProxy::HandlerS2CBossReward(const Ptr<msg::S2CBossReward>& track) {
  // Stored before anything is sent, as IsOpen and Progress read it.
  S2CBossReward = track;
  if (track->isEnd) {
    // An id that the table doesn't have leaves no current item, and then IsReached is false and
    // the going button does nothing.
    if (track->bossRewardMsg) CurBossRewardItem = GetBossRewardItemById(track->bossRewardMsg->id);
    SendNotification(NotificationConstant::UPDATE_BOSSREWARD_VIEW);
  } else {
    SendNotification(NotificationConstant::HIDE_BOSSREWARD_VIEW);
    SendNotification(NotificationConstant::SERVER_DAY_UPDATE);
  }
  RedPointMgr::UpdatePoint(RedPointType::BOSSREWARD);
}

Ptr<msg::BossRewardMsg> BossRewardProxy::Progress() const {
  return S2CBossReward ? S2CBossReward->bossRewardMsg : Ptr<msg::BossRewardMsg>();
}

bool BossRewardProxy::IsOpen() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_BOSSREWARD) && S2CBossReward && S2CBossReward->isEnd;
}

// False while the item or the progress is missing. With Num 5, a progress of 4 isn't enough, 5 and
// 6 are.
bool BossRewardProxy::IsReached() const {
  return CurBossRewardItem && Progress() && Progress()->progress >= CurBossRewardItem->Num;
}

// The request names no step.
void BossRewardProxy::OnClickBtnGet() { Send(msg::C2SGetBossReward{}); }

void BossRewardProxy::OnClickBtnGoing() const {
  if (!CurBossRewardItem) return;
  const int task = CurBossRewardItem->Table->taskType;
  if (task == kBossesOfLevel) {
    // Any boss of the level counts, so none is named for the page to select.
    SendNotification(NotificationConstant::OPEN_BOSS_TRIAL);
  } else if (task == kOneBoss) {
    const auto boss = TrialOf(CurBossRewardItem->UseValue0);
    // The task names a monster, while the page wants the trial row: its type first, then its id.
    if (boss) SendNotification(NotificationConstant::OPEN_BOSS_TRIAL, List<int>{boss->type, boss->id});
  }
}

// useValue must hold at least two numbers, or at() throws. From 40 and 3 come UseValue0 = 40 and
// Num = 3.
std::optional<BossRewardProxy::BossRewardItem> BossRewardProxy::GetBossRewardItemById(int id) {
  const auto row = Find<BossRewardPo>(id);
  if (!row) return {};
  const auto values = StringUtil::SplitInt1(row->useValue);
  return BossRewardItem{row, values.at(0), values.at(1)};
}

Row<MartialArtBossPo> BossRewardProxy::TrialOf(int monsterId) {
  const auto boss = FirstWhere(All<MartialArtBossPo>(), [=](const auto& row) { return row->bossId == monsterId; });
  if (!boss) DebugUtil::log(Format("the boss trial has no monster {0}", monsterId), 2);
  return boss;
}

}  // namespace G
