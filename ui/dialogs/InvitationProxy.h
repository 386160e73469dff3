#pragma once

#include "framework/ModelProxy.h"
#include "ui/dialogs/MessageBox.h"

namespace G {

enum class InvitationKind {
  Guild,
  Team,
  RaidGroup,
  Captaincy,
  Follow,
  Study,
  Vote,
  Duel,
  Apprenticeship,
  DragonGate,
  Wish,
  // Of the game itself:
  GuildQuiz,
  NextMatch,
  NextRing,
  GoOn,
  NewGuild,
};

// What is asked of the player unexpectedly, mostly by other players. It waits until no question is open, so that no
// press meant for one answers another. Of each kind only the newest waits.
class InvitationProxy : public ModelProxy, public IDataUpdater {
 public:
  static constexpr float kPause = 0.5f;  // its window takes no press so long: that was aimed at what lay there before

  InvitationProxy();
  static Ref<InvitationProxy> Instance();
  void Reset() override { waiting_.clear(); }
  void Update() override;

  // The box's time runs while it waits, too.
  void Ask(InvitationKind kind, BoxSpec box);
  // In a window of its own.
  void Ask(InvitationKind kind, std::function<void()> show) { Wait({.kind = kind, .show = std::move(show)}); }
  // Drops it while it waits.
  void Withdraw(InvitationKind kind);

 private:
  struct Invitation {
    InvitationKind kind;
    std::function<void()> show, late = {};
    float end = std::numeric_limits<float>::infinity();
  };

  void Wait(Invitation invitation);
  static bool IsAnswering();

  std::vector<Invitation> waiting_;
};

}  // namespace G
