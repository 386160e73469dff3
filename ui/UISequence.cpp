/*
 * Plays queued actions from a call repeated every 0.1 s, which starts with the first entry and
 * stops once no group is left. Each call either runs one action, counts down its pause or passes
 * the turn on.
 */
#include "ui/UISequence.h"

namespace G {

void UISequence::Fields(Binder& b) { b.Op("UpdateAfterSeconds", &UISequence::UpdateAfterSeconds); }

void UISequence::EnSequence(SequenceOrder order, ExecMethod execMethod, float duration) {
  const auto sequence = Instance();
  if (!sequence->IsCalling("UpdateAfterSeconds")) sequence->CallEvery("UpdateAfterSeconds", 0, kStep);
  sequence->uiSequence[order].push_back({std::move(execMethod), duration});
}

void UISequence::Advance() { index = index + 1 < uiSequence.size() ? index + 1 : 0; }

void UISequence::UpdateAfterSeconds() {
  if (uiSequence.empty()) {
    StopCalls("UpdateAfterSeconds");
    index = 0;
    return;
  }
  if (pause) {
    *pause -= kStep;
    // A pause of 0.25 ends on the third call, and the next action runs on the fourth at the
    // earliest.
    if (*pause > 0) return;
    pause.reset();
    return Advance();
  }
  if (index >= uiSequence.size()) index = 0;
  const auto group = std::next(uiSequence.begin(), static_cast<std::ptrdiff_t>(index));
  if (group->second.empty()) {
    uiSequence.erase(group);
    return Advance();
  }
  const ExecMethodEntry entry = std::move(group->second.front());
  group->second.pop_front();
  // Set before the action runs, which may itself queue more or clear everything.
  pause = entry.duration;
  entry.execMethod();
}

}  // namespace G
