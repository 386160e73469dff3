#include "boot/MainLoop.h"

#include "engine/device/Preferences.h"
#include "engine/scene/Clock.h"
#include "gm/KeyboardManager.h"
#include "net/NetMgr.h"
#include "ui/dialogs/PopTips.h"
#include "util/BuildingConfig.h"
#include "util/Lists.h"
#include "util/RateGate.h"
#include "util/host/TalkingDataUtil.h"
#include "world/combat/GameCDMgr.h"
#include "world/story/StoryController.h"

namespace G {

void MainLoop::Created() {
  engine::AtReset([] {
    isPause = false;
    pauseTime = resumeTime = 0;
  });
}

void MainLoop::RegisterLoopTarget(const Target& target) {
  if (!IsRegistered(target)) Instance()->updateTargets.push_back(target);
}

void MainLoop::UnregisterLoopTarget(const Target& target) { std::erase(Instance()->updateTargets, target); }

bool MainLoop::IsRegistered(const Target& target) {
  const auto& targets = Instance()->updateTargets;
  return std::find(targets.begin(), targets.end(), target) != targets.end();
}

// What the player has set, his chats and his account, as the game may end without notice.
static void KeepStoredValues() {
  engine::Preferences::Save();
  engine::SecureStore::Save();
}

void MainLoop::Frame() {
  constexpr int kFramesBetweenSaves = 150;
  // Each has its own border: one that fails must not stop the heartbeat of the others.
  Guard("NetMgr", [] { NetMgr::Instance()->update(); });
  Guard("StoryController", [] {
    if (const auto story = StoryController::instance) story->update();
  });
  Guard("GameCDMgr", [] { GameCDMgr::getInstance().update(); });
  Guard("PopTips", [] { PopTips::update(); });
  if (EveryNth(kFramesBetweenSaves)) Guard("KeepStoredValues", KeepStoredValues);
  if (BuildingConfig::isDebug) Guard("KeyboardManager", KeyboardManager::update);  // its keys are the operator's
  std::erase_if(updateTargets, [](const Target& target) { return !target; });      // whose object has gone
  WalkBack(updateTargets, [](const Target& target) { Guard("MainLoop", [run = target] { run(); }); });
  constexpr float kCatchesUp = 10;  // with what has come in the meantime
  if (!isPause && resumeTime > 0 && Clock::RealTime() - resumedAt_ > kCatchesUp) resumeTime = 0;
}

void MainLoop::Paused(bool paused) {
  isPause = paused;
  if (paused) {
    pauseTime = Clock::RealTime();
    resumeTime = 0;
    TalkingDataUtil::OnEnd();
    Guard("KeepStoredValues", KeepStoredValues);
  } else {
    if (pauseTime > 0) resumeTime = Clock::RealTime() - pauseTime;
    pauseTime = 0;
    resumedAt_ = Clock::RealTime();
    TalkingDataUtil::OnGameResume();
  }
}

void MainLoop::Quitting() { TalkingDataUtil::OnEnd(); }

}  // namespace G
