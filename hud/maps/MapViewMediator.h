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

  // Somebody's name, or mark, on the picture. A tap leads to him; a drag there still moves the picture.
  struct Label {
    static constexpr float kHeight = 20;

    Vector2 at;
    float width;
    int npc;

    bool Covers(Vector2 spot) const {
      return std::abs(spot.x - at.x) < width / 2 && std::abs(spot.y - at.y) < kHeight / 2;
    }
  };

  void ShowView();
  void AddListener();
  void OnClickBtn_Close() { view.Close(true, true); }
  void OnSceneLoaded();
  void OnNpcDialog(bool opens);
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

  Row<ScenePo> scene_;                      // of the area page
  std::optional<MapProjection> projection;  // of the area page; none for a scene without a picture
  std::vector<Label> names_;
  Vector2 prePos;  // of the pointer
};

}  // namespace G
