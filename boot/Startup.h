#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class SceneRequest;
}

namespace G {

// The client's entry point, carried by the start scene: fixes resolution, frame rate and physics step, and makes the
// framework's root and the boot state machine.
class Startup : public Component {
 public:
  // Seconds since 1970, and seconds of frame time since the start.
  static inline int Timestamp = 0;
  static inline float RunningTime = 0;
  // The scene last asked for and the one before it.
  static inline std::string CurrLevelName, LastLevelName;

  static void LoadLevel(std::string_view levelName);
  static Ptr<engine::SceneRequest> LoadLevelAsync(std::string_view levelName);
  // The time of day at which the client ran first.
  static std::string InstallTime();

  // Lowers the resolution to the size of the design where the screen is larger.
  void SetDesignContentScale();

  int scaleWidth = 0, scaleHeight = 0;  // both 0: worked out from the screen
  std::string mainScene;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;
  void Frame() override;

 private:
  int _scaleWidth = 0, _scaleHeight = 0;
};

}  // namespace G
