#pragma once

#include "features/quests/widgets/NewTaskHasFinishPanel.h"
#include "ui/Window.h"

namespace G {

// The banner of a finished rush quest.
struct RushFinishPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/NewTask/RushFinishPanel";

  void PlayEffect();  // starts its time
};

// The banners "quest finished", "rush quest finished" and "a boss is coming". All go by themselves.
class NewTaskHasFinishMediator : public WindowMediator<NewTaskHasFinishPanel> {
 public:
  static constexpr char kTemplate[] = "UI/NewTask/NewTaskHasFinishPanel";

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
