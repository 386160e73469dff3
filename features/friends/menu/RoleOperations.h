#pragma once

#include "features/friends/menu/RoleOperationVO.h"
#include "framework/Note.h"

namespace G {

// What each entry of the action menu is called, asks for and does.
class RoleOperations : NoteSender {
 public:
  using Target = const Ptr<FriendVO>&;

  static std::string OperaName(OperationType kind);
  // False when the menu is to stay.
  static bool Run(OperationType kind, Target fv);
  static void AskToDelete(std::int64_t roleId, const std::string& question);

 private:
  struct Kind {
    OperationType kind;
    int label = 0;
    void (*act)(Target) = nullptr;
    int offLineTip = 0;  // refuses a player who is off line
    bool needsFriends = false;
  };

  static const Kind& KindOf(OperationType kind);

  static void Talk(Target fv);
  static void Inspect(Target fv);
  static void DeleteFriend(Target fv);
  static void Blacklist(Target fv);
  static void Forgive(Target fv);
  static void Challenge(Target fv);
  static void InviteToTeam(Target fv);
  static void CallToFollow(Target);
  static void KickFromTeam(Target fv);
  static void ApplyToTeam(Target fv);
  static void FollowCaptain(Target);
  static void AskToLead(Target);
  static void KickFromGroup(Target fv);
  static void ApplyToGuild(Target fv);
  static void InviteToGuild(Target fv);
  static void KickFromGuild(Target fv);
  static void SetPosition(Target fv);
  static bool IsHaveGangPower(int right, std::int64_t roleId);  // with a tip
};

}  // namespace G
