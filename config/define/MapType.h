#pragma once

namespace G {

// Kinds of map points, ways to move there and states of a change of scenes.
struct MapType {
  static constexpr int MAP_RAY_Y = 150;
  static constexpr int PICK_RANGE = 20;
  static constexpr int TYPE_SCENE = 1;
  static constexpr int TYPE_NPC = 2;
  static constexpr int TYPE_COLLECT = 3;
  static constexpr int TYPE_POINT = 4;
  static constexpr int TYPE_DIGGING = 5;
  static constexpr int FIND_ROAD = 0;
  static constexpr int CLICK_MAP = 1;
  static constexpr int OPERATION_SCENE = 1;
  static constexpr int OPERATION_COLLECT = 2;
  static constexpr int OPERATION_OPEN = 3;
  static constexpr int OPERATION_GENRE_SWITCH = 4;
  static constexpr int OPERATION_GENRE_FLYSHOES = 5;
  static constexpr int EVENT_COLLECT = -9;
  static constexpr int SCENE_MAINCITY = 201003;
  static constexpr int CHANGE_SCENE_CURSTATE_LOGIN = 1;
  static constexpr int CHANGE_SCENE_CURSTATE_IN_GAME = 2;
};

}  // namespace G
