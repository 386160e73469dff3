/*
 * Runs the window in which a called team reports ready, and a practice run of it filled with
 * robots. Both openings go through Open, which empties the window, starts the countdown and then
 * lets the caller's fill step add the members. Answers are kept in ready_ apart from the items on
 * screen, so the two may arrive in either order. Buttons send their requests through Answer, which
 * first chooses the dungeon of this call again; the destroy notification leads back to Close.
 */
#include "features/dungeons/entry/MainDungeonPanelEnterReadyMediator.h"

#include "config/StaticGroup.h"
#include "config/records/RobotPo.h"
#include "config/records/SystemParamPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/teams/TeamSVO.h"
#include "hud/HudNotes.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "util/TimerMgr.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

MainDungeonPanelEnterReadyMediator::MainDungeonPanelEnterReadyMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = MainDungeonPanelEnterReadyMediator;
  On(N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_CREATE, &Me::OpenForTeam);
  On(N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY, &Me::Close);
  On(N::UI_MAIN_DUNGEON_JIA_READY_UI, &Me::OpenForPractice);
  On(N::ResponseDreamlandPoint, &Me::SetViewTip, When::Live);
  ReconnectProxy::Renew().Add(this, &Me::AnswerAgain);
}

void MainDungeonPanelEnterReadyMediator::OpenForTeam(const Ptr<DungeonEnterReadyCaptainData>& call) {
  LeaveQuestions();  // whether to leave the team for something else would seem to be about this
  dungeonId_ = call->id;
  // The captain counts as ready from the start, and the assignment drops the answers to an earlier
  // call. It has to precede Open, as the fill step reads the set.
  ready_ = {MainDungeonProxy::GetCaptainRoleID()};
  Open([this] {
    view->SetState(MainDungeonProxy::IsTeamCaptain() ? State::Captain : State::MemberNoReady);
    view->Text_Title->SetText(MainDungeonProxy::GetDungeonName(dungeonId_));
    // SetViewTip reads this flag, so it must be set before the next line.
    isShenBing = MainDungeonProxy::GetDungeonTaskType(dungeonId_) == DungeonType::Dreamland;
    SetViewTip(DreamlandProxy::Instance()->m_dreamlandPoint);
    if (!MainDungeonProxy::IsTeam()) return DebugUtil::log("组队成员信息为:NULL", DebugUtil::ERROR);
    view->Text_Self->SetText(std::to_string(MainDungeonProxy::GetTeamMemberInfoSelf()->RoleID));
    // Someone whose answer came before the window did is found in ready_ and appears as ready at
    // once.
    for (const auto& member : MainDungeonProxy::GetTeamMemberInfo()) AddItem(member, ready_.contains(member.RoleID));
  });
}

void MainDungeonPanelEnterReadyMediator::OpenForPractice() {
  constexpr int kRobotsParam = 175;
  constexpr float kSecondsToArena = 5;
  const Str robotIds = Param(kRobotsParam);
  if (!MainDungeonProxy::GetRoleBaseInfo() || robotIds.Empty()) return;
  // The members are worked out here, before the window opens, and travel with the fill step.
  Open([this, members = PracticeTeam(robotIds.Text())] {
    view->SetState(State::Captain);
    view->Text_Title->SetText(
        Format("{0}-{1}", KLocalization::GetLocalString(10300090), KLocalization::GetLocalString(22500308)));
    for (const auto& member : members) AddItem(member, true);
    // Ends the practice after 5 seconds, long before the 30 that Open counts down.
    TimerMgr::Instance()->CreateTimerByTime("MainDungeonPanelEnterReadyMediator.Practice",
                                            MainDungeonProxy::EndPractice, kSecondsToArena, 1);
  });
}

// The player stands before the robot of the third place. A robot's role id is its place.
std::vector<TeamMemberInfo> MainDungeonPanelEnterReadyMediator::PracticeTeam(std::string_view robotIds) {
  constexpr int kPlayersPlace = 3;
  std::vector<TeamMemberInfo> members;
  int place = 0;
  text::EachPiece(robotIds, '|', [&](std::string_view id) {
    // Counted before the checks below, so an empty piece or an unknown robot still uses up its
    // place and the later ids don't shift. With "11|12|13" and a record for each, the list is
    // robot 1, robot 2, the player, robot 3. The player joins only if there is a third piece and
    // it isn't empty.
    ++place;
    if (id.empty()) return;
    if (const auto& me = MyRole(); place == kPlayersPlace) {
      members.push_back({.Name = me.name(), .RoleID = me.roleid, .Lv = me.level, .Clan = me.clan, .Camp = me.camp});
    }
    if (const auto robot = Find<RobotPo>(text::Int(id))) {
      members.push_back({.Name = robot->name().Text(),
                         .RoleID = place,
                         .Lv = robot->lv,
                         .Clan = robot->careerId,
                         .Camp = robot->campId});
    }
  });
  return members;
}

void MainDungeonPanelEnterReadyMediator::Open(std::function<void()> fill) {
  constexpr int kSeconds = 30;
  // Forgets the press from an earlier check, or AnswerAgain could send it as the answer to this
  // one.
  saysReady_ = false;
  view.Open({.path = MainDungeonPanelEnterReadyView::kTemplate, .history = true}, [=, this](auto& window, bool fresh) {
    if (fresh) AddEvent();
    // The window may be a reused one, so the map and the items of the last check go together
    // before fill adds new ones.
    dict_item.clear();
    SceneNodeUtility::removeAllChild(window.TeamMembers_Container);
    window.DownCountTime(kSeconds, DownCountTimeCallBack);
    SendNotification(NotificationConstant::CLOSE_NPCDIALOGPANEL_DELETECONDI);
    fill();
  });
}

void MainDungeonPanelEnterReadyMediator::AddEvent() {
  MainDungeonUtil::ClickLogged(view->Button_Mask);
  MainDungeonUtil::ClickLogged(view->Button_Close, "点击 关闭按钮", [this] {
    MainDungeonUtil::Log("向服务器发送： 队长取消进入消息");
    Cancel();
  });
  MainDungeonUtil::ClickLogged(view->Button_CloseReady, "点击 放弃准备 按钮", [this] { Cancel(); });
  MainDungeonUtil::ClickLogged(view->Button_Ready, "点击 准备按钮", [this] { OnReady(); });
}

void MainDungeonPanelEnterReadyMediator::AddItem(const TeamMemberInfo& member, bool ready) {
  using Item = MainDungeonItemReadyView;
  const auto item = MainDungeonUtil::CreateUITemplate(Item::kTemplate, view->TeamMembers_Container)->Get<Item>();
  item->ShowMember(member);
  item->SetState(ready ? Item::State::Ready : Item::State::NoReady);
  // Keyed by role id, which is how MarkReady finds the item.
  dict_item[member.RoleID] = item;
}

// Records the answer even when no item exists yet; AddItem then picks it up. The map is emptied
// only by the next Open, so it can outlive its items, and the reference is tested as well as the
// key.
void MainDungeonPanelEnterReadyMediator::MarkReady(std::int64_t roleId) {
  ready_.insert(roleId);
  const auto found = dict_item.find(roleId);
  if (found != dict_item.end() && found->second) found->second->SetState(MainDungeonItemReadyView::State::Ready);
}

// The points matter only for a dreamland: 3 points give USESHENBINGPOINT and 0 gives
// NOSHENBINGPOINT, while another dungeon gets BASICREADY whatever the number.
void MainDungeonPanelEnterReadyMediator::SetViewTip(int dreamlandPoints) {
  const int dreamlandTip = dreamlandPoints > 0 ? USESHENBINGPOINT : NOSHENBINGPOINT;
  view->Text_Tip->SetText(KLocalization::GetLocalString(isShenBing ? dreamlandTip : BASICREADY).Text());
}

void MainDungeonPanelEnterReadyMediator::OnReady() {
  MainDungeonUtil::Log("向服务器发送： 队员准备消息");
  // Set before sending, so that a request lost with the line can still be repeated by AnswerAgain.
  saysReady_ = true;
  Answer(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_MEMBER);
  view->SetState(State::MemberYesReady);
  if (const auto scene = SceneController::Instance()) scene->heroRunStop();
  SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "maindungeon");
}

// The answer may have gone down with the line, and the button is no longer there.
void MainDungeonPanelEnterReadyMediator::AnswerAgain() {
  // Pressing the button doesn't add the player to ready_; MarkReady does. Until his own id is
  // there, a reconnect sends the answer again.
  const bool isHeard = ready_.contains(MyRole().roleid);
  if (view && saysReady_ && !isHeard) Answer(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_MEMBER);
}

// A member who gives up calls it off as the captain does.
void MainDungeonPanelEnterReadyMediator::Cancel() {
  Answer(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_CLOSE_READY_CAPTAIN);
  // Closes the window at once instead of waiting for a reply to the request.
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY);
}

// The player may have looked at another dungeon since the call.
void MainDungeonPanelEnterReadyMediator::Answer(const NoteName<>& request) {
  // The notification carries no dungeon id, so the choice has to be in place before it is sent.
  MainDungeonProxy::Instance()->ChooseDungeon(dungeonId_);
  SendNotification(request);
}

// Unlike Cancel, running out of time sends no request; it closes the window and tells the player.
void MainDungeonPanelEnterReadyMediator::DownCountTimeCallBack() {
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY);
  MainDungeonUtil::Log("倒计时结束 销毁准备面板");
  Tip(21801008);
}

}  // namespace G
