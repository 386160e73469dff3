/*
 * Fills the rows of the team lists: parties on offer, teams nearby and players nearby. Fields ties
 * the members to named nodes of the layout, Created hooks up the clicks, and OnRenderer reads the
 * row's data along with the player's own state in TeamProxy to decide which controls show. The
 * apply and invite buttons just call Select, so the request itself is left to whoever handles the
 * list's selection.
 */
#include "features/teams/platform/TeamPlatRows.h"

#include "features/friends/FriendNotes.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"

namespace G {

void OccLevelItem::Fields(Binder& b) {
  b.Part(m_ImgBg, "Image");
  b.Part(m_ImgOcc, "Clan");
  b.PartIfAny(m_TxtLv, "Level");
}

// The background goes with the level text, so a strip without that text leaves m_ImgBg alone. Both
// images are shown again here because Clear hides them.
void OccLevelItem::SetData(const TeamMemberSVO& member) const {
  if (m_TxtLv) {
    m_TxtLv->SetText(KitLite::GetLevelString(member.Lv, true));
    ShowPart(m_ImgBg, true);
    ShowSprite(m_ImgBg, "TeamCareer", "zudui_zhiye_icon_di", true);
  }
  ShowPart(m_ImgOcc, true);
  ShowSprite(m_ImgOcc, "TeamCareer", KitLite::GetCareerIconName(member.Clan), true);
}

void OccLevelItem::Clear() const {
  if (m_TxtLv) m_TxtLv->SetText("");
  HideParts(m_ImgBg, m_ImgOcc);
}

void OccLevel5::Fields(Binder& b) { b.EachChild(m_Occs, "", TeamSVO::kFullTeam); }

// Slots past the last member are cleared, so nothing of an earlier party remains: with five slots
// and three members, slots 0 to 2 are filled, 3 and 4 emptied. Members beyond the slots are left
// out.
void OccLevel5::SetDatas(const TeamMembers& members) const {
  for (std::size_t i = 0; i < m_Occs.size(); ++i) {
    i < members.size() ? m_Occs.at(i)->SetData(*members.at(i)) : m_Occs.at(i)->Clear();
  }
}

void TeamPartyRow::Fields(Binder& b) {
  b.Part(m_TxtTeamTargetName, "Target");
  b.Part(m_TxtName, "Name");
  b.Part(m_TxtLevel, "Level");
  b.Part(m_OccLevel5, "Members");
  b.Part(m_BtnApply, "BtnApply");
  b.Part(m_GoApplied, "Applied");
  b.Part(m_GoMySelf, "Mine");
}

void TeamPartyRow::Created() {
  Click(m_BtnApply, [this] { Select(); });
}

// At most one of the three marks shows. Without an own party it is the button or, once applied,
// m_GoApplied; with one, both vanish and m_GoMySelf marks the row whose ID matches.
void TeamPartyRow::Show(const TeamSVO& party, const Party& own) const {
  const bool applied = own.applied.contains(party.ID);
  m_TxtTeamTargetName->SetText(party.GetTargetName(true));
  if (const auto captain = party.GetCaptainMember()) {
    m_TxtName->SetText(captain->Name);
    m_TxtLevel->SetText("LV:" + KitLite::GetLevelString(captain->Lv, true));
  }
  m_OccLevel5->SetDatas(party.Members);
  ShowPart(m_BtnApply, !own.mine && !applied);
  m_GoApplied->SetActive(!own.mine && applied);
  m_GoMySelf->SetActive(own.mine && own.mine->ID == party.ID);
}

void TeamPlatItemRender::OnRenderer() {
  const auto team = GetData<Ptr<TeamSVO>>();
  Show(*team, TeamProxy::Instance()->Team());
  // Has to follow Show, which writes the full name into the same text.
  if (const auto captain = team->GetCaptainMember()) KitLite::SetShortText(m_TxtName, captain->Name, 90);
}

void TeamPlatGroupItemRender::OnRenderer() { Show(*GetData<Ptr<TeamSVO>>(), TeamProxy::Instance()->Group()); }

void TeamNearRow::Fields(Binder& b) {
  b.Part(m_TxtName, "Name");
  b.Part(headInfo, "HeadInfo");
}

void TeamNearRow::ShowPlayer(const TeamMemberSVO& player) const {
  m_TxtName->SetText(player.Name);
  SceneNodeUtil::ShowHead(headInfo, player.Clan, player.Lv);
}

void TeamNearItemRenderer::Fields(Binder& b) {
  TeamNearRow::Fields(b);
  b.Part(m_OccLevel5, "Members");
  b.Part(m_StateContainer, "State");
  b.Part(m_BtnApply, "State/BtnApply");
  b.Part(m_GoApplied, "State/Applied");
  b.Part(m_TxtMax, "State/Full");
}

void TeamNearItemRenderer::Created() {
  Click(m_BtnApply, [this] { Select(); });
}

// A team that filled up after the player applied shows neither the button nor m_GoApplied. The
// container comes on top of these choices: an own team hides them all.
void TeamNearItemRenderer::OnRenderer() {
  const auto team = GetData<Ptr<TeamSVO>>();
  const auto model = TeamProxy::Instance();
  if (const auto captain = team->GetCaptainMember()) ShowPlayer(*captain);
  m_OccLevel5->SetDatas(team->Members);
  const bool hasRoom = team->Members.size() < TeamSVO::kFullTeam, applied = model->Team().applied.contains(team->ID);
  ShowPart(m_BtnApply, hasRoom && !applied);
  m_GoApplied->SetActive(hasRoom && applied);
  ShowPart(m_TxtMax, team->IsFullTeam());
  m_StateContainer->SetActive(!model->HasMyTeam());
}

void TeamNearPlayerRenderer::Fields(Binder& b) {
  TeamNearRow::Fields(b);
  b.Part(m_TxtMapName, "Map");
  b.Part(m_BtnInvite, "BtnInvite");
}

void TeamNearPlayerRenderer::Created() {
  Click(m_BtnInvite, [this] { Select(); });
  // The data is read at the click, so the notification carries the role ID of the player the row
  // holds by then.
  Click(headInfo, [this] {
    NoteSender::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, GetData<Ptr<TeamMemberSVO>>()->RoleID);
  });
}

void TeamNearPlayerRenderer::OnRenderer() {
  const auto player = GetData<Ptr<TeamMemberSVO>>();
  ShowPlayer(*player);
  m_TxtMapName->SetText(player->GetSceneName());
  ShowPart(m_BtnInvite, TeamProxy::Instance()->HasMyTeam());
}

}  // namespace G
