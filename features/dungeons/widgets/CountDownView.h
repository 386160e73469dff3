#pragma once

#include "ui/BaseUIView.h"

namespace G {

// A window that counts seconds down, also while it is covered.
class CountDownView : public BaseUIView {
 public:
  // Shows `time` down to 1, each for a second, and then runs `del`. Takes the place of a running count.
  void DownCountTime(int time, std::function<void()> del = {});

 protected:
  virtual void ShowSeconds(int left) = 0;

 private:
  Routine Count(int time, std::function<void()> del);

  RoutineHandle count_;
};

}  // namespace G
