/*
 * Asks whether to leave and takes silence for a no. A create notification opens the window; its
 * buttons and its countdown end in Dismiss or Leave. Both send the destroy notification, so Close
 * is the one place that shuts the window, and Leave goes on to request the exit.
 */
#include "features/dungeons/inside/MainDungeonPanelExitMediator.h"

#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/MainDungeonUtil.h"
#include "features/dungeons/OwnNotes.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

void MainDungeonPanelExitView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Button_Close, "CommonTitle/BtnClose/Close");
  b.Part(Button_Yes, "Button_Yes");
  b.Part(Button_No, "Button_No");
  b.Part(Text_time, "Button_No/Text_time");
  b.Part(Text_Desc, "Text_Desc");
}

void MainDungeonPanelExitView::ShowSeconds(int left) { Text_time->SetText(std::to_string(left)); }

MainDungeonPanelExitMediator::MainDungeonPanelExitMediator() : WindowMediator("MainDungeonPanelExitMediator") {
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE, &MainDungeonPanelExitMediator::Open);
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_DESTORY, &MainDungeonPanelExitMediator::Close);
  On(NotificationConstant::ROLE_CHANGE_SCENE, &MainDungeonPanelExitMediator::Close, When::Live);
}

// Runs after a yes, a no, a timeout and a change of scene alike, so the quest step is dropped in
// all four cases.
void MainDungeonPanelExitMediator::Close() {
  view.Close();
  MainDungeonProxy::Instance()->DropQuestStep();
}

void MainDungeonPanelExitMediator::Open(const Str& dungeon) {
  constexpr int kSeconds = 15;
  // Copied, because the window may be filled after Open has returned and the reference is gone.
  const std::string kind = dungeon.Text();
  view.Open({.path = MainDungeonPanelExitView::kTemplate}, [kind](MainDungeonPanelExitView& window, bool) {
    MainDungeonUtil::ClickLogged(window.Button_Mask);
    MainDungeonUtil::ClickLogged(window.Button_Close, "点击 关闭按钮", Dismiss);
    MainDungeonUtil::ClickLogged(window.Button_No, "点击 取消按钮", Dismiss);
    MainDungeonUtil::ClickLogged(window.Button_Yes, "点击 确认按钮", Leave);
    // After 15 seconds without an answer the same happens as on Button_No.
    window.DownCountTime(kSeconds, Dismiss);
    // A kind other than these two, the empty one included, leaves the text as it is.
    if (kind == "TigerDragonLimit") window.Text_Desc->SetText(KLocalization::GetLocalString(22200074).Text());
    if (kind == "TigerDragon") window.Text_Desc->SetText(KLocalization::GetLocalString(70002207).Text());
  });
}

void MainDungeonPanelExitMediator::Dismiss() {
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_DESTORY);
}

// The window is dismissed and the hero's movement reset before the exit is requested. Without a
// scene the reset is skipped, but the request still goes out.
void MainDungeonPanelExitMediator::Leave() {
  Dismiss();
  MainDungeonUtil::Log("发送 退出副本消息");
  if (const auto scene = SceneController::Instance()) scene->resetHeroMove();
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT, 1);
}

}  // namespace G
