/*
 * Keeps how many rewards can be bought back for each activity and finds the reward row that fits
 * the player. One server message fills the counts, another the highest dungeon level of each
 * activity. GetAwardFindInfo compares the configured rows with the role's level, the trial floor
 * or that dungeon level.
 */
#include "features/welfare/AwardFindProxy.h"

#include "config/StaticGroup.h"
#include "config/records/AwardRetrievePo.h"
#include "config/records/DungeonPo.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OwnNotes.h"
#include "net/messages/SideDungeons.h"
#include "net/messages/Welfare.h"
#include "util/Lists.h"

namespace G {

void AwardFindProxy::Init() {
  On(&AwardFindProxy::GetAwardRetrieveList);
  On(&AwardFindProxy::GetDungeonList);
  DataModelManager::RegisterDataModel(this);
}

void AwardFindProxy::Reset() {
  data.clear();
  dicDungeonLv.clear();
  firstShow = false;
}

int AwardFindProxy::GetReceiveNum(int activityId) const {
  const int* left = data.Find(activityId);
  return left ? *left : 0;
}

bool AwardFindProxy::IsFind() const {
  return std::ranges::any_of(data, [](const auto& activity) { return activity.second > 0; });
}

Row<AwardRetrievePo> AwardFindProxy::GetAwardFindInfo(int activityId) const {
  const auto rows = Where(All<AwardRetrievePo>(), [activityId](auto row) { return row->systemId == activityId; });
  // The first row's type decides for all rows of the activity.
  const int level = rows.empty() ? 0 : DecidingLevel(*rows.front());
  Row<AwardRetrievePo> fitting;
  for (const auto row : rows) {
    // Relies on rows that rise in minLevel. With 1, 50 and 80, level 60 gives the row of 50; a
    // level below the first row gives none.
    if (row->minLevel > level) break;
    fitting = row;
  }
  return fitting;
}

void AwardFindProxy::SendAwardRetrieveFetch(int id, int num) {
  Send(msg::C2SAwardRetrieveFetch{.data = New<msg::KvIntInt>(msg::KvIntInt{.key = id, .value = num})});
}

int AwardFindProxy::DecidingLevel(const AwardRetrievePo& row) const {
  switch (row.type) {
    case kRoleLevel:
      return MyRole().level;
    case kTrialFloor:
      return ExpTrialProxy::Instance().CurFloor();
    case kDungeonLevel:
      return ValueOr(dicDungeonLv, row.systemId);
    default:
      return 0;
  }
}

void AwardFindProxy::GetAwardRetrieveList(const msg::S2CAwardRetrieveList& list) {
  // Without isClear the list is merged: activities it names are overwritten and the rest stay.
  if (list.isClear) data.clear();
  for (const auto& activity : list.data) data.Set(activity.key, activity.value);
  const bool asksForFloor = std::ranges::any_of(
      All<AwardRetrievePo>(), [&](const auto& row) { return row->type == kTrialFloor && data.Find(row->systemId); });
  // A floor of 0 counts as not known yet, so it is asked for only when a listed activity depends
  // on it.
  if (asksForFloor && ExpTrialProxy::Instance().CurFloor() == 0) {
    ExpTrialProxy::SendExpShilianCurInfo(ExpTrialProxy::kFetch);
  }
  SendNotification(NotificationConstant::UPDATE_AWARDFIND_INFO);
}

void AwardFindProxy::GetDungeonList(const msg::S2CDungeonList& list) {
  for (const auto& entry : list.dungeonId) {
    const auto dungeon = G::Find<DungeonPo>(entry.key);
    if (!dungeon) continue;
    int& level = dicDungeonLv[dungeon->gameSystemId];
    // A new entry starts at 0, so levels 30, 50 and 40 leave 50, also across several messages.
    level = std::max(level, dungeon->needLv);
  }
}

}  // namespace G
