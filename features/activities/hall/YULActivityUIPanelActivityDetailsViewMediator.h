#pragma once

#include "features/activities/hall/YULActivityUIPanelActivityDetailsView.h"
#include "ui/Window.h"

namespace G {

// Opens the details of an activity for any list of the hall, and closes them when something else takes the screen.
class YULActivityUIPanelActivityDetailsViewMediator : public WindowMediator<YULActivityUIPanelActivityDetailsView> {
 public:
  YULActivityUIPanelActivityDetailsViewMediator();

 private:
  static void Dismiss();
  static void SetReminder(int id, bool on);

  void CreatItemDetailsPanel(int id);
  void HideView() { view.Close(true, true); }
  void NpcDialogChanged(bool opens);
};

}  // namespace G
