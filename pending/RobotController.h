/*
 * Takes the npc list by reference and keeps no copy of it.
 */
#pragma once

#include <string>
#include <vector>

namespace G {

struct RobotController {
  static void AddRobotNpc(const std::vector<std::string>& /*npcList*/) {}
  static void ClearAllRobotNpc() {}
};

}  // namespace G
