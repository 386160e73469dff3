#pragma once

#include "engine/widgets/Button.h"
#include "ui/Window.h"

namespace G {

class ITriggerTask;

class FristView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Frist/FristView";

  Ref<Button> btnFrist;

 protected:
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    b.Part(btnFrist, "FristButton");
  }
};

// The one button that starts a new player's first quest.
class FristMediator : public WindowMediator<FristView> {
 public:
  FristMediator();

 private:
  void ShowView(const Ptr<ITriggerTask>& quest);
  void OnComplete(int quest);
  void OnButtonClick();

  Ptr<ITriggerTask> _iTask;
};

}  // namespace G
