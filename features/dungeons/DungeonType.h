#pragma once

namespace G {

// Values of a dungeon's `type`.
struct DungeonType {
  static constexpr int None = 0;  // of an id that the table lacks
  static constexpr int Main = 1, Dreamland = 5, HiddenRealm = 8, EndlessCorridor = 12, DragonGate = 19;
  static constexpr int Defence = 14, ExpTrial = 28, NineTowers = 31, DragonTower = 34;
  static constexpr int Activity = 23, WithoutTeam = 24, WithoutPanel = NineTowers;

  static constexpr bool EndsAsDreamland(int type) { return type == Dreamland || type == 32 || type == 33; }
};

}  // namespace G
