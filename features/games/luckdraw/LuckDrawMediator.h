#pragma once

#include "features/games/luckdraw/LuckDrawView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace msg {
struct S2CDoZhaocaijinbao;
}

namespace G {

// The window of the fortune draw: takes the stake and spins the wheel to what the server has drawn.
class LuckDrawMediator : public WindowMediator<LuckDrawView> {
 public:
  LuckDrawMediator();

 private:
  static constexpr char kEndTimer[] = "LuckDrawViewEndTime", kSpinTimer[] = "LuckDrawPlateRotate";
  static constexpr char kRestTimer[] = "LuckDrawPlateRest";  // the player sees what was won
  static constexpr char kScrollTimer[] = "RestScrollRect";   // of whichever list was filled last
  static constexpr int kTwoTurns = -720;                     // degrees; below 0 is clockwise

  static Row<LuckDrawPo> Tier();  // none when no draw is left
  static int Jade();
  static int StopAngle(const LuckDrawPo& tier, float multiple);
  static void StopTimers();

  void Show();
  void Hide();
  void BindButtons();
  void OnInfo();
  void OnRewardTaken();
  void ShowStake();
  void ShowMain();
  void ShowJade();
  void ShowRecords();
  void ShowRewards();
  void ShowPlate();
  void Draw();
  void Spin(const Ptr<msg::S2CDoZhaocaijinbao>& draw);

  bool openView = false;  // the player has asked for the rewards, so news doesn't lead back to the wheel
  int plateTier_ = 0;     // whose multiples are on the plate
  GaveWay gaveWay_;       // a draw, to the next one, which costs more
};

}  // namespace G
