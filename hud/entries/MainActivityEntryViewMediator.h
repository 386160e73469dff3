#pragma once

#include "hud/entries/EntryButtons.h"
#include "hud/entries/MainActivityEntryView.h"
#include "ui/Window.h"

namespace G {

// Opens what the activity entries stand for, and asks for the data behind their red points. It also keeps
// `SceneController::sceneState`, which hides them in dungeons and arenas.
class MainActivityEntryViewMediator : public WindowMediator<MainActivityEntryView> {
 public:
  MainActivityEntryViewMediator();

  static void onStrongClick();  // no button is bound to it

 private:
  void Show(const Ref<SceneNode>& area);
  void Init();
  void bindEvent();
  void Update();  // the glow of the rankings
  void Refresh();
  void Place(const Ref<Button>& button, bool open);

  // Red points.
  void OnWelfareRedPoint(int lit);
  void showWelfareRedPoint(bool isShow) const;
  void OnGrowthTaskRedPoint(int lit);
  void showRedPoint();

  // Single buttons.
  void OnFreeBuyChange() { Place(view->btnFreeBuy, view->OffersFreeBuy() && ShowsEntries()); }
  void OnDailyRechargeChange() { Place(view->btnEverydayRecharge, view->HasRechargeGoals() && ShowsEntries()); }
  void OnFirstRechargeChange() { Place(view->btnFirstCharge, view->OffersFirstRecharge() && ShowsEntries()); }
  void OnNewDay() { Refresh(); }

  // Scenes.
  void OnSceneChange();
  void OnSceneShown();
  void OnDungeonEntered();
  void OnDungeonLeft();
  void OnCornerToggled(bool showsSkills);

  static void activityCenterOnClick();
  static void onSevenDayClick();
  static void OnLuckDrawClick();
  void FromRecharge(const auto& notification, auto... body) {
    view->closeRechargeSubIcon();
    SendNotification(notification, body...);
  }

  bool isWelfareRedPoint = false;  // may be told before there is a view
};

}  // namespace G
