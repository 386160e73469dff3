#pragma once

#include "features/guildbattles/bonfire/FactionBonfireViews.h"
#include "ui/Window.h"

namespace G {

// The dice at the end of the bonfire's quiz, and the window that compares everybody's.
class BonfireDice {
 public:
  explicit BonfireDice(std::function<void()> uncovered) : uncovered_(std::move(uncovered)) {}

  void Begin();  // the player may be at another window; the panel's button leads here, too
  void Show();
  void OnArrived();
  void ShowResult();
  void OfferResult();  // the player may be at another window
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
  bool seen_ = false;   // whoever closes the dice doesn't roll
  engine::Tween shake_;

  Window<FactionDiceResultView> result_;
  bool offersResult_ = false;
  int secondsOfResult_ = -1;
};

}  // namespace G
