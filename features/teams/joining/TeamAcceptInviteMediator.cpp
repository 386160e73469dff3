/*
 * Asks the player in a popup whether to follow an invitation into a team, and sends the answer.
 * Show stores the team and the inviter before it opens the popup, and the handlers read these
 * fields at the click. An invitation that arrives while the popup is up therefore replaces the
 * earlier one without new handlers.
 */
#include "features/teams/joining/TeamAcceptInviteMediator.h"

#include "features/role/RoleInfoProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/input/HotKey.h"

namespace G {

void TeamAcceptInviteView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(msg, "BG/Msg");
  b.Part(btnOK, "BG/BtnOK");
  b.Part(btnCancle, "BG/BtnCancle");
  b.Part(btnClose, "BG/CommonTitle/BtnClose/Close");
  b.Part(toggleAccept, "BG/AcceptToggle");
}

TeamAcceptInviteMediator::TeamAcceptInviteMediator() : WindowMediator("TeamAcceptInviteMeditor") {
  On(NotificationConstant::SHOW_TEAMACCEPTINVITE_VIEW, &TeamAcceptInviteMediator::Show);
  // Heard without a live popup too, because invitations still waiting must be withdrawn once the
  // player is in a team.
  On(NotificationConstant::ENTERTEAM_THIS_INSTANT, &TeamAcceptInviteMediator::OnJoined);
}

void TeamAcceptInviteMediator::Show(const TeamInvitation& invitation) {
  _teamID = invitation.team;
  inviter_ = invitation.inviter;
  view.Open({.path = TeamAcceptInviteView::kTemplate, .layer = CanvasLayerOption::System},
            [this, question = invitation.question](TeamAcceptInviteView& popup, bool fresh) {
              InvitationProxy::Shield(popup, popup.btnOK->Node());
              popup.msg->SetText(question);
              // Set quietly, because the changed handler below would otherwise send a request for
              // the new inviter just from clearing the tick.
              popup.toggleAccept->SetQuietly(false);
              // A reused popup already has its handlers; a second one on the toggle would send
              // each request twice.
              if (!fresh) return;
              Click(popup.btnOK, [this] { Accept(); });
              HotKey::Add(popup.btnOK, {});  // nobody joins a stranger by a key that was meant for the chat
              Click(popup.btnCancle, [this] { Dismiss(); });
              Click(popup.btnClose, [this] { Dismiss(); });
              // The tick is sent as soon as it changes, in both directions, and does not wait for
              // one of the buttons.
              popup.toggleAccept->changed.Add([this](bool on) { TeamProxy::RequestRefuse(inviter_, on); });
            });
}

void TeamAcceptInviteMediator::Accept() {
  TeamProxy::RequestAcceptInvite(_teamID, MyRole().roleid, inviter_);
  if (TeamProxy::TeamOperationEnable()) view.Close();  // else it was refused, and may be accepted later
}

// Another invitation would lead out of the new team.
void TeamAcceptInviteMediator::OnJoined() {
  InvitationProxy::Instance()->Withdraw(InvitationKind::Team);
  view.Close();
}

// Cancel and close do the same: the mark for a waiting invitation goes out, and TeamProxy gets no
// request.
void TeamAcceptInviteMediator::Dismiss() {
  RedPointMgr::SetUpdate(RedPointType::TEAM_INVITE, false);
  view.Close();
}

}  // namespace G
