/*
 * Draws the places of the player's team and raid group. SetData keeps the member, switches between
 * the full and the empty half, and fills the full one. Click handlers are wired once in Created
 * and read the kept member, so they follow each later SetData. An empty place offers to open the
 * invitation window, a filled one the menu of its member.
 */
#include "features/teams/platform/TeamMemberSlots.h"

#include "config/StaticGroup.h"
#include "config/Vars.h"
#include "config/records/CareerPo.h"
#include "engine/widgets/TextureImage.h"
#include "features/friends/FriendNotes.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamWindowModes.h"
#include "features/teams/widgets/TeamLevelLook.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

// An empty place and the player's own place open no menu. The party text travels with the
// notification and tells the menu whether it was opened from the team or the group.
static void OpenTeamMemberMenu(const Ptr<TeamMemberSVO>& member, const char* party) {
  if (!member || member->IsSelf) return;
  NoteSender::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, member->RoleID, party);
}

// The handler holds just the mode and sends a notification, so it needs nothing of the place it
// belongs to.
static void InviteOnClick(const Ref<Button>& button, TeamInvitePlat plat) {
  Click(button, [plat] { NoteSender::SendNotification(NotificationConstant::OPEN_TEAMINVITEMEMBERPANEL, plat); });
}

void TeamMemberItem::Fields(Binder& b) {
  b.Part(m_GoImgBg, "Bg");
  b.Part(m_GoNull, "Empty");
  b.Part(m_MemberInvite, "Empty/BtnInvite");
  b.Part(m_GoOpen, "Full");
  b.Part(m_RawImgHead, "Full/Model");
  b.Part(m_ImgHead, "Full/Portrait");
  b.Part(m_MemberName, "Full/Name");
  b.Part(m_MemberLv, "Full/Level");
  b.Part(m_GoImgLeader, "Full/Leader");
  b.Part(m_GoImgLineOff, "Full/Offline");
  b.Part(m_GoBusy, "Full/Busy");
}

void TeamMemberItem::Created() {
  InviteOnClick(m_MemberInvite, TeamInvitePlat::Team);
  // The background lies outside both halves and can be clicked on an empty place as well;
  // OpenTeamMemberMenu stops there because there is no member.
  Click(m_GoImgBg, [this] {
    if (TeamProxy::Instance()->HasMyTeam()) OpenTeamMemberMenu(m_Data, "team");
  });
}

// Without a member only the halves are switched: the texts of the last member stay, hidden, and
// all lines after the return may rely on a member.
void TeamMemberItem::SetData(const Ptr<TeamMemberSVO>& member) {
  m_Data = member;
  m_GoOpen->SetActive(bool(member));
  m_GoNull->SetActive(!member);
  if (!member) return;
  KitLite::SetShortText(m_MemberName, member->Name, 60);
  m_MemberLv->SetText(KitLite::GetLevelString(member->Lv, true));
  // Read at each call, so a change of this setting shows only once SetData runs again.
  const bool asModel = TeamProxy::Instance()->IsShowModelEnable;
  ShowPart(m_RawImgHead, asModel);
  ShowPart(m_ImgHead, !asModel);
  asModel ? ShowModel() : ShowPortrait();
  m_GoImgLeader->SetActive(member->IsCaptain);
  m_GoImgLineOff->SetActive(!member->IsOnLine);
  // Marks just a captain who is away but still online. Other members who are away get no mark, and
  // an offline captain gets the offline one instead.
  m_GoBusy->SetActive(member->IsLeave && member->IsCaptain && member->IsOnLine);
}

void TeamMemberItem::ShowModel() const {
  constexpr int kUnknown = -1, kDefault = 0;
  if (m_Data->Model == kUnknown) return HideParts(m_RawImgHead);  // it still shows who stood here before
  // A model of 0 means the default of the member's clan, taken from its CareerPo row, which
  // therefore has to exist; other numbers are used as they are.
  const int model = m_Data->Model == kDefault ? Find<CareerPo>(m_Data->Clan)->defaultModel : m_Data->Model;
  RenderTextureKit::GetInstance()->SetRoleRTWithDressAndWeapon(model, m_Data->DressID, m_Data->Weapon, m_Data->Clan,
                                                               m_Data->Gender, {400, 400}, {}, {}, m_RawImgHead);
  m_RawImgHead->Node().Transform().SetLocalScale({0.9f, 0.9f, 1});
}

// The clan number completes the name: clan 3 gives "role_bust_3", which is passed for both names.
void TeamMemberItem::ShowPortrait() const {
  const std::string bust = Format("role_bust_{0}", m_Data->Clan);
  ShowSprite(m_ImgHead, bust, bust, true);
}

void TeamCorpsMemberItem::Fields(Binder& b) {
  b.Part(m_GoNull, "Empty");
  b.Part(m_BtnInvite, "Empty/BtnInvite");
  b.Part(m_GoOpen, "Full");
  b.Part(m_ImgHead, "Full/Head");
  b.Part(m_TxtName, "Full/Name");
  b.Part(m_LvBg, "Full/Level");
  b.Part(m_TxtLV, "Full/Level/Text");
  b.Part(m_TxtSchool, "Full/School");
  b.Part(m_GoImgLeader, "Full/Leader");
  b.Part(m_GoImgLineOff, "Full/Offline");
}

void TeamCorpsMemberItem::Created() {
  InviteOnClick(m_BtnInvite, TeamInvitePlat::Group);
  // The head lies in the full half, so an empty place has nothing to click but the invitation.
  Click(m_ImgHead, [this] {
    if (TeamProxy::Instance()->HasMyGroup()) OpenTeamMemberMenu(m_MemberVO, "group");
  });
}

// Works as in the team's place: no member shows the empty half and leaves the rest untouched.
void TeamCorpsMemberItem::SetData(const Ptr<TeamMemberSVO>& member) {
  m_MemberVO = member;
  m_GoOpen->SetActive(bool(member));
  m_GoNull->SetActive(!member);
  if (!member) return;
  m_TxtName->SetText(member->Name);
  ShowTeamLevel(m_TxtLV, m_LvBg, member->Lv, true);
  // 0 stands for no school and is not looked up.
  m_TxtSchool->SetText(member->SchoolID == 0 ? "" : Vars::GetSchoolName(member->SchoolID));
  SchoolHead(m_ImgHead, member->Clan);
  m_GoImgLeader->SetActive(member->IsCaptain);
  m_GoImgLineOff->SetActive(!member->IsOnLine);
}

}  // namespace G
