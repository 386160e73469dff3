/*
 * Shows the seconds left in a won dungeon, either on an exit button or on a panel that just tells
 * the player to wait. The note that opens it is also sent by the activity's result window, so the
 * two can stand together. While it is open the chat is hidden, and Closed brings it back. The
 * count allows for the time that has passed since the dungeon ended, so opening late doesn't
 * lengthen it.
 */
#include "features/dungeons/settlement/MainDungeonTianGangDiShaExitButtonMediator.h"

#include "config/records/DungeonPo.h"
#include "features/activities/ActivityId.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

void MainDungeonTianGangDiShaExitButtonView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Exit, "Button_Exit");
  b.Part(Text_time, "Button_Exit/Text_time");
  b.Part(endPanel, "EndBG");
  b.Part(texEnd, "EndBG/Timer");
}

// Both texts are set at every tick, though just one of their parents is shown, so this needs no
// knowledge of the layout chosen in showView.
void MainDungeonTianGangDiShaExitButtonView::ShowSeconds(int left) {
  Text_time->SetText(std::to_string(left));
  texEnd->SetText(Format(KLocalization::GetLocalString("{0}秒后自动离开副本"), left));
}

MainDungeonTianGangDiShaExitButtonMediator::MainDungeonTianGangDiShaExitButtonMediator()
    : WindowMediator("MainDungeonTianGangDiShaExitButtonMediator") {
  namespace N = NotificationConstant;
  using Me = MainDungeonTianGangDiShaExitButtonMediator;
  On(N::SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW, &Me::showView);
  On(N::UI_MAIN_DUNGEON_TIANGANGDISHA_EXIT_BUTTON_DESTROY, &Me::Close);
  On(N::ROLE_LOGIN_GAME_SERVER_SUCCESS, &Me::OnHeroCreated, When::Live);
}

void MainDungeonTianGangDiShaExitButtonMediator::showView() {
  using View = MainDungeonTianGangDiShaExitButtonView;
  const auto dungeon = MainDungeonProxy::Instance()->GetCurDungeonPo();
  MainDungeonUtil::Log("创建天罡地煞 离开按钮");
  view.Open({.path = View::kTemplate, .history = true}, [dungeon](View& window, bool) {
    MainDungeonUtil::ClickLogged(window.Button_Exit, "退出 副本 按钮", [] {
      MainDungeonUtil::Log("发送 退出副本消息");
      SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT);
    });
    // In a dungeon of the WuZhengRing activity the player gets the panel and no button. Without a
    // dungeon record the button is shown, so there is still a way out.
    const bool waits = SceneController::isInDungeon && dungeon && dungeon->gameSystemId == ActivityId::kWuZhengRing;
    ShowPart(window.Button_Exit, !waits);
    ShowPart(window.endPanel, waits);
    // With 30000 ms to clear and the end 12 seconds ago, 18 are left. A time already past gives 1
    // and not a negative count. Without a record no countdown starts.
    if (dungeon) window.DownCountTime(std::max(dungeon->winClearTime / 1000 - SecondsSinceEnd(), 1));
    SendNotification(NotificationConstant::SHOW_OR_HIDE_CHAT_UI, false);
  });
}

// An end that hasn't been noted counts as just now, which leaves the full time on the clock.
int MainDungeonTianGangDiShaExitButtonMediator::SecondsSinceEnd() {
  const auto end = MainDungeonProxy::Instance()->endedAt;
  return end ? static_cast<int>(Clock::RealTime() - *end) : 0;
}

void MainDungeonTianGangDiShaExitButtonMediator::Closed() {
  SendNotification(NotificationConstant::SHOW_OR_HIDE_CHAT_UI, true);
}

// The note may also come while the hero is still in a dungeon, and the window must then survive
// it.
void MainDungeonTianGangDiShaExitButtonMediator::OnHeroCreated() {
  if (!SceneController::isInDungeon) view.Close();
}

}  // namespace G
