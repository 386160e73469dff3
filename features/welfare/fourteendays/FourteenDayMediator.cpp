/*
 * Turns the proxy's list of days into an open window and brings one day into view. The show note
 * opens the window and fills it; an update note fills it again while it is live, and that may move
 * the strip to another leaf.
 */
#include "features/welfare/fourteendays/FourteenDayMediator.h"

#include "features/welfare/FourteenDayProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "ui/Widgets.h"

namespace G {

FourteenDayMediator::FourteenDayMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_FOURTEEN_DAY_VIEW, &FourteenDayMediator::Show);
  On(NotificationConstant::HIDE_FOURTEEN_DAY_VIEW, &FourteenDayMediator::Hide);
  On(NotificationConstant::UPDATE_FOURTEEN_DAY_INFO, &FourteenDayMediator::Fill, When::Live);
}

void FourteenDayMediator::Show() {
  day_ = 0;
  view.Open({.path = FourteenDayView::kTemplate, .history = true, .animation = true}, [this](FourteenDayView& v, bool) {
    Click(v.btnClose, [this] { Hide(); });
    Fill();
  });
}

void FourteenDayMediator::Fill() {
  constexpr int kAfterTheLast = 15;
  auto& model = FourteenDayProxy::Instance();
  model.InitFourteen();
  view->SetData(model.GetListFourteen());
  auto today = model.GetFirstCanTake();
  if (!today) today = model.GetNextDay();
  const int day = today ? today->day : kAfterTheLast;
  // The strip moves only when the day differs from the one last shown, so an update doesn't
  // disturb a player who has opened another leaf. Show sets day_ to 0, which forces a move on each
  // opening.
  if (std::exchange(day_, day) != day) view->MoveToDay(day);
}

}  // namespace G
