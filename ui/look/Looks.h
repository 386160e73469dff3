#pragma once

#include "engine/core/EnumNames.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct Skin;

// What a window is to the player.
enum class Manner {
  Paper,  // a panel before the darkened scene
  Scene,  // parts that lie over the scene
  Tip,
  Pill,  // a short notice that floats
  Talk,
};
constexpr auto EnumTable(Manner) {
  using enum Manner;
  return std::to_array<engine::EnumEntry<Manner>>(
      {{Paper, "Paper"}, {Scene, "Scene"}, {Tip, "Tip"}, {Pill, "Pill"}, {Talk, "Talk"}});
}

// By this a layout file says how its window or a part looks where the part's widgets don't tell.
class Looks : public engine::Component {
 public:
  Manner manner = Manner::Paper;
  std::string plate;    // a row of "Look/Plates.json"
  std::string sign;     // on a part without a picture
  bool leaves = false;  // the Escape key presses it where the window has no cross

  // What a part is drawn as, by its file or its widgets; null for one that shows nothing by itself.
  static const Skin* Of(const SceneNode& part);
  static bool Is(const SceneNode& part, std::string_view plate);
  static bool IsRow(const SceneNode& part);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
