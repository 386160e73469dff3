#pragma once

#include "features/guildbattles/bonfire/FactionAnswerView.h"
#include "ui/Window.h"

namespace G {

// A question of the quiz at the bonfire, with the time that is left for it.
class BonfireQuiz {
 public:
  bool IsRunning() const { return secondsLeft_ > 0; }
  void Start();
  void Show();
  void Close() { window_.Close(); }
  void Reset();

 private:
  static constexpr char kTimer[] = "BonfireQuiz.Question";

  void Choose(int slot);
  void ShowMarks();
  int RightAnswers() const;
  void End();

  Window<FactionAnswerView> window_;
  int secondsLeft_ = -1, question_ = -1;
  std::vector<int> answerIds_;  // which answer each slot shows
  std::optional<int> chosen_;
  bool isPutAside_ = false;  // by the player
};

}  // namespace G
