/*
 * Picks the ending of a won dungeon. One notification brings the settlement, the raid id in it
 * leads to the config row, and the row's type decides what follows: another notification, a
 * request to leave or the win panel opened directly. Nothing is kept between two settlements.
 */
#include "features/dungeons/MainDungeonMediator.h"

#include "config/records/DungeonPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/settlement/MainDungeonPanelWinAccountMediator.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "framework/FindMediator.h"

namespace G {

MainDungeonMediator::MainDungeonMediator() : Mediator("MainDungeonMediator") {
  On(NotificationConstant::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE, &MainDungeonMediator::CreateWinAccountPanel);
}

void MainDungeonMediator::CreateWinAccountPanel(const Ptr<DungeonAccountData>& account) {
  namespace N = NotificationConstant;
  constexpr int kLeavesAtOnce = 100;  // as a `winClearTime`
  const auto dungeon = MainDungeonProxy::GetDungeonPoByID(account->raidTemId);
  // A raid id without a config row ends here, with nothing shown.
  if (!dungeon) return;
  switch (dungeon->type) {
    case DungeonType::Dreamland:
      return SendNotification(DreamlandProxy::Instance()->DrawsPrize(*dungeon) ? N::UI_DREAMLAND_END_CREATE
                                                                               : N::SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW);
    case DungeonType::Ring:
    case DungeonType::TeamRing:
    case DungeonType::FreeRing:
      // Both groups of trials share one view, and the last argument tells it which of them it
      // serves: "0" here, "1" below.
      return SendNotification(N::SHOW_ACTIVITY_PASS_LAYER_VIEW, account, "0");
    case DungeonType::TianGang:
    case DungeonType::DiSha:
    case DungeonType::HiddenRealm:
      return SendNotification(N::SHOW_ACTIVITY_PASS_LAYER_VIEW, account, "1");
    case DungeonType::Unsettled:
      return MainDungeonProxy::RequestLeave();
    case DungeonType::EndlessCorridor:
      return SendNotification(N::UI_ENDLESS_CORRIDOR_WIN_OPEN, account);
    case DungeonType::Main:
    case DungeonType::Boss:
    case DungeonType::Defence:
    case DungeonType::Challenge:
      // Either setting is enough to suppress the panel. With `winClearTime` 100 and `isCheckout` 1
      // it stays closed; with 30 and 1 the case falls through and opens it.
      if (dungeon->winClearTime == kLeavesAtOnce || dungeon->isCheckout == 0) return;
      [[fallthrough]];
    // Entered directly, this case skips the test above, so an activity opens the panel even with
    // `isCheckout` 0.
    case DungeonType::Activity:
      return FindMediator<MainDungeonPanelWinAccountMediator>()->Open(account->award);
  }
}

}  // namespace G
