#pragma once

#include "ui/Window.h"

namespace G {

// A picture with the hero in its middle. No scene shows it.
class MiniMapView : public Component {
 public:
  Ref<Image> map;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
};

// The top right corner of the main screen: the scene's name, and the door to its map.
struct MainUIMiniMapView : BaseUIView {
  Ref<Text> txtSceneName, txtSceneTips;
  Ref<Button> btnMap;
  Ref<SceneNode> battleButton, mapMask;
  Ref<SceneNode> mapView;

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
