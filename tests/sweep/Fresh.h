#pragma once

#include "standin/StandIn.h"
#include "tests/sweep/Hands.h"
#include "ui/Filling.h"

namespace G::sweep {

// What changes shows by itself. Brings news to each page of a tour, and then fills it once more: what reads otherwise
// was stale, and fails the test.
class Fresh {
 public:
  enum class News {
    Told,  // while another window covers the page
    Lost,  // with the line, and so are the answers to what the player has pressed there
  };
  Fresh(TestPlayer& player, StandIn& standIn, News news = News::Told);
  ~Fresh() { Filling::watch = {}; }

  // Once all of a page is tried.
  void AfterPage(const sight::Node& window);

 private:
  using Node = sight::Node;
  using Facts = Hands::Facts;

  // What reads otherwise once it is filled again after news.
  Facts Missed(const Node& window);
  void BringNews();
  void LoseNews(const Node& window);
  void Earn();
  Facts FillAgain(const Node& window);
  void Fill(const Node& window);
  sight::Nodes PagesOf(const Node& window) const;
  void Rest();
  static Facts Read(const Node& window);

  TestPlayer& player_;
  StandIn& standIn_;
  const News news_;
  Hands hands_{player_};
  std::vector<std::pair<Node, Filling::Fill>> fills_;  // by window or page
  std::set<std::string> pages_;                        // seen
};

}  // namespace G::sweep
