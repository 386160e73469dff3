/*
 * Runs the main team window with its tabs for finding teams, nearby teams and players, the own
 * team, raid groups and the own group. Open decides whether the window may appear, Loaded builds
 * the lists and opens the tab, and from then on notifications redraw the parts they concern.
 * TeamProxy holds the shared state: buttons send requests through it, and the results are read
 * back from it. Two flags outlast single calls, one to start matching at the next opening and one
 * to let a full team set out once.
 */
#include "features/teams/platform/TeamPlatMediator.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/BuffPo.h"
#include "config/records/ScenePo.h"
#include "config/records/TeamPo.h"
#include "features/chat/ChatProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "features/teams/platform/TeamPlatTabs.h"
#include "features/teams/platform/TeamTargetTree.h"
#include "features/teams/widgets/TeamTabToggle.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/Haste.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

void TeamBuffAlert::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_Txt, "Text");
}

void TeamBuffAlert::SetBuffText(Row<BuffPo> buff) const { Localize(m_Txt, 21801868, KitLite::GetBuffShortName(buff)); }

TeamPlatMediator::TeamPlatMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = TeamPlatMediator;
  // Handlers marked When::Live may use the view freely. The others also run while the window is
  // closed, so they must test the view or leave it alone.
  On(N::OPEN_TEAMPLATPANEL, &Me::Open);
  On(N::CHANGE_TEAM_TAB, &Me::ChangeTab);
  On(N::TEAM_AUTO_MATCH, &Me::MatchOnceOpen);
  On(N::TEAM_MEMBER_BUFF_CHANGE, &Me::UpdateSelfMemberBuffAlert);
  On(N::CLOSE_TEAMPLAT_PANEL, &Me::CloseTeamPanel, When::Live);
  On(N::OPEN_NPCDIALOGPANEL_STATE, &Me::OnNpcDialog, When::Live);
  On(N::RESPONSE_GET_TEAMLIST, &Me::OnTeamList, When::Live);
  On(N::RESPONSE_GET_GROUPSLIST, &Me::OnGroupList, When::Live);
  On(N::RESPONSE_GET_NEARTEAMLIST, &Me::SetNearTeamList, When::Live);
  On(N::RESPONSE_TEAM_NEARBYPLAYERS, &Me::SetNearbyPlayers, When::Live);
  On(N::RESPONSE_CREATEMYTEAM, &Me::OnTeamCreated, When::Live);
  On(N::RESPONSE_CREATEMYGROUP, &Me::OnGroupCreated, When::Live);
  On(N::ENTERTEAM_THIS_INSTANT, &Me::OnJoined, When::Live);
  On(N::RESPONSE_LEAVE_TEAM, &Me::OnTeamLeft);
  On(N::RESPONSE_LEAVE_GROUP, &Me::OnGroupLeft, When::Live);
  On(N::OnUpdateMyTeamSVO, &Me::OnTeamChanged, When::Live);
  On(N::OnUpdateMyGroupSVO, &Me::SetMyGroupInfo, When::Live);
  On(N::UPDATE_ALLTEAMSELECT_FILTER_DATA, &Me::OnAllTeamFilter, When::Live);
  On(N::UPDATE_MYTEAMSELECT_FILTER_DATA, &Me::SetMyTeamSelectFilterData);
  On(N::UPDATE_MYGROUPSELECT_FILTER_DATA, &Me::SetMyGroupSelectFilterData);
  On(N::RESPONSE_TEAM_APPLY_LIST, &Me::OnApplicantsListed, When::Live);
  On(N::UPDATE_APPLYLISTSTATE, &Me::OnApplicantsDropped, When::Live);
  On(N::RESPONSE_GROUP_APPLY_LIST, &Me::ShowGroupApplicantPoints, When::Live);
  On(N::UPDATE_GROUP_APPLYLISTSTATE, &Me::ShowGroupApplicantPoints, When::Live);
  On(N::UPDATE_APPLIEDTEAM_CHANGE, &Me::OnApplied, When::Live);
  On(N::UPDATE_TEAM_ROLEMATCHAUTO, &Me::ShowRoleMatching, When::Live);
}

void TeamPlatMediator::Open(Plat plat) {
  constexpr int kLeastLevel = 2;
  // Taken and cleared before the checks, so that an opening which is refused here does not start a
  // match at some later one.
  const bool matches = std::exchange(isAutoMatch, false);
  if (IsTrialMatching()) return;
  if (MyRole().level < kLeastLevel) return Tip(19911300, RoleInfoProxy::GetRankLevelStrByLv(kLeastLevel));
  // Only a known scene that forbids teams stops the opening; with no current scene it goes on.
  if (const auto scene = SceneController::curScenePo; scene && scene->teamEnable == 0) return Tip(21801292);
  view.Open({.path = TeamPlatPanel::kTemplate, .history = true},
            [=, this](TeamPlatPanel&, bool fresh) { Loaded(plat, fresh, matches); });
}

// The order matters: handlers are bound and the target lists built before a tab opens, because
// OnSelect refreshes those lists.
void TeamPlatMediator::Loaded(Plat plat, bool fresh, bool matches) {
  const auto model = TeamProxy::Instance();
  // Cleared before OnTeamChanged below, or a team that is already full could set out merely
  // because its window was opened.
  lastIsAuto = false;
  // Helping others and looking for a team of one's own don't go together, so opening this window
  // ends the offer.
  if (model->HelpsOthers()) model->RequestTeamHelpSupport(0, 0, 0, 0);
  // A reused panel keeps its handlers and the targets last chosen, so both are set up only for a
  // fresh one.
  if (fresh) {
    currentTeamCondi = TeamProxy::kAllTargets;
    currentCorpCondi = 0;
    Bind();
  }
  for (const auto& toggle : Comments()) toggle->SetQuietly(TeamProxy::IsDamMuEnable());
  view->m_PlatContent->m_ListPlatCata->Build(TeamProxy::kTeamPlatform);
  view->m_CorpsPlatContent->m_DLCata->Build(TeamProxy::kGroupPlatform);
  SetAllTeamSelectFilterData(*model->GetFilterAllTeamSelectVO(), true);
  SetMyTeamSelectFilterData(model->Team().Filter());
  SetMyGroupSelectFilterData(model->Group().Filter());
  view->OpenPlatPanel(plat);
  // Asking for the own team without having one creates it. A match asked for at the same time is
  // not started in that case.
  if (plat == Plat::Self && !model->HasMyTeam()) {
    CreateTeam();
  } else if (matches) {
    RoleMatchTeamAuto(true);
  }
  // Most changes are heard only while the window is live, so group and team are drawn afresh at
  // each opening.
  SetMyGroupInfo();
  OnTeamChanged();
  SoundUtil::playUISound(SoundUtil::ui_sound_zudui);
}

// Runs once per fresh panel. The handlers read the proxy when they are clicked, so they stay right
// when the team or group changes later.
void TeamPlatMediator::Bind() {
  // Assigned before Loaded opens a tab, so that this first choice can be reported too.
  view->OnSelect = [this](Plat plat) { OnSelect(plat); };
  view->OnRefresh = [this] { RequestLists(); };
  Click(view->m_BtnClose, [this] { CloseTeamPanel(); });
  BindLists();
  BindToggles();

  const TeamPlatMain& main = *view->m_PlatContent;
  BindTeamButtons(main, TeamTargetMode::FromPlatMain);
  Click(main.m_BtnMatch, [this] { RoleMatchTeamAuto(true); });
  Click(main.m_BtnMatchCancel, [this] { RoleMatchTeamAuto(false); });
  Click(view->m_NearContent->m_BtnCreate, &CreateTeam);

  const TeamPlatSelf& self = *view->m_SelfContent;
  BindTeamButtons(self, TeamTargetMode::FromPlatSelf);
  Click(self.m_BtnMatch, [this] { MatchPlayers(true); });
  Click(self.m_BtnMatchCancel, [this] { MatchPlayers(false); });
  // The button passes true, while a full team that sets out by itself passes false in
  // SetOutWhenFull.
  Click(self.m_BtnGo, [this] { GoToTarget(true); });
  Click(self.m_BtnCallRobot, &CallRobot);

  BindGroupButtons(*view->m_CorpsPlatContent);
  BindGroupButtons(*view->m_MyCorpsContent);
  Click(view->m_MyCorpsContent->m_BtnSelect,
        [] { PickTarget(TeamProxy::Instance()->GetMyGroup(), TeamTargetMode::FromPlatCorps); });
}

// The two lists are requested in any case, for the targets last chosen in each; only the
// applicants depend on the player's recent actions.
void TeamPlatMediator::RequestLists() const {
  const auto model = TeamProxy::Instance();
  if (!Haste::Awaits()) {  // who has just left, or handed over the lead, would be refused
    model->Team().RequestApplicants();
    model->Group().RequestApplicants();
  }
  TeamProxy::RequestTeamListByTargetID(currentTeamCondi);
  TeamProxy::RequestGroupListByTargetID(currentCorpCondi);
}

void TeamPlatMediator::BindToggles() {
  const auto self = view->m_SelfContent;
  // Takes over the stored setting before the handler is added, so that showing it changes nothing.
  self->m_ToggShowModel->SetQuietly(TeamProxy::Instance()->IsShowModelEnable);
  // The setting lives in the proxy and each place reads it only in SetData, so the members are set
  // again to switch between models and portraits at once.
  self->m_ToggShowModel->changed.Add([self](bool on) {
    TeamProxy::Instance()->IsShowModelEnable = on;
    self->SetMembers(TeamProxy::Instance()->GetMyTeam());
  });

  for (const auto& toggle : Comments()) {
    // The toggles stand for one setting. The changed one stores it and the others follow quietly,
    // or they would call each other's handlers.
    toggle->changed.Add([comments = Comments()](bool on) {
      TeamProxy::SetIsDamMuEnable(on);
      for (const auto& other : comments) other->SetQuietly(on);
    });
  }
}

// One toggle each from the team list, the own team, the group list and the own group; the nearby
// tab has none.
std::array<Ref<Toggle>, 4> TeamPlatMediator::Comments() const {
  return {view->m_PlatContent->m_ToggDanmu, view->m_SelfContent->m_ToggDanmu, view->m_CorpsPlatContent->m_ToggDanmu,
          view->m_MyCorpsContent->m_ToggDanmu};
}

// The model images are hidden while the view still leads to the panel. The models themselves are
// cleared last, when no image shows them any more.
void TeamPlatMediator::CloseTeamPanel() {
  view->m_SelfContent->HideAllModelRawImg();
  view.Close();
  TeamProxy::Instance()->ForgetApplications();
  RenderTextureKit::GetInstance()->ClearAllTeamModel();
}

// Not at the end of a dialog: its menu may just have opened this window.
void TeamPlatMediator::OnNpcDialog(bool opens) {
  if (opens) CloseTeamPanel();
}

// An open window just changes its tab. A closed one is opened by notification, so the checks in
// Open apply here too.
void TeamPlatMediator::ChangeTab(Plat plat) {
  if (view) return view->OpenPlatPanel(plat);
  SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, Plat::Self);
}

// Each choice of a tab requests both full lists, then loads what that tab needs, and last drops
// the applications remembered so far, as closing the window does.
void TeamPlatMediator::OnSelect(Plat plat) {
  const auto model = TeamProxy::Instance();
  TeamProxy::RequestAllTeamList();
  TeamProxy::RequestAllGroupList();
  switch (plat) {
    case Plat::Main:
      Localize(view->m_TxtTitle, 22500332);
      TeamProxy::RequestTeamListByTargetID(currentTeamCondi);
      // Shows the player's own matching; SetMyTeamInfo uses the team's state instead while there
      // is a team.
      view->m_PlatContent->SwitchMatchState(model->GetRoleAutoMatch());
      view->m_PlatContent->m_ListPlatCata->RefreshDataProvider();
      break;
    // Nearby teams and nearby players share one title and one refresh.
    case Plat::NearDW:
    case Plat::NearWJ:
      Localize(view->m_TxtTitle, 22500333);
      RefreshNear();
      break;
    case Plat::Self:
      Localize(view->m_TxtTitle, 22500334);
      model->Team().RequestApplicants();
      break;
    case Plat::CorpsPlat:
      Localize(view->m_TxtTitle, 22500335);
      view->m_CorpsPlatContent->m_DLCata->RefreshDataProvider();
      break;
    case Plat::MyCorps:
      Localize(view->m_TxtTitle, 22500336);
      model->Group().RequestApplicants();
      break;
  }
  model->ForgetApplications();
}

// Drawing comes first, since setting out may put a dialog in place of this window.
void TeamPlatMediator::OnTeamChanged() {
  SetMyTeamInfo();
  SetOutWhenFull();
}

// Serves with and without a team: a missing team hides the way to the own team and the leave
// button, and brings up the create buttons.
void TeamPlatMediator::SetMyTeamInfo() {
  const auto model = TeamProxy::Instance();
  const auto team = model->GetMyTeam();
  ShowPart(view->m_ToSelf, bool(team));
  ShowPart(view->m_NearContent->m_BtnCreate, !team);

  const TeamPlatMain& main = *view->m_PlatContent;
  main.ShowOwnPart(team);
  // In a team its state counts, otherwise the player's own search.
  main.SwitchMatchState(team ? team->IsAuto : model->GetRoleAutoMatch());
  ShowPart(main.m_BtnLeave, bool(team));
  ShowPart(main.m_BtnCreate, !team);
  // Setting the target is for the leader, so the offer is taken back from everybody else. A
  // leader's offer is not switched on here.
  if (!model->LeadsTeam()) main.OfferSetTarget(false);

  const TeamPlatSelf& self = *view->m_SelfContent;
  self.SetMembers(team);
  self.ShowOwnPart(team);
  self.SwitchMatchState(team ? team->IsAuto : 1);
  ShowMyTarget();
}

void TeamPlatMediator::ShowMyTarget() {
  const auto model = TeamProxy::Instance();
  const auto filter = model->Team().Filter();
  view->m_SelfContent->SetTargetFilterData(*filter);
  // The button needs a leader, a target with a config row, and a destination above 0 in it. The
  // row is tested before it is read because a filter may have none.
  ShowPart(view->m_SelfContent->m_BtnGo, model->LeadsTeam() && filter->PO() && filter->PO()->GoToTarget > 0);
}

// Once. May open a dialog in place of the window.
void TeamPlatMediator::SetOutWhenFull() {
  const auto model = TeamProxy::Instance();
  // Leading a team implies having one, which is why the team is used below without a test.
  if (!lastIsAuto || !model->LeadsTeam()) return;
  const auto team = model->GetMyTeam();
  if (team->IsAuto != 1 || !team->IsFullTeam()) return;
  // Cleared before setting out, so that further changes of the same full team don't start it
  // again.
  lastIsAuto = false;
  GoToTarget(false);
}

// Counterpart of SetMyTeamInfo for the raid group: a missing group hides the way to it and brings
// up the create button, and only a leader gets the captain's buttons.
void TeamPlatMediator::SetMyGroupInfo() {
  const auto model = TeamProxy::Instance();
  const auto group = model->GetMyGroup();
  const TeamCorpsPlat& groups = *view->m_CorpsPlatContent;
  ShowPart(view->m_ToMyCorps, bool(group));
  groups.ShowCaptainButtons(model->Group().Leads());
  ShowPart(groups.m_BtnCreate, !group);
  ShowPart(groups.m_BtnLeave, bool(group));
  if (!model->Group().Leads()) HideParts(groups.m_BtnSet);
  view->m_MyCorpsContent->SetMembers(group);
  view->m_MyCorpsContent->SetTargetFilterData(*model->Group().Filter());
}

// The picker of targets may outlive the window, and the server must hear of its choice all the same.
void TeamPlatMediator::SetMyTeamSelectFilterData(const Ptr<TeamTargetSelectVO>& filter) {
  if (view) ShowMyTarget();
  const auto model = TeamProxy::Instance();
  // Loaded calls this with the stored filter at each opening; without the test that alone would
  // send the target to the server again.
  if (!model->Team().HasNewFilter()) return;
  TeamProxy::RequestSetTeamTarget(model->GetMyTeam()->ID, filter->TargetID, filter->MinLv, filter->MaxLv, 0);
}

// Follows the same path as the team's filter: draw it if the window is open, then send it only if
// it is new.
void TeamPlatMediator::SetMyGroupSelectFilterData(const Ptr<TeamTargetSelectVO>& filter) {
  if (view) view->m_MyCorpsContent->SetTargetFilterData(*filter);
  const auto model = TeamProxy::Instance();
  if (!model->Group().HasNewFilter()) return;
  TeamProxy::RequestSetGroupTarget(model->GetMyGroup()->ID, filter->TargetID, filter->MinLv, filter->MaxLv, 0);
}

// The player's own matching is shown on both the team list and the own team.
void TeamPlatMediator::ShowRoleMatching() {
  const int matching = TeamProxy::Instance()->GetRoleAutoMatch();
  view->m_PlatContent->SwitchMatchState(matching);
  view->m_SelfContent->SwitchMatchState(matching);
}

// The team is drawn before its tab opens, and setting out comes last because it may replace the
// window.
void TeamPlatMediator::OnTeamCreated() {
  SetMyTeamInfo();
  view->OpenPlatPanel(Plat::Self);
  SetOutWhenFull();
}

void TeamPlatMediator::OnGroupCreated() {
  SetMyGroupInfo();
  view->OpenPlatPanel(Plat::MyCorps);
}

void TeamPlatMediator::OnTeamLeft() {
  m_BuffAlert.Close();  // of its end only a member would hear
  // The alert is independent of the window and had to be closed in any case; the rest needs the
  // view.
  if (!view) return;
  SetMyTeamInfo();
  view->OpenPlatPanel(Plat::Main);
  view->m_PlatContent->m_ListPlatCata->RefreshDataProvider();
}

// The lost group is cleared from the panels first, then the player is taken back to the list of
// groups.
void TeamPlatMediator::OnGroupLeft() {
  SetMyGroupInfo();
  view->OpenPlatPanel(Plat::CorpsPlat);
  view->m_CorpsPlatContent->m_DLCata->RefreshDataProvider();
}

void TeamPlatMediator::OnApplicantsListed() {
  const bool waiting = !TeamProxy::Instance()->GetApplyPlayers().empty();
  ShowApplicantPoints(waiting);
}

// Someone who has handed over the lead gets no mark, even if the proxy still holds applicants.
void TeamPlatMediator::OnApplicantsDropped() {
  ShowApplicantPoints(TeamProxy::Instance()->LeadsTeam() && !TeamProxy::Instance()->GetApplyPlayers().empty());
}

// One value feeds the tab and both apply buttons, so the marks can't disagree.
void TeamPlatMediator::ShowApplicantPoints(bool shown) const {
  view->m_GoSelfTabRedPoint->SetActive(shown);
  view->m_PlatContent->m_GoApplyRedPoint->SetActive(shown);
  view->m_SelfContent->m_GoApplyRedPoint->SetActive(shown);
}

// Serves new and dropped applicants alike, because it works out the mark from the present state:
// the player leads the group and somebody waits.
void TeamPlatMediator::ShowGroupApplicantPoints() {
  const Party& group = TeamProxy::Instance()->Group();
  const bool waiting = group.Leads() && !group.Applicants().empty();
  view->m_CorpsPlatContent->m_GoApplyRedPoint->SetActive(waiting);
  view->m_MyCorpsContent->m_GoApplyRedPoint->SetActive(waiting);
}

// The list holds a role id, then 1 for an added buff or another number for a lost one, then the
// buff id. With the player's own id, 1 and 57, buff 57 is announced; with 0 in the middle, its
// alert is closed if it is the one showing.
void TeamPlatMediator::UpdateSelfMemberBuffAlert(const List<std::int64_t>& change) {
  constexpr int kAdded = 1;
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Only the player's own buffs matter here. The team is tested first because the own member is
  // looked up in it.
  if (!team || change->at(0) != team->GetSelfMember()->RoleID) return;
  const auto buff = Find<BuffPo>(static_cast<int>(change->at(2)));
  // An unknown id is an error for gained and lost buffs alike, raised before a field of the
  // missing row is read.
  if (!buff) throw Fault(Format("buff {0}不存在", change->at(2)));
  if (change->at(1) != kAdded) {
    // The end of another buff must not close the alert of the one announced last.
    if (buff->id == alertedBuff_) m_BuffAlert.Close();
    return;
  }
  // Remembered before the alert opens, so the later loss of this buff can be matched to it.
  if (buff->specialHint == 1) {
    alertedBuff_ = buff->id;
    m_BuffAlert.Open({.path = TeamBuffAlert::kTemplate, .layer = CanvasLayerOption::Overlay, .animation = true},
                     [this, buff](TeamBuffAlert& alert, bool) { Warn(alert, buff); });
  }
  // The spoken line doesn't depend on the alert: a buff may have either, both or none.
  if (buff->say.Empty()) return;
  ChatProxy::Instance()->sendChat(std::string(buff->say.Text()), ChatType::CHAT_TYPE_CHANNEL_TEAM, true, 0, false);
}

void TeamPlatMediator::Warn(TeamBuffAlert& alert, Row<BuffPo> buff) {
  alert.SetBuffText(buff);
  // The alert may still be up for an earlier buff, whose timer would close the new text too soon.
  alert.StopLasting();
  // The time is in milliseconds, and the cast keeps fractions: 2500 gives 2.5 seconds. With 0 or
  // less no timer runs, and the alert stays until the buff is lost or the player leaves the team.
  if (buff->effectTime > 0) alert.Later(static_cast<float>(buff->effectTime) / 1000, [this] { m_BuffAlert.Close(); });
}

}  // namespace G
