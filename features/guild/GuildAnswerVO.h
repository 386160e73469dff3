#pragma once

#include <string>

namespace G {

enum class Guild_Answer_State { None, Waiting, Answering, Revealing };

// What is shown during one step of the guild's quiz. Each question takes three steps, counted from 1.
struct GuildAnswerVO {
  static constexpr int kStepsOfQuestion = 3;

  float turnLeftSec = 0;  // of a wait or a reveal
  std::string content;
  std::string bestPlayer;  // "A.B"
  int step = 0;
  int id = 0;  // of the question, while it is being answered
  float answerSec = 0;

  static constexpr Guild_Answer_State StateOf(int step) {
    using enum Guild_Answer_State;
    if (step == 0) return None;
    const int phase = step % kStepsOfQuestion;
    return phase == 1 ? Waiting : phase == 2 ? Answering : Revealing;
  }
};

}  // namespace G
