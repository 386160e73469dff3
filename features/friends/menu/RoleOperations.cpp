/*
 * Gives each entry of the action menu its name, its conditions and its effect. One table holds
 * them: OperaName takes the label from it, and Run checks the conditions and calls the action. The
 * actions send a notification or a request to a proxy. Several test team or guild once more,
 * because the menu's list shows how things stood when it opened.
 */
#include "features/friends/menu/RoleOperations.h"

#include "config/StaticGroup.h"
#include "config/records/OpenSystemPo.h"
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/guild/GangJoinProxy.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/pvp/CompeteProxy.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"

namespace G {

const RoleOperations::Kind& RoleOperations::KindOf(OperationType kind) {
  namespace N = NotificationConstant;
  using enum OperationType;
  // Each row gives the kind, the number of the label, the action, the tip for a role that is off
  // line, and whether the friends feature is needed. What a row leaves out stays 0, null or false:
  // no name, no action, no condition.
  static constexpr Kind kKinds[] = {
      {FaSongXiaoXi, 21800724, Talk, 0, true},
      {PengYouQuan},
      {ChaKanZhuangBei, 21800726, Inspect},
      {ZengSongLiWu, 21800727, [](Target fv) { SendNotification(N::ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW, fv); },
       22500632, true},
      {ShanChuHaoYou, 21800728, DeleteFriend},
      {GengGaiFenZu, 21800729, [](Target fv) { SendNotification(N::FRIEND_SHOW_CHANGE_GROUP, fv); }},
      {YiChuFenZu, 21800730, [](Target fv) { SendNotification(N::FRIEND_GROUP_REMOVE_ROLE, fv); }},
      {JiaRuHeiMingDan, 21800731, Blacklist, 21801113, true},
      {ShanChuHeiMingDan, 21800733, Forgive},
      {JiaWeiHaoYou, 21800732, [](Target fv) { SendNotification(N::FRIEND_FUNCTION_ADD, fv); }, 0, true},
      {YiChuLieBiao, 21800734, [](Target) { SendNotification(N::ROLE_OPERATION_VIEW_REMOVE_LATELY_LIST); }},
      {ZhiDingJiaoYi, 21800735, [](Target) { SendNotification(N::ROLE_OPERATION_VIEW_ZHIDING_JIAOYI); }, 21801114},
      {YaoQingZuDui, 21800736, InviteToTeam, 21801108},
      {YaoQingGenSui, 21800737, CallToFollow, 21801110},
      {QingLiDuiWu, 21800738, KickFromTeam},
      {ZhuanRangDuiZhang, 21800739, [](Target fv) { TeamProxy::RequestTransferTeamLeader(fv->id); }, 21801112},
      {ShenQingRuDui, 21800740, ApplyToTeam, 21801109},
      {GenSuiDuiZhang, 21800741, FollowCaptain, 21801111},
      {ShenQingDuiZhang, 21800746, AskToLead},
      {ShenQingRuBang, 21800742, ApplyToGuild},
      {YaoQingRuBang, 21800744, InviteToGuild, 21801117},
      {QingLiBangPai, 21800743, KickFromGuild},
      {SheZhiZhiWei, 21800745, SetPosition},
      {FuQiChuanSong, 21800747, [](Target) { SendNotification(N::ROLE_OPERATION_VIEW_FUQI_CHUANSONG); }, 21801115},
      {QingLiTuanDui, 21800748, KickFromGroup},
      {ZhuanRangTuanZhang, 21800749, [](Target fv) { TeamProxy::RequestTransferGroupLeader(fv->id); }},
      {QieCuo, 21800750, [](Target) { SendNotification(N::ROLE_OPERATION_VIEW_QIECUO); }},
      {XianShiQieCuo, 21800751, [](Target) { SendNotification(N::ROLE_OPERATION_VIEW_XIANSHI_QIECUO); }},
      {ChaKanTanWei, 21800752, [](Target) { SendNotification(N::ROLE_OPERATION_VIEW_LOOK_BOOTH); }},
      {DongZuoBiaoQing, 0, [](Target) { SendNotification(N::ROLE_OPERATION_VIEW_ACTIVE_FACE); }},
      {ZhengJiangCompete, 21800753, Challenge},
  };
  // The result is used without a test for the end, so each value of OperationType needs a row
  // here. The rows are searched by kind and may stand in any order.
  return *std::ranges::find(kKinds, kind, &Kind::kind);
}

std::string RoleOperations::OperaName(OperationType kind) {
  constexpr int kStopFollowing = 21800578;
  // The entry is a switch: while the player follows the captain it is named after stopping, in
  // step with FollowCaptain.
  const bool stops = kind == OperationType::GenSuiDuiZhang && TeamProxy::FollowsCaptain();
  const int label = stops ? kStopFollowing : KindOf(kind).label;
  return label == 0 ? "" : Localized(label);
}

// False comes back just when the friends feature is not open yet, and the menu stays. A tip about
// an absent role, and a row without an action, still answer true and let it close. A gift for a
// friend who is off line, for instance, shows tip 22500632 and closes the menu.
bool RoleOperations::Run(OperationType kind, Target fv) {
  const Kind& row = KindOf(kind);
  // Stands before the test for being on line, so with the feature closed the absence of the other
  // role isn't mentioned.
  if (row.needsFriends && !SystemOpenProxy::checkAndShowSystemNotOpenTip(OpenSystemType::OPEN_SYSTEM_FRIEND))
    return false;
  if (row.offLineTip != 0 && !fv->M_IsOnLine()) {
    Tip(row.offLineTip);
  } else if (row.act) {
    row.act(fv);
  }
  return true;
}

// Friends.

void RoleOperations::Talk(Target fv) {
  SendNotification(NotificationConstant::SOCIAL_CONNECTIONS_OPEN,
                   New<FocusParameter>(FocusParameter{.m_tab = 0, .m_fv = fv}));
}

void RoleOperations::Inspect(Target fv) { CheckInforProxy::Instance().RequestEntryInfo(fv->id); }

void RoleOperations::DeleteFriend(Target fv) { AskToDelete(fv->id, Localized(22500633, fv->name)); }

// Works with the bare id because the mediator also calls it for a deleted role, for which it has
// no FriendVO. The notification waits for the answer to the question.
void RoleOperations::AskToDelete(std::int64_t roleId, const std::string& question) {
  AskFirst(Localized(21800728), question,
           [roleId] { SendNotification(NotificationConstant::FRIEND_FUNCTION_DEL, roleId); });
}

void RoleOperations::Blacklist(Target fv) {
  // Target is a reference, but the capture copies the pointer itself, so the role is still there
  // when the player answers.
  AskFirst(Localized(21800731), Localized(22500634, fv->name),
           [fv] { SendNotification(NotificationConstant::FRIEND_ADD_BLACKLIST, fv->id); });
}

// Leaving the blacklist uses the same notification as deleting a friend, and asks no question
// first.
void RoleOperations::Forgive(Target fv) { SendNotification(NotificationConstant::FRIEND_FUNCTION_DEL, fv->id); }

// The other one may take his time.
void RoleOperations::Challenge(Target fv) {
  // The request goes out in any case; the tip needs the player in the duel area and the other one
  // on line.
  CompeteProxy::requestCompeteInvite(fv->id);
  if (CompeteProxy::isInCompeteArea() && fv->M_IsOnLine()) Tip(21800590, fv->name);
}

// Teams.

void RoleOperations::InviteToTeam(Target fv) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // A player without a team sends -1, the value that also means no team in QueryRoleTeamID.
  TeamProxy::Instance()->RequestInvite(team ? team->ID : -1, fv->id);
}

// The call goes to the team as a whole by its ID, so the picked role isn't used.
void RoleOperations::CallToFollow(Target) {
  if (const auto team = TeamProxy::Instance()->GetMyTeam()) TeamProxy::RequestTeamInviteFollow(team->ID);
}

void RoleOperations::KickFromTeam(Target fv) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (team && team->IsCaptainOfTeam()) TeamProxy::Instance()->RequestKickLeaveTeam(team->ID, fv->id);
}

void RoleOperations::ApplyToTeam(Target fv) {
  // Looked up at the click, since the role may have left the team while the menu was open; -1 then
  // ends in a tip.
  const int teamId = TeamProxy::Instance()->QueryRoleTeamID(fv->id);
  if (teamId == -1) return Tip(21801122);
  TeamProxy::Instance()->RequestApply(teamId, fv->id);
}

void RoleOperations::FollowCaptain(Target) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // A captain has nobody to follow. The request carries the new state, the opposite of the present
  // one: 0 for a member who follows, 1 for one who doesn't.
  if (team && !team->IsCaptainOfTeam())
    TeamProxy::RequestTeamAcceptFollow(team->GetSelfMember()->IsFollow ? 0 : 1, team->ID);
}

void RoleOperations::AskToLead(Target) {
  if (TeamProxy::Instance()->HasMyTeam()) TeamProxy::RequestTeamChangeLeaderApply();
}

// Who leads was settled when the menu was built: inMyGroup is true just for the captain of the
// group.
void RoleOperations::KickFromGroup(Target fv) {
  if (const auto group = TeamProxy::Instance()->GetMyGroup())
    TeamProxy::Instance()->Group().RequestKick(group->ID, fv->id);
}

// The guild.

void RoleOperations::ApplyToGuild(Target fv) {
  if (MyRole().guildId > 0) return PopTips::ShowPopTips("你已有帮会");
  GangJoinProxy::Instance().ApplyTo(static_cast<int>(fv->guildId));
}

// The tests run from the feature to the target's level to the player's right, and the first that
// fails ends it. With an openLv of 30, a role of level 29 is refused with a tip before the right
// is looked at, and one of level 30 goes on. The tip at the end is shown as the request leaves,
// without waiting for a reply.
void RoleOperations::InviteToGuild(Target fv) {
  const auto feature = Find<OpenSystemPo>(OpenSystemType::OPEN_SYSTEM_GUILD_MAIN);
  if (!feature) return;
  if (fv->lv < feature->openLv) return Tip(21801119);
  if (!IsHaveGangPower(GangPowerProxy::POWER_MANAGE_APPLY, fv->id) || !GangProxy::Instance()->gangVO) return;
  Tip(70002203);
  NewGangProxy::ReqC2SInviteJoinGuild(fv->id);
}

void RoleOperations::KickFromGuild(Target fv) {
  // Tested before the question, so a player without the right or the rank gets the tip and is
  // never asked.
  if (!IsHaveGangPower(GangPowerProxy::POWER_KICK_MEMBER, fv->id)) return;
  AskFirst(Localized(22500635), Localized(70002202, "<color=#399F39FF>" + fv->name + "</color>"),
           [fv] { GangMessageProxy::SendC2SGuildKickOff(fv->id); });
}

void RoleOperations::SetPosition(Target fv) {
  if (IsHaveGangPower(GangPowerProxy::POWER_SET_POSITION, fv->id))
    SendNotification(NotificationConstant::GANG_VIEW_CHANGE_POSITION, fv->id);
}

bool RoleOperations::IsHaveGangPower(int right, std::int64_t roleId) {
  // An invitation compares no ranks, as its target is outside the guild. For the other rights an
  // unknown member passes the rank test, and the right alone decides; GangOfMember treats the same
  // case as a no. Position 3 against another 3 fails here even with the right.
  const bool byRank = right == GangPowerProxy::POWER_MANAGE_APPLY || RoleOperationVO::Outranks(roleId).value_or(true);
  if (byRank && GangPowerProxy::Instance().HavePowerHero(right)) return true;
  Tip(22500636);
  return false;
}

}  // namespace G
