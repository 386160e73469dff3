#include "ui/input/Haste.h"

#include <list>

#include "boot/GameReadyProxy.h"
#include "engine/Engine.h"
#include "engine/canvas/Ui.h"
#include "engine/scene/Clock.h"
#include "net/Answers.h"
#include "net/Asked.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "net/wire/SceneCommands.h"
#include "ui/dialogs/PopTips.h"
#include "ui/input/DoubleTap.h"

namespace G {

// Without an answer of its own, and when nothing else comes.
static constexpr float kPatience = 2;

// Where a press has asked for something.
struct Haste::Place {
  Ref<SceneNode> button;
  Vector2 at;
  float asked = 0, tapped = 0;
  int taps = 1;              // in quick succession
  std::vector<int> answers;  // still to come
  Asked<> waits;

  // What went down with the line may have been done: nobody presses again before he sees it.
  bool Waits() const {
    return GameReadyProxy::IsRenewing() || (waits && (!answers.empty() || Clock::RealTime() - asked <= kPatience));
  }

  bool IsHasty(const Ref<SceneNode>& pressed) {
    const float now = Clock::RealTime();
    const bool isQuick = now - std::exchange(tapped, now) <= kDoubleTap;
    taps = isQuick && button == pressed ? taps + 1 : 1;
    const bool isDouble = now - asked <= kDoubleTap;
    if (!Waits()) return isDouble && taps <= 2;
    if (!isDouble) Tip(22500103);
    return true;
  }
};

struct Haste::Open {
  std::list<Place> places;
  Pressing* pressing = nullptr;
  float asked = -10;
  Asked<float> beats{AnswerSaysNo{}};  // when each heartbeat went out that isn't answered yet

  Place* Find(const Ref<SceneNode>& button, Vector2 at) {
    constexpr float kSamePlace = 30;  // pixels
    const auto found = std::ranges::find_if(
        places, [&](const auto& one) { return (button && one.button == button) || Distance(one.at, at) < kSamePlace; });
    return found == places.end() ? nullptr : &*found;
  }
};

Haste::Open& Haste::open() {
  static engine::EngineStatic<Open> open;
  return *open;
}

// A press at work.
struct Haste::Pressing {
  Ref<SceneNode> button;
  Vector2 at;
  std::vector<int> answers = {};  // 0 for none

  ~Pressing();  // also when it has failed afterwards
};

Haste::Pressing::~Pressing() {
  open().pressing = nullptr;
  if (answers.empty()) return;
  const float now = open().asked = Clock::RealTime();
  std::erase_if(open().places, [=](const auto& one) { return !one.Waits() && now - one.tapped > kDoubleTap; });
  Place* place = open().Find(button, at);
  if (!place) place = &open().places.emplace_back();
  place->button = button;
  place->at = at;
  place->asked = place->tapped = now;
  std::erase(answers, 0);
  place->answers = std::move(answers);
  place->waits.Forget();
  place->waits.Begin();
}

void Haste::Press(SceneNode& button, const PointerData& finger, const std::function<void()>& act) {
  const bool isClients = finger.finger == engine::Ui::kFinger;  // which means each of its presses
  Place* const last = open().Find(RefTo(&button), finger.position);
  if (isClients && last) last->taps = 1;
  if (!isClients && last && last->IsHasty(RefTo(&button))) return;
  if (open().pressing) return act();  // what a press presses belongs to it
  Pressing pressing{RefTo(&button), finger.position};
  open().pressing = &pressing;
  act();
}

bool Haste::Awaits() { return Clock::RealTime() - open().asked <= kPatience; }

void Haste::Note(const GamePacket& sent) {
  const int command = sent.CommandId();
  if (command == ProtocolIn::CMD_MAP_HEARTBEAT) open().beats.Add(Clock::RealTime());
  if (IsSceneCommand(command)) return;
  if (Pressing* const press = open().pressing) press->answers.push_back(AnswerTo(sent));
}

void Haste::Hear(const GamePacket& packet) {
  const int command = packet.CommandId();
  if (command == ProtocolOut::CMD_MAP_HEARTBEAT) {
    const auto beat = open().beats.Take();
    for (Place& place : open().places) {
      if (beat && place.asked < *beat) place.waits.Forget();  // the server takes requests in their order
    }
  }
  if (IsSceneCommand(command)) return;
  for (Place& place : open().places) {
    if (place.answers.empty()) place.waits.Forget();  // whatever comes may be it
  }
  for (Place& place : open().places) {
    if (!place.waits || std::erase(place.answers, packet.Kind()) == 0) continue;
    if (place.answers.empty()) place.waits.Forget();
    return;  // those of other places come later
  }
}

}  // namespace G
