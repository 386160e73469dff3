/*
 * Asks the server about the experience trial, keeps its latest answer and works out whether the
 * player can go on. Init has to run first, since it subscribes the handler for the answers. The
 * handler stores the record and the floor before it notifies the views and updates the red points,
 * because these read the proxy.
 */
#include "features/dungeons/ExpTrialProxy.h"

#include "config/StaticGroup.h"
#include "config/records/ExpChallengePo.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Dungeons.h"
#include "util/DebugUtil.h"

namespace G {

void ExpTrialProxy::Init() {
  On(&ExpTrialProxy::ExpShilianCurInfo);
  DataModelManager::RegisterDataModel(this);
}

void ExpTrialProxy::SendExpShilianCurInfo(int status) {
  Send(msg::C2SExpShilianCurInfo{.clientReceiveStatus = status});
}

std::array<ExpTrialProxy::Star, ExpTrialProxy::kStars> ExpTrialProxy::StarsOf(const ExpChallengePo& floor) {
  // Turns the row's numbered columns into an array: star 1 is at index 0, star 5 at index 4.
  return {{
      {floor.powerLv1, floor.monsterNum1, floor.expAward1, floor.otherAward1},
      {floor.powerLv2, floor.monsterNum2, floor.expAward2, floor.otherAward2},
      {floor.powerLv3, floor.monsterNum3, floor.expAward3, floor.otherAward3},
      {floor.powerLv4, floor.monsterNum4, floor.expAward4, floor.otherAward4},
      {floor.powerLv5, floor.monsterNum5, floor.expAward5, floor.otherAward5},
  }};
}

Row<ExpChallengePo> ExpTrialProxy::Floor() const { return Find<ExpChallengePo>(curFloor); }

Row<ExpChallengePo> ExpTrialProxy::NextFloor() const { return Find<ExpChallengePo>(curFloor + 1); }

// Without an answer from the server this is false, which makes CanAdvance true.
bool ExpTrialProxy::HasAllStars() const { return expShilianCurInfo && expShilianCurInfo->maxStar >= kStars; }

bool ExpTrialProxy::CanAdvance() const {
  // With maxStar 4 the player can go on here. With 5 it takes a next floor: if its playerLv is 60,
  // level 59 is refused and 60 is enough.
  if (!HasAllStars()) return true;
  const auto next = NextFloor();
  return next && MyRole().level >= next->playerLv;
}

bool ExpTrialProxy::RedPoint() const {
  const auto trial = Find<GameSystemPo>(ActivityId::kExpTrial);
  return trial && MyRole().level >= trial->openLv && CanAdvance();
}

void ExpTrialProxy::ExpShilianCurInfo(const Ptr<msg::S2CExpShilianCurInfo>& info) {
  DebugUtil::log("响应 当前经验试炼副本信息", DebugUtil::INFO);
  expShilianCurInfo = info;
  curFloor = info->curFloor;
  // Other status values skip both branches and still refresh the views and red points below.
  if (info->clientReceiveStatus == kFetch) {
    SendNotification(NotificationConstant::OPEN_EXPTRIAL_VIEW, kAnswered);
    SendNotification(NotificationConstant::ACTIVITY_NUMER_UPDATE);
  } else if (info->clientReceiveStatus == kRunEnded) {
    SendNotification(NotificationConstant::FINISH_EXP_SHILIANRAID);
  }
  SendNotification(NotificationConstant::EXP_SHILIAN_CUR_INFO);
  RedPointMgr::UpdatePoint(RedPointType::EXPTRIAL);
  RedPointMgr::UpdatePoint(RedPointType::ACTIVITY_NORMAL);
}

}  // namespace G
