#pragma once

#include "engine/scene/Routine.h"
#include "util/Singleton.h"

namespace engine {
enum class LoadSceneMode;
class Scene;
}  // namespace engine

namespace G {

// The steps that the boot states take. Each ends with the event that lets the machine go on.
class StartGame : public Singleton<StartGame> {
 public:
  void LoadLevel();  // the scene of the managers
  void InitRequireTool();
  void LoadAssetBundle();
  void InitProtocol();
  void loadScene();  // that of the current scene record
  // A load can't be stopped, but nobody hears of its end.
  void AbandonScene() { ++_loads; }
  // When the game can't begin without what has failed.
  static void AskAgain(std::function<void()> load);

 private:
  static Routine AssetBundleLoad();
  static Routine initProtocal();
  static Routine StartSceneLoaded(int load);
  bool IsWanted(int load) const;
  void SceneLoadedCallback(const std::string& sceneName);

  bool _isLoadFinished = false;
  int _loads = 0;  // only the newest counts
};

}  // namespace G
