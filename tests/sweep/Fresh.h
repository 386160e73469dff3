#pragma once

#include "standin/StandIn.h"
#include "tests/sweep/Hands.h"

namespace G::sweep {

// What changes shows by itself. Brings news to each page of a tour, and fills the page once more: what then reads
// otherwise was stale, and fails the test.
class Fresh {
 public:
  Fresh(::Player& player, StandIn& standIn) : player_(player), standIn_(standIn), hands_(player) {}

  // Once all of a page is tried.
  void AfterPage(const sight::Node& window);

 private:
  using Node = sight::Node;
  using Facts = std::map<std::string, std::string>;  // by path

  void BringNews(const Node& window);
  // What then reads otherwise.
  Facts FillAgain(const Node& window);
  void Rest();
  static Facts Read(const Node& window);
  static Facts Compare(const Facts& before, const Facts& after);

  ::Player& player_;
  StandIn& standIn_;
  Hands hands_;
  std::set<std::string> pages_;
};

}  // namespace G::sweep
