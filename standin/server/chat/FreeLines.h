#pragma once

// What the game has a lucky player say over the loudspeaker costs none.
struct LuckyLines {
  int left = 0;
};
