/*
 * Holds the state of a camp battle and announces its changes. The Receive methods that take a
 * number store it before they send their note, so a listener can read the new value from the
 * proxy.
 */
#include "features/pvp/CampPVPProxy.h"

#include "features/pvp/OwnNotes.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

// Goes back to the values of a new proxy, with the level at 1, and sends no note.
void CampPVPProxy::Reset() {
  m_curLevel = 1;
  m_curKillNum = m_curDeathNum = m_blueTowerNum = m_redTowerNum = 0;
}

void CampPVPProxy::ReceiveStart() {
  Tip(21800312);
  SendNotification(NotificationConstant::CAMP_PVP_START);
}

void CampPVPProxy::ReceiveEnd() { SendNotification(NotificationConstant::CAMP_PVP_END); }

void CampPVPProxy::ReceiveLevel(int level) {
  m_curLevel = level;
  SendNotification(NotificationConstant::CAMP_PVP_REFRESH_LEVEL);
}

void CampPVPProxy::ReceiveKillNum(int killNum) {
  m_curKillNum = killNum;
  SendNotification(NotificationConstant::CAMP_PVP_REFRESH_KILL);
}

void CampPVPProxy::ReceiveDeathNum(int deathNum) {
  m_curDeathNum = deathNum;
  SendNotification(NotificationConstant::CAMP_PVP_REFRESH_DEATH);
}

void CampPVPProxy::RefreshTowerNum(int type, int num) {
  if (type == kBlueTower) {
    m_blueTowerNum = num;
  } else if (type == kRedTower) {
    m_redTowerNum = num;
  } else {
    // An unknown type changes neither count and is logged. The note below still goes out with that
    // type, so listeners should compare it with the two constants.
    DebugUtil::log(Format("wrong tower type: {0}", type), DebugUtil::INFO);
  }
  SendNotification(NotificationConstant::CAMP_PVP_REFRESH_TOWER_NUM, type);
}

}  // namespace G
