/*
 * Declares the handlers that are bound to the server's commands on teams and raid groups, and the
 * private readers they are built from. A handler takes the command with its read position at the
 * first field, and the readers move that position on, so calls to them have to follow the order on
 * the wire. The class has no state: everything is static, and results go to TeamProxy or into a
 * tip.
 */
#pragma once

#include "features/teams/TeamSVO.h"
#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of teams and raid groups. A command that ends early changes nothing.
class TeamMessage {
 public:
  static void OnResponseTeamList(G::ByteArray& command);
  static void OnResponseCreateTeam(G::ByteArray& command);
  static void OnResponseUpdateTeamInfo(G::ByteArray& command);
  static void OnResponseLeave(G::ByteArray& command);
  static void OnResponsePlayerList(G::ByteArray& command);
  // Serves two purposes: the kind in the command decides whether its players have applied or are
  // inviting.
  static void OnResponseApplyList(G::ByteArray& command);
  static void OnResponseGetRoleListFriendOrGuild(G::ByteArray& command);
  static void ResponseTeamIDQuery(G::ByteArray& command);

  static void OnResponseTeamAlertMessage(G::ByteArray& command);
  // This command and the next are lists of names that differ only in the text shown around them.
  static void OnResponseTeamInPvp(G::ByteArray& command) { TipNames(command, 21800251); }
  static void OnResponseDiffCamp(G::ByteArray& command) { TipNames(command, 21800252); }
  static void OnResponseTeamOffLine(G::ByteArray& command);

  static void OnResponseTransferTeamLeader(G::ByteArray& command);
  static void ResponseChangeLeader(G::ByteArray& command);
  static void OnResponseTeamChangeLeaderApply(G::ByteArray& command);
  static void OnResponseTeamChangeLeaderCallBack(G::ByteArray& command);

  static void OnResponseRoleOffLine(G::ByteArray& command);
  static void OnResponseRoleOnLine(G::ByteArray& command);
  static void OnResponseTeamRoleEnterScene(G::ByteArray& command);
  static void OnResponseTeamMemberHp(G::ByteArray& command);
  static void OnResponseTeamMemberPos(G::ByteArray& command);
  static void OnReponseTeamMemberBuff(G::ByteArray& command);
  static void OnResponseTeamMemberModel(G::ByteArray& command);
  static void OnResponseTeamMemberGuanZhan(G::ByteArray& command);
  static void OnResponseTeamRoleLeaveState(G::ByteArray& command);

  static void OnResponseTeamFollow(G::ByteArray& command);
  static void OnResponseTeamRoleAutoMatch(G::ByteArray& command);
  static void OnResponseORGANIZE_helpAuto(G::ByteArray& command);
  static void OnResponseORGANIZE_helpNum(G::ByteArray& command);

  static void ResponseGroupList(G::ByteArray& command);
  static void ResponseGroupCreate(G::ByteArray& command);
  static void ResponseGroupInfo(G::ByteArray& command);
  static void ResponseGroupLeave(G::ByteArray& command);
  static void ResponseGroupApplyList(G::ByteArray& command);
  static void ResponseGroupGetRoleList(G::ByteArray& command);
  static void ResponseGroupAlert(G::ByteArray& command);
  static void ResponseGroupTransferLeader(G::ByteArray& command);
  static void ResponseGroupRoleOffLine(G::ByteArray& command);
  static void ResponseGroupRoleOnLine(G::ByteArray& command);

  static void Acknowledged(G::ByteArray&) {}  // for replies that tell nothing

 private:
  // What a command tells besides the fields that all of its like have.
  struct Layout {
    // Besides choosing fields, this is stored in each team and role read, so they know which of
    // the two they belong to.
    std::uint8_t dataType = G::TeamSVO::kTeam;
    // The first is looked at for members of a team or group, the second for players outside one.
    // Both are off by default, so `{}` means a plain team command.
    bool memberScene = false, playerSchool = false;
  };

  static constexpr int kInvitation = 2;  // in place of a list of applicants

  static G::Teams ReadTeams(G::ByteArray& command, Layout layout);
  static Ptr<G::TeamSVO> ReadTeam(G::ByteArray& command, Layout layout);
  static Ptr<G::TeamMemberSVO> ReadMember(G::ByteArray& command, Layout layout);
  static G::TeamMembers ReadPlayers(G::ByteArray& command, Layout layout);
  // Hands the list to the proxy itself, so it returns nothing.
  static void ReadCandidates(G::ByteArray& command, Layout layout, const Ptr<G::TeamSVO>& mine);
  static Ptr<G::TeamMemberSVO> ReadPlayer(G::ByteArray& command, std::int64_t roleID, Layout layout);
  // The common start of a member and a player. ReadMember and ReadPlayer each call it and then
  // read their own remaining fields.
  static Ptr<G::TeamMemberSVO> ReadRole(G::ByteArray& command, std::int64_t roleID, Layout layout);
  static std::int64_t ReadNamedRole(G::ByteArray& command);
  // Returns the kind and the name, and drops the id between them.
  static std::pair<int, std::string> ReadAlert(G::ByteArray& command);
  static void TipNames(G::ByteArray& command, int textId);
};

}  // namespace Message
