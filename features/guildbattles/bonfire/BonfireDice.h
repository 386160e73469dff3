#pragma once

#include "features/guildbattles/bonfire/FactionBonfireViews.h"
#include "ui/Window.h"

namespace G {

// The dice at the end of the bonfire's quiz, and the window that compares everybody's.
class BonfireDice {
 public:
  explicit BonfireDice(std::function<void()> uncovered) : uncovered_(std::move(uncovered)) {}

  void Begin();  // who has closed them isn't called again when he is told again, after a lost line
  void Show();
  void OnArrived();
  void ShowResult();
  void BeginResult();  // its time runs from now on
  void Close();
  void Forget() { rolls_ = false; }
  void Reset();

 private:
  static constexpr char kRollTimer[] = "BonfireDice.Roll", kResultTimer[] = "BonfireDice.Result";

  void CountDownToRoll();
  void Roll();
  void Uncover();
  void CloseDice();
  void CountResult();

  std::function<void()> uncovered_;  // the points may be told

  Window<FactionDiceView> dice_;
  int secondsToRoll_ = -1;
  bool rolls_ = false;  // the roll was asked for
  engine::Tween shake_;

  Window<FactionDiceResultView> result_;
  int secondsOfResult_ = -1;
};

}  // namespace G
