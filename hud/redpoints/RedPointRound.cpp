#include "hud/redpoints/RedPointRound.h"

#include "engine/scene/Clock.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointMgr.h"
#include "util/TimerMgr.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void RedPointRound::Update() {
  constexpr float kSeconds = 1;
  if (!SceneController::CurrentHero()) return failing_.clear();  // nobody sees a dot, and much isn't known yet
  const auto& checks = RedPointChecker::All();
  due_ += std::min(Clock::DeltaTime() / kSeconds, 1.f) * static_cast<float>(checks.size());
  for (; due_ >= 1; --due_) {
    auto next = checks.upper_bound(last_);
    if (next == checks.end()) next = checks.begin();
    last_ = next->first;
    const auto point = RedPointMgr::GetRedPointById(last_);
    if (!point || !point->refPoints.empty()) continue;  // parents follow their children
    // One that is due already keeps its time.
    if (TimerMgr::Instance()->HasTimer("RedPointMgr.CheckRedPoint_" + std::to_string(last_))) continue;
    if (!failing_.insert(last_).second) continue;
    if (RedPointMgr::CheckState(last_) != point->isActive) RedPointMgr::UpdatePoint(last_);
    failing_.erase(last_);
  }
}

}  // namespace G
