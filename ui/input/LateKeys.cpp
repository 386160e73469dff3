/*
 * Remembers the last key that was taken, the window it went to, and when recent windows came.
 * `Refuses` weighs Enter and space against that record, `IsLateToLeave` weighs Escape. The record
 * holds only if `Took` or `Closed` follows each key that worked and `Came` each window that opens.
 */
#include "ui/input/LateKeys.h"

#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Clock.h"
#include "ui/UIManager.h"
#include "ui/input/LateTaps.h"

namespace G {

static constexpr float kMoment = 0.5f, kLongMoment = 1;  // the longer one where he keys on without looking

struct LastKey {
  static constexpr int kLeft = -1;  // in place of a window: by Escape, after which he means the main screen

  int window = 0;  // by id; 0: the scene, or the main screen
  bool read = false;
  float time = -10;
  float tried = -10;          // another one, which was late
  std::map<int, float> came;  // windows of the last seconds
};

static LastKey& Last() {
  static engine::EngineStatic<LastKey> last;
  return *last;
}

// Climbs to the child of a layer, which is a child of the root canvas. Parts of the main layer
// give none, as the scene does, and so share id 0.
static const SceneNode* WindowOf(const SceneNode* part) {
  const auto main = UIManager::GetCanvasLayer(CanvasLayerOption::Main);
  const auto root = UIManager::rootCanvas();
  if (!part || !root || (main && part->IsBelow(main->Node()))) return nullptr;
  while (part->Parent() && part->Parent()->Parent() != RefTo(&root->Node())) part = part->Parent().Get();
  return part;
}

static float CameAt(int window) {
  const auto found = Last().came.find(window);
  return found == Last().came.end() ? -10 : found->second;
}

bool LateKeys::IsLate(const SceneNode* part) {
  const LastKey& last = Last();
  const SceneNode* window = WindowOf(part);
  const int id = window ? window->Id() : 0;
  const float now = Clock::RealTime();
  const bool means = id == last.window || (id == 0 && last.window == LastKey::kLeft);
  // For the window that took the last key only its own coming counts, so one may key on there at
  // once. For another one the last key counts too.
  const float since = means ? CameAt(id) : std::max(CameAt(id), last.time);
  const bool lately = now - last.time < 2 * kLongMoment;
  const bool keysOn = lately && (id == 0 || last.window == 0 || last.read);
  // Window 7 takes Enter and closes. After 0.7 s the main screen still refuses (0.7 < 1), while
  // another window that came 0.6 s ago accepts (0.6 > 0.5), unless 7 was a `TappedThrough`.
  if (now - since < (keysOn ? kLongMoment : kMoment)) return true;
  // Each refused key prolongs the wait: after one taken at 0 s and one refused at 0.8 s, one at
  // 1.5 s is refused too. From 2 s on `lately` ends it.
  return lately && id == 0 && last.window > 0 && now - last.tried < kLongMoment;  // he still hasn't looked
}

bool LateKeys::Refuses(const SceneNode* part) {
  const bool late = IsLate(part);
  if (late) Last().tried = Clock::RealTime();
  return late;
}

bool LateKeys::IsLateToLeave(const SceneNode* part) {
  const SceneNode* window = WindowOf(part);
  const float passed = Clock::RealTime() - Last().time;
  if (!window) return Last().window != 0 && passed < kLongMoment;
  // Only a window that came with or after the last key is held back; one that was there before
  // closes at once.
  return CameAt(window->Id()) >= Last().time && passed < kMoment;
}

void LateKeys::Took(const SceneNode* part) {
  const SceneNode* window = WindowOf(part);
  LastKey& last = Last();
  last.window = window ? window->Id() : 0;
  last.read = window && window->Get<TappedThrough>();
  last.time = Clock::RealTime();
}

void LateKeys::Closed() {
  // Starts a new record, with `read` and `tried` back at their defaults, but carries over when the
  // windows came.
  Last() = {.window = LastKey::kLeft, .time = Clock::RealTime(), .came = std::move(Last().came)};
}

void LateKeys::Came(const SceneNode& window) {
  const float now = Clock::RealTime();
  auto& came = Last().came;
  // Older entries may go: `CameAt` then answers -10, which is long ago as well.
  std::erase_if(came, [=](const auto& one) { return now - one.second > kLongMoment; });
  came[window.Id()] = now;
}

}  // namespace G
