#include "framework/Provide.h"
#include "hud/maps/MainUIMiniMapViewMediator.h"
#include "hud/maps/MapViewMediator.h"

namespace G {

void RegisterMaps() {
  Provide<MainUIMiniMapViewMediator>();
  Provide<MapViewMediator>();
  Register<MainMiniMapView>("MainMiniMapView");
  Register<MainUIMiniMapView>("MainUIMiniMapView");
  Register<MapBtn_MapView>("MapBtn_MapView");
  Register<MapView>("MapView", {MapView::kTemplate});
  Register<MiniMapView>("MiniMapView");
}

}  // namespace G
