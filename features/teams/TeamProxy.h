#pragma once

#include <deque>

#include "features/teams/Party.h"
#include "framework/ModelProxy.h"

namespace G {

class TeamTargetCatalogVO;
class TeamTargetVO;
class TeamTargetVOUnion;
template <class T>
class Rows;

// The player's standing offer to help other teams, as the server has echoed it.
struct TeamSupportSVO {
  int IsAuto = 0;  // 1 while it stands
  int Param0 = 0, Param1 = 0, Param2 = 0;
  int Count = 0;
};

// A recruiting call that the player has posted.
struct TeamCallData {
  std::string m_CallValue;
};

// The player's team and, beside it, the player's raid group ("Group", "Corp"), and the lists of other teams and
// players. Only replies change who is a member. The records that it hands out are its own.
class TeamProxy : public ModelProxy {
 public:
  using Unions = std::vector<Ptr<TeamTargetVOUnion>>;

  static constexpr int kFriends = 1, kGuildMembers = 2;        // the lists of those who can be invited
  static constexpr int kAllTargets = -1, kNearby = 0;          // lists of teams
  static constexpr int kTeamPlatform = 1, kGroupPlatform = 2;  // whom a target is for

  TeamProxy() : ModelProxy("TeamProxy") {}
  static Ref<TeamProxy> Instance();
  void Reset() override;
  void OnReconnected();  // to a new login: the server tells again what the player is still in

  bool IsShowModelEnable = true;      // the windows show the members' models
  bool BlSelfOperateIn15sec = false;  // set by whatever the player does with the hero

  // The player's own: members, applications, targets.
  Party& Team() { return team_; }
  Party& Group() { return group_; }
  Party& Own(bool team) { return team ? team_ : group_; }
  Ptr<TeamSVO> GetMyTeam() const { return team_.mine; }
  Ptr<TeamSVO> GetMyGroup() const { return group_.mine; }
  bool HasMyTeam() const { return bool(team_.mine); }
  bool HasMyGroup() const { return bool(group_.mine); }
  bool LeadsTeam() const { return team_.Leads(); }
  static bool FollowsCaptain();  // false in a team that lacks the player's own entry
  bool IsInMyTeam(std::int64_t roleID) const { return bool(team_.Member(roleID)); }
  int QueryRoleTeamID(std::int64_t roleID) const;  // -1 until the server has told it

  // What the scene and the settings allow.
  static bool IsBattleMatching();
  static bool TeamOperationEnable();
  static bool TeamFollowEnable();
  static bool FilterTeamCampEnable();
  static bool IsDamMuEnable();  // team events fly over the scene
  static void SetIsDamMuEnable(bool value);

  // Who asks to join the team, of the camp that it keeps to.
  TeamMembers GetApplyPlayers() const { return FilterTeamMembersByCamp(team_.Applicants()); }
  void ForgetApplications();  // the player's own

  // Recruiting calls, each text once, oldest first.
  const std::vector<Ptr<TeamCallData>>& GetTeamCallHistorys() const { return calls_; }
  void SaveCallData(const Ptr<TeamCallData>& data);

  // Targets for the role's level, made anew on each call.
  static Rows<TeamPo> GetTeamPoList();
  static std::vector<Ptr<TeamTargetCatalogVO>> GetTeamTargetCatalogList(int platform, bool isShowOtherLv);
  // None for group 0.
  static List<Ptr<TeamTargetVO>> GetTeamTargetsByGroupID(int groupID, const Ptr<TeamTargetCatalogVO>& parent,
                                                         int platform);
  static Unions GetTeamTargetVOUnionList();
  static Unions GetTeamTargetVOListByGroup(int group);  // all for group 0

  // The targets that the windows have chosen. Setting one sends nothing to the server.
  Ptr<TeamTargetSelectVO> GetFilterAllTeamSelectVO();
  void CreateFilterAllTeamSelectVO(int targetID, bool sync2myTeam);
  void CreateMyTeamSelectVO(int targetID, int minLv, int maxLv, bool sync2Allteam);

  // Other teams and players. In a camp scene a team sees only those of its captain's camp; a raid group sees all.
  Teams GetAllTeamList() const;
  Teams GetNearTeamList() const;
  Teams GetTeamListByTargetFilter(int targetID) const;  // those that the player can join
  const Teams& GetGroupList() const { return m_GroupsList; }
  Teams GetGroupListByTargetFilter();
  TeamMembers GetNearPlayers() const { return FilterTeamMembersByCamp(m_NearPlayers); }
  TeamMembers GetListFriendsOrGuildMembers(int type) const;
  const TeamMembers& GetListFriendsOrGuildGroupMembers(int type) const;
  Teams FilterTeamByCamp(const Teams& source) const;
  TeamMembers FilterTeamMembersByCamp(const TeamMembers& source) const;
  static Teams FilterCampActivityTeam(const Teams& source);

  // Requests of the team. Those that change it are refused while `TeamOperationEnable` is false.
  static void RequestAllTeamList() { RequestTeamListByTargetID(kAllTargets); }
  static void RequestNearbyTeamList() { RequestTeamListByTargetID(kNearby); }
  static void RequestTeamListByTargetID(int targetID);
  static void RequestTeamListByTypeID(int id, int degree, int minLv, int maxLv);
  static void RequestNearbyPlayers();
  static void RequestGetRoleListFriendOrGuild(int type);
  static void RequestQueryRoleTeamID(std::int64_t targetID);
  static void RequestCreateATeam(int targetID, int minLv, int maxLv, int degree);
  static void RequestSetTeamTarget(int teamID, int targetID, int minLv, int maxLv, int degree);
  void RequestApply(int teamID, std::int64_t roleID);
  void RequestApplyToAll(const std::vector<int>& teamIDs);
  static void RequestRefuse(std::int64_t inviterID, bool refused);  // further invitations of that player
  static void RequestAcceptApply(int teamID, std::int64_t roleID);
  void RequestInvite(int teamID, std::int64_t roleID) const;
  void RequestInvite(int teamID, const TeamMemberSVO& member) const;
  void RequestInviteAll(int teamID, std::vector<std::int64_t> roleIDs) const;  // but who is in the team already
  static void RequestAcceptInvite(int teamID, std::int64_t roleID, std::int64_t inviterID);
  void RequestLeaveTeam(int teamID, std::int64_t roleID, bool isForce) const;
  void RequestKickLeaveTeam(int teamID, std::int64_t roleID) const;
  static void RequestTransferTeamLeader(std::int64_t id);
  static void RequestTeamChangeLeaderApply();
  void RequestTeamChangeLeaderCallBack(int state, std::int64_t roleID) const;  // 1 agrees, 0 refuses
  static void RequestTeamMemberModel(std::int64_t roleID);
  static void RequestTeamRoleLeaveStateSetting(int state);
  void RequestTeamEnterRaid(int id) const;  // a captain takes the team along
  static void QueryPos(std::int64_t followId);
  static void SendBattleCancelMatchingCMD();

  // Requests of the raid group.
  static void RequestAllGroupList() { RequestGroupListByTargetID(kAllTargets); }
  static void RequestGroupListByTargetID(int targetID);
  static void RequestGetGroupRoleListFriendOrGuild(int type);
  static void RequestCreateAGroup(int targetID, int minLv, int maxLv, int degree);
  static void RequestSetGroupTarget(int groupID, int targetID, int minLv, int maxLv, int degree);
  void RequestGroupApply(int groupID, std::int64_t roleID);
  static void RequestGroupAcceptApply(int groupID, std::int64_t roleID);
  void RequestGroupInvite(int groupID, std::int64_t roleID, const std::string& roleName) const;
  void RequestGroupInvite(int groupID, const TeamMemberSVO& member) const;
  static void RequestGroupAcceptInvite(int groupID, std::int64_t roleID, std::int64_t inviterID);
  static void RequestTransferGroupLeader(std::int64_t id);

  // Matching: of the player into a team, and ("FromRole") of players into the player's team. 1 is on.
  int GetRoleAutoMatch() const { return m_RoleAutoMatch; }
  void UpdateRoleAutoMatch(int auto_);
  void ChangeTeamTargetAutoState(bool auto_);
  void ChangTeamTargetAutoStateFromRole(bool auto_);
  void RequestRoleAutoMatchTeam(int targetID, int isAuto);
  static void RequestTeamAutoMatchPlayer(int teamID, int isAuto);
  void OnResponseTeamRoleAutoMatch(int isAuto);

  // Following the captain.
  static void RequestTeamInviteFollow(int teamID);
  static void RequestTeamAcceptFollow(int type, int teamID);  // 1 begins, all else ends it
  void OnResponseTeamFollow() const;

  // Robots and help.
  static bool CanCallRobotTeamTarget(int teamTarget);
  void RequestCallRobot();
  const TeamSupportSVO& GetTeamSupportSVO() const { return m_TeamSupportSVO; }
  bool HelpsOthers() const { return m_TeamSupportSVO.IsAuto != 0 && !seeksTeam_; }
  void RequestTeamHelpSupport(int isHelp, int p0, int p1, int p2);
  void OnResponseTeamHelpSupport(int isHelp, int p0, int p1, int p2);
  void OnResponseTeamHelpSupportCount(int count);

  // Presence: `kAway` after a minute in a team without an action.
  static constexpr int kAway = 0, kActive = 1;
  int GetCurrentLeaveStateSetting() const;
  void ReportPresence();  // once a second

  // Replies about the team.
  void OnResponseTeamList(const Teams& list, int type);
  void OnResponseNearbyPlayers(TeamMembers mems);
  void OnResponseGetRoleListFriendOrGuild(int type, TeamMembers list);
  void OnResponseQueryTeamID(std::int64_t targetID, int teamID) { m_DictQueryTeamID[targetID] = teamID; }
  void OnResponseCreateTeam(const TeamSVO& vo);
  void OnResponseUpdateTeamSVO(const TeamSVO& vo);
  void OnResponseLeaveTeam();
  void OnResponseInviteAlert(TeamMembers mems, int teamID);  // the inviter first
  void ShowHeldInvitation();                                 // at the end of an arena challenge
  void OnResponseTeamAlertMessage(int type, const std::string& name) const;
  static void OnResponseTeamOffLine(std::string_view names);  // separated by ","

  // Replies about its captain.
  void OnResponseTransferTeamLeader(std::int64_t targetID);
  void OnResponseTeamChangeLeaderApply(int errcode, std::int64_t roleID) const;
  static void OnResponseTeamChangeLeaderCallBack(int rst);
  static void OnResponseChangeLeader(int type, int uid, int targetUid);  // of any team in sight, by character

  // Replies about one member.
  void OnResponseUpdateTeamMemberSceneID(std::int64_t roleID, int sceneID) const;
  void OnResponseTeamMemberHpPercent(std::int64_t roleID, int percent) const;  // 0 to 100
  void OnResponseTeamMemberPos(std::int64_t roleID, int x, int y, int z, int sceneID) const;
  void OnResponseTeamMemberBuff(std::int64_t roleID, int type, int buffID) const;
  void OnResponseTeamMemberModel(std::int64_t roleID, int model, int weapon, int wing, int dress) const;
  void OnResponseTeamMemberGuanZhan(bool guanzhan, std::int64_t roleID) const;
  void OnResponseTeamRoleLeaveState(int result, std::int64_t roleID) const;

  // Replies about the raid group.
  void OnResponseGroupList(const Teams& list);
  void OnResponseCreateGroup(const Ptr<TeamSVO>& vo);
  void OnResponseUpdateGroupSVO(const Ptr<TeamSVO>& vo);
  static void OnResponseGroupInviteAlert(const TeamMembers& mems, int groupID);
  static void OnResponseGroupAlertMessage(int type, const std::string& name);
  void OnResponseTransferGroupLeader(std::int64_t targetID);

 private:
  static constexpr int kApplication = 1, kInvitation = 2;  // what is accepted
  static constexpr int kOn = 1;
  static constexpr int kWindowSeconds = 15;
  static constexpr std::size_t kIdleWindows = 4;

  // Each tells the player why not.
  static bool MayOperate();
  static bool MayFollow();
  static bool HasTarget(const TeamTargetSelectVO& filter);
  // Runs `send` if the team may be changed. A player who waits for a battle is asked to give that up first.
  static void UnlessMatching(std::function<void()> send);

  static std::optional<int> CampOf(const TeamSVO& team);
  static bool IsCampActivity(int targetID);
  bool KeepsToCamp() const { return team_.mine && FilterTeamCampEnable(); }

  bool MergeMyTeam(const TeamSVO& vo);  // true when the player has just joined
  void MergeMyGroup(const Ptr<TeamSVO>& vo);
  void _SetMyTeamSVO(const TeamSVO& vo);
  void _SetMyGroupSVO(const Ptr<TeamSVO>& vo);
  void CheckFollowing();
  static bool TakesInvitation(const TeamMembers& mems);
  void AskForCaptaincy(const TeamMemberSVO& applicant) const;
  static void MarkCaptain(int uid, bool captain);
  void AlertFounded() const;
  void AlertJoined(const std::string& name) const;
  static void AlertLeft(const std::string& name);

  static void ShowSearch(int isAuto);
  void ForgetPresence();

  Party team_{Party::kTeam}, group_{Party::kGroup};
  TeamMembers tempMems;  // of the invitation that waits for it
  int tempTeamID = 0;
  Ptr<TeamTargetSelectVO> m_FilterAllTeamSelectVO;
  OrderedMap<int, Ptr<TeamSVO>> m_DictAllTeam;
  Teams m_NearTeamList, m_GroupsList;
  TeamMembers m_NearPlayers, m_ListFriends, m_ListGuildMembers;
  std::unordered_map<std::int64_t, int> m_DictQueryTeamID;
  std::vector<Ptr<TeamCallData>> calls_;
  bool follows_ = false;  // the captain, as the player and the scene were last told
  int m_RoleAutoMatch = 0;
  bool seeksTeam_ = false;  // what the server calls help is the player's own search
  TeamSupportSVO m_TeamSupportSVO;
  float nextRobotCall_ = 0;        // in game time
  std::deque<bool> ListBlOperate;  // for each of the last windows, whether the player acted
  int secTick = 0;                 // of the running window
};

}  // namespace G
