#pragma once

namespace G {

// Values of a dungeon's `type`.
struct DungeonType {
  static constexpr int None = 0;  // of an id that the table lacks
  static constexpr int Main = 1, Boss = 2, Ring = 3, TeamRing = 4, Dreamland = 5, TianGang = 6, DiSha = 7,
                       HiddenRealm = 8, Unsettled = 10, EndlessCorridor = 12, Defence = 14, FreeRing = 18,
                       DragonGate = 19, Activity = 23, WithoutTeam = 24, ExpTrial = 28, Challenge = 29, NineTowers = 31,
                       GemDreamland = 32, ItemDreamland = 33, DragonTower = 34;

  static constexpr bool EndsAsDreamland(int type) {
    return type == Dreamland || type == GemDreamland || type == ItemDreamland;
  }
};

}  // namespace G
