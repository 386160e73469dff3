#pragma once

#include "engine/scene/Component.h"
#include "features/quests/NewGuideProxy.h"

namespace G {

// Marks the widget at which a step of the guide points.
class NewGuideTrigger : public Component {
 public:
  int guideId = 0;
  NewGuidePosition pos = NewGuidePosition::Default;
  bool isWaitForActive = false;  // its step fell due while it was hidden

  // For widgets that get their marker from code.
  static void Mark(SceneNode& widget, int guideId);

  void RegisterSelf();
  void UnRegisterSelf() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override { RegisterSelf(); }
  void Enabled() override;
  void Destroyed() override { UnRegisterSelf(); }
};

// Lies over a widget until its step is finished. A tap works the widget and ends the step.
class NewGuideFinishBtn : public Component {
 public:
  int guideId = 0;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Disabled() override;

 private:
  void onBtnFinishClick();

  Ref<Button> btnFinish;
};

}  // namespace G
