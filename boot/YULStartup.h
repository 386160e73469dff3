#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class ClipPlayer;
class Scene;
enum class LoadSceneMode;
}  // namespace engine

namespace G {

// The device's back key, which closes the window in front or else the game, and the effect that opens the first
// dungeon. The rest is an older way to start the client, for scenes that bind its steps to their events.
class YULStartup : public Component {
 public:
  Ref<SceneNode> Effect;  // the scene may bring none

  static void CloseGame();

  void AssetBundleManagerInitWorksDone();
  void OnLocalizationTextLoadedCallback();
  void SceneLoaded(const Ref<Scene>& scene, engine::LoadSceneMode mode);
  static void loadSceneAndRole();
  static void loadScene(std::string_view sceneName);
  static void deleteVideo();
  // Only the files directly inside.
  static void deleteDirs(const std::string& dirs);
  static Routine restartApplication();

  void playNewEffect();
  Routine PlayOver(Ref<ClipPlayer> ani);  // takes the effect away after its subtitles

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  Routine PreLoadAssetBundle();
  Routine LoadAllStaticData();
  Routine YULGameStartup();
  Routine enterGame();
  static Routine SetSceneActive(Ref<Scene> scene, bool active);
  void showLoadProcess(std::string_view tips, int process);

  int _process = 0;  // in percent, as last shown
};

}  // namespace G
