/*
 * Shows a duel invitation and sends the player's answer. CompeteProxy holds the invitation: it is
 * read once to fill the view when the window opens, and again for its id when a button is pressed.
 * Either answer closes the window.
 */
#include "features/pvp/duel/CompeteInviteMediator.h"

#include "features/friends/FriendNotes.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/input/HotKey.h"
#include "ui/widgets/LevelIcon.h"

namespace G {

void CompeteInviteView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnGiveUp, "BtnGiveUp");
  b.Part(btnAccept, "BtnAccept");
  b.Part(txtInvite, "TxtInvite");
  b.Part(imgHead, "Head");
  b.Part(levelIcon, "LevelIcon");
}

void CompeteInviteView::setData(const Ptr<CompeteInviteInfo>& info) {
  // Without an invitation the view keeps its former content.
  if (!info) return;
  Localize(txtInvite, 21801438, info->name, RoleInfoProxy::GetRankLevelStrByLv2(info->lv),
           NewClanType::GetClanName(info->clan));
  levelIcon->SetLv(info->lv);
  // The portrait is found by name: clan 3 uses the sprite clan_3.
  imgHead->SetSprite("CareerProfile", Format("clan_{0}", info->clan), true);
}

CompeteInviteMediator::CompeteInviteMediator() : WindowMediator("CompeteInviteMediator") {
  On(NotificationConstant::COMPETE_INVITE_VIEW_SHOW, &CompeteInviteMediator::Show);
  On(NotificationConstant::COMPETE_INVITE_VIEW_HIDE, &CompeteInviteMediator::Close);
}

void CompeteInviteMediator::Show() {
  view.Open({.path = CompeteInviteView::kTemplate}, [this](CompeteInviteView& v, bool) {
    SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_HIDE);
    // Runs on every opening, whether or not the view is fresh, as do the handlers and the data
    // below.
    InvitationProxy::Shield(v, v.Node());
    Click(v.btnAccept, [this] { Answer(CompeteAcceptState::AGREE); });
    HotKey::Add(v.btnAccept, {});  // nobody fights a stranger by a key that was meant for the chat
    Click(v.btnGiveUp, [this] { Answer(CompeteAcceptState::DISAGREE); });
    v.setData(CompeteProxy::Instance()->getCompeteInviteInfo());
  });
}

void CompeteInviteMediator::Answer(CompeteAcceptState answer) {
  // The proxy must still hold the invitation at this point, because its id is read without a
  // check. The request is made before the window closes.
  CompeteProxy::requestCompeteAccept(answer, CompeteProxy::Instance()->getCompeteInviteInfo()->inviteId);
  Close();
}

}  // namespace G
