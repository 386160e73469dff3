#pragma once

namespace G {

// The values of `SceneController::sceneState`: how much of the main screen a scene leaves to the player.
struct SceneState {
  enum : int { OpenWorld, Dungeon, Arena };
};

}  // namespace G
