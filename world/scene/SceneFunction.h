#pragma once

#include "world/scene/SceneController.h"

namespace G {

// The bits of a scene's `funtionClose`.
enum class SceneFunction {
  Jumps = 0x1,
  Mounts = 0x2,
  Following = 0x8,
  AutoBattle = 0x10,
  Zoom = 0x40,
  CameraTurn = 0x80,
  Map = 0x100,
  TeamHelp = 0x200,
  Robots = 0x400
};

// Of the current scene; without one, nothing is forbidden.
inline bool SceneForbids(SceneFunction function) {
  const auto scene = SceneController::curScenePo;
  return scene && (scene->funtionClose & static_cast<int>(function)) != 0;
}

}  // namespace G
