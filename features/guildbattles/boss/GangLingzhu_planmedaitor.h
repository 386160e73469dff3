#pragma once

#include "features/guildbattles/boss/GangLingZhu_PlanView.h"
#include "ui/Window.h"

namespace G {

// Runs the clocks and the ranking of the fight against the guild's bosses.
class GangLingzhu_planmedaitor : public WindowMediator<GangLingZhu_PlanView> {
 public:
  GangLingzhu_planmedaitor();

 private:
  static int SecondsSinceOpening();
  static int SecondsLeft();
  static void AskToQuit();

  void ShowView();
  void Restart();
  Routine CountElapsed();
  Routine CountTimeLeft();
  void ShowRanking();
  void FocusBoss(int uid) { view->ShowBossInfo(uid); }
  void OnMenuToggled(bool active) { view->SwitchMenuButton(active); }
  void Close() { view.Close(); }
};

}  // namespace G
