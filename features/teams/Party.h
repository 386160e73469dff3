#pragma once

#include <set>

#include "features/teams/TeamSVO.h"
#include "framework/Notification.h"

namespace G {

// All in which the player's team and the player's raid group are alike. `TeamProxy` has one of each.
class Party {
 public:
  // What tells them apart.
  struct Kind {
    int leaveCommand, clearCommand, applicantsCommand;
    int leaveQuestion;
    NoteName<> changed, left;
    NoteName<Ptr<TeamTargetSelectVO>> filterChanged;
    NoteName<> applicantsListed, applicantsDropped;
  };
  static const Kind kTeam, kGroup;

  explicit Party(const Kind& kind) : kind_(&kind) {}

  Ptr<TeamSVO> mine;      // none while the player is in none
  std::set<int> applied;  // the ids of those that the player has asked to join

  bool Leads() const { return mine && mine->IsCaptainOfTeam(); }
  Ptr<TeamMemberSVO> Member(std::int64_t roleID) const { return mine ? mine->GetMember(roleID) : nullptr; }
  // Changes a member and announces it. False when there is no such member.
  bool Change(std::int64_t roleID, const TeamSVO::MemberAction& change) const;
  void SetOnLine(std::int64_t roleID, bool onLine) const;
  void Announce() const;
  void SetCaptain(std::int64_t roleID);

  const Ptr<TeamTargetSelectVO>& Filter();
  bool SetFilter(int targetID, int minLv, int maxLv);  // announces a change, and answers whether there was one
  void MirrorInFilter();                               // the party's own target and levels, unannounced
  bool HasNewFilter();  // the player leads it, and has chosen what the server doesn't know yet

  TeamMembers Applicants() const;
  void AddApplicants(const TeamMembers& players);
  void RemoveApplicant(std::int64_t roleID);
  void RemoveMembersFromApplicants();
  void ClearApplicants();

  void RequestApplicants() const;  // only a captain asks
  void RequestApplicants(int partyID) const;
  void RequestClearApply(const std::vector<std::int64_t>& ids) const;
  void RequestKick(int partyID, std::int64_t roleID) const;
  void RequestLeave(int partyID, std::int64_t roleID) const;
  void AskAndLeave(int partyID, std::int64_t roleID) const;
  void OnLeft();

 private:
  static constexpr int kLeave = 1, kKick = 2;

  const Kind* kind_;
  Ptr<TeamTargetSelectVO> filter_;
  OrderedMap<std::int64_t, Ptr<TeamMemberSVO>> applicants_;
};

}  // namespace G
