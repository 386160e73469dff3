/*
 * Keeps the panel of the guild boss fight up to date. A refresh of the inspiration opens or
 * refills it and restarts two routines, one for the time since opening and one for the time left.
 * Until the first box wave both are worked out from the clock and the activity's window; after
 * that the first shows the end and the second follows the model's timer. The damage ranking comes
 * from NewGangProxy on opening and on its own notification.
 */
#include "features/guildbattles/boss/GangLingzhu_planmedaitor.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/GuildBossPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/OwnNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"

namespace G {

GangLingzhu_planmedaitor::GangLingzhu_planmedaitor() : WindowMediator("GangLingzhu_planmedaitor") {
  namespace N = NotificationConstant;
  using Me = GangLingzhu_planmedaitor;
  On(N::GANG_INSPIRE_REFRESH, &Me::ShowView);
  // ShowRanking uses the view unchecked, so it may run only with a live window.
  On(N::GANG_BOSS_RANK_UPDATE, &Me::ShowRanking, When::Live);
  On(N::GANGLINGZHU_PLANVIEW_HIDE, &Me::Close);
  On(N::SHOW_BOSS_INFO_BAR, &Me::FocusBoss, When::Live);
  On(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, &Me::OnMenuToggled, When::Live);
}

// Both times are seconds of the Beijing day. An opening at 20:30 is 73800, so at 20:31:15 the
// result is 75. Before the opening it is negative, which CountElapsed shows as 0.
int GangLingzhu_planmedaitor::SecondsSinceOpening() {
  const auto window = YULActivityProxy::GetTimesInTimeOfGuildLort();
  const int now = static_cast<int>(GameApp::getDateTimeBeijing().OfDay() / 1000);
  return now - (window.startHour * 60 + window.startMinute) * 60;
}

// From the first box wave on the model's own timer counts. Before that the limit is cut to whole
// minutes: 1830 seconds become 1800, and 75 seconds after the opening 1725 are left.
int GangLingzhu_planmedaitor::SecondsLeft() {
  if (NewGangProxy::Instance().boxTimes >= 1) return NewGangProxy::Instance().guildEndTimer;
  const int minutes = Find<GuildBossPo>(1)->limitTime / 60;
  return minutes * 60 - SecondsSinceOpening();
}

void GangLingzhu_planmedaitor::AskToQuit() {
  BoxSpec box = OkCancelBox(KLocalization::GetLocalString("帮会领主"),
                            KLocalization::GetLocalString("活动时间内可自由进出，是否离开帮会领主？"),
                            MainDungeonProxy::RequestLeave);
  box.stypeType = MessageBoxStyleType::OK_CANCLE;
  AskHere(box);
}

void GangLingzhu_planmedaitor::ShowView() {
  SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, ActivityId::kGuildLord);  // he is there
  view.Keep({.path = GangLingZhu_PlanView::kTemplate, .layer = CanvasLayerOption::Main},
            [this](GangLingZhu_PlanView& v, bool) {
              Click(v.btnInspire, [] { SendNotification(NotificationConstant::GANGLINGZHU_INSPIREVIEWSHOW); });
              Click(v.btnQuit, AskToQuit);
              Restart();
            });
}

void GangLingzhu_planmedaitor::Restart() {
  // ShowView can run again while the panel is open, so the old routines are stopped first;
  // otherwise two pairs would write the same texts.
  view->StopLasting();
  view->StartLasting(CountElapsed());
  view->StartLasting(CountTimeLeft());
  SendNotification(NotificationConstant::GANG_VIEWREFRESH);
  view->Gam_lzwxs->SetActive(true);
  view->Gam_lzxs->SetActive(true);
  ShowRanking();
}

// Checks once a second for the first box wave; the empty value then tells the view that the fight
// is over.
Routine GangLingzhu_planmedaitor::CountElapsed() {
  while (NewGangProxy::Instance().boxTimes == 0) {
    view->ShowElapsed(std::max(SecondsSinceOpening(), 0));
    co_await Seconds(1);
  }
  view->ShowElapsed({});
}

// SecondsLeft is asked anew each second, so the change to the model's timer is picked up on the
// way. At 0 the routine ends after printing it, and only Restart begins another.
Routine GangLingzhu_planmedaitor::CountTimeLeft() {
  for (;;) {
    const int left = std::max(SecondsLeft(), 0);
    view->txtTimeLeft->SetText(MinSec(left));
    if (left == 0) co_return;
    co_await Seconds(1);
  }
}

// The list must exist, as it is dereferenced unchecked; the player's own entry may be null and
// then leaves an empty line.
void GangLingzhu_planmedaitor::ShowRanking() {
  const auto& model = NewGangProxy::Instance();
  view->ShowRanking(*model.guildBossDamageRankList, model.myguildBossDamageRank);
}

}  // namespace G
