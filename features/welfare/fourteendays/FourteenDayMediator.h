#pragma once

#include "features/welfare/fourteendays/FourteenDayView.h"
#include "ui/Window.h"

namespace G {

// The window of the fourteen-day sign-in. It opens the day that can be claimed, else the next to come.
class FourteenDayMediator : public WindowMediator<FourteenDayView> {
 public:
  static constexpr char NAME[] = "FourteenDayMediator";

  FourteenDayMediator();

 private:
  void Show();
  void Hide() { view.Close(); }
  void Fill();

  int day_ = 0;  // that was brought into view
};

}  // namespace G
