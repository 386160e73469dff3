/*
 * Groups dungeon and task numbers, zero until set; MainDungeonProxy holds one by value.
 */
#pragma once

namespace G {

struct DungeonInfoVO {
  int dungeonID = 0, dungeonType = 0, taskID = 0;
};

}  // namespace G
