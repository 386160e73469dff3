/*
 * Runs a countdown as a coroutine whose stored handle lets a new count stop the old one before its
 * callback fires.
 */
#include "features/dungeons/widgets/CountDownView.h"

namespace G {

void CountDownView::DownCountTime(int time, std::function<void()> del) {
  StopRoutine(count_);
  count_ = StartLasting(Count(time, std::move(del)));
}

Routine CountDownView::Count(int time, std::function<void()> del) {
  for (int left = time; left > 0; --left) {
    ShowSeconds(left);
    co_await Seconds(1);
  }
  if (del) del();
}

}  // namespace G
