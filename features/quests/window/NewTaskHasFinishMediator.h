#pragma once

#include "features/quests/widgets/NewTaskHasFinishPanel.h"
#include "ui/Window.h"

namespace G {

// The banner of a finished rush quest.
struct RushFinishPanel : BaseUIView {
  void PlayEffect();  // starts its time
};

// The banners "quest finished" and "a boss is coming". Both go by themselves.
class NewTaskHasFinishMediator : public WindowMediator<NewTaskHasFinishPanel> {
 public:
  static constexpr char kTemplate[] = "UI/NewTask/NewTaskHasFinishPanel";

  NewTaskHasFinishMediator();

 private:
  static void Play(NewTaskHasFinishPanel& banner, bool fresh);
  void showView();
  void ShowBossComing();
  void closeView() { view->hideView(); }

  Window<NewTaskHasFinishPanel> bossComingPanel;
};

}  // namespace G
