/*
 * Sends the player's requests in the guild wars and acts on those reports that need more than
 * storing. The handlers in GuildBattlePreMessage.cpp call in with decoded records; the methods
 * here store them with `Keep` and then notify, in that order, so that a view finds the new data.
 * Which notes go out depends on the flags of `YULActivityProxy`, which the status handler sets
 * before it calls `status`.
 */
#include "features/guildbattles/GuildBattlePreProxy.h"

#include "features/activities/YULActivityProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/pvp/TipKillStreak.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/PopTips.h"
#include "ui/dialogs/TipByCode.h"

namespace G {

Ref<GuildBattlePreProxy> GuildBattlePreProxy::Instance() { return EmberFacade::Proxy<GuildBattlePreProxy>(); }

void GuildBattlePreProxy::ShowNetwork() {
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
}

void GuildBattlePreProxy::HideNetwork() { ActivityIndicator::HideActivityIndicatorView(); }

void GuildBattlePreProxy::sendWaitEnter() { Request(ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_ENTER); }

void GuildBattlePreProxy::sendWaitView() { Request(ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEW); }

void GuildBattlePreProxy::sendWaitViewAllScore() { Request(ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE); }

void GuildBattlePreProxy::sendLeaveWaitMap() { Request(ProtocolIn::CMD_GUILDBATTLEPRE_LEAVEWAITMAP); }

void GuildBattlePreProxy::sendLeave() { Request(ProtocolIn::CMD_GUILDBATTLEPRE_LEAVE); }

void GuildBattlePreProxy::waitEnter(int errorResult) {
  // Codes 2, 3 and 4 share one tip; other codes pass silently.
  if (errorResult >= 2 && errorResult <= 4) Tip(22500044);
}

void GuildBattlePreProxy::waitViewAllScore(const GuildBattlePreWaitViewAllScoreVo& vo) {
  // Only 1 is a success. Otherwise the list stored before stays and no view is told.
  if (vo.result != 1) {
    TipByCode(vo.result, {{2, 22500045}, {3, 22500046}});
    return;
  }
  Keep(&GuildWarsReports::guildBattlePreWaitViewAllScoreVo, vo);
  SendNotification(NotificationConstant::GANG_WARS_UPDATE_GONGXIAN_INFO);
}

void GuildBattlePreProxy::killInfo(const GuildBattlePreKillInfoVo& vo) {
  constexpr int kFirstGuild = 1;
  Keep(&GuildWarsReports::guildBattlePreKillInfoVo, vo);
  // Until an enter report has come there is no score to update. `teamKillNum` is a total and not a
  // step: camp 1 with 7 sets `killNum1` to 7, another camp sets `killNum2`.
  if (const auto& battle = guildBattlePreEnterInfoVo) {
    (vo.campKiller == kFirstGuild ? battle->killNum1 : battle->killNum2) = vo.teamKillNum;
  }
  SendNotification(NotificationConstant::GANG_WARS_UPDATE_BATTLE_SHOW_INFO);
  TipKillStreak(vo.continueKillNum, vo.playerName1);
  const auto role = RoleInfoProxy::Instance()->roleBaseInfo;
  // Goes on only in the final, and only if the one killed is the player, who is known by name. The
  // role may be missing, so it is tested before its name is read.
  if (!YULActivityProxy::Instance()->isOpenGangWarsFinal || !role || role->name() != vo.playerName2) return;
  // Stored before the note, so that the revival view can name the killer.
  guildBattleFinalBattleKillerName = vo.playerName1;
  SendNotification(NotificationConstant::GANG_WARS_FINAL_BATTLE_START_REVIVE_TIME);
}

void GuildBattlePreProxy::status(const GuildBattlePreStatusVo& vo) {
  constexpr int kPaired = 0, kFighting = 1;
  Keep(&GuildWarsReports::guildBattlePreStatusVo, vo);
  const auto activities = YULActivityProxy::Instance();
  // The final is asked first. There only 0 and 1 send a note, other values are just stored; in the
  // preliminary any status refreshes the time.
  if (activities->isOpenGangWarsFinal) {
    if (vo.status == kFighting) SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_BATTLE_TIME_INFO);
    if (vo.status == kPaired) SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_PK_INFO);
  } else if (activities->isOpenGangWarsPre) {
    SendNotification(NotificationConstant::GANG_WARS_UPDATE_BATTLE_TIME);
  }
}

}  // namespace G
