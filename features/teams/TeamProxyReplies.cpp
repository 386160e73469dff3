/*
 * Applies server replies to the player's own team in `team_` and raid group in `group_`, to the
 * stored lists, and passes the news on by notifications. A whole team or group arrives through
 * MergeMyTeam or MergeMyGroup, while replies about one member go through `team_.Change`. The
 * replies that can alter whether the player follows the captain end up in CheckFollowing, which
 * compares the answer with `follows_` and handles the difference. State must be updated before
 * CheckFollowing or a notification runs, since both work from what is stored by then.
 */
#include "config/define/MsgType.h"
#include "features/friends/FriendNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamPrompts.h"
#include "features/teams/TeamProxy.h"
#include "framework/MessagerMgr.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// Lists.

void TeamProxy::OnResponseTeamList(const Teams& list, int type) {
  if (type == kNearby) {
    m_NearTeamList = list;
    return SendNotification(NotificationConstant::RESPONSE_GET_NEARTEAMLIST);
  }
  // The list is rebuilt from nothing, so teams missing from this reply disappear. Nearby teams are
  // stored apart and leave it untouched.
  m_DictAllTeam.clear();
  for (const auto& team : list) {
    m_DictAllTeam.Set(team->ID, team);
    if (!team->IsTeamContainSelf()) continue;
    _SetMyTeamSVO(*team);
    if (FollowsCaptain() != follows_) CheckFollowing();  // at a login nothing else may tell it
  }
  SendNotification(NotificationConstant::RESPONSE_GET_TEAMLIST);
}

void TeamProxy::OnResponseNearbyPlayers(TeamMembers mems) {
  m_NearPlayers = std::move(mems);
  SendNotification(NotificationConstant::RESPONSE_TEAM_NEARBYPLAYERS);
}

void TeamProxy::OnResponseGetRoleListFriendOrGuild(int type, TeamMembers list) {
  if (type == kFriends) {
    m_ListFriends = std::move(list);
  } else if (type == kGuildMembers) {
    m_ListGuildMembers = std::move(list);
  }
  SendNotification(NotificationConstant::UPDATE_ROLELIST_FRIEND_GUILD, type);
}

// The team.

bool TeamProxy::MergeMyTeam(const TeamSVO& vo) {
  // Must be read before `mine` is created below, or joining would never be noticed.
  const bool joined = !HasMyTeam();
  // CopyFrom leaves CaptainID alone, so a new team has to get it here. It starts without members,
  // so the copy counts each member as added and asks for the looks of each.
  if (joined) team_.mine = New<TeamSVO>(TeamSVO{.CaptainID = vo.CaptainID});
  team_.mine->CopyFrom(
      vo, [](TeamMemberSVO& added) { RequestTeamMemberModel(added.RoleID); },
      [](TeamMemberSVO& removed) { removed.Model = removed.Weapon = removed.Wing = 0; });
  team_.RemoveMembersFromApplicants();
  return joined;
}

// Used where a reply brings the team's settings afresh. The filter takes the team's target and
// levels before listeners hear that the player has joined.
void TeamProxy::_SetMyTeamSVO(const TeamSVO& vo) {
  const bool joined = MergeMyTeam(vo);
  team_.SetFilter(vo.TargetID, vo.MinLv, vo.MaxLv);
  if (joined) SendNotification(NotificationConstant::ENTERTEAM_THIS_INSTANT);
}

// The hero would arrive beside the captain, which would be taken for the end of his own way.
static void LeaveOwnWay() {
  const auto scene = SceneController::Instance();
  // The two steps before the second check run even without a path under way. Only the last two
  // need `autoFindVo`.
  if (const auto hero = SceneController::CurrentHero()) hero->stopContinueMove();
  if (scene) scene->followRoleId = 0;
  if (!scene || !SceneController::autoFindVo) return;
  scene->heroRunStop();
  NewTaskProxy::ResetActiveCondiAutoExec();
}

// Nor is he taken to a captain whom he no longer follows.
static void LeaveWayToCaptain() {
  const auto path = SceneController::autoFindVo;
  const auto scene = SceneController::Instance();
  // Stops the run only if the path still goes on and was one he was sent for; a walk of his own
  // choice continues.
  if (scene && path && path->goesOn && path->isSentFor) scene->heroRunStop();
}

// Whoever neither follows the captain nor did until now goes on with what he does.
void TeamProxy::CheckFollowing() {
  // The exchange stores the new answer and yields the old one, so each change is acted on once. A
  // second call with the same answer finds no change.
  const bool follows = FollowsCaptain(), changes = std::exchange(follows_, follows) != follows;
  if (changes && follows && !LeadsTeam()) LeaveOwnWay();
  if (changes && !follows) LeaveWayToCaptain();
  if (changes) TeamPrompts::ShowFollowing(follows);
  // The flag is also true on the call that ends the following. Going from true to false sends
  // true, and the next call, with no change, sends false.
  MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::TEAM_FOLLOW_CAPTAIN, {Any(follows || changes)});
}

void TeamProxy::OnResponseCreateTeam(const TeamSVO& vo) {
  _SetMyTeamSVO(vo);
  SendNotification(NotificationConstant::RESPONSE_CREATEMYTEAM);
}

// Unlike _SetMyTeamSVO, this mirrors the team in the filter and announces it. The notice of
// joining comes last, when the following has been settled too.
void TeamProxy::OnResponseUpdateTeamSVO(const TeamSVO& vo) {
  const bool joined = MergeMyTeam(vo);
  team_.MirrorInFilter();
  team_.Announce();
  CheckFollowing();
  if (joined) SendNotification(NotificationConstant::ENTERTEAM_THIS_INSTANT);
}

void TeamProxy::OnResponseLeaveTeam() {
  ForgetPresence();
  team_.OnLeft();
  SendNotification(NotificationConstant::UPDATE_APPLIEDTEAM_CHANGE);
  // Has to come after OnLeft, so that the following is judged without the old team.
  CheckFollowing();
  TeamPrompts::HideMatching();
}

// Handles a team from before the break as if the server had reported leaving it, so its listeners
// are told, then resets the rest. Matching is hidden once more at the end because the leave path
// runs only if there was a team.
void TeamProxy::OnReconnected() {
  if (HasMyTeam()) OnResponseLeaveTeam();
  if (HasMyGroup()) group_.OnLeft();
  Reset();
  TeamPrompts::HideMatching();
}

void TeamProxy::OnResponseTransferTeamLeader(std::int64_t targetID) {
  if (!HasMyTeam()) return;
  // SetCaptain below marks the new captain, so this test works only ahead of it. An ID that is not
  // in the team skips the tip but is still passed on.
  if (const auto captain = team_.Member(targetID); captain && !captain->IsCaptain) {  // told again after a lost line
    captain->IsFollow = false;
    TeamPrompts::OnScreen(captain->Name, 21800605);
  }
  // Taken before the change, to tell a captain who has just lost the lead from a member who never
  // had it.
  const bool led = LeadsTeam();
  team_.SetCaptain(targetID);
  if (led && !LeadsTeam()) TeamPrompts::HideMatching();              // others search on
  SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_HIDE);  // an open one offers what is no longer so
  CheckFollowing();
}

// One member.

void TeamProxy::OnResponseUpdateTeamMemberSceneID(std::int64_t roleID, int sceneID) const {
  team_.Change(roleID, [&](TeamMemberSVO& member) { member.SceneID = sceneID; });
}

void TeamProxy::OnResponseTeamMemberHpPercent(std::int64_t roleID, int percent) const {
  team_.Change(roleID, [&](TeamMemberSVO& member) { member.HpPercent = percent; });
}

// The scene is set together with the coordinates, so that a position is not read against the
// former scene.
void TeamProxy::OnResponseTeamMemberPos(std::int64_t roleID, int x, int y, int z, int sceneID) const {
  team_.Change(roleID, [&](TeamMemberSVO& member) {
    member.PosX = x;
    member.PosY = y;
    member.PosZ = z;
    member.SceneID = sceneID;
  });
}

void TeamProxy::OnResponseTeamMemberBuff(std::int64_t roleID, int type, int buffID) const {
  // Any type other than `kOn` removes the buff.
  const auto change = [&](TeamMemberSVO& member) { type == kOn ? member.AddBuff(buffID) : member.RemoveBuff(buffID); };
  if (!team_.Change(roleID, change)) return;
  SendNotification(NotificationConstant::TEAM_MEMBER_BUFF_CHANGE, List<std::int64_t>{roleID, type, buffID});
}

// Fills in the looks that CopyFrom leaves alone. MergeMyTeam asks for them when a member is added.
void TeamProxy::OnResponseTeamMemberModel(std::int64_t roleID, int model, int weapon, int wing, int dress) const {
  team_.Change(roleID, [&](TeamMemberSVO& member) {
    member.Model = model;
    member.Weapon = weapon;
    member.Wing = wing;
    member.DressID = dress;
  });
}

void TeamProxy::OnResponseTeamMemberGuanZhan(bool guanzhan, std::int64_t roleID) const {
  team_.Change(roleID, [&](TeamMemberSVO& member) { member.GuanZhan = guanzhan; });
}

void TeamProxy::OnResponseTeamRoleLeaveState(int result, std::int64_t roleID) const {
  team_.Change(roleID, [&](TeamMemberSVO& member) { member.IsLeave = result == kAway; });
}

// The raid group.

void TeamProxy::MergeMyGroup(const Ptr<TeamSVO>& vo) {
  if (HasMyGroup()) {
    // No member actions are passed, so a group update requests no looks. Who leads is not taken
    // over either; that comes through SetCaptain.
    group_.mine->CopyFrom(*vo);
  } else {
    // Adopts the object itself, captain included, without copying. After a group list the own
    // group and its entry in `m_GroupsList` are therefore the same object, and a change to one
    // shows in the other.
    group_.mine = vo;
  }
  group_.RemoveMembersFromApplicants();
}

void TeamProxy::_SetMyGroupSVO(const Ptr<TeamSVO>& vo) {
  MergeMyGroup(vo);
  group_.SetFilter(vo->TargetID, vo->MinLv, vo->MaxLv);
}

void TeamProxy::OnResponseGroupList(const Teams& list) {
  m_GroupsList = list;
  for (const auto& group : list) {
    // Also merges the player's own group, since the list may be the first reply to tell of it.
    if (group->IsTeamContainSelf()) _SetMyGroupSVO(group);
  }
  SendNotification(NotificationConstant::RESPONSE_GET_GROUPSLIST);
}

void TeamProxy::OnResponseCreateGroup(const Ptr<TeamSVO>& vo) {
  _SetMyGroupSVO(vo);
  SendNotification(NotificationConstant::RESPONSE_CREATEMYGROUP);
}

void TeamProxy::OnResponseUpdateGroupSVO(const Ptr<TeamSVO>& vo) {
  MergeMyGroup(vo);
  group_.MirrorInFilter();
  group_.Announce();
}

void TeamProxy::OnResponseTransferGroupLeader(std::int64_t targetID) {
  if (HasMyGroup()) group_.SetCaptain(targetID);
}

}  // namespace G
