/*
 * Drives the team side of the tracker: the buttons for the own team, the member list with its
 * count, the marks for applicants and the chat lines above members. What is shown is read from
 * TeamProxy at the time of each call and passed on to view->m_TeamContent, so no copy of a team is
 * kept here. The one thing remembered is the last member count, and it lives in the text of
 * m_TxtTeam. The button handlers are wrapped by TrackerTeam::InTeam, which looks the team up when
 * the click comes.
 */
#include "config/define/ChatType.h"
#include "features/activities/YULActivityProxy.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/ChatVO.h"
#include "features/quests/TrackerPage.h"
#include "features/quests/tracker/NewTaskMiniMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamWindowModes.h"
#include "features/teams/widgets/TeamContentMiniPanel.h"
#include "framework/Facade.h"
#include "hud/main/MainView.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/widgets/ToggleContainer.h"
#include "util/Text.h"

namespace G {

namespace TrackerTeam {

static void OpenTab(TeamPlat tab) { Facade::SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, tab); }

// A handler that acts only in a team.
static std::function<void()> InTeam(void (*act)(const TeamSVO& team)) {
  // The team is looked up at the click and not at the binding, so a button bound once follows a
  // change of team. Without a team, or in one that does not contain the player, the click does
  // nothing. Since act is a plain function pointer, the lambdas given to InTeam cannot capture.
  return [act] {
    if (const auto team = TeamProxy::Instance()->GetMyTeam(); team && team->IsTeamContainSelf()) act(*team);
  };
}

}  // namespace TrackerTeam

void NewTaskMiniMediator::BindTeamButtons() {
  using TrackerTeam::InTeam;
  const auto& menu = *view->m_TeamContent->m_TeamOperItem;
  Click(menu.m_BtnExit,
        InTeam([](const TeamSVO& team) { TeamProxy::Instance()->RequestLeaveTeam(team.ID, MyRole().roleid, false); }));
  Click(menu.m_BtnChat,
        InTeam([](const TeamSVO&) { ChatProxy::Instance()->openChatAndChatExtend(1, ChatType::CHAT_TAB_TEAM); }));
  Click(menu.m_BtnCallFollow, InTeam([](const TeamSVO& team) { TeamProxy::RequestTeamInviteFollow(team.ID); }));
  Click(menu.m_BtnFollowing, InTeam([](const TeamSVO& team) {
          // Sends the wished state, the reverse of the present one: 0 while the player follows, 1
          // while not. GetSelfMember is used without a check because InTeam has already tested
          // IsTeamContainSelf.
          TeamProxy::RequestTeamAcceptFollow(team.GetSelfMember()->IsFollow ? 0 : 1, team.ID);
        }));
}

void NewTaskMiniMediator::OpenTeamWindow() {
  const auto own = [] {
    TrackerTeam::OpenTab(TeamPlat::Self);
    // Read when the delay has run out, so applicants who came after the click count too. Their
    // list opens after the tab, not instead of it.
    if (TeamProxy::Instance()->GetApplyPlayers().empty()) return;
    SendNotification(NotificationConstant::OPEN_TEAMAPPLYLISTPANEL, TeamApplyListPlat::Team);
  };
  const auto others = [] {
    // Asked again because the player may have got a team during the 0.3 seconds; then no tab
    // opens.
    if (!TeamProxy::Instance()->HasMyTeam()) TrackerTeam::OpenTab(TeamPlat::Main);
  };
  if (TeamProxy::Instance()->HasMyTeam()) {
    RenderTextureKit::GetInstance()->DoDelayAction(own, 0.6f);
  } else {
    RenderTextureKit::GetInstance()->DoDelayAction(others, 0.3f);
  }
}

void NewTaskMiniMediator::ShowTeamTools(bool shown) {
  ShowPart(view->m_ToggleContainer, shown);
  ShowPart(view->m_TeamContent->m_TeamOperItem->m_BtnExit, shown);
  ShowPart(view->m_TeamContent->m_GoIsMatching->Find("Image"), shown);
}

// A team that has just filled up needs no more watching.
void NewTaskMiniMediator::OnUpdateMyTeamState() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // The label still holds the former count, so it has to be read before SetText below replaces it.
  // An empty label counts as 0.
  const int before = text::Int(view->m_TxtTeam->GetText(), 0);
  view->m_TxtTeam->SetText(team ? std::to_string(team->Members.size()) : "");
  // Only growth into a full team turns the page. If five fill a team, a change from "4" to 5
  // members does it, while the next update compares 5 with 5 and leaves the player on the page of
  // his choice.
  if (team && team->IsFullTeam() && std::ssize(team->Members) > before && MainView::Shows(MainView::Group::Rewards)) {
    SelectPage(TrackerPage::kQuests);
  }
  UpdateTeamContentState();
}

void NewTaskMiniMediator::UpdateTeamContentState() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  view->m_TeamContent->SetHasTeamState(bool(team));
  // Called without a team as well, with a null pointer.
  view->m_TeamContent->SetMembers(team);
  view->m_TeamContent->UpdateSystemOpen();  // not every feature tells when it opens
}

void NewTaskMiniMediator::OnUpdateMyGroupState() {
  view->m_TeamContent->SetGroupSVO(TeamProxy::Instance()->GetMyGroup());
}

void NewTaskMiniMediator::OnTeamApplicants() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Only a captain with applicants waiting gets the notice. The other cases clear it, so it also
  // goes when the captaincy or the team is lost or the last applicant is dealt with.
  if (team && team->IsCaptainOfTeam() && !TeamProxy::Instance()->GetApplyPlayers().empty()) {
    YULActivityProxy::Instance()->addNotifyMessageByType(NotifyMessageType::Team, 0);
  } else {
    YULActivityProxy::Instance()->clearNotifyMessage(NotifyMessageType::Team, 0);
  }
}

void NewTaskMiniMediator::OnUpdateGroupApplyListState() {
  const Party& group = TeamProxy::Instance()->Group();
  const bool asked = group.Leads() && !group.Applicants().empty();
  view->m_TeamContent->m_GoGroupInfo->m_GoRedPoint->SetActive(asked);
}

void NewTaskMiniMediator::OnFocusOnSelf() { view->m_TeamContent->OnClickTeamMiniMemberHandler({}); }

void NewTaskMiniMediator::OnChat(const Ptr<ChatVO>& line) {
  if (line->channelId != ChatType::CHAT_TYPE_CHANNEL_TEAM || !TeamProxy::Instance()->IsInMyTeam(line->senderId)) return;
  view->m_TeamContent->SetMemberChat(line->senderId, line->message);
}

void NewTaskMiniMediator::OnSystemOpen() { view->m_TeamContent->UpdateSystemOpen(); }

}  // namespace G
