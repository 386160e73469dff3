/*
 * Passes the battle's messages on as notifications that show or hide its panels, and sends the
 * player's two requests. Responses with data copy it into a new object for the notification,
 * because the reference they get belongs to the caller. Panels that replace others are shown only
 * after the hide notifications have gone out. The joined camp and the wave numbers are the only
 * state, which is why just the responses that store them need an instance.
 */
#include "features/events/ActivityHundredProxy.h"

#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/helpers/Localized.h"

namespace G {

namespace N = NotificationConstant;

void ActivityHundredProxy::requestBaiqiMapEnter() { Request(ProtocolIn::CMD_BAIQI_MAP_ENTER); }

void ActivityHundredProxy::requestBaiqiRankInfo(int camp) { Request(ProtocolIn::CMD_BAIQI_RANK_INFO, camp); }

void ActivityHundredProxy::responseBaiqiCampInfo(const ActivityHundredCampInfoVO& info) {
  // Stored before the time is checked, so the waves are up to date even when no panel is shown.
  // The camp in info is only passed on; the field camp is left to responseBaiqiRaidCamp.
  wave = info.wave;
  allWave = info.allWave;
  // With 0 seconds or less a message box takes the place of the panel; from 1 on the panel is
  // shown.
  if (info.leftTime < 1) return Tell(21800296);
  SendNotification(N::SHOW_ACTIVITY_HUNDRED_CAMPINFO, New<ActivityHundredCampInfoVO>(info));
}

void ActivityHundredProxy::responseBaiqiWaveInfo(const ActivityHundredWaveInfoVO& info) {
  // This also hides an earlier wave report, so it must come before the new one is shown, or it
  // would take that away too.
  HideReports();
  SendNotification(N::SHOW_ACTIVITY_HUNDRED_WAVEINFO, New<ActivityHundredWaveInfoVO>(info));
}

void ActivityHundredProxy::responseBaiqiRaidMonsterInfo(const ActivityHundredRaidMonsterInfoVO& info) {
  SendNotification(N::SHOW_ACTIVITY_HUNDRED_MONSTERINFO, New<ActivityHundredRaidMonsterInfoVO>(info));
}

void ActivityHundredProxy::responseBaiqiRankInfo(const ActivityHundredRankInfoVO& ranking) {
  SendNotification(N::SHOW_ACTIVITY_HUNDRED_RANKINFO, New<ActivityHundredRankInfoVO>(ranking));
}

void ActivityHundredProxy::responseBaiqiResultInfo(const ActivityHundredRankInfoVO& ranking) {
  HideReports();
  SendNotification(N::SHOW_ACTIVITY_HUNDRED_RESULTINFO, New<ActivityHundredRankInfoVO>(ranking));
}

void ActivityHundredProxy::responseBaiqiRaidMatch(const ActivityHundredRaidMatchVO& match) {
  SendNotification(N::HIDE_ACTIVITY_HUNDRED_CAMPINFO_1);
  SendNotification(N::SHOW_ACTIVITY_HUNDRED_RAIDMATCH, New<ActivityHundredRaidMatchVO>(match));
}

void ActivityHundredProxy::responseBaiqiRaidEmpty() {
  Tell(21800297);
  SendNotification(N::HIDE_ACTIVITY_HUNDRED_CAMPINFO_1);
  SendNotification(N::HIDE_ACTIVITY_HUNDRED_JOINCAMP);
}

void ActivityHundredProxy::responseBaiqiRaidCamp(int joined) {
  // Set before the notification, so that a receiver which reads camp finds the new value.
  camp = joined;
  SendNotification(N::SHOW_ACTIVITY_HUNDRED_JOINCAMP, joined);
}

void ActivityHundredProxy::leaveCamp() {
  // Hides all seven panels that this proxy can show. The stored camp and waves stay until a later
  // message or Reset changes them.
  for (const NoteName<>& hide :
       {N::HIDE_ACTIVITY_HUNDRED_JOINCAMP, N::HIDE_ACTIVITY_HUNDRED_CAMPINFO_1, N::HIDE_ACTIVITY_HUNDRED_RAIDMATCH,
        N::HIDE_ACTIVITY_HUNDRED_RANKINFO, N::HIDE_ACTIVITY_HUNDRED_RESULTINFO, N::HIDE_ACTIVITY_HUNDRED_WAVEINFO,
        N::HIDE_ACTIVITY_HUNDRED_MONSTERINFO}) {
    SendNotification(hide);
  }
}

void ActivityHundredProxy::HideReports() {
  SendNotification(N::HIDE_ACTIVITY_HUNDRED_WAVEINFO);
  SendNotification(N::HIDE_ACTIVITY_HUNDRED_RESULTINFO);
  SendNotification(N::HIDE_ACTIVITY_HUNDRED_CAMPINFO_1);
}

void ActivityHundredProxy::Tell(int textId) {
  MessageBox::Show({.title = Localized(21800295), .msg = Localized(textId)});
}

}  // namespace G
