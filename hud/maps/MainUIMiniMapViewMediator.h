#pragma once

#include "ui/Window.h"

namespace G {

class NewGangBattleMapView;

// The top right corner of the main screen: the scene's name, and the door to its map.
struct MainUIMiniMapView : BaseUIView {
  Ref<Text> txtSceneName, txtSceneTips;
  Ref<Button> btnMap;
  Ref<SceneNode> battleButton, mapG, mapMask;
  Ref<NewGangBattleMapView> mapView;

  void Fields(Binder& b) override;
  void showSceneName(std::string_view name, int sceneFunc) const;
};

struct MainMiniMapView : Component {};

// Keeps its picture centred on the hero.
struct MiniMapView : Component {
  Ref<Image> map;

  void Fields(Binder& b) override;
  void Frame() override;
};

class MainUIMiniMapViewMediator : public WindowMediator<MainUIMiniMapView> {
 public:
  MainUIMiniMapViewMediator();

 private:
  void Show(const Any& panel);
  void OnSceneLoaded();
  void showMap();
  void ShowCorridorFloor();
  static void mapOnClick();
};

}  // namespace G
