#pragma once

#include "hud/entries/EntryButtons.h"
#include "hud/entries/MainActivityEntryView.h"
#include "ui/Window.h"

namespace G {

// Keeps the activity entries in step with the scene and with what their features report.
class MainActivityEntryViewMediator : public WindowMediator<MainActivityEntryView> {
 public:
  MainActivityEntryViewMediator();

  static void onStrongClick();  // no button is bound to it

 private:
  void Show(const Ref<SceneNode>& area);
  void Refresh();

  // Red points.
  void AskForDots();  // for what lights some of them
  void OnWelfareRedPoint(int lit);
  void showWelfareRedPoint(bool isShow) const;
  void OnGrowthTaskRedPoint(int lit);
  void showRedPoint();

  // Scenes.
  void OnSceneShown();
  void OnDungeonEntered();
  void OnDungeonLeft();
  void OnCornerToggled(bool showsSkills);

  bool isWelfareRedPoint = false;  // may be told before there is a view
};

}  // namespace G
