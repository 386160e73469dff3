/*
 * Opens the details panel for the activity id that a notification carries, wires its controls to
 * that id and closes it on several other notifications. The wiring happens in the callback given
 * to view.Open, because the parts are needed for it. Reminder changes and the jump to the activity
 * go through YULActivityProxy.
 */
#include "features/activities/hall/YULActivityUIPanelActivityDetailsViewMediator.h"

#include "features/activities/ActivityNotes.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"
#include "world/WorldNotes.h"

namespace G {

namespace N = NotificationConstant;

YULActivityUIPanelActivityDetailsViewMediator::YULActivityUIPanelActivityDetailsViewMediator()
    : WindowMediator("YULActivityUIPanelActivityDetailsViewMediator") {
  using Self = YULActivityUIPanelActivityDetailsViewMediator;
  On(N::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CREATE, &Self::CreatItemDetailsPanel);
  On(N::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CLOSE, &Self::HideView);
  On(N::ELF_ClOSE_SECOND_VIEW, &Self::HideView);
  On(N::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE, &Self::HideView);
  On(N::OPEN_NPCDIALOGPANEL_STATE, &Self::NpcDialogChanged);
}

// Closes by way of the notification, which comes back to HideView through the constructor's
// registration and also reaches other listeners.
void YULActivityUIPanelActivityDetailsViewMediator::Dismiss() {
  DebugUtil::log("关闭 活动详情面板", DebugUtil::INFO);
  SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CLOSE);
}

void YULActivityUIPanelActivityDetailsViewMediator::SetReminder(int id, bool on) {
  DebugUtil::log(on ? "开启了活动提示" : "关闭了活动提示", DebugUtil::INFO);
  YULActivityProxy::Instance()->saveNotifyState(id, on);
}

void YULActivityUIPanelActivityDetailsViewMediator::CreatItemDetailsPanel(int id) {
  const auto ready = [this, id](YULActivityUIPanelActivityDetailsView& panel, bool) {
    // The callbacks capture the id, so an old one left on a reused panel would save the reminder
    // of the previous activity as well. The stored state is set before the new callback is added,
    // so showing it saves nothing.
    panel.Tog_SetReminder->changed.RemoveAll();
    panel.Tog_SetReminder->SetQuietly(YULActivityProxy::getNotifyState(id));
    panel.Tog_SetReminder->changed.Add([id](bool on) { SetReminder(id, on); });
    Click(panel.Img_Mask, Dismiss);
    Click(panel.Btn_Goto, [this, id] {
      YULActivityProxy::activityGoTo(id);
      HideView();
    });
    if (const auto vo = YULActivityProxy::Instance()->getActivityVO(id)) panel.Fill(*vo);
  };
  view.Open(
      {.path = YULActivityUIPanelActivityDetailsView::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
      ready);
}

void YULActivityUIPanelActivityDetailsViewMediator::NpcDialogChanged(bool opens) {
  if (opens) HideView();
}

}  // namespace G
