#pragma once

#include <set>

#include "standin/StandIn.h"
#include "tests/sweep/Hands.h"

namespace G::sweep {

// Whatever a button asks the server for can be asked again when the server has refused it, and when the line took the
// question along. A button that then asks no more fails the test.
class AskAgain {
 public:
  AskAgain(TestPlayer& player, StandIn& standIn) : player_(player), hands_(player), standIn_(standIn) {}

  void OnPage(const sight::Node& window);

 private:
  using Node = sight::Node;
  using Requests = std::set<std::string>;
  struct Question {
    Node button;
    Requests asked;
  };

  std::vector<Question> Refuse(const Node& window);
  void Cut(const Node& window, const std::vector<Question>& questions);
  Requests Press(const Node& window, const Node& button);
  bool AsksAgain(const Node& window, const Question& question);
  Requests TakeRefused();

  TestPlayer& player_;
  Hands hands_;
  StandIn& standIn_;
  static constexpr int kPagesForACut = 8;

  int pages_ = 0;                // with questions
  std::set<std::string> tried_;  // kinds of buttons
  Requests byItself_;            // what the open page asks for unpressed
};

}  // namespace G::sweep
