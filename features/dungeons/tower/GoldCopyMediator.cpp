/*
 * Drives the gold tower's window from notes and keeps the settlement data until the counter has
 * finished. Won stores the account and starts the last roll; when that ends, the window sends
 * ACTIVITY_GOLDCOPY_SHOW_PASS_UI, which brings control back to ShowSettlement. After any other
 * roll it sends the note that leads to Close.
 */
#include "features/dungeons/tower/GoldCopyMediator.h"

#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/GoldCopyProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

GoldCopyMediator::GoldCopyMediator() : WindowMediator("GoldCopyMediator") {
  On(NotificationConstant::ACTIVITY_GOLDCOPY_ENTRY_CMD, &GoldCopyMediator::RequestEntry);
  On(NotificationConstant::ACTIVITY_GOLDCOPY_OPEN_UI, &GoldCopyMediator::Open);
  On(NotificationConstant::ACTIVITY_GOLDCOPY_CLOSE_UI, &GoldCopyMediator::Close);
  On(NotificationConstant::ACTIVITY_GOLDCOPY_NEXT_FLOOR, &GoldCopyMediator::FloorCleared, When::Live);
  On(NotificationConstant::ACTIVITY_GOLDCOPY_WIN, &GoldCopyMediator::Won);
  On(NotificationConstant::ACTIVITY_GOLDCOPY_SHOW_PASS_UI, &GoldCopyMediator::ShowSettlement);
}

void GoldCopyMediator::RequestEntry() { GoldCopyProxy::RequestEnterCopy(); }

void GoldCopyMediator::Open(const std::optional<int>& floor) {
  view.Open({.path = GoldCopyUI::kTemplate}, [this, floor](GoldCopyUI& window, bool) {
    GoldCopyProxy::Instance()->isClimbing = true;
    window.Prepare();
    window.Node().ToFirst();  // its way out doesn't ask, and mustn't come over a window that the player uses
    Click(window.btn_leave, GoldCopyProxy::RequestDungeontExit);
    if (!floor) return;
    // While a floor is played, nextFloor holds its own number: opened with 4, the banner shows 5.
    nextFloor = *floor + 1;
    window.ShowBanner(nextFloor);
  });
}

void GoldCopyMediator::Close() {
  GoldCopyProxy::Instance()->isClimbing = false;
  view.Close();
}

void GoldCopyMediator::Won(const Ptr<DungeonAccountData>& account) {
  if (!account) return;
  endData = account;
  // Something else may have closed the window, and with it the only way to the settlement.
  if (!view) return ShowSettlement();
  // Roll adds one more, so a win on floor 5 rolls to 7. The window takes 2 off again for the line
  // it starts on, which reads 5.
  Roll(nextFloor + 1, true);
}

void GoldCopyMediator::Roll(int floor, bool isEnd) {
  nextFloor = floor + 1;
  view->RollTo(nextFloor, isEnd);
}

void GoldCopyMediator::ShowSettlement() {
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE, endData);
}

}  // namespace G
