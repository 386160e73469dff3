#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Asks the features for their first data once the main screen is ready.
class GameReadyProxy : public PlainProxy {
 public:
  static constexpr char NAME[] = "GameReadyProxy";

  GameReadyProxy() : PlainProxy(NAME) {}
  void OnGameReady();

 private:
  static void InitAreaActivityInfos();
};

}  // namespace G
