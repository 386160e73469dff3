/*
 * Sets up the client when its start node comes to life, and keeps its clocks from then on. Created
 * fixes resolution, random seed and frame pacing, and Started then hangs the framework root and
 * the boot state machine under the same node, which outlives scene changes. Frame refreshes the
 * static time values, while the static level loaders record the current and previous scene names
 * before they ask for a scene.
 */
#include "boot/Startup.h"

#include "boot/GameFsm.h"
#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/space/Camera.h"
#include "framework/KFramework.h"
#include "util/Format.h"

namespace G {

void Startup::Fields(Binder& b) {
  b.Field(scaleWidth, "scaleWidth");
  b.Field(scaleHeight, "scaleHeight");
  b.Field(mainScene, "mainScene");
}

// The zone offset is in seconds, hence the factor of 1000. The sum reads as local wall time, not
// as a UTC instant.
static std::int64_t StartupLocalMilliseconds() {
  const std::int64_t now = Clock::UtcNow();
  return now + 1000LL * Clock::Zone(now);
}

void Startup::Created() {
  // Statics outlive the component, so they need this hook to go back to their start values.
  engine::AtReset([] {
    Timestamp = 0;
    RunningTime = 0;
    CurrLevelName = LastLevelName = {};
  });
  if (scaleWidth == 0 && scaleHeight == 0) {
    constexpr float portrait = 0.5625f;
    // Fits the screen around 720 by 1280 without changing its shape. A screen of 1080 by 2400 has
    // a ratio of 0.45, below 0.5625, so the width is 720 and the height 720 / 0.45 = 1600. A
    // screen no wider than the result leaves both fields at 0 and keeps its own resolution.
    const float ratio = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    const int width = ratio > portrait ? static_cast<int>(ratio * 1280) : 720;
    const int height = ratio < portrait ? static_cast<int>(720 / ratio) : 1280;
    if (width < Screen::Width()) {
      scaleWidth = width;
      scaleHeight = height;
    }
  }
  if (scaleWidth >= 1 && scaleHeight >= 1) {
    scaleWidth += scaleWidth % 2 == 0 ? 1 : -1;
    Screen::SetResolution(scaleWidth, scaleHeight);
  }
  Node().KeepAcrossScenes();
  constexpr std::int64_t ticksUntil1970 = 621355968000000000;
  // A tick is 100 ns, so a millisecond has 10000. The cast keeps the low 32 bits, which are the
  // ones that change quickly.
  engine::Random::Seed(static_cast<std::uint32_t>(ticksUntil1970 + StartupLocalMilliseconds() * 10000));
  Clock::SetTargetFrameRate(30);
  Clock::SetFixedStep(0.04f);
}

void Startup::Started() {
  // The root first: the boot state machine asks it for the module of the machines.
  SceneNode::Make("KFramework", RefTo(&Node()))->Add<KFramework>();
  SceneNode::Make("GameFsm", RefTo(&Node()))->Add<GameFsm>();
}

void Startup::Frame() {
  Timestamp = static_cast<int>(Clock::UtcNow() / 1000);
  RunningTime += Clock::DeltaTime();
}

void Startup::SetDesignContentScale() {
  // The result stays in the private fields, so later calls apply the same size without measuring
  // again. A screen of 2400 by 1080 has a ratio of 2.22, above 1.78, which gives 1667 by 750.
  if (_scaleWidth + _scaleHeight == 0) {
    constexpr float width = 1334, height = 750;
    const float ratio = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height());
    const int fittingWidth = ratio > width / height ? static_cast<int>(std::nearbyint(ratio * height)) : 1334;
    const int fittingHeight = ratio < width / height ? static_cast<int>(std::nearbyint(width / ratio)) : 750;
    if (fittingWidth < Screen::Width()) {
      _scaleWidth = fittingWidth;
      _scaleHeight = fittingHeight;
    }
  }
  if (_scaleWidth + _scaleHeight > 0) Screen::SetResolution(_scaleWidth, _scaleHeight);
}

void Startup::LoadLevel(std::string_view levelName) {
  // The exchange stores the new name and hands back the old one, so asking twice for the same
  // scene makes both names equal.
  LastLevelName = std::exchange(CurrLevelName, std::string(levelName));
  World::LoadScene(levelName);
}

Ptr<engine::SceneRequest> Startup::LoadLevelAsync(std::string_view levelName) {
  LastLevelName = std::exchange(CurrLevelName, std::string(levelName));
  if (const auto camera = Camera::Main()) {
    constexpr int solidColour = 2;
    camera->clearMode = solidColour;
    camera->background = {0, 0, 0, 1};
  }
  return World::LoadScene(levelName);
}

std::string Startup::InstallTime() {
  auto time = engine::Preferences::Text("it_");
  if (time.empty()) {
    // Local minutes since 1970, cut down to the time of day: 1505 minutes are 25 hours and 5
    // minutes, which gives "01:05". Only the first call gets here, as later ones find the stored
    // text.
    const std::int64_t minutes = StartupLocalMilliseconds() / 60000;
    time = Format("{0:00}:{1:00}", minutes / 60 % 24, minutes % 60);
    engine::Preferences::SetText("it_", time);
    engine::Preferences::Save();
  }
  return time;
}

}  // namespace G
