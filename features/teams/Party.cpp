/*
 * Keeps what a team and a group have in common: the party the player is in, the filter and the
 * applicants. Commands, texts and notes that differ between the two stand in a Kind, so no method
 * has to ask which it serves. State is changed first and announced after, so a listener that reads
 * the party finds the new values. The Request methods leave this state alone; it changes through
 * others such as SetCaptain and OnLeft.
 */
#include "features/teams/Party.h"

#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamPrompts.h"
#include "features/teams/TeamTargetVO.h"
#include "framework/Note.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"

namespace G {

// A field added to Kind needs an entry here and in kGroup: leaving one out of such a list can pass
// without an error.
const Party::Kind Party::kTeam{
    .leaveCommand = ProtocolIn::CMD_ORGANIZE_LEAVE,
    .clearCommand = ProtocolIn::CMD_ORGANIZE_CLEAR_APPLY,
    .applicantsCommand = ProtocolIn::CMD_ORGANIZE_APPLY_LIST,
    .leaveQuestion = 21800575,
    .changed = NotificationConstant::OnUpdateMyTeamSVO,
    .left = NotificationConstant::RESPONSE_LEAVE_TEAM,
    .filterChanged = NotificationConstant::UPDATE_MYTEAMSELECT_FILTER_DATA,
    .applicantsListed = NotificationConstant::RESPONSE_TEAM_APPLY_LIST,
    .applicantsDropped = NotificationConstant::UPDATE_APPLYLISTSTATE,
};

const Party::Kind Party::kGroup{
    .leaveCommand = ProtocolIn::CMD_GROUP_LEAVE,
    .clearCommand = ProtocolIn::CMD_GROUP_CLEAR_APPLY,
    .applicantsCommand = ProtocolIn::CMD_GROUP_APPLY_LIST,
    .leaveQuestion = 21800573,
    .changed = NotificationConstant::OnUpdateMyGroupSVO,
    .left = NotificationConstant::RESPONSE_LEAVE_GROUP,
    .filterChanged = NotificationConstant::UPDATE_MYGROUPSELECT_FILTER_DATA,
    .applicantsListed = NotificationConstant::RESPONSE_GROUP_APPLY_LIST,
    .applicantsDropped = NotificationConstant::UPDATE_GROUP_APPLYLISTSTATE,
};

// Changes a member and tells the listeners. For somebody who is not in the party it returns false
// and sends nothing. It can be const because the member is reached through a pointer.
bool Party::Change(std::int64_t roleID, const TeamSVO::MemberAction& change) const {
  const auto member = Member(roleID);
  if (!member) return false;
  change(*member);
  Announce();
  return true;
}

void Party::SetOnLine(std::int64_t roleID, bool onLine) const {
  Change(roleID, [&](TeamMemberSVO& member) { member.IsOnLine = onLine; });
}

void Party::Announce() const { NoteSender::SendNotification(kind_->changed); }

void Party::SetCaptain(std::int64_t roleID) {
  mine->SetCaptain(roleID);
  // Asked after the new captain is set: a player who does not lead keeps no applicants.
  if (!Leads()) ClearApplicants();
  Announce();
}

// Made on first use: the highest level is not known before the tables are there.
const Ptr<TeamTargetSelectVO>& Party::Filter() {
  if (!filter_) filter_ = New<TeamTargetSelectVO>();
  return filter_;
}

bool Party::SetFilter(int targetID, int minLv, int maxLv) {
  // If Update reports no change, the listeners are not troubled.
  if (!Filter()->Update(targetID, minLv, maxLv)) return false;
  NoteSender::SendNotification(kind_->filterChanged, filter_);
  return true;
}

// Takes over the party's own values without a note, unlike SetFilter. It needs a party, as does
// HasNewFilter for a leader.
void Party::MirrorInFilter() { Filter()->Update(mine->TargetID, mine->MinLv, mine->MaxLv); }

bool Party::HasNewFilter() {
  // True for a leader whose filter differs from the party's, for instance minimum level 30 against
  // 20.
  return Leads() && *Filter() != TeamTargetSelectVO(mine->TargetID, mine->MinLv, mine->MaxLv);
}

TeamMembers Party::Applicants() const { return ValuesOf(applicants_); }

void Party::AddApplicants(const TeamMembers& players) {
  for (const auto& player : players) {
    // Members are passed over, so nobody is both member and applicant through this call. The note
    // below goes out even if nobody was added.
    if (!Member(player->RoleID)) applicants_.Set(player->RoleID, player);
  }
  NoteSender::SendNotification(kind_->applicantsListed);
}

void Party::RemoveApplicant(std::int64_t roleID) {
  applicants_.Remove(roleID);
  NoteSender::SendNotification(kind_->applicantsDropped);
}

// They have joined in another way.
void Party::RemoveMembersFromApplicants() {
  // Applicants() returns a list of its own, so RemoveApplicant may change applicants_ during the
  // loop. Each removal sends its own note.
  for (const auto& applicant : Applicants()) {
    if (Member(applicant->RoleID)) RemoveApplicant(applicant->RoleID);
  }
}

void Party::ClearApplicants() {
  applicants_.clear();
  NoteSender::SendNotification(kind_->applicantsDropped);
}

void Party::RequestApplicants() const {
  if (Leads()) RequestApplicants(mine->ID);
}

void Party::RequestApplicants(int partyID) const { Request(kind_->applicantsCommand, partyID); }

// The count is a byte: a longer list takes several commands.
void Party::RequestClearApply(const std::vector<std::int64_t>& ids) const {
  constexpr std::ptrdiff_t kMost = std::numeric_limits<std::uint8_t>::max();
  auto next = ids.begin();
  // 300 ids go out as 255 and then 45. The test stands at the end, so an empty list still sends
  // one command, with count 0.
  do {
    const auto count = std::min(kMost, ids.end() - next);
    Request(kind_->clearCommand, static_cast<std::uint8_t>(count), std::vector(next, next + count));
    next += count;
  } while (next != ids.end());
}

void Party::RequestKick(int partyID, std::int64_t roleID) const {
  // Kicking and leaving share one command and differ in the flag.
  Request(kind_->leaveCommand, partyID, kKick, roleID);
  // The name is known only for a member of the own party; for others no tip appears.
  if (const auto member = Member(roleID)) PopTips::ShowPopTips(Localized(21800574) + member->Name);
}

void Party::RequestLeave(int partyID, std::int64_t roleID) const {
  Request(kind_->leaveCommand, partyID, kLeave, roleID);
  const auto hero = SceneController::CurrentHero();
  if (hero && hero->characterWrap) hero->characterWrap->CleartTarget(CharacterWrap::kFriend);
}

void Party::AskAndLeave(int partyID, std::int64_t roleID) const {
  // The closure copies both ids but holds a plain pointer to this Party, which must outlive the
  // box.
  MessageBox::Show(
      TeamPrompts::Question(Localized(kind_->leaveQuestion), [=, this] { RequestLeave(partyID, roleID); }));
}

void Party::OnLeft() {
  if (!mine) return;  // told once more after a lost line
  applied.clear();
  // Dropped before any note goes out, so listeners find the player without a party. The filter is
  // then reset in place, which keeps pointers to it valid.
  mine = {};
  ClearApplicants();
  *Filter() = {};
  NoteSender::SendNotification(kind_->left);
}

}  // namespace G
