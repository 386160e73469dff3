/*
 * Handles matching, following the captain, robots and offers of help, each with its requests and,
 * where there are any, its replies. Seeking a team and offering help share one command, and
 * `seeksTeam_` records which of the two was asked for last. Replies store the new state, notify
 * the views and show or hide the matching prompt through ShowSearch.
 */
#include "config/StaticGroup.h"
#include "config/records/InstanceAiPo.h"
#include "engine/scene/Clock.h"
#include "features/pvp/BattlefieldVO.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/StopFollowing.h"
#include "features/teams/TeamPrompts.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/DebugUtil.h"
#include "util/Numbers.h"

namespace G {

// Matching.

bool TeamProxy::HasTarget(const TeamTargetSelectVO& filter) {
  if (filter.TargetID != TeamTargetSelectVO::kAnyTarget) return true;
  Tip(22500073);
  return false;
}

void TeamProxy::UpdateRoleAutoMatch(int auto_) {
  m_RoleAutoMatch = auto_;
  SendNotification(NotificationConstant::UPDATE_TEAM_ROLEMATCHAUTO);
}

void TeamProxy::ChangeTeamTargetAutoState(bool auto_) {
  const auto filter = GetFilterAllTeamSelectVO();
  // Switching off needs no target. The order of the test matters, as HasTarget shows a tip when it
  // fails.
  if (!auto_ || HasTarget(*filter)) RequestRoleAutoMatchTeam(filter->TargetID, auto_);
}

void TeamProxy::ChangTeamTargetAutoStateFromRole(bool auto_) {
  // HasMyTeam comes first because the rest reads the team and its filter.
  if (HasMyTeam() && (!auto_ || HasTarget(*team_.Filter()))) RequestTeamAutoMatchPlayer(team_.mine->ID, auto_);
}

// It shares its command with the offer to help.
void TeamProxy::RequestRoleAutoMatchTeam(int targetID, int isAuto) {
  UnlessMatching([=, this] {
    RequestTeamHelpSupport(isAuto, targetID, 0, 0);
    // Must follow RequestTeamHelpSupport, which clears the flag for its own use. Set earlier, it
    // would be lost.
    seeksTeam_ = isAuto == kOn;
  });
}

void TeamProxy::RequestTeamAutoMatchPlayer(int teamID, int isAuto) {
  UnlessMatching([=] { Request(ProtocolIn::CMD_ORGANIZE_AUTO, teamID, isAuto); });
}

void TeamProxy::OnResponseTeamRoleAutoMatch(int isAuto) {
  DebugUtil::log(std::to_string(isAuto), DebugUtil::INFO);
  UpdateRoleAutoMatch(isAuto);
  ShowSearch(isAuto);
}

void TeamProxy::ShowSearch(int isAuto) {
  isAuto == kOn ? TeamPrompts::ShowMatching(MatchingKind::Team) : TeamPrompts::HideMatching();
}

// Following.

bool TeamProxy::MayFollow() {
  if (TeamFollowEnable()) return true;
  Tip(22500076);
  return false;
}

void TeamProxy::RequestTeamInviteFollow(int teamID) {
  if (!MayFollow()) return;
  Request(ProtocolIn::CMD_ORGANIZE_FOLLOW, std::uint8_t{kOn}, teamID);
  Tip(21800606);
}

void TeamProxy::RequestTeamAcceptFollow(int type, int teamID) {
  if (!MayFollow()) return;
  // The type goes out as one byte, so it must lie between 0 and 255.
  Request(ProtocolIn::CMD_ORGANIZE_FOLLOW, static_cast<std::uint8_t>(type), teamID);
  Tip(type == kOn ? 21800576 : 21800577);
}

void StopFollowing(int teamId) {
  Request(ProtocolIn::CMD_ORGANIZE_FOLLOW, std::uint8_t{0}, teamId);
  // Hides the sign at once without waiting for a reply. MayFollow is not asked, so stopping is
  // possible even where following is not allowed.
  TeamPrompts::ShowFollowing(false);
}

void TeamProxy::OnResponseTeamFollow() const {
  // The team is checked first: GetSelfMember raises when the player is not among the members, and
  // there may be no team to ask.
  if (!HasMyTeam() || team_.mine->GetSelfMember()->IsFollow) return;
  const auto follow = [this] { RequestTeamAcceptFollow(kOn, team_.mine->ID); };
  // Tests the state anew when called, as the player may by then have left, become captain or
  // started to follow. The action above likewise reads the team's ID only when it runs.
  const auto mayFollow = [this] { return HasMyTeam() && !LeadsTeam() && !team_.mine->GetSelfMember()->IsFollow; };
  InvitationProxy::Instance()->Ask(InvitationKind::Follow, TeamPrompts::Question(Localized(21800582), follow),
                                   mayFollow);
}

// Robots and help.

bool TeamProxy::CanCallRobotTeamTarget(int teamTarget) { return bool(Find<InstanceAiPo>(teamTarget)); }

void TeamProxy::RequestCallRobot() {
  constexpr float kCooldown = 10;
  const float now = Clock::Time();
  // After a call at time 100 the next is possible from 110. A try at 104 shows the tip with the
  // remaining 6 and sends nothing.
  if (nextRobotCall_ > now) return Tip(21800567, ToInt(nextRobotCall_ - now));
  // The wait starts with the request, whatever the server answers.
  nextRobotCall_ = now + kCooldown;
  Tip(21800568);
  Request(ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE);
}

void TeamProxy::RequestTeamHelpSupport(int isHelp, int p0, int p1, int p2) {
  // RequestRoleAutoMatchTeam also comes through here and sets the flag again afterwards.
  seeksTeam_ = false;
  Request(ProtocolIn::CMD_ORGANIZE_HELP_AUTO, isHelp, p0, p1, p2);
}

void TeamProxy::OnResponseTeamHelpSupport(int isHelp, int p0, int p1, int p2) {
  // The count has a reply of its own, so the old one is carried over; leaving it out would reset
  // it.
  m_TeamSupportSVO = {isHelp, p0, p1, p2, m_TeamSupportSVO.Count};
  SendNotification(NotificationConstant::UPDATE_TEAM_HELPSUPPORT);
  ShowSearch(isHelp);
}

void TeamProxy::OnResponseTeamHelpSupportCount(int count) {
  m_TeamSupportSVO.Count = count;
  SendNotification(NotificationConstant::UPDATE_TEAM_HELPSUPPORT);
}

}  // namespace G
