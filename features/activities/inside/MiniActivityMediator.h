#pragma once

#include "features/activities/inside/MiniActivityView.h"
#include "net/Asked.h"
#include "ui/Window.h"

namespace msg {
struct S2CBossCD;
}

namespace G {

struct DefendDungeonNewData;
struct DungeonGuardData;

// Decides which panel of an activity lies over the main screen, and feeds it.
class MiniActivityMediator : public WindowMediator<MiniActivityView> {
 public:
  MiniActivityMediator();

  void setDatas() { hideActivityView(); }

 private:
  void Open();
  void bindEvent();
  void OnSceneShown();
  void OnDungeonLeft();
  void hideActivityView();  // unless the scene is one of its activities
  static bool isInActivity(int param);
  void OnCornerToggled(bool showsSkills) { view->SwitchMenuButton(showsSkills); }

  // Countdowns to a fight.
  void StartCountdown(int seconds) { view->StartShareTime(seconds); }
  void OnBattleReady(int seconds);
  void OnBattleReadyTick(GameCD& countdown);

  // Defences.
  void OnDungeonEntered();
  void ShowExamination() { view->CountTimer(); }
  void OnGuardInfo(const Ptr<DungeonGuardData>& data);
  void ShowDefence(const Ptr<DefendDungeonNewData>& data);
  void HideDefence();
  void OnRaidFinished();

  // The experience trial.
  void OnExpTrialInfo();
  void refreshExpTrialInfo();
  void refBuyExpBuff();
  void ShowInspirePrice(int bought);
  void ShowInspireBonus(int bought);
  void ConfirmInspire();

  // The nine towers.
  NineTowersInfo& ShowNineTowers();
  void ShowNineTowersInfo();
  void ShowNineTowersScore();
  void ShowNineTowersResult();
  void HideNineTowers();

  void ShowBossRevival(const Ptr<msg::S2CBossCD>& report);
  void HideBossRevival();

  static bool IsParkourAround();
  void RefreshParkourOpenOrHide();
  void RefreshParkourInfo();

  Asked<int> inspiring_;  // how often he had been by then: the next time costs more
};

}  // namespace G
