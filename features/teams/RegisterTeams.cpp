/*
 * Connects the team features with the rest of the program in one call. It registers views, panels
 * and windows, provides the proxies and mediators, and then binds the server's commands to their
 * handlers. Settings for some requests, a red point for invitations and a button in the chat bar
 * come last. The handlers in TeamMessage are static and fetch TeamProxy when a command arrives, so
 * the state of teams is kept there and none of it here.
 */
#include "features/teams/AssistMessage.h"
#include "features/teams/AssistProxy.h"
#include "features/teams/TeamMessage.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/help/TeamHelpMediator.h"
#include "features/teams/joining/TeamAcceptInviteMediator.h"
#include "features/teams/joining/TeamApplyListMediator.h"
#include "features/teams/joining/TeamCallMediator.h"
#include "features/teams/joining/TeamInviteMemberMediator.h"
#include "features/teams/platform/TeamMemberSlots.h"
#include "features/teams/platform/TeamPlatMediator.h"
#include "features/teams/platform/TeamPlatRows.h"
#include "features/teams/platform/TeamPlatTabs.h"
#include "features/teams/platform/TeamTargetTree.h"
#include "features/teams/targets/NumReadingPanel.h"
#include "features/teams/targets/TeamTargetSelectMediator.h"
#include "features/teams/targets/TeamTargetSelectPanel.h"
#include "features/teams/widgets/AddRobotView.h"
#include "features/teams/widgets/TeamContentMiniPanel.h"
#include "features/teams/widgets/TeamMiniItem.h"
#include "framework/Note.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "ui/dialogs/PopTips.h"
#include "world/InField.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneFunction.h"

namespace G {

void RegisterTeams() {
  Register<AddRobotView>();
  Register<CallHistoryItem>();
  Register<GroupInfoItem>();
  Register<MyGridGroupCtrl>();
  Register<MyGroupMemberMiniItem>();
  // A type registered with braces is tied to its template; those without are registered by type
  // alone.
  Register<NumReadingPanel>({NumReadingPanel::kTemplate});
  Register<OccLevel5>();
  Register<OccLevelItem>();
  RegisterWindow<TeamAcceptInviteView>(TeamAcceptInviteView::kTemplate, {.asks = true});
  Register<TeamApplyItem>();
  Register<TeamAppyListPanel>({TeamAppyListPanel::kTemplate});
  Register<TeamBuffAlert>({TeamBuffAlert::kTemplate});
  Register<TeamCallPanel>({TeamCallPanel::kTemplate});
  Register<TeamContentMiniPanel>({TeamContentMiniPanel::kTemplate});
  Register<TeamCorpsMemberItem>();
  Register<TeamCorpsPlat>();
  Register<TeamHelpPanel>({TeamHelpPanel::kTemplate});
  Register<TeamInviteMemberItem>();
  Register<TeamInviteMemberPanel>({TeamInviteMemberPanel::kTemplate});
  Register<TeamMemberItem>();
  Register<TeamMiniItem>({TeamMiniItem::kTemplate});
  Register<TeamMyCorps>();
  Register<TeamNearItemRenderer>();
  Register<TeamNearPlayerRenderer>();
  Register<TeamOperItem>();
  Register<TeamPlatGroupItemRender>();
  Register<TeamPlatItemRender>();
  Register<TeamPlatMain>();
  Register<TeamPlatNear>();
  // CLOSE_TEAMPLAT_PANEL closes this window, so a sender needs no reference to the panel.
  // QuickTeamAction looks the window up by the same kTemplate to see whether it is still open, so
  // the two places have to agree on it.
  RegisterWindow<TeamPlatPanel>(TeamPlatPanel::kTemplate, {.closedBy = NotificationConstant::CLOSE_TEAMPLAT_PANEL});
  Register<TeamPlatSelf>();
  Register<TeamTargetCatalogItem>();
  Register<TeamTargetItem>();
  Register<TeamTargetLevelPickerItem>();
  Register<TeamTargetSelectPanel>({TeamTargetSelectPanel::kTemplate});
  Register<TeamTargetTree>();
  Register<TeamTargetTreeCataItem>();

  Provide<AssistProxy>();
  Provide<TeamAcceptInviteMediator>();
  Provide<TeamApplyListMediator>();
  Provide<TeamCallMediator>();
  Provide<TeamHelpMediator>();
  Provide<TeamInviteMemberMediator>();
  Provide<TeamPlatMediator>();
  // Nearly every handler bound below goes through this proxy, so it is provided before they are
  // bound.
  Provide<TeamProxy>();
  Provide<TeamTargetSelectMediator>();

  CommandManager::Bind(ProtocolOut::CMD_ASSIST_LIST, &Message::AssistMessage::getAssistList);
  CommandManager::Bind(ProtocolOut::CMD_ASSIST_REQUEST, &Message::AssistMessage::getRequestAssit);

  using Message::TeamMessage;
  // The handlers share one signature, so the compiler doesn't notice when two are swapped. Their
  // layouts do differ: members in CMD_ORGANIZE_INFO carry a scene id and those in
  // CMD_ORGANIZE_CREATE don't, so the wrong reader would misread every field after the first
  // missing or extra one.
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_LIST, &TeamMessage::OnResponseTeamList);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_CREATE, &TeamMessage::OnResponseCreateTeam);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_LIST, &TeamMessage::OnResponsePlayerList);
  // The reply has nothing that is used, but the command still gets a handler. The same goes for
  // three of the group's commands below.
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_APPLY, &TeamMessage::Acknowledged);
  // Also brings invitations: a kind byte at the start of the command tells them from applicants.
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_APPLY_LIST, &TeamMessage::OnResponseApplyList);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_LEAVE, &TeamMessage::OnResponseLeave);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_FOLLOW, &TeamMessage::OnResponseTeamFollow);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ALERT, &TeamMessage::OnResponseTeamAlertMessage);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, &TeamMessage::OnResponseTeamRoleAutoMatch);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_INFO, &TeamMessage::OnResponseUpdateTeamInfo);
  // This and the next command are about one member, whose online flag they set.
  // CMD_ORGANIZE_OFFLINE further down is a different one: it carries a string and no role id.
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_OFFLINE, &TeamMessage::OnResponseRoleOffLine);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_ONLINE, &TeamMessage::OnResponseRoleOnLine);
  // Names the new captain by role id. The other three commands about a change of captain have
  // layouts of their own: CMD_ORGANIZE_CHANGELEADER has a kind and two ids,
  // CMD_ORGANIZE_CHANGE_LEADER_APPLY an error code and a role id, and CMD_ORGANIZE_CHANGE_LEADER a
  // single number.
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_TRANSFER_LEADER, &TeamMessage::OnResponseTransferTeamLeader);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_GETROLELIST, &TeamMessage::OnResponseGetRoleListFriendOrGuild);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_ENTERSCENE, &TeamMessage::OnResponseTeamRoleEnterScene);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_HP, &TeamMessage::OnResponseTeamMemberHp);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_INPVP, &TeamMessage::OnResponseTeamInPvp);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_DIFFCAMP, &TeamMessage::OnResponseDiffCamp);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_POS, &TeamMessage::OnResponseTeamMemberPos);
  // The answer pairs a role with a team id and is passed on, whereas the group's counterpart,
  // CMD_GROUP_REQUEST_TEAMID, is merely acknowledged.
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_REQUEST_TEAMID, &TeamMessage::ResponseTeamIDQuery);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_BUFF, &TeamMessage::OnReponseTeamMemberBuff);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_CHANGELEADER, &TeamMessage::ResponseChangeLeader);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_HELP_AUTO, &TeamMessage::OnResponseORGANIZE_helpAuto);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_HELP_NUM, &TeamMessage::OnResponseORGANIZE_helpNum);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_QUERY_MODEL, &TeamMessage::OnResponseTeamMemberModel);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_OFFLINE, &TeamMessage::OnResponseTeamOffLine);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER_APPLY, &TeamMessage::OnResponseTeamChangeLeaderApply);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_CHANGE_LEADER, &TeamMessage::OnResponseTeamChangeLeaderCallBack);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_ROLE_LEAVE, &TeamMessage::OnResponseTeamRoleLeaveState);
  CommandManager::Bind(ProtocolOut::CMD_ORGANIZE_GUANZHAN, &TeamMessage::OnResponseTeamMemberGuanZhan);
  // Raid groups have command ids of their own but share the record readers with teams. Each group
  // handler that reads such records therefore has to say so in its layout, or the fields that only
  // teams have would be read too.
  CommandManager::Bind(ProtocolOut::CMD_GROUP_LIST, &TeamMessage::ResponseGroupList);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_CREATE, &TeamMessage::ResponseGroupCreate);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_APPLY, &TeamMessage::Acknowledged);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_APPLY_LIST, &TeamMessage::ResponseGroupApplyList);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_LEAVE, &TeamMessage::ResponseGroupLeave);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_APPLY_EMPTY, &TeamMessage::Acknowledged);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_ALERT, &TeamMessage::ResponseGroupAlert);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_INFO, &TeamMessage::ResponseGroupInfo);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_ROLE_OFFLINE, &TeamMessage::ResponseGroupRoleOffLine);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_ROLE_ONLINE, &TeamMessage::ResponseGroupRoleOnLine);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_TRANSFER_LEADER, &TeamMessage::ResponseGroupTransferLeader);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_GETROLELIST, &TeamMessage::ResponseGroupGetRoleList);
  CommandManager::Bind(ProtocolOut::CMD_GROUP_REQUEST_TEAMID, &TeamMessage::Acknowledged);
  // Nearby players are handed on by OnResponsePlayerList, which is bound to CMD_ORGANIZE_ROLE_LIST
  // and not to this command. The four lists in the next call differ in that: each has a handler
  // above under its own id.
  AskAnew({ProtocolOut::CMD_ORGANIZE_NEARBY_ROLE});
  AskUntilAnswered({ProtocolOut::CMD_GROUP_GETROLELIST, ProtocolOut::CMD_GROUP_LIST,
                    ProtocolOut::CMD_ORGANIZE_GETROLELIST, ProtocolOut::CMD_ORGANIZE_LIST});

  // The mark for invitations belongs to the team feature, by whose id it is registered.
  AddRedPoint({.id = RedPointType::TEAM_INVITE, .feature = OpenSystemType::OPEN_SYSTEM_TEAM});

  namespace N = NotificationConstant;
  // The button is found by its path in the screen's hierarchy, so renaming or moving a node there
  // means changing this string as well.
  AddEntry({.strip = EntryStrip::Screen, .button = "CenterBottom/ChatBar/Scroll View/BG/BtnAutoTeamHelp", .press = [] {
              if (RefusedInArena()) return;
              // Having no current scene counts as a scene that forbids help and gives the same
              // tip. It is tested first, so SceneForbids is not called without one.
              if (!SceneController::curScenePo || SceneForbids(SceneFunction::TeamHelp)) return Tip(21801017);
              NoteSender::SendNotification(N::OPEN_TEAMHELPPANEL);
            }});
}

}  // namespace G
