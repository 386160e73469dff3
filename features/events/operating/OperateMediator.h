#pragma once

#include "features/events/operating/OperateView.h"
#include "ui/Window.h"

namespace G {

// The window of the operators' activities: a menu, and the gears of the one that is chosen.
class OperateMediator : public WindowMediator<OperateView> {
 public:
  OperateMediator();

 private:
  void showView();
  void init();
  void Update();
  void OnMeans(const Note& change);
  void OnSelectMenu(const Ptr<OperateListData>& activity);
  void SetSelectPage(const Ptr<OperateListData>& activity);

  int _activityId = 0;
};

}  // namespace G
