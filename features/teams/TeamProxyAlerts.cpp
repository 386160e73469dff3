/*
 * Turns server messages about invitations, the captaincy and membership into questions, tips and
 * captain marks on characters. Questions go through InvitationProxy; a raid group or captaincy
 * answer is sent back as a request, while a team invitation opens its own view. A team invitation
 * that comes during an arena challenge waits in tempMems and tempTeamID until ShowHeldInvitation
 * passes it through OnResponseInviteAlert again. The member lists are only read here.
 */
#include "config/helpers/ShownName.h"
#include "engine/core/Output.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/quests/TrackerPage.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamPrompts.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/TipByCode.h"
#include "ui/helpers/Localized.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "world/characters/Character.h"
#include "world/characters/CharacterVo.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"

namespace G {

// Invitations.

bool TeamProxy::TakesInvitation(const TeamMembers& mems) {
  // The setting comes first, so with invitations off even an empty list is dropped quietly instead
  // of throwing. Raid group invitations obey the same setting. A true result also promises the
  // callers that mems has a front entry, the inviter.
  if (!Facade::Proxy<SettingProxy>()->SettingModel->bInvitation_Team) return false;
  if (mems.empty()) throw Fault("server error");
  return FriendFunctionProxy::Instance()->CheckIsFriend(mems.front()->RoleID) != FriendStatus::kBlack;
}

void TeamProxy::OnResponseInviteAlert(TeamMembers mems, int teamID) {
  if (!TakesInvitation(mems)) return;
  if (RoleControlProxy::IsInArena()) {
    // There is room for one invitation only: a later one replaces the one that waits.
    tempMems = std::move(mems);
    tempTeamID = teamID;
    return DebugUtil::log("擂台挑战中收到组队邀请，离开擂台后可操作", DebugUtil::ERROR);
  }
  // The action takes a copy of name, role and team id, because mems is gone once this method
  // returns.
  const TeamInvitation invitation{mems.front()->Name + Localized(21800580), mems.front()->RoleID, teamID};
  InvitationProxy::Instance()->Ask(InvitationKind::Team, [invitation] {
    SendNotification(NotificationConstant::SHOW_TEAMACCEPTINVITE_VIEW, invitation);
  });
}

void TeamProxy::ShowHeldInvitation() {
  // Both fields are emptied before the replay. Should the player still be in an arena,
  // OnResponseInviteAlert stores the invitation anew, and clearing afterwards would lose it. The
  // replay also checks the setting and the blacklist again.
  const int teamID = std::exchange(tempTeamID, 0);
  if (auto mems = std::exchange(tempMems, {}); !mems.empty()) OnResponseInviteAlert(std::move(mems), teamID);
}

void TeamProxy::OnResponseGroupInviteAlert(const TeamMembers& mems, int groupID) {
  if (!TakesInvitation(mems)) return;
  const auto inviter = mems.front();
  // The group id and the inviter are captured by value, since the answer can come after the
  // caller's list is gone.
  BoxSpec box = TeamPrompts::Question(inviter->Name + Localized(21800581), [=] {
    Output::Write(OutputKind::Info, "YES");
    RequestGroupAcceptInvite(groupID, MyRole().roleid, inviter->RoleID);
  });
  box.layerOption = CanvasLayerOption::System;
  InvitationProxy::Instance()->Ask(InvitationKind::RaidGroup, box);
}

// The captaincy.

void TeamProxy::OnResponseTeamChangeLeaderApply(int errcode, std::int64_t roleID) const {
  // Codes 1 to 3 end here with their tip. Other codes lead to the question, provided that the
  // applicant is still a member.
  if (!HasMyTeam() || TipByCode(errcode, {{1, 21800561}, {2, 21800562}, {3, 21800563}})) return;
  if (const auto applicant = team_.Member(roleID)) AskForCaptaincy(*applicant);
}

// A captain who is away agrees when the time runs out; one who is there refuses.
void TeamProxy::AskForCaptaincy(const TeamMemberSVO& applicant) const {
  constexpr int kSeconds = 60;
  // Calling answer sends nothing; it builds the action for a button or the timeout. The bool
  // becomes the state of the reply, true as 1 and false as 0.
  const auto answer = [this, roleID = applicant.RoleID](bool agree) {
    return [=, this] { RequestTeamChangeLeaderCallBack(agree, roleID); };
  };
  const bool away = GetCurrentLeaveStateSetting() == kAway;
  BoxSpec box = TeamPrompts::Question(applicant.Name + Localized(21800564), answer(true));
  // Cancelling sends a refusal, so the server gets a reply whichever button is pressed.
  box.cancleAction = answer(false);
  // The question may have waited unseen, and he has come back.
  box.timeoutAction = [=, this] { answer(away && GetCurrentLeaveStateSetting() == kAway)(); };
  box.timeoutShowOk = away;
  box.remainTime = kSeconds;
  // Holds only while the player is captain and the applicant is in the team. The role id is copied
  // because applicant is just a reference to a record owned elsewhere.
  const auto stillLeads = [this, roleID = applicant.RoleID] { return LeadsTeam() && team_.Member(roleID); };
  InvitationProxy::Instance()->Ask(InvitationKind::Captaincy, box, stillLeads);
}

void TeamProxy::OnResponseTeamChangeLeaderCallBack(int rst) { TipByCode(rst, {{0, 21800565}, {1, 21800566}}); }

void TeamProxy::OnResponseChangeLeader(int type, int uid, int targetUid) {
  constexpr int kFounded = 1, kHandedOver = 2, kDissolved = 3;
  // Founding and dissolving concern uid alone; targetUid matters only in a handover, where it is
  // the new captain.
  if (type == kFounded || type == kDissolved) return MarkCaptain(uid, type == kFounded);
  if (type != kHandedOver) return;
  MarkCaptain(targetUid, true);
  // A handover may come without a former captain, with uid 0 or less; then only the new one is
  // marked.
  if (uid > 0) MarkCaptain(uid, false);
}

void TeamProxy::MarkCaptain(int uid, bool captain) {
  const auto scene = SceneController::Instance();
  const auto character = scene ? scene->getCharacter(uid) : nullptr;
  // A character that the scene doesn't hold is skipped. Its data and its info bar are tested
  // separately, as either can be absent.
  if (!character) return;
  if (character->characterVo) character->characterVo->isLeader = captain;
  if (character->characterInfoBar) character->characterInfoBar->SetTeamIcon(captain);
}

// Alerts. Those from 10 to 12 tell of a player, and are dropped without a name.

void TeamProxy::OnResponseTeamAlertMessage(int type, const std::string& name) const {
  constexpr int kFounded = 1, kJoined = 2, kLeft = 3;
  // The first three types do more than show a tip, so they leave before the tables.
  if (type == kFounded) return AlertFounded();
  if (type == kJoined) return AlertJoined(name);
  if (type == kLeft) return AlertLeft(name);
  TipByCode(type, {{4, 21800598}, {6, 21800599}, {7, 21800589}, {8, 21800600}, {9, 21800590}, {13, 21800604}}, name);
  if (!name.empty()) TipByCode(type, {{10, 21800601}, {11, 21800602}, {12, 21800603}}, name);
}

void TeamProxy::OnResponseGroupAlertMessage(int type, const std::string& name) {
  // Founding, joining and leaving are plain tips for a raid group: no icon, tracker page or red
  // point changes.
  TipByCode(type,
            {{1, 21800583},
             {2, 21800584},
             {3, 21800585},
             {4, 21800586},
             {5, 21800587},
             {6, 21800588},
             {7, 21800589},
             {9, 21800590}},
            name);
  if (!name.empty()) TipByCode(type, {{10, 21800591}, {11, 21800592}, {12, 21800593}}, name);
}

void TeamProxy::AlertFounded() const {
  Tip(21800594);
  const auto scene = SceneController::Instance();
  // The tip above doesn't depend on any of this; without the team, its captain or his character in
  // the scene, only the icon is left out.
  const auto captain = HasMyTeam() ? team_.mine->GetCaptainMember() : nullptr;
  const auto character = scene && captain ? scene->getCharacterByRoleId(captain->RoleID) : nullptr;
  if (character && character->characterInfoBar) character->characterInfoBar->SetTeamIcon(true);
}

void TeamProxy::AlertJoined(const std::string& name) const {
  constexpr int kJoinedText = 21800595;
  // The player's own name is left out, so the flying line tells only of others who join.
  if (IsDamMuEnable() && name != MyRole().name()) TeamPrompts::OnScreen(name, kJoinedText);
  // A captain keeps the current tracker page and gets no tip; the red point below is cleared for
  // everyone.
  if (!LeadsTeam()) {
    SendNotification(NotificationConstant::UI_CHANGE_NEWTASKTOGGLEINDEX, TrackerPage::kTeam);
    Tip(kJoinedText);
  }
  RedPointMgr::SetUpdate(RedPointType::TEAM_INVITE, false);
}

void TeamProxy::AlertLeft(const std::string& name) {
  if (name == MyRole().name()) return Tip(21800596);
  TeamPrompts::OnScreen(name, 21800597);
}

void TeamProxy::OnResponseTeamOffLine(std::string_view names) {
  const std::string offLine = Localized(21800579);
  // Each name gets a tip of its own: "A,B" shows two.
  text::EachPiece(names, ',', [&](std::string_view name) { PopTips::ShowPopTips(ShownName(name) + offLine); });
}

}  // namespace G
