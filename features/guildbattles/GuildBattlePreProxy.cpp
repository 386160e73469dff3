#include "features/guildbattles/GuildBattlePreProxy.h"

#include "features/activities/YULActivityProxy.h"
#include "features/pvp/TipKillStreak.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "framework/NotificationConstant.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/ActivityIndicator.h"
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
  if (errorResult >= 2 && errorResult <= 4) Tip(22500044);
}

void GuildBattlePreProxy::waitCount(const GuildBattlePreWaitCountVo& vo) {
  guildBattlePreWaitCountVo = New<GuildBattlePreWaitCountVo>(vo);
  SendNotification(NotificationConstant::GANG_WARS_UPDATE_INFO);
}

void GuildBattlePreProxy::waitView(const GuildBattlePreWaitViewVo& vo) {
  guildBattlePreWaitViewVo = New<GuildBattlePreWaitViewVo>(vo);
  SendNotification(NotificationConstant::GANG_WARS_UPDATE_JIFEN_INFO);
}

void GuildBattlePreProxy::waitViewAllScore(const GuildBattlePreWaitViewAllScoreVo& vo) {
  if (vo.result != 1) {
    TipByCode(vo.result, {{2, 22500045}, {3, 22500046}});
    return;
  }
  guildBattlePreWaitViewAllScoreVo = New<GuildBattlePreWaitViewAllScoreVo>(vo);
  SendNotification(NotificationConstant::GANG_WARS_UPDATE_GONGXIAN_INFO);
}

void GuildBattlePreProxy::pkInfo(const GuildBattlePrePkInfoVo& vo) {
  guildBattlePrePkInfoVo = New<GuildBattlePrePkInfoVo>(vo);
  SendNotification(NotificationConstant::GANG_WARS_BATTLE_INFO_UI);
}

void GuildBattlePreProxy::enterInfo(const GuildBattlePreEnterInfoVo& vo) {
  guildBattlePreEnterInfoVo = New<GuildBattlePreEnterInfoVo>(vo);
  SendNotification(NotificationConstant::GANG_WARS_UPDATE_BATTLE_INFO);
}

void GuildBattlePreProxy::killInfo(const GuildBattlePreKillInfoVo& vo) {
  constexpr int kFirstGuild = 1;
  guildBattlePreKillInfoVo = New<GuildBattlePreKillInfoVo>(vo);
  if (const auto& battle = guildBattlePreEnterInfoVo) {
    (vo.campKiller == kFirstGuild ? battle->killNum1 : battle->killNum2) = vo.teamKillNum;
  }
  SendNotification(NotificationConstant::GANG_WARS_UPDATE_BATTLE_SHOW_INFO);
  TipKillStreak(vo.continueKillNum, vo.playerName1);
  const auto role = RoleInfoProxy::Instance()->roleBaseInfo;
  if (!YULActivityProxy::Instance()->isOpenGangWarsFinal || !role || role->name() != vo.playerName2) return;
  guildBattleFinalBattleKillerName = vo.playerName1;
  SendNotification(NotificationConstant::GANG_WARS_FINAL_BATTLE_START_REVIVE_TIME);
}

void GuildBattlePreProxy::thisTimeResultInfo(const GuildBattlePreThisTimeResultInfoVo& vo) {
  guildBattlePreThisTimeResultInfoVo = New<GuildBattlePreThisTimeResultInfoVo>(vo);
  SendNotification(NotificationConstant::GANG_WARS_BATTLE_RESULT_UI);
}

void GuildBattlePreProxy::dayResult(const GuildBattlePreDayResultVo& vo) {
  guildBattlePreDayResultVo = New<GuildBattlePreDayResultVo>(vo);
  SendNotification(NotificationConstant::GANG_WARS_OPEN_UI);
  SendNotification(NotificationConstant::GANG_WARS_BATTLE_RESULT_CLOSE_UI);
}

void GuildBattlePreProxy::status(const GuildBattlePreStatusVo& vo) {
  constexpr int kPaired = 0, kFighting = 1;
  guildBattlePreStatusVo = New<GuildBattlePreStatusVo>(vo);
  const auto activities = YULActivityProxy::Instance();
  if (activities->isOpenGangWarsFinal) {
    if (vo.status == kFighting) SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_BATTLE_TIME_INFO);
    if (vo.status == kPaired) SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_PK_INFO);
  } else if (activities->isOpenGangWarsPre) {
    SendNotification(NotificationConstant::GANG_WARS_UPDATE_BATTLE_TIME);
  }
}

void GuildBattlePreProxy::camp(const GuildBattlePreCampVo& vo) { guildBattlePreCampVo = New<GuildBattlePreCampVo>(vo); }

}  // namespace G
