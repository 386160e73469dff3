/*
 * Sends the gold tower's requests through MainDungeonProxy and passes the server's floor numbers
 * on to the panels unchanged.
 */
#include "features/dungeons/GoldCopyProxy.h"

#include "config/records/SystemParamPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"

namespace G {

void GoldCopyProxy::RequestEnterCopy() {
  constexpr int kDungeonParam = 44;
  const int dungeon = ParamInt(kDungeonParam);
  // A parameter of 0 or less sends no request and gives the player no notice.
  if (dungeon > 0) MainDungeonProxy::TeamEnterRaidApply(MainDungeonProxy::GetTeamID(), dungeon);
}

void GoldCopyProxy::RequestDungeontExit() {
  MainDungeonProxy::RequestLeave();
  // The panel closes right after the request, without waiting for an answer.
  SendNotification(NotificationConstant::ACTIVITY_GOLDCOPY_CLOSE_UI);
}

void GoldCopyProxy::ResponseTowerInfo(int floor) {
  SendNotification(NotificationConstant::ACTIVITY_GOLDCOPY_OPEN_UI, floor);
}

void GoldCopyProxy::ResponseTowerFinish(int floor) {
  SendNotification(NotificationConstant::ACTIVITY_GOLDCOPY_NEXT_FLOOR, floor);
}

}  // namespace G
