#pragma once

#include "hud/maps/MapProjection.h"
#include "ui/Window.h"

namespace G {

class ScenePicture;

// The ground around the hero, who stands in the middle.
class MiniMapView : public Component {
 public:
  Ref<ScenePicture> map;
  Ref<SceneNode> hero;

  void Show();  // the current scene

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  std::optional<MapProjection> projection_;
};

// The top right corner of the main screen: the scene's name, and the door to its map.
struct MainUIMiniMapView : BaseUIView {
  Ref<Text> txtSceneName, txtSceneTips;
  Ref<Button> btnMap;
  Ref<SceneNode> battleButton, mapMask;
  Ref<SceneNode> mapView;
  Ref<MiniMapView> land;

  void Fields(Binder& b) override;
  void showSceneName(std::string_view name, int sceneFunc) const;
};

class MainUIMiniMapViewMediator : public WindowMediator<MainUIMiniMapView> {
 public:
  MainUIMiniMapViewMediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void OnSceneLoaded();
  void showMap();
  void ShowCorridorFloor();
  static void mapOnClick();
};

}  // namespace G
