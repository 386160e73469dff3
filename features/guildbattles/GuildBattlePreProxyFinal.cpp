/*
 * Sends the requests of the final and turns the server's answers into kept reports, tips and
 * notifications. Handlers store or patch data before they notify, since many of the notifications
 * carry no data and leave listeners to read the proxy. The entry report stored by `FinalEnter` is
 * patched afterwards by the revive and player count handlers, which therefore check that it
 * exists. The waiting count treats the final's info report the same way.
 */
#include "config/helpers/ShownName.h"
#include "config/records/SystemParamPo.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/TipByCode.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void GuildBattlePreProxy::sendFinalWaitEnter() { Request(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER); }

void GuildBattlePreProxy::sendFinalWaitView() { Request(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_VIEW); }

void GuildBattlePreProxy::sendFinalWaitKickOut(int uid) { Request(ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_KICKOUT, uid); }

void GuildBattlePreProxy::sendFinalGetRelivePoint() { Request(ProtocolIn::CMD_GUILDBATTLEFINAL_GETRELIVEPOINT); }

void GuildBattlePreProxy::sendFinalGetSmallMap() { Request(ProtocolIn::CMD_GUILDBATTLEFINAL_GETSMALLMAP); }

// The argument alone picks this overload, and it sends the praise command, not the map command;
// dropping the argument at a call changes the request without an error.
void GuildBattlePreProxy::sendFinalGetSmallMap(std::int64_t roleid) {
  Request(ProtocolIn::CMD_GUILDBATTLEFINAL_PRAISE, roleid);
}

void GuildBattlePreProxy::FinalWaitEnter(int errorResult, int time) {
  constexpr int kMustWait = 9;
  // Code 9 is handled first because its text needs `time`; the table below has no entry for it.
  if (errorResult == kMustWait) return Tip(22500055, time);
  // Codes 2 to 5 share one text, and the others listed have their own.
  TipByCode(errorResult, {{2, 22500044},
                          {3, 22500044},
                          {4, 22500044},
                          {5, 22500044},
                          {6, 22500052},
                          {7, 22500053},
                          {8, 22500054},
                          {10, 22500056}});
}

void GuildBattlePreProxy::FinalWaitView(std::vector<GuildBattleFinalInfoPlayerVo> players) {
  guildBattleFinalPlayerList = std::move(players);
  SendNotification(NotificationConstant::GANG_WARS_FINAL_OPEN_INFO_UI);
}

void GuildBattlePreProxy::FinalReliveNum(int reliveNum) {
  // Without an entry report there is nothing to patch, but listeners still get the number as the
  // notification's argument.
  if (guildBattleFinalBattleSceneEnterVo) guildBattleFinalBattleSceneEnterVo->canReliveNum = reliveNum;
  SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_BATTLE_REVIVE_INFO, reliveNum);
}

void GuildBattlePreProxy::FinalCast(const GuildBattleFinalBattleMapCastInfoVo& vo) {
  constexpr int kCursedFlower = 2;
  Keep(&GuildWarsReports::guildBattleFinalBattleMapCastInfoVo, vo);
  // The texts get the guild name first and the player name second, so all four must expect that
  // order.
  TipByCode(vo.type, {{1, 22500058}, {kCursedFlower, 22500059}, {3, 22500060}, {4, 22500061}}, ShownName(vo.guildName),
            ShownName(vo.playerName));
  // Types 1, 3 and 4 end with the tip; only type 2 also refreshes the flower display.
  if (vo.type == kCursedFlower) SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_BATTLE_HUA_INFO);
}

void GuildBattlePreProxy::FinalEnter(const GuildBattleFinalBattleSceneEnterVo& vo) {
  Keep(&GuildWarsReports::guildBattleFinalBattleSceneEnterVo, vo);
  SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_BATTLE_SCENE_INFO);
  const auto hero = SceneController::CurrentHero();
  // A hero who enters with `batHp` at 0 also needs the revive prompt, which follows the scene
  // update. There may be no current hero yet.
  if (hero && hero->characterVo->batHp < 1) SendNotification(NotificationConstant::GANG_WARS_FINAL_BATTLE_REVIVE);
}

void GuildBattlePreProxy::FinalKillerRank(const GuildBattleFinalBattleKillerRankVo& vo) {
  Keep(&GuildWarsReports::guildBattleFinalBattleKillerRankVo, vo);
  // The result window is told to close before the finish panel is announced, so the order of these
  // two matters.
  SendNotification(NotificationConstant::GANG_WARS_FINAL_CLOSE_RESULT_UI);
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, YULActivityBattleProxy::kGuildWar);
}

void GuildBattlePreProxy::FinalRefreshBox(const GuildBattleFinalFinalRefreshBoxVo& vo) {
  constexpr int kFinalParam = 209, kBoxField = 9;
  Keep(&GuildWarsReports::guildBattleFinalFinalRefreshBoxVo, vo);
  // The report is kept in either case; only the tip depends on result 1 and on the parameter
  // record, from which the next line reads a field.
  if (vo.result != 1 || Param(kFinalParam).Empty()) return;
  Tip(22500062, vo.time, vo.treasureCount, ParamInt(kFinalParam, kBoxField));
}

void GuildBattlePreProxy::FinalPlayerCount(const GuildBattleFinalBattlePlayerCountVo& vo) {
  Keep(&GuildWarsReports::guildBattleFinalBattlePlayerCountVo, vo);
  // Copies both sides into the entry report, so readers of either report see the same counts.
  if (const auto& battle = guildBattleFinalBattleSceneEnterVo) {
    battle->guildPlusBlue = vo.guildPlusBlue;
    battle->guildPlusRed = vo.guildPlusRed;
  }
  SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_BATTLE_PLAYER_COUNT);
}

void GuildBattlePreProxy::FinalWaitPlayerCount(const GuildBattleFinalWaitPlayerCountVo& vo) {
  Keep(&GuildWarsReports::guildBattleFinalWaitPlayerCountVo, vo);
  const auto role = RoleInfoProxy::Instance()->roleBaseInfo;
  // Other guilds than the next opponent wait there, too.
  if (guildBattleFinalInfoVo && role && role->guildId == vo.guildId) {
    // Only a count for the player's own guild belongs here: with the role in guild 7, a message
    // for guild 7 with count 12 sets 12, while one for guild 8 leaves the value alone.
    guildBattleFinalInfoVo->guildCountSelf = vo.guildCount;
  }
  // Sent for other guilds as well, since the kept count report has changed even then.
  SendNotification(NotificationConstant::GANG_WARS_FINAL_UPDATE_WAIT_PLAYER_COUNT);
}

}  // namespace G
