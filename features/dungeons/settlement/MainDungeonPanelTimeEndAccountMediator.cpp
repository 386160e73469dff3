/*
 * Tells the player that the dungeon's time is up and offers advice, closing or quitting. Both
 * buttons close the window by sending its destroy note, which comes back to this mediator's Close,
 * and leaving the scene ends there too. In an activity dungeon the verdict is replaced by another
 * text, while other types keep the one from the template.
 */
#include "features/dungeons/settlement/MainDungeonPanelTimeEndAccountMediator.h"

#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void MainDungeonPanelTimeEndAccountView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Parts(advice, "Image_BG/Button_{0}", 1, 3);
  b.Part(verdict, "Image_BG/Text");
  b.Part(Button_Close, "Button_Close");
  b.Part(Button_Quit, "Button_Quit");
}

MainDungeonPanelTimeEndAccountMediator::MainDungeonPanelTimeEndAccountMediator()
    : WindowMediator("MainDungeonPanelTimeEndAccountMediator") {
  namespace N = NotificationConstant;
  using Me = MainDungeonPanelTimeEndAccountMediator;
  On(N::UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_CREATE, &Me::Open);
  On({N::UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_DESTORY, N::UI_MAIN_DUNGEON_OUT_SCENE}, &Me::Close);
}

void MainDungeonPanelTimeEndAccountMediator::Open() {
  using View = MainDungeonPanelTimeEndAccountView;
  view.Open({.path = View::kTemplate, .history = true}, [](View& window, bool) {
    MainDungeonUtil::ClickLogged(window.Button_Mask);
    MainDungeonUtil::BindAdvice(window.advice);
    // Its points count also for whoever hasn't all of them.
    if (MainDungeonProxy::IsOfType(DungeonType::Activity)) Localize(window.verdict, 21900227);
    // Shared by both buttons. It sends a note instead of calling Close, so the callbacks need no
    // hold on the mediator.
    const auto dismiss = [] { SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_ENDTIME_ACCOUNT_DESTORY); };
    MainDungeonUtil::ClickLogged(window.Button_Close, "点击 关闭按钮", dismiss);
    // Closing alone keeps the player in the dungeon; this button also quits, after the window has
    // been told to go.
    MainDungeonUtil::ClickLogged(window.Button_Quit, "点击 退出副本 按钮", [dismiss] {
      dismiss();
      MainDungeonUtil::Quit();
    });
  });
}

}  // namespace G
