#pragma once

#include "standin/Tour.h"

namespace G::sweep {

// A red dot says that something waits behind its button. Follows each that is lit from the main screen through its
// windows and pages down to what can be pressed there, and presses it. One that leads to nothing fails the test, and so
// does one in a window or on a page to which nothing lit leads.
class Dots {
 public:
  explicit Dots(TestPlayer& player) : player_(player), tour_(player) {}

  void Follow();
  void LookBehind();  // all that the main screen opens
  // On a tour of all windows: which points they show. A point that lights others must be followed by one of them.
  static void NotePoints();
  static void ExpectPoints();

 private:
  using Node = sight::Node;
  struct Lit {
    Node button;
    std::string path, level;  // of the button, and of what stands beside it
  };

  static std::vector<Lit> InFront();
  static bool IsLit(const Lit& dot);
  void ExpectWay(const Node& window, const std::string& entry, bool entryIsLit);
  void FollowAll();  // from the main screen
  void Lead(const Lit& dot, std::vector<std::string> levels);
  bool Take(const Lit& dot);
  bool Press(const Node& button);  // whether anything came of it
  void ReturnTo(const sight::Nodes& windows);
  void Pause(float seconds);

  TestPlayer& player_;
  Tour tour_;
  std::set<std::string> followed_;
};

}  // namespace G::sweep
