#include "framework/Provide.h"
#include "hud/maps/MainUIMiniMapViewMediator.h"
#include "hud/maps/MapViewMediator.h"
#include "hud/maps/ScenePicture.h"

namespace G {

void RegisterMaps() {
  Provide<MainUIMiniMapViewMediator>();
  Provide<MapViewMediator>();
  Register<MainUIMiniMapView>("MainUIMiniMapView");
  Register<MapBtn_MapView>("MapBtn_MapView");
  Register<MapView>("MapView", {MapView::kTemplate});
  Register<MiniMapView>("MiniMapView");
  Register<ScenePicture>("ScenePicture");
}

}  // namespace G
