#pragma once

#include <map>
#include <set>

#include "standin/Album.h"
#include "standin/Road.h"
#include "standin/Sight.h"

// Looks into every window that the main screen and the window jumps lead to, and into those that these offer: presses
// all that can be pressed there, one of each kind of row, and closes them.
// For a role to whom all is open. A station that fails has printed why.
class Tour {
 public:
  // With an album, all that is seen is also taken into it.
  explicit Tour(TestPlayer& player, const Album* album = nullptr) : player_(player), album_(album) {}

  std::vector<Station> Stations();
  // Ends at the window or page of that name. The album gets only pictures of it, one for each of its tabs.
  bool Find(const std::string& window);
  // Called after each press that stays in its window, when all of a page is tried, and before a window is closed.
  std::function<void(const sight::Node& window, const sight::Node& button)> onPress;
  std::function<void(const sight::Node&window)> onPage, onClose;
  // Presses a button in its own way. False: it is clicked all the same.
  std::function<bool(const sight::Node& window, const sight::Node& button)> press;
  bool glances = false;  // only sees on which page each window opens
  // A line for each reason why a way led to no window, and one for each feature with the number of its windows seen.
  std::string Report() const;

  using Node = sight::Node;
  // Until the windows on their way have come, and the server has answered whatever they ask.
  bool Settle();
  bool Reach(const Node& button);
  void Close(const Node& window);
  static bool LeadsAway(const Node& button);  // out of the field or of the game

 private:
  bool PressEntries(const sight::Nodes& entries, const Node& opener = {});
  bool PressEntry(const Node& entry);
  bool TakeJump(int id);
  bool Follow(const std::string& way, const std::function<bool()>& take);

  bool VisitWindows();
  bool GoThrough(const Node& window);
  bool Try(const Node& window, const Node& button);
  bool StayInField();
  void NoteWindows();
  void TakePicture(const Node& window);

  void Linger(float seconds);
  bool Press(const Node& button);

  TestPlayer& player_;
  const Album* album_;
  std::string wanted_;  // empty: all
  bool found_ = false;
  bool cutShort_ = false;             // a press has closed a window that holds more to press
  std::map<std::string, int> taken_;  // pictures, by their window
  std::set<std::string> pressed_;     // paths: all is pressed once, however many ways lead to its window
  std::map<std::string, std::vector<std::string>> withoutWindow_;  // ways, by their reason
  std::map<std::string, std::set<std::string>> seen_;              // windows and pages, by their feature
};
