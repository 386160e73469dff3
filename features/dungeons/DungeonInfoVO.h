#pragma once

namespace G {

// The dungeon that is about to be entered, and the quest that leads there, if any.
struct DungeonInfoVO {
  int dungeonID = 0, dungeonType = 0, taskID = 0;
};

}  // namespace G
