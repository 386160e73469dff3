/*
 * Keeps the state of the camp battle up to date from server messages and tells the windows about
 * it by notification. Handlers store the new state before notifying, so a listener can read it
 * back at once. Lookups scan the config tables and give none when no row fits.
 */
#include "features/pvp/TigerDragonProxy.h"

#include "config/StaticGroup.h"
#include "config/records/CommonTaskPo.h"
#include "features/activities/ActivityNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/OwnNotes.h"
#include "util/Lists.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterMgr.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneCommand.h"

namespace G {

void TigerDragonProxy::Init() {
  // No message number is given: the parameter type of each handler tells which message it takes.
  On(&TigerDragonProxy::OnScore);
  On(&TigerDragonProxy::OnChests);
  On(&TigerDragonProxy::OnJoined);
  On(&TigerDragonProxy::OnProgress);
  On(&TigerDragonProxy::OnCampChanged);
  On(&TigerDragonProxy::OnTasks);
  DataModelManager::RegisterDataModel(this);
}

Row<CampBattlePo> TigerDragonProxy::GetCampBattlePoByType(int type) {
  return FirstWhere(All<CampBattlePo>(), [&](Row<CampBattlePo> row) { return row->type == type; });
}

Row<CommonTaskPo> TigerDragonProxy::GetCommonTaskPoByTaskId(int taskId) {
  constexpr int kOfThisBattle = 1;
  return FirstWhere(All<CommonTaskPo>(), [&](Row<CommonTaskPo> task) {
    // Both tests are needed: a task of another function type is passed over even if its id
    // matches.
    return task->functionType == kOfThisBattle && task->taskId == taskId;
  });
}

// Looks at the taken flags alone and ignores the score. With chest 1 taken it gives 2, reached or
// not; with all taken it gives none.
std::optional<int> TigerDragonProxy::FirstUntaken() const {
  for (int chest = 1; chest <= kChests; ++chest) {
    if (!IsTaken(chest)) return chest;
  }
  return {};
}

// With thresholds 100, 300 and 900, a score of 500 and chest 1 taken, this gives 2. Once 2 is
// taken as well it gives none, as 900 is not reached.
std::optional<int> TigerDragonProxy::FirstDue() const {
  for (int chest = 1; chest <= kChests; ++chest) {
    if (IsDue(chest)) return chest;
  }
  return {};
}

void TigerDragonProxy::OnJoined(const msg::S2CJoinCampBattle& battle) {
  campBattleTask = battle.campBattleTask;
  SendNotification(NotificationConstant::SHOW_CAMPBATTLE_TASK);
  SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, kActivity);  // nobody is asked to go where he is
}

void TigerDragonProxy::OnProgress(const msg::S2CCampBattleTaskProgress& progress) {
  for (auto& task : campBattleTask) {
    // Copies the progress alone. An id that is not in the list changes no task, though the
    // notification still goes out.
    if (task.taskId == progress.campBattleTask->taskId) task.progress = progress.campBattleTask->progress;
  }
  SendNotification(NotificationConstant::UPDATE_CAMPBATTLE_TASK);
}

// The first score after a login may be at the cap already, and is no reason to leave.
void TigerDragonProxy::OnScore(const msg::S2CCampBattleScore& score) {
  const auto cap = GetCampBattlePoByType(kCap);
  // Without a cap row the message is dropped: the score stays as it was and nobody is notified.
  if (!cap) return;
  // Fires on crossing the cap, not on being there. With a cap of 1000, going from 950 to 1000 asks
  // the player to leave; 1000 to 1010 and 0 to 1000 do not.
  if (campBattleScore >= 1 && campBattleScore < cap->value && score.campBattleScore >= cap->value) {
    SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE, "TigerDragonLimit");
  }
  // Must follow the test above, which compares the old score with the new one.
  campBattleScore = score.campBattleScore;
  SendNotification(NotificationConstant::UPDATE_TIGER_DRAGON_SCORE);
}

void TigerDragonProxy::OnChests(const msg::S2CCampBattleMsg& chests) {
  // Index 0 holds chest 1.
  taken_ = {chests.award1State, chests.award2State, chests.award3State};
  SendNotification(NotificationConstant::UPDATE_TIGER_DRAGON_AWARD);
}

void TigerDragonProxy::OnCampChanged(const msg::S2CCampRefresh& change) {
  const auto character = Message::NamedCharacter("mapCamp", change.uid);
  if (!character) return;
  // Written before both refreshes, so that they run with the new camp.
  character->characterVo->camp = change.camp;
  CharacterMgr::resetRolesInfoBar();
  CharacterWrap::RefreshAllIdentityType();
}

}  // namespace G
