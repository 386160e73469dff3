/*
 * Runs a press and, if the count of requests grew meanwhile, records its button, place and time.
 * The next press is held against this one record, which another asking press replaces.
 */
#include "ui/input/Asking.h"

#include "engine/Engine.h"
#include "engine/canvas/Ui.h"
#include "engine/scene/Clock.h"
#include "net/NetworkProxy.h"
#include "ui/input/DoubleTap.h"

namespace G {

// Not everything is answered.
static constexpr float kPatienceForAnswer = 2;

Asking::Last& Asking::last() {
  static engine::EngineStatic<Last> last;
  return *last;
}

void Asking::Press(SceneNode& button, const PointerData& finger, const std::function<void()>& act) {
  if (IsHasty(button, finger)) return;
  // The record is filled before `act` runs, so an answer that comes during it already counts as
  // heard; the destructor stores it only if something was asked.
  const struct Asks {  // also when it fails afterwards
    Last press;
    int asked = NetworkProxy::talk().asked;
    ~Asks() {
      if (NetworkProxy::talk().asked > asked) last() = press;
    }
  } asks{{RefTo(&button), finger.position, Clock::RealTime(), NetworkProxy::talk().heard}};
  act();
}

bool Asking::IsHasty(const SceneNode& button, const PointerData& finger) {
  constexpr float kSamePlace = 30;                         // pixels
  if (finger.finger == engine::Ui::kFinger) return false;  // the client's own, which means each of its presses
  const float pause = Clock::RealTime() - last().time;
  const bool answered = NetworkProxy::talk().heard > last().heard;
  // A press 0.8 s later passes if anything was heard since (0.8 > 0.5), but without an answer it
  // still has to be elsewhere (0.8 < 2).
  if (pause > (answered ? kDoubleTap : kPatienceForAnswer)) return false;
  return last().button == RefTo(&button) || Distance(last().place, finger.position) < kSamePlace;
}

bool Asking::Awaits() { return Clock::RealTime() - last().time <= kPatienceForAnswer; }

}  // namespace G
