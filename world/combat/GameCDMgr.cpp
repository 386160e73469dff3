/*
 * Runs cooldowns by key on the game clock: starting one makes or restarts its entry, and `update`
 * then tells the tick listeners at its rate and the end listeners when its time is up. Listeners
 * may restart, remove or add while they are being told, so a run number and a cursor keep the
 * loops right. A key can outlast its cooldown in `dicKeys` until the next `update` drops it.
 */
#include "world/combat/GameCDMgr.h"

#include "engine/scene/Clock.h"

namespace G {

void GameCD::resetCD() {
  startTime = lastTickTime = Clock::Time();
  runTime = 0;
  // Tells listeners of the new run from those of the one before, which `end` may still be working
  // through.
  ++run_;
}

bool GameCD::isInCD() const { return Clock::Time() - startTime < cd; }
float GameCD::leftTime() const { return std::max(0.0f, cd - (Clock::Time() - startTime)); }

void GameCD::Add(Events& events, const Ref<Object>& receiver, const TimeEvent& act) {
  const auto same = [&](const GameCDEvent& event) { return event.receiver == receiver && event.act == act; };
  // The same act of the same receiver is not added twice but moved to the current run, so it
  // outlives the end of the last one. Without a receiver each call adds an entry.
  const auto known = receiver ? std::find_if(events.begin(), events.end(), same) : events.end();
  if (known == events.end()) {
    events.push_back({receiver, act, run_});
  } else {
    known->run = run_;
  }
}

template <class Test>
void GameCD::EraseTicks(Test test) {
  const auto next = listTimeTick.begin() + static_cast<std::ptrdiff_t>(std::min(nextTick_, listTimeTick.size()));
  // Entries already told that now go would shift the rest under the cursor. With the cursor at 3,
  // erasing entries 0 and 4 moves it to 2, still at the same next listener. The count must precede
  // the erasing, which makes `next` invalid.
  nextTick_ -= static_cast<std::size_t>(std::count_if(listTimeTick.begin(), next, test));
  std::erase_if(listTimeTick, test);
}

void GameCD::Remove(Events& events, const Ref<Object>& receiver) {
  const auto owned = [&](const GameCDEvent& event) { return event.receiver == receiver; };
  // Ticks may be removed from within `tick`, so they need the cursor's care; `end` searches its
  // list anew each time and doesn't.
  if (&events == &listTimeTick) {
    EraseTicks(owned);
  } else {
    std::erase_if(events, owned);
  }
}

void GameCD::removeListener(const Ref<Object>& receiver) {
  removeTimeTickListener(receiver);
  removeTimeEndListener(receiver);
}

void GameCD::removeAllListener() {
  EraseTicks([](const GameCDEvent&) { return true; });
  listTimeEnd.clear();
}

void GameCD::Tell(const TimeEvent& act) {
  engine::Guard("cooldown", [&] { act(*this); });
}

void GameCD::tick() {
  for (nextTick_ = 0; nextTick_ < listTimeTick.size();) {
    // Copied, and the cursor moved on, before the call, because the listener may remove itself or
    // make the vector move. One added meanwhile is still told in this pass.
    const TimeEvent act = listTimeTick.at(nextTick_++).act;
    Tell(act);
  }
}

void GameCD::end() {
  // The run is fixed at the start. If run 2 ends and a listener restarts the cooldown and adds
  // another, that one belongs to run 3 and stays.
  const auto due = [run = run_](const GameCDEvent& event) { return event.run <= run; };
  for (;;) {
    const auto next = std::find_if(listTimeEnd.begin(), listTimeEnd.end(), due);
    if (next == listTimeEnd.end()) break;
    const TimeEvent act = next->act;
    // Erased before it is told, so it can't be told twice even if it ends the cooldown again.
    listTimeEnd.erase(next);
    Tell(act);
  }
  EraseTicks(due);
}

Ptr<GameCD> GameCDMgr::startCDTimer(int key, float cdTime, float rate, List<Any> listParams, bool isPermanent) {
  if (std::find(dicKeys.begin(), dicKeys.end(), key) == dicKeys.end()) dicKeys.push_back(key);
  Ptr<GameCD>& cooldown = gameCDList[key];
  // A restart keeps the object with its listeners and its first rate; `rate` counts only for a new
  // entry.
  if (!cooldown) {
    cooldown = New<GameCD>();
    cooldown->key = key;
    cooldown->rate = rate;
  }
  cooldown->resetCD();
  cooldown->cd = isPermanent ? permanentCD : std::max(cdTime, 0.0f);
  cooldown->listParams = std::move(listParams);
  cooldown->isPermanent = isPermanent;
  return cooldown;
}

Ptr<GameCD> GameCDMgr::startDelay(float seconds) {
  constexpr float kTick = 0.05f;
  // Counting down gives each delay a key of its own, so that none restarts another.
  return startCDTimer(--lastDelay_, seconds, kTick);
}

Ptr<GameCD> GameCDMgr::getGameCD(int key) const {
  const auto found = gameCDList.find(key);
  return found == gameCDList.end() ? Ptr<GameCD>() : found->second;
}

bool GameCDMgr::checkGameCD(int key) const {
  const auto cooldown = getGameCD(key);
  return cooldown && cooldown->runTime <= cooldown->cd && Clock::Time() - cooldown->startTime <= cooldown->cd;
}

void GameCDMgr::removeCD(int key, bool invokeEnd) {
  const auto cooldown = getGameCD(key);
  if (cooldown && invokeEnd) {
    End(cooldown);
  } else {
    // The listeners go untold.
    gameCDList.erase(key);
  }
}

void GameCDMgr::End(const Ptr<GameCD>& cooldown) {
  const int run = cooldown->run_;
  cooldown->end();
  // A listener may have restarted this cooldown or put another under its key; erasing then would
  // lose the new one.
  const bool restarted = cooldown->run_ != run || getGameCD(cooldown->key) != cooldown;
  if (!restarted) gameCDList.erase(cooldown->key);
}

void GameCDMgr::runTimeEvent(List<QueEvent> queEvents, int key) {
  if (!queEvents) return;
  float duration = 0;
  for (const QueEvent& event : queEvents) duration += event.time;
  startCDTimer(key, duration)->addTimeTickListener({}, [queEvents, wait = 0.0f](GameCD&) mutable {
    if (queEvents->empty()) return;
    if (wait <= 0) {
      const QueEvent event = std::move(queEvents->front());
      queEvents->erase(queEvents->begin());
      // `wait` counts ticks. An event with time 2 runs and leaves 1, the next tick leaves 0, and
      // the third runs the next event.
      wait = event.time;
      if (event.sub) event.sub();
    }
    --wait;
  });
}

void GameCDMgr::update() {
  if (Clock::FrameCount() % 2 != 0) return;
  const float now = Clock::Time();
  // Backwards, so that erasing a key doesn't shift those still to come.
  for (std::size_t i = dicKeys.size(); i-- > 0;) {
    const int key = dicKeys.at(i);
    if (const auto cooldown = getGameCD(key)) {
      cooldown->runTime = now - cooldown->startTime;
      if (now - cooldown->lastTickTime > cooldown->rate) {
        // Set to now, so missed ticks are not made up: at rate 0.5, a tick at 0.6 puts the next
        // one after 1.1.
        cooldown->lastTickTime = now;
        cooldown->tick();
      }
      // Asked after the tick, so a cooldown that a listener has just restarted goes on.
      if (!cooldown->isInCD()) End(cooldown);
    }
    // Listeners only ever add keys, behind this one.
    if (!gameCDList.contains(key)) dicKeys.erase(dicKeys.begin() + static_cast<std::ptrdiff_t>(i));
  }
}

float CooldownLeft(int key) {
  const auto cooldown = GameCDMgr::getInstance().getGameCD(key);
  return cooldown ? cooldown->leftTime() : 0;
}

}  // namespace G
