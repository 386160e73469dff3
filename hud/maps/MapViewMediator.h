#pragma once

#include "hud/maps/MapProjection.h"
#include "hud/maps/MapView.h"
#include "ui/Window.h"

namespace G {

// The map window: shows where the hero is and goes, walks it to a tapped spot, and travels to other scenes.
class MapViewMediator : public WindowMediator<MapView> {
 public:
  MapViewMediator();

 private:
  static constexpr int kNotInArenaTip = 70002030;

  void ShowView();
  void AddListener();
  void OnClickBtn_Close() { view.Close(true, true); }
  void OnSceneLoaded();
  void OnPrompt(const Str& map, const Str& type);
  void OnClickBtn_Secondary();
  void OnClickBtn_Search();
  static void OnClickBtn_Faction();
  static void OnClickBtn_Fomalhaut();

  void OnValueChange(bool isOn);
  void showSecondaryMap();
  void InitNPCName();
  void Update();
  void UpdateHeroAndLine();
  void OnDragToRatEnd(const PointerData& pointer);

  std::optional<MapProjection> projection;  // of the area page; none for a scene without a picture
  Vector2 prePos;                           // of the pointer
  float time = 0;                           // when it went down
};

}  // namespace G
