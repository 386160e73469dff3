#pragma once

#include "standin/StandIn.h"
#include "tests/sweep/Hands.h"
#include "ui/Filling.h"

namespace G::sweep {

// What changes shows by itself. Brings news to each page of a tour, while another window covers it, and then fills it
// once more: what reads otherwise was stale, and fails the test.
class Fresh {
 public:
  Fresh(TestPlayer& player, StandIn& standIn);
  ~Fresh() { Filling::watch = {}; }

  // Once all of a page is tried.
  void AfterPage(const sight::Node& window);

 private:
  using Node = sight::Node;
  using Facts = Hands::Facts;

  // What reads otherwise once it is filled again after news.
  Facts Missed(const Node& window);
  void BringNews();
  Facts FillAgain(const Node& window);
  sight::Nodes PagesOf(const Node& window) const;
  void Rest();
  static Facts Read(const Node& window);

  TestPlayer& player_;
  StandIn& standIn_;
  Hands hands_{player_};
  std::vector<std::pair<Node, Filling::Fill>> fills_;  // by window or page
  std::set<std::string> pages_;                        // seen
};

}  // namespace G::sweep
