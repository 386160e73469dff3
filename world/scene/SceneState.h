#pragma once

namespace G {

// Where the hero is, as `SceneController::sceneState` says: in the field, or where an activity holds him.
struct SceneState {
  enum : int { OpenWorld, Dungeon, Arena };
  static int OfScene();  // by the kind of the present one
};

// The hero's dungeon begins in this scene. The next teleport ends it.
void BeginDungeon();

}  // namespace G
