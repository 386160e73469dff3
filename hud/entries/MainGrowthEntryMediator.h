#pragma once

#include "hud/entries/MainGrowthEntryView.h"
#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// Expands and collapses the growth entries, keeps their red points and opens their windows.
class MainGrowthEntryMediator : public WindowMediator<MainGrowthEntryView> {
 public:
  MainGrowthEntryMediator();

  static void ModelOnClick(GlobalPanelEnum::ApperancePanelIndex index);

 private:
  void Bind(const Any& area);
  void bindEvent();
  static void StudyOnClick();
  static void OnSorted();

  void OnCornerToggled(bool showsSkills);
  void OnFirstStoneRoomDone();

  void RefreshAllRed();
  void RefreshRedNowAndThen();
  void showAppearanceRedPoint() { view->showModeRedPoint(); }
};

}  // namespace G
