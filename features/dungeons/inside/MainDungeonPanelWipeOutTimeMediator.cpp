/*
 * Shows the seconds a wiped-out party has left, read from the current dungeon's record when the
 * create note arrives. The view turns each tick into bare digits, and at the end of the count the
 * window sends the destroy note that this same mediator listens to. Leaving the scene closes it
 * early by the same handler.
 */
#include "features/dungeons/inside/MainDungeonPanelWipeOutTimeMediator.h"

#include "config/records/DungeonPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void MainDungeonPanelWipeOutTimeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Text_time, "Text_time");
}

void MainDungeonPanelWipeOutTimeView::ShowSeconds(int left) { Text_time->SetText(std::to_string(left)); }

MainDungeonPanelWipeOutTimeMediator::MainDungeonPanelWipeOutTimeMediator()
    : WindowMediator("MainDungeonPanelWipeOutTimeMediator") {
  namespace N = NotificationConstant;
  using Me = MainDungeonPanelWipeOutTimeMediator;
  On(N::UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_CREATE, &Me::Open);
  On({N::UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_DESTORY, N::UI_MAIN_DUNGEON_OUT_SCENE}, &Me::Close);
}

void MainDungeonPanelWipeOutTimeMediator::Open() {
  using View = MainDungeonPanelWipeOutTimeView;
  const auto dungeon = MainDungeonProxy::Instance()->GetCurDungeonPo();
  if (!dungeon) return;  // only the end of the countdown closes the window
  // The record holds milliseconds and the count needs whole seconds, so 10500 starts at 10. The
  // division is done before the window opens, so the callback carries just a number.
  view.Open({.path = View::kTemplate}, [seconds = dungeon->loseClearTime / 1000](View& window, bool) {
    MainDungeonUtil::ClickLogged(window.Button_Mask);
    window.DownCountTime(seconds, [] {
      SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_WIPE_OUT_TIME_DESTORY);
      MainDungeonUtil::Log("调用离开副本接口");
    });
  });
}

}  // namespace G
