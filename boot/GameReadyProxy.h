#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Asks the features for their first data once the main screen is ready.
class GameReadyProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "GameReadyProxy";

  GameReadyProxy();
  void Reset() override { isReady_ = false; }
  void OnGameReady();

 private:
  static void InitAreaActivityInfos();
  void Renew();

  bool isReady_ = false;
};

}  // namespace G
