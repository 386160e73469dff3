/*
 * Waits frame by frame until no scene is loading, then one more second, and loads the main scene.
 */
#include "login/channels/SDKInitHandler.h"

#include "resource/bundles/SceneLoader.h"

namespace G {

Routine SDKInitHandler::LoadMainScene() {
  while (SceneLoader::isLoadingSene()) co_await NextFrame();
  co_await Seconds(1);
  engine::World::LoadScene("mainScene");
}

}  // namespace G
