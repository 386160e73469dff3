#pragma once

#include "engine/scene/Routine.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class UITransitionAnim;

class CompeteStartView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/Compete/CompeteStartView";

  Ref<Button> btnGiveUp;
  Ref<SceneNode> countAnchor, countBG, countSecTemplate, mask;

  void startCountSec();
  void playBtnAnim(bool show);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Routine CountIn();
  void PopNumber(int number);

  Ref<UITransitionAnim> btnAnim;
};

// Counts a duel in, and stays through the fight with a button to give up.
class CompeteStartMediator : public WindowMediator<CompeteStartView> {
 public:
  CompeteStartMediator();

 private:
  void Show();
  void SlideButton(bool back) { view->playBtnAnim(back); }
  void Close() { view.Close(); }
};

}  // namespace G
