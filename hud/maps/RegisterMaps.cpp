/*
 * Provides the two map mediators and registers the map components, MapView together with the path
 * of its template.
 */
#include "framework/Provide.h"
#include "hud/maps/MainUIMiniMapViewMediator.h"
#include "hud/maps/MapViewMediator.h"
#include "hud/maps/ScenePicture.h"

namespace G {

void RegisterMaps() {
  Provide<MainUIMiniMapViewMediator>();
  Provide<MapViewMediator>();
  Register<MainUIMiniMapView>();
  Register<MapBtn_MapView>();
  Register<MapView>({MapView::kTemplate});
  Register<MiniMapView>();
  Register<ScenePicture>();
}

}  // namespace G
