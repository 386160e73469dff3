#pragma once

// What the game has a player say by itself costs nothing, and asks for no level.
struct FreeLines {
  int horn = 0, world = 0;
};
