#pragma once

#include "features/guildbattles/battle/NewGangBattleSceneView.h"
#include "ui/Window.h"

namespace G {

// Keeps the panel of the running battle up to date.
class NewGangBattleSceneMediator : public WindowMediator<NewGangBattleSceneView> {
 public:
  NewGangBattleSceneMediator();

 private:
  void showView();
  void InitView();
  void addEvent();
  void OnNewPlayer();
  void OnSceneChange();
  void updatePlayerRect();
  void updateGang();
  void updateReward();
  void displayKillNum(const GangKill& kill) { view->AddKillInfo(kill); }
  void HideUI() { view.Close(); }
};

}  // namespace G
