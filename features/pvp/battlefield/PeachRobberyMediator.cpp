/*
 * Shows how many monsters, treasures and players are left in the peach robbery, with a button to
 * leave. The open notification brings the view up on the main layer, and creature updates rewrite
 * the three numbers. The counts are read from YULActivityBattleProxy each time, so the
 * notifications carry none of them here.
 */
#include "features/pvp/battlefield/PeachRobberyMediator.h"

#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "ui/Widgets.h"

namespace G {

void PeachRobberyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(monsters, "Panel/Monsters");
  b.Part(treasures, "Panel/Treasures");
  b.Part(players, "Panel/Players");
  b.Part(btnLeave, "Leave");
}

PeachRobberyMediator::PeachRobberyMediator() : WindowMediator("PeachRobberyMediator") {
  On(NotificationConstant::UI_PEACH_ROBBERY_OPEN, &PeachRobberyMediator::Show);
  On(NotificationConstant::UI_PEACH_ROBBERY_CREATURE_REF, &PeachRobberyMediator::ShowCounts, When::Live);
  On(NotificationConstant::UI_PEACH_ROBBERY_CLOSE, &PeachRobberyMediator::Close);
}

void PeachRobberyMediator::Show() {
  view.Open({.path = PeachRobberyView::kTemplate, .layer = CanvasLayerOption::Main}, [this](PeachRobberyView& v, bool) {
    Click(v.btnLeave, [] { SendNotification(NotificationConstant::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE); });
    // Counts that came in before the view was opened are shown right away instead of at the next
    // update.
    ShowCounts();
  });
}

void PeachRobberyMediator::ShowCounts() {
  // The info is optional; before it has arrived, a default one is used, so the texts can be
  // written all the same.
  const auto left = YULActivityBattleProxy::Instance()->peachRobberyCreatureInfo.value_or(PeachRobberyCreatureInfo());
  view->monsters->SetText(std::to_string(left.monsterNum));
  view->treasures->SetText(std::to_string(left.treasureNum));
  view->players->SetText(std::to_string(left.playerNum));
}

}  // namespace G
