#pragma once

#include "engine/widgets/ScrollView.h"
#include "standin/StandIn.h"
#include "tests/sweep/Begun.h"
#include "tests/sweep/Hands.h"

namespace G::sweep {

// What comes by itself takes nothing from the player. Lets the auto battle go by behind each state of each window of a
// tour, a talk cover each page, and the server say again there what it says to whoever enters. A choice, text, place or
// button that isn't as before fails the test, and so does whatever begins as if a state that is told again were news.
class Keep {
 public:
  Keep(TestPlayer& player, StandIn& standIn);

  void AfterPress(const sight::Node& window, const sight::Node& button);
  // Once all of a page is tried: the player chooses the second of all rows, types and scrolls.
  void AfterPage(const sight::Node& window);

 private:
  using Node = sight::Node;
  using Facts = Hands::Facts;
  using Places = std::vector<std::pair<engine::Ref<engine::ScrollView>, engine::Vector2>>;

  void Fight();
  static void Talk();
  void TellAgain();
  std::set<std::string> BegunAfter(const std::function<void()>& happen);
  void Judge(const Node& window, const std::function<void()>& happen, const std::function<void()>& again,
             const char* cause);

  void Choose(const Node& window);
  void Press(const Node& window, const Node& button);
  static void TypeInto(const Node& window);
  static Places Scroll(const Node& window);

  static Facts Read(const Node& window);
  Facts AtRest(const Node& window);
  static Facts Compare(const Facts& before, const Facts& after);

  TestPlayer& player_;
  Hands hands_;
  StandIn& standIn_;
  Ref<Begun> begun_;
  Facts last_;                              // of the window that was pressed last
  std::set<std::string> pages_, leadAway_;  // pages seen, and kinds of buttons that open other windows
};

}  // namespace G::sweep
