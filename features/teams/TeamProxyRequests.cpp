/*
 * Sends the player's wishes about teams and raid groups to the server as commands; the results
 * come back as separate replies. Many team requests first pass MayOperate, which refuses with a
 * tip, or UnlessMatching, which also asks before giving up a battle search. The raid group
 * requests here pass neither. Some requests are first checked against the known members, and
 * applications are noted in `applied` as they are sent.
 */
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamPrompts.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "framework/GameFacade.h"
#include "net/Request.h"
#include "net/messages/Teams.h"
#include "net/wire/ProtocolIn.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "world/scene/SceneController.h"

namespace G {

// Shows the tip itself when it refuses, so callers just stop and need no message of their own.
bool TeamProxy::MayOperate() {
  if (TeamOperationEnable()) return true;
  Tip(22500075);
  return false;
}

// Runs `send` at once when no battle search is on, provided that MayOperate agrees. Otherwise it
// is kept for the OK button of a box, and nothing is sent if the player declines. As `send` may
// run long after the caller has returned, it must hold copies of its arguments and no references
// to them.
void TeamProxy::UnlessMatching(std::function<void()> send) {
  if (!IsBattleMatching()) {
    if (MayOperate()) send();
    return;
  }
  const auto giveUpAndSend = [send = std::move(send)] {
    // The search is cancelled ahead of the request, so the server receives the two in that order.
    SendBattleCancelMatchingCMD();
    send();
  };
  MessageBox::Show({.title = Localized(25880004),
                    .msg = Localized(22500074),
                    .okAction = giveUpAndSend,
                    .stypeType = MessageBoxStyleType::OK_CANCLE});
}

void TeamProxy::SendBattleCancelMatchingCMD() {
  // The two searches are tested separately, so both are ended if both flags are set.
  if (YULActivityBattleProxy::s_IsShowSSDMatching) YULActivityBattleProxy::RequestArenaEndMatch();
  if (YULActivityBattleProxy::s_IsShowHSZDMatching) YULActivityBattleProxy::RequestMingGuangEndMatch();
}

// The team.

void TeamProxy::RequestTeamListByTargetID(int targetID) { Request(ProtocolIn::CMD_ORGANIZE_LIST, targetID); }

// Uses the same command as the list by target, but with four arguments instead of one.
void TeamProxy::RequestTeamListByTypeID(int id, int degree, int minLv, int maxLv) {
  Request(ProtocolIn::CMD_ORGANIZE_LIST, id, degree, minLv, maxLv);
}

void TeamProxy::RequestNearbyPlayers() { Request(ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE); }

void TeamProxy::RequestGetRoleListFriendOrGuild(int type) {
  if (MayOperate()) Request(ProtocolIn::CMD_ORGANIZE_GETROLELIST, type);
}

void TeamProxy::RequestQueryRoleTeamID(std::int64_t targetID) {
  Request(ProtocolIn::CMD_ORGANIZE_REQUEST_TEAMID, targetID);
}

void TeamProxy::RequestCreateATeam(int targetID, int minLv, int maxLv, int degree) {
  UnlessMatching([=] { Request(ProtocolIn::CMD_ORGANIZE_CREATE, targetID, minLv, maxLv, degree); });
}

void TeamProxy::RequestSetTeamTarget(int teamID, int targetID, int minLv, int maxLv, int degree) {
  if (MayOperate()) Request(ProtocolIn::CMD_ORGANIZE_SET, teamID, targetID, minLv, maxLv, degree);
}

void TeamProxy::RequestApply(int teamID, std::int64_t roleID) {
  UnlessMatching([=, this] {
    // Noted inside the action, so a player who declines to give up his search leaves no mark of an
    // application that was not sent.
    team_.applied.insert(teamID);
    Request(ProtocolIn::CMD_ORGANIZE_APPLY, teamID, roleID);
    SendNotification(NotificationConstant::UPDATE_APPLIEDTEAM_CHANGE);
  });
}

// Asks at most once for the whole list. With teams 4, 7 and 9 it sends three commands but a single
// notification. An empty list returns early, before a box could appear for nothing.
void TeamProxy::RequestApplyToAll(const std::vector<int>& teamIDs) {
  if (teamIDs.empty()) return;
  UnlessMatching([=, this] {
    team_.applied.insert(teamIDs.begin(), teamIDs.end());
    // The role is sent as a 64-bit zero; the explicit type matters if arguments are written at the
    // width of their type.
    for (const int teamID : teamIDs) Request(ProtocolIn::CMD_ORGANIZE_APPLY, teamID, std::int64_t{0});
    SendNotification(NotificationConstant::UPDATE_APPLIEDTEAM_CHANGE);
  });
}

// Sent as a typed message, where the answer travels as 1 for refused and 0 for not refused. It
// passes no check, so an invitation can be turned down at any time.
void TeamProxy::RequestRefuse(std::int64_t inviterID, bool refused) {
  GameFacade::Send(msg::C2STeamRefuse::MessageType,
                   msg::C2STeamRefuse{.otherRoleId = inviterID, .type = refused ? 1 : 0});
}

void TeamProxy::RequestAcceptApply(int teamID, std::int64_t roleID) {
  // Applications and invitations are accepted by the same command and told apart by the fourth
  // argument. An application has no inviter, hence the zero.
  if (MayOperate()) Request(ProtocolIn::CMD_ORGANIZE_ACCEPT, teamID, roleID, kApplication, std::int64_t{0});
}

void TeamProxy::RequestInvite(int teamID, std::int64_t roleID) const {
  // Checked before UnlessMatching, so that nobody is asked to give up a search for an invitation
  // that is pointless.
  if (IsInMyTeam(roleID)) return Tip(21800571);
  UnlessMatching([=] { Request(ProtocolIn::CMD_ORGANIZE_INVITE, teamID, roleID); });
}

void TeamProxy::RequestInvite(int teamID, const TeamMemberSVO& member) const {
  // Copies the role ID out of the member, because the reference may no longer be valid when the
  // box is answered.
  UnlessMatching([this, teamID, roleID = member.RoleID] { RequestInvite(teamID, roleID); });
}

void TeamProxy::RequestInviteAll(int teamID, std::vector<std::int64_t> roleIDs) const {
  // `roleIDs` is the method's own copy, so the caller's list stays whole. If 5 and 6 are asked for
  // and 5 is in the team, just 6 is invited; the tip appears when nobody is left.
  std::erase_if(roleIDs, [this](std::int64_t roleID) { return IsInMyTeam(roleID); });
  if (roleIDs.empty()) return Tip(21800571);
  UnlessMatching([=] {
    for (const std::int64_t roleID : roleIDs) Request(ProtocolIn::CMD_ORGANIZE_INVITE, teamID, roleID);
  });
}

void TeamProxy::RequestAcceptInvite(int teamID, std::int64_t roleID, std::int64_t inviterID) {
  if (MayOperate()) Request(ProtocolIn::CMD_ORGANIZE_ACCEPT, teamID, roleID, kInvitation, inviterID);
}

void TeamProxy::RequestLeaveTeam(int teamID, std::int64_t roleID, bool isForce) const {
  if (!MayOperate()) return;
  // Force skips the question to the player, but not the MayOperate check above.
  if (isForce) return team_.RequestLeave(teamID, roleID);
  team_.AskAndLeave(teamID, roleID);
}

void TeamProxy::RequestKickLeaveTeam(int teamID, std::int64_t roleID) const {
  if (MayOperate()) team_.RequestKick(teamID, roleID);
}

void TeamProxy::RequestTransferTeamLeader(std::int64_t id) {
  if (MayOperate()) Request(ProtocolIn::CMD_ORGANIZE_TRANSFER_LEADER, id);
}

void TeamProxy::RequestTeamChangeLeaderApply() { Request(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER_APPLY); }

void TeamProxy::RequestTeamChangeLeaderCallBack(int state, std::int64_t roleID) const {
  if (!HasMyTeam()) return;
  // The applicant may have left or gone offline since asking. The role ID serves these two checks
  // alone; the command carries just `state`.
  const auto applicant = team_.Member(roleID);
  if (!applicant) return Tip(21800569);
  if (!applicant->IsOnLine) return Tip(21800570);
  Request(ProtocolIn::CMD_ORGANIZE_CHANGE_LEADER, state);
}

void TeamProxy::RequestTeamMemberModel(std::int64_t roleID) { Request(ProtocolIn::CMD_ORGANIZE_QUERY_MODEL, roleID); }
void TeamProxy::RequestTeamRoleLeaveStateSetting(int state) { Request(ProtocolIn::CMD_ORGANIZE_ROLE_LEAVE, state); }

void TeamProxy::RequestTeamEnterRaid(int id) const {
  if (!LeadsTeam()) return Request(ProtocolIn::CMD_ENTER_RAID, id);
  // Only a captain gets here: his open windows are closed, then the command for the whole team is
  // sent. Others have sent the single entry above and keep their windows.
  UIManager::CleanAllUIExcept();
  Request(ProtocolIn::CMD_TEAM_ENTER_RAID, id);
}

void TeamProxy::QueryPos(std::int64_t followId) {
  constexpr int kForbidsLeaving = 2;
  const auto scene = SceneController::curScenePo;
  // Without a current scene the position is asked for all the same; only a scene known to forbid
  // leaving holds the query back.
  if (!scene || scene->skipType != kForbidsLeaving) Request(ProtocolIn::CMD_MAP_QUERY_POS, followId);
}

// The raid group.

void TeamProxy::RequestGroupListByTargetID(int targetID) { Request(ProtocolIn::CMD_GROUP_LIST, targetID); }
void TeamProxy::RequestGetGroupRoleListFriendOrGuild(int type) { Request(ProtocolIn::CMD_GROUP_GETROLELIST, type); }

void TeamProxy::RequestCreateAGroup(int targetID, int minLv, int maxLv, int degree) {
  Request(ProtocolIn::CMD_GROUP_CREATE, targetID, minLv, maxLv, degree);
}

void TeamProxy::RequestSetGroupTarget(int groupID, int targetID, int minLv, int maxLv, int degree) {
  Request(ProtocolIn::CMD_GROUP_SET, groupID, targetID, minLv, maxLv, degree);
}

void TeamProxy::RequestGroupApply(int groupID, std::int64_t roleID) {
  // Noted at once, as nothing is asked first. Unlike RequestApply, this sends no notification.
  group_.applied.insert(groupID);
  Request(ProtocolIn::CMD_GROUP_APPLY, groupID, roleID);
}

void TeamProxy::RequestGroupAcceptApply(int groupID, std::int64_t roleID) {
  Request(ProtocolIn::CMD_GROUP_ACCEPT, groupID, roleID, kApplication, std::int64_t{0});
}

void TeamProxy::RequestGroupInvite(int groupID, std::int64_t roleID, const std::string& roleName) const {
  // Turns down an invitation for someone already in the group, naming him in the tip. That is why
  // this method needs the name besides the ID.
  if (group_.Member(roleID)) return Tip(21800572, roleName);
  Request(ProtocolIn::CMD_GROUP_INVITE, groupID, roleID);
}

void TeamProxy::RequestGroupInvite(int groupID, const TeamMemberSVO& member) const {
  RequestGroupInvite(groupID, member.RoleID, member.Name);
}

void TeamProxy::RequestGroupAcceptInvite(int groupID, std::int64_t roleID, std::int64_t inviterID) {
  Request(ProtocolIn::CMD_GROUP_ACCEPT, groupID, roleID, kInvitation, inviterID);
}

void TeamProxy::RequestTransferGroupLeader(std::int64_t id) { Request(ProtocolIn::CMD_GROUP_TRANSFER_LEADER, id); }

}  // namespace G
