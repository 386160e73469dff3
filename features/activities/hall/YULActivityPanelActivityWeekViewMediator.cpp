/*
 * Shows the week's calendar as seven columns, with today's column marked and a cell for each
 * activity bound to a day. Show opens the window, and only a fresh window gets its handlers, its
 * mark and its cells. CreateWeekItem filters a day's activities and fills that day's column.
 * Closing goes through a notification, which Hide answers, so the close button and other senders
 * take the same path. A tap on a cell asks for the activity's details.
 */
#include "features/activities/hall/YULActivityPanelActivityWeekViewMediator.h"

#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "engine/canvas/PointerEvent.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityBaseMediator.h"
#include "features/activities/YULActivityProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "util/DayWindows.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

namespace N = NotificationConstant;

void YULActivityPanelWeekItemView::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(text_Name, "Text_Name");
  b.Part(text_Time, "Text_Time");
}

void YULActivityPanelWeekItemView::Show(const GameSystemPo& row) {
  text_Name->SetText(row.name().Text());
  // A row without opening hours gets a fixed text; otherwise its time windows are listed one below
  // the other.
  text_Time->SetText(row.openTime.Empty() ? Localized(21801373) : DayWindowsText(row.openTime, "\n"));
  // Only the id is captured, so the handler does not depend on the row reference after this call.
  Click(button, [id = row.id] { NoteSender::SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CREATE, id); });
}

bool YULActivityPanelWeekItemView::PointerEvent(PointerKind kind, PointerData&) {
  // Events other than press and release are left unhandled. Press and release are both claimed:
  // the first shrinks the cell to 0.9, and the second must bring it back to full size.
  if (kind != PointerKind::Down && kind != PointerKind::Up) return false;
  const bool down = kind == PointerKind::Down;
  DebugUtil::log(down ? "OnPointerDown Down" : "OnPointerUp Up", DebugUtil::INFO);
  Node().Transform().SetLocalScale(Vector3::One * (down ? 0.9f : 1.f));
  return true;
}

void YULActivityUIPanelActivityWeekView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Btn_mask, "btn_Mask");
  b.Part(Btn_Close, "CommonTitle/BtnClose/Close");
  b.Parts(dict_Week_Bg, "Panel_Week_Bg/Img_bg_{0}", 1, kDays);
  b.Parts(dict_Week_Text, "Panel_Week_Text/Text_Week_{0}", 1, kDays);
  b.Parts(dict_Week_Container, "Panel/Panel_{0}", 1, kDays);
}

void YULActivityUIPanelActivityWeekView::ShowWeekItemBG(int today) const {
  constexpr Color kToday{20 / 255.f, 133 / 255.f, 230 / 255.f, 1};
  // Days count from 1 for Monday to 7, as the column names do, so today has to lie in that range.
  // One background is turned on and the other six are turned off.
  for (int day = 1; day <= kDays; ++day) At1(dict_Week_Bg, day)->SetActive(day == today);
  // Only today's text gets a colour, and no other is set back. That is enough as long as this runs
  // once for each window, as it does in Show.
  At1(dict_Week_Text, today)->SetColor(kToday);
}

YULActivityPanelActivityWeekViewMediator::YULActivityPanelActivityWeekViewMediator()
    : WindowMediator("YULActivityPanelActivityWeekViewMediator") {
  On(N::UI_YULACTIVITY_PANEL_ACTIVITY_WEEK_OPEN_NEW, &YULActivityPanelActivityWeekViewMediator::Show);
  On(N::UI_YULACTIVITY_PANEL_ACTIVITY_WEEK_CLOSE_VIEW, &YULActivityPanelActivityWeekViewMediator::Hide);
  On(N::ELF_ClOSE_SECOND_VIEW, &YULActivityPanelActivityWeekViewMediator::Hide);
}

bool YULActivityPanelActivityWeekViewMediator::IsInCalendar(const GameSystemPo& row) {
  // The row needs a position and the calendar flag; the guild quiz is left out even if it has
  // both.
  return row.position != 0 && row.isCalendar != 0 && row.id != ActivityId::kGuildQuiz;
}

void YULActivityPanelActivityWeekViewMediator::Dismiss() {
  DebugUtil::log("点击了 Close Week.", DebugUtil::INFO);
  SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_WEEK_CLOSE_VIEW);
}

void YULActivityPanelActivityWeekViewMediator::Show() {
  const auto ready = [this](YULActivityUIPanelActivityWeekView& window, bool fresh) {
    // A window that is shown again still has its cells. Filling it once more would put the same
    // activities into the columns twice.
    if (!fresh) return;
    Click(window.Btn_Close, Dismiss);
    window.ShowWeekItemBG(GameApp::getWeekDay());
    // The days come as keys with their activities, and each key picks the column with the same
    // number.
    for (const auto& [day, activities] : YULActivityProxy::Instance()->GetActivityWeekItemDataExceptOnlyOpenTime()) {
      CreateWeekItem(day, activities);
    }
  };
  view.Open({.path = YULActivityUIPanelActivityWeekView::kTemplate,
             .layer = CanvasLayerOption::Window,
             .history = true,
             .animation = true},
            ready);
}

void YULActivityPanelActivityWeekViewMediator::CreateWeekItem(int day, const Activities& activities) {
  constexpr int kMostADay = 4;
  const auto column = At1(view->dict_Week_Container, day);
  for (const auto& vo : activities) {
    const GameSystemPo& row = *vo->gameSystemPo;
    DebugUtil::log(Format("key{0}活动{1}Postion{2}", day, row.name(), row.position), DebugUtil::INFO);
    // The limit counts cells already in the column, so activities that fail the filter use up no
    // place. Of six activities with one filtered out, the first four that pass get cells and the
    // fifth does not. Comparing with == is enough, because the column grows by one cell at a time.
    if (!IsInCalendar(row) || column->ChildCount() == kMostADay) continue;
    const auto cell = YULActivityBaseMediator::CreatUITemplate(YULActivityPanelWeekItemView::kTemplate, column);
    cell->Get<YULActivityPanelWeekItemView>()->Show(row);
  }
}

}  // namespace G
