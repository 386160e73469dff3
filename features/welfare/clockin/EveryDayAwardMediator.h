#pragma once

#include "features/welfare/clockin/EveryDayAwardView.h"
#include "ui/Window.h"

namespace G {

// The clock-in page of the welfare panel.
class EveryDayAwardMediator : public WindowMediator<EveryDayAwardView> {
 public:
  EveryDayAwardMediator();

 private:
  using Period = EveryDayAwardProxy::Period;

  // Each cumulative reward has an equal share of the bar, and stands at its end.
  static float Progress(const Period& period, int signedDays);
  void Show(const Ref<SceneNode>& page);
  void initPanelItems(const Period& period);
  void updateGetItemState();
  int ShowDayStates(const Period& period);
  void ShowCumulative();
  void ShowNextMilestone(const Period& period, int signedDays);

  int period_ = 0;                                         // whose days the cells show
  int next_ = 0;                                           // the day that was brought into view
  std::vector<Ref<EveryDayAwardCell>> everyDayAwardCells;  // of day 1 and on
};

}  // namespace G
