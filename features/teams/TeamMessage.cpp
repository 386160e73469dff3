/*
 * Turns the server's commands about teams and raid groups into calls on TeamProxy. A handler reads
 * its fields in the order in which they were sent, with the readers at the end of the file for
 * whole teams, members and players, and then passes the result on in one call. Since the reading
 * comes first, a command that breaks off throws nothing half-read into the proxy's state. Teams
 * and groups share the readers; a Layout says which optional fields are present.
 */
#include "features/teams/TeamMessage.h"

#include "config/helpers/ShownName.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

using G::ByteArray;
using G::TeamMembers;
using G::TeamMemberSVO;
using G::TeamProxy;
using G::TeamSVO;

// The team and the lists.

void TeamMessage::OnResponseTeamList(ByteArray& command) {
  // Read into a local because C++ leaves the order of evaluating arguments open. Two reads in one
  // argument list could swap their fields, so these handlers leave at most one read to the call
  // itself.
  const int kind = command.ReadByte();
  TeamProxy::Instance()->OnResponseTeamList(ReadTeams(command, {}), kind);
}

void TeamMessage::OnResponseCreateTeam(ByteArray& command) {
  TeamProxy::Instance()->OnResponseCreateTeam(*ReadTeam(command, {}));
}

void TeamMessage::OnResponseUpdateTeamInfo(ByteArray& command) {
  // Members have a scene id here, unlike those in the reply to creating a team.
  TeamProxy::Instance()->OnResponseUpdateTeamSVO(*ReadTeam(command, {.memberScene = true}));
}

void TeamMessage::OnResponseLeave(ByteArray&) { TeamProxy::Instance()->OnResponseLeaveTeam(); }

void TeamMessage::OnResponsePlayerList(ByteArray& command) {
  TeamProxy::Instance()->OnResponseNearbyPlayers(ReadPlayers(command, {}));
}

void TeamMessage::OnResponseApplyList(ByteArray& command) {
  // For an invitation, the id is that of the inviting team. For applicants it goes unused, but it
  // has to be read to reach the players.
  const int kind = command.ReadByte(), teamID = command.ReadVarint32();
  const TeamMembers players = ReadPlayers(command, {.playerSchool = true});
  if (kind == kInvitation) return TeamProxy::Instance()->OnResponseInviteAlert(players, teamID);
  TeamProxy::Instance()->Team().AddApplicants(players);
}

void TeamMessage::OnResponseGetRoleListFriendOrGuild(ByteArray& command) {
  ReadCandidates(command, {}, TeamProxy::Instance()->GetMyTeam());
}

void TeamMessage::ResponseTeamIDQuery(ByteArray& command) {
  const std::int64_t roleID = command.ReadLong();
  TeamProxy::Instance()->OnResponseQueryTeamID(roleID, command.ReadVarint32());
}

// Alerts.

void TeamMessage::OnResponseTeamAlertMessage(ByteArray& command) {
  // The text is chosen by the proxy from the kind; the name has already been made fit to show.
  const auto [kind, name] = ReadAlert(command);
  TeamProxy::Instance()->OnResponseTeamAlertMessage(kind, name);
}

void TeamMessage::OnResponseTeamOffLine(ByteArray& command) { TeamProxy::OnResponseTeamOffLine(command.ReadString()); }

void TeamMessage::TipNames(ByteArray& command, int textId) {
  std::string names;
  // `left` counts down to 1, so the last name gets no separator: three names A, B and C give
  // "A、B、C". A count of 0 still shows the tip, with no names in it.
  for (int left = command.ReadByte(); left > 0; --left)
    names += G::ShownName(command.ReadString()) + (left > 1 ? "、" : "");
  G::Tip(textId, names);
}

// The captain.

void TeamMessage::OnResponseTransferTeamLeader(ByteArray& command) {
  TeamProxy::Instance()->OnResponseTransferTeamLeader(command.ReadLong());
}

void TeamMessage::ResponseChangeLeader(ByteArray& command) {
  // Declarators in one declaration are evaluated from left to right, so several reads can share a
  // line here.
  const int kind = command.ReadByte(), uid = command.ReadVarint32(), targetUid = command.ReadVarint32();
  TeamProxy::OnResponseChangeLeader(kind, uid, targetUid);
}

void TeamMessage::OnResponseTeamChangeLeaderApply(ByteArray& command) {
  const int errcode = command.ReadVarint32();
  TeamProxy::Instance()->OnResponseTeamChangeLeaderApply(errcode, command.ReadLong());
}

void TeamMessage::OnResponseTeamChangeLeaderCallBack(ByteArray& command) {
  TeamProxy::OnResponseTeamChangeLeaderCallBack(command.ReadVarint32());
}

// One member.

void TeamMessage::OnResponseRoleOffLine(ByteArray& command) {
  TeamProxy::Instance()->Team().SetOnLine(ReadNamedRole(command), false);
}

void TeamMessage::OnResponseRoleOnLine(ByteArray& command) {
  TeamProxy::Instance()->Team().SetOnLine(ReadNamedRole(command), true);
}

void TeamMessage::OnResponseTeamRoleEnterScene(ByteArray& command) {
  const std::int64_t roleID = command.ReadLong();
  TeamProxy::Instance()->OnResponseUpdateTeamMemberSceneID(roleID, command.ReadVarint32());
}

void TeamMessage::OnResponseTeamMemberHp(ByteArray& command) {
  const std::int64_t roleID = command.ReadLong();
  TeamProxy::Instance()->OnResponseTeamMemberHpPercent(roleID, command.ReadByte());
}

void TeamMessage::OnResponseTeamMemberPos(ByteArray& command) {
  // Coordinates arrive in hundredths and lose their fraction: 1250 becomes 12. The last number of
  // the command is passed on undivided.
  const auto wholeUnits = [&] { return command.ReadVarint32() / 100; };
  const std::int64_t roleID = command.ReadLong();
  const int x = wholeUnits(), y = wholeUnits(), z = wholeUnits();
  TeamProxy::Instance()->OnResponseTeamMemberPos(roleID, x, y, z, command.ReadVarint32());
}

void TeamMessage::OnReponseTeamMemberBuff(ByteArray& command) {
  const std::int64_t roleID = command.ReadLong();
  const int kind = command.ReadByte();
  TeamProxy::Instance()->OnResponseTeamMemberBuff(roleID, kind, command.ReadVarint32());
}

void TeamMessage::OnResponseTeamMemberModel(ByteArray& command) {
  const std::int64_t roleID = command.ReadLong();
  const int model = command.ReadVarint32(), weapon = command.ReadVarint32(), wing = command.ReadVarint32();
  TeamProxy::Instance()->OnResponseTeamMemberModel(roleID, model, weapon, wing, command.ReadVarint32());
}

void TeamMessage::OnResponseTeamMemberGuanZhan(ByteArray& command) {
  // The flag comes before the role id, the reverse of the commands above.
  const bool watching = command.ReadBool();
  TeamProxy::Instance()->OnResponseTeamMemberGuanZhan(watching, command.ReadLong());
}

void TeamMessage::OnResponseTeamRoleLeaveState(ByteArray& command) {
  const int result = command.ReadVarint32();
  TeamProxy::Instance()->OnResponseTeamRoleLeaveState(result, command.ReadLong());
}

// Following, matching and help.

void TeamMessage::OnResponseTeamFollow(ByteArray& command) {
  command.ReadByte();  // the state
  TeamProxy::Instance()->OnResponseTeamFollow();
}

void TeamMessage::OnResponseTeamRoleAutoMatch(ByteArray& command) {
  // Not used, but skipping it is what brings the reader to the number that is passed on.
  command.ReadVarint32();  // the target
  TeamProxy::Instance()->OnResponseTeamRoleAutoMatch(command.ReadVarint32());
}

void TeamMessage::OnResponseORGANIZE_helpAuto(ByteArray& command) {
  const int isHelp = command.ReadVarint32(), p0 = command.ReadVarint32(), p1 = command.ReadVarint32();
  TeamProxy::Instance()->OnResponseTeamHelpSupport(isHelp, p0, p1, command.ReadVarint32());
}

void TeamMessage::OnResponseORGANIZE_helpNum(ByteArray& command) {
  TeamProxy::Instance()->OnResponseTeamHelpSupportCount(command.ReadVarint32());
}

// The raid group.

void TeamMessage::ResponseGroupList(ByteArray& command) {
  // Read only to get past it; without this the count of groups would start one byte early.
  command.ReadByte();  // the kind of list
  TeamProxy::Instance()->OnResponseGroupList(ReadTeams(command, {.dataType = TeamSVO::kGroup}));
}

void TeamMessage::ResponseGroupCreate(ByteArray& command) {
  TeamProxy::Instance()->OnResponseCreateGroup(ReadTeam(command, {.dataType = TeamSVO::kGroup}));
}

void TeamMessage::ResponseGroupInfo(ByteArray& command) {
  TeamProxy::Instance()->OnResponseUpdateGroupSVO(
      ReadTeam(command, {.dataType = TeamSVO::kGroup, .memberScene = true}));
}

// The group's Party handles this itself, while leaving a team goes through a method of the proxy.
void TeamMessage::ResponseGroupLeave(ByteArray&) { TeamProxy::Instance()->Group().OnLeft(); }

void TeamMessage::ResponseGroupApplyList(ByteArray& command) {
  const int kind = command.ReadByte(), groupID = command.ReadVarint32();
  // Applicants to a group come without a school id, so playerSchool stays off, unlike in the
  // team's list.
  const TeamMembers players = ReadPlayers(command, {.dataType = TeamSVO::kGroup});
  if (kind == kInvitation) return TeamProxy::OnResponseGroupInviteAlert(players, groupID);
  TeamProxy::Instance()->Group().AddApplicants(players);
}

void TeamMessage::ResponseGroupGetRoleList(ByteArray& command) {
  ReadCandidates(command, {.dataType = TeamSVO::kGroup}, TeamProxy::Instance()->GetMyGroup());
}

void TeamMessage::ResponseGroupAlert(ByteArray& command) {
  const auto [kind, name] = ReadAlert(command);
  TeamProxy::OnResponseGroupAlertMessage(kind, name);
}

void TeamMessage::ResponseGroupTransferLeader(ByteArray& command) {
  TeamProxy::Instance()->OnResponseTransferGroupLeader(command.ReadLong());
}

void TeamMessage::ResponseGroupRoleOffLine(ByteArray& command) {
  TeamProxy::Instance()->Group().SetOnLine(ReadNamedRole(command), false);
}

void TeamMessage::ResponseGroupRoleOnLine(ByteArray& command) {
  TeamProxy::Instance()->Group().SetOnLine(ReadNamedRole(command), true);
}

// Records.

G::Teams TeamMessage::ReadTeams(ByteArray& command, Layout layout) {
  G::Teams teams;
  for (int left = command.ReadShort(); left > 0; --left) teams.push_back(ReadTeam(command, layout));
  return teams;
}

Ptr<TeamSVO> TeamMessage::ReadTeam(ByteArray& command, Layout layout) {
  // Initializers in braces are evaluated in the order written, so this list is also the order on
  // the wire. Moving a line would assign the numbers to the wrong fields.
  const auto team = New<TeamSVO>(TeamSVO{.ID = command.ReadVarint32(),
                                         .TargetID = command.ReadVarint32(),
                                         .MinLv = command.ReadVarint32(),
                                         .MaxLv = command.ReadVarint32(),
                                         .Degree = command.ReadVarint32(),
                                         .SceneID = command.ReadVarint32(),
                                         .dataType = layout.dataType});
  const std::int64_t captainID = command.ReadLong();
  // Only teams send this field. Reading it for a group would swallow the start of the member
  // count.
  if (layout.dataType == TeamSVO::kTeam) team->IsAuto = command.ReadVarint32();
  for (int left = command.ReadShort(); left > 0; --left) team->Members.push_back(ReadMember(command, layout));
  // The captain's id precedes the members on the wire, so it is held back until the list is
  // complete.
  team->SetCaptain(captainID);
  return team;
}

Ptr<TeamMemberSVO> TeamMessage::ReadMember(ByteArray& command, Layout layout) {
  const bool ofTeam = layout.dataType == TeamSVO::kTeam;
  const auto member = ReadRole(command, command.ReadLong(), layout);
  // Not sent by the server, but worked out by comparing ids with the player's own role.
  member->IsSelf = member->RoleID == G::MyRole().roleid;
  if (ofTeam) member->IsFollow = command.ReadBool();
  member->SchoolID = command.ReadVarint32();
  // The optional fields sit between the fixed ones. A team's member has follow, school, scene,
  // health and leave after the common part; a group's has school, scene and health. The scene is
  // there only if the layout says so.
  if (layout.memberScene) member->SceneID = command.ReadVarint32();
  member->HpPercent = command.ReadByte();
  if (ofTeam) member->IsLeave = command.ReadBool();
  return member;
}

TeamMembers TeamMessage::ReadPlayers(ByteArray& command, Layout layout) {
  TeamMembers players;
  for (int left = command.ReadShort(); left > 0; --left) {
    players.push_back(ReadPlayer(command, command.ReadLong(), layout));
  }
  return players;
}

// Those who can be invited into `mine`. An entry whose id is 0 has no other field.
void TeamMessage::ReadCandidates(ByteArray& command, Layout layout, const Ptr<TeamSVO>& mine) {
  const int kind = command.ReadByte();
  TeamMembers players;
  for (int left = command.ReadShort(); left > 0; --left) {
    const std::int64_t roleID = command.ReadLong();
    if (roleID == 0) continue;
    // Read in full even if the player is then left out, so that the next entry starts at the right
    // byte.
    const auto player = ReadPlayer(command, roleID, layout);
    // Members of `mine` are dropped. Without a `mine` everyone is, and the proxy gets an empty
    // list for this kind.
    if (mine && !mine->HasMemberRoleID(roleID)) players.push_back(player);
  }
  TeamProxy::Instance()->OnResponseGetRoleListFriendOrGuild(kind, std::move(players));
}

Ptr<TeamMemberSVO> TeamMessage::ReadPlayer(ByteArray& command, std::int64_t roleID, Layout layout) {
  const auto player = ReadRole(command, roleID, layout);
  // The scene comes first here and the school second, the reverse of ReadMember, so the two can't
  // share this part.
  player->SceneID = command.ReadVarint32();
  if (layout.playerSchool) player->SchoolID = command.ReadVarint32();
  return player;
}

// Reads what members and other players have in common. The id is passed in because ReadCandidates
// has to look at it before it knows whether more fields follow.
Ptr<TeamMemberSVO> TeamMessage::ReadRole(ByteArray& command, std::int64_t roleID, Layout layout) {
  const auto role = New<TeamMemberSVO>();
  role->dataType = layout.dataType;
  role->RoleID = roleID;
  role->Lv = command.ReadVarint32();
  role->Gender = command.ReadVarint32();
  role->Clan = command.ReadVarint32();
  role->Camp = command.ReadVarint32();
  role->Name = G::ShownName(command.ReadString());
  role->GuildName = G::ShownName(command.ReadString());
  return role;
}

std::int64_t TeamMessage::ReadNamedRole(ByteArray& command) {
  const std::int64_t roleID = command.ReadLong();
  // The name is read past and dropped; the id is enough to find the member.
  command.ReadString();
  return roleID;
}

std::pair<int, std::string> TeamMessage::ReadAlert(ByteArray& command) {
  const int kind = command.ReadByte();
  command.ReadVarint32();  // the team or group
  return {kind, G::ShownName(command.ReadString())};
}

}  // namespace Message
