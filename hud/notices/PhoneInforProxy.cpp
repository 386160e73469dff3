/*
 * Polls battery and signal on two repeating cooldowns and announces what it reads. `Poll` starts a
 * cooldown and hooks a reader to its ticks; the battery reader speaks only of a changed level, the
 * signal reader at each reading.
 */
#include "hud/notices/PhoneInforProxy.h"

#include "hud/OwnNotes.h"
#include "util/host/JARUtility.h"
#include "world/combat/GameCDMgr.h"

namespace G {

// -199 to -71 is LOW, -70 to -51 Medium and -50 to 0 GOOD; a value outside that range gives NONE.
PhoneInforProxy::Signal PhoneInforProxy::convertSignal(int value) {
  constexpr int kLow = -199, kMedium = -70, kGood = -50;  // the weakest of each
  if (value < kLow || value > 0) return Signal::NONE;
  if (value < kMedium) return Signal::LOW;
  return value < kGood ? Signal::Medium : Signal::GOOD;
}

void PhoneInforProxy::setBattery() { Poll(GameCDMgr::refreshBatteryCD, 60, &PhoneInforProxy::ReadBattery); }

// Also reads once directly, so the first announcement doesn't wait for a tick.
void PhoneInforProxy::setSignal() { ReadSignal(*Poll(GameCDMgr::refreshSignalCD, 30, &PhoneInforProxy::ReadSignal)); }

Ptr<GameCD> PhoneInforProxy::Poll(int key, float seconds, void (PhoneInforProxy::*read)(GameCD&)) {
  const auto cooldown = GameCDMgr::getInstance().startCDTimer(key, GameCDMgr::permanentCD, seconds);
  cooldown->addTimeTickListener(RefTo(this), {this, read});
  return cooldown;
}

void PhoneInforProxy::ReadBattery(GameCD&) {
  const int level = JARUtility::monitorBatteryLevel();
  if (std::exchange(battery, level) != level) SendNotification(NotificationConstant::BATTERY_VALUE_CHANGE, level);
}

void PhoneInforProxy::ReadSignal(GameCD&) {
  SendNotification(NotificationConstant::SIGNAL_CHANGE, convertSignal(JARUtility::ObtainWifiInfo()));
}

}  // namespace G
