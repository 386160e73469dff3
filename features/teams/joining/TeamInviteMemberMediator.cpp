/*
 * Lists friends or guild members and invites them into the team or the raid group. A tab reports
 * its list type through OnSelect, the mediator requests that list, and the answering notification
 * fills the rows. A click on a row's button passes through Select to Invite, which sends the
 * request for the current mode.
 */
#include "features/teams/joining/TeamInviteMemberMediator.h"

#include "engine/widgets/ToggleGroup.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/widgets/TeamLevelLook.h"
#include "features/teams/widgets/TeamTabToggle.h"
#include "ui/Widgets.h"

namespace G {

void TeamInviteMemberItem::Fields(Binder& b) {
  b.Part(m_ImgHead, "Head");
  b.Part(levelPlate, "Level");
  b.Part(m_TxtLv, "Level/Text");
  b.Part(m_MemberName, "Name");
  b.Part(m_TxtMapName, "Map");
  b.Part(m_BtnInvite, "BtnInvite");
}

void TeamInviteMemberItem::Created() {
  Click(m_BtnInvite, [this] {
    // Selecting hands the player to the mediator's callback. The button is hidden afterwards so
    // that the same player is not invited twice in a row; drawing the row again may bring it back.
    Select();
    HideParts(m_BtnInvite);
  });
}

void TeamInviteMemberItem::OnRenderer() {
  const auto player = GetData<Ptr<TeamMemberSVO>>();
  const auto model = TeamProxy::Instance();
  SchoolHead(m_ImgHead, player->Clan);
  ShowTeamLevel(m_TxtLv, levelPlate, player->Lv);
  m_MemberName->SetText(player->Name);
  m_TxtMapName->SetText(player->GetSceneName());
  // The entry itself says which party it was listed for, and the button appears only if the player
  // has that one.
  ShowPart(m_BtnInvite, player->dataType == TeamSVO::kTeam ? model->HasMyTeam() : model->HasMyGroup());
}

void TeamInviteMemberPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Rows<TeamInviteMemberItem>(m_DList, "List/Content");
  b.Part(tabs, "Tabs");
  b.Part(m_TogMyFriend, "Tabs/Friends");
  b.Part(m_TogBanghui, "Tabs/Guild");
}

void TeamInviteMemberPanel::Created() {
  BaseUIView::Created();
  const auto selects = [this](int listType) {
    return [this, listType](bool on) {
      // The handler also hears a tab going off, and without this test one switch would request two
      // lists. OnSelect may still be empty here, and calling an empty std::function throws.
      if (on && OnSelect) OnSelect(listType);
    };
  };
  m_TogMyFriend->Join(tabs, selects(TeamProxy::kFriends));
  m_TogBanghui->Join(tabs, selects(TeamProxy::kGuildMembers));
  m_TogMyFriend->SetOn(true);
}

TeamInviteMemberMediator::TeamInviteMemberMediator() : WindowMediator("TeamInviteMemberMediator") {
  On(NotificationConstant::OPEN_TEAMINVITEMEMBERPANEL, &TeamInviteMemberMediator::Open);
  On(NotificationConstant::UPDATE_ROLELIST_FRIEND_GUILD, &TeamInviteMemberMediator::ShowList, When::Live);
}

void TeamInviteMemberMediator::Open(TeamInviteMemberPanel::Plat plat) {
  view.Open({.path = TeamInviteMemberPanel::kTemplate, .animation = true}, [this, plat](TeamInviteMemberPanel& panel,
                                                                                        bool) {
    // Must precede RequestList below, which picks the team or the group request by it.
    m_Plat = plat;
    panel.m_DList->InitRendererList([this](DynamicInfinityItem& row) { Invite(*row.GetData<Ptr<TeamMemberSVO>>()); });
    Click(panel.m_BtnClose, [this] { view.Close(true, true); });
    panel.OnSelect = [this](int type) { RequestList(type); };
    // Created turned the friends tab on before OnSelect was assigned, so that choice reached
    // nobody and the first list is requested here.
    RequestList(TeamProxy::kFriends);
  });
}

void TeamInviteMemberMediator::RequestList(int type) const {
  OfGroup() ? TeamProxy::RequestGetGroupRoleListFriendOrGuild(type) : TeamProxy::RequestGetRoleListFriendOrGuild(type);
}

// The type comes with the notification, so the rows match the answer that arrived.
void TeamInviteMemberMediator::ShowList(int type) {
  const auto model = TeamProxy::Instance();
  view->m_DList->SetDataProvider(OfGroup() ? model->GetListFriendsOrGuildGroupMembers(type)
                                           : model->GetListFriendsOrGuildMembers(type));
}

// The team or group may have ended since the row was drawn; then nothing is sent.
void TeamInviteMemberMediator::Invite(const TeamMemberSVO& player) const {
  const auto model = TeamProxy::Instance();
  if (OfGroup()) {
    if (model->HasMyGroup()) model->RequestGroupInvite(model->GetMyGroup()->ID, player);
  } else if (model->HasMyTeam()) {
    model->RequestInvite(model->GetMyTeam()->ID, player);
  }
}

}  // namespace G
