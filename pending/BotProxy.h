/*
 * Reports no points, no time and no bullet screen, and takes area and bot requests without acting
 * on them. The player list and the two times are plain public fields, which Reset does not clear.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class BotProxy : public ModelProxy {
 public:
  BotProxy() : ModelProxy("BotProxy") {}
  void Reset() override {}
  int maxPoints() const { return 0; }
  int maxBotTime() const { return 0; }
  bool showBotBulletScreen(std::int64_t /*role*/) const { return false; }
  void gotoBotArea() {}
  void requestBotResponse() {}
  void stopBotResponse() {}
  void validateHeroInSceneDescArea() {}
  void validateHeroInSceneCloseToNpcArea() {}

  std::vector<std::int64_t> inBotAreaPlayers;
  int currentLeftTime = 0, todayLeftBotTime = 0;
  void stopBotRequest() {}
};

}  // namespace G
