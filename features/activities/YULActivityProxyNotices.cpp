// The notices of the main screen, and the switches that allow them.

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "engine/device/Preferences.h"
#include "engine/scene/Clock.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OpeningHours.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamWindowModes.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

// Switches.

bool YULActivityProxy::getNotifyState(int id) {
  // An id without a row, or a row whose openWarn is 0, reads as off whatever the player saved. A
  // switch that was never saved reads as on.
  const auto row = Find<GameSystemPo>(id);
  return row && row->openWarn != 0 && engine::Preferences::Int(SwitchKey(KeyNotify, id), kSwitchOn) == kSwitchOn;
}

// Unlike getNotifyState this doesn't look for a row, so an unknown id with nothing saved reads as
// on.
bool YULActivityProxy::getPushState(int id) {
  return engine::Preferences::Int(SwitchKey(KeyPush, id), kSwitchOn) == kSwitchOn;
}

void YULActivityProxy::saveNotifyState(int id, bool value) {
  // Saved before the calls below, so that whatever reads the switch from there on gets the new
  // value.
  engine::Preferences::SetInt(SwitchKey(KeyNotify, id), value ? kSwitchOn : kSwitchOff);
  const auto vo = getActivityVO(id);
  updateNotifyState(*vo);
  SendNotification(NotificationConstant::ACTIVITY_NOTIFY_ITEM_UPDATE, vo);
}

void YULActivityProxy::updateAllNotifyAndPushState(const Activities& list) {
  for (const auto& vo : list) {
    updateNotifyState(*vo);
    updatePushState(*vo);
  }
}

std::string YULActivityProxy::SwitchKey(std::string_view kind, int id) {
  // The role id leads the key, so two characters on one device keep separate switches: role 7 and
  // activity 5101 give 7, then the kind, then 5101. Changing this order would lose touch with the
  // switches already saved.
  return Format("{0}{1}{2}", MyRole().roleid, kind, id);
}

// Notices.

ActivityNotices YULActivityProxy::getNotifyMessageInLv(const ActivityNotices& list) {
  // A missing list becomes an empty one, because NoticesToShow dereferences the result without a
  // check.
  if (!list) return ActivityNotices(std::vector<ActivityNotices::Element>());
  return Where(*list, [](const auto& notice) {
    // Team notices carry kTeamId in place of an activity's id, so the level check can't apply to
    // them.
    return notice->notifyType == NotifyMessageType::Team || activityInLv(notice->id);
  });
}

int YULActivityProxy::sortNotifyMessage(const Ptr<ActivityNotifyMessageVo>& a, const Ptr<ActivityNotifyMessageVo>& b) {
  return Compare(a->sortScore, b->sortScore);
}

ActivityNotices YULActivityProxy::NoticesToShow() const {
  const auto notices = getNotifyMessageInLv(listNotifyMessage);
  // Sorts the filtered list and leaves listNotifyMessage newest first. The sort is stable, so
  // notices with equal scores keep that order.
  StableSort(*notices, sortNotifyMessage);
  return notices;
}

std::function<void(int)> YULActivityProxy::getNotifyAction(NotifyMessageType type) {
  if (type == NotifyMessageType::Activity) return activityGoTo;
  if (type != NotifyMessageType::Team) return [](int) { Tip(21800637); };
  return [](int) {
    // The team panel opens first and the list of applicants follows it, but only when somebody has
    // applied.
    SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, TeamPlat::Self);
    if (TeamProxy::Instance()->GetApplyPlayers().empty()) return;
    SendNotification(NotificationConstant::OPEN_TEAMAPPLYLISTPANEL, TeamApplyListPlat::Team);
  };
}

void YULActivityProxy::addActNotifyMessage(NotifyMessageType type, int id) {
  const bool wanted = getNotifyState(id) && activityInRecommendTimes(id) && activityGuildCheck(id) && getPushState(id);
  // The nine towers pass whatever the switches, times and guild say. For other ids getNotifyState
  // has already proved that the row exists, which addNotifyMessageByType relies on for the score.
  if (wanted || id == ActivityId::kNineTowers) addNotifyMessageByType(type, id);
}

// Keeps at most one notice for each id. Team notices all share kTeamId, so a second one replaces
// the first, whatever id was passed. For other types the id must have a row, as its position
// becomes the score.
void YULActivityProxy::addNotifyMessageByType(NotifyMessageType type, int id) {
  using Notice = ActivityNotifyMessageVo;
  const bool isTeam = type == NotifyMessageType::Team;
  const auto notice = New<Notice>(Notice{
      .id = isTeam ? Notice::kTeamId : id,
      .notifyTime = GameApp::convertToDateTime(engine::Clock::UtcNow()),
      .notifyType = type,
      .action = getNotifyAction(type),
      .closeAction = [type, id] { Instance()->clearNotifyMessage(type, id); },
      .sortScore = isTeam ? Notice::kTeamScore : Find<GameSystemPo>(id)->position,
  });
  if (!listNotifyMessage) listNotifyMessage = std::vector<Ptr<Notice>>();
  std::erase_if(*listNotifyMessage, [&](const auto& old) { return old->id == notice->id; });
  listNotifyMessage->insert(listNotifyMessage.begin(), notice);
  SendNotification(NotificationConstant::ACTIVITY_NOTIFY_ADD, id);
}

void YULActivityProxy::clearNotifyMessage(NotifyMessageType type, int id) {
  if (!listNotifyMessage) return;
  // The same change of id as when the notice was added, so a close action may pass the id it was
  // created with.
  if (type == NotifyMessageType::Team) id = ActivityNotifyMessageVo::kTeamId;
  std::erase_if(*listNotifyMessage, [&](const auto& notice) { return notice->notifyType == type && notice->id == id; });
  SendNotification(NotificationConstant::ACTIVITY_NOTIFY_DEL, id);  // a view may show one that is gone
}

void YULActivityProxy::clearNotifyMessage() {
  // Sends nothing, so the caller must tell the views itself, as updateActivityInfoAtFiveClock
  // does.
  if (listNotifyMessage) listNotifyMessage->clear();
}

void YULActivityProxy::clearActivityNotifyMessage() {
  for (const auto& vo : Where(getListActivityVO(), &ActivityVO::recommendTimesMeet)) {
    if (vo->id != ActivityId::kNineTowers) clearNotifyMessage(NotifyMessageType::Activity, vo->id);
  }
}

// The server's day begins at five, and it then sends the new counts.
void YULActivityProxy::updateActivityInfoAtFiveClock() {
  constexpr int kFive = 5 * 60, kEarly = 1, kLate = 10;  // minutes
  // 23 hours in milliseconds. The window runs from 4:59 to 5:10, so a reset at 5:10 and the next
  // at 4:59 lie 23 hours and 49 minutes apart and both count, while a second call within the same
  // window is dropped.
  constexpr std::int64_t kLeastGap = DateTime::kDay / 24 * 23;
  const DateTime now = GameApp::getDateTime();
  if (!GameApp::IsTimeKnown() || !OpeningHours::IsBetween(now, kFive - kEarly, kFive + kLate)) return;
  if (now - lastUpdateTime <= kLeastGap) return;
  lastUpdateTime = now;
  clearNotifyMessage();
  SendNotification(NotificationConstant::ACTIVITY_NOTIFY_MESSAGE_ITEM_UPDATE, 0);
  const auto summon = PetSummonProxy::Instance().Summons().At(PetSummonType::Normal);
  // Refills the free summons locally, without waiting for the server's counts.
  summon->SetRestFreeCountDay(summon->maxFreeCountDay);
}

}  // namespace G
