#pragma once

namespace G {

// Whether the hero stands in an open scene; in any other the player is told to leave it first.
bool InField();

}  // namespace G
