#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Asks the features for their first data once the main screen is ready, and again whenever a lost line is back.
class GameReadyProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "GameReadyProxy";

  GameReadyProxy();
  void Reset() override { isReady_ = isRenewing_ = false; }
  void OnGameReady();
  void OnHeartBeat();  // is answered
  // The line is back, and some of what it took along isn't in sight yet.
  static bool IsRenewing();

 private:
  static void InitAreaActivityInfos();
  static void AskForTheRest();
  void Renew();

  bool isReady_ = false;
  bool isRenewing_ = false;  // some answers are still on their way
};

}  // namespace G
