/*
 * Lists those who ask to join the player's team or raid group, and accepts or clears them. The
 * mode set at opening picks the party, the list and the requests for all later steps. Opening asks
 * for the applicants and shows at once those the proxy already holds; the response notifications
 * then fill the list again.
 */
#include "features/teams/joining/TeamApplyListMediator.h"

#include "config/Vars.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"

namespace G {

void TeamApplyItem::Fields(Binder& b) {
  b.Part(m_BtnAccept, "BtnAccept");
  b.Part(m_TxtName, "Name");
  b.Part(m_TxtLv, "Level");
  b.Part(m_TxtSceneName, "School");
  b.Part(m_ImgHead, "Head");
}

void TeamApplyItem::Created() {
  // The button only selects the row; the callback given to InitRendererList in Open does the
  // accepting.
  Click(m_BtnAccept, [this] { Select(); });
}

void TeamApplyItem::OnRenderer() {
  // Below this level the school stays blank: level 19 shows nothing, level 20 shows the name.
  constexpr int kSchoolLevel = 20;
  const auto applicant = GetData<Ptr<TeamMemberSVO>>();
  m_TxtLv->SetText(std::to_string(applicant->Lv));
  m_TxtName->SetText(applicant->Name);
  SchoolHead(m_ImgHead, applicant->Clan);
  m_TxtSceneName->SetText(applicant->Lv >= kSchoolLevel ? Vars::GetSchoolName(applicant->SchoolID) : "");
}

void TeamAppyListPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Part(m_BtnClear, "BtnClear");
  b.Rows<TeamApplyItem>(m_DList, "List/Content");
}

TeamApplyListMediator::TeamApplyListMediator() : WindowMediator("TeamApplyListMediator") {
  namespace N = NotificationConstant;
  On(N::OPEN_TEAMAPPLYLISTPANEL, &TeamApplyListMediator::Open);
  // Both responses can share a handler because it reads the list of the current mode; an answer
  // for the other party just draws the same rows again.
  On(N::RESPONSE_TEAM_APPLY_LIST, &TeamApplyListMediator::ShowApplicants, When::Live);
  On(N::RESPONSE_GROUP_APPLY_LIST, &TeamApplyListMediator::ShowApplicants, When::Live);
  On(N::UPDATE_APPLYLISTSTATE, &TeamApplyListMediator::OnTeamApplicants, When::Live);
  On(N::UPDATE_GROUP_APPLYLISTSTATE, &TeamApplyListMediator::OnGroupApplicants, When::Live);
}

void TeamApplyListMediator::Open(TeamAppyListPanel::Plat plat) {
  view.Open({.path = TeamAppyListPanel::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
            [this, plat](TeamAppyListPanel& panel, bool) {
              // Comes first, since OfTeam, and with it the request and the list below, depends on
              // it. It is set for a reused panel too, which may now serve the other party.
              m_Plat = plat;
              panel.m_DList->InitRendererList(
                  [this](DynamicInfinityItem& row) { Accept(row.GetData<Ptr<TeamMemberSVO>>()->RoleID); });
              Click(panel.m_BtnClear, [this] { Clear(); });
              Click(panel.m_BtnClose, [this] { view.Close(true, true); });
              TeamProxy::Instance()->Own(OfTeam()).RequestApplicants();
              ShowApplicants();
            });
}

TeamMembers TeamApplyListMediator::Applicants() const {
  return OfTeam() ? TeamProxy::Instance()->GetApplyPlayers() : TeamProxy::Instance()->Group().Applicants();
}

void TeamApplyListMediator::ShowApplicants() { view->m_DList->SetDataProvider(Applicants()); }

// Either list closes the window, whichever it shows.
void TeamApplyListMediator::OnTeamApplicants() {
  if (TeamProxy::Instance()->GetApplyPlayers().empty()) view.Close(true, true);
}

void TeamApplyListMediator::OnGroupApplicants() {
  if (TeamProxy::Instance()->Group().Applicants().empty()) view.Close(true, true);
}

void TeamApplyListMediator::Accept(std::int64_t roleID) {
  Party& own = TeamProxy::Instance()->Own(OfTeam());
  // The team or group may have ended while the window was open, and then there is no id to send.
  if (!own.mine) return;
  (OfTeam() ? TeamProxy::RequestAcceptApply : TeamProxy::RequestGroupAcceptApply)(own.mine->ID, roleID);
  if (OfTeam() && !TeamProxy::TeamOperationEnable()) return;  // it was refused, and may be accepted later
  // Taken out locally at once, without waiting for a new list from the server.
  own.RemoveApplicant(roleID);
  // The window closes when a list runs empty, so it may be gone after the last applicant was
  // removed.
  if (view) ShowApplicants();
}

// The request names each applicant, so the ids are gathered before ClearApplicants empties the
// list they come from.
void TeamApplyListMediator::Clear() const {
  std::vector<std::int64_t> ids;
  for (const auto& applicant : Applicants()) ids.push_back(applicant->RoleID);
  Party& own = TeamProxy::Instance()->Own(OfTeam());
  own.RequestClearApply(ids);
  own.ClearApplicants();
}

}  // namespace G
