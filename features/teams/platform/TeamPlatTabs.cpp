/*
 * Holds the views behind the tabs of the team window: they bind their nodes and show the data
 * handed to them, while most of their buttons are only exposed for others to wire. The tabs for
 * teams and raid groups build on TeamPartyTab, and each Fields binds the parent's parts before its
 * own. Static helpers do the work that tabs on different branches have in common. TeamPlatNear
 * stands apart: it switches its own two sub-tabs and asks TeamProxy which buttons to offer.
 */
#include "features/teams/platform/TeamPlatTabs.h"

#include "engine/widgets/TextureImage.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "features/teams/platform/TeamMemberSlots.h"
#include "features/teams/platform/TeamPlatRows.h"
#include "features/teams/platform/TeamTargetTree.h"
#include "features/teams/widgets/TeamTabToggle.h"
#include "ui/Widgets.h"

namespace G {

// Answers null both without a party and for a slot past the last member, so callers can loop over
// their slots rather than over the members. The party is tested first because the size is read
// through it.
static Ptr<TeamMemberSVO> TeamMemberAt(const Ptr<TeamSVO>& party, std::size_t slot) {
  return party && slot < party->Members.size() ? party->Members.at(slot) : nullptr;
}

// The list and the node for an empty result swap places, so exactly one of them is on after each
// call.
static void ListParties(const Teams& parties, const Ref<DynamicInfinityListRenderer>& list,
                        const Ref<SceneNode>& none) {
  list->SetDataProvider(parties);
  ShowPart(list, !parties.empty());
  none->SetActive(parties.empty());
}

static void ShowTeamFilter(const Ref<Text>& target, const Ref<Text>& levels, const TeamTargetSelectVO& filter) {
  target->SetText(filter.GetTargetName());
  levels->SetText(filter.GetLevelString());
}

void TeamPartyTab::Fields(Binder& b) {
  b.Part(m_BtnGroup, "Buttons");
  b.Part(m_BtnLeave, "Buttons/Leave");
  b.Part(m_BtnCall, "Buttons/Call");
  b.Part(m_BtnApply, "Buttons/Applicants");
  b.Part(m_GoApplyRedPoint, "Buttons/Applicants/RedPoint");
  b.Part(m_ToggDanmu, "BulletComments");
}

void TeamPartyTab::ShowCaptainButtons(bool captain) const {
  ShowPart(m_BtnApply, captain);
  ShowPart(m_BtnCall, captain);
}

void TeamMatchTab::Fields(Binder& b) {
  TeamPartyTab::Fields(b);
  b.Part(m_BtnMatch, "Buttons/Match");
  b.Part(m_BtnMatchCancel, "Buttons/MatchCancel");
  b.Part(m_BtnFollow, "Buttons/Follow");
  b.Part(m_BtnFollowCancel, "Buttons/FollowCancel");
  b.Part(m_BtnSelect, "Target");
  b.Part(m_TxtTargetName, "Target/Name");
}

// 0 offers the match and 1 its cancelling; with another value both buttons are hidden.
void TeamMatchTab::SwitchMatchState(int matching) const {
  ShowPart(m_BtnMatch, matching == 0);
  ShowPart(m_BtnMatchCancel, matching == 1);
}

// Without a team, or when the player is not found in it, self is null and all four buttons are
// hidden. A captain gets the applicants and call buttons and neither follow button. A member gets
// one follow button, chosen by IsFollow: the cancelling one while following.
void TeamMatchTab::ShowOwnPart(const Ptr<TeamSVO>& team) const {
  const auto self = team ? team->GetSelfMember() : nullptr;
  const bool led = self && !self->IsCaptain;
  ShowPart(m_BtnFollow, led && !self->IsFollow);
  ShowPart(m_BtnFollowCancel, led && self->IsFollow);
  ShowCaptainButtons(self && self->IsCaptain);
}

void TeamPlatMain::Fields(Binder& b) {
  TeamMatchTab::Fields(b);
  b.Part(m_BtnRefrush, "Buttons/Refresh");
  b.Part(m_BtnCreate, "Buttons/Create");
  b.Part(m_BtnSetTarget, "SetTarget");
  b.Rows<TeamPlatItemRender>(m_ListPlatAll, "List/Content");
  b.Part(m_GoNoneList, "None");
  b.Rows<TeamTargetTreeCataItem>(m_ListPlatCata, "Tree/Content");
}

void TeamPlatMain::SetTeams(const Teams& teams) const { ListParties(teams, m_ListPlatAll, m_GoNoneList); }

// Hiding m_BtnGroup takes every button under that node away at once. m_BtnSetTarget is bound
// outside it and can therefore stay visible alone.
void TeamPlatMain::OfferSetTarget(bool offered) const {
  ShowPart(m_BtnSetTarget, offered);
  m_BtnGroup->SetActive(!offered);
}

void TeamPlatSelf::Fields(Binder& b) {
  TeamMatchTab::Fields(b);
  b.Part(m_BtnGo, "Buttons/Go");
  b.Part(m_BtnCallRobot, "Buttons/CallRobot");
  b.Part(m_ToggShowModel, "ShowModels");
  b.EachChild(m_TeamMembers, "Members", TeamSVO::kFullTeam);
  b.Part(m_TxtTargetLv, "Target/Levels");
}

// Each slot gets data on each call, null where there is no member: a team of three fills slots 0
// to 2 and passes null to the rest. Without a team the slots are emptied but keep the visibility
// they had.
void TeamPlatSelf::SetMembers(const Ptr<TeamSVO>& team) const {
  for (std::size_t i = 0; i < m_TeamMembers.size(); ++i) {
    if (team) ShowPart(m_TeamMembers.at(i), true);
    m_TeamMembers.at(i)->SetData(TeamMemberAt(team, i));
  }
}

void TeamPlatSelf::SetTargetFilterData(const TeamTargetSelectVO& filter) const {
  ShowTeamFilter(m_TxtTargetName, m_TxtTargetLv, filter);
}

void TeamPlatSelf::HideAllModelRawImg() const {
  for (const auto& slot : m_TeamMembers) HideParts(slot->m_RawImgHead);
}

void TeamCorpsPlat::Fields(Binder& b) {
  TeamPartyTab::Fields(b);
  b.Part(m_BtnCreate, "Buttons/Create");
  b.Part(m_BtnSet, "SetTarget");
  b.Rows<TeamPlatGroupItemRender>(m_DLList, "List/Content");
  b.Part(m_GoNull, "None");
  b.Rows<TeamTargetTreeCataItem>(m_DLCata, "Tree/Content");
}

void TeamCorpsPlat::SetGroups(const Teams& groups) const { ListParties(groups, m_DLList, m_GoNull); }

void TeamMyCorps::Fields(Binder& b) {
  constexpr int kSlots = 20;
  TeamPartyTab::Fields(b);
  b.EachChild(m_TeamCorpsMembers, "Members", kSlots);
  b.Part(m_BtnSelect, "Target");
  b.Part(m_TxtTargetName, "Target/Name");
  b.Part(m_TxtTargetLv, "Target/Levels");
}

// Unlike TeamPlatSelf, this turns all slots on even without a group, so empty places of the raid
// stay visible.
void TeamMyCorps::SetMembers(const Ptr<TeamSVO>& group) const {
  for (std::size_t i = 0; i < m_TeamCorpsMembers.size(); ++i) {
    ShowPart(m_TeamCorpsMembers.at(i), true);
    m_TeamCorpsMembers.at(i)->SetData(TeamMemberAt(group, i));
  }
}

void TeamMyCorps::SetTargetFilterData(const TeamTargetSelectVO& filter) const {
  ShowTeamFilter(m_TxtTargetName, m_TxtTargetLv, filter);
}

void TeamPlatNear::Fields(Binder& b) {
  b.Part(tabs, "Tabs");
  b.Part(m_TogNearDW, "Tabs/Teams");
  b.Part(m_TogNearWJ, "Tabs/Players");
  b.Part(m_ContentDW, "Teams");
  b.Rows<TeamNearItemRenderer>(m_NearList, "Teams/List/Content");
  b.Part(m_GoNearListEmpty, "Teams/None");
  b.Part(m_BtnApply1Key, "Teams/ApplyToAll");
  b.Part(m_ContentWJ, "Players");
  b.Rows<TeamNearPlayerRenderer>(m_NearPlayerList, "Players/List/Content");
  b.Part(m_GoNearPlayerListEmpty, "Players/None");
  b.Part(m_BtnInvite1Key, "Players/InviteAll");
  b.Part(m_BtnRefresh, "Refresh");
  b.Part(m_BtnCreate, "Create");
}

// Only the toggle that goes on acts; the report of the other going off is ignored, so one change
// switches the content once. The first toggle is set last, when both handlers are already in
// place.
void TeamPlatNear::Created() {
  m_TogNearDW->Join(tabs, [this](bool on) {
    if (on) ShowSubTab(true);
  });
  m_TogNearWJ->Join(tabs, [this](bool on) {
    if (on) ShowSubTab(false);
  });
  m_TogNearDW->SetOn(true);
}

void TeamPlatNear::ShowSubTab(bool ofTeams) const {
  m_ContentDW->SetActive(ofTeams);
  m_ContentWJ->SetActive(!ofTeams);
}

// Decides from the lists in TeamProxy, not from those passed to the setters, so the proxy has to
// hold the new lists before a setter is called. The two conditions need opposite answers from
// HasMyTeam, hence the buttons never show together. Joining or leaving a team changes both, which
// calls for another run.
void TeamPlatNear::OfferAllAtOnce() const {
  const auto model = TeamProxy::Instance();
  ShowPart(m_BtnApply1Key, !model->HasMyTeam() && !model->GetNearTeamList().empty());
  ShowPart(m_BtnInvite1Key, model->HasMyTeam() && !model->GetNearPlayers().empty());
}

void TeamPlatNear::SetNearTeamDatas(const Teams& teams) const {
  m_GoNearListEmpty->SetActive(teams.empty());
  OfferAllAtOnce();
  m_NearList->SetDataProvider(teams);
}

// Settles both buttons, as SetNearTeamDatas does, so either list may arrive first.
void TeamPlatNear::SetNearPlayerDatas(const TeamMembers& players) const {
  m_GoNearPlayerListEmpty->SetActive(players.empty());
  OfferAllAtOnce();
  m_NearPlayerList->SetDataProvider(players);
}

}  // namespace G
