#pragma once

#include "util/Names.h"

namespace G {

class Character;

// Characters of the client's own making: a crowd for load tests, and NPCs that follow the hero.
class RobotController {
 public:
  static constexpr int RobotDefaultNum = 5;
  static constexpr float RobotDefaultRange = 10;

  // Of that kind, within the range around the model.
  static void AddRobot(const Character& model, int robotNum, int robotType, float range = RobotDefaultRange);
  // In place of the present followers. Rows of the monster table; those of other scenes are skipped.
  static void AddRobotNpc(const std::vector<int>& npcList);
  static void ClearAllRobotNpc();
  static void ForgetAll();  // at the engine's end

 private:
  static constexpr int kRobotIds = 20000, kFollowerIds = 30000;
  static constexpr std::array ModelList = {140002, 140004, 140006};

  static inline int addRobotID = kRobotIds;  // the last one given
  static inline std::vector<int> followNpcUidList;
};

}  // namespace G
