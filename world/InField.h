#pragma once

namespace G {

// Whether the hero stands in an open scene; in any other the player is told to leave it first.
bool InField();
// Whether the hero stands in an arena; there the player gets the tip of that text.
bool RefusedInArena(int tip = 22500022);

}  // namespace G
