#pragma once

#include "engine/core/EnumNames.h"
#include "engine/scene/Binder.h"
#include "util/Names.h"

namespace G {

// What a window is to the player.
enum class Manner {
  Guessed,  // by its layer and its frame
  Paper,    // a panel before the darkened scene
  Scene,    // parts that lie over the scene
  Tip,
  Pill,  // a short notice that floats
  Talk,
};
constexpr auto EnumTable(Manner) {
  using enum Manner;
  return std::to_array<engine::EnumEntry<Manner>>(
      {{Paper, "Paper"}, {Scene, "Scene"}, {Tip, "Tip"}, {Pill, "Pill"}, {Talk, "Talk"}});
}

// What a picture without a colour of its own is drawn as, or a bar filled with.
enum class PicturePlate { Guessed, None, Fill, Health, Cooldown, Stick, Thumb };
constexpr auto EnumTable(PicturePlate) {
  using enum PicturePlate;
  return std::to_array<engine::EnumEntry<PicturePlate>>(
      {{None, "None"}, {Fill, "Fill"}, {Health, "Health"}, {Cooldown, "Cooldown"}, {Stick, "Stick"}, {Thumb, "Thumb"}});
}

// For a layout file, which says by it how its window or a part looks where neither class nor name tells.
class Looks : public engine::Component {
 public:
  Manner manner = Manner::Guessed;
  PicturePlate plate = PicturePlate::Guessed;

 protected:
  void Fields(Binder& b) override {
    b.Field(manner, "manner");
    b.Field(plate, "plate");
  }
};

}  // namespace G
