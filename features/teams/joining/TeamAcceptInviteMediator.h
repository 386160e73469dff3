/*
 * Declares the invitation popup and its mediator, which keeps the ids of the invitation on display
 * from Show until the player answers.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct TeamInvitation;

struct TeamAcceptInviteView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Team/TeamAcceptInviteView";

  Ref<Text> msg;
  Ref<Button> btnOK, btnCancle, btnClose;
  Ref<Toggle> toggleAccept;

  void Fields(Binder& b) override;
};

// Asks whether the player follows an invitation into a team.
class TeamAcceptInviteMediator : public WindowMediator<TeamAcceptInviteView> {
 public:
  TeamAcceptInviteMediator();

 private:
  void Show(const TeamInvitation& invitation);
  void Accept();
  void OnJoined();
  void Dismiss();

  // Both ids belong to the invitation shown last and must change together, since Accept sends them
  // as a pair.
  std::int64_t inviter_ = 0;
  int _teamID = 0;
};

}  // namespace G
