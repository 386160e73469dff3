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
  NextRing,
  GoOn,
  NewGuild,
  NextMatch,
};

// Questions that come to the player unasked, mostly of other players. They wait until no other is open, so that no
// press meant for one answers another, and until no guide leads by the hand. Of each kind only the newest waits, and
// only while it holds.
class InvitationProxy : public ModelProxy, public IDataUpdater {
 public:
  using Test = std::function<bool()>;

  static constexpr float kPause = 0.5f;  // its window takes no press so long: that was aimed at what lay there before

  InvitationProxy();
  static Ref<InvitationProxy> Instance();
  void Reset() override;
  void Update() override;

  // The box's time runs while it waits, too. It goes by itself once it no longer holds.
  void Ask(InvitationKind kind, BoxSpec box, Test stillHolds = {});
  // In a window of its own.
  void Ask(InvitationKind kind, std::function<void()> show, Test stillHolds = {}) {
    Wait({.kind = kind, .show = std::move(show), .stillHolds = std::move(stillHolds)});
  }
  // For such a `show`: a box whose time begins only now. It, too, goes once it no longer holds.
  void Show(const BoxSpec& box, Test stillHolds);
  static bool IsAsked();  // a question is open
  // Keeps that pause for a part of a window that comes by itself at once: what pays, sends or leads away.
  static void Shield(BaseUIView& window, SceneNode& part);
  // Drops it while it waits.
  void Withdraw(InvitationKind kind);

 private:
  struct Invitation {
    InvitationKind kind;
    std::function<void()> show;
    Test stillHolds = {};  // none: always
    std::function<void()> late = {};
    float end = std::numeric_limits<float>::infinity();

    bool Holds() const { return !stillHolds || stillHolds(); }
  };

  void Wait(Invitation invitation);
  void ForgetWhatIsOver();

  std::vector<Invitation> waiting_;
  Ref<BaseUIView> box_;  // the last one that it has shown
  Test boxHolds_;
};

}  // namespace G
