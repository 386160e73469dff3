/*
 * Fills the lists of teams, raid groups and nearby players, and turns picks in the two target
 * trees into requests and new parties. Browsing and setting a target are separate steps: a pick
 * stores currentTeamCondi or currentCorpCondi and asks the server for that list, while the set and
 * create buttons change the player's own filter. The lists are drawn from what TeamProxy holds, so
 * a redraw sends nothing by itself. Row clicks end in Apply(), ApplyToGroup() or Invite(), which
 * check levels before they ask.
 */
#include "config/records/TeamPo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "features/teams/platform/TeamPlatMediator.h"
#include "features/teams/platform/TeamPlatTabs.h"
#include "features/teams/platform/TeamTargetTree.h"
#include "ui/Widgets.h"

namespace G {

void TeamPlatMediator::BindLists() {
  using Item = DynamicInfinityItem;
  // Shared by the list of all teams and the list of nearby ones, so a row in either goes through
  // the same checks.
  const auto apply = [](Item& row) { Apply(*row.GetData<Ptr<TeamSVO>>()); };

  const TeamPlatMain& main = *view->m_PlatContent;
  main.m_ListPlatAll->InitRendererList(apply);
  main.m_ListPlatCata->InitRendererList(
      [this](Item& row) { SetSelectTeamTargetTreeItemData(*row.GetData<Ptr<ITeamTargetNode>>()); });
  Click(main.m_BtnCreate, [this] { CreateASelectTeam(); });
  // Asks again for the target being browsed, which may differ from the one set for the player's
  // own team.
  Click(main.m_BtnRefrush, [this] { TeamProxy::RequestTeamListByTargetID(currentTeamCondi); });
  Click(main.m_BtnSetTarget, [this] {
    // The window moves to the player's own tab only if the target was accepted; otherwise it stays
    // here with the tip from TargetToSet().
    if (SetTeamTarget()) SendNotification(NotificationConstant::CHANGE_TEAM_TAB, Plat::Self);
  });

  const TeamCorpsPlat& groups = *view->m_CorpsPlatContent;
  groups.m_DLList->InitRendererList([this](Item& row) { ApplyToGroup(*row.GetData<Ptr<TeamSVO>>()); });
  groups.m_DLCata->InitRendererList(
      [this](Item& row) { SetSelectCorpsTargetTreeItemData(*row.GetData<Ptr<ITeamTargetNode>>()); });
  Click(groups.m_BtnCreate, [this] { CreateASelectGroup(); });
  Click(groups.m_BtnSet, [this] { SetGroupTarget(); });

  const TeamPlatNear& nearby = *view->m_NearContent;
  nearby.m_NearList->InitRendererList(apply);
  nearby.m_NearPlayerList->InitRendererList([](Item& row) { Invite(*row.GetData<Ptr<TeamMemberSVO>>()); });
  Click(nearby.m_BtnRefresh, &RefreshNear);
  Click(nearby.m_BtnApply1Key, &Apply1Key);
  Click(nearby.m_BtnInvite1Key, &Invite1Key);
}

// The lists.

void TeamPlatMediator::OnTeamList() {
  SetMyTeamInfo();
  SetAllTeamListInfo();
  SetOutWhenFull();
}

void TeamPlatMediator::OnGroupList() {
  SetMyGroupInfo();
  view->m_CorpsPlatContent->SetGroups(TeamProxy::Instance()->GetGroupListByTargetFilter());
}

// Both lists that show teams are redrawn from the data at hand, without a new request.
void TeamPlatMediator::OnApplied() {
  SetNearTeamList();
  SetAllTeamListInfo();
}

void TeamPlatMediator::SetAllTeamListInfo() const {
  view->m_PlatContent->SetTeams(TeamProxy::Instance()->GetTeamListByTargetFilter(currentTeamCondi));
}

void TeamPlatMediator::SetNearTeamList() {
  view->m_NearContent->SetNearTeamDatas(TeamProxy::Instance()->GetNearTeamList());
}

void TeamPlatMediator::SetNearbyPlayers() {
  view->m_NearContent->SetNearPlayerDatas(TeamProxy::Instance()->GetNearPlayers());
}

void TeamPlatMediator::RefreshNear() {
  TeamProxy::RequestNearbyTeamList();
  TeamProxy::RequestNearbyPlayers();
}

// The trees.

void TeamPlatMediator::SetAllTeamSelectFilterData(const TeamTargetSelectVO& filter, bool needSetParent) {
  const auto tree = view->m_PlatContent->m_ListPlatCata;
  view->m_PlatContent->m_TxtTargetName->SetText(filter.GetTargetName());
  // The "any" target has no node to select, so the tree is closed and the condition reset here.
  // For a definite target the condition changes further down, when its node is selected, and that
  // selection sends a request of its own.
  if (filter.TargetID == TeamTargetSelectVO::kAnyTarget) {
    tree->Close();
    view->m_PlatContent->OfferSetTarget(false);
    currentTeamCondi = TeamProxy::kAllTargets;
  }
  SetAllTeamListInfo();
  TeamProxy::RequestTeamListByTargetID(currentTeamCondi);
  // A filter without a record, or one whose group is not in the tree, stops here with nothing
  // selected.
  const auto catalog = filter.PO() ? tree->CatalogOf(filter.PO()->targetGroup) : nullptr;
  if (!catalog) return;
  if (needSetParent) SetSelectTeamTargetTreeItemData(*catalog);
  // The target comes after its catalog so that its selection has the last word on what is listed.
  // An ID that the catalog lacks is skipped.
  if (const auto target = catalog->GetChild(filter.TargetID)) SetSelectTeamTargetTreeItemData(*target);
}

void TeamPlatMediator::SetSelectTeamTargetTreeItemData(const ITeamTargetNode& node) {
  const TeamPlatMain& tab = *view->m_PlatContent;
  const auto model = TeamProxy::Instance();
  const auto browsed = tab.m_ListPlatCata->Select(node, currentTeamCondi);
  // The set button is offered only to a leader, and only for a target other than the one the team
  // has. If the node yields no target, browsed is null and the button is hidden; it must be tested
  // first, before GetID().
  tab.OfferSetTarget(browsed && model->LeadsTeam() && model->Team().Filter()->TargetID != browsed->GetID());
  if (!browsed) return;
  const int targetID = tab.m_ListPlatCata->SelectedTarget()->GetID();
  // The tree and the list use different numbers for "all", so the tree's kAnyTarget is turned into
  // kAllTargets before it is stored and requested.
  currentTeamCondi = targetID == TeamTargetSelectVO::kAnyTarget ? TeamProxy::kAllTargets : targetID;
  TeamProxy::RequestTeamListByTargetID(currentTeamCondi);
}

void TeamPlatMediator::SetSelectCorpsTargetTreeItemData(const ITeamTargetNode& node) {
  const TeamCorpsPlat& tab = *view->m_CorpsPlatContent;
  const auto model = TeamProxy::Instance();
  const auto browsed = tab.m_DLCata->Select(node, currentCorpCondi);
  // Same rule as for teams, but with the leader and filter of the raid group. The ID is then
  // stored as it is, without the change to kAllTargets.
  ShowPart(tab.m_BtnSet, browsed && model->Group().Leads() && model->Group().Filter()->TargetID != browsed->GetID());
  if (!browsed) return;
  currentCorpCondi = tab.m_DLCata->SelectedTarget()->GetID();
  TeamProxy::RequestGroupListByTargetID(currentCorpCondi);
}

// None, and a tip, unless the tree has a selection that suits the role's level.
Ptr<TeamTargetVO> TeamPlatMediator::TargetToSet(const TeamTargetTree& tree) {
  const auto target = tree.SelectedTarget();
  if (target && target->GetEnable()) return target;
  // A target was picked but the level does not suit it, or nothing was picked at all.
  Tip(target ? 21801293 : 21801294);
  return {};
}

bool TeamPlatMediator::SetTeamTarget() const {
  const TeamPlatMain& tab = *view->m_PlatContent;
  const auto target = TargetToSet(*tab.m_ListPlatCata);
  if (!target) return false;
  TeamProxy::Instance()->CreateFilterAllTeamSelectVO(target->GetID(), true);
  // The browsed target is now the one set, so there is nothing left to offer until another is
  // picked.
  tab.OfferSetTarget(false);
  tab.m_ListPlatCata->RefreshDataProvider();
  return true;
}

void TeamPlatMediator::SetGroupTarget() {
  const TeamCorpsPlat& tab = *view->m_CorpsPlatContent;
  const auto target = TargetToSet(*tab.m_DLCata);
  if (!target) return;
  // Setting a target opens the whole level range, whereas CreateASelectGroup() takes the range of
  // the target itself.
  TeamProxy::Instance()->Group().SetFilter(target->GetID(), TeamTargetSelectVO::kLowestLevel,
                                           TeamTargetSelectVO::kHighestLevel);
  HideParts(tab.m_BtnSet);
  tab.m_DLCata->RefreshDataProvider();
  SendNotification(NotificationConstant::CHANGE_TEAM_TAB, Plat::MyCorps);
}

void TeamPlatMediator::CreateASelectTeam() {
  if (!MayCreateTeam()) return;
  const auto target = view->m_PlatContent->m_ListPlatCata->SelectedTarget();
  if (!target || !target->GetEnable()) {
    if (target) Tip(21801299, target->GetShowMinLevel(), target->GetShowMaxLevel());
    return Tip(21801294);
  }
  // Must come before CreateTeam(), which takes the new team's target and levels from this filter
  // rather than from the tree.
  TeamProxy::Instance()->CreateFilterAllTeamSelectVO(target->GetID(), false);
  CreateTeam();
  lastIsAuto = true;
}

void TeamPlatMediator::CreateASelectGroup() const {
  if (TeamProxy::Instance()->HasMyGroup()) return PopTips::ShowPopTips("group is existed");
  const auto target = view->m_CorpsPlatContent->m_DLCata->SelectedTarget();
  if (!target) return Tip(21801294);
  // Read before the level check because the tip names the range as well as the request.
  const int min = target->GetShowMinLevel(), max = target->GetShowMaxLevel();
  if (!target->GetEnable()) return Tip(21801299, min, max);
  // Filter and request get the same three values, so what the player sees matches what the group
  // is created with.
  TeamProxy::Instance()->Group().SetFilter(target->GetID(), min, max);
  TeamProxy::RequestCreateAGroup(target->GetID(), min, max, 1);
}

// The rows.

void TeamPlatMediator::Apply(const TeamSVO& team) {
  if (TeamProxy::Instance()->HasMyTeam()) return Tip(21801298);
  if (!team.MatchLevelFilter(MyRole().level)) return Tip(21801301);
  TeamProxy::Instance()->RequestApply(team.ID, 0);
}

void TeamPlatMediator::ApplyToGroup(const TeamSVO& group) {
  if (TeamProxy::Instance()->HasMyGroup()) return Tip(21801300);
  if (!group.MatchLevelFilter(MyRole().level)) return Tip(21801301);
  TeamProxy::Instance()->RequestGroupApply(group.ID, 0);
  // Redraws the raid group tab right after asking, without waiting for an answer.
  OnGroupList();
}

void TeamPlatMediator::Apply1Key() {
  const auto model = TeamProxy::Instance();
  if (model->HasMyTeam()) return Tip(21801298);
  std::vector<int> open;
  for (const auto& team : model->GetNearTeamList()) {
    // Teams that the role's level does not suit are left out without a tip. With three teams
    // nearby of which two match, two IDs go out in one call.
    if (team->MatchLevelFilter(MyRole().level)) open.push_back(team->ID);
  }
  model->RequestApplyToAll(open);
}

void TeamPlatMediator::Invite(const TeamMemberSVO& player) {
  const auto model = TeamProxy::Instance();
  if (!model->HasMyTeam()) return;
  // Here the player's level is held against the filter of one's own team, the reverse of Apply().
  // The tip names the player, since the click may be on any of many rows.
  if (!player.MatchTeamLevelFilter(*model->Team().Filter())) {
    return PopTips::ShowPopTips(player.Name + Localized(21801302));
  }
  model->RequestInvite(model->GetMyTeam()->ID, player);
}

void TeamPlatMediator::Invite1Key() {
  const auto model = TeamProxy::Instance();
  if (!model->HasMyTeam()) return;
  std::vector<std::int64_t> near;
  for (const auto& player : model->GetNearPlayers()) near.push_back(player->RoleID);
  // One request carries the IDs of all nearby players; the vector is moved because it is not used
  // again.
  model->RequestInviteAll(model->GetMyTeam()->ID, std::move(near));
}

}  // namespace G
