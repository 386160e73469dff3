#pragma once

#include "ui/Window.h"
#include "ui/dialogs/FristView.h"

namespace G {

class ITriggerTask;

// The one button that starts a new player's first quest.
class FristMediator : public WindowMediator<FristView> {
 public:
  FristMediator();

 private:
  void ShowView(const Any& quest);
  void OnButtonClick();

  Ptr<ITriggerTask> _iTask;
};

}  // namespace G
