#pragma once

#include "features/quests/widgets/NewTaskHasFinishPanel.h"
#include "ui/Window.h"

namespace G {

// The banners "quest finished", "rush quest finished" and "a boss is coming". All go by themselves.
class NewTaskHasFinishMediator : public WindowMediator<NewTaskHasFinishPanel> {
 public:
  NewTaskHasFinishMediator();

 private:
  static void Play(NewTaskHasFinishPanel& banner, bool fresh);
  void showView();
  void ShowRushFinished();
  void ShowBossComing();
  void closeView() { view->hideView(); }

  Window<NewTaskHasFinishPanel> bossComingPanel;
  Window<RushFinishPanel> rushPanel;
};

}  // namespace G
