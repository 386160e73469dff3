/*
 * Runs the entry window shared by two team activities, which differ in the Panel that their
 * constructors pass up: activity id, template, notification names and texts. Opening binds the
 * buttons, fills the rewards and then shows the texts and today's count; the refresh notification
 * repeats just that last part. Creating or joining requires that the player has no team and passes
 * the activity's target on to the team panel, while taking the task needs a team that fits the
 * activity.
 */
#include "features/games/teamtasks/TeamActivityMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/quests/NewTaskProxy.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamWindowModes.h"
#include "ui/Widgets.h"
#include "world/dialogs/OpenNpcDialogVO.h"

namespace G {

void TeamActivityView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(BtnCloseClick, "CommonTitle/btn_close");
  b.Part(BtnCreateTeamClick, "BtnCreateTeam");
  b.Part(BtnFastJoinClick, "BtnFastJoin");
  b.Part(BtnGetTaskClick, "BtnGetTask");
  b.Part(TxtNum, "TxtNum");
  b.Part(TxtDes1, "TxtDes1");
  b.Part(TxtDes2, "TxtDes2");
  b.Part(GobjGridReward, "GridReward");
}

// Having no team and having too small a team lead to different tips. With needNum 3, a team of
// three passes and a team of two fails; isTip false keeps the check silent.
bool TeamActivityMediator::isHaveMyTeam(int needNum, bool isTip) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (team && std::ssize(team->Members) >= needNum) return true;
  if (isTip) Tip(team ? 22500015 : 21800345);
  return false;
}

TeamActivityMediator::TeamActivityMediator(std::string_view name, const Panel& panel)
    : WindowMediator(name), panel_(panel) {
  On(panel.openName, &TeamActivityMediator::Show);
  On(panel.refreshName, &TeamActivityMediator::Update, When::Live);
}

void TeamActivityMediator::Show() {
  // The flag for a new page is ignored, so clicks, rewards and texts are set at each opening.
  view.Open({.path = panel_.path}, [this](TeamActivityView&, bool) {
    Init();
    Update();
  });
}

void TeamActivityMediator::Init() {
  Click(view->BtnCloseClick, [this] { view.Close(); });
  Click(view->BtnCreateTeamClick, [this] { OnClickBtnCreateTeam(); });
  Click(view->BtnFastJoinClick, [this] { OnClickBtnFastJoin(); });
  Click(view->BtnGetTaskClick, [this] { OnClickBtnGetTask(); });
  const auto today = YULActivityProxy::Instance()->getActivityVO(panel_.activity);
  // The buttons are bound before this return, so they can still be clicked when there is no record
  // for the activity; just the rewards stay unfilled.
  if (!today) return;
  const auto rewards = StringUtil::SplitInt1(today->gameSystemPo->showAwardItem);
  FillItemCells(view->GobjGridReward, std::ssize(rewards),
                [&](ItemCell& cell, int i) { cell.UpdateItemCell(rewards.at(i)); });
}

void TeamActivityMediator::Update() {
  Localize(view->TxtDes1, panel_.firstText);
  Localize(view->TxtDes2, panel_.secondText);
  const auto today = YULActivityProxy::Instance()->getActivityVO(panel_.activity);
  // Without a record there is nothing to count, so the text is hidden. With num 3 and
  // recommendTimes 10 it reads 3/10.
  ShowPart(view->TxtNum, bool(today));
  if (today) view->TxtNum->SetText(Format("{0}/{1}", today->num, today->gameSystemPo->recommendTimes));
}

void TeamActivityMediator::OnClickBtnCreateTeam() {
  const auto row = Find<GameSystemPo>(panel_.activity);
  // The team check comes first, so a player with a team gets the tip even if the table has no row
  // for the activity.
  if (!RequireNoTeam() || !row) return;
  // A row without a target is a configuration error here: it throws before a filter is made, a
  // panel opened or this window closed.
  if (row->teamTarget == 0) throw Fault("GameSystemPo teamTarget 0");
  TeamProxy::Instance()->CreateFilterAllTeamSelectVO(row->teamTarget, false);
  SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, TeamPlat::Self);
  view.Close();
}

void TeamActivityMediator::OnClickBtnFastJoin() {
  const auto row = Find<GameSystemPo>(panel_.activity);
  if (!RequireNoTeam() || !row) return;
  TeamProxy::Instance()->CreateFilterAllTeamSelectVO(row->teamTarget, false);
  // The filter is set before matching is requested, and matching before the panel opens on its
  // main page; founding a team skips the matching.
  SendNotification(NotificationConstant::TEAM_AUTO_MATCH);
  SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, TeamPlat::Main);
  view.Close();
}

void TeamActivityMediator::OnClickBtnGetTask() {
  const auto today = YULActivityProxy::Instance()->getActivityVO(panel_.activity);
  // At 10 of 10 the tip appears and the window stays open; at 9 of 10 the task may be taken.
  // Without a record the limit isn't checked.
  if (today && today->num >= today->gameSystemPo->recommendTimes) return Tip(22500127);
  // The request depends on a fitting team, but the window closes in either case.
  if (OpenNpcDialogVO::HasTeamFor(panel_.activity)) NewTaskProxy::RequestAcceptWuZheng();
  view.Close();
}

bool TeamActivityMediator::RequireNoTeam() {
  const bool alone = !TeamProxy::Instance()->HasMyTeam();
  if (!alone) Tip(22500340);
  return alone;
}

FuDiDongTianMediator::FuDiDongTianMediator()
    : TeamActivityMediator("FuDiDongTianMediator", {.activity = ActivityId::kFuDiDongTian,
                                                    .path = FuDiDongTianView::kTemplate,
                                                    .openName = NotificationConstant::SHOW_FUDI_DONGTIAN,
                                                    .refreshName = NotificationConstant::UPDATE_FUDI_DONGTIAN,
                                                    .firstText = 40420019,
                                                    .secondText = 40420020}) {}

KillBadPersonMediator::KillBadPersonMediator()
    : TeamActivityMediator("KillBadPersonMediator", {.activity = ActivityId::kWuZhengRing,
                                                     .path = KillBadPersonView::kTemplate,
                                                     .openName = NotificationConstant::SHOW_KILL_BAD_PERSON,
                                                     .refreshName = NotificationConstant::UPDATE_KILL_BAD_PERSON,
                                                     .firstText = 40410025,
                                                     .secondText = 40410026}) {}

}  // namespace G
